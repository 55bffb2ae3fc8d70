/*
 * Pairs each Spanish plural unit, used as the lookup key, with its singular, as in "puntos" to
 * "punto".
 */
import type { UnitForms } from '../plurals';

export const units: UnitForms = {
  diamantes: { one: 'diamante' },
  'diamantes (un combo cuenta como uno)': { one: 'diamante (un combo cuenta como uno)' },
  donantes: { one: 'donante' },
  regalos: { one: 'regalo' },
  comentarios: { one: 'comentario' },
  seguidores: { one: 'seguidor' },
  puntos: { one: 'punto' },
  casillas: { one: 'casilla' },
};
