/*
 * Supplies the Indonesian text for the interaction targets, covering comments, likes, gifts and
 * follows. The groups follow the feature from setup and live control, through the celebration
 * effect, to the table of rounds played in the stream. Most values are constant strings; a few
 * small functions insert numbers and depend on nothing but their arguments. The hints also record
 * behaviour that users rely on, such as what happens to counting once a target is reached, so they
 * have to change together with that behaviour.
 */
import type { WarmupTexts } from '../zh-TW/warmup';

/**
 * Several hints quote other labels word for word, so renaming a label means searching for its
 * quotations. For example, "Selesai / reset" is resetButton, "Hitung berdasarkan" is
 * giftUnitLabel, "Tata letak" is layoutLabel and "Tampilkan di widget" is showOnWidget;
 * afterReachHint likewise repeats its three option names. A mismatch compiles without complaint
 * but sends users looking for a control that has another name. Keys under skinNames, reasons and
 * names are identifiers for looking up a label, so only their values are translated.
 */
export const warmup: WarmupTexts = {
  warmupExtras: {
    giftFilterLabel: 'Hanya hadiah ini',
    allGifts: 'Semua hadiah',
    clearGift: 'Kembali ke semua hadiah',
    showGiftNameLabel: 'Tampilkan nama hadiah',
    showGiftNameHint: 'Matikan untuk menampilkan gambar hadiah saja di atas angka, tanpa namanya.',
    giftFilterHint:
      'Kosongkan untuk menghitung semua hadiah seperti biasa. Pilih satu untuk menghitung hadiah itu saja (ID lainnya juga dihitung), sesuai satuan di "Hitung berdasarkan".',
    afterReachLabel: 'Setelah target tercapai',
    afterReachContinue: 'Lanjut menghitung',
    afterReachEnd: 'Akhiri ronde ini',
    afterReachHold: 'Tetap menyala sampai saya reset',
    afterReachHint:
      'Lanjut menghitung: rayakan sekali lalu jalan terus. Akhiri ronde ini: berhenti di target. Tetap menyala sampai saya reset: menyala sampai Anda menekan "Selesai / reset" di Beranda; yang masuk selama menyala tidak dihitung dan tidak terbawa ke ronde berikutnya.',
    shapeLabel: 'Bentuk',
    shapePanel: 'Panel',
    shapeCircle: 'Lingkaran',
    shapeHint:
      'Pilih panel atau lingkaran dulu; pengaturan tampilan di bawah menyesuaikan, dan semua target memakai pilihan yang sama. Satu tautan bersama atau tautan sendiri-sendiri diatur di "Penempatan".',
    groupingLabel: 'Penempatan',
    groupingCombined: 'Bersama',
    groupingSeparate: 'Terpisah',
    groupingHint:
      'Bersama: semua target digambar dalam satu tautan widget dan disusun menurut "Tata letak" di bawah. Terpisah: tiap target punya tautan sendiri sehingga bisa ditempatkan di mana saja; gunakan tab di atas pratinjau untuk berganti target.',
    layoutGrid: 'Kisi 2×2',
    layoutGridHint:
      'Ditumpuk, berdampingan, atau kisi 2×2 (3 target = 2 + 1). Mengganti tata letak atau jumlah target mengubah ukuran yang disarankan; buka ulang sumbernya di LIVE Studio setelah itu.',
    pickGift: 'Pilih hadiah',
    changeGift: 'Ganti hadiah',
    captionLabel: 'Keterangan',
    autoResetLabel: 'Reset otomatis',
    autoResetOff: 'Mati (pakai tombol reset di Beranda)',
    autoResetHint:
      'Berapa detik menyala sebelum reset sendiri. Bawaannya mati: tetap menyala sampai Anda menekan "Selesai / reset".',
    // Takes whole seconds ready for display, not milliseconds: 30 becomes '30 dtk', while 30000
    // would read as thirty thousand seconds. Nothing is converted or rounded here. Zero would
    // print as '0 dtk', so the switched-off state needs the separate autoResetOff text.
    autoResetSeconds: (n: number) => `${n} dtk`,
    skinLabel: 'Tampilan',
    skinNames: {
      default: 'Bawaan',
      neon_ring: 'Cincin neon',
      candy_sticker: 'Stiker permen',
      gold_badge: 'Lencana emas',
      pixel_arcade: 'Arkade piksel',
      paper_cut: 'Potongan kertas',
    },
    skinHint:
      'Hanya mengubah bingkai dan cahayanya. Hadiah, angka, dan progres selalu mengikuti hitungan langsung.',
    rehearse: 'Uji target',
    resetButton: 'Selesai / reset',
    resetHint:
      'Mengakhiri ronde ini dan memulai ronde berikutnya dari 0; yang masuk selama menyala tidak terbawa.',
    reached: 'Penuh',
  },
  warmupRounds: {
    title: 'Siaran ini',
    // Prints the number unchanged, so 3 gives 'Ronde 3'. A caller working from a zero-based array
    // index has to add one first, or the opening round would be shown as 'Ronde 0'.
    roundLabel: (n: number) => `Ronde ${n}`,
    reached: 'Tercapai',
    notReached: 'Belum tercapai',
    // n is the total number of rounds, not the number still hidden, because the sentence says
    // "show all n rounds": 12 gives 'Tampilkan semua 12 ronde'. Indonesian nouns do not change
    // form after a number, so no singular case is needed. showLess is the opposite label for
    // collapsing the list.
    showAll: (n: number) => `Tampilkan semua ${n} ronde`,
    showLess: 'Ringkas',
    tab: 'Target interaksi',
    // The order of arguments matters: total rounds first, then how many reached the target. Both
    // are plain numbers, so swapping them would compile and simply print a wrong summary. With 5
    // and 3 the result is '5 ronde · 3 tercapai'. The function does not compare the two values, so
    // the caller must count both over the same set of rounds; with no rounds it prints '0 ronde ·
    // 0 tercapai'.
    summary: (rounds: number, reached: number) => `${rounds} ronde · ${reached} tercapai`,
    trackHeader: 'Target',
    roundHeader: 'Ronde',
    countHeader: 'Jumlah',
    resultHeader: 'Hasil',
    durationHeader: 'Lama waktu',
    reasonHeader: 'Berakhir karena',
    reasons: {
      manual: 'Diakhiri host',
      timeout: 'Waktu habis',
      reached: 'Otomatis selesai saat target',
      reset: 'Reset',
      nextRound: 'Pertunjukan selesai',
      autoReset: 'Reset otomatis',
    },
  },
  warmupPanel: {
    trackCommentHint: '+1 untuk setiap komentar penonton.',
    trackLikeHint:
      'Mengikuti jumlah like yang dilaporkan TikTok (sekali lapor bisa beberapa like); tanpa jeda.',
    panelTitle: 'Kontrol — Target Interaksi',
    panelHelpHint:
      'Empat bar target — komentar, suka, hadiah, follow — untuk didorong bersama penonton; dihitung terpisah dari game skor',
    showOnWidget: 'Tampilkan di widget',
    trackOffNote: 'Track ini disembunyikan di widget. Aktifkan "Tampilkan di widget" untuk memunculkannya.',
    titleRowLabel: 'Judul di widget',
    targetLabel: 'Target',
    targetPlaceholder: 'Tak ada',
    targetUnitComment: 'komentar',
    targetUnitLike: 'like',
    targetHint:
      'Menampilkan bar progres di widget. Saat angka mencapai target, kartu menyala dan banner target muncul (bisa dimatikan di baris bawah). Lanjut tidaknya hitungan setelah itu diatur di "Lanjut menghitung setelah target". Komentar/suka yang dikosongkan hanya dihitung; hadiah/follow yang dikosongkan tidak tampil di widget.',
    reachedBannerLabel: 'Banner target',
    reachedGateHint: 'Isi target di atas dulu; kolom ini baru dipakai setelahnya.',
    reachedBannerHint:
      'Begitu angka mencapai target, widget memunculkan teks ini sebagai banner. Matikan di sebelah kiri agar kartu hanya menyala.',
    reachedOffNote: 'Mati: saat target tercapai kartu hanya menyala, tanpa banner.',
    durationLabel: 'Durasi',
    layoutLabel: 'Tata letak',
    layoutColumn: 'Ditumpuk',
    layoutRow: 'Berdampingan',
    trackGiftHint:
      'Hanya hadiah yang sudah selesai yang dihitung (combo dihitung setelah berakhir). Pilih satuannya di bawah.',
    trackFollowHint: 'Follower baru; tiap penonton dihitung sekali per ronde.',
    targetUnitFollow: 'follow',
    giftUnitLabel: 'Hitung berdasarkan',
    giftUnitSenders: 'Pemberi hadiah',
    giftUnitPieces: 'Jumlah hadiah',
    giftUnitDiamonds: 'Diamond',
    giftUnitSuffixSenders: 'orang',
    giftUnitSuffixPieces: 'hadiah',
    giftUnitSuffixDiamonds: 'diamond',
    giftUnitHint:
      'Pemberi hadiah = jumlah penonton yang mengirim; Jumlah hadiah = total hadiah setelah combo selesai; Diamond = total diamondnya. Terkunci selama berjalan.',
    continueLabel: 'Lanjut menghitung setelah target',
    continueHint:
      'Aktif: rayakan sekali saat tercapai, angka jalan terus dan bar tetap penuh. Mati: track langsung selesai begitu target tercapai.',
    opacityLabel: 'Opasitas',
    opacityHint: 'Opasitas seluruh kelompok kartu; 100 = tidak tembus pandang.',
    plusOne: '+1',
    startAll: 'Mulai semua',
    durationLockedUnlimited:
      'Ronde ini tanpa batas waktu. Durasi baru berlaku mulai ronde berikutnya. Untuk menambah hitung mundur, tekan Akhiri atau Reset di Beranda, lalu mulai lagi.',
    durationLockedTimed:
      'Hitung mundur ronde ini sudah berjalan. Durasi baru berlaku mulai ronde berikutnya. Untuk mengubahnya, tekan Akhiri atau Reset di Beranda, lalu mulai lagi.',
    plusOneAria: 'Tambah 1 secara manual',
    endButton: 'Akhiri',
  },
  warmupReachFx: {
    label: 'Efek target',
    names: {
      pop: 'Memantul saja',
      confetti: 'Konfeti',
      shockwave: 'Gelombang kejut',
      firework: 'Kembang api',
      stamp: 'Stempel',
      bubbles: 'Gelembung & hati',
      rays: 'Pancaran cahaya',
    },
    hint: 'Muncul di atas lingkaran begitu penuh; dipakai semua track. Semua pilihan tetap memantul dan memutar suara perayaan. Klik salah satu dan pratinjau di kiri memutarnya sekali.',
    celebrateLabel: 'Perayaan target',
    celebrateHint:
      'Aktif: memutar efek target di atas beserta suara perayaan. Mati: lingkaran hanya menyala, tanpa efek atau suara.',
  },
};
