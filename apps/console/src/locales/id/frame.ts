/*
 * Provides the Indonesian wording for the console's surroundings: navigation, connection status,
 * shared buttons, feedback messages, round controls and configuration warnings. Most entries are
 * fixed strings; where a name, a number or a list belongs in the sentence, the entry is a function
 * that returns the finished text. The functions only build text and keep no state, so checks such
 * as whether a required variable is present belong to their callers. The messages about such
 * variables share one helper, which keeps the way a variable is written the same in all of them.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * The full type, without `Partial`, makes the type checker report a missing key. Some sentences
 * name a control by its label: "Hubungkan" is `bottomBar.connect`, "Ke pengaturan" is
 * `configIssues.goToConfig` and "Interaksi Penonton" is `nav.interact`. A changed label has to be
 * changed in those sentences as well. The notices under `tiktokWarning` each state both the cause
 * and the effect, that gifts sent now are not counted, so each can be shown on its own.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Konten baru',
  },
  catalogSpecial: {
    badge: 'Spesial',
    accessibleLabel: 'Tampilan spesial',
  },
  common: {
    partFailed: 'Bagian ini sedang tidak bisa ditampilkan. Yang lain tetap berjalan.',
    confirm: 'Konfirmasi',
    cancel: 'Batal',
    close: 'Tutup',
    save: 'Simpan',
    edit: 'Edit',
    add: 'Tambah',
    loading: 'Memuat...',
    scrollTabsLeft: 'Geser tab ke kiri',
    scrollTabsRight: 'Geser tab ke kanan',
    removeConfirm: 'Hapus?',
    noneYet: '(belum ada)',
    // The leading space is part of the result, so the caller appends it directly: "Tim" followed
    // by the suffix for 3 reads "Tim (3)". An empty string would still yield a space and an empty
    // pair of brackets, so the caller has to leave the suffix out when there is nothing to show.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Navigasi utama',
    home: 'Beranda',
    roster: 'Daftar Host',
    scoring: 'Game Skor',
    interact: 'Interaksi Penonton',
    report: 'Laporan Data',
    copyLinks: 'Tautan Widget',
    settings: 'Pengaturan',
  },
  shell: {
    themeLabel: 'Tema warna',
    themeLight: 'Studio (terang)',
    themeDark: 'Ruang kontrol (gelap)',
    themeHint: 'Hanya mengubah tampilan konsol. Layar penonton tetap sama.',
    endLive: 'Hentikan koneksi',
    remaining: 'Sisa',
    currentFocus: 'Saat ini',
    roundDiamonds: 'Diamond ronde ini',
    sessionDiamonds: 'Diamond siaran ini',
    connected: 'Terhubung',
    disconnected: 'Belum terhubung',
    connectionStoppedToast: 'Penerimaan data dihentikan. Untuk mengakhiri siaran TikTok, buka LIVE Studio.',
    endLiveConfirm: 'Hentikan koneksi?',
    attachedToast: (handle: string) =>
      `Tersambung ke ruang live @${handle} — tekan Mulai untuk menghitung skor`,
    // Takes the handle without @, like the toast above. This one speaks of a connection still
    // being made, so it promises scoring only once the live room is attached.
    autoReconnectToast: (handle: string) =>
      `Menyambung ulang ke @${handle} — skor dihitung lagi setelah ruang live tersambung`,
  },
  bottomBar: {
    recent: 'Terbaru',
    tiktokAccountPlaceholder: 'Akun TikTok',
    disconnect: 'Putuskan',
    connect: 'Hubungkan',
    connecting: 'Menghubungkan...',
    connectPreparing: 'Menyiapkan koneksi...',
    connectRetryHint:
      'Layanan belum terjangkau; mencoba lagi otomatis. Jika terus gagal, periksa status koneksi di Pengaturan',
    waitingForLive: 'Menunggu siaran dimulai',
    errorUserNotFound: 'Akun TikTok tidak ditemukan — periksa ejaannya lalu hubungkan lagi',
    errorGeneric: 'Gagal terhubung. Coba lagi nanti.',
    hintUserOffline:
      'Atur game dulu, lalu mulai live di TikTok; mode live terbuka otomatis setelah terhubung',
    hintUserOfflineLiveMode: 'Menunggu Anda live lagi; koneksi tersambung otomatis',
    hintLiveEnded: 'LIVE berakhir. Tekan Hubungkan setelah Anda mulai live',
    hintWaitTimeout: 'Koneksi terakhir berhenti sebelum Anda live. Tekan Hubungkan setelah mulai live',
    cancelConnect: 'Batalkan koneksi',
  },
  connectConfirm: {
    title: 'Konfirmasi Koneksi',
    checking: 'Mencari akun…',
    confirmQuestion: 'Hubungkan ke ruang live ini?',
    notFound: 'Akun tidak ditemukan — mungkin salah ketik atau memang tidak ada',
    fetchFailed:
      'Profil akun ini belum bisa dimuat — akunnya mungkin baik-baik saja, Anda tetap bisa menghubungkan',
    connect: 'Hubungkan',
    connectAnyway: 'Tetap Hubungkan',
  },
  settingsRepair: {
    restored: 'File pengaturan Anda rusak. Semuanya sudah dipulihkan dari salinannya.',
    begunAnew:
      'File pengaturan Anda rusak dan tidak ada salinannya: kartu dan login dimulai dari awal. File yang rusak tetap disimpan; dukungan bisa mencoba menyelamatkan isinya.',
  },
  license: {
    title: 'Kelvo Console',
  },
  components: {
    settingsKit: {
      round: 'Ronde & aturan',
      appearance: 'Tampilan',
      artStyle: 'Gaya visual',
      advanced: 'Pengaturan lanjutan',
    },
    roundControl: {
      start: 'Mulai',
      pause: 'Jeda',
      resume: 'Lanjutkan',
      reset: 'Reset',
      resetConfirm: 'Reset? Tekan lagi',
      settle: 'Akhiri lebih awal',
      unitMin: 'mnt',
      unitSec: 'dtk',
      unlimited: 'Tanpa batas',
      custom: 'Kustom',
      // The value is a string because the caller formats it, unit included: "60 mnt" gives "Di
      // luar batas, diubah menjadi 60 mnt". It must be the corrected value, not the one that was
      // typed.
      adjustedTo: (value: string) => `Di luar batas, diubah menjadi ${value}`,
    },
    pinButton: {
      pin: 'Taruh di Beranda',
      unpin: 'Hapus dari Beranda',
    },
    controlPanel: {
      phase: {
        preparing: 'Persiapan',
        running: 'Berjalan',
        paused: 'Dijeda',
        settling: 'Menghitung',
        ended: 'Ronde selesai',
      },
      endRound: 'Akhiri ronde ini',
      endRoundConfirm: 'Akhiri ronde? Tekan lagi',
      reset: 'Reset',
      resetConfirm: 'Reset? Tekan lagi',
      // The name goes in unchanged. There is no wording for a tie or for an empty name, which
      // would leave "Unggul: " with nothing after it, so the caller decides whether there is a
      // leader to announce.
      leading: (name: string) => `Unggul: ${name}`,
      countdownAria: 'Sisa waktu',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Game saat ini bukan PK, jadi pintasan tidak dikirim',
    hotkeyPkInProgress: 'Ronde PK ini belum selesai. Reset atau tunggu hasilnya sebelum memulai yang baru',
    sent: 'Terkirim',
    applied: 'Diterapkan',
    saved: 'Disimpan',
    copyFailed: 'Gagal menyalin',
    reset: 'Di-reset',
    imported: 'Diimpor',
    added: 'Ditambahkan',
    removed: 'Dihapus',
    updated: 'Diperbarui',
    actionFailed: 'Gagal. Coba lagi; periksa koneksi jika terus gagal',
    giftCatalogFetchFailed:
      'Katalog hadiah TikTok gagal diambil, jadi daftar bawaan yang tampil. Coba muat ulang nanti.',
    roomLeaseLost: 'Konsol lain mengambil alih ruang live ini — koneksi konsol ini dihentikan.',
    roomConnectSuperseded: 'Koneksi ini digantikan oleh yang lebih baru. Periksa status koneksi saat ini.',
    secureStorageUnavailable:
      'Gagal menyimpan dengan aman. Mulai ulang Kelvo lalu coba lagi. Jika terus gagal, hubungi dukungan.',
    notConnected: 'Belum terhubung — perintah tidak terkirim',
    cmdUncertain: 'Koneksi terputus — belum pasti berhasil; periksa overlay',
    cardLoadUncertain: 'Koneksi tidak stabil — kartu ini mungkin belum tayang; tekan "Tayangkan" lagi',
    pinned: 'Ditaruh di Beranda',
    unpinned: 'Dihapus dari Beranda',
    undo: 'Urungkan',
    restored: 'Dipulihkan',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Panel kerja — belum ada panel kontrol khusus',
    noWorkbenchHint:
      'Game ini tidak perlu kontrol tambahan: salin tautan widget-nya ke TikTok LIVE Studio dan gambarnya muncul otomatis.',
    interactOnlyHint: 'Game ini dijalankan di halaman "Interaksi Penonton".',
  },
  legal: {
    openSourceNotices: 'Lisensi sumber terbuka',
    openSourceNoticesFailed: 'File lisensi gagal dibuka. Pasang ulang konsol lalu coba lagi.',
  },
  homeBar: {
    save: 'Simpan ke Beranda',
    saving: 'Menyimpan…',
    savedOk: 'Sudah di Beranda',
    goHome: 'Kembali ke Beranda',
  },
  customize: {
    sectionTitle: 'Teks & tampilan di layar (bisa diubah)',
    blocksTitle: 'Bagian yang ditampilkan',
    restoreDefault: 'Reset',
    clearButton: 'Kosongkan',
    clearedPlaceholder: '(dikosongkan, tidak tampil)',
    restoreAll: 'Kembalikan semua ke bawaan',
    restored: 'Kembali ke teks bawaan',
    restoredAll: 'Semua teks kembali ke bawaan',
    // `vars` takes its type from `FrameTexts`. Inside the inner template the outer braces are
    // literal, so a variable named n that means "jumlah" is shown as "{n} = jumlah", the way the
    // streamer has to type it. Several are joined by commas before the closing remark. An empty
    // list would leave the sentence starting with a semicolon, so it needs at least one variable.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; di layar otomatis diganti dengan nilai aslinya.`,
    // For the names a and b the sentence opens with "{a}, {b}". It gives the reason along with the
    // rule: without these values viewers could not work out their chances.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} harus tetap ada — penonton perlu bisa menghitung peluangnya sendiri.`,
    docLink: 'Panduan lengkap',
    // The same rule cut down to a few words. It names the variables but leaves out the reason,
    // which the longer text above gives.
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} wajib ada`,
    // Says that the save was refused, so it fits only after the caller has really kept the text
    // from being stored. Passing just the variables that are absent or all required ones both
    // reads correctly.
    varsRequiredError: (names: readonly string[]) =>
      `Tidak disimpan: kolom ini harus memuat ${markers(names)}, kalau tidak angkanya hilang dari layar.`,
  },
  goal: {
    durationLabel: 'Durasi ronde',
    phaseEnded: 'Menghitung',
    // Starts with the same word as `phaseEnded`, so the label stays steady when the countdown is
    // added: 5 gives "Menghitung (5 dtk)". The number is not rounded here; a fraction such as 4.6
    // would appear as it is, so whole seconds should be passed.
    settlingIn: (seconds: number) => `Menghitung (${seconds} dtk)`,
  },
  configIssues: {
    banner: 'Lengkapi pengaturan bertanda merah di bawah.',
    notReadyHome: 'Game ini belum siap. Tekan "Ke pengaturan" untuk melengkapinya.',
    goToConfig: 'Ke pengaturan',
    duplicateGift: 'Hadiah ini sudah dipakai',
    pkMissingGift: 'Setiap tim perlu satu hadiah perwakilan',
    gauntletEmptySeat: 'Setiap kursi di panggung perlu diisi host',
    gauntletMissingGift: 'Setiap anggota perlu hadiah perwakilan',
    soloQueueEmpty: 'Tambahkan host ke antrean dulu',
    monopolySeats: 'Perlu minimal dua pemain',
    gridNoMembers: 'Tambahkan minimal satu slot',
    gridMissingGift: 'Setiap slot perlu hadiah perwakilan',
    noPrizes: 'Tambahkan minimal satu hadiah undian',
    triggerGiftMissing: 'Pilih hadiah pemicu',
    noTimer: 'Tambahkan timer dulu',
    giftCounterNoItems: 'Tambahkan minimal satu hadiah',
    blindBoxMissingGift: 'Setiap kotak perlu hadiah',
    blindBoxDuplicateGift: 'Setiap kotak perlu hadiah yang berbeda',
    pkDefaultHostNames: 'Nama host masih bawaan. Pilih host',
    pkDefaultHostNamesBanner:
      'Penonton masih melihat nama bawaan dan tidak tahu siapa yang ikut PK. Pilih host untuk setiap posisi bertanda merah di bawah.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Belum terhubung ke TikTok LIVE. Hadiah yang dikirim sekarang tidak dihitung. Periksa akun di bawah, lalu tekan Hubungkan.',
    liveEnded:
      'TikTok LIVE sebelumnya sudah berakhir dan koneksi berhenti otomatis. Hadiah yang dikirim sekarang tidak dihitung. Untuk LIVE baru, pastikan akunnya benar lalu tekan Hubungkan lagi.',
    waitTimeout:
      'Menunggu LIVE terlalu lama sehingga koneksi berhenti otomatis. Hadiah yang dikirim sekarang tidak dihitung. Setelah mulai siaran, periksa akun lalu tekan Hubungkan.',
    error:
      'Gagal terhubung ke TikTok LIVE. Hadiah yang dikirim sekarang tidak dihitung. Periksa akun di bawah, lalu tekan Hubungkan.',
    goConnect: 'Periksa akun',
  },
  storedHere: {
    diskFull: 'Disk penuh: perubahan ini tidak disimpan di komputer ini. Kosongkan ruang lalu coba lagi.',
    noCredential: 'Kredensial koneksi yang tersimpan tidak dapat dibaca, jadi konsol tidak terhubung.',
    openNewestAddress: 'Buka alamat terbaru yang tampil di terminal.',
    settingsNotRemembered:
      'Pengaturan widget terbaru tidak dapat disimpan di komputer ini. Mungkin ada teks atau daftar yang terlalu panjang.',
    // The count stands after a colon at the end, which lets one sentence serve every number: 2
    // ends in ": 2". Zero would still produce the complete message, so the caller should ask for
    // it only when at least one host was left out.
    hostsNotAdded: (n: number) =>
      `Host dari daftar tersimpan yang tidak dapat ditambahkan ke ruang ini: ${n}`,
  },
};
