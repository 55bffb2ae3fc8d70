/*
 * Drives the picker through its rendered fields and buttons, the way a user would, and compares
 * what it reports with what it shows. Most tests either mount it inside a small stateful parent
 * that feeds each report back as the value, or rerender it with chosen values to act as a parent
 * that answers late, refuses or changes its mind. Reports gather in an array or a mock, so their
 * number and order are checked along with their amounts.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentProps, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { DurationPicker } from './DurationPicker';
import { formatDurationMs } from './duration';

afterEach(cleanup);

/**
 * Looked up afresh at each call, and throws when the fields are hidden; a test that expects them
 * gone has to query for null itself.
 */
const fields = () =>
  [screen.getByLabelText<HTMLInputElement>('min'), screen.getByLabelText<HTMLInputElement>('sec')] as const;
const shown = () => fields().map((field) => field.value);
/**
 * Replaces the whole text in one event, so typing "25" key by key takes two calls, "2" and then
 * "25".
 */
const type = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });
const notice = () => screen.queryByRole('status')?.textContent ?? null;

type Props = Partial<ComponentProps<typeof DurationPicker>>;

/** As a panel uses it: what the picker reports comes back as its value. */
function Panel({ reported, valueMs = null, ...props }: Props & { reported: (number | null)[] }) {
  const [ms, setMs] = useState(valueMs);
  const report = (next: number | null) => {
    reported.push(next);
    setMs(next);
  };
  return <DurationPicker {...props} valueMs={ms} onChangeMs={report} />;
}

function pick(props: Props) {
  // Handed back while still empty: the panel pushes into this same array, so a test reads later
  // reports from it.
  const reported: (number | null)[] = [];
  render(<Panel {...props} reported={reported} />);
  return reported;
}

// 59,600 ms rounds to 60 seconds and so carries into a full minute; zero seconds are dropped
// unless nothing else is left, and minutes never turn into hours.
test.each([
  [0, '0 sec'],
  [59_600, '1 min'],
  [61_000, '1 min 1 sec'],
  [7_200_000, '120 min'],
])('%i ms reads "%s"', (ms, text) => expect(formatDurationMs(ms)).toBe(text));

test('reports at every key within the limits, and says at the end what was kept', () => {
  const reported = pick({ minMs: 1000, maxMs: 7_200_000 });
  const [min] = fields();
  // 200 minutes would be 12,000,000 ms, so the limit of 7,200,000 is reported while the text stays
  // as typed until the field is left.
  for (const text of ['2', '20', '200']) type(min, text);
  expect([reported, shown()]).toEqual([
    [120_000, 1_200_000, 7_200_000],
    ['200', ''],
  ]);
  fireEvent.blur(min);
  expect([notice(), shown()]).toEqual(['Out of range, changed to 120 min', ['120', '0']]);
});

test('reports once after both fields are left, with the seconds carried over', () => {
  const reported = pick({ commit: 'blur', valueMs: 60_000, minMs: 5000, allowEmpty: true });
  const [min, sec] = fields();
  type(min, '0');
  // Moving on to the sibling field does not count as leaving the picker, so nothing is reported
  // yet.
  fireEvent.blur(min, { relatedTarget: sec });
  type(sec, '90');
  expect(reported).toEqual([]);
  fireEvent.blur(sec);
  expect([reported, shown()]).toEqual([[90_000], ['1', '30']]);

  type(min, '7');
  fireEvent.keyDown(min, { key: 'Escape' });
  expect(shown()).toEqual(['1', '30']);

  for (const field of [min, sec]) type(field, '');
  // The second leave finds nothing new, so null is reported just once.
  for (let leave = 0; leave < 2; leave++) fireEvent.blur(sec);
  expect([reported, shown(), notice()]).toEqual([[90_000, null], ['', ''], null]);
});

test('an answer to an earlier key does not disturb what is being typed; a change from elsewhere does', () => {
  const picker = (valueMs: number) => <DurationPicker valueMs={valueMs} onChangeMs={vi.fn()} />;
  const { rerender } = render(picker(60_000));
  const [min] = fields();
  type(min, '2');
  type(min, '25');
  // This answers the "2", already overtaken by "25". The 25 minutes that follow answer the latest
  // key, while 3 minutes match no report and replace the draft.
  rerender(picker(120_000));
  expect(shown()).toEqual(['25', '0']);
  rerender(picker(1_500_000));
  rerender(picker(180_000));
  expect(shown()).toEqual(['3', '0']);
});

test('a refused duration stands in its fields and can be sent again, unless something else was typed there', async () => {
  const onChangeMs = vi.fn(async () => false);
  const picker = (ms: number) => <DurationPicker valueMs={ms} commit="blur" onChangeMs={onChangeMs} />;
  const { rerender } = render(picker(60_000));
  const [min] = fields();
  for (const next of ['7', '4']) {
    type(min, '7');
    fireEvent.blur(min);
    // Typed while the second refusal is still pending, so the refusal must not bring the 7 back.
    if (next === '4') type(min, next);
    await act(async () => {});
    expect(shown()).toEqual([next, '0']);
  }
  expect(onChangeMs.mock.calls).toEqual([[420_000], [420_000]]);

  fireEvent.blur(min);
  await act(async () => {});
  // Sent once more elsewhere, it comes into force, and then another one.
  for (const ms of [240_000, 120_000]) rerender(picker(ms));
  expect(shown()).toEqual(['2', '0']);
});

test('presets, no limit and custom are one choice', () => {
  const reported = pick({ valueMs: 45_000, allowEmpty: true, emptyLabel: 'No limit', customLabel: 'Custom' });
  const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
  const chosen = () => screen.queryAllByRole('button', { pressed: true }).map((button) => button.textContent);
  // 45 seconds match no preset, which makes the custom choice the pressed one from the start.
  expect(chosen()).toEqual(['Custom']);
  press('3 min');
  expect([chosen(), screen.queryByLabelText('min')]).toEqual([['3 min'], null]);
  press('No limit');
  expect([chosen(), reported]).toEqual([['No limit'], [180_000, null]]);
  press('Custom');
  expect([chosen(), shown()]).toEqual([['Custom'], ['', '']]);
});
