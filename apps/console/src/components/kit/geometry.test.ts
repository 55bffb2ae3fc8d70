/*
 * Checks the placing and scrolling arithmetic with plain numbers, so no element has to be laid
 * out. Boxes are placed in a window 1000 px wide, and strips have 1000 px of content, mostly seen
 * through 300 px.
 */
import { expect, test } from 'vitest';
import { positionNear } from './placement';
import { scrollLeftForStep, scrollLeftToReveal, tabOverflow } from './scrollStrip';

const POPUP = { width: 260, height: 120 };

// The expected places keep 6 px from the anchor and 4 px from the window's edge. In the second
// case the box would end at 520 + 6 + 120 = 646, past 600, so its top is 500 - 6 - 120 = 374; its
// left is 1000 - 260 - 4 = 736.
test.each([
  ['below its anchor', { top: 10, bottom: 30, left: 50 }, 600, { top: 36, left: 50 }],
  [
    'above it near the lower edge, and within the right one',
    { top: 500, bottom: 520, left: 900 },
    600,
    { top: 374, left: 736 },
  ],
  ['off the left edge', { top: 10, bottom: 30, left: 2 }, 600, { top: 36, left: 4 }],
  ['at the top where neither place has room', { top: 60, bottom: 80, left: 50 }, 150, { top: 4, left: 50 }],
])('a floating box stands %s', (_, anchor, height, place) => {
  expect(positionNear(anchor, { width: 1000, height }, POPUP)).toEqual(place);
});

const strip = (scrollLeft: number, clientWidth = 300) => ({ scrollLeft, clientWidth, scrollWidth: 1000 });

test('a strip scrolls no further than an item or a step needs', () => {
  const reveal = (itemLeft: number, itemWidth: number, scrollLeft: number) =>
    scrollLeftToReveal({ itemLeft, itemWidth, metrics: strip(scrollLeft) });
  // An item is revealed with 40 px to spare: 350 + 100 + 40 - 300 = 190. The last one would need
  // 740, but the strip ends at 1000 - 300 = 700.
  expect([reveal(350, 100, 0), reveal(20, 50, 100), reveal(150, 50, 100), reveal(920, 80, 0)]).toEqual([
    190, 0, 100, 700,
  ]);
  // Wider than the strip: its left edge counts.
  expect(reveal(300, 400, 290)).toBe(260);
  // A step is 240 px, four fifths of the visible 300, and stops at 0 and 700.
  expect([
    scrollLeftForStep(strip(0), 1),
    scrollLeftForStep(strip(100), -1),
    scrollLeftForStep(strip(600), 1),
  ]).toEqual([240, 0, 700]);
});

test('a fraction of a pixel is no overflow', () => {
  const ends = ({ canScrollLeft, canScrollRight }: ReturnType<typeof tabOverflow>) => [
    canScrollLeft,
    canScrollRight,
  ];
  expect(ends(tabOverflow(strip(0.5)))).toEqual([false, true]);
  expect(ends(tabOverflow(strip(699.5)))).toEqual([true, false]);
  expect(ends(tabOverflow(strip(0, 1000)))).toEqual([false, false]);
});
