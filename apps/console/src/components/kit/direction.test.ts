import { afterEach, expect, test } from 'vitest';
import { readingArrows } from './direction';

afterEach(() => {
  document.documentElement.dir = 'ltr';
});

test('an arrow leads on from what is read first', () => {
  expect(readingArrows('Lv 1 → 2')).toBe('Lv 1 → 2');
  document.documentElement.dir = 'rtl';
  expect(readingArrows('المستوى 1 → 2')).toBe('المستوى 1 ← 2');
});
