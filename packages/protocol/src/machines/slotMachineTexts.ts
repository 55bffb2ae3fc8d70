/*
 * Holds the default texts of the slot machine by language: three prize labels, a miss text and the
 * diamond prompt. The labels and the miss text are translated throughout, while the prompt has two
 * versions. The fishing game reads the label table as well.
 */
import type { Localized, LocalizedText } from '../room/languages';

export type ThreePrizeLabels = readonly [string, string, string];

/**
 * Keep the order rare to common, since weights are attached by position. A new label here also
 * renames the default fish prizes.
 */
export const SLOT_MACHINE_DEFAULT_PRIZE_LABELS: Localized<ThreePrizeLabels> = {
  'zh-TW': ['唱歌', '比心送給你', '撒嬌'],
  'zh-CN': ['唱歌', '比心送给你', '撒娇'],
  en: ['Sing', 'Finger Heart', 'Act Cute'],
  ja: ['歌う', '指ハート', 'かわいいポーズ'],
  ko: ['노래 부르기', '손가락 하트', '애교 부리기'],
  id: ['Nyanyi', 'Finger heart', 'Gaya imut'],
  th: ['ร้องเพลง', 'มินิฮาร์ท', 'ทำท่าน่ารัก'],
  vi: ['Hát', 'Bắn tim', 'Làm nũng'],
  ms: ['Nyanyi', 'Finger heart', 'Gaya comel'],
  ru: ['Спеть', 'Сердечко пальцами', 'Милая мордашка'],
  kk: ['Ән айту', 'Саусақпен жүрек', 'Еркелеу'],
  uz: ['Qoʻshiq aytish', 'Barmoqda yurakcha', 'Erkalanish'],
  ar: ['أغنية', 'قلب بالأصابع', 'حركة لطيفة'],
  es: ['Cantar', 'Corazón con los dedos', 'Carita tierna'],
};

/**
 * Shown for a miss as it stands, without a placeholder.
 */
export const SLOT_MACHINE_DEFAULT_MISS_TEXTS: LocalizedText = {
  'zh-TW': '再接再厲',
  'zh-CN': '再接再厉',
  en: 'Try Again',
  ja: 'もう1回！',
  ko: '다시 도전!',
  id: 'Coba lagi',
  th: 'ลองใหม่นะ',
  vi: 'Thử lại nhé',
  ms: 'Cuba lagi',
  ru: 'Ещё разок!',
  kk: 'Тағы байқап көріңіз',
  uz: 'Yana urinib koʻring',
  ar: 'حاول مرة أخرى',
  es: 'Inténtalo otra vez',
};

/** Every language but English shows the zh-TW prompt. */
export const SLOT_MACHINE_IDLE_TEXT_DIAMONDS = {
  'zh-TW': '送 {n} 鑽轉一次',
  en: 'Send {n} diamonds to spin',
};
