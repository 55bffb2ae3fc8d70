import type { CommandPayload } from '@kelvo/protocol';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { playedServer } from '../../../testing/playedServer';
import { playedConsole } from '../../../testing/testConsole';
import { storedCommand } from '../storedCommand';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
});
afterEach(() => {
  vi.useRealTimers();
});

const wheel = (verb: string, fields: object): CommandPayload => ({
  cmd: `drawTool.${verb}`,
  tool: 'wheel',
  ...fields,
});
const labels = (texts: string, ...sectorIds: string[]) =>
  wheel('setLabels', { labels: [...texts], ...(sectorIds.length > 0 && { sectorIds }) });
const weights = (...list: number[]) => wheel('setWeights', { weights: list });
const withoutB = [labels('acd', 's1', 's3', 's4'), weights(1, 3, 4)];

/** On a wheel with the prizes a1, b2, c3 and d4. */
test.each<[string, CommandPayload[], CommandPayload[], string]>([
  ['a weight, while another prize goes', withoutB, [weights(1, 2, 3, 9)], 'a1 c3 d9'],
  ['a weight for the one that goes', withoutB, [weights(1, 9, 3, 4)], 'a1 c3 d4'],
  ['a name, while another prize goes', withoutB, [labels('abcx')], 'a1 b2 c3 x4'],
  ['both remove one', withoutB, [labels('abd', 's1', 's2', 's4'), weights(1, 2, 4)], 'a1 b2 d4'],
  ['a weight, while another prize comes', [labels('abcdx')], [weights(1, 2, 3, 9)], 'a1 b2 c3 d9 x1'],
])('two people change the prizes at once: %s', async (_, others, own, prizes) => {
  for (const line of [{}, { answersFirst: true, changesBehindMs: 500 }]) {
    const { server, store } = playedServer();
    for (const command of [labels('abcd'), weights(1, 2, 3, 4)]) server.live.carryOut(command);
    const colleague = server.join(playedConsole);
    await colleague.connect();
    await server.connect();
    Object.assign(server, line);
    const send = ({ getState }: typeof store, commands: CommandPayload[]) => {
      for (const command of commands) void getState().sendCmdAwaitAck(storedCommand(command));
    };
    send(colleague.store, others);
    await vi.advanceTimersByTimeAsync(40);
    send(store, own);
    await vi.advanceTimersByTimeAsync(5000);
    const there = server.live.state.drawTools?.wheel.sectors.map(({ label, weight }) => `${label}${weight}`);
    expect(there?.join(' '), JSON.stringify(line)).toBe(prizes);
  }
});
