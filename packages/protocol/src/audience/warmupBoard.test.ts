/*
 * Checks which warmup tracks are visible, how they are spread over overlay links, and which shape
 * and size the board gets.
 */
import { expect, test } from 'vitest';
import { warmupDesignSize, warmupLinkTracks, warmupPageShape, warmupVisibleTracks } from './warmupBoard';
import type { WarmupTrackState } from './warmupGoals';

/**
 * An idle track without a target, so that a test names only the fields it depends on.
 */
const track = (fields: Partial<WarmupTrackState> = {}): WarmupTrackState => ({
  count: 0,
  phase: 'idle',
  endsAt: null,
  target: null,
  ...fields,
});

test('a board shows configured tracks that are not hidden; gifts and follows need a target', () => {
  const warmup = { comment: track(), like: track(), gift: track() };
  // The gift track exists but its target is null, which counts as not in use.
  expect(warmupVisibleTracks(warmup, null)).toEqual(['comment', 'like']);
  const withGiftGoal = { ...warmup, gift: track({ target: 50 }) };
  expect(warmupVisibleTracks(withGiftGoal, ['warmup.like'])).toEqual(['comment', 'gift']);
  expect(warmupVisibleTracks(undefined, [])).toEqual([]);
});

test('separate tracks have links of their own, as long as one is visible', () => {
  const warmup = { grouping: 'separate', comment: track(), follow: track({ target: 5 }) } as const;
  expect(warmupLinkTracks(warmup, [])).toEqual(['comment', 'follow']);
  // With both tracks hidden the list falls back to the single link for the whole board, so there
  // is never an empty list of links.
  expect(warmupLinkTracks(warmup, ['warmup.comment', 'warmup.follow'])).toEqual([null]);
  expect(warmupLinkTracks({ ...warmup, grouping: undefined }, [])).toEqual([null]);
});

test('a board is a circle only when every track is', () => {
  const circle = track({ shape: 'circle' });
  expect(warmupPageShape({ comment: circle, gift: circle })).toBe('circle');
  expect(warmupPageShape({ comment: circle, like: track({ shape: 'panel' }) })).toBe('panel');
  // Without tracks, "every track is a circle" would hold trivially, so the empty board has to be
  // tested apart.
  expect(warmupPageShape({})).toBe('panel');
});

// Sizes run from 0 to 5 tracks: none is sized like one, and five like four. Unframed columns grow
// by 134 from the third card, 360 to 494. Frames apply from two cards on: a framed row of two is 2
// × 252 + 12 + 8 = 524 wide and 193 + 8 = 201 high.
test.each([
  ['panel', false, 'column', '260×360 260×360 260×360 260×494 260×628 260×628'],
  ['panel', false, 'row', '480×200 480×200 480×200 712×200 944×200 944×200'],
  ['panel', false, 'grid', '260×360 260×360 480×200 480×334 480×334 480×334'],
  ['panel', true, 'column', '260×360 260×360 260×406 260×611 260×816 260×816'],
  ['panel', true, 'row', '480×200 480×200 524×201 788×201 1052×201 1052×201'],
  ['panel', true, 'grid', '260×360 260×360 524×201 524×406 524×406 524×406'],
  ['circle', true, 'column', '260×260 260×260 260×520 260×780 260×1040 260×1040'],
  ['circle', true, 'row', '260×260 260×260 520×260 780×260 1040×260 1040×260'],
  ['circle', true, 'grid', '260×260 260×260 520×260 520×520 520×520 520×520'],
])('%s board, framed %s, as %s with 0 to 5 tracks', (shape, framed, layout, sizes) => {
  const all = [0, 1, 2, 3, 4, 5].map((cards) => warmupDesignSize(layout, cards, shape, framed).join('×'));
  expect(all.join(' ')).toBe(sizes);
});
