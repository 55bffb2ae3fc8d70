/*
 * Checks that a valid label position is kept and that any other value tried here gives way to one
 * chosen by orientation.
 */
import { expect, test } from 'vitest';
import { resolveProfileBorderLabelPosition } from './profileBorder';

test('a label without a valid position follows the orientation of its slot', () => {
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'left', orientation: 'vertical' })).toBe('left');
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'top', orientation: 'vertical' })).toBe('bottom');
  // Without an orientation the same refused 'top' ends at the right, not at the bottom.
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'top' })).toBe('right');
});
