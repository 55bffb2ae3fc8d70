/*
 * Exercises the kit's buttons, segmented choice and select through roles, names, text and focus,
 * as a user would meet them. Each test draws its own control and hands it a mock handler, so what
 * counts is both what is shown and which calls got through.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Button } from './Button';
import { ConfirmButton } from './ConfirmButton';
import { Segmented } from './Segmented';
import { Select } from './Select';

// Runs after a failed test too, so the fake clock of the confirmation test can't leak into the
// next one.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const button = () => screen.getByRole<HTMLButtonElement>('button');

test.each([
  ['🔥Warm up', '🔥', 'Warm up'],
  ['❤️ Like', '❤️', 'Like'],
  ['❤️', null, '❤️'],
  ['Like ❤️', null, 'Like ❤️'],
])('the label "%s" has the icon %s', (label, icon, name) => {
  // An icon is split off only when it leads and text follows it; otherwise the whole label stays
  // the name.
  render(<Button>{label}</Button>);
  expect(button().querySelector('[aria-hidden]')?.textContent ?? null).toBe(icon);
  expect(screen.getByRole('button', { name })).toBe(button());
});

test('a pending button keeps its name and takes no click; a flashing one takes every click', () => {
  const onClick = vi.fn();
  const { rerender } = render(
    <Button pending onClick={onClick}>
      Connect
    </Button>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Connect', busy: true }));
  expect(onClick).not.toHaveBeenCalled();
  rerender(
    <Button flash onClick={onClick}>
      +1
    </Button>,
  );
  for (let press = 0; press < 3; press++) fireEvent.click(button());
  expect(onClick).toHaveBeenCalledTimes(3);
});

test('a confirmation needs a second, separate click within three seconds', () => {
  vi.useFakeTimers();
  const onConfirm = vi.fn();
  render(
    <ConfirmButton confirmLabel="Sure?" onConfirm={onConfirm}>
      Remove
    </ConfirmButton>,
  );
  // `detail` is the browser's click count: 1 for a separate click, 2 for the second half of a
  // double click.
  const click = (detail: number) => {
    fireEvent.click(button(), { detail });
    return button().textContent;
  };
  const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

  // Left over from the button that was here before.
  expect(click(2)).toBe('Remove');
  // The first click arms the button; the second half of a double click neither confirms nor
  // disarms it.
  expect([click(1), click(2)]).toEqual(['Sure?', 'Sure?']);
  wait(2999);
  expect(button().textContent).toBe('Sure?');
  wait(1);
  expect(button().textContent).toBe('Remove');
  expect(onConfirm).not.toHaveBeenCalled();

  // The earlier question has run out, so the button is armed anew; the next separate click comes
  // after one second, within the limit, and confirms.
  click(1);
  wait(1000);
  expect(click(1)).toBe('Remove');
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test('a segmented choice hands over the value itself; the arrow keys only move the focus', () => {
  const onChange = vi.fn();
  // Option 3 is disabled, so the arrow goes from 2 to 4 and then wraps round to 1.
  const options = [1, 2, 3, 4].map((value) => ({ value, label: `${value} min`, disabled: value === 3 }));
  render(<Segmented ariaLabel="Round" value={2} options={options} onChange={onChange} />);
  const option = (value: number) => screen.getByRole('radio', { name: `${value} min` });

  option(2).focus();
  fireEvent.keyDown(option(2), { key: 'ArrowRight' });
  expect(document.activeElement).toBe(option(4));
  fireEvent.keyDown(option(4), { key: 'ArrowRight' });
  expect(document.activeElement).toBe(option(1));
  // Neither click may report anything: 2 is already chosen, and 3 is disabled.
  fireEvent.click(option(2));
  fireEvent.click(option(3));
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.click(option(4));
  expect(onChange.mock.calls).toEqual([[4]]);
});

test('a choice among thousands shows the chosen one, and goes on behind its first part', () => {
  const picked = vi.fn();
  const options = Array.from({ length: 20_000 }, (_, value) => ({ value, label: `Host ${value}` }));
  render(<Select value={19_999} options={options} onChange={picked} />);
  const select = screen.getByRole<HTMLSelectElement>('combobox');
  const labels = () => Array.from(select.options, ({ textContent }) => textContent);
  // The first 500 options, then the chosen one from far behind them, then the entry that asks for
  // more: 502 in all.
  expect([select.value, labels().length, labels().at(-1)]).toEqual(['19999', 502, '…']);
  // Index 501 is that last entry. Picking it doubles the part to 1000 options, which brings in
  // Host 999, while the value stays and the caller hears nothing.
  fireEvent.change(select, { target: { value: select.options[501]!.value } });
  expect([select.value, labels().includes('Host 999'), picked.mock.calls]).toEqual(['19999', true, []]);
});
