import type { LanguageTexts } from '../languageTexts';

export const kk: LanguageTexts = {
  name: 'Қазақ тілі',
  picker: { title: 'Тілді таңдаңыз', confirm: 'Жалғастыру' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `${n}-ойын`),
  configName: 'Менің конфигурациям',
};
