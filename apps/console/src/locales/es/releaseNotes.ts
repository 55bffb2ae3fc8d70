/*
 * Supplies the Spanish release notes, keyed by version number from newest to oldest, with a list
 * of sentences per version that holds one entry for each change.
 */
import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'La consola descarga las versiones nuevas entre dos directos y las instala cuando tú lo decides.',
    'Tus preajustes y ajustes interactivos pueden pasar a otra computadora por la nube o en un archivo.',
    'La página de ajustes diagnostica los problemas de conexión y puede enviar registros a soporte.',
  ],
  '4.2.16': ['Se puede recuperar un preajuste borrado por error.'],
  '3.19.0': ['Esta computadora recuerda las cuentas de TikTok conectadas hace poco.'],
};
