import type { WarmupRound } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { roundCountText, roundDuration, roundReasonText, roundResultText } from './rounds';

const round: WarmupRound = {
  track: 'like',
  round: 1,
  count: 1500,
  target: 1000,
  reached: true,
  reason: 'timeout',
  startedAt: 0,
  endedAt: 309_400,
};

test.each<[string, Partial<WarmupRound>, (string | undefined)[]]>([
  ['with a goal', {}, ['1,500 / 1,000', 'Reached', '5:09', "Time's up"]],
  ['without one', { target: 0 }, ['1,500', undefined, '5:09', "Time's up"]],
  [
    'of more than an hour',
    { endedAt: 3_909_000, reached: false },
    ['1,500 / 1,000', 'Not reached', '1:05:09', "Time's up"],
  ],
  [
    'without a start, ended in a new way',
    { startedAt: null, reason: 'raid' },
    ['1,500 / 1,000', 'Reached', undefined, 'raid'],
  ],
])('a round %s', (_name, change, expected) => {
  const played = { ...round, ...change };
  const texts = [roundCountText, roundResultText, roundDuration, roundReasonText].map((read) => read(played));
  expect(texts).toEqual(expected);
});
