/*
 * Holds the language's own name, its picker texts and its default names.
 */
import type { LanguageTexts } from '../languageTexts';

/**
 * slotNames runs in order from "Permainan 1" to "Permainan 10".
 */
export const ms: LanguageTexts = {
  name: 'Bahasa Melayu',
  picker: { title: 'Pilih bahasa', confirm: 'Teruskan' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Permainan ${n}`),
  configName: 'Pratetap Saya',
};
