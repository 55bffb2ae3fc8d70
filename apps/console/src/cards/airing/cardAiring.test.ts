import { type CommandPayload, gauntletLineup } from '@kelvo/protocol';
import { browserPage } from '@kelvo/ws-client';
import fc from 'fast-check';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { STR } from '../../locales';
import { dismissToast, getToasts, subscribe, type Toast } from '../../store/toasts';
import { MemoryCardFile } from '../../testing/cards/memoryStorage';
import { roomAfter } from '../../testing/cards/randomRooms';
import { playedServer } from '../../testing/playedServer';
import type { PresetCmds } from '../card';
import { createCardStore } from '../cardStore';
import { buildPresetCmds, configSigOf } from '../commandList';
import { createOnAir } from '../onAir';
import { isBehindCard } from '../seenCard';
import { CardAiring } from './cardAiring';

const { applied, cardLoadUncertain } = STR.feedback;
const DUEL = 'pk_duel_giftbind';
const local = { durationMinutes: 2, durationSec: 90, widgets: {} };

const cardOf = (game: string, ...events: CommandPayload[]) => ({
  gameId: game,
  cmds: buildPresetCmds(roomAfter({ game, events })),
  local,
});
/** Three cards; the first two have the same game. */
const bind = (bindings: Record<string, string>) => ({ cmd: 'attribution.giftReplace', bindings });
const CARDS = [
  cardOf(DUEL, bind({ 5655: 'A' }), { cmd: 'pk.setDivider', width: 3 }),
  cardOf(DUEL, bind({ 5269: 'B' }), { cmd: 'pk.setPlayMode', playMode: 'official' }),
  cardOf('cheer_grid'),
];

/** Everything that the streamer has been told. */
const told = new Map<number, Toast>();
const toldTexts = () => [...told.values()].map(({ message }) => message);
subscribe(() => {
  for (const notice of getToasts()) told.set(notice.id, notice);
});

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** A console whose first card is on air. */
async function onAirDesk() {
  const { server, store } = playedServer();
  const onAir = createOnAir(localStorage);
  const cards = createCardStore({ now: Date.now, openIO: () => new MemoryCardFile(), onAir });
  await cards.getState().init();
  for (const [index, card] of CARDS.entries()) await cards.getState().saveSlot(index + 1, 'Mine', card);
  onAir.getState().watch(store);
  const airing = new CardAiring({ console: store, cards, onAir, clock: browserPage.environment });
  await server.connect();
  await pass(300);
  void airing.putOnAir(1);
  await pass(1000);
  for (const { id } of getToasts()) dismissToast(id);
  await pass(200);
  told.clear();
  server.sent.length = 0;
  const sent = () => server.sent.map(({ data }) => data.cmd);
  return { server, store, cards: cards.getState, onAir: onAir.getState, airing, sent };
}

/** What viewers have of a card. */
const configOf = (cmds: readonly CommandPayload[]) => {
  const room = new Room({ key: 'r1', now: () => 0, isSandbox: true });
  for (const command of cmds) room.carryOut(command);
  return configSigOf(room.state);
};
const [FIRST, SECOND, GRID] = CARDS.map(({ cmds }) => configOf(cmds));

test('a card goes on air with its round length, and counts as on air from then on', async () => {
  const { server, store, cards, onAir, airing } = await onAirDesk();
  expect([configSigOf(server.live.state), onAir().slotId]).toEqual([FIRST, 1]);
  const first = airing.putOnAir(3);
  const second = airing.putOnAir(3);
  expect(onAir().underWay).toBe(3);
  await pass(1000);
  expect([await first, await second]).toEqual([true, false]);
  expect(configSigOf(server.live.state)).toBe(GRID);
  expect(toldTexts()).toEqual([applied]);
  expect(onAir().slotId).toBe(3);
  expect(store.getState()).toMatchObject({
    roundDurationSec: 90,
    roundDurationSource: { slotId: 3, sec: 90 },
  });
  expect(isBehindCard(onAir(), cards().expectedCard(3), store.getState())).toBe(false);
});

test('a card on air that is pressed again brings its round length back, but not over what is set after the press', async () => {
  const { store, airing } = await onAirDesk();
  const { setRoundDurationSec } = store.getState();
  setRoundDurationSec(600);
  void airing.putOnAir(1);
  expect(store.getState().roundDurationSec).toBe(90);
  setRoundDurationSec(180);
  await pass(1000);
  expect([toldTexts(), store.getState().roundDurationSec]).toEqual([[applied], 180]);
});

