/*
 * Holds the Uzbek picker and default names; the number comes first, from '1-oʻyin' to '10-oʻyin'.
 */
import type { LanguageTexts } from '../languageTexts';

export const uz: LanguageTexts = {
  name: 'Oʻzbekcha',
  picker: { title: 'Tilni tanlang', confirm: 'Davom etish' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `${n}-oʻyin`),
  configName: 'Mening konfiguratsiyam',
};
