/*
 * Pins the fallbacks of the audience badge helpers: switching off every metric shows all three
 * again, and the viewers number prefers viewersShown over viewersTotal.
 */
import { expect, test } from 'vitest';
import { audienceBadgeShownMetrics, audienceBadgeViewersShown, emptyAudienceBadge } from './audienceBadge';

test('the audience badge never ends up without a metric, and a viewers number of 0 counts', () => {
  const badge = emptyAudienceBadge();
  expect(audienceBadgeShownMetrics({ shown: { ...badge.shown, giftsTotal: false } })).toEqual([
    'viewersTotal',
    'giftersTotal',
  ]);
  const allOff = { viewersTotal: false, giftersTotal: false, giftsTotal: false };
  expect(audienceBadgeShownMetrics({ shown: allOff })).toHaveLength(3);
  // A check for truth instead of type would let 0 fall through to 9.
  expect(audienceBadgeViewersShown({ viewersTotal: 9, viewersShown: 0 })).toBe(0);
  expect(audienceBadgeViewersShown({ viewersTotal: 9 })).toBe(9);
  expect(audienceBadgeViewersShown(undefined)).toBe(0);
});
