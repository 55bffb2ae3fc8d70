import { gauntletLineup, type RoomCommand } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freshRoom } from '../../../../local-services/room/freshRoom';
import { toastTexts } from '../../testing/playedRoom';
import { playedServer } from '../../testing/playedServer';
import { sandboxInSight } from '../room/sandbox';
import { withEdits } from './edits';

beforeEach(() => void vi.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => void vi.useRealTimers());

/** A console whose streamer sets the width of the centre line, and what the panels show of it. */
async function linked() {
  const { server, store } = playedServer();
  await server.connect();
  await pass(300);
  const shown = () => withEdits(store.getState().state, store.getState().edits).pk.divider?.width;
  const set = (width: number) => void store.getState().sendCmdAwaitAck({ cmd: 'pk.setDivider', width });
  return { server, store, shown, set };
}
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test.each([
  [0, false],
  [0, true],
  [700, true],
])(
  'what was set last is shown at once and stays, with changes %i ms behind answers',
  async (behind, first) => {
    const { server, shown, set } = await linked();
    Object.assign(server, { changesBehindMs: behind, answersFirst: first, delayMs: 800 });
    for (const width of [5, 7, 5, 9, 5]) {
      set(width);
      expect(shown()).toBe(width);
      await pass(100);
    }
    for (let waited = 0; waited < 6000; waited += 50) {
      await pass(50);
      expect(shown()).toBe(5);
    }
    server.live.apply({ patch: { pk: { divider: { width: 12 } } } });
    await pass(2000);
    expect(shown()).toBe(12);
  },
);

test.each([
  ['stays when the room has it', 200, true],
  ['is taken back when it got lost', 100, false],
])('what was set right before a short break of the line %s', async (_, breaksAfterMs, stays) => {
  const { server, shown, set } = await linked();
  const before = shown();
  set(8);
  await pass(breaksAfterMs);
  server.drop();
  for (let waited = 0; waited < 2000; waited += 50) {
    if (waited === 600) await server.connect();
    expect(shown()).toBe(8);
    await pass(50);
  }
  await pass(2000);
  expect(shown()).toBe(stays ? 8 : before);
});

test('what is set in a sandbox before that has told of itself is shown, and stays', async () => {
  const { server, store } = await linked();
  Object.assign(server, { changesBehindMs: 700, answersFirst: true });
  const { state, openSandbox, sendCmdAwaitAck } = store.getState();
  await Promise.all([openSandbox('pk_duel', [], state), pass(400)]);
  const id = store.getState().sandbox.id ?? '';
  void sendCmdAwaitAck({ cmd: 'pk.setDivider', width: 8 }, undefined, { sandbox: id });
  for (let waited = 0; waited < 5000; waited += 50) {
    const { sandbox, edits } = store.getState();
    expect(withEdits(sandboxInSight(sandbox)!, edits, id).pk.divider?.width).toBe(8);
    await pass(50);
  }
});

test('an edit that changes nothing ends with its answer, and so does what was set after it', async () => {
  const { server, shown, set } = await linked();
  set(8);
  await pass(800);
  for (const width of [8, 9]) set(width);
  await pass(800);
  server.live.apply({ patch: { pk: { divider: { width: 12 } } } });
  await pass(800);
  expect(shown()).toBe(12);
});

test('a refused edit is taken back, one that the room ignores is not passed over in silence', async () => {
  const { server, store, shown, set } = await linked();
  const before = shown();
  server.refuses = () => 'busy';
  set(8);
  await pass(400);
  expect([shown(), toastTexts()]).toEqual([before, []]);
  server.refuses = () => undefined;
  server.changesBehindMs = 60_000;
  set(8);
  await pass(3000);
  expect(shown()).toBe(8);
  await pass(1000);
  expect([shown(), toastTexts(), store.getState().edits]).toEqual([
    before,
    ['Connection dropped — not sure this took effect; check the overlay'],
    [],
  ]);
});

const people = (...names: string[]) => names.map((name) => ({ memberId: name, name }));

test.each<[string, RoomCommand[], RoomCommand, string[]]>([
  [
    '"Next"',
    [
      { cmd: 'game.load', game: 'solo_spotlight' },
      { cmd: 'solo.setQueue', members: people('a', 'b', 'c', 'd') },
      { cmd: 'solo.start', durationMs: 60_000 },
    ],
    { cmd: 'solo.next' },
    ['b', 'c', 'd', 'new'],
  ],
  [
    'the first "Start"',
    [
      { cmd: 'game.load', game: 'solo_spotlight' },
      { cmd: 'solo.setQueue', members: people('a', 'b', 'c') },
    ],
    { cmd: 'solo.start', durationMs: 60_000 },
    ['a', 'b', 'c', 'new'],
  ],
  [
    '"Skip Challenger"',
    [
      { cmd: 'game.load', game: 'arena_gauntlet' },
      { cmd: 'gauntlet.setQueue', members: people('a', 'b', 'c', 'd') },
      { cmd: 'gauntlet.start', durationMs: 60_000 },
    ],
    { cmd: 'gauntlet.skipChallenger' },
    ['a', 'c', 'd', 'b', 'new'],
  ],
  [
    'another fighter in the seat',
    [
      { cmd: 'game.load', game: 'arena_gauntlet' },
      { cmd: 'gauntlet.setQueue', members: people('a', 'b', 'c', 'd') },
      { cmd: 'gauntlet.start', durationMs: 60_000 },
    ],
    { cmd: 'gauntlet.replaceSeat', position: 'defender', memberId: 'd', confirmed: true },
    ['d', 'b', 'c', 'a', 'new'],
  ],
])('who is added right after %s joins those who still wait', async (_, setup, press, expected) => {
  const { server, store } = await linked();
  for (const command of setup) server.live.carryOut(command);
  Object.assign(server, { changesBehindMs: 500, answersFirst: true, delayMs: 1000 });
  await pass(2000);
  const isSolo = setup[0]?.cmd === 'game.load' && setup[0].game === 'solo_spotlight';
  void store.getState().sendCmdAwaitAck(press);
  for (let waited = 0; waited < 1500; waited += 500) {
    const { solo, gauntlet } = withEdits(store.getState().state, store.getState().edits);
    const waiting = isSolo ? solo?.queue : gauntletLineup(gauntlet);
    const members = [...(waiting ?? []).filter(({ memberId }) => memberId !== 'new'), ...people('new')];
    void store.getState().sendCmdAwaitAck({ cmd: isSolo ? 'solo.setQueue' : 'gauntlet.setQueue', members });
    await pass(500);
  }
  await pass(5000);
  const { solo, gauntlet } = server.live.state;
  const lineup = isSolo ? [solo?.current ?? [], solo?.queue ?? []].flat() : gauntletLineup(gauntlet);
  expect(lineup.map(({ name }) => name)).toEqual(expected);
});

test('who goes over to another room right after an edit has lost nothing to anybody', async () => {
  const { server, store, set } = await linked();
  set(9);
  await pass(1000);
  server.live.state = freshRoom('r2', 'en', Date.now());
  await store.getState().connect('r2', { token: 't', expiresAt: 1 });
  await server.connect();
  server.live.carryOut({ cmd: 'pk.setEffectsEnabled', enabled: false });
  await pass(4000);
  expect(toastTexts()).toEqual([]);
});
