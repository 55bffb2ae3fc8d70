import { type RoomState, roomAfter } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { cardAiring } from '../../cards/airing/airing';
import { loadCardGame, withEdits } from '../../cards/cardCommands';
import { gamePin } from '../../cards/cardFile';
import { buildPresetCmds } from '../../cards/commandList';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { observeShow } from '../../cards/showEdits';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { STR } from '../../locales';
import { gamePanelFor } from '../../panels/registry';
import { SoloControl } from '../../panels/solo/SoloControl';
import { useConsole } from '../../store/console';
import type { PinnedRef } from '../../store/consoleState';
import { airCard } from '../../testing/cards/airedCard';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import HomePage from './HomePage';

const { home, feedback } = STR;
const DUEL = 'pk_duel_giftbind';
const bindings = { 5655: 'A', 5269: 'B' };
const bind = { cmd: 'attribution.giftReplace', bindings };
const local = { durationMinutes: 1, durationSec: 60, widgets: {} };

const chips = () => {
  const add = screen.getByRole('button', { name: home.addPinChip });
  return within(add.parentElement!).getAllByRole('button');
};
const pressed = () => chips().find((chip) => chip.getAttribute('aria-pressed') === 'true')?.textContent;

/** A home page with two duels, a grid without hosts, and the wheel. */
async function showHome(pins?: PinnedRef[]) {
  const { saveSlot } = usePresets.getState();
  const duel = { gameId: DUEL, cmds: [...loadCardGame(DUEL), bind], local };
  await saveSlot(1, 'Friday', { ...duel, local: { ...local, songRound: { winners: '7' } } });
  await saveSlot(2, 'Saturday', { ...duel, local: { ...local, durationSec: 120 } });
  await saveSlot(3, 'Wall', { gameId: 'cheer_grid', cmds: loadCardGame('cheer_grid'), local: null });
  const pinnedOrder = pins ?? [gamePin(1), gamePin(2), gamePin(3), { kind: 'interact', toolId: 'wheel' }];
  usePresets.setState(({ file }) => ({ file: { ...file, pinnedOrder } }));
  const room = await showPanel(<HomePage />, { setup: [bind] });
  room.delayMs = 300;
  await room.settle();
  return room;
}

// A panel is loaded when it is first shown, and no test's clock waits for that.
beforeAll(() => gamePanelFor(DUEL)?.load());

beforeEach(async () => {
  localStorage.clear();
  cardAiring.offer(null);
  useOnAir.getState().removeAll();
  await usePresets.getState().init();
});

test('one press puts a card on air; during its round another one is only looked at', async () => {
  const room = await showHome();
  press('Saturday');
  await room.settle();
  await room.pass(600);
  expect([toastTexts(), pressed(), room.state.giftBindings]).toEqual([
    [feedback.applied],
    'Saturday',
    bindings,
  ]);
  press('Start (2 min)');
  await room.settle();
  expect(room.state.pk.phase).toBe('running');

  room.server.sent.length = 0;
  press('Friday');
  await room.settle();
  await room.pass(1000);
  // The sandbox is the only thing that the room hears of.
  expect([room.sent.map(({ cmd }) => cmd), pressed()]).toEqual([['sandbox.open'], 'Friday']);
  expect(screen.getByText(home.previewLocked('PK Duel'))).toBeDefined();
  expect(screen.getByText('Start (1 min)')).toBeDefined();
  press(`${home.backToLive('PK Duel')} →`);
  expect(pressed()).toBe('Saturday');
});

test.each(['Friday', 'Saturday'])(
  'a press on %s right after "Start" leaves the round alone',
  async (card) => {
    const room = await showHome();
    press('Friday');
    await room.pass(3000);
    room.delayMs = 1000;
    room.server.sent.length = 0;
    press('Start (1 min)');
    await room.pass(500);
    press(card);
    await room.pass(6000);
    expect(room.state.pk.phase).toBe('running');
    // Another card is only looked at.
    expect(room.sent.map(({ cmd }) => cmd).filter((cmd) => cmd !== 'sandbox.open')).toEqual(['pk.start']);
    expect(toastTexts()).not.toContain(STR.feedback.cardLoadUncertain);
  },
);

test('a card that is not ready stays off the air and leads to its settings', async () => {
  const room = await showHome();
  press('Wall');
  await room.settle();
  expect([room.sent, pressed()]).toEqual([[], undefined]);
  expect(screen.getByRole('alert').textContent).toContain('Wall');
  press(STR.configIssues.goToConfig);
  expect([location.hash, usePresets.getState().selectedSlotId]).toEqual(['#/scoring', 3]);
});

