/*
 * Gives Arabic's own name, its picker texts and ten numbered slot names.
 */
import type { LanguageTexts } from '../languageTexts';

export const ar: LanguageTexts = {
  name: 'العربية',
  picker: { title: 'اختر اللغة', confirm: 'متابعة' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `اللعبة ${n}`),
  configName: 'إعداداتي',
};
