/*
 * Gives Indonesian's own name, picker texts and default names, numbering ten slots from "Game 1".
 */
import type { LanguageTexts } from '../languageTexts';

export const id: LanguageTexts = {
  name: 'Bahasa Indonesia',
  picker: { title: 'Pilih bahasa', confirm: 'Lanjutkan' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Game ${n}`),
  configName: 'Konfigurasi Saya',
};
