/*
 * Gives the Russian messages for restoring interaction settings: a bad copy, a running poll or
 * draw, and no connection.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Копия недействительна или несовместима.',
    locked: 'Завершите опрос и дождитесь конца анимаций розыгрыша перед восстановлением.',
    notConnected: 'Подключитесь для восстановления интерактивных настроек.',
  },
};
