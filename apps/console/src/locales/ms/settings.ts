/*
 * Supplies Malay messages for when a backup of interaction settings is invalid, blocked by a
 * running draw, or lacks a connection.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Sandaran tidak sah atau tidak serasi.',
    locked: 'Tamatkan undian dan tunggu animasi cabutan selesai sebelum memulihkan.',
    notConnected: 'Sambung dahulu untuk memulihkan tetapan interaksi.',
  },
};
