import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    panelTitle: 'Kontrol — Pinball',
    panelHelpHint:
      'Saat gift memenuhi syarat, penonton menembakkan kelereng dengan nama mereka. Bobot hadiah menentukan hasil; animasi kelereng menunjukkan lubang yang menang. Tembakan uji tampil di widget tanpa masuk riwayat kemenangan.',
    enabledLabel: 'Aktifkan Pinball',
    triggerModeDiamondsHint:
      'Gift yang sudah dihitung dan mencapai ambang menembakkan satu kelereng. Gift yang lebih besar tetap sekali tembak.',
    triggerModeGiftHint: 'Setiap gift yang dipilih menembakkan satu kelereng; nilainya tidak berpengaruh.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 gift. Setiap gift menembakkan satu kelereng; combo 5 mengantrekan 5 tembakan.',
    noTriggerGiftsWarning: 'Pilih gift untuk menembakkan kelereng.',
    prizesTitle: 'Lubang hadiah',
    prizesHint:
      'Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
    prizesHintBySkin: {
      night_market:
        'Pasar Malam punya 7 jalur: hadiah disebar merata, dinomori dari kiri menurut urutan daftar, dengan jalur kosong di antaranya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
      grocery_shop:
        'Warung Pojok punya 5 lubang bernomor: hadiah 1 di lubang 1, hadiah 2 di lubang 2, dan seterusnya. Kelereng yang masuk lubang memenangkan hadiahnya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomor lubang.',
      arcade_lanes:
        'Jalur Arkade punya 7 jalur lampu: hadiah disebar merata, dinomori dari kiri menurut urutan daftar, dengan jalur kosong di antaranya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
    },
    prizeLabelPlaceholder: 'Nama hadiah (opsional)',
    idleTextHelpHint:
      'Tampil saat tidak ada yang bermain. Teks bawaan mengikuti pengaturan pemicu sampai kamu menulis sendiri. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    skinLabel: 'Papan: ',
    skinNames: {
      night_market: 'Pasar Malam',
      grocery_shop: 'Warung Pojok',
      arcade_lanes: 'Jalur Arkade',
    },
    slotCapHint: (n: number) => `Papan ini punya ${n} slot hadiah, jadi maksimal ${n} hadiah.`,
    slotOrderHint: 'Urutan daftar adalah nomor di papan. Nama pendek paling pas di keterangan di atas mesin.',
    prizeCountLabel: (n: number) => `${n} lubang hadiah`,
    holeLabel: (n: number) => `Lubang hadiah ${n}`,
    unnamedPrize: 'Lubang tanpa nama',
    launchTestButton: 'Tembakan uji',
    testNickname: 'Uji',
    launchSecondsLabel: 'Waktu kelereng (detik)',
    launchSecondsHelp: 'Waktu dari tembakan sampai lubang hadiah atau saluran samping.',
    revealSecondsLabel: 'Tampilan hasil (detik)',
    revealSecondsHelp: 'Berapa lama hasil tampil di layar sebelum tembakan berikutnya.',
  },
};