test('a card remembered as on air gets its controls back without a word to the room', async () => {
  const room = await showHome([gamePin(1)]);
  press('Friday');
  await room.pass(1000);
  // As after a restart.
  const { roundDurationSource, songDraft } = useConsole.getInitialState();
  act(() => useConsole.setState({ roundDurationSource, songDraft }));
  act(() => useOnAir.getState().leave());
  expect(useConsole.getState().songDraft.winners).toBe('7');
  room.server.sent.length = 0;
  press('Friday');
  await room.pass(1000);
  expect(room.sent).toEqual([]);
  press(home.viewingApply);
  await room.pass(1000);
  expect(room.sent.map(({ cmd }) => cmd)).toEqual(['game.load', 'attribution.giftReplace']);
});

test('a press on the card on air leaves the show as it is, until that lacks what the card holds', async () => {
  const room = await showHome();
  press('Friday');
  await room.pass(1000);
  press('Wheel');
  room.server.sent.length = 0;
  press('Friday');
  await room.pass(1000);
  press('Friday');
  await room.pass(1000);
  expect([room.sent, screen.getByText('Start (1 min)').isConnected]).toEqual([[], true]);
  await room.change({ giftBindings: null });
  press('Friday');
  await room.pass(1000);
  expect(room.sent.map(({ cmd }) => cmd)).toEqual(['game.load', 'attribution.giftReplace']);
});

test('a room that its server has begun anew shows no card, and one press puts it back', async () => {
  const room = await showHome([gamePin(1)]);
  press('Friday');
  await room.pass(1000);
  await room.change({ settingsRestorable: true, giftBindings: null });
  expect(screen.getByText(home.viewingNotLive)).toBeDefined();
  press('Friday');
  await room.pass(1000);
  expect(room.state.giftBindings).toEqual(bindings);
  expect(screen.queryByText(home.viewingNotLive)).toBeNull();
});

test('viewers are said to miss a change of the card on air once nothing is on its way to it', async () => {
  const room = await showHome([gamePin(1)]);
  press('Friday');
  await room.pass(1000);
  const [card] = usePresets.getState().file.presets;
  const change = (width: number) =>
    usePresets.getState().beginCardCommandSave(1, 'Mine', card!, [{ cmd: 'pk.setDivider', width }]);
  change(8).onAnswers([true]);
  const next = change(9);
  room.show(null);
  room.show(<HomePage />);
  const isTold = () => screen.queryByText(home.savedNotLive('Friday')) !== null;
  expect(isTold()).toBe(false);
  act(() => next.onAnswers([false]));
  expect(isTold()).toBe(true);
});

test('another page can ask for the controls of a pinned tool', async () => {
  await showHome();
  const ask = (tool: string) => act(() => useConsole.getState().setHomeFocusToolId(tool));
  ask('wheel');
  expect(pressed()).toBe('Wheel');
  ask('dice');
  expect([pressed(), useConsole.getState().homeFocusToolId]).toEqual([undefined, null]);
});

