/*
 * Gives the Spanish text for a host's list of gift donors in a round.
 */
import type { GamesTexts } from '../zh-TW/games';

/**
 * Partial lets this locale leave out sections without a compile error.
 */
export const games: Partial<GamesTexts> = {
  gridDonors: {
    // 'Demo' becomes 'Demo — Donantes de la ronda'.
    title: (name: string) => `${name} — Donantes de la ronda`,
    hint: 'Por puntos de regalos en esta ronda. No cuentan los «me gusta» ni los comentarios.',
    empty: 'Este anfitrión aún no tiene regalos puntuados en esta ronda.',
    loading: 'Cargando donantes…',
    failed: 'No se pudo actualizar la lista. Reintentando…',
    incomplete: 'Faltan datos de algunos regalos. Esta clasificación puede estar incompleta.',
    score: 'Puntos de regalos',
    previous: 'Anterior',
    next: 'Siguiente',
    close: 'Cerrar',
  },
};
