/*
 * Supplies the Malay wording for two PK tasks: changing who sits on stage or waits in reserve, and
 * correcting scores by hand. Each task has its own section of plain strings with no placeholders,
 * so the texts can be shown exactly as they stand.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * Partial works on the top level only: a whole section may be absent, but one that is present must
 * be complete. Correction amounts are whole numbers above 0, as invalidAmount says, so the
 * direction comes from add or subtract and not from a minus sign. The two hints promise different
 * effects: a live correction leaves gifts and outcomes alone, while correcting the previous round
 * also updates the winner and win record.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: 'Hadiah khas',
    missingGift: 'Hadiah wakil belum dipilih',
    missingBanner: 'Pilih hadiah untuk kad bertanda merah di bawah.',
    onStage: 'Di pentas',
    bench: 'Simpanan',
    liveLocked: 'Tempat duduk di pentas dikunci semasa pusingan. Anda boleh menukar ahli simpanan.',
    swapped: 'Telah ditukar',
    replaceConfirm:
      'Skor pusingan ini kekal pada tempat duduk tersebut dan hos baharu menyambungnya. Sahkan pertukaran?',
    queueLiveHint:
      'Anda boleh menyusun semula atau mengeluarkan hos dalam barisan. Menggantikan hos di pentas memerlukan pengesahan.',
    replace: 'Ganti hos',
    replaceRequiresConfirm:
      'Menggantikan hos di pentas memerlukan pengesahan. Skor pusingan ini kekal pada tempat duduk tersebut dan hos baharu menyambungnya.',
  },
  pkScoreCorrection: {
    liveTitle: 'Laraskan skor',
    resultTitle: 'Betulkan pusingan lepas',
    participant: 'Peserta',
    amount: 'Mata',
    currentScore: 'Skor semasa',
    add: 'Tambah mata',
    subtract: 'Tolak mata',
    cancel: 'Batal',
    pending: 'Menyimpan…',
    saved: 'Skor dikemas kini',
    invalidAmount: 'Masukkan nombor bulat lebih besar daripada 0.',
    expired: 'Pusingan atau barisan hos telah berubah. Tutup tetingkap ini dan buka semula.',
    liveHint: 'Laraskan skor secara manual. Hadiah dan hasil tidak berubah.',
    resultHint:
      'Betulkan skor pusingan sebelumnya. Pemenang dan rekod kemenangan turut dikemas kini; pusingan seterusnya bermula dari sifar.',
    empty: 'Mulakan pusingan PK untuk melaraskan skor.',
    failed: 'Perubahan tidak dapat disahkan. Semak skor sebelum mencuba lagi.',
  },
};
