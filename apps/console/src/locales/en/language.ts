/*
 * Gives English's own name, its language picker texts and its default names.
 */
import type { LanguageTexts } from '../languageTexts';

export const en: LanguageTexts = {
  name: 'English',
  picker: { title: 'Choose your language', confirm: 'Continue' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Game ${n}`),
  configName: 'My Config',
};
