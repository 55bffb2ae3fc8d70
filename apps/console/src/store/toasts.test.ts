import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  dismissToast,
  getToasts,
  holdToast,
  subscribe,
  TOAST_DURATION_MS,
  TOAST_EXIT_MS,
  toast,
  toastOnce,
} from './toasts';

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

const shown = () => getToasts().map(({ message, leaving }) => (leaving ? `(${message})` : message));

test('a toast stays for its time, fades out and is gone', () => {
  toast('short');
  toast('long', { durationMs: 20_000 });
  vi.advanceTimersByTime(TOAST_DURATION_MS - 1);
  expect(shown()).toEqual(['short', 'long']);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual(['(short)', 'long']);
  vi.advanceTimersByTime(TOAST_EXIT_MS);
  expect(shown()).toEqual(['long']);
  vi.advanceTimersByTime(20_000 - TOAST_DURATION_MS);
  expect(shown()).toEqual([]);
});

test('what is told once more stays as long as a new toast, but one that is held as long as it is held', () => {
  toastOnce('lost');
  vi.advanceTimersByTime(TOAST_DURATION_MS - 1);
  toastOnce('lost');
  vi.advanceTimersByTime(TOAST_DURATION_MS - 1);
  expect(shown()).toEqual(['lost']);
  holdToast(getToasts()[0]!.id, true);
  toastOnce('lost');
  vi.advanceTimersByTime(2 * TOAST_DURATION_MS);
  expect(shown()).toEqual(['lost']);
  holdToast(getToasts()[0]!.id, false);
});

test('the sixth toast pushes the oldest out at once', () => {
  for (const message of ['1', '2', '3', '4', '5', '6']) toast(message);
  expect(shown()).toEqual(['2', '3', '4', '5', '6']);
});

test('a second dismissal does not prolong the leave, and a gone toast changes nothing', () => {
  const id = toast('saved');
  dismissToast(id);
  vi.advanceTimersByTime(TOAST_EXIT_MS - 1);
  dismissToast(id);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual([]);

  const changes = vi.fn();
  const unsubscribe = subscribe(changes);
  dismissToast(id);
  vi.runAllTimers();
  expect(changes).not.toHaveBeenCalled();
  unsubscribe();
});
