/*
 * Holds the Thai language picker and default names; slots run from 'เกม 1' to 'เกม 10'.
 */
import type { LanguageTexts } from '../languageTexts';

export const th: LanguageTexts = {
  name: 'ไทย',
  picker: { title: 'เลือกภาษา', confirm: 'ตกลง' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `เกม ${n}`),
  configName: 'การตั้งค่าของฉัน',
};
