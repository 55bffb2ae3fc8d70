import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    panelTitle: 'Kawalan — Pinball',
    panelHelpHint:
      'Apabila hadiah memenuhi syarat, penonton melancarkan guli dengan nama mereka. Pemberat ganjaran menentukan keputusan; animasi guli mendedahkan lubang yang menang. Lancaran ujian muncul pada widget tanpa masuk ke sejarah kemenangan.',
    enabledLabel: 'Aktifkan Pinball',
    triggerModeDiamondsHint:
      'Hadiah yang telah dikira dan mencapai ambang melancarkan sebiji guli. Hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHint: 'Setiap hadiah yang dipilih melancarkan sebiji guli; nilainya tidak penting.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah. Setiap hadiah melancarkan sebiji guli; kombo 5 beratur untuk 5 lancaran.',
    noTriggerGiftsWarning: 'Pilih hadiah untuk melancarkan guli.',
    prizesTitle: 'Lubang ganjaran',
    prizesHint:
      'Pemberat menentukan peluang setiap keputusan; animasi tidak mengubahnya. Nama kosong memaparkan nombor.',
    prizesHintBySkin: {
      night_market:
        'Pasar Malam ada 7 lorong: ganjaran disebarkan sama rata, dinomborkan dari kiri mengikut senarai, dengan lorong kosong di antaranya. Pemberat menentukan peluang setiap keputusan; animasi tidak mengubahnya. Nama kosong memaparkan nombor.',
      grocery_shop:
        'Kedai Runcit ada 5 lubang bernombor: ganjaran 1 di lubang 1, ganjaran 2 di lubang 2, dan seterusnya. Guli yang masuk ke lubang memenangi ganjarannya. Pemberat menentukan peluang setiap keputusan; animasi tidak mengubahnya. Nama kosong memaparkan nombor lubang.',
      arcade_lanes:
        'Lorong Arked ada 7 lorong lampu: ganjaran disebarkan sama rata, dinomborkan dari kiri mengikut senarai, dengan lorong kosong di antaranya. Pemberat menentukan peluang setiap keputusan; animasi tidak mengubahnya. Nama kosong memaparkan nombor.',
    },
    prizeLabelPlaceholder: 'Nama ganjaran (pilihan)',
    idleTextHelpHint:
      'Dipaparkan semasa tiada sesiapa bermain. Teks asal mengikut tetapan pencetus sehingga anda menulis sendiri. Nyahtanda "Papar" untuk menyembunyikannya.',
    skinLabel: 'Papan: ',
    skinNames: {
      night_market: 'Pasar Malam',
      grocery_shop: 'Kedai Runcit',
      arcade_lanes: 'Lorong Arked',
    },
    slotCapHint: (n: number) => `Papan ini ada ${n} slot ganjaran, jadi paling banyak ${n} ganjaran.`,
    slotOrderHint:
      'Susunan senarai ialah nombor pada papan. Nama pendek paling muat pada petunjuk di atas mesin.',
    prizeCountLabel: (n: number) => `${n} lubang ganjaran`,
    holeLabel: (n: number) => `Lubang ganjaran ${n}`,
    unnamedPrize: 'Lubang tanpa nama',
    launchTestButton: 'Lancaran ujian',
    testNickname: 'Ujian',
    launchSecondsLabel: 'Perjalanan guli (saat)',
    launchSecondsHelp: 'Masa dari lancaran hingga lubang ganjaran atau longkang sisi.',
    revealSecondsLabel: 'Paparan keputusan (saat)',
    revealSecondsHelp: 'Berapa lama keputusan kekal di skrin sebelum lancaran seterusnya.',
  },
};
