import type { Localized } from '@kelvo/protocol';
import { ar } from './ar/language';
import { en } from './en/language';
import { es } from './es/language';
import { id } from './id/language';
import { ja } from './ja/language';
import { kk } from './kk/language';
import { ko } from './ko/language';
import type { LanguageTexts } from './languageTexts';
import { ms } from './ms/language';
import { ru } from './ru/language';
import { th } from './th/language';
import { uz } from './uz/language';
import { vi } from './vi/language';
import { zhCN } from './zh-CN/language';
import { zhTW } from './zh-TW/language';

/** The few texts that the console needs of every language, whichever it speaks: all of them load at the start. */
export const EVERY_LANGUAGE: Localized<LanguageTexts> = {
  'zh-TW': zhTW,
  'zh-CN': zhCN,
  en,
  ja,
  ko,
  id,
  th,
  vi,
  ms,
  ru,
  kk,
  uz,
  ar,
  es,
};
