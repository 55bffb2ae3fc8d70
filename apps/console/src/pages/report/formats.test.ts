import { expect, test } from 'vitest';
import { duration, number, percent, windowLabel } from './formats';

test('figures are grouped, times are on the 24-hour clock, and a long stream counts on', () => {
  const noon = new Date(2026, 0, 1, 13, 40).getTime();
  expect([number(1234567), percent(12.345), windowLabel(noon, noon + 300_000)]).toEqual([
    '1,234,567',
    '12.3',
    '13:40–13:45',
  ]);
  expect([-1, 59_999, 60_000, 360_000_000].map(duration)).toEqual(['00:00', '00:00', '00:01', '100:00']);
});
