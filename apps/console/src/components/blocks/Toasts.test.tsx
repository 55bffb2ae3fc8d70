/*
 * Checks on a fake clock how toasts leave, what holds them back, and how long the flashes of the
 * kit last.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getToasts, toast } from '../../store/toasts';
import { useKeyedFlash, usePendingFlash } from '../kit/flash';
import { ToastHost } from './Toasts';

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  // The toasts live in a store that outlasts a test, so their timers are run out before the real
  // clock returns.
  act(() => vi.runAllTimers());
  cleanup();
  vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

test('the action runs once and takes its toast away; an empty avatar leaves the dot', () => {
  const { container } = render(<ToastHost />);
  const onClick = vi.fn();
  act(() => {
    toast('A fan came in', { avatarUrl: '', detail: '@fan', action: { label: 'Play', onClick } });
    toast('Saved', { avatarUrl: 'https://pictures.test/a.png' });
  });
  // One of each: the empty address gives a dot, the other a picture.
  expect(container.querySelectorAll('.kelvo-toast-dot, .kelvo-toast-avatar')).toHaveLength(2);
  expect(container.querySelector('.kelvo-toast-dot')?.parentElement?.textContent).toContain('@fan');

  const play = screen.getByRole('button', { name: 'Play' });
  fireEvent.click(play);
  // The toast is still on the page while it leaves, so a second press does reach the button.
  fireEvent.click(play);
  expect(onClick).toHaveBeenCalledTimes(1);
  expect(getToasts().map(({ leaving }) => leaving)).toEqual([true, false]);

  fireEvent.click(screen.getByText('Saved'));
  wait(160);
  expect(screen.queryAllByRole('status')).toEqual([]);
});

test('a notice with a button stays while the pointer or the focus is on it', () => {
  render(<ToastHost />);
  act(() => void toast('Deleted', { action: { label: 'Undo', onClick: vi.fn() } }));
  const undo = screen.getByRole('button', { name: 'Undo' });
  fireEvent.pointerEnter(screen.getByRole('status'));
  wait(60_000);
  // Focus arrives before the pointer goes, so the notice is held without a gap.
  act(() => undo.focus());
  fireEvent.pointerLeave(screen.getByRole('status'));
  wait(60_000);
  expect(screen.getByRole('button')).toBe(undo);
  act(() => undo.blur());
  // It starts to leave 2500 ms after the blur and is gone 160 ms later; 2499 + 161 = 2660 covers
  // both.
  wait(2499);
  expect(getToasts()).toMatchObject([{ leaving: false }]);
  wait(161);
  expect(getToasts()).toEqual([]);
});

test('a flash lasts from the latest press, and another key takes over at once', () => {
  const pending = renderHook(() => usePendingFlash());
  const keyed = renderHook(() => useKeyedFlash<string>());
  const state = () => [pending.result.current[0], keyed.result.current[0]];
  act(() => {
    pending.result.current[1]();
    keyed.result.current[1]('red');
  });
  expect(state()).toEqual([true, 'red']);
  wait(300);
  act(() => {
    pending.result.current[1]();
    keyed.result.current[1]('blue');
  });
  // The second press came at 300 and a flash lasts 400 ms, so it ends at 700. If the first timer
  // still counted, both would be off at 400.
  wait(399);
  expect(state()).toEqual([true, 'blue']);
  wait(1);
  expect(state()).toEqual([false, null]);
});
