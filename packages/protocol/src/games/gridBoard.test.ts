/*
 * Pins the donor grid's slot totals and its text limit.
 */
import { expect, test } from 'vitest';
import { clampGridSlotText, gridMaxSlotsTotal } from './gridBoard';

test('the grid counts slots by its rows, and slot texts by whole characters', () => {
  expect(['row1', 'row2', 'row3', 'column', 'toString', undefined].map((a) => gridMaxSlotsTotal(a))).toEqual([
    24, 48, 72, 24, 24, 24,
  ]);
  // Ten code points remain, though twelve UTF-16 units.
  expect(clampGridSlotText('🎁12345678🎉🎉🎉')).toBe('🎁12345678🎉');
});
