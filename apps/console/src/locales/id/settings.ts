/*
 * Supplies the Indonesian messages shown when interaction settings cannot be restored: a bad
 * backup, an activity still running, or no connection.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Cadangan tidak valid atau tidak kompatibel.',
    locked: 'Akhiri polling dan tunggu animasi undian selesai sebelum memulihkan.',
    notConnected: 'Hubungkan terlebih dahulu untuk memulihkan pengaturan interaksi.',
  },
};
