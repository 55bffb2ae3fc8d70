import type { LanguageCode } from '@kelvo/protocol';

/** The Windows installer writes the language it was run in as a Windows language id. */
const LCID_TO_LANG: ReadonlyMap<number, LanguageCode> = new Map([
  [1028, 'zh-TW'],
  [2052, 'zh-CN'],
  [1033, 'en'],
  [1041, 'ja'],
  [1042, 'ko'],
  [1057, 'id'],
  [1054, 'th'],
  [1034, 'es'],
  [1066, 'vi'],
  [1086, 'ms'],
  [1049, 'ru'],
  [1087, 'kk'],
  [1091, 'uz'],
  [2115, 'uz'],
  [1025, 'ar'],
  [3082, 'es'],
]);

const INSTALL_LANG_ARGUMENT = '--kelvo-install-lang=';

/** Reads the installer's file: one to five digits, white space around them allowed. */
export function langFromLcid(text: string): LanguageCode | undefined {
  const digits = text.trim();
  return /^[0-9]{1,5}$/.test(digits) ? LCID_TO_LANG.get(Number(digits)) : undefined;
}

export function installLangArgument(language: LanguageCode): string {
  return INSTALL_LANG_ARGUMENT + language;
}

/** The language that the host handed to the page's process; only the first such argument counts. */
export function installLangFromArgv(argv: readonly string[]): LanguageCode | null {
  const value = argv
    .find((argument) => argument.startsWith(INSTALL_LANG_ARGUMENT))
    ?.slice(INSTALL_LANG_ARGUMENT.length);
  return [...LCID_TO_LANG.values()].find((language) => language === value) ?? null;
}
