/*
 * Holds the Russian texts for choosing a language and default names; the map yields 'Игра 1' to
 * 'Игра 10'.
 */
import type { LanguageTexts } from '../languageTexts';

export const ru: LanguageTexts = {
  name: 'Русский',
  picker: { title: 'Выберите язык', confirm: 'Продолжить' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Игра ${n}`),
  configName: 'Моя конфигурация',
};
