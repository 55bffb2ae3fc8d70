/*
 * Checks the table from the outside, through labels, keys and presses, with a mock in the place of
 * the owner. A report changes no rows by itself: a test that needs its effect hands in the next
 * rows with `show`, and then looks at where the focus and the typed text have gone. Rows are told
 * apart by their `id`, which `songs` takes from the name.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { ignoreLeftOverPresses } from '../leftOverPress';
import { EditTable } from '.';
import type { Column } from './columns';

afterEach(cleanup);

interface Song {
  id: string;
  name: string;
  price: number;
}

const songs = (...names: string[]): Song[] => names.map((name) => ({ id: name, name, price: 10 }));

test('a word that is put together letter by letter is reported when it is finished', () => {
  const reported = vi.fn();
  // The value in force stays empty, so the "ni" in the field has not come back from the owner.
  const name: Column<Song> = { kind: 'text', label: 'Name', live: true, value: () => '', onChange: reported };
  render(<EditTable label="Songs" rows={songs('A')} columns={[name]} />);
  const field = cell('Name', 0) as HTMLInputElement;
  fireEvent.input(field, { target: { value: 'ni' }, isComposing: true });
  expect([field.value, reported.mock.calls]).toEqual(['ni', []]);
  fireEvent.compositionEnd(field, { target: { value: '你' } });
  expect(reported.mock.calls).toEqual([[expect.anything(), '你']]);
});

test('of a list of thousands only the beginning is drawn, and more as its end comes into sight', () => {
  let comeIntoSight = () => {};
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: (entries: object[]) => void) {
        // Keeps the callback of the observer made last, so that the test can tell it at will that
        // the end is in sight.
        comeIntoSight = () => tell([{ isIntersecting: true }]);
      }
      observe() {}
      disconnect() {}
    },
  );
  // The stub is global and would otherwise reach the later tests.
  onTestFinished(() => void vi.unstubAllGlobals());
  const { show } = setUp(songs(...Array.from({ length: 20_000 }, (_, place) => `Song ${place}`)));
  const count = () => document.querySelectorAll('[data-row]').length;
  const first = count();
  act(() => comeIntoSight());
  expect([first, count()]).toEqual([200, 400]);
  show(songs('Song 19999'));
  expect(count()).toBe(1);
});

/**
 * All reports go to one mock and differ by their arguments: a changed cell gives id and value, a
 * move has "to" in the middle, and adding or removing begins with a word.
 */
function setUp(rows: readonly Song[]) {
  const reported = vi.fn();
  const columns: Column<Song>[] = [
    {
      kind: 'text',
      label: 'Name',
      value: ({ name }) => name,
      onChange: ({ id }, name) => reported(id, name),
    },
    {
      kind: 'number',
      label: 'Price',
      min: 0,
      max: 50,
      value: ({ price }) => price,
      onChange: ({ id }, price) => reported(id, price),
      // Gives one row a price cell that cannot take the focus, for the keys to pass over.
      disabled: ({ name }) => name === 'Free',
    },
  ];
  const table = (shown: readonly Song[]) => (
    <EditTable
      label="Songs"
      rows={shown}
      columns={columns}
      add={{ label: 'Add', onAdd: () => reported('added') }}
      remove={{ label: 'Remove', onRemove: ({ id }) => reported('removed', id) }}
      move={{ label: 'Move', onMove: ({ id }, to) => reported(id, 'to', to) }}
    />
  );
  const { rerender } = render(table(rows));
  return {
    reported,
    show: (next: readonly Song[]) => act(() => rerender(table(next))),
    user: userEvent.setup(),
    names: () => screen.getAllByRole<HTMLInputElement>('textbox').map(({ value }) => value),
  };
}

/**
 * Every row uses the same labels, so the place among the matches is the row's index.
 */
const cell = (label: string, row: number) => screen.getAllByLabelText(label)[row]!;

