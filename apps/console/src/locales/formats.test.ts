/*
 * Checks number, date and list formats per language, loading the formatters afresh for each row.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => localStorage.clear());

/** With plain blanks, whichever the formatter took. */
const plain = (text: string) => text.replace(/\s/g, ' ');

test.each([
  ['en', '7,030', '46.0', '01/31 18:05', 'Ann, Bo, and Cy'],
  ['es', '7.030', '46,0', '31/1 18:05', 'Ann, Bo y Cy'],
  ['id', '7.030', '46,0', '31/01 18.05', 'Ann, Bo, dan Cy'],
  ['vi', '7.030', '46,0', '31/1 18:05', 'Ann, Bo và Cy'],
  // Digits as on clocks and scores.
  ['ar', '7,030', '46.0', '31‏/01 18:05', 'Ann وBo وCy'],
  // Browsers have no data for these.
  ['kk', '7 030', '46,0', '31.01 18:05', 'Ann, Bo, Cy'],
  ['uz', '7 030', '46,0', '31.01 18:05', 'Ann, Bo, Cy'],
])('%s has one way to write numbers, dates and lists', async (language, number, share, date, names) => {
  // Imported modules are cached, so the reset and the stored language must both precede the
  // imports; otherwise a row could receive formatters loaded for an earlier one.
  vi.resetModules();
  localStorage.setItem('kelvo.lang', language);
  const { groupDigits, inTenths } = await import('./digits');
  const { dayAndTime } = await import('./dates');
  const { listed } = await import('./lists');
  // Month 0 is January, and the local-time constructor keeps 18:05 in whatever zone the test runs.
  const evening = new Date(2026, 0, 31, 18, 5).getTime();
  expect(
    [groupDigits(7030), inTenths(46), dayAndTime(evening), listed(['Ann', 'Bo', 'Cy'])].map(plain),
  ).toEqual([number, share, date, names]);
});
