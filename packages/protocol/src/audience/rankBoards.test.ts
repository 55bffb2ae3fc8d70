/*
 * Checks how stored or typed values become a valid range of ranks and how that range cuts a board.
 */
import { expect, test } from 'vitest';
import { clampRank, rankRangeOf, sliceRankRange } from './rankBoards';

test('a rank is a whole number from 1 to 30, or none', () => {
  expect(['3.9', 0, -5, 31].map(clampRank)).toEqual([3, 1, 1, 30]);
  // A blank string must be refused before conversion, since Number(' ') is 0 and would become rank
  // 1.
  for (const value of [' ', 'third', Number.NaN, null, [3]]) expect(clampRank(value)).toBeUndefined();
});

// When the ends cross, the start wins, unless the override sets only the end: then 8 to 12 with an
// end of 3 becomes 3 to 3.
test.each([
  [undefined, undefined, 1, 5],
  [{ topN: 10 }, undefined, 1, 10],
  [{ topN: 40 }, undefined, 1, 30],
  [{ rangeFrom: 8, rangeTo: 3 }, undefined, 8, 8],
  [{ rangeFrom: 8, rangeTo: 12 }, { to: 3 }, 3, 3],
  [{ rangeTo: 10 }, { from: 12 }, 12, 12],
  [{ rangeTo: 10 }, { from: 12, to: 4 }, 12, 12],
])('board %o with override %o shows ranks %i to %i', (board, override, from, to) => {
  expect(rankRangeOf(board, override)).toEqual({ from, to });
});

test('a slice of a board keeps the true ranks', () => {
  expect(sliceRankRange(['a', 'b', 'c', 'd'], { from: 3, to: 10 })).toEqual([
    { rank: 3, entry: 'c' },
    { rank: 4, entry: 'd' },
  ]);
});
