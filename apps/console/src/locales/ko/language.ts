/*
 * Korean's name for itself, its picker and default card names, `게임 1` to `게임 10`.
 */
import type { LanguageTexts } from '../languageTexts';

export const ko: LanguageTexts = {
  name: '한국어',
  picker: { title: '언어 선택', confirm: '확인' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `게임 ${n}`),
  configName: '내 구성',
};
