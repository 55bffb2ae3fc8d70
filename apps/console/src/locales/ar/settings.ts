/*
 * Gives three Arabic messages about restoring interaction settings; `Partial` lets other groups be
 * left out.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'النسخة غير صالحة أو غير متوافقة.',
    locked: 'أنهِ التصويت وانتظر انتهاء حركات السحب قبل الاستعادة.',
    notConnected: 'اتصل أولاً لاستعادة إعدادات التفاعل.',
  },
};
