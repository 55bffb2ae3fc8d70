import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: 'Lengkapi pengaturan bertanda merah di bawah.',
    notReadyHome: 'Game ini belum siap. Tekan “Ke pengaturan” untuk melengkapinya.',
    goToConfig: 'Ke pengaturan',
    duplicateGift: 'Hadiah ini sudah dipakai',
    pkMissingGift: 'Setiap tim perlu satu hadiah perwakilan',
    gauntletEmptySeat: 'Setiap kursi di panggung perlu diisi host',
    gauntletMissingGift: 'Setiap anggota perlu hadiah perwakilan',
    soloQueueEmpty: 'Tambahkan host ke antrean dulu',
    monopolySeats: 'Perlu minimal dua pemain',
    gridNoMembers: 'Tambahkan minimal satu kartu pemungutan suara',
    gridMissingGift: 'Setiap kartu perlu hadiah perwakilan',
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
    settingsNotRemembered:
      'Pengaturan widget terbaru tidak dapat disimpan di komputer ini. Mungkin ada teks atau daftar yang terlalu panjang.',
    hostsNotAdded: (n: number) =>
      `Host dari daftar tersimpan yang tidak dapat ditambahkan ke ruang ini: ${n}`,
  },
};
