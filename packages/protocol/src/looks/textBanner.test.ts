/*
 * Checks that resolveTextBanner turns missing, malformed and partly valid values into a complete
 * banner, with the defaults of emptyTextBanner filling in field by field.
 */
import { expect, test } from 'vitest';
import { emptyTextBanner, resolveTextBanner } from './textBanner';

test('a stored text banner is completed field by field', () => {
  const defaults = emptyTextBanner();
  for (const raw of [undefined, 'text', [], { lines: 'one', color: '#fff', speed: 3, bold: 'yes' }])
    expect(resolveTextBanner(raw)).toEqual(defaults);
  expect(
    resolveTextBanner({
      lines: ['a', 2, 'c', 'd', 'e', 'f'],
      fontSize: 40.5,
      color: '#Ab12eF',
      effect: 'marquee',
    }),
  ).toEqual({
    ...defaults,
    lines: ['a', '', 'c', 'd', 'e'],
    fontSize: 41,
    color: '#Ab12eF',
    effect: 'marquee',
  });
  // Sizes beyond the range move to the nearer bound, 64 or 24, not back to 40.
  expect([70, 23.4].map((fontSize) => resolveTextBanner({ fontSize }).fontSize)).toEqual([64, 24]);
});
