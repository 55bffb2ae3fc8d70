/*
 * Builds the store twice on one localStorage to show that preferences outlive the first store,
 * then feeds it stored entries with a faulty key or value to show that only those are dropped.
 */
import { expect, test } from 'vitest';
import { createRankBoardPreview, rankBoardPreference } from './rankBoardPreview';

const ranges = [
  { from: 1, to: 3 },
  { from: 4, to: 9 },
];
const stored = { mode: 'dual', selected: 1, ranges };

// The range from 25 to 20 is upside down, so its end is raised to its start and 25 to 25 comes
// back, as the second range because index 1 was set.
test('two boards keep their ranks, for each room, also after a restart', () => {
  localStorage.clear();
  const { setMode, setRange } = createRankBoardPreview(localStorage).getState();
  setMode('r', 'topLikers', 'dual');
  setRange('r', 'topLikers', 1, { from: 25, to: 20 });
  const { preferences } = createRankBoardPreview(localStorage).getState();
  expect(rankBoardPreference(preferences, 'r', 'topLikers')).toEqual({
    mode: 'dual',
    selected: 1,
    ranges: [
      { from: 1, to: 10 },
      { from: 25, to: 25 },
    ],
  });
  expect(rankBoardPreference(preferences, 'r', 'roundRank').mode).toBe('single');
});

test.each([
  ['["r","topLikers"]', stored, true],
  ['["r","memberBoard"]', stored, false],
  ['topLikers', stored, false],
  ['["r","topLikers"]', { ...stored, selected: 2 }, false],
  ['["r","topLikers"]', { ...stored, ranges: [ranges[0], { from: 5, to: 3 }] }, false],
  ['["r","topLikers"]', { ...stored, ranges: [{ from: 1.5, to: 3 }, ranges[1]] }, false],
  ['["r","topLikers"]', { ...stored, ranges: [{ from: 1, to: 31 }, ranges[1]] }, false],
])('of what is stored, %s with %j counts: %s', (key, value, counts) => {
  // A sound entry stands beside the tested one, so a row also fails if a bad entry takes its
  // neighbour along.
  const good = '["other","roundRank"]';
  localStorage.setItem('kelvo.rankBoardPreview', JSON.stringify({ [key]: value, [good]: stored }));
  expect(Object.keys(createRankBoardPreview(localStorage).getState().preferences)).toEqual(
    counts ? [key, good] : [good],
  );
});
