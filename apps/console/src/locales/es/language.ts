/*
 * Supplies the Spanish language picker texts and default names.
 */
import type { LanguageTexts } from '../languageTexts';

/**
 * The mapped numbers give 'Juego 1' to 'Juego 10'.
 */
export const es: LanguageTexts = {
  name: 'Español',
  picker: { title: 'Elige tu idioma', confirm: 'Continuar' },
  slotNames: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Juego ${n}`),
  configName: 'Mi configuración',
};