test('pins change places; without a line only tools can be opened', async () => {
  const room = await showHome();
  const dataTransfer = { setData() {} };
  fireEvent.dragStart(chips()[0]!, { dataTransfer });
  fireEvent.drop(chips()[2]!, { dataTransfer });
  expect(chips().map(({ textContent }) => textContent)).toEqual([
    'Saturday',
    'Wall',
    'Friday',
    'Wheel',
    home.addPinChip,
  ]);
  fireEvent.keyDown(chips()[2]!, { key: 'ArrowLeft' });
  fireEvent.keyDown(chips()[0]!, { key: 'ArrowLeft' });
  expect(chips().map(({ textContent }) => textContent)).toEqual([
    'Saturday',
    'Friday',
    'Wall',
    'Wheel',
    home.addPinChip,
  ]);
  room.drop();
  expect(chips().map((chip) => (chip as HTMLButtonElement).disabled)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
  expect(screen.getByText('Start (5 min)').closest('fieldset')?.disabled).toBe(true);
});

test('what the streamer looks at goes on air as it was looked at', async () => {
  const room = await showHome();
  const cmds = withEdits([...loadCardGame(DUEL), bind], [{ cmd: 'pk.setDivider', width: 7 }]);
  await usePresets.getState().saveSlot(2, 'Saturday', { gameId: DUEL, cmds, local });
  press('Friday');
  await room.pass(1000);
  press('Start (1 min)');
  await room.pass(1000);
  press('Saturday');
  await room.pass(1500);
  await room.change({ pk: { phase: 'ended' } });
  press(home.viewingApply);
  await room.pass(1500);
  expect(buildPresetCmds(room.state)).toEqual(cmds);
});

test('a round that runs has its controls, also where no card is pinned', async () => {
  const room = await showHome([]);
  expect(screen.queryByText('Start (5 min)')).toBeNull();
  room.server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  await room.settle();
  expect([screen.getByText('Pause'), screen.getByText(home.emptyPinsCta)]).toHaveLength(2);

  const wheel: PinnedRef = { kind: 'interact', toolId: 'wheel' };
  act(() => usePresets.setState(({ file }) => ({ file: { ...file, pinnedOrder: [wheel] } })));
  press('Wheel');
  expect(screen.queryByText('Pause')).toBeNull();
  press(`${home.backToLive('PK Duel')} →`);
  expect(screen.getByText('Pause')).toBeDefined();
});

test('between two guests of a show that a colleague has put on air its controls stay, with what is typed in them', async () => {
  await gamePanelFor('solo_spotlight')?.load();
  const room = await showHome();
  press('Friday');
  await room.pass(1000);
  const { live } = room.server;
  live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  live.carryOut({ cmd: 'solo.setQueue', members: ['a', 'b', 'c'].map((name) => ({ memberId: name, name })) });
  live.carryOut({ cmd: 'solo.start', durationMs: 60_000 });
  await room.settle();
  await room.pass(1000);
  live.carryOut({ cmd: 'solo.end' });
  await room.pass(3000);
  const field = screen.getByPlaceholderText<HTMLInputElement>(STR.solo.addPlaceholder);
  fireEvent.change(field, { target: { value: 'Half a na' } });
  live.carryOut({ cmd: 'solo.next' });
  await room.pass(1000);
  expect([field.isConnected, field.value]).toEqual([true, 'Half a na']);
  fireEvent.keyDown(field, { key: 'Enter' });
  await room.pass(1000);
  expect(room.state.solo?.queue?.at(-1)?.name).toBe('Half a na');
  expect(useOnAir.getState().changes).toEqual([]);
});

test('the game that a colleague has put on air is taken for no card, and one press brings the own card back', async () => {
  const room = await showHome();
  press('Friday');
  await room.pass(1000);
  const edit = () => screen.queryByRole('button', { name: new RegExp(home.editConfig) });
  const shown = () => [room.state.activeGame, pressed(), edit() !== null];
  expect(shown()).toEqual([DUEL, 'Friday', true]);
  room.server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  await room.pass(1000);
  expect(shown()).toEqual(['solo_spotlight', undefined, false]);
  press('Friday');
  await room.pass(1000);
  expect(shown()).toEqual([DUEL, 'Friday', true]);
});

test('what is changed in a game that a colleague has put on air gets into no card', async () => {
  await gamePanelFor('solo_spotlight')?.load();
  const room = await showHome();
  press('Friday');
  await room.pass(1000);
  room.server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  await room.pass(1000);
  const field = screen.getByPlaceholderText<HTMLInputElement>(STR.solo.addPlaceholder);
  fireEvent.change(field, { target: { value: 'Ann' } });
  fireEvent.keyDown(field, { key: 'Enter' });
  await room.pass(1000);
  expect([room.state.solo?.queue?.length, useOnAir.getState()]).toMatchObject([
    1,
    { slotId: 1, changes: [] },
  ]);
});

test('without readable cards the show goes on, and one press tries again', async () => {
  await showHome([]);
  expect(screen.getByRole('button', { name: home.emptyPinsCta })).toBeDefined();
  const init = vi.fn();
  act(() => usePresets.setState({ loaded: false, loadError: true, init }));
  expect(screen.getByText('Start (5 min)')).toBeDefined();
  press(STR.reportOverview.retry);
  expect(init).toHaveBeenCalledOnce();
  usePresets.setState({ ...usePresets.getInitialState(), loaded: true });
});

test('guests who are called into the queue in haste are all in the card on air', async () => {
  const room = await showPanel(
    <GameConfigTargetProvider onUserCommand={observeShow}>
      <SoloControl mode="live" />
    </GameConfigTargetProvider>,
    { game: 'solo_spotlight', setup: [{ cmd: 'solo.setQueue', members: [{ memberId: 'k', name: 'Kim' }] }] },
  );
  await airCard(room);
  const namesIn = ({ solo }: RoomState) => solo?.queue?.map(({ name }) => name);
  const box = () => screen.getByPlaceholderText('Enter name to join queue');
  const call = (name: string) => {
    fireEvent.change(box(), { target: { value: name } });
    fireEvent.keyDown(box(), { key: 'Enter' });
  };
  call('Tom');
  await room.pass(50);
  call('Una');
  await room.pass(3000);
  expect(namesIn(room.state)).toEqual(['Kim', 'Tom', 'Una']);
  const card = [...usePresets.getState().file.presets[0]!.cmds!, ...useOnAir.getState().takeChanges()];
  expect(namesIn(card.reduce(roomAfter, room.server.live.sandbox().state))).toEqual(['Kim', 'Tom', 'Una']);
});
