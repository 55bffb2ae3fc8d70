import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: 'Lengkapkan tetapan bertanda merah di bawah.',
    notReadyHome: 'Permainan ini belum disediakan. Tekan “Ke tetapan” untuk melengkapkannya.',
    goToConfig: 'Ke tetapan',
    duplicateGift: 'Hadiah ini sudah digunakan',
    pkMissingGift: 'Setiap pasukan memerlukan satu hadiah wakil',
    gauntletEmptySeat: 'Setiap tempat duduk di pentas memerlukan hos',
    gauntletMissingGift: 'Setiap ahli memerlukan hadiah wakil',
    soloQueueEmpty: 'Tambah hos ke barisan dahulu',
    monopolySeats: 'Sekurang-kurangnya dua pemain diperlukan',
    gridNoMembers: 'Tambah sekurang-kurangnya satu petak undian',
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
      'Belum disambungkan ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan Sambung.',
    liveEnded:
      'TikTok LIVE sebelumnya telah tamat dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Untuk LIVE baharu, pastikan akaun yang bersiaran betul dan tekan Sambung sekali lagi.',
    waitTimeout:
      'Menunggu LIVE terlalu lama dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Selepas mula bersiaran, semak akaun dan tekan Sambung.',
    error:
      'Gagal menyambung ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan Sambung.',
    goConnect: 'Semak akaun',
  },
  storedHere: {
    diskFull: 'Cakera penuh: perubahan ini tidak disimpan pada komputer ini. Kosongkan ruang dan cuba lagi.',
    noCredential: 'Kelayakan sambungan yang disimpan tidak dapat dibaca, jadi konsol tidak menyambung.',
    settingsNotRemembered:
      'Tetapan widget terkini tidak dapat disimpan pada komputer ini. Mungkin ada teks atau senarai yang terlalu panjang.',
    hostsNotAdded: (n: number) =>
      `Hos daripada senarai tersimpan yang tidak dapat ditambah ke bilik ini: ${n}`,
  },
};
