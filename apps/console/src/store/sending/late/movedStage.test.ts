import type { CommandPayload } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toastTexts } from '../../../testing/playedRoom';
import { playedServer } from '../../../testing/playedServer';
import { storedCommand } from '../storedCommand';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => {
  vi.useRealTimers();
});

const queue = (family: string, names: string): CommandPayload => ({
  cmd: `${family}.setQueue`,
  members: [...names].map((name) => ({ memberId: name, name })),
});

const namesOf = (people: readonly ({ name: string } | null | undefined)[] = []) =>
  people.map((person) => person?.name).join('');

const FIGHT: CommandPayload[] = [
  { cmd: 'game.load', game: 'arena_gauntlet' },
  queue('gauntlet', 'abcd'),
  { cmd: 'gauntlet.configure', tieRule: 'challenger_wins_ties' },
];

test.each([
  {
    what: 'the next guest is called up',
    setup: [{ cmd: 'game.load', game: 'solo_spotlight' }, queue('solo', 'abc')],
    press: 'solo.next',
    own: [queue('solo', 'abcd'), queue('solo', 'abcde')],
    expected: 'a bcde',
  },
  {
    what: 'a challenger is skipped',
    setup: FIGHT,
    press: 'gauntlet.skipChallenger',
    own: [queue('gauntlet', 'abcde')],
    expected: 'ac deb',
  },
  {
    what: 'a round ends',
    setup: [...FIGHT, { cmd: 'gauntlet.start', durationMs: 60_000 }],
    press: 'gauntlet.endRound',
    settlesAfterMs: 1500,
    own: [queue('gauntlet', 'abdc')],
    expected: 'bd ca',
  },
])('a queue that is changed while $what keeps both', async (row) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 300 }]) {
    const { server, store } = playedServer();
    for (const command of row.setup) server.live.carryOut(command);
    await server.connect();
    Object.assign(server, { delayMs: 900, ...line });
    server.live.carryOut({ cmd: row.press });
    await vi.advanceTimersByTimeAsync(row.settlesAfterMs ?? 0);
    for (const command of row.own) void store.getState().sendCmdAwaitAck(storedCommand(command));
    await vi.advanceTimersByTimeAsync(9000);
    const { solo, gauntlet } = server.live.state;
    const onStage = gauntlet ? [gauntlet.defender, gauntlet.challenger] : [solo?.current];
    const there = `${namesOf(onStage)} ${namesOf((gauntlet ?? solo)?.queue)}`;
    expect([there, toastTexts()], JSON.stringify(line)).toEqual([row.expected, []]);
  }
});
