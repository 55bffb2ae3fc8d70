/*
 * Checks the gift list functions directly, and the picker, the namesake warning and the trigger
 * chips through the rendered page. Most tests share the five gifts in `ITEMS`, whose ids, prices
 * and names the expected strings rely on. `open` sets up a played room with that catalogue and
 * returns the confirm callback along with the commands sent.
 */
import type { CatalogGift } from '@kelvo/protocol';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { playRoom, toastTexts } from '../../../testing/playedRoom';
import { GiftPicker } from './GiftPicker';
import {
  diffGiftSelection,
  filterGiftsByPrice,
  formatFetchedAt,
  giftIdsForSide,
  sortGiftsByPrice,
} from './giftList';
import { SameNameGiftWarning } from './SameNameGiftWarning';
import { TriggerGiftChips } from './TriggerControls';

// The tests find elements by label, so a dialog left over from an earlier one would give double
// matches.
afterEach(cleanup);

const gift = (
  id: string,
  name: string,
  diamond: number | null,
  more: Partial<CatalogGift> = {},
): CatalogGift => ({
  id,
  name,
  diamond,
  icon: null,
  ...more,
});

/**
 * Each gift covers a case: 1 has an alias and an English name, 2 has no known price, 3 and 5 cost
 * the same, and "rose" also occurs in the other name of 3.
 */
const ITEMS = [
  gift('1', '玫瑰', 1, { nameEn: 'Rose', aliasIds: ['9056'] }),
  gift('2', 'Mystery', null),
  gift('3', 'Crown', 99, { aka: 'Rose crown' }),
  gift('4', 'Plane', 500),
  gift('5', 'Perfume', 99),
];
/**
 * Single-digit ids can be joined without becoming ambiguous.
 */
const ids = (gifts: readonly CatalogGift[]) => gifts.map(({ id }) => id).join('');

/**
 * The props are spread last, so a test can override the mode and the selection.
 */
