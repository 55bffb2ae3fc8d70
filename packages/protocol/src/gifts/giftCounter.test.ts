/*
 * Checks the gift counter's rules on plain literals: when items leave the screen, how stored
 * display settings are filled in, and how items fill rows and columns. The clock is passed in as a
 * number and no state is shared, so the tests need neither fake timers nor an order.
 */
import { expect, test } from 'vitest';
import {
  emptyGiftCounter,
  giftCounterLayoutShape,
  giftCounterShownCount,
  isGiftCounterItemShown,
  resolveGiftCounterDisplay,
  type StoredGiftCounter,
  widgetScalePercent,
} from './giftCounter';

test('a completed item leaves the screen after its time, but only where goals are counted', () => {
  const item = { completed: true, completedAt: 10_000 };
  // Of the three items, one is completed, one invisible and one plain. The shown count judges them
  // at infinite time, so only the plain one is left.
  const hiding: StoredGiftCounter = { completionAction: 'hide', items: [item, { visible: false }, {}] };
  // 10,000 plus the 3,000 ms stay gives 13,000, and that very millisecond already hides the item.
  expect(isGiftCounterItemShown(item, hiding, 12_999)).toBe(true);
  expect(isGiftCounterItemShown(item, hiding, 13_000)).toBe(false);
  expect(giftCounterShownCount(hiding)).toBe(1);
  for (const change of [
    { completionAction: 'stop' },
    { goalEnabled: false },
    { display: { countEnabled: false } },
  ] as const) {
    // Each change breaks one of the three conditions for hiding, so the item stays although its
    // time is up.
    expect(isGiftCounterItemShown(item, { ...hiding, ...change }, 13_000)).toBe(true);
  }
});

test('a stored display keeps what is allowed and takes defaults for the rest', () => {
  const defaults = emptyGiftCounter().display;
  expect(resolveGiftCounterDisplay(undefined)).toEqual(defaults);
  // `JSON.parse` returns `any`, which lets values through that the types forbid. The unknown
  // layout leads to the default column and is itself dropped from the result.
  expect(
    resolveGiftCounterDisplay({
      display: JSON.parse('{"halo":"sun","paging":1,"giftMotion":null,"perPage":16,"layout":"x"}'),
    }),
  ).toEqual(defaults);
  // Null hands the page size back to the arrangement.
  expect(resolveGiftCounterDisplay({ display: { perPage: 2.5 } }).perPage).toBeNull();
  expect(resolveGiftCounterDisplay({ display: { perPage: 15, arrangement: 'row2', mode: 'both' } })).toEqual({
    ...defaults,
    perPage: 15,
    arrangement: 'row2',
    mode: 'both',
  });
});

test('records from before arrangements keep their look', () => {
  const items = Array.from({ length: 5 }, () => ({}));
  const resolved = (display: StoredGiftCounter['display'], goalEnabled = true) =>
    resolveGiftCounterDisplay({ display, items, goalEnabled });
  // Five items on a page of the default 8, in 3 columns: ceil(5 / 3) = 2 rows.
  expect(resolved({ layout: 'grid', gridColumns: 3 }).arrangement).toBe('row2');
  // The page holds only 2 of the five items, so one row of 2 columns is enough.
  expect(resolved({ layout: 'grid', gridColumns: 2, perPage: 2 }).arrangement).toBe('row1');
  // The old `showCount` switches counting off only together with disabled goals.
  expect(resolved({ showCount: false }, false).countEnabled).toBe(false);
  expect(resolved({ showCount: false }, true).countEnabled).toBe(true);
});

test.each([
  [0, 'row2', 1, 1],
  [5, 'row2', 3, 2],
  [4, 'row3', 2, 2],
  [8, 'row1', 8, 1],
  [8, 'column', 1, 8],
] as const)('%i items in %s take %i columns of %i rows', (count, arrangement, columns, rows) => {
  // Columns come first, then the rows they need: 4 items in at most 3 rows take ceil(4 / 3) = 2
  // columns and so only 2 rows. No items still count as one slot, which avoids dividing by zero
  // columns.
  expect(giftCounterLayoutShape(count, arrangement)).toEqual({ columns, rows });
});

test('a widget scale is a whole percentage within its limits', () => {
  // Values out of range fall back to 100 and are not moved to the nearer limit.
  expect([50, 200, 49, 201, 99.5, '80'].map(widgetScalePercent)).toEqual([50, 200, 100, 100, 100, 100]);
});
