/*
 * Gives the Traditional Chinese language name, picker texts and default names; slot names run from
 * 遊戲一 to 遊戲十.
 */
import type { LanguageTexts } from '../languageTexts';

export const zhTW: LanguageTexts = {
  name: '繁體中文',
  picker: { title: '選擇語言', confirm: '確定' },
  slotNames: ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十'].map((n) => `遊戲${n}`),
  configName: '我的配置',
};
