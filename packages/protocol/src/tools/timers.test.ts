import { expect, test } from 'vitest';
import { defaultTimers, remainingMs, stopwatchElapsedMs } from './timers';

test('time left of a countdown by its phase', () => {
  const [idle] = defaultTimers().items;
  if (!idle) throw new Error('no default timer');
  expect(remainingMs(idle, 0)).toBe(300000);
  expect(remainingMs({ ...idle, phase: 'running', endsAt: 5000 }, 2000)).toBe(3000);
  expect(remainingMs({ ...idle, phase: 'running', endsAt: 5000 }, 6000)).toBe(0);
  expect(remainingMs({ ...idle, phase: 'paused', pausedRemainingMs: 700 }, 6000)).toBe(700);
  expect(remainingMs({ type: 'countdown', phase: 'paused' }, 0)).toBe(0);
  expect(remainingMs({ type: 'stopwatch', phase: 'running', endsAt: 5000 }, 0)).toBe(0);
});

test('a stopwatch adds the running stretch to the time before it', () => {
  const running = { type: 'stopwatch', phase: 'running', elapsedMs: 1000, startedAt: 5000 } as const;
  expect(stopwatchElapsedMs(running, 7000)).toBe(3000);
  expect(stopwatchElapsedMs(running, 4000)).toBe(1000);
  expect(stopwatchElapsedMs({ ...running, phase: 'paused' }, 7000)).toBe(1000);
  expect(stopwatchElapsedMs({ ...running, type: 'countdown' }, 7000)).toBe(0);
});
