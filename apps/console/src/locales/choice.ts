import { isLanguageCode, LANGUAGE_CODES, type LanguageCode } from '@kelvo/protocol';
import { desktop } from '../services/desktop';
import { EVERY_LANGUAGE } from './everyLanguage';

export const LANG_STORAGE_KEY = 'kelvo.lang';

/** What the language pickers offer, in this order. */
export const LOCALES: readonly { code: LanguageCode; name: string }[] = LANGUAGE_CODES.map((code) => ({
  code,
  name: EVERY_LANGUAGE[code].name,
}));

/** The streamer's own choice; nothing when none was made or the storage can't be read. */
export function savedLanguage(): LanguageCode | undefined {
  try {
    const saved = localStorage.getItem(LANG_STORAGE_KEY);
    return isLanguageCode(saved) ? saved : undefined;
  } catch {
    return undefined;
  }
}

export function hasSavedLanguage(): boolean {
  return savedLanguage() !== undefined;
}

/** Only stores the choice: the texts change when the page is loaded again, which the caller does. */
export function setLanguage(language: LanguageCode) {
  try {
    localStorage.setItem(LANG_STORAGE_KEY, language);
  } catch (error) {
    console.warn('The language could not be stored', error);
  }
}

/** The language that the installer was run in. */
export function installerLanguage(): LanguageCode | undefined {
  const language = desktop?.installLanguage;
  return isLanguageCode(language) ? language : undefined;
}

export function navigatorLanguage(): LanguageCode | undefined {
  return languageOfTag(globalThis.navigator?.language);
}

/** The console's language for a system language tag, by the tag's first part: "kok-IN" is not Korean. */
export function languageOfTag(tag: string | undefined): LanguageCode | undefined {
  if (!tag) return undefined;
  if (/^zh-(Hans|CN|SG$)/.test(tag)) return 'zh-CN';
  const first = tag.split('-')[0];
  if (first === 'zh') return 'zh-TW';
  return isLanguageCode(first) ? first : undefined;
}

export function suggestedLanguage(): LanguageCode {
  return installerLanguage() ?? navigatorLanguage() ?? 'zh-TW';
}

/** Worked out anew at each call: right after `setLanguage` it is ahead of the texts on screen. */
export function getLanguage(): LanguageCode {
  return savedLanguage() ?? suggestedLanguage();
}

/** The language of the texts on screen, fixed until the page is loaded again. */
export const LOADED_LANG = getLanguage();

/**
 * Whose way of writing numbers and dates is taken. Browsers know none for Kazakh and Uzbek, which do it as Russian does;
 * Arabic digits beside a clock and scores with European ones would be two ways on one page.
 */
const WRITTEN_AS: { readonly [Language in LanguageCode]?: string } = {
  kk: 'ru',
  uz: 'ru',
  ar: 'ar-u-nu-latn',
};

export const LOADED_LOCALE = WRITTEN_AS[LOADED_LANG] ?? LOADED_LANG;

export function htmlLangFor(language: LanguageCode): string {
  if (language === 'zh-TW') return 'zh-Hant';
  return language === 'zh-CN' ? 'zh-Hans' : language;
}

export function isRtlLang(language: LanguageCode): boolean {
  return language === 'ar';
}
