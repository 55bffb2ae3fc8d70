/*
 * Gives the Uzbek messages shown when restoring interactive settings from a backup cannot go
 * ahead.
 */
import type { SettingsTexts } from '../zh-TW/settings';

/**
 * The marks inside so‘rovni and qur’a are typographic; a straight apostrophe there would end the
 * single-quoted string.
 */
export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Zaxira yaroqsiz yoki mos emas.',
    locked: 'Tiklashdan oldin so‘rovni tugating va qur’a animatsiyalari yakunlanishini kuting.',
    notConnected: 'Interaktiv sozlamalarni tiklash uchun ulaning.',
  },
};
