/*
 * Checks that arrows and account names stay as they are on a left-to-right page, and are mirrored
 * or isolated once the page is `rtl`.
 */
import { afterEach, expect, test } from 'vitest';
import { readingAccounts, readingArrows } from './direction';

// The tests share one document, whose `dir` decides the outcome.
afterEach(() => {
  document.documentElement.dir = 'ltr';
});

test('an arrow leads on from what is read first', () => {
  expect(readingArrows('Lv 1 → 2')).toBe('Lv 1 → 2');
  document.documentElement.dir = 'rtl';
  expect(readingArrows('المستوى 1 → 2')).toBe('المستوى 1 ← 2');
});

test('the "@" of an account stays before it in an Arabic sentence', () => {
  expect(readingAccounts('Connected to @ana.b')).toBe('Connected to @ana.b');
  document.documentElement.dir = 'rtl';
  expect(readingAccounts('تم الاتصال ببث @ana.b — اضغط')).toBe('تم الاتصال ببث \u2066@ana.b\u2069 — اضغط');
});
