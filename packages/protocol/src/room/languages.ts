import { isOneOf, ownValue } from './values';

/** The languages of the console and of every default text, in the order in which language lists show them. */
export const LANGUAGE_CODES = [
  'zh-TW',
  'zh-CN',
  'en',
  'ja',
  'ko',
  'id',
  'th',
  'vi',
  'ms',
  'ru',
  'kk',
  'uz',
  'ar',
  'es',
] as const;

export type LanguageCode = (typeof LANGUAGE_CODES)[number];

/** One value for each language: a text, or a list or table of texts. */
export type Localized<T> = Readonly<Record<LanguageCode, T>>;

export type LocalizedText = Localized<string>;

export function isLanguageCode(value: unknown): value is LanguageCode {
  return isOneOf(LANGUAGE_CODES, value);
}

/** The value for `lang`; any `lang` that is not one of the languages gets the fallback language's. */
export function localized<T>(values: Localized<T>, lang: unknown, fallback: LanguageCode = 'zh-TW'): T {
  return ownValue<T>(values, lang) ?? values[fallback];
}
