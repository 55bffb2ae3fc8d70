/*
 * Names the language, its picker texts and ten numbered game slots.
 */
import type { LanguageTexts } from '../languageTexts';

export const ja: LanguageTexts = {
  name: '日本語',
  picker: { title: '言語を選択', confirm: '決定' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `ゲーム ${n}`),
  configName: 'マイ設定',
};
