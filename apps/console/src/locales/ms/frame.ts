/*
 * Supplies the Malay wording for the console's frame: navigation, connecting to a stream, round
 * controls, toasts, setup problems and storage errors. Most entries are fixed strings; those that
 * need a value are small pure functions that return a finished piece of text, so callers pass
 * values and never join sentence parts themselves. Messages about required text variables run the
 * names through markers, which keeps the brace spelling the same in all of them. The shape comes
 * from the zh-TW file through a type-only import, so that file decides which keys exist while none
 * of its texts are loaded from here.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * The annotation makes the compiler reject a key that FrameTexts doesn't know or a required one
 * that is left out, but it can't check the wording. Several sentences quote a button or page by
 * its label: "Sambung" is bottomBar.connect, "Ke tetapan" is configIssues.goToConfig and
 * "Interaksi Penonton" is nav.interact. These are plain copies, so renaming a label means
 * searching for its quoted form as well, or the hint sends the streamer to a button that isn't
 * there.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Kandungan baharu',
  },
  catalogSpecial: {
    badge: 'Istimewa',
    accessibleLabel: 'Gaya istimewa',
  },
  common: {
    partFailed: 'Bahagian ini tidak dapat dipaparkan buat masa ini. Yang lain berfungsi seperti biasa.',
    confirm: 'Sahkan',
    cancel: 'Batal',
    close: 'Tutup',
    save: 'Simpan',
    edit: 'Edit',
    add: 'Tambah',
    loading: 'Memuatkan...',
    scrollTabsLeft: 'Tatal tab ke kiri',
    scrollTabsRight: 'Tatal tab ke kanan',
    removeConfirm: 'Alih keluar?',
    noneYet: '(belum ada)',
    // The leading space is part of the result, so it can be attached straight to the word before
    // it: 3 gives " (3)". Nothing is left out for small or blank values: 0 gives " (0)" and an
    // empty string gives " ()", so a caller that wants no suffix must not call it.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Navigasi utama',
    home: 'Laman Utama',
    roster: 'Senarai Hos',
    scoring: 'Permainan Skor',
    interact: 'Interaksi Penonton',
    report: 'Laporan Data',
    copyLinks: 'Pautan Widget',
    settings: 'Tetapan',
  },
  shell: {
    themeLabel: 'Tema warna',
    themeLight: 'Studio (cerah)',
    themeDark: 'Bilik kawalan (gelap)',
    themeHint: 'Hanya mengubah rupa konsol. Penonton tidak nampak perbezaannya.',
    endLive: 'Hentikan sambungan',
    remaining: 'Baki',
    currentFocus: 'Semasa',
    roundDiamonds: 'Berlian pusingan ini',
    sessionDiamonds: 'Berlian siaran ini',
    connected: 'Disambungkan',
    disconnected: 'Tidak disambungkan',
    connectionStoppedToast:
      'Penerimaan data dihentikan. Untuk menamatkan siaran TikTok, pergi ke LIVE Studio.',
    endLiveConfirm: 'Hentikan sambungan?',
    attachedToast: (handle: string) => `Disambungkan ke siaran @${handle} — tekan "Mula" untuk mula mengira`,
    // Takes the bare handle too, as the @ is written here. Unlike attachedToast it asks for no
    // button press: it says that counting carries on once the room is connected, so it suits only
    // a reconnect that resumes by itself.
    autoReconnectToast: (handle: string) =>
      `Menyambung semula ke @${handle} secara automatik — pengiraan diteruskan selepas bilik siaran disambungkan`,
  },
  bottomBar: {
    recent: 'Terkini',
    tiktokAccountPlaceholder: 'Akaun TikTok',
    disconnect: 'Putuskan Sambungan',
    connect: 'Sambung',
    connecting: 'Menyambung...',
    connectPreparing: 'Sedang menyambung...',
    connectRetryHint:
      'Perkhidmatan tidak dapat dihubungi; mencuba lagi secara automatik. Jika terus gagal, semak status sambungan di Tetapan',
    waitingForLive: 'Menunggu siaran bermula',
    errorUserNotFound: 'Akaun TikTok tidak ditemui — semak ejaan dan sambung sekali lagi',
    errorGeneric: 'Sambungan gagal. Sila cuba lagi kemudian.',
    hintUserOffline:
      'Sediakan permainan dahulu, kemudian mula bersiaran di TikTok; mod siaran dibuka secara automatik selepas disambungkan',
    hintUserOfflineLiveMode:
      'Menunggu anda bersiaran semula; sambungan dibuat secara automatik apabila siaran bermula',
    hintLiveEnded: 'Siaran telah tamat. Selepas mula bersiaran, tekan Sambung',
    hintWaitTimeout:
      'Sambungan lepas dihentikan sebelum anda bersiaran. Selepas mula bersiaran, tekan "Sambung"',
    cancelConnect: 'Batalkan sambungan',
  },
  connectConfirm: {
    title: 'Sahkan Sambungan',
    checking: 'Mencari akaun…',
    confirmQuestion: 'Sambung ke bilik langsung ini?',
    notFound: 'Akaun tidak ditemui — mungkin tersalah eja atau akaun itu tidak wujud',
    fetchFailed:
      'Profil akaun ini tidak dapat dimuatkan buat masa ini — akaun mungkin tiada masalah, anda masih boleh menyambung',
    connect: 'Sambung',
    connectAnyway: 'Sambung Juga',
  },
  settingsRepair: {
    restored: 'Fail tetapan anda rosak. Semuanya telah dipulihkan daripada salinannya.',
    begunAnew:
      'Fail tetapan anda rosak dan tiada salinan: kad dan log masuk bermula dari awal. Fail yang rosak masih disimpan; sokongan boleh cuba menyelamatkan isinya.',
  },
  license: {
    title: 'Kelvo Console',
  },
  components: {
    settingsKit: {
      round: 'Pusingan & peraturan',
      appearance: 'Rupa',
      artStyle: 'Gaya seni',
      advanced: 'Tetapan lanjutan',
    },
    roundControl: {
      start: 'Mula',
      pause: 'Jeda',
      resume: 'Sambung',
      reset: 'Tetapan Semula',
      resetConfirm: 'Set semula? Tekan lagi',
      settle: 'Selesaikan Awal',
      unitMin: 'minit',
      unitSec: 'saat',
      unlimited: 'Tiada had',
      custom: 'Tersuai',
      // The value arrives as finished text and is shown untouched, so any unit or number
      // formatting belongs to the caller. "60" gives "Di luar julat, ditukar kepada 60", which
      // tells the streamer what their entry was replaced with.
      adjustedTo: (value: string) => `Di luar julat, ditukar kepada ${value}`,
    },
    pinButton: {
      pin: 'Letak di Laman Utama',
      unpin: 'Alih Keluar daripada Laman Utama',
    },
    controlPanel: {
      phase: {
        preparing: 'Bersedia',
        running: 'Sedang berjalan',
        paused: 'Dijeda',
        settling: 'Mengira',
        ended: 'Pusingan tamat',
      },
      endRound: 'Tamatkan pusingan ini',
      endRoundConfirm: 'Tamatkan? Tekan lagi',
      reset: 'Set semula',
      resetConfirm: 'Set semula? Tekan lagi',
      // The name comes last, after the colon, so a long one pushes no other words along. It isn't
      // shortened or checked; an empty name would leave the label ending in its colon.
      leading: (name: string) => `Mendahului: ${name}`,
      countdownAria: 'Baki masa',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Permainan semasa bukan PK, jadi pintasan tidak dihantar',
    hotkeyPkInProgress:
      'Pusingan PK ini belum tamat. Set semula atau tunggu kiraannya selesai sebelum memulakan yang baharu',
    sent: 'Dihantar',
    applied: 'Digunakan',
    saved: 'Disimpan',
    copyFailed: 'Gagal disalin',
    reset: 'Diset semula',
    imported: 'Diimport',
    added: 'Ditambah',
    removed: 'Dialih keluar',
    updated: 'Dikemas kini',
    actionFailed: 'Tindakan gagal — cuba lagi; semak sambungan anda jika terus gagal',
    giftCatalogFetchFailed:
      'Katalog hadiah TikTok tidak dapat diambil — senarai terbina dalam dipaparkan. Cuba muat semula nanti.',
    roomLeaseLost: 'Konsol lain telah mengambil alih bilik langsung ini — sambungan konsol ini dihentikan.',
    roomConnectSuperseded:
      'Sambungan ini telah diganti oleh sambungan yang lebih baharu. Semak status sambungan semasa.',
    secureStorageUnavailable:
      'Tidak dapat disimpan dengan selamat. Mulakan semula Kelvo dan cuba lagi. Jika terus gagal, hubungi sokongan.',
    notConnected: 'Tidak disambungkan — arahan tidak dihantar',
    cmdUncertain: 'Sambungan terputus — tidak pasti sama ada ini berkuat kuasa; semak overlay',
    cardLoadUncertain:
      'Sambungan tidak stabil — kad ini mungkin belum disiarkan; tekan "Siarkan" sekali lagi',
    pinned: 'Diletak di Laman Utama',
    unpinned: 'Dialih keluar daripada Laman Utama',
    undo: 'Buat asal',
    restored: 'Dipulihkan',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Meja kerja — Belum ada panel kawalan khas',
    noWorkbenchHint:
      'Permainan ini tidak perlukan kawalan tambahan: salin pautan widgetnya ke TikTok LIVE Studio dan skrinnya muncul secara automatik.',
    interactOnlyHint: 'Permainan ini dikendalikan di halaman "Interaksi Penonton".',
  },
  legal: {
    openSourceNotices: 'Notis sumber terbuka',
    openSourceNoticesFailed: 'Fail notis tidak dapat dibuka. Pasang semula konsol dan cuba lagi.',
  },
  homeBar: {
    save: 'Simpan ke Laman Utama',
    saving: 'Menyimpan…',
    savedOk: 'Sudah di Laman Utama',
    goHome: 'Ke Laman Utama',
  },
  customize: {
    sectionTitle: 'Teks & paparan pada skrin (boleh disesuaikan)',
    blocksTitle: 'Bahagian untuk dipaparkan',
    restoreDefault: 'Set semula',
    clearButton: 'Kosongkan',
    clearedPlaceholder: '(dikosongkan, tidak dipaparkan)',
    restoreAll: 'Set semula semua kepada lalai',
    restored: 'Dikembalikan kepada teks lalai',
    restoredAll: 'Semua teks dikembalikan kepada lalai',
    // Takes pairs rather than bare names, because each variable is explained as well as listed;
    // that's why it builds the braces itself instead of calling markers. A pair of name "n" and
    // means "jumlah" gives "{n} = jumlah", pairs are joined with commas, and the closing words
    // follow a semicolon. It expects at least one pair, since the sentence is built around the
    // list.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; diganti dengan nilai sebenar pada skrin.`,
    // Gives the reason along with the rule: viewers must be able to work out their own chances.
    // For the names "a" and "b", markers yields "{a}, {b}", exactly what has to remain in the
    // text. Pass names without braces, or they show up doubled.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} mesti dikekalkan — penonton perlu dapat mengira peluang mereka sendiri.`,
    docLink: 'Panduan penuh',
    // The same rule cut down to a label: the single name "a" gives "⚠ {a} diperlukan". It leaves
    // out the reason, which only the longer varsRequired states.
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} diperlukan`,
    // Worded for a save that was refused: it opens by saying that nothing was stored, then names
    // the variables to keep. Passing just the missing names or the full required list both read
    // correctly, as the sentence only says that the field must keep them.
    varsRequiredError: (names: readonly string[]) =>
      `Tidak disimpan: medan ini mesti mengekalkan ${markers(names)}, jika tidak nombornya hilang daripada skrin.`,
  },
  goal: {
    durationLabel: 'Tempoh pusingan',
    phaseEnded: 'Mengira',
    // Starts with the same word as phaseEnded, so the label keeps its wording when a countdown is
    // added: 5 gives "Mengira (5 s)". The number isn't rounded here, so 4.6 would appear as 4.6;
    // pass whole seconds.
    settlingIn: (seconds: number) => `Mengira (${seconds} s)`,
  },
  configIssues: {
    banner: 'Lengkapkan tetapan bertanda merah di bawah.',
    notReadyHome: 'Permainan ini belum disediakan. Tekan "Ke tetapan" untuk melengkapkannya.',
    goToConfig: 'Ke tetapan',
    duplicateGift: 'Hadiah ini sudah digunakan',
    pkMissingGift: 'Setiap pasukan memerlukan satu hadiah wakil',
    gauntletEmptySeat: 'Setiap tempat duduk di pentas memerlukan hos',
    gauntletMissingGift: 'Setiap ahli memerlukan hadiah wakil',
    soloQueueEmpty: 'Tambah hos ke barisan dahulu',
    monopolySeats: 'Sekurang-kurangnya dua pemain diperlukan',
    gridNoMembers: 'Tambah sekurang-kurangnya satu petak',
    gridMissingGift: 'Setiap petak memerlukan hadiah wakil',
    noPrizes: 'Tambah sekurang-kurangnya satu ganjaran',
    triggerGiftMissing: 'Pilih hadiah pencetus',
    noTimer: 'Tambah pemasa dahulu',
    giftCounterNoItems: 'Tambah sekurang-kurangnya satu hadiah',
    blindBoxMissingGift: 'Setiap kotak memerlukan hadiah',
    blindBoxDuplicateGift: 'Setiap kotak memerlukan hadiah yang berbeza',
    pkDefaultHostNames: 'Nama hos masih nama lalai. Pilih hos',
    pkDefaultHostNamesBanner:
      'Penonton masih melihat nama lalai dan tidak tahu siapa yang ber-PK. Pilih hos untuk setiap tempat bertanda merah di bawah.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Belum disambungkan ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan "Sambung".',
    liveEnded:
      'TikTok LIVE sebelumnya telah tamat dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Untuk LIVE baharu, pastikan akaun yang bersiaran betul dan tekan "Sambung" sekali lagi.',
    waitTimeout:
      'Menunggu LIVE terlalu lama dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Selepas mula bersiaran, semak akaun dan tekan "Sambung".',
    error:
      'Gagal menyambung ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan "Sambung".',
    goConnect: 'Semak akaun',
  },
  storedHere: {
    diskFull: 'Cakera penuh: perubahan ini tidak disimpan pada komputer ini. Kosongkan ruang dan cuba lagi.',
    noCredential: 'Bukti kelayakan sambungan yang disimpan tidak dapat dibaca, jadi konsol tidak menyambung.',
    openNewestAddress: 'Buka alamat terkini yang dipaparkan di terminal.',
    settingsNotRemembered:
      'Tetapan widget terkini tidak dapat disimpan pada komputer ini. Mungkin ada teks atau senarai yang terlalu panjang.',
    // The count stands after a colon at the end, so the sentence needs no separate wording for one
    // host or many: 3 ends it with ": 3". Zero would still produce a message, so it should be
    // asked for only when some host was left out.
    hostsNotAdded: (n: number) =>
      `Hos daripada senarai tersimpan yang tidak dapat ditambah ke bilik ini: ${n}`,
  },
};
