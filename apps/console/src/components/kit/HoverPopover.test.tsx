/*
 * Runs the popover on fake timers to check when it opens and how long it outlasts the pointer. The
 * waits sit around the 140 ms grace period, on either side of the moment it closes.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HoverPopover } from './HoverPopover';

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  // Unmounting comes first, so a pending hide timer is cleared while the clock is still the fake
  // one.
  cleanup();
  vi.useRealTimers();
});

const box = () => screen.queryByText('More');
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

test.each([
  [true, 'stays'],
  [false, 'goes'],
])('with the pointer on it, a box that is interactive (%s) %s', (interactive) => {
  render(<HoverPopover trigger="Word" content={<p>More</p>} interactive={interactive} />);
  fireEvent.pointerEnter(screen.getByText('Word'));
  fireEvent.pointerLeave(screen.getByText('Word'));
  // One millisecond short of closing, so the box is still there to be entered; only an interactive
  // one then cancels the timer.
  wait(139);
  fireEvent.pointerEnter(box()?.parentElement as Element);
  wait(1000);
  expect(box() !== null).toBe(interactive);
});

test('coming back in time keeps the box; focus opens it only where that is asked for', () => {
  const { rerender } = render(<HoverPopover trigger={<button type="button">Word</button>} content="More" />);
  const trigger = screen.getByRole('button');
  fireEvent.focus(trigger);
  expect(box()).toBeNull();
  fireEvent.pointerEnter(trigger);
  fireEvent.pointerLeave(trigger);
  wait(100);
  fireEvent.pointerEnter(trigger);
  wait(1000);
  expect(box()).not.toBeNull();
  fireEvent.pointerLeave(trigger);
  wait(140);
  expect(box()).toBeNull();

  // The rerender keeps the same button element, so the earlier reference still works.
  rerender(<HoverPopover openOnFocus trigger={<button type="button">Word</button>} content="More" />);
  fireEvent.focus(trigger);
  expect(box()).not.toBeNull();
});
