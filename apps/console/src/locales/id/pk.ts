/*
 * Supplies Indonesian text for two parts of the PK screens: arranging hosts and their gifts, and
 * correcting scores by hand. Both groups are constant strings with no placeholders, so callers can
 * display them unchanged. The correction texts distinguish a running round from the last finished
 * one, with a separate title and hint for each.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * Partial makes only the top-level groups optional. Once lineup or pkScoreCorrection is present,
 * it must still contain every key its own type requires, so a new required string there has to be
 * added here too.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: 'Hadiah khas',
    missingGift: 'Hadiah perwakilan belum dipilih',
    missingBanner: 'Pilih hadiah untuk kartu bertanda merah di bawah.',
    onStage: 'Di panggung',
    bench: 'Cadangan',
    liveLocked: 'Kursi di panggung dikunci selama ronde. Anggota cadangan bisa ditukar.',
    swapped: 'Sudah ditukar',
    replaceConfirm:
      'Skor ronde ini di kursi tersebut tetap berlaku dan host baru melanjutkannya. Ganti sekarang?',
    queueLiveHint:
      'Anda bisa mengurutkan atau menghapus host dalam antrean. Mengganti host di panggung perlu konfirmasi.',
    replace: 'Ganti host',
    replaceRequiresConfirm:
      'Mengganti host di panggung perlu konfirmasi. Skor ronde ini di kursi tersebut tetap berlaku dan host baru melanjutkannya.',
  },
  pkScoreCorrection: {
    liveTitle: 'Sesuaikan skor',
    resultTitle: 'Koreksi ronde terakhir',
    participant: 'Peserta',
    amount: 'Poin',
    currentScore: 'Skor saat ini',
    add: 'Tambah poin',
    subtract: 'Kurangi poin',
    cancel: 'Batal',
    pending: 'Menyimpan…',
    saved: 'Skor diperbarui',
    invalidAmount: 'Masukkan bilangan bulat lebih dari 0.',
    expired: 'Ronde atau susunan host berubah. Tutup jendela ini lalu buka lagi.',
    liveHint: 'Sesuaikan skor secara manual. Hadiah dan pendapatan tidak berubah.',
    resultHint:
      'Koreksi skor ronde sebelumnya. Pemenang dan catatan kemenangan ikut diperbarui; ronde berikutnya mulai dari nol.',
    empty: 'Mulai ronde PK untuk menyesuaikan skor.',
    failed: 'Perubahan tidak dapat dipastikan. Periksa skor sebelum mencoba lagi.',
  },
};
