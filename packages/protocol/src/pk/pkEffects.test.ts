/*
 * Checks that stored centre line and MVP sticker settings come out complete and within limits. The
 * centre line cases list only what differs from the defaults, so an empty object means the
 * defaults stand.
 */
import { expect, test } from 'vitest';
import { PK_DIVIDER_DEFAULT, PK_DIVIDER_REGISTRY, pkDividerOf, pkMvpLookOf } from './pkEffects';

// Both insets together may take 98 percent. A start of 90 therefore leaves 8 for the bottom, and
// the automatic start of 18 leaves 80. Without the flag, a start of 0 counts as not chosen.
test.each([
  [null, {}],
  [{ style: 'rainbow', width: '6' }, {}],
  [{ insetTop: 30 }, { insetTop: 30, insetTopSet: true }],
  [{ insetTop: 0 }, {}],
  [{ insetTop: 30, insetTopSet: false }, {}],
  [
    { insetTop: 12.5, insetTopSet: true },
    { insetTop: 13, insetTopSet: true },
  ],
  [
    { insetTop: -5, insetTopSet: true },
    { insetTop: 0, insetTopSet: true },
  ],
  [
    { insetTop: 90, insetBottom: 20 },
    { insetTop: 90, insetTopSet: true, insetBottom: 8 },
  ],
  [{ insetBottom: 95 }, { insetBottom: 80 }],
  [
    { style: 'lava', width: 35 },
    { style: 'lava', width: 20 },
  ],
  [{ width: 0 }, { width: 1 }],
])('the centre line %j', (stored, changed) => {
  expect(pkDividerOf(stored)).toEqual({ ...PK_DIVIDER_DEFAULT, ...changed });
});

test('every centre line is ready to be offered', () => {
  expect(Object.values(PK_DIVIDER_REGISTRY).filter(({ assetReady }) => !assetReady)).toEqual([]);
});

test('the MVP sticker takes only listed values', () => {
  const listed = { mvpStyle: 'balloon', mvpSize: 'full', mvpDurationSec: 8 };
  expect(pkMvpLookOf(listed)).toEqual({ style: 'balloon', size: 'full', durationSec: 8 });
  // Durations must match a listed number exactly: 7 is not moved to a neighbour, and the string
  // "4" is not converted.
  for (const pk of [null, { mvpStyle: 'crown', mvpSize: 1, mvpDurationSec: 7 }, { mvpDurationSec: '4' }])
    expect(pkMvpLookOf(pk)).toEqual({ style: 'sticker', size: 'medium', durationSec: 4 });
});