test('Enter and the arrow keys go to the same cell of the next row that has it, and commit what was typed', async () => {
  const { user, reported } = setUp(songs('A', 'Free', 'C'));
  await user.click(cell('Price', 0));
  await user.keyboard('{Control>}a{/Control}99{Enter}');
  // The typed 99 is cut to the column's `max` of 50.
  expect(reported.mock.calls).toEqual([['A', 50]]);
  expect(document.activeElement).toBe(cell('Price', 2));
  // There is no row below the last one, so the focus stays.
  await user.keyboard('7{ArrowDown}');
  expect(document.activeElement).toBe(cell('Price', 2));
  await user.keyboard('{ArrowUp}');
  expect(document.activeElement).toBe(cell('Price', 0));
  expect(reported.mock.lastCall).toEqual(['C', 7]);
  // From the first price the way leads over that row's remove button and the next row's handle to
  // its name.
  await user.tab();
  await user.tab();
  await user.tab();
  expect(document.activeElement).toBe(cell('Name', 1));
});

test('a row that is replaced while the streamer types keeps the focus and the letters', async () => {
  const { user, show, reported } = setUp(songs('A', 'B'));
  await user.type(cell('Name', 1), '!');
  // Row B keeps its id and its place while its name and both neighbours change.
  show([...songs('New'), { id: 'B', name: 'Renamed elsewhere', price: 3 }, ...songs('A')]);
  expect(document.activeElement).toBe(cell('Name', 1));
  await user.keyboard('!{Enter}');
  // One report with both letters: the draft outlived the new name, and nothing went out before
  // Enter.
  expect(reported.mock.calls).toEqual([['B', 'B!!']]);
});

test('the focus goes to the name of an added row, and to the row in the place of a removed one', async () => {
  const { user, show, names, reported } = setUp(songs('A', 'B'));
  await user.click(screen.getByRole('button', { name: 'Add' }));
  expect(reported.mock.calls).toEqual([['added']]);
  // The new row appears in the middle, so it has to be found by its id and not at the end.
  show(songs('A', 'Option', 'B'));
  expect(document.activeElement).toBe(cell('Name', 1));
  // The letters replace "Option" and are not added to it.
  await user.keyboard('Waltz');
  expect(names()).toEqual(['A', 'Waltz', 'B']);

  await user.click(screen.getByRole('button', { name: 'Add' }));
  // The focus is moved on before the added row arrives, so that row must not take it away.
  await user.click(cell('Price', 0));
  show(songs('A', 'Option', 'B', 'Late'));
  expect(document.activeElement).toBe(cell('Price', 0));

  await user.click(cell('Remove', 0));
  show(songs('Option', 'B'));
  expect(document.activeElement).toBe(cell('Name', 0).closest('tr'));
  // After the last row is removed, nothing stands in its place, and the focus goes to the row
  // before it.
  await user.click(cell('Remove', 1));
  show(songs('Option'));
  expect(document.activeElement).toBe(cell('Name', 0).closest('tr'));
  await user.click(cell('Remove', 0));
  show([]);
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Add' }));
});

test('a double press removes one row, not the next one too', async () => {
  ignoreLeftOverPresses();
  const { user, reported } = setUp(songs('A', 'B'));
  // The rows stay the same here, so both presses fall on the button of A, and a second one that
  // counted would show as a second report.
  await user.dblClick(cell('Remove', 0));
  expect(reported.mock.calls).toEqual([['removed', 'A']]);
});

test('the arrow keys move a row by its handle, as far as the list goes', async () => {
  const { user, show, reported } = setUp(songs('A', 'B', 'C'));
  cell('Move', 0).focus();
  await user.keyboard('{ArrowDown}');
  // The owner has to show the new order before the next key, since the target is reckoned from the
  // row's present place.
  show(songs('B', 'A', 'C'));
  await user.keyboard('{ArrowDown}');
  show(songs('B', 'C', 'A'));
  await user.keyboard('{ArrowDown}');
  // The third key finds A at the end and reports nothing.
  expect(reported.mock.calls).toEqual([
    ['A', 'to', 1],
    ['A', 'to', 2],
  ]);
  expect(document.activeElement).toBe(cell('Move', 2));
});
