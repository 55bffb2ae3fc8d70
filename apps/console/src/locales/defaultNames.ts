import type { Localized } from '@kelvo/protocol';

/*
 * Card names that the console gives by itself. Stored cards are compared with the names of every language, so that
 * an unnamed card follows the language of the console: once shipped, a name never changes.
 */

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
const CHINESE_NUMERALS = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十'] as const;

/** The names of the ten card slots, slot 1 first. */
export const DEFAULT_SLOT_NAMES_BY_LOCALE: Localized<readonly string[]> = {
  'zh-TW': CHINESE_NUMERALS.map((numeral) => `遊戲${numeral}`),
  'zh-CN': CHINESE_NUMERALS.map((numeral) => `游戏${numeral}`),
  en: SLOTS.map((n) => `Game ${n}`),
  ja: SLOTS.map((n) => `ゲーム ${n}`),
  ko: SLOTS.map((n) => `게임 ${n}`),
  id: SLOTS.map((n) => `Game ${n}`),
  th: SLOTS.map((n) => `เกม ${n}`),
  vi: SLOTS.map((n) => `Trò chơi ${n}`),
  ms: SLOTS.map((n) => `Permainan ${n}`),
  ru: SLOTS.map((n) => `Игра ${n}`),
  kk: SLOTS.map((n) => `${n}-ойын`),
  uz: SLOTS.map((n) => `${n}-oʻyin`),
  ar: SLOTS.map((n) => `اللعبة ${n}`),
  es: SLOTS.map((n) => `Juego ${n}`),
};

/** The name of a card whose name was left empty. */
export const DEFAULT_CONFIG_NAMES_BY_LOCALE: Localized<string> = {
  'zh-TW': '我的配置',
  'zh-CN': '我的配置',
  en: 'My Config',
  ja: 'マイ設定',
  ko: '내 구성',
  id: 'Konfigurasi Saya',
  th: 'การตั้งค่าของฉัน',
  vi: 'Cấu hình của tôi',
  ms: 'Pratetap Saya',
  ru: 'Моя конфигурация',
  kk: 'Менің конфигурациям',
  uz: 'Mening konfiguratsiyam',
  ar: 'إعداداتي',
  es: 'Mi configuración',
};

/** Whether `name` is some language's default for the card slot at `index` (0 for slot 1). */
export function isDefaultSlotNameAt(name: unknown, index: number): boolean {
  return Object.values(DEFAULT_SLOT_NAMES_BY_LOCALE).some(
    (names) => name !== undefined && names[index] === name,
  );
}

/** Whether `name` is any language's default for any card slot. */
export function isDefaultSlotName(name: unknown): boolean {
  return Object.values(DEFAULT_SLOT_NAMES_BY_LOCALE).some((names) =>
    names.some((slotName) => slotName === name),
  );
}

/** Whether `name` is a default of the console rather than a name that a streamer typed. */
export function isDefaultConfigName(name: unknown): boolean {
  return isDefaultSlotName(name) || Object.values(DEFAULT_CONFIG_NAMES_BY_LOCALE).some((own) => own === name);
}
