/*
 * Supplies the Indonesian wording for the console's widget link manager and for the descriptions
 * of texts and parts that appear on the widgets. It is plain data apart from one small formatter,
 * so it holds no changing state and needs no order of calls. The shape comes from the zh-TW locale
 * through a type-only import, which is erased on compilation and pulls none of that locale's text
 * in. One group covers finding, copying and resetting links; the other separates slots, which
 * describe wording, from blocks, which name widget parts such as a countdown or a banner.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * The annotation is the full OverlayTexts, not a Partial, so leaving out a key that type requires
 * stops compilation. Dotted ids such as 'warmup.commentReached' are lookup keys and must stay
 * untranslated; that one occurs under both slots and blocks, once for the banner's text and once
 * for making the banner appear, so change the right entry. Names inside vars (n, name, entries,
 * tickets, total) are identifiers too, and only their descriptions are translated. The hints on
 * entryCountLabel and thresholdLabel say "same as above", so they make sense only while
 * winnerCountLabel, which carries the full explanation, is displayed before them.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Pengelola Tautan Widget',
    currentSectionTitle: 'Widget saat ini',
    currentSectionHint:
      'Ini tautan untuk widget yang sedang Anda buka. Ganti game, tautannya ikut berganti. Daftar lengkap di bawah dipakai kalau Anda ingin menumpuk beberapa widget sekaligus.',
    categoryAll: 'Semua',
    categoryScoring: 'Game Skor',
    categoryInteract: 'Interaksi Penonton',
    categoryOthers: 'Peringkat/Lainnya',
    baseUrlLabel: 'URL widget (lanjutan)',
    baseUrlHint: 'Setelah diatur, semua tautan widget yang disalin di bawah memakai URL ini.',
    searchPlaceholder: 'Cari nama widget (mis. roda, PK)',
    clearButton: 'Kosongkan',
    noResults: 'Tidak ada tautan widget yang cocok.',
    // A function rather than a fixed string because the size differs between widgets and its place
    // in the sentence depends on the language. The argument is inserted exactly as received: '800
    // × 600' gives 'Disarankan 800 × 600'. No unit, separator or rounding is added here, so the
    // caller has to pass a size that is already formatted for display. Keep the parameter when
    // rewording, since text without it would still compile but lose the measurement.
    suggestedSizeLabel: (size: string) => `Disarankan ${size}`,
    copyButton: 'Salin',
    copiedCheckLabel: 'Disalin ✓',
    retryLink: 'Coba lagi',
    resetHint:
      'Jika tautan bocor, reset akan mematikan semua tautan lama — Anda perlu menyalin dan menempelnya lagi.',
    resetButton: 'Reset semua tautan widget',
    resetConfirm: 'Reset? Semua tautan lama tidak berfungsi lagi',
    resetDone: 'Sudah di-reset. Salin ulang tautannya dan tempel lagi di TikTok LIVE Studio.',
    resetFailed: 'Gagal me-reset, coba lagi nanti',
    footerHint:
      'Tips: tambahkan "Browser Source" di TikTok LIVE Studio, tempel tautan yang disalin, lalu atur ukuran yang disarankan.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Judul kolom pemenang',
        hint: 'Penonton harus bisa menghitung peluangnya, jadi teks ini boleh diubah tetapi tidak boleh disembunyikan',
      },
      'luckyFans.winnerCountValue': {
        label: 'Angka kolom pemenang',
        vars: {
          n: 'jumlah pemenang yang diundi di ronde ini',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Judul kolom peserta',
        hint: 'Sama seperti di atas, wajib ditampilkan',
      },
      'luckyFans.entryCountValue': {
        label: 'Angka kolom peserta',
        vars: {
          n: 'jumlah orang yang sudah ikut',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Judul kolom ambang',
        hint: 'Sama seperti di atas, wajib ditampilkan',
      },
      'luckyFans.thresholdValue': {
        label: 'Angka kolom ambang',
        vars: {
          n: 'diamond minimal dalam satu hadiah agar dihitung ikut',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Popup hadiah jadi tiket',
        vars: {
          name: 'nama penonton yang baru mengirim hadiah',
          n: 'jumlah tiket yang baru didapat',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Banner penutupan',
        vars: {
          entries: 'jumlah peserta ronde ini',
          tickets: 'jumlah tiket yang dibagikan di ronde ini',
        },
      },
      'luckyFans.rolling': {
        label: 'Sedang mengundi',
      },
      'luckyFans.winnerPrefix': {
        label: 'Awalan nama pemenang',
      },
      'luckyFans.title': {
        label: 'Judul',
      },
      'warmup.title': {
        label: 'Judul',
        hint: '"Klasik" tidak punya baris judul; gaya lain menampilkannya.',
      },
      'warmup.commentLabel': {
        label: 'Judul track komentar',
      },
      'warmup.likeLabel': {
        label: 'Judul track like',
      },
      'warmup.commentReached': {
        label: 'Banner target komentar',
      },
      'warmup.likeReached': {
        label: 'Banner target like',
      },
      'warmup.giftLabel': {
        label: 'Judul track hadiah',
      },
      'warmup.followLabel': {
        label: 'Judul track follow',
      },
      'warmup.giftReached': {
        label: 'Banner target hadiah',
      },
      'warmup.followReached': {
        label: 'Banner target follow',
      },
      'warmup.commentCaption': {
        label: 'Keterangan komentar',
        hint: 'Tampil di bawah angka, mis. apa yang didapat penonton kalau penuh. Lingkaran selalu menampilkannya (kosongkan untuk menyembunyikan); panel hanya menampilkannya jika diisi.',
      },
      'warmup.likeCaption': {
        label: 'Keterangan suka',
        hint: 'Tampil di bawah angka, mis. apa yang didapat penonton kalau penuh. Lingkaran selalu menampilkannya (kosongkan untuk menyembunyikan); panel hanya menampilkannya jika diisi.',
      },
      'warmup.giftCaption': {
        label: 'Keterangan hadiah',
        hint: 'Tampil di bawah angka, mis. apa yang didapat penonton kalau penuh. Lingkaran selalu menampilkannya (kosongkan untuk menyembunyikan); panel hanya menampilkannya jika diisi.',
      },
      'warmup.followCaption': {
        label: 'Keterangan ikuti',
        hint: 'Tampil di bawah angka, mis. apa yang didapat penonton kalau penuh. Lingkaran selalu menampilkannya (kosongkan untuk menyembunyikan); panel hanya menampilkannya jika diisi.',
      },
      'poll.header': {
        label: 'Keterangan',
        hint: 'Baris teks di papan polling (misalnya cara memberi suara)',
        vars: {
          total: 'jumlah suara yang sudah masuk',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Label omikuji',
        hint: 'Teks vertikal di bagian depan tabung omikuji',
      },
      'divination.title': {
        label: 'Judul',
        hint: 'Baris di bagian atas kartu',
      },
      'divination.idleHint': {
        label: 'Pesan menunggu',
        hint: 'Tampil di tengah kartu sebelum ramalan dimulai',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Hitung mundur',
      },
      'warmup.comment': {
        label: 'Track jumlah komentar',
      },
      'warmup.like': {
        label: 'Track jumlah like',
      },
      'warmup.commentReached': {
        label: 'Munculkan banner saat komentar mencapai target',
      },
      'warmup.likeReached': {
        label: 'Munculkan banner saat suka mencapai target',
      },
      'warmup.gift': {
        label: 'Track hadiah',
      },
      'warmup.follow': {
        label: 'Track follow',
      },
      'warmup.giftReached': {
        label: 'Munculkan banner saat hadiah mencapai target',
      },
      'warmup.followReached': {
        label: 'Munculkan banner saat follow mencapai target',
      },
      'warmup.giftName': {
        label: 'Tampilkan nama hadiah di lingkaran',
      },
    },
  },
};
