import { expect, test } from 'vitest';
import { LANGUAGE_CODES, type LocalizedText, localized } from './languages';

test('a language from outside finds its own text or the fallback, never an inherited field', () => {
  const texts = Object.fromEntries(LANGUAGE_CODES.map((code) => [code, `text ${code}`])) as LocalizedText;
  expect(localized(texts, 'ar')).toBe('text ar');
  for (const lang of ['fr', 'constructor', 'EN', undefined, null, 3]) {
    expect(localized(texts, lang)).toBe('text zh-TW');
    expect(localized(texts, lang, 'en')).toBe('text en');
  }
});
