/*
 * Checks which raw buffers are kept and which fall back.
 */
import { expect, test } from 'vitest';
import { settlementGraceMsOf } from './settlementGrace';

test('a buffer that is not a whole number of seconds within its limits gives the default', () => {
  // 7500 is within range but leaves 500 over whole seconds.
  const buffers = [12000, 4000, 16000, 7500, '12000'].map(settlementGraceMsOf);
  expect(buffers).toEqual([12000, 10000, 10000, 10000, 10000]);
});