test('hosts go on air by the names that they have by now', async () => {
  const { server, cards, airing } = await onAirDesk();
  const cell = (slotId: string, fields: object) => ({
    slotId,
    page: 'A',
    type: 'member',
    name: 'Ray',
    giftId: '1',
    ...fields,
  });
  const slots = [cell('a', { hostId: 'h1' }), cell('b', {})];
  await cards().saveSlot(4, 'Wall', cardOf('cheer_grid', { cmd: 'grid.setSlots', slots }));
  server.live.carryOut({ cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ray', nickname: 'King Ray' });
  await pass(100);
  void airing.putOnAir(4);
  await pass(1000);
  expect(server.live.state.grid?.slots?.map(({ name }) => name)).toEqual(['King Ray', 'Ray']);
});

test('wherever the line breaks, viewers see one card, or the streamer hears of it', { timeout: 60_000 }, () =>
  fc.assert(
    fc.asyncProperty(
      fc.constantFrom(2, 3),
      fc.integer({ min: 0, max: 900 }),
      fc.constantFrom(50, 2000, 20_000),
      fc.boolean(),
      async (slotId, breakAt, awayMs, breaksTwice) => {
        localStorage.clear();
        vi.clearAllTimers();
        const { server, onAir, airing } = await onAirDesk();
        const outcome = airing.putOnAir(slotId);
        await pass(breakAt);
        server.drop();
        await pass(awayMs);
        await server.connect();
        if (breaksTwice) {
          await pass(160);
          server.drop();
          await pass(50);
          await server.connect();
        }
        await pass(40_000);
        const isOnAir = await outcome;
        const { offered, underWay } = onAir();
        expect([underWay, offered]).toEqual([null, isOnAir ? null : slotId]);
        const shown = configSigOf(server.live.state);
        if (isOnAir) expect([shown, onAir().slotId]).toEqual([slotId === 2 ? SECOND : GRID, slotId]);
        // Another game can't be mistaken for the card that was on air.
        else if (onAir().slotId === 1) expect([FIRST, GRID]).toContain(shown);
      },
    ),
    { numRuns: 60 },
  ),
);

test.each([
  // The room showed this game before, so that seeing it says nothing.
  ['a lost duel after a duel', 2, 1, [applied], SECOND],
  ['a lost duel after a duel, for good', 2, 9, [cardLoadUncertain], FIRST],
  ['a lost grid', 3, 9, [cardLoadUncertain], FIRST],
])('%s: the room server ignores the game', async (_, slotId, times, notices, shown) => {
  const { server, airing } = await onAirDesk();
  let left = times;
  server.ignores = ({ cmd }) => cmd === 'game.load' && left-- > 0;
  void airing.putOnAir(slotId);
  await pass(4900);
  expect(toldTexts()).toEqual([]);
  await pass(10_400);
  expect([toldTexts(), configSigOf(server.live.state)]).toEqual([notices, shown]);
});

test.each([2, 3])(
  'on a line whose answers take longer than usual, card %i goes on air all the same',
  async (slotId) => {
    const { server, onAir, airing } = await onAirDesk();
    server.delayMs = 6000;
    void airing.putOnAir(slotId);
    await pass(13_000);
    expect([toldTexts(), onAir().slotId]).toEqual([[applied], slotId]);
    expect(configSigOf(server.live.state)).toBe(slotId === 2 ? SECOND : GRID);
  },
);

test('what is on its way to a card goes on air with it', async () => {
  const { server, store, cards, onAir, airing } = await onAirDesk();
  const official = { cmd: 'pk.setPlayMode', playMode: 'official' };
  const { onAnswers: answer } = cards().beginCardCommandSave(1, 'Mine', cards().file.presets[0]!, [official]);
  void airing.putOnAir(1);
  await pass(1000);
  const isBehind = () => isBehindCard(onAir(), cards().expectedCard(1), store.getState());
  expect([server.live.state.pk.playMode, isBehind()]).toEqual(['official', false]);
  answer([true]);
  expect(isBehind()).toBe(false);
});

test('a refused game changes nothing, a refused setting is told beside the success', async () => {
  const { server, onAir, airing, sent } = await onAirDesk();
  server.refuses = ({ cmd }) => (cmd === 'game.load' ? 'pk_settling_switch_locked' : undefined);
  void airing.putOnAir(3);
  await pass(500);
  expect([sent(), toldTexts()]).toEqual([['game.load'], [STR.home.pkSettlingSwitchToast]]);
  expect(onAir()).toMatchObject({ slotId: 1, underWay: null, offered: null });

  server.refuses = ({ cmd }) => (cmd === 'votes.configure' ? 'no such host' : undefined);
  void airing.putOnAir(3);
  await pass(1000);
  expect([...told.values()].at(-1)).toMatchObject({ message: applied, detail: 'no such host' });
  expect(onAir().slotId).toBe(3);
});

test('the card pressed last wins, and the one before it says nothing more', async () => {
  const { server, airing } = await onAirDesk();
  void airing.putOnAir(3);
  await pass(200);
  void airing.putOnAir(2);
  await pass(3000);
  expect([configSigOf(server.live.state), toldTexts()]).toEqual([SECOND, [applied]]);
});

test('the card pressed last wins, also on a line that stands still for a while', async () => {
  const { server, onAir, airing } = await onAirDesk();
  server.standStill(8000);
  void airing.putOnAir(2);
  await pass(100);
  void airing.putOnAir(3);
  await pass(12_000);
  expect([configSigOf(server.live.state), onAir().slotId]).toEqual([GRID, 3]);
});

test('a card may get the wrong game on its way: another press puts that on air, the right one again hides it', async () => {
  const { server, cards, airing } = await onAirDesk();
  const [, duel, grid] = CARDS.map(({ cmds }) => cmds);
  const pick = (cmds: PresetCmds) =>
    cards()
      .beginCardCommandSave(2, 'Mine', cards().file.presets[1]!, cmds)
      .onAnswers(cmds.map(() => true));
  void airing.putOnAir(2);
  await pass(100);
  pick([...grid!, ...duel!]);
  await pass(3000);
  const loaded = server.sent.flatMap(({ data }) => (data.cmd === 'game.load' ? data.game : []));
  expect([new Set(loaded), configSigOf(server.live.state)]).toEqual([new Set([DUEL]), SECOND]);

  void airing.putOnAir(2);
  await pass(100);
  pick(grid!);
  void airing.putOnAir(2);
  await pass(3000);
  expect(configSigOf(server.live.state)).toBe(GRID);
});

test('a card that is deleted on its way is not taken for the one on air', async () => {
  const { cards, onAir, airing } = await onAirDesk();
  void airing.putOnAir(3);
  await pass(100);
  await cards().deleteSlot(3);
  await pass(1000);
  expect([onAir().slotId, toldTexts()]).toEqual([null, []]);
});

test('a round that has begun meanwhile keeps the room as it is', async () => {
  const { server, onAir, airing, sent } = await onAirDesk();
  server.tellAtOnce();
  void airing.putOnAir(2);
  await pass(140);
  server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  await pass(1000);
  expect([sent(), toldTexts()]).toEqual([['game.load'], [cardLoadUncertain]]);
  expect([onAir().slotId, onAir().offered]).toEqual([null, 2]);
});

test('texts of the overlays, foreign looks and the players of a running board stay as they are', async () => {
  const { server, cards, airing, sent } = await onAirDesk();
  const cmds = [
    { cmd: 'game.load', game: 'monopoly_board' },
    { cmd: 'text.set', key: 'pk.title', value: 'Mine' },
    { cmd: 'block.setVisible', key: 'pk.title', visible: false },
    { cmd: 'widget.setStyle', widget: 'song', style: 'no such look' },
    { cmd: 'monopoly.setSeats', sides: ['A', 'B', 'C'] },
  ];
  await cards().saveSlot(4, 'Board', { gameId: 'monopoly_board', cmds, local });
  void airing.putOnAir(4);
  await pass(1000);
  server.live.carryOut({ cmd: 'monopoly.start' });
  await pass(1000);
  void airing.putOnAir(4);
  await pass(1000);
  expect(sent()).toEqual(['game.load', 'monopoly.setSeats', 'game.load']);
});

test('a card brings its people as they were prepared, whatever the show has come to', async () => {
  const { server, cards, airing } = await onAirDesk();
  const lineup = (cmd: string, ...names: string[]) => ({
    cmd,
    members: names.map((name) => ({ memberId: name, name })),
  });
  const bring = async (slotId: number) => {
    void airing.putOnAir(slotId);
    await pass(1000);
    const { solo, gauntlet } = server.live.state;
    return [solo?.queue, gauntletLineup(gauntlet)].map((people = []) =>
      people.map(({ name }) => name).join(),
    );
  };
  await cards().saveSlot(4, 'Stage', cardOf('solo_spotlight', lineup('solo.setQueue', 'Ann', 'Bob')));
  await cards().saveSlot(5, 'Seats', cardOf('arena_gauntlet', lineup('gauntlet.setQueue', 'Cid', 'Dan')));
  expect([await bring(4), await bring(5)]).toEqual([
    ['Ann,Bob', ''],
    ['Ann,Bob', 'Cid,Dan'],
  ]);
  server.live.carryOut({ cmd: 'solo.next' });
  server.live.carryOut(lineup('gauntlet.setQueue', 'Dan', 'Eve'));
  // Ann is on stage, and waits once more.
  expect([await bring(4), await bring(5)]).toEqual([
    ['Ann,Bob', 'Dan,Eve'],
    ['Ann,Bob', 'Cid,Dan'],
  ]);
});
