/*
 * Gives the Simplified Chinese language name, picker texts and default names; slot names run from
 * 游戏一 to 游戏十.
 */
import type { LanguageTexts } from '../languageTexts';

export const zhCN: LanguageTexts = {
  name: '简体中文',
  picker: { title: '选择语言', confirm: '确定' },
  slotNames: ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十'].map((n) => `游戏${n}`),
  configName: '我的配置',
};
