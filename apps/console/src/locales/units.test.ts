/*
 * Checks how units.ts words a number with its unit, and a unit by itself, in several languages.
 * Each case stores a language and then imports the modules afresh, because units.ts fixes its
 * language data while it loads.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

// Without the reset, a later case would reuse modules loaded for an earlier language.
beforeEach(() => vi.resetModules());
afterEach(() => localStorage.clear());

test.each([
  ['en', ['0 min', '1 min', '2 min', '3 min', '11 min', '100 min']],
  ['ko', ['0분', '1분', '2분', '3분', '11분', '100분']],
  ['ar', ['0 دقيقة', '1 دقيقة', 'دقيقتان', '3 دقائق', '11 دقيقة', '100 دقيقة']],
])('a number stands with its unit in %s, and a dual without it', async (language, expected) => {
  localStorage.setItem('kelvo.lang', language);
  const { withUnit } = await import('./units');
  const { STR } = await import('./first');
  expect([0, 1, 2, 3, 11, 100].map((n) => withUnit(n, STR.components.roundControl.unitMin))).toEqual(
    expected,
  );
});

// The forms follow 1, 2, 5, 11, 21 and 100: Russian 21 returns to the singular, 11 does not.
// Kazakh has no entry in UNITS, so its word stays the same.
test.each([
  ['en', 'donorUnit', ['donor', ...Array(5).fill('donors')]],
  ['es', 'giftUnit', ['regalo', ...Array(5).fill('regalos')]],
  ['ru', 'diamondUnit', ['алмаз', 'алмаза', 'алмазов', 'алмазов', 'алмаз', 'алмазов']],
  ['ar', 'diamondUnit', ['ماسة', 'ماستان', 'ماسات', 'ماسة', 'ماسة', 'ماسة']],
  ['kk', 'diamondUnit', Array(6).fill('алмаз')],
] as const)('a unit agrees with the number before it in %s', async (language, unit, expected) => {
  localStorage.setItem('kelvo.lang', language);
  const { unitAfter } = await import('./units');
  const { STR } = await import('.');
  const forms = [1, 2, 5, 11, 21, 100].map((n) => unitAfter(n, STR.reportOverview[unit]));
  expect(forms).toEqual(expected);
});
