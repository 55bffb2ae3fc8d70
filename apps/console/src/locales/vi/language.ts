/*
 * Names Vietnamese in the language picker and supplies the default names for game slots and
 * configurations.
 */
import type { LanguageTexts } from '../languageTexts';

/**
 * Slot names run from "Trò chơi 1" to "Trò chơi 10"; index 0 holds number 1.
 */
export const vi: LanguageTexts = {
  name: 'Tiếng Việt',
  picker: { title: 'Chọn ngôn ngữ', confirm: 'Tiếp tục' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Trò chơi ${n}`),
  configName: 'Cấu hình của tôi',
};
