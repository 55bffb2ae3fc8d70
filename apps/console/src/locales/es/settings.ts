/*
 * Holds the Spanish messages for a restore of interaction settings that is refused; `Partial`
 * permits the gaps.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'La copia no es válida o no es compatible.',
    locked: 'Finaliza la votación y espera a que terminen las animaciones antes de restaurar.',
    notConnected: 'Conéctate para restaurar los ajustes interactivos.',
  },
};
