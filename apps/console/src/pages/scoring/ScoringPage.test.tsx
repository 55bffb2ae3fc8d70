import { act, fireEvent, screen } from '@testing-library/react';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { loadCardGame } from '../../cards/cardCommands';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { gamePanelFor } from '../../panels/registry';
import { getToasts } from '../../store/toasts';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import HomePage from '../home/HomePage';
import ScoringPage from './ScoringPage';

const ARENA = 'arena_gauntlet';

type PanelRoom = Awaited<ReturnType<typeof showPanel>>;
type PlayedServer = PanelRoom['server'];
const renew = (server: PlayedServer) => server.renewCredentials();

// No test's clock waits for the panel to be loaded.
beforeAll(async () => {
  for (const game of [ARENA, 'pk_duel_giftbind', 'monopoly_board', 'cheer_grid'])
    await gamePanelFor(game)?.load();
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

test.each<[string, (server: PlayedServer) => void, (server: PlayedServer) => Promise<void>]>([
  ['a break of the line', (server) => server.drop(), (server) => server.connect()],
  ['a server that takes the credentials no more', (server) => server.drop(1008), renew],
  ['a renewal of the credentials over a broken line', (server) => server.drop(), renew],
])('%s takes neither the text nor the focus from who is typing', async (_, breakLine, comeBack) => {
  const room = await showPanel(<ScoringPage />);
  await room.pass(1000);
  const field = title();
  field.focus();
  fireEvent.change(field, { target: { value: 'Ki' } });
  act(() => breakLine(room.server));
  await room.pass(600);
  fireEvent.change(field, { target: { value: 'King' } });
  await act(() => comeBack(room.server));
  await room.pass(1300);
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

test('without a line a complete card lacks nothing, whatever the live room has', async () => {
  const duel = [
    { cmd: 'game.load', game: 'pk_duel_giftbind' },
    { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1002: 'B' } },
  ];
  await usePresets.getState().saveSlot(1, 'Friday', { gameId: 'pk_duel_giftbind', cmds: duel, local: null });
  const room = await showPanel(null);
  room.drop();
  room.show(<ScoringPage />);
  const leave = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Back to Home' });
  expect(leave().disabled).toBe(false);
  await usePresets
    .getState()
    .saveSlot(1, 'Friday', { gameId: 'pk_duel_giftbind', cmds: duel.slice(0, 1), local: null });
  await room.pass(0);
  expect(leave().disabled).toBe(true);
});

test('a duel gets its hosts and their gifts at once, also when the streamer goes home before the room has answered', async () => {
  const gifts = ['1001', '1004', '1006', '1007', '1008'];
  const host = (signatureGiftId: string) => ({ handle: `host${signatureGiftId}`, signatureGiftId });
  const room = await showPanel(null, {
    setup: gifts.map((gift) => ({ cmd: 'hostLibrary.upsert', ...host(gift) })),
  });
  act(() => usePresets.getState().setSelectedSlotId(6));
  room.delayMs = 1000;
  room.show(<ScoringPage />);
  const sides = (count: number) => screen.queryByRole('radio', { name: `${count}p` });
  const passWithoutNotice = async (ms: number) => {
    for (let waited = 0; waited < ms; waited += 50) {
      expect(screen.queryByText(STR.configIssues.pkMissingGift)).toBeNull();
      await room.pass(50);
    }
  };
  await passWithoutNotice(3000);
  press('Save to Home');
  await passWithoutNotice(1000);
  fireEvent.click(sides(3)!);
  await passWithoutNotice(3000);
  fireEvent.click(sides(5)!);
  await passWithoutNotice(300);
  room.show(<HomePage />);
  await passWithoutNotice(4000);
  expect(screen.getByText(STR.pkWorkbench.panelTitle(5))).toBeDefined();
});

test('an empty card takes the game that it shows already, too', async () => {
  const room = await showPanel(<ScoringPage />);
  act(() => usePresets.getState().setSelectedSlotId(7));
  await room.pass(2000);
  fireEvent.click(screen.getByRole('button', { name: /^PK Duel/, pressed: true }));
  await room.settle();
  expect(usePresets.getState().file.presets[6]?.gameId).toBe(ARENA);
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

test.each<[string, away: () => void, back: () => void]>([
  ['another game was picked', () => press(/^Monopoly/), () => press(/^Gift Wall/)],
  [
    'the card was deleted',
    () => fireEvent.click(screen.getAllByRole('button', { name: 'Delete config' }).at(-1)!),
    () => getToasts().at(-1)!.action!.onClick(),
  ],
])('what was typed right before %s comes back with it', async (_, away, back) => {
  await usePresets.getState().saveSlot(5, 'Wall', { gameId: 'cheer_grid', cmds: null, local: null });
  act(() => usePresets.getState().setSelectedSlotId(5));
  const room = await showPanel(<ScoringPage />);
  await room.pass(4000);
  const text = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: 'Custom text' })[0]!;
  fireEvent.change(text(), { target: { value: 'Sing' } });
  fireEvent.blur(text());
  away();
  await room.pass(4000);
  back();
  await room.pass(4000);
  expect(text().value).toBe('Sing');
});

test.each([
  ['', async () => {}],
  [
    ' right after a break of the line',
    async ({ server }: PanelRoom) => {
      server.drop();
      await server.connect();
    },
  ],
])('a game that was just picked%s can be edited at once', async (_, happen) => {
  const room = await showPanel(<ScoringPage />);
  await room.pass(1000);
  room.delayMs = 1500;
  await act(() => happen(room));
  press(/^Monopoly/);
  for (let waited = 0; !screen.queryByText('Add a penalty'); waited += 50) {
    expect(waited).toBeLessThan(1000);
    await room.pass(50);
  }
  press(/Add a penalty/);
  await room.pass(6000);
  expect(room.server.sandboxes.at(-1)!.room.state.monopoly?.penaltyItems).toHaveLength(5);
});

test('a stage that was just picked has the hosts of the roster before the room answers, and who is added joins them', async () => {
  act(() => usePresets.getState().setSelectedSlotId(4));
  const room = await showPanel(<ScoringPage />, {
    setup: ['ann', 'bob'].map((handle) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle })),
  });
  await room.pass(2000);
  room.delayMs = 1500;
  await gamePanelFor('solo_spotlight')?.load();
  press(/Free Stage/);
  const guest = () => screen.queryByPlaceholderText(STR.solo.addPlaceholder);
  for (let waited = 0; waited < 1000 && !guest(); waited += 50) await room.pass(50);
  fireEvent.change(guest()!, { target: { value: 'Zoe' } });
  fireEvent.keyDown(guest()!, { key: 'Enter' });
  await room.pass(8000);
  const queue = usePresets.getState().file.presets[3]?.cmds?.find(({ cmd }) => cmd === 'solo.setQueue');
  expect(queue?.members).toMatchObject([{ name: 'ann' }, { name: 'bob' }, { name: 'Zoe' }]);
});

test('a new wall filled from the roster keeps its flipped stickers, though another card follows at once', async () => {
  act(() => usePresets.getState().setSelectedSlotId(4));
  const room = await showPanel(<ScoringPage />, {
    setup: ['ann', 'bob'].map((handle) => ({ cmd: 'hostLibrary.upsert', handle, nickname: handle })),
  });
  await room.pass(2000);
  room.delayMs = 1200;
  press(/Gift Wall/);
  const flips = () => screen.queryAllByRole('button', { name: STR.grid.flipSticker });
  for (let waited = 0; waited < 10_000 && flips().length < 2; waited += 50) await room.pass(50);
  for (const flip of flips().slice(0, 2)) fireEvent.click(flip);
  press('Saturday');
  await room.pass(8000);
  const stored = new Room({ key: 'stored', now: () => 0, isSandbox: true });
  for (const command of usePresets.getState().file.presets[3]?.cmds ?? []) stored.carryOut(command);
  expect(stored.state.grid?.slots?.slice(0, 2).map(({ name, flipped }) => [name, flipped])).toEqual([
    ['ann', true],
    ['bob', true],
  ]);
});

test('a new card keeps the gifts that its hosts have brought, though only its round length is chosen', async () => {
  act(() => usePresets.getState().setSelectedSlotId(6));
  const room = await showPanel(null, {
    setup: ['1001', '1004'].map((signatureGiftId) => ({
      cmd: 'hostLibrary.upsert',
      handle: `host${signatureGiftId}`,
      signatureGiftId,
    })),
  });
  room.delayMs = 1000;
  room.show(<ScoringPage />);
  while (!screen.queryByRole('radio', { name: '3p' })) await room.pass(50);
  press('3 min');
  await room.pass(300);
  press('Saturday');
  await room.pass(6000);
  const stored = new Room({ key: 'stored', now: () => 0, isSandbox: true });
  for (const command of usePresets.getState().file.presets[5]?.cmds ?? []) stored.carryOut(command);
  expect(stored.state.giftBindings).toMatchObject({ 1001: 'A', 1004: 'B' });
});

test('a setting that the card’s room refuses after a standstill is not kept in the card behind the page', async () => {
  act(() => usePresets.getState().setSelectedSlotId(6));
  const room = await showPanel(null);
  room.show(<ScoringPage />);
  await room.pass(1000);
  const streaks = () => screen.getByRole('button', { name: 'Star streaks' }).getAttribute('aria-pressed');
  const isInCard = () =>
    JSON.stringify(usePresets.getState().expectedCard(6)?.cmds ?? []).includes('flow_streak');
  room.server.refuses = ({ cmd }) => (cmd === 'pk.setScoreDisplay' ? 'not_now' : undefined);
  room.server.standStill(7000);
  press('Star streaks');
  await room.pass(12_000);
  expect([streaks(), isInCard()]).toEqual(['false', false]);
});
