/*
 * Pins the rounding, clamping and boundary values of the time texts, the settling check and the
 * vote percentage.
 */
import { expect, test } from 'vitest';
import { pollVotePercent } from '../tools/pollVotes';
import { centiseconds, formatClock, formatCountdown, formatStopwatch, settlementShowsZero } from './format';

const HOUR = 3_600_000;

test('a countdown is rounded up, a stopwatch down', () => {
  // HOUR - 999 is 3599.001 seconds and rounds up to a full hour, while HOUR - 1000 is exactly 3599
  // and gives 59:59. The negative time is clamped to zero.
  const countdowns = [HOUR, HOUR - 999, HOUR - 1000, 59_001, 1, -5].map(formatCountdown);
  expect(countdowns).toEqual(['1:00:00', '1:00:00', '59:59', '01:00', '00:01', '00:00']);
  expect(formatStopwatch(HOUR - 1, false)).toBe('59:59');
  expect(formatStopwatch(HOUR - 1, true)).toBe('00:59:59');
  // Without hours the minutes run past 59: 4500 seconds are 75 minutes.
  expect(formatStopwatch(1.25 * HOUR, false)).toBe('75:00');
  // 1234 leaves 234 ms, cut to 23 hundredths; -50 is clamped before the remainder is taken.
  expect([1234, 1999, 50, -50].map(centiseconds)).toEqual(['23', '99', '05', '00']);
});

test('the clock in both forms', () => {
  // Built from local parts and read back by local getters, so the result doesn't depend on the
  // machine's time zone.
  const justPastMidnight = new Date(2024, 0, 1, 0, 5, 9);
  expect(formatClock(justPastMidnight, { hour12: true })).toEqual({ time: '12:05', period: 'am' });
  expect(formatClock(justPastMidnight, { showSeconds: true })).toEqual({ time: '00:05:09', period: null });
  // Noon leaves 0 after the remainder by 12, which is written as 12, and hour 12 already counts as
  // pm.
  expect(formatClock(new Date(2024, 0, 1, 12), { hour12: true })).toEqual({ time: '12:00', period: 'pm' });
});

test('a round shows zero for one second after its end', () => {
  // The hold includes the end itself and excludes end plus 1000 ms, so 5999 still shows zero and
  // 6000 doesn't.
  expect([4999, 5000, 5999, 6000].map((now) => settlementShowsZero('settling', 5000, now))).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(settlementShowsZero('running', 5000, 5000)).toBe(false);
  // Without the number check, null would count as 0 in the subtraction and show zero here.
  expect(settlementShowsZero('settling', null, 0)).toBe(false);
});

test('the share of votes stays within 0 and 100', () => {
  const shares = [
    [1, 3],
    [2, 3],
    [5, 3],
    [1, 0],
    [-1, 3],
    [Number.NaN, 3],
  ].map(([votes, total]) => pollVotePercent(votes, total));
  expect(shares).toEqual([33, 67, 100, 0, 0, 0]);
});