function open(props: Partial<Parameters<typeof GiftPicker>[0]> = {}, items = ITEMS) {
  const onConfirm = vi.fn();
  const sent = playRoom({ giftCatalog: { items, loaded: true, lastFetchedAt: null } });
  const view = render(
    <GiftPicker mode="multi" selected={[]} onConfirm={onConfirm} onClose={vi.fn()} {...props} />,
  );
  return { onConfirm, sent, ...view };
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const enter = (name: string, value: string) =>
  fireEvent.change(screen.getByLabelText(name), { target: { value } });
/**
 * In "multi" mode there are two: the price filter's comes first and the footer's last.
 */
const confirmButtons = () => screen.getAllByRole('button', { name: 'Confirm' });
/**
 * Tells which gifts are drawn, but in the order of `ITEMS` and not that of the screen.
 */
const listed = () =>
  ITEMS.filter(({ name }) => screen.queryByRole('button', { name: new RegExp(name) }))
    .map(({ id }) => id)
    .join('');

test('prices limit and order the gifts; those of unknown price pass no limit and come last', () => {
  expect(ids(filterGiftsByPrice(ITEMS, 99, 500))).toBe('345');
  // Bounds the wrong way round match nothing; they are not swapped.
  expect(ids(filterGiftsByPrice(ITEMS, 500, 100))).toBe('');
  // Gifts 3 and 5 both cost 99 and keep their catalogue order either way, as the sort is stable.
  // Gift 2 stays last in both directions.
  expect(
    (['default', 'priceAsc', 'priceDesc'] as const).map((order) => ids(sortGiftsByPrice(ITEMS, order))),
  ).toEqual(['12345', '13542', '43512']);
});

test('a selection turns into bindings', () => {
  // Gift 2 is on both sides and so needs no change.
  expect(diffGiftSelection(['1', '2'], ['3', '2'])).toEqual({ toBind: ['3'], toUnbind: ['1'] });
  // JavaScript lists whole-number keys first in rising order, hence 120 before 9001 although they
  // are written the other way round.
  expect(giftIdsForSide({ rose: 'A', 9001: 'A', 7: 'B', 120: 'A' }, 'A')).toEqual(['120', '9001', 'rose']);
});

test('search knows every name and id; prices apply when they are confirmed', () => {
  open();
  const search = (text: string) => {
    enter('Search gift name or ID...', text);
    return listed();
  };
  // " ROSE " is trimmed and lowered, and finds gift 1 by its English name and gift 3 by its other
  // name. "56" is part of the alias 9056.
  expect([search(' ROSE '), search('56'), search('')]).toEqual(['13', '1', '12345']);
  enter('Min Price', '100');
  expect(listed()).toBe('12345');
  fireEvent.click(confirmButtons()[0]!);
  expect(listed()).toBe('4');
  // The quick amount replaces the typed minimum of 100 and sets both bounds to 99.
  fireEvent.click(button('99'));
  expect(listed()).toBe('35');
  enter('Max Price', '');
  enter('Min Price', '');
  fireEvent.click(confirmButtons()[0]!);
  // Empty fields lift the bounds entirely, which also brings back gift 2 with its unknown price.
  expect(listed()).toBe('12345');
});

test('one gift is handed over at once by its main id, unless it is in use under any of its ids', () => {
  // The list names gift 1 by its alias, yet the tile with the main id has to be refused too.
  const { onConfirm } = open({ mode: 'single', unavailable: ['9056'] });
  fireEvent.click(button(/玫瑰/));
  enter('Manual Gift ID', '9056');
  expect(button('Add')).toHaveProperty('disabled', true);
  expect(onConfirm).not.toHaveBeenCalled();
  fireEvent.click(button(/Plane/));
  expect(onConfirm.mock.calls).toEqual([[['4']]]);
});

test('gifts that others choose while the dialog is open stay, and those that they take away are gone', () => {
  const { onConfirm, rerender } = open({ selected: ['1', '2', '3'] });
  fireEvent.click(button(/Plane/));
  fireEvent.click(button(/玫瑰/));
  // Meanwhile others have dropped 2 and added 5. The picks made here, plus 4 and minus 1, are
  // applied to that newer list.
  rerender(<GiftPicker mode="multi" selected={['1', '3', '5']} onConfirm={onConfirm} onClose={vi.fn()} />);
  fireEvent.click(confirmButtons().at(-1)!);
  expect(onConfirm.mock.calls[0]?.[0].toSorted()).toEqual(['3', '4', '5']);
});

test('several gifts are collected until confirmed; an alias and an unknown id may be typed', () => {
  // Gift 1 is selected under its alias, so the first click below takes it out instead of adding it
  // twice.
  const { onConfirm } = open({ selected: ['3', '9056'], unavailable: ['4'] });
  const add = (id: string) => {
    enter('Manual Gift ID', id);
    fireEvent.click(button('Add'));
  };
  fireEvent.click(button(/玫瑰/));
  fireEvent.click(button(/Plane/));
  fireEvent.click(button(/Perfume/));
  add(' 777 ');
  // Adds gift 1 back, this time under its main id.
  add('9056');
  // Tiles 1, 3 and 5 are pressed. 777 is selected as well but has no tile, and Plane was refused.
  expect(screen.getAllByRole('button', { pressed: true })).toHaveLength(3);
  fireEvent.click(confirmButtons()[1]!);
  expect(onConfirm.mock.calls).toEqual([[['3', '5', '777', '1']]]);
});

test('the order of one picker is that of the next', () => {
  const { unmount } = open();
  // Looked up on every call, because the second dialog has an element of its own.
  const order = () => screen.getByRole<HTMLSelectElement>('combobox', { name: 'Sort' });
  fireEvent.change(order(), { target: { value: 'priceAsc' } });
  unmount();
  open();
  expect(order().value).toBe('priceAsc');
});

test('a refresh tells how it went', async () => {
  const { sent } = open();
  // The asynchronous act lets the awaited reply arrive and the toast appear before anything is
  // checked.
  await act(async () => fireEvent.click(button('Refresh')));
  expect([sent, toastTexts()]).toEqual([[{ cmd: 'gift.refreshCatalog' }], ['Updated']]);
  playRoom({}, () => ({ error: 'not_connected' }));
  await act(async () => fireEvent.click(button('Refresh')));
  expect(toastTexts()).toHaveLength(1);
  expect(toastTexts()).not.toContain('Updated');
  // A time that cannot be parsed is shown as it came.
  expect(formatFetchedAt('some day')).toBe('some day');
});

test.each([
  [[1, 5], 'at the same price (1 diamonds)'],
  [[10, 5, 10], 'named "Rose" (5 / 10 diamonds)'],
  [[null], 'named "Rose". Viewers'],
  [[], ''],
])('other roses for %j diamonds: "%s"', (prices, text) => {
  // Blanks and small letters must not hide that the names are the same.
  const twins = prices.map((price, index) => gift(`t${index}`, ' rose ', price));
  // Gift 2 has the same name and price, but its id is an alias of gift 1. If it counted, the case
  // without twins would show a warning.
  const items = [gift('1', 'Rose', 1, { aliasIds: ['2'] }), gift('2', 'Rose', 1), ...twins];
  const { container } = render(<SameNameGiftWarning giftId="1" items={items} />);
  // Every text contains the empty string, so the case without a warning needs a pattern for a page
  // with no text.
  expect(container.textContent).toMatch(text === '' ? /^$/ : text);
});

test('without trigger gifts the way to them is marked', () => {
  const chips = (count: number) => (
    <TriggerGiftChips
      label="Trigger gifts"
      gifts={ITEMS.slice(0, count)}
      nameOf={(_, name) => name}
      iconOf={() => null}
      removeTitle="Remove"
      pickerToggle={(selected) => `${selected} selected`}
      emptyWarning="Nothing will spin"
      onRemove={vi.fn()}
      onOpenPicker={vi.fn()}
    />
  );
  // Reads the inline style, which is how the button receives its outline.
  const isMarked = (label: string) => button(label).style.outline !== '';
  const { rerender } = render(chips(0));
  expect(screen.getByTestId('trigger-gifts-missing').textContent).toBe('Nothing will spin');
  expect(isMarked('0 selected')).toBe(true);
  // One chosen gift is enough to remove both the warning and the outline.
  rerender(chips(1));
  expect([screen.queryByTestId('trigger-gifts-missing'), isMarked('1 selected')]).toEqual([null, false]);
});
