/*
 * Gives the Indonesian texts of the list of donors for one host in a round; `Partial` allows the
 * other game texts to be absent.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    // The host's name comes first and is inserted unchanged.
    title: (name: string) => `${name} — Donatur ronde ini`,
    hint: 'Diurutkan menurut poin hadiah ronde ini. Suka dan komentar tidak dihitung.',
    empty: 'Host ini belum punya hadiah yang dihitung pada ronde ini.',
    loading: 'Memuat donatur…',
    failed: 'Daftar donatur tidak dapat diperbarui. Mencoba lagi…',
    incomplete: 'Sebagian data hadiah tidak tersedia. Peringkat ini mungkin belum lengkap.',
    score: 'Poin hadiah',
    previous: 'Sebelumnya',
    next: 'Berikutnya',
    close: 'Tutup',
  },
};
