import { act, fireEvent, screen } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { loadCardGame } from '../../cards/cardCommands';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { gamePanelFor } from '../../panels/registry';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import ScoringPage from './ScoringPage';

const ARENA = 'arena_gauntlet';

// No test's clock waits for the panel to be loaded.
beforeAll(async () => {
  for (const game of [ARENA, 'monopoly_board']) await gamePanelFor(game)?.load();
});

beforeEach(async () => {
  localStorage.clear();
  useOnAir.getState().removeAll();
  await usePresets.getState().init();
  for (const [id, name] of [
    [1, 'Friday'],
    [2, 'Saturday'],
  ] as const) {
    await usePresets.getState().saveSlot(id, name, { gameId: ARENA, cmds: loadCardGame(ARENA), local: null });
  }
  usePresets.getState().setSelectedSlotId(1);
});

const title = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Defender title' });
const titleOf = (id: number) =>
  JSON.stringify(usePresets.getState().file.presets[id - 1]?.cmds).match(/"defenderTitle":"([^"]*)"/)?.[1];

test('a break of the line takes neither the text nor the focus from who is typing', async () => {
  const room = await showPanel(<ScoringPage />);
  await room.pass(1000);
  const field = title();
  field.focus();
  fireEvent.change(field, { target: { value: 'Ki' } });
  room.drop();
  await room.pass(600);
  fireEvent.change(field, { target: { value: 'King' } });
  await room.reconnect();
  await room.pass(1000);
  expect(screen.queryByText(STR.common.loading)).toBeNull();
  expect([title() === field, document.activeElement === field, field.value]).toEqual([true, true, 'King']);
  fireEvent.keyDown(field, { key: 'Enter' });
  fireEvent.blur(field);
  await room.pass(1000);
  expect([
    titleOf(1),
    room.server.sandboxes.at(-1)!.room.state.gauntlet?.boardDisplay?.defenderTitle,
  ]).toEqual(['King', 'King']);
});

test('who turns to another card and back before the answer finds the card as it was left', async () => {
  const room = await showPanel(<ScoringPage />);
  await room.pass(1000);
  room.delayMs = 2000;
  press('3 min');
  fireEvent.change(title(), { target: { value: 'King' } });
  fireEvent.blur(title());
  press('Saturday');
  press('Friday');
  await room.pass(6000);
  expect(title().value).toBe('King');
  expect([titleOf(1), titleOf(2) ?? '']).toEqual(['King', '']);
});

test('a new gauntlet goes on air with as many seats as its editor shows, however early the page is left', async () => {
  const names = ['ann', 'bob', 'cid', 'dan', 'eve'];
  act(() => usePresets.getState().setSelectedSlotId(3));
  const room = await showPanel(<ScoringPage />, {
    setup: [
      { cmd: 'game.load', game: 'pk_duel_3' },
      ...names.map((handle) => ({ cmd: 'hostLibrary.upsert', handle })),
    ],
  });
  await room.pass(2000);
  fireEvent.click(screen.getByRole('button', { name: /^○ Rotating stage/ }));
  expect(screen.queryByText(/only 0 in the queue/)).toBeNull();
  await room.pass(1500);
  const seats = screen.getByRole<HTMLSelectElement>('combobox', { name: 'Players on stage' }).value;
  room.show(<div />);
  await room.pass(5000);
  const stored = new Room({ key: 'stored', now: () => 0, isSandbox: true });
  for (const command of usePresets.getState().file.presets[2]?.cmds ?? []) stored.carryOut(command);
  expect([seats, stored.state.gauntlet?.playerCount]).toEqual(['4', 4]);
});

test('a game that was just picked is edited once its settings are there', async () => {
  const room = await showPanel(<ScoringPage />);
  await room.pass(1000);
  room.delayMs = 1500;
  press(/^Monopoly/);
  await room.pass(700);
  expect(screen.queryByText('Add a penalty')).toBeNull();
  await room.pass(1000);
  press(/Add a penalty/);
  await room.pass(4000);
  expect(room.server.sandboxes.at(-1)!.room.state.monopoly?.penaltyItems).toHaveLength(5);
});
