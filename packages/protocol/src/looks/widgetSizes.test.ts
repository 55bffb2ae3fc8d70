/*
 * Pins the pixel sizes that widgets, browser sources and the match bar get from their settings,
 * including absent, zero and excessive ones.
 */
import { expect, test } from 'vitest';
import type { StoredGiftCounterDisplay } from '../gifts/giftCounter';
import { giftCounterDesignSize } from '../gifts/giftCounterSize';
import { officialMatchBarBounds } from '../pk/officialMatch';
import {
  audienceBadgeDesignSize,
  formatWidgetSize,
  rankRangeColumns,
  roundRankDesignSize,
  songDesignSize,
  topLikersDesignSize,
  widgetSuggestedSize,
} from './widgetSizes';

test('suggested sources', () => {
  const sizes = (['pk', 'profileBorder', 'monopoly'] as const).map((id) =>
    formatWidgetSize(widgetSuggestedSize(id)),
  );
  // Three cases: pk takes the whole portrait stage, profileBorder doubles its 300×200 canvas, and
  // monopoly keeps its canvas as it is.
  expect(sizes).toEqual(['1080×1920', '600×400', '800×1080']);
});

test.each([
  [undefined, 338, 611],
  [Number.NaN, 338, 611],
  [0, 0, 273],
  [75, 972, 1245],
])('the official match bar at %s percent', (percent, top, bottom) => {
  // The bar is 273 pixels high in each row, and only its position follows the percentage. A
  // missing percentage and NaN give the same place.
  expect(officialMatchBarBounds(1080, 1920, percent)).toEqual({ top, bottom });
});

test.each<[StoredGiftCounterDisplay, shown: number, width: number, height: number]>([
  [{}, 8, 320, 1040],
  [{ arrangement: 'row1' }, 8, 1640, 180],
  [{ arrangement: 'row1' }, 0, 320, 180],
  [{ arrangement: 'row1', perPage: 2 }, 3, 440, 180],
  [{ arrangement: 'row2', labelPosition: 'below' }, 15, 1640, 390],
  [{ arrangement: 'row2', paging: 'fit', perPage: 4 }, 15, 1640, 290],
  [{ arrangement: 'row3' }, 15, 1040, 400],
  [{ arrangement: 'row1', scalePercent: 150 }, 8, 2460, 270],
  [{ arrangement: 'row1', scalePercent: 201 }, 8, 1640, 180],
])('gift counter %o with %i items', (display, shown, width, height) => {
  const items = Array.from({ length: shown }, () => ({}));
  // At 150 percent 1640×180 becomes 2460×270, while 201 percent leaves the size unscaled. With no
  // items the width is still 320.
  expect(giftCounterDesignSize({ display, items })).toEqual([width, height]);
});

test.each([
  ['separate', 'row', 3, 360, 140],
  ['combined', 'row', 2, 712, 140],
  ['combined', 'column', 3, 360, 388],
  ['combined', 'row', 0, 360, 140],
  ['combined', 'row', 9, 1064, 140],
])('audience badge: %s in a %s with %i metrics', (grouping, layout, count, width, height) => {
  // Two slots in a row make 2×10 + 2×340 + 12 = 712, and three in a column 2×14 + 3×112 + 2×12 =
  // 388. A count of 0 is drawn as one slot, and 9 as three.
  expect(audienceBadgeDesignSize(grouping, layout, count)).toEqual([width, height]);
});

test('rank boards grow by a column for every ten ranks', () => {
  const columns = [{ topN: 10 }, { topN: 11 }, { topN: 30 }, { rangeFrom: 11, rangeTo: 20 }].map((board) =>
    rankRangeColumns(board),
  );
  // The eleventh rank opens a second column, but ranks 11 to 20 are only ten and fit in one.
  expect(columns).toEqual([1, 2, 3, 1]);
  // Two further columns widen the boards: 300 + 2×232 = 764 and 480 + 2×412 = 1304.
  expect(roundRankDesignSize(3)).toEqual([764, 600]);
  expect(topLikersDesignSize(3)).toEqual([1304, 960]);
});

// The green name has the ticket prefix but is not among the song styles, so the prefix alone is
// not enough.
test('only the ticket looks that the song widget knows have the ticket canvas', () => {
  expect(songDesignSize('ticket_stub_gold')).toEqual([392, 686]);
  for (const style of ['ticket_stub_green', 'classic', undefined])
    expect(songDesignSize(style)).toEqual([560, 360]);
});
