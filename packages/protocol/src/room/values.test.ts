/*
 * Pins the edge cases of the helpers that read outside data.
 */
import { expect, test } from 'vitest';
import { cutText, ownValue, roundClampOr } from './values';

test('a text limit never leaves half an emoji', () => {
  // The emoji takes two code units, so a limit of 3 would split it.
  expect(cutText('ab😀c', 3)).toBe('ab');
  expect(cutText('ab😀c', 4)).toBe('ab😀');
  expect(cutText('abc', 3)).toBe('abc');
});

test('keys from outside find only own fields', () => {
  expect(ownValue({ a: 1 }, 'a')).toBe(1);
  // The first three names exist only on the prototype; 3 and null are not strings.
  for (const key of ['constructor', '__proto__', 'toString', 3, null])
    expect(ownValue({ a: 1 }, key)).toBeUndefined();
});

test('numbers are rounded and held within limits; anything else gives the fallback', () => {
  expect(roundClampOr(2.6, 0, 10, 5)).toBe(3);
  expect(roundClampOr(99, 0, 10, 5)).toBe(10);
  for (const value of ['7', Number.POSITIVE_INFINITY, Number.NaN, null])
    expect(roundClampOr(value, 0, 10, 5)).toBe(5);
});
