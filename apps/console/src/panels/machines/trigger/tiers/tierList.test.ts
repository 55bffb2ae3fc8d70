/*
 * Tests the pure functions behind the tier editor: parsing drafts into tiers to save, adding and
 * removing tiers, and sharing gifts among them. Several cases start from the same two drafts, t1
 * at 100 diamonds and t2 at 250 with multiplier 2. They can share them because the functions
 * return new drafts and leave their input as it was.
 */
import type { DrawTier } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import {
  giftsOfTier,
  nextTierDraft,
  parseTierDrafts,
  removeTierDraft,
  setTierGifts,
  toDrafts,
  triggerGiftsWith,
} from './tierList';

const TOOLS = ['rod', 'silver_rod', 'golden_rod'];
const tierName = (place: number) => `Tier ${place}`;
const tier = (id: string, thresholdDiamonds: number, more: Partial<DrawTier> = {}): DrawTier => ({
  ...{ id, name: id, tool: 'rod', thresholdDiamonds, giftIds: [], multiplier: 1 },
  ...more,
});
const drafts = toDrafts([tier('t1', 100), tier('t2', 250, { multiplier: 2 })]);

// Thresholds must rise: after t1 at 100 the second tier needs at least 101, so 100 fails. 300.5 is
// not an integer, and 100001 is above the maximum.
test.each([
  [{ thresholdDiamonds: '100' }, 'threshold'],
  [{ thresholdDiamonds: '300.5' }, 'threshold'],
  [{ thresholdDiamonds: '100001' }, 'threshold'],
  [{ thresholdDiamonds: '' }, 'threshold'],
  [{ name: '  ' }, 'blankName'],
  [{ multiplier: '' }, 'multiplier'],
  [{ multiplier: '101' }, 'multiplier'],
  [{ multiplier: '1.234' }, 'multiplier'],
])('a second tier with %o can not be saved', (fields, problem) => {
  expect(parseTierDrafts([drafts[0]!, { ...drafts[1]!, ...fields }])).toBe(problem);
});

test('the first problem is told, and what is right is saved as numbers', () => {
  const [first, second] = drafts as [(typeof drafts)[0], (typeof drafts)[0]];
  // Tiers are checked in order and the first failure ends the parse, so the 0 of t1, where at
  // least 1 is needed, is told before the blank name of t2.
  expect(
    parseTierDrafts([
      { ...first, thresholdDiamonds: '0' },
      { ...second, name: '' },
    ]),
  ).toBe('threshold');
  // The multiplier of the first tier is set to 1 without reading its text, so the x is no problem.
  expect(
    parseTierDrafts([
      { ...first, multiplier: 'x' },
      { ...second, multiplier: '0.25' },
    ]),
  ).toEqual([tier('t1', 100), tier('t2', 250, { multiplier: 0.25 })]);
});

// The last threshold is rounded before it is doubled: 2.5 becomes 3, then 6. Twice 60000 is cut to
// the maximum, and an empty field gives 1.
test.each([
  ['250', '500'],
  ['60000', '100000'],
  ['2.5', '6'],
  ['', '1'],
])('after a threshold of "%s" the next tier asks for %s', (last, next) => {
  const before = [drafts[0]!, { ...drafts[1]!, thresholdDiamonds: last }];
  expect(nextTierDraft(before, 'Tier 3', TOOLS)).toMatchObject({
    ...{ id: 't3', name: 'Tier 3', tool: 'golden_rod' },
    ...{ thresholdDiamonds: next, multiplier: '3' },
  });
});

test('a removed tier leaves its place to the next one; ids are never given twice', () => {
  const three = toDrafts([
    tier('t1', 10, { name: 'Tier 1' }),
    tier('t2', 20, { name: 'Gold', multiplier: 2 }),
    tier('t3', 30, { name: 'Tier 3', multiplier: 3 }),
  ]);
  // Gold moves to the first place, so its multiplier falls from 2 to 1, but it keeps its name.
  // Tier 3 is a default name and is counted anew for place 2.
  const left = removeTierDraft(three, 't1', tierName);
  expect(left.map(({ name, multiplier }) => [name, multiplier])).toEqual([
    ['Gold', '1'],
    ['Tier 2', '3'],
  ]);
  // With t1 and t3 left, the search starts at 3, finds t3 taken and goes on to t4.
  expect(nextTierDraft(removeTierDraft(three, 't2', tierName), 'x', TOOLS).id).toBe('t4');
});

test('a gift sits in one tier, in the first when none names it, and there are eight at most', () => {
  const gifts = ['a', 'b', 'c'].map((id) => ({ id, name: id }));
  const ofTiers = (tiers: typeof drafts, all = gifts) =>
    ['t1', 't2'].map((id) => giftsOfTier(tiers, id, all).map((gift) => gift.id));
  // The repeated b is kept once in t2 and taken out of t1. No tier names c, so it counts as one of
  // t1.
  const moved = setTierGifts(setTierGifts(drafts, 't1', ['a', 'b']), 't2', ['b', 'b']);
  expect(ofTiers(moved)).toEqual([['a', 'c'], ['b']]);
  const [a] = gifts as [(typeof gifts)[0]];
  // Choosing a for t2 drops b, which t2 had, and c stays ahead of the chosen gift.
  expect(triggerGiftsWith(moved, 't2', [a], gifts)?.map(({ id }) => id)).toEqual(['c', 'a']);
  // No tier names these eight, so they belong to t1 and stay; one more for t2 would make nine, and
  // the whole choice is turned down.
  const many = Array.from({ length: 8 }, (_, index) => ({ id: `g${index}`, name: '' }));
  expect(triggerGiftsWith(drafts, 't2', [a], many)).toBeUndefined();
});
