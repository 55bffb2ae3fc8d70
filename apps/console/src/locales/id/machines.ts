/*
 * Provides the Indonesian wording for the draw games that viewers set off with gifts: slot
 * machine, fishing, claw machine, gacha, bingo and pinball. Each game has its own block of labels,
 * hints and skin names, and entries that depend on a number or a formatted value are small
 * functions returning the finished sentence. Draws, limits and saving happen elsewhere; the texts
 * merely describe them, so a limit written in a hint has to agree with the code that applies it.
 * Name lists are read by position, which makes their order part of their meaning.
 */
import { lettersInPlaceOf } from '../letters';
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  'Bintang',
  'Mikrofon',
  'Kotak hadiah',
  'Hati',
  'Trofi',
  'Mahkota',
  'Headphone',
  'Maskot',
];

/**
 * Each list of fish or toy names has eight entries, as many as the largest number of prizes the
 * hints allow, and runs from common to rare; the hints say that later prizes are rarer, so sorting
 * a list would break that. `comic_engine` and `graffiti_creature` point to the same toy array, so
 * a change to it shows in both skins. Quoted words repeat labels: "Tampilkan" is
 * `idleTextEnabledLabel`, "Zonk" is `missRowLabel`, and "Jaring robek" is `missKinds.net_torn`.
 * They have to change together.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Kontrol — Mesin Slot',
    panelHelpHint:
      'Saat pemicu terpenuhi, mesin slot berputar sekali dan hasilnya muncul. Atur pemicu, hadiah undian, dan tampilan di halaman Interaksi Penonton; panel ini menampilkan skin saat ini dan riwayat kemenangan.',
    enabledLabel: 'Aktifkan Mesin Slot',
    thresholdLabel: 'Ambang pemicu (diamond)',
    triggerModeLabel: 'Dipicu oleh',
    triggerModeDiamonds: 'Jumlah diamond',
    triggerModeGift: 'Hadiah tertentu',
    triggerModeDiamondsHint:
      'Berputar sekali saat satu hadiah mencapai ambang setelah combo selesai — hadiah lebih besar tetap satu putaran.',
    triggerModeGiftHint:
      'Hanya hadiah yang Anda pilih yang dihitung. Satu hadiah = satu putaran, berapa pun harganya.',
    triggerGiftsLabel: 'Hadiah pemicu',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket satu putaran. Satu hadiah memutar sekali, combo 5 mengantrekan 5 putaran — nilai diamondnya tidak berpengaruh.',
    // The button doubles as a status: with 3 gifts chosen it reads "3 dipilih ▾", and with none it
    // invites the streamer to choose. The test is `n > 0`, so 0 never appears as a count. The
    // arrow belongs to both texts, which keeps the button recognisable as a menu in either state.
    // The limit of 8 stated in `triggerGiftsHelpHint` is not checked here.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} dipilih ▾` : 'Pilih hadiah ▾'),
    removeGift: 'Hapus',
    noTriggerGiftsWarning: 'Belum ada hadiah yang dipilih — mesin tidak akan berputar.',
    // Makes a label out of nothing but the gift's id, so "123" becomes "#123". The id is a string
    // and is not parsed, so leading zeros and ids too long for an exact JavaScript number survive
    // unchanged. The mark in front lets the streamer tell an id from an ordinary gift name. An
    // empty id would leave the mark alone.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Skin saat ini:',
    // Indonesian nouns do not change with the number, so this one pattern serves every count: 3
    // gives "3 gulungan" and 1 gives "1 gulungan". That is why the functions in this file carry no
    // separate singular form, unlike languages that need one. The count describes the skin and is
    // passed in by the caller; the skin names below do not contain it.
    skinReelsLabel: (n: number) => `${n} gulungan`,
    skinNames: {
      casino_classic: 'Kasino Klasik',
      night_market_gacha: 'Slot Pasar Malam',
      cyber_neon: 'Neon Siber',
      dragon_palace_aquarium: 'Akuarium Istana Naga',
      pixel_arcade: 'Arkade Piksel',
    },
    // "Hadiah" by itself usually means the gift a viewer sends, while "hadiah undian" is the prize
    // that can be drawn. Keeping the longer term here prevents "5 hadiah undian" from being read
    // as five gifts received. `prizesHint` says that the limit of 8 leaves out "Zonk", so a count
    // meant to be compared with that limit should leave out the losing row as well.
    prizeCountLabel: (n: number) => `${n} hadiah undian`,
    prizesTitle: 'Daftar hadiah undian',
    prizesHint:
      'Maksimal 8 (di luar "Zonk"); simbolnya dipasang otomatis. "Zonk" selalu di akhir daftar — hanya bobotnya yang bisa diubah.',
    colWeight: 'Bobot',
    decreaseWeightTitle: 'Turunkan bobot',
    increaseWeightTitle: 'Naikkan bobot',
    distHint: 'Peluang tiap hadiah undian',
    distTotal: 'Total',
    prizeLabelPlaceholder: 'Nama hadiah undian',
    removePrize: 'Hapus',
    missRowLabel: 'Zonk',
    addPrize: 'Tambah hadiah',
    prizesBlankLabelHint:
      'Ada hadiah undian yang belum diberi nama. Perubahan tersimpan otomatis setelah diisi.',
    // States the limit in raw characters, exactly as passed: 20 gives "lebih dari 20 karakter". It
    // must be the same limit that blocks saving, since the sentence promises that the changes are
    // stored by themselves once the name is short enough. It speaks of the list as a whole and
    // does not say which name is too long; `prizeLabelTooLongRow` does that beside the row.
    prizesLongLabelHint: (max: number) =>
      `Ada nama hadiah undian yang lebih dari ${max} karakter. Perubahan tersimpan otomatis setelah dipendekkan.`,
    // Tells how much of a name fits on screen, which depends on how many prizes share the space,
    // so both numbers appear. `chars` passes through `lettersInPlaceOf` before it is shown,
    // whereas `prizes` is printed as it is. Being two plain numbers, they can be swapped without a
    // type error: the prize count comes first. This is about display only: a longer name is still
    // accepted, but viewers see just its beginning. "Sekitar" marks the figure as approximate.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `Dengan ${prizes} hadiah undian, nama hingga sekitar ${lettersInPlaceOf(chars)} huruf tampil penuh; dari nama yang lebih panjang hanya awalnya yang tampil.`,
    // The companion to the hint above for a name that does get cut. It uses the same conversion,
    // so for equal `chars` both hints name the same number of letters; dropping `lettersInPlaceOf`
    // from one of them could make the two disagree. The prize count is left out because the
    // message concerns what remains visible of a name, not why the space is limited.
    clawLabelCutHint: (chars: number) =>
      `Di layar hanya sekitar ${lettersInPlaceOf(chars)} huruf pertama yang tampil.`,
    // Marks the single row that breaks the limit, while `prizesLongLabelHint` explains the effect
    // on saving. Both should be given the same `max`, otherwise the row and the list would state
    // different limits. As there, the number is the actual character limit and is not turned into
    // letters, because it describes what may be stored and not what fits on screen.
    prizeLabelTooLongRow: (max: number) => `Lebih dari ${max} karakter. Pendekkan yang ini.`,
    prizesZeroWeightHint:
      'Semua bobot 0, jadi tidak ada yang bisa terpilih. Naikkan minimal satu di atas 0 untuk menyimpan.',
    missTextLabel: 'Teks zonk',
    idleTextLabel: 'Ajakan saat menunggu',
    idleTextEnabledLabel: 'Tampilkan',
    idleTextHelpHint:
      'Selama tidak ada yang memutar, baris ini tampil di bawah mesin slot untuk memberi tahu penonton harus mengirim apa.\nSebelum Anda menulis sendiri, teksnya ikut berubah saat ambang atau pemicu diganti. Setelah ditulis sendiri, teksnya tetap seperti yang Anda tulis. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    historyTitle: 'Riwayat kemenangan',
    historyEmpty: 'Belum ada yang menang',
    historyClear: 'Hapus riwayat',
    historyClearConfirm: 'Yakin hapus? Riwayat kemenangan akan dikosongkan',
    historyColTime: 'Waktu',
    historyColNickname: 'Nama',
    historyColGift: 'Hadiah',
    historyColPrize: 'Hadiah undian',
  },
  fishing: {
    tiersTitle: 'Tingkat pancing',
    tiersHintDiamonds:
      'Satu hadiah (seluruh combo, setelah selesai) masuk ke satu tingkat menurut total diamondnya dan melempar sekali dengan alat tingkat itu; hadiah lebih besar tetap satu lemparan, bukan satu per ambang. Peluang menang = peluang di daftar hadiah undian di bawah × pengali tingkat itu.',
    tiersHintGift:
      'Pilih hadiah untuk tiap tingkat (total maksimal 8). Mengirim hadiah itu berarti melempar dengan alat tingkatnya; n hadiah = n lemparan, nilainya tidak berpengaruh. Satu hadiah hanya bisa di satu tingkat; memilihnya di tingkat lain akan memindahkannya. Peluang menang = peluang di daftar hadiah undian di bawah × pengali tingkat itu.',
    // Levels are counted from 1, as in the explanation of the multiplier below, which calls the
    // base level "tingkat 1"; an array index therefore needs 1 added. Index 0 becomes "Tingkat 1"
    // and index 2 becomes "Tingkat 3". The result is ordinary text that can serve as a name, which
    // matters because `tiersBlankNameHint` says that a level without a name keeps the changes from
    // being saved. The claw and gacha blocks hold no such entry of their own.
    tierDefaultName: (n: number) => `Tingkat ${n}`,
    tierNameLabel: 'Nama',
    tierToolLabel: 'Alat',
    tierThresholdLabel: 'Ambang (diamond)',
    addTier: 'Tambah tingkat',
    removeTier: 'Hapus tingkat ini',
    toolNames: {
      rod: 'Joran biasa',
      net: 'Jaring',
      silver_rod: 'Joran perak',
      golden_rod: 'Joran emas',
      diamond_rod: 'Joran berlian',
      legendary_rod: 'Joran legendaris',
    },
    tierGiftsLabel: 'Hadiah:',
    tierPickGifts: 'Pilih hadiah',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang suatu tingkat melempar sekali dengan alat tingkat itu; hadiah lebih besar tetap satu lemparan.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah per tingkat; mengirim salah satunya berarti melempar dengan alat tingkat itu. Satu lemparan per hadiah, berapa pun harganya.',
    tiersBlankNameHint: 'Ada tingkat yang belum diberi nama. Tersimpan otomatis setelah diisi',
    tiersThresholdHint:
      'Ambang harus bilangan bulat 1 sampai 100000, dan tiap tingkat lebih tinggi dari sebelumnya. Tersimpan otomatis setelah diperbaiki',
    tierMultiplierLabel: 'Peluang menang',
    tiersMultiplierHint:
      'Pengali harus angka 0 sampai 100 (maksimal dua desimal); tersimpan otomatis setelah diperbaiki',
    tierMultiplierExplain:
      'Peluang menang tingkat 1 dihitung dari daftar hadiah undian di bawah (semua selain "Zonk"); tingkat lain adalah kelipatannya, maksimal 100%.',
    // Does no arithmetic: the caller works out both percentages and formats them, without the
    // percent sign, which the text adds. Strings allow the decimal comma that Indonesian uses, so
    // "12,5" and "25" give "tingkat 1 sekarang 12,5%, jadi ×2 adalah 25%". Because the explanation
    // above caps a level at 100%, a base of 60 should come with "100" as its double and not "120";
    // otherwise the example would contradict the rule it illustrates.
    tierMultiplierExample: (base: string, doubled: string) =>
      `Misalnya, tingkat 1 sekarang ${base}%, jadi ×2 adalah ${doubled}%.`,
    // Shows the outcome of base chance times multiplier, already calculated and formatted by the
    // caller: a base of 12% with multiplier 2 arrives as "24" and reads "= 24%". When the product
    // passes the limit, as with 40% times 3, the caller passes "100" and can append
    // `tierRateCappedSuffix`. That suffix brings its own leading space, so the two join directly
    // into "= 100% (maks.)". The equals sign lets the text follow straight after the multiplier.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (maks.)',
    missesTitle: 'Hasil zonk',
    hiddenFishLabelPlaceholder: 'Nama hadiah undian (opsional, kosongkan untuk menampilkan ikannya saja)',
    hiddenFishHint:
      'Bisa tertangkap di semua tingkat. Tangkapan pertama di siaran ini dirayakan khusus, dan tempatnya di koleksi tetap menyala sampai Anda menghapus riwayat.',
    hiddenFishName: 'Ikan rahasia',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Tangkapan rahasia',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Ikan lele',
      night_market_goldfish: 'Ikan mas koki ranchu',
      deep_sea: 'Anglerfish',
      koi_garden: 'Koi naga putih',
      ice_fishing: 'Ikan kristal es',
      shrimp_pond: 'Kepiting',
    },
    panelTitle: 'Kontrol — Memancing',
    panelHelpHint:
      'Saat pemicu terpenuhi, kail dilempar dan tangkapannya muncul. Atur pemicu, hadiah undian, dan tampilan di halaman Interaksi Penonton; panel ini menampilkan skin saat ini dan riwayat kemenangan.',
    enabledLabel: 'Aktifkan Memancing',
    triggerModeDiamondsHint:
      'Melempar sekali saat satu hadiah mencapai ambang setelah combo selesai — hadiah lebih besar tetap satu lemparan.',
    triggerModeGiftHint:
      'Hanya hadiah yang Anda pilih yang dihitung. Satu hadiah = satu lemparan, berapa pun harganya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket satu lemparan. Satu hadiah melempar sekali, combo 5 mengantrekan 5 lemparan — nilai diamondnya tidak berpengaruh.',
    noTriggerGiftsWarning: 'Belum ada hadiah yang dipilih — kiriman penonton belum bisa melempar kail.',
    prizesHint:
      'Maksimal 8 hadiah undian (di luar "Zonk"). Tiap hadiah undian mendapat satu ikan; makin ke belakang makin langka, dan yang terakhir ikan emas. "Zonk" selalu terakhir dan hanya bobotnya yang bisa diubah; centang hasil zonk di bawah.',
    idleTextHelpHint:
      'Selama tidak ada yang memancing, baris ini tampil di bawah layar untuk memberi tahu penonton harus mengirim apa.\nSebelum Anda menulis sendiri, teksnya ikut berubah saat ambang atau pemicu diganti. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    prizeLabelBlankPlaceholder: 'Nama hadiah undian (opsional: kosongkan untuk menampilkan ikannya saja)',
    unnamedPrize: '(Tanpa nama)',
    showBackgroundLabel: 'Tampilkan latar',
    showBackgroundHint:
      'Hapus centang untuk menyisakan air dan wadahnya saja (baskom, kolam, atau lubang es), sehingga siaran Anda terlihat di bagian lain. Baris hadiah undian di bawah tetap tampil.',
    castSecondsLabel: 'Lama animasi lemparan',
    castSecondsHelp:
      'Waktu dari kail dilempar (atau jaring dicelupkan) sampai tangkapan naik, 1–10 detik. Berlaku mulai lemparan berikutnya; yang sedang diputar tidak berubah.',
    revealSecondsLabel: 'Lama tampil hasil menang',
    revealSecondsHelp:
      'Berapa lama tangkapan yang menang tampil di layar, 1–15 detik. Penonton berikutnya di antrean menunggu sampai selesai. Zonk tidak ditahan.',
    secondsSuffix: 'dtk',
    // Reports a duration after it was corrected. For 2.5 seconds within 1 to 10 it reads "Diubah
    // menjadi 2,5 dtk (1–10 dtk, per 0,5 dtk)". The value is a string so that the caller can write
    // the decimal comma, while `min` and `max` are inserted as raw numbers and look right only
    // when whole. The step of 0.5 is fixed in the sentence, so it must match the rounding applied
    // to the input. The ranges are also written out in the help texts, 1–10 for the cast and 1–15
    // for the result, and have to change with the limits.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `Diubah menjadi ${value} dtk (${min}–${max} dtk, per 0,5 dtk)`,
    fishLabel: 'Ikan',
    missesHint:
      'Centang yang bisa terjadi saat zonk; tiap lemparan memilih salah satunya secara acak. Teks di kanan adalah kalimat hasilnya. Minimal satu harus tetap dicentang. Pilihannya tergantung latar ("Ikan Koki Pasar Malam" punya tambahan "Jaring robek").',
    missKinds: {
      boot: 'Sepatu bot tua',
      escaped: 'Ikannya kabur',
      can: 'Kaleng kosong',
      weed: 'Rumput air',
      net_torn: 'Jaring robek',
      marble: 'Kelereng',
      plastic_bag: 'Kantong plastik',
      duck_toy: 'Bebek karet',
      bottle_letter: 'Surat dalam botol',
      shell: 'Cangkang kerang',
      maple_leaf: 'Daun maple',
      geta: 'Sandal kayu',
      coin: 'Koin permohonan',
      ice_block: 'Bongkahan es',
      glove: 'Sarung tangan sebelah',
      fish_bone: 'Tulang ikan',
      noodle_cup: 'Wadah mi instan',
    },
    fishNames: [
      'Ikan kecil abu-abu',
      'Ikan garis perak',
      'Ikan sisik biru',
      'Ikan garis ungu',
      'Kakap merah',
      'Ikan bintik oranye',
      'Ikan pelangi',
      'Ikan emas',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Udang kecil',
        'Udang galah betina',
        'Udang galah jantan',
        'Udang capit biru',
        'Udang merah',
        'Lobster',
        'Udang pelangi',
        'Udang emas',
      ],
    },
    skinNames: {
      lakeside_dock: 'Dermaga Danau',
      night_market_goldfish: 'Ikan Koki Pasar Malam',
      deep_sea: 'Laut Dalam',
      koi_garden: 'Taman Koi',
      ice_fishing: 'Mancing di Es',
      shrimp_pond: 'Kolam Udang Taiwan',
    },
  },
  clawMachine: {
    showPanelLabel: 'Tampilkan panel hadiah dan petunjuk di bawah',
    panelTitle: 'Kontrol — Mesin Capit',
    panelHelpHint:
      'Saat pemicu terpenuhi, capit mengambil sekali dan hasilnya muncul. Atur pemicu, hadiah undian, dan tampilan di halaman Interaksi Penonton; panel ini menampilkan skin saat ini dan riwayat kemenangan.',
    enabledLabel: 'Aktifkan Mesin Capit',
    triggerModeDiamondsHint:
      'Mencapit sekali saat satu hadiah mencapai ambang setelah combo selesai — hadiah lebih besar tetap satu capitan.',
    triggerModeGiftHint:
      'Hanya hadiah yang Anda pilih yang dihitung. Satu hadiah = satu capitan, berapa pun harganya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket satu capitan. Satu hadiah mencapit sekali, combo 5 mengantrekan 5 capitan — nilai diamondnya tidak berpengaruh.',
    noTriggerGiftsWarning: 'Belum ada hadiah yang dipilih — kiriman penonton belum bisa menggerakkan capit.',
    prizesHint:
      'Maksimal 8 hadiah undian (di luar "Zonk"). Tiap hadiah undian mendapat satu boneka; makin ke belakang makin langka. "Zonk" selalu terakhir dan hanya bobotnya yang bisa diubah; centang hasil zonk di bawah.',
    idleTextHelpHint:
      'Selama mesin capit menunggu, baris ini tampil di bawahnya untuk memberi tahu penonton harus mengirim apa.\nSebelum Anda menulis sendiri, teksnya ikut berubah saat ambang atau pemicu diganti. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang suatu tingkat mencapit sekali dengan capit tingkat itu; hadiah lebih besar tetap satu capitan.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah per tingkat; mengirim salah satunya berarti mencapit dengan capit tingkat itu. Satu capitan per hadiah, berapa pun harganya.',
    tiersTitle: 'Tingkat capit',
    tiersHintDiamonds:
      'Satu hadiah (seluruh combo, setelah selesai) masuk ke satu tingkat menurut total diamondnya dan mencapit sekali dengan capit tingkat itu; hadiah lebih besar tetap satu capitan, bukan satu per ambang. Peluang menang = peluang di daftar hadiah undian di bawah × pengali tingkat itu.',
    tiersHintGift:
      'Pilih hadiah untuk tiap tingkat (total maksimal 8). Mengirim hadiah itu berarti mencapit dengan capit tingkatnya; n hadiah = n capitan, nilainya tidak berpengaruh. Satu hadiah hanya bisa di satu tingkat; memilihnya di tingkat lain akan memindahkannya. Peluang menang = peluang di daftar hadiah undian di bawah × pengali tingkat itu.',
    toolNames: {
      basic_claw: 'Capit biasa',
      silver_claw: 'Capit perak',
      golden_claw: 'Capit emas',
      diamond_claw: 'Capit berlian',
      legendary_claw: 'Capit legendaris',
    },
    prizeLabelBlankPlaceholder: 'Nama hadiah undian (opsional: kosongkan untuk menampilkan mainannya saja)',
    unnamedPrize: '(Tanpa nama)',
    hiddenPrizeLabelPlaceholder: 'Nama hadiah undian (opsional, kosongkan untuk menampilkan bonekanya saja)',
    hiddenPrizeHint:
      'Bisa tercapit di semua tingkat. Ikut diundi setelah dicentang, dengan peluang sesuai bobotnya.',
    hiddenPrizeName: 'Boneka rahasia',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Dewa Bumi',
      japan_ufo_catcher: 'Kucing hoki',
      boutique_showcase: 'Beruang emas',
    },
    showBackgroundHint:
      'Hapus centang untuk menyisakan mesinnya saja, sehingga siaran Anda terlihat di bagian lain. Baris hadiah undian di bawah tetap tampil.',
    grabSecondsLabel: 'Lama animasi capitan',
    grabSecondsHelp:
      'Waktu dari capit turun sampai boneka dibawa ke lubang keluar, 1–10 detik. Berlaku mulai capitan berikutnya; yang sedang diputar tidak berubah.',
    revealSecondsHelp:
      'Berapa lama capitan yang menang tampil di layar, 1–15 detik. Penonton berikutnya di antrean menunggu sampai selesai. Zonk tidak ditahan.',
    toyLabel: 'Boneka',
    toyNames: [
      'Beruang',
      'Kelinci',
      'Anak bebek',
      'Anak kucing',
      'Dinosaurus',
      'Unicorn',
      'Beruang pelangi',
      'Boneka emas',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Beruang',
        'Kelinci',
        'Anak babi',
        'Xiao long bao',
        'Kue nanas',
        'Boba',
        'Es serut mangga',
        'Kucing hutan',
      ],
      japan_ufo_catcher: [
        'Kucing belang tiga',
        'Kelinci putih',
        'Daifuku stroberi',
        'Shiba Inu',
        'Nasi kepal',
        'Sushi salmon',
        'Katak kecil',
        'Domba awan',
      ],
      boutique_showcase: [
        'Beruang',
        'Kelinci berpita',
        'Panda',
        'Anak kucing putih',
        'Anak domba',
        'Pudel',
        'Angsa',
        'Unicorn',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Toko Capit Taiwan',
      japan_ufo_catcher: 'UFO Catcher Jepang',
      boutique_showcase: 'Etalase Butik',
    },
    missesHint:
      'Centang yang bisa terjadi saat zonk; tiap capitan memilih salah satunya secara acak. Teks di kanan adalah kalimat hasilnya. Minimal satu harus tetap dicentang.',
    missKinds: {
      dropped: 'Jatuh di tengah jalan',
      slipped: 'Capitnya terlepas',
      stuck: 'Nyangkut di lubang',
      empty_grab: 'Tidak dapat apa-apa',
    },
  },
  gacha: {
    showPanelLabel: 'Tampilkan daftar hadiah dan petunjuk',
    panelTitle: 'Kontrol — Mesin Gacha',
    panelHelpHint:
      'Saat pemicu terpenuhi, mesin berputar sekali dan menjatuhkan satu kapsul; setiap putaran pasti menang. Atur pemicu, hadiah undian, dan tampilan di halaman Interaksi Penonton; panel ini menampilkan skin saat ini dan riwayat kemenangan.',
    enabledLabel: 'Aktifkan Mesin Gacha',
    triggerModeDiamondsHint:
      'Berputar sekali saat satu hadiah mencapai ambang setelah combo selesai — hadiah lebih besar tetap satu putaran.',
    triggerModeGiftHint:
      'Hanya hadiah yang Anda pilih yang dihitung. Satu hadiah = satu putaran, berapa pun harganya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket satu putaran. Satu hadiah memutar sekali, combo 5 mengantrekan 5 putaran — nilai diamondnya tidak berpengaruh.',
    noTriggerGiftsWarning: 'Belum ada hadiah yang dipilih — kiriman penonton belum bisa memutar mesin.',
    prizesHint:
      'Maksimal 8 hadiah undian. Tiap hadiah undian mendapat satu mainan kapsul; makin ke belakang makin langka. Setiap putaran pasti menang, dipilih menurut bobot.',
    idleTextHelpHint:
      'Selama mesin gacha menunggu, baris ini tampil di bawahnya untuk memberi tahu penonton harus mengirim apa.\nSebelum Anda menulis sendiri, teksnya ikut berubah saat ambang atau pemicu diganti. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang suatu tingkat memutar sekali dengan koin tingkat itu; hadiah lebih besar tetap satu putaran.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah per tingkat; mengirim salah satunya berarti memutar dengan koin tingkat itu. Satu putaran per hadiah, berapa pun harganya.',
    tiersTitle: 'Tingkat koin',
    tiersHintDiamonds:
      'Satu hadiah (seluruh combo, setelah selesai) masuk ke satu tingkat menurut total diamondnya dan memutar sekali dengan koin tingkat itu; hadiah lebih besar tetap satu putaran, bukan satu per ambang.',
    tiersHintGift:
      'Pilih hadiah untuk tiap tingkat (total maksimal 8). Mengirim hadiah itu berarti memutar dengan koin tingkatnya; n hadiah = n putaran, nilainya tidak berpengaruh. Satu hadiah hanya bisa di satu tingkat; memilihnya di tingkat lain akan memindahkannya.',
    toolNames: {
      copper_coin: 'Koin tembaga',
      silver_coin: 'Koin perak',
      gold_coin: 'Koin emas',
      diamond_coin: 'Koin berlian',
      rainbow_coin: 'Koin pelangi',
    },
    prizeLabelBlankPlaceholder: 'Nama hadiah undian (opsional: kosongkan untuk menampilkan mainannya saja)',
    unnamedPrize: '(Tanpa nama)',
    hiddenPrizeLabelPlaceholder: 'Nama hadiah undian (opsional: kosongkan untuk menampilkan mainannya saja)',
    hiddenPrizeHint:
      'Bisa keluar di semua tingkat. Ikut diundi setelah dicentang, dengan peluang sesuai bobotnya.',
    hiddenPrizeName: 'Kapsul rahasia',
    hiddenPrizeSkinNames: {
      comic_engine: 'Bintang Keberuntungan',
      graffiti_creature: 'Bintang Keberuntungan',
      japan_gashapon: 'Kucing hoki emas',
      shrine_lucky_cat: 'Kapal harta emas',
      space_rocket: 'Roket emas',
      potion_lab: 'Batu bertuah',
    },
    showBackgroundHint:
      'Hapus centang untuk menyisakan mesinnya saja, sehingga siaran Anda terlihat di bagian lain. Daftar hadiah undian tetap tampil.',
    turnSecondsLabel: 'Lama animasi putaran',
    turnSecondsHelp:
      'Waktu dari koin masuk dan kenop diputar sampai kapsul menggelinding keluar, 1–10 detik. Berlaku mulai putaran berikutnya; yang sedang diputar tidak berubah.',
    revealSecondsHelp:
      'Berapa lama hasil putaran tampil di layar, 1–15 detik. Penonton berikutnya di antrean menunggu sampai selesai.',
    toyLabel: 'Mainan kapsul',
    toyNames: [
      'Kucing belang tiga',
      'Shiba Inu',
      'Bayi penguin',
      'Takoyaki',
      'Taiyaki',
      'Susu stroberi',
      'Bayi dinosaurus',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Kucing belang tiga',
        'Shiba Inu',
        'Bayi penguin',
        'Takoyaki',
        'Taiyaki',
        'Susu stroberi',
        'Bayi dinosaurus',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Topeng rubah',
        'Koi',
        'Kucing hoki mini',
        'Papan ema',
        'Lonceng',
        'Peri onigiri',
        'Kucing hoki emas',
      ],
      space_rocket: [
        'Kucing astronaut',
        'Jeli alien',
        'UFO',
        'Bulan',
        'Bintang jatuh',
        'Robot',
        'Beruang bintang',
        'Matahari emas',
      ],
      potion_lab: [
        'Pangeran katak',
        'Jamur',
        'Buku mantra',
        'Burung hantu',
        'Kucing hitam penyihir',
        'Bola kristal',
        'Mandrake',
        'Bulu feniks',
      ],
    },
    skinNames: {
      comic_engine: 'Mesin Komik',
      graffiti_creature: 'Makhluk Grafiti',
      japan_gashapon: 'Gashapon Jepang',
      shrine_lucky_cat: 'Kucing Hoki Kuil',
      space_rocket: 'Roket Antariksa',
      potion_lab: 'Ramuan Ajaib',
    },
  },
  bingo: {
    panelTitle: 'Kontrol — Bola Bingo',
    panelHelpHint:
      'Saat pemicu terpenuhi, jet tempur menembak dan menjatuhkan satu bola bingo untuk membuka angkanya. Angka tidak berulang dalam satu ronde; kalau sudah habis, mulai ronde baru. Atur pemicu dan rentang angka di halaman Interaksi Penonton; panel ini menampilkan ronde dan catatannya.',
    enabledLabel: 'Aktifkan Bola Bingo',
    triggerModeDiamondsHint:
      'Satu bola keluar saat satu hadiah mencapai ambang setelah combo selesai — hadiah lebih besar tetap satu bola.',
    triggerModeGiftHint:
      'Hanya hadiah yang Anda pilih yang dihitung. Satu hadiah = satu bola, berapa pun harganya.',
    triggerGiftsHelpHint:
      'Pilih hadiah yang berlaku sebagai tiket satu bola (maksimal 8). Satu hadiah mengeluarkan satu bola, combo 5 mengantrekan 5 bola, berapa pun nilai diamondnya.',
    noTriggerGiftsWarning: 'Belum ada hadiah yang dipilih — kiriman penonton belum bisa mengeluarkan bola.',
    idleTextHelpHint:
      'Tampil di widget bingo selama tidak ada bola yang diputar, untuk memberi tahu penonton harus mengirim apa.',
    resetRoundButton: 'Ronde baru',
    resetRoundConfirm: 'Mulai dari awal? Angka yang sudah keluar di ronde ini akan dihapus',
    rangeLabel: 'Rentang angka',
    rangeHelp:
      'Pilih awal dan akhir dari 1 sampai 99 (misalnya 20–80). Bola dan papan hanya menampilkan angka. Setelah ada bola keluar, rentang hanya bisa diperluas; mulai ronde baru untuk mempersempitnya.',
    rangePresetUs: '1–75 AS',
    rangePresetUk: '1–90 Inggris',
    rangeStartLabel: 'Awal',
    rangeEndLabel: 'Akhir',
    rangeApply: 'Terapkan rentang',
    rangeShrinkLocked:
      'Sudah ada bola keluar di ronde ini, jadi rentang hanya bisa diperluas. Mulai ronde baru untuk mempersempitnya.',
    rangeInvalid: 'Gunakan bilangan bulat 1 sampai 99. Awal tidak boleh melebihi akhir.',
    // The end of the range is the first argument and the start the second, the reverse of how they
    // are printed: (80, 20) gives "Angka 20–80". The order lets a caller that knows only the upper
    // end leave the start out, so 75 alone gives "Angka 1–75". The default applies only when the
    // start is undefined; a 0 would be printed. Equal ends are valid according to `rangeInvalid`,
    // which merely forbids a start above the end, and 7 with 7 reads "Angka 7–7".
    rangeSummary: (n: number, start = 1) => `Angka ${start}–${n}`,
    // Three plain numbers whose order the type checker cannot verify: the round, the balls already
    // drawn in it, and those still waiting. (2, 14, 3) gives "Ronde 2 · 14 keluar · 3 antre".
    // Zeros are printed too, so an empty queue reads "0 antre" and the line keeps its shape while
    // balls are being shown. `drawn` should cover the current round alone, since the reset prompt
    // says that a new round clears its numbers; the ball history covers the stream and is cleared
    // separately.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `Ronde ${round} · ${drawn} keluar · ${pending} antre`,
    showBoardLabel: 'Tampilkan teks berjalan bola keluar',
    showBoardHint:
      'Teks berjalan di atas layar menampilkan bola yang keluar di ronde ini, terbaru di depan. Mematikannya hanya menyembunyikan; angka tetap tidak berulang.',
    showBackgroundHint: 'Hapus centang untuk menghilangkan latar sehingga siaran Anda terlihat.',
    cruiseSecondsLabel: 'Lama animasi tembakan',
    cruiseSecondsHelp:
      'Waktu jet terbang, menembak, dan menjatuhkan bola, 1–8 detik. Berlaku mulai bola berikutnya; yang sedang diputar tidak berubah.',
    revealSecondsLabel: 'Lama tampil angka',
    revealSecondsHelp:
      'Berapa lama angka yang terbuka tampil di layar, 1–10 detik. Bola di antrean menunggu sampai selesai.',
    historyTitle: 'Catatan bola',
    historyEmpty: 'Belum ada bola keluar di siaran ini',
    historyClearConfirm: 'Hapus? Catatan bola akan dikosongkan (angka yang sudah keluar di ronde ini tetap)',
    historyColBall: 'Angka',
    skinNames: {
      retro_pixel_arcade: 'Arkade Piksel Retro',
      space_meteor: 'Meteor Antariksa',
    },
  },
  pinball: {
    panelTitle: 'Kontrol — Pinball',
    panelHelpHint:
      'Saat hadiah memenuhi syarat, penonton menembakkan kelereng dengan nama mereka. Bobot hadiah undian menentukan hasil; animasi kelereng menunjukkan lubang yang menang. Tembakan uji tampil di widget tanpa masuk riwayat kemenangan.',
    enabledLabel: 'Aktifkan Pinball',
    triggerModeDiamondsHint:
      'Satu hadiah yang mencapai ambang setelah combo selesai menembakkan satu kelereng. Hadiah lebih besar tetap satu tembakan.',
    triggerModeGiftHint: 'Setiap hadiah yang dipilih menembakkan satu kelereng; nilainya tidak berpengaruh.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah. Setiap hadiah menembakkan satu kelereng; combo 5 mengantrekan 5 tembakan.',
    noTriggerGiftsWarning: 'Pilih hadiah pemicu untuk menembakkan kelereng.',
    prizesTitle: 'Lubang hadiah',
    prizesHint:
      'Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
    prizesHintBySkin: {
      night_market:
        'Pasar Malam punya 7 jalur: hadiah undian disebar merata, dinomori dari kiri menurut urutan daftar, dengan jalur kosong di antaranya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
      grocery_shop:
        'Warung Pojok punya 5 lubang bernomor: hadiah undian 1 di lubang 1, hadiah undian 2 di lubang 2, dan seterusnya. Kelereng yang masuk lubang memenangkan isinya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomor lubang.',
      arcade_lanes:
        'Jalur Arkade punya 7 jalur lampu: hadiah undian disebar merata, dinomori dari kiri menurut urutan daftar, dengan jalur kosong di antaranya. Bobot menentukan peluang setiap hasil; animasi tidak mengubah hasil. Nama kosong menampilkan nomornya.',
    },
    prizeLabelPlaceholder: 'Nama hadiah undian (opsional)',
    idleTextHelpHint:
      'Tampil selama tidak ada yang bermain. Teks bawaan mengikuti pengaturan pemicu sampai Anda menulis sendiri. Hapus centang "Tampilkan" untuk menyembunyikannya.',
    skinLabel: 'Papan: ',
    skinNames: {
      night_market: 'Pasar Malam',
      grocery_shop: 'Warung Pojok',
      arcade_lanes: 'Jalur Arkade',
    },
    // The same number is used twice because each prize takes one slot, so slots and largest prize
    // count are equal: 5 gives "Papan ini punya 5 slot, jadi maksimal 5 hadiah undian".
    // `prizesHintBySkin` writes such numbers directly into its sentences, for example 5 holes for
    // `grocery_shop`, so a change to a board's size has to be made there as well. The limit
    // belongs to the board, which means that it can change when another one is selected.
    slotCapHint: (n: number) => `Papan ini punya ${n} slot, jadi maksimal ${n} hadiah undian.`,
    slotOrderHint: 'Urutan daftar adalah nomor di papan. Nama pendek paling pas di keterangan di atas mesin.',
    // Pinball counts its prizes as holes, to match `prizesTitle` in this block, so 5 reads "5
    // lubang hadiah" where the slot machine would say "5 hadiah undian". The number should be that
    // of the prizes in the list and not of the lanes on the board, because two of the boards leave
    // empty lanes between the prizes: three prizes on a board with 7 lanes are still "3 lubang
    // hadiah".
    prizeCountLabel: (n: number) => `${n} lubang hadiah`,
    // Names a hole by its place, counted from 1 as in the hints, which put prize 1 in hole 1; the
    // third entry has index 2 and needs 3 passed in to read "Lubang hadiah 3". `slotOrderHint`
    // makes the list order the numbering on the board, so the number belongs to the position and
    // not to the prize: moving a prize gives it another number. `unnamedPrize` below is the
    // wording without a number.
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
