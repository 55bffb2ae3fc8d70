/*
 * Counts with fake timers how often a component is drawn while a zustand store changes quickly,
 * through `calmly` or directly.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStore } from 'zustand';
import { calmHook } from './calmHook';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('in a burst of news components are drawn now and then, with the latest; a press shows at once', () => {
  const store = createStore(() => ({ score: 0, tab: 'a' }));
  const { hook: useRoom, calmly } = calmHook(store);
  const draw = vi.fn(() => useRoom(({ score, tab }) => `${score} ${tab}`));
  const shown = renderHook(draw).result;
  const burst = (from: number, to: number) => {
    for (let score = from; score <= to; score++) act(() => calmly(() => store.setState({ score })));
  };

  // The first change is drawn at once and starts the 50 ms pause; the other 99 only mark that
  // there is news.
  burst(1, 100);
  expect(shown.current).toBe('1 a');
  expect(store.getState().score).toBe(100);
  act(() => vi.advanceTimersByTime(50));
  expect(shown.current).toBe('100 a');

  burst(101, 200);
  // A change outside `calmly` is drawn despite the pause and takes the waiting score 200 along.
  act(() => store.setState({ tab: 'b' }));
  expect(shown.current).toBe('200 b');
  act(() => vi.advanceTimersByTime(1000));
  // The first render, score 1, score 100 and tab b make four; the last pause ends with nothing
  // left to tell.
  expect(draw).toHaveBeenCalledTimes(4);
});
