/*
 * Supplies the Malay texts for the list of a host's gift donors in the current round.
 */
import type { GamesTexts } from '../zh-TW/games';

/**
 * Partial lets this language leave out whole sections of GamesTexts, so a reader of any section
 * must allow for undefined.
 */
export const games: Partial<GamesTexts> = {
  gridDonors: {
    // "Ana" gives "Ana — Penyumbang pusingan ini".
    title: (name: string) => `${name} — Penyumbang pusingan ini`,
    hint: 'Disusun mengikut mata hadiah pusingan ini. Suka dan komen tidak dikira.',
    empty: 'Hos ini belum ada hadiah yang dikira pada pusingan ini.',
    loading: 'Memuatkan penyumbang…',
    failed: 'Senarai penyumbang tidak dapat dikemas kini. Mencuba lagi…',
    incomplete: 'Sebahagian butiran hadiah tidak tersedia. Kedudukan ini mungkin tidak lengkap.',
    score: 'Mata hadiah',
    previous: 'Sebelumnya',
    next: 'Seterusnya',
    close: 'Tutup',
  },
};
