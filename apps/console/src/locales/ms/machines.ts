/*
 * Supplies the Malay wording for the gift-triggered machines: slot machine, fishing, claw machine,
 * gacha, bingo balls and pinball. Most of it is fixed text; entries that depend on a number or
 * name are pure functions returning the finished phrase. Names for skins, tools, toys and misses
 * are looked up by identifier keys, while fish and toy names are lists read by position. The claw
 * machine's label limits arrive counted in full-width characters and go through lettersInPlaceOf,
 * because Malay is written in narrower letters. Limits quoted in the sentences, such as 8 gifts or
 * 1–10 seconds, are plain prose and follow no setting by themselves.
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
  'Fon kepala',
  'Maskot',
];

/**
 * Keys such as shrimp_pond are identifiers shared with other code and must stay as they are; only
 * the values are translated. In the fish and toy lists the position carries the meaning: each has
 * eight names, one for each possible prize, and the fishing hint promises that the last is the
 * golden fish, so reordering a list puts names on the wrong pictures. comic_engine and
 * graffiti_creature point to the same approvedGachaToys array, so an edit there changes both
 * skins. Quoted words such as "Tidak menang" and "Papar" repeat missRowLabel and
 * idleTextEnabledLabel and must change together with them.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Kawalan — Mesin Slot',
    panelHelpHint:
      'Apabila pencetus dipenuhi, mesin slot berputar sekali dan mendedahkan hasilnya. Tetapkan pencetus, ganjaran dan rupa di halaman Interaksi Penonton; panel ini memaparkan gaya semasa dan sejarah kemenangan.',
    enabledLabel: 'Aktifkan Mesin Slot',
    thresholdLabel: 'Ambang pencetus (berlian)',
    triggerModeLabel: 'Dicetuskan oleh',
    triggerModeDiamonds: 'Nilai berlian',
    triggerModeGift: 'Hadiah tertentu',
    triggerModeDiamondsHint:
      'Berputar sekali apabila satu hadiah mencapai ambang — hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHint:
      'Hanya hadiah yang anda pilih dikira. Satu hadiah = satu putaran, berapa pun nilainya.',
    triggerGiftsLabel: 'Hadiah pencetus',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket untuk satu putaran. Satu hadiah berputar sekali, kombo 5 beratur untuk 5 putaran — nilai berlian tidak dikira.',
    // One button text with two states. With nothing picked it invites a choice, "Pilih hadiah ▾";
    // from one gift upwards it shows the count, so 3 gives "3 dipilih ▾". The test is n > 0
    // because "0 dipilih" would read like a finished choice, while a machine triggered by chosen
    // gifts won't spin until at least one is picked, as noTriggerGiftsWarning says.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} dipilih ▾` : 'Pilih hadiah ▾'),
    removeGift: 'Alih keluar',
    noTriggerGiftsWarning: 'Belum ada hadiah dipilih — mesin tidak akan berputar.',
    // Stands in for a gift's name when only its id is at hand: "123" gives "#123". The id is a
    // string and is printed as it comes, so no digits are lost or regrouped on the way, and the
    // streamer can still tell two unnamed gifts apart.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Gaya semasa:',
    // The number goes in front of an unchanging noun: 3 gives "3 gelendong" and 1 gives "1
    // gelendong". Malay nouns don't change form after a number, so the count labels here need no
    // separate singular.
    skinReelsLabel: (n: number) => `${n} gelendong`,
    skinNames: {
      casino_classic: 'Kasino Klasik',
      night_market_gacha: 'Slot Pasar Malam',
      cyber_neon: 'Neon Siber',
      dragon_palace_aquarium: 'Akuarium Istana Naga',
      pixel_arcade: 'Arked Piksel',
    },
    // Counts prizes with the plain noun, so 5 gives "5 ganjaran". Whether the "Tidak menang" row
    // is included is up to the caller; prizesHint tells the streamer that the limit of 8 leaves
    // that row out, so a count that included it would seem to disagree with the hint.
    prizeCountLabel: (n: number) => `${n} ganjaran`,
    prizesTitle: 'Senarai Ganjaran',
    prizesHint:
      'Hingga 8 (tidak termasuk "Tidak menang"); setiap satu mendapat simbol secara automatik. "Tidak menang" sentiasa di hujung senarai — hanya pemberatnya boleh ditukar.',
    colWeight: 'Pemberat',
    decreaseWeightTitle: 'Kurangkan pemberat',
    increaseWeightTitle: 'Tambah pemberat',
    distHint: 'Peluang setiap ganjaran',
    distTotal: 'Jumlah',
    prizeLabelPlaceholder: 'Nama ganjaran',
    removePrize: 'Alih keluar',
    missRowLabel: 'Tidak menang',
    addPrize: 'Tambah Ganjaran',
    prizesBlankLabelHint:
      'Ada ganjaran yang belum bernama. Perubahan disimpan secara automatik selepas diisi.',
    // Here max is the longest length still allowed, since the text says the name exceeds it: with
    // 20, a name of 20 characters is fine and one of 21 brings the message up. The number is a
    // count of characters and is shown as given, unlike the claw machine hints below, which
    // convert widths into letters. The second sentence promises that saving resumes by itself once
    // the name is shortened, so it suits a form that holds the change back rather than dropping
    // it.
    prizesLongLabelHint: (max: number) =>
      `Ada nama ganjaran melebihi ${max} aksara. Perubahan disimpan secara automatik selepas dipendekkan.`,
    // The two numbers have different units: prizes is a plain count, while chars says how many
    // full-width characters fit on a label. Only chars is converted. If a letter measured 0.6 of a
    // full-width character, 5 would become 5 / 0.6 = 8.33, rounded down to 8, and the hint for 6
    // prizes would read "Dengan 6 ganjaran, nama hingga kira-kira 8 huruf…". The words "kira-kira"
    // matter: the conversion is based on the letter "a" alone, so a name full of wide letters fits
    // fewer. Passing a number already counted in letters would convert it twice and promise too
    // much room.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `Dengan ${prizes} ganjaran, nama hingga kira-kira ${lettersInPlaceOf(chars)} huruf dipaparkan penuh; bagi nama yang lebih panjang, hanya awalnya dipaparkan.`,
    // Tells the streamer how much of a name that is too long will still be seen. It takes the same
    // full-width count as clawLabelFitHint and converts it the same way, so both hints give the
    // same figure for the same label width. With a letter measured at 0.5, 4 full-width characters
    // become "kira-kira 8 huruf pertama". Rounding down means the promise errs towards fewer
    // letters instead of counting one that is half cut off.
    clawLabelCutHint: (chars: number) =>
      `Hanya kira-kira ${lettersInPlaceOf(chars)} huruf pertama dipaparkan pada skrin.`,
    // The message for a single row, next to the name at fault, whereas prizesLongLabelHint speaks
    // about the list as a whole. Both should be given the same max, or the row and the list would
    // quote different limits for one name. With 20 it reads "Melebihi 20 aksara. Pendekkan nama
    // ini."
    prizeLabelTooLongRow: (max: number) => `Melebihi ${max} aksara. Pendekkan nama ini.`,
    prizesZeroWeightHint:
      'Semua pemberat ialah 0, jadi tiada apa-apa boleh dicabut. Naikkan sekurang-kurangnya satu melebihi 0 untuk menyimpan.',
    missTextLabel: 'Teks tidak menang',
    idleTextLabel: 'Teks menunggu',
    idleTextEnabledLabel: 'Papar',
    idleTextHelpHint:
      'Semasa tiada sesiapa bermain, baris ini dipaparkan di bawah mesin slot untuk memberitahu penonton apa yang perlu dihantar.\nSelagi anda belum menulis sendiri, teks ini berubah mengikut ambang atau pencetus. Selepas anda menulis sendiri, ia kekal seperti yang ditulis. Nyahtanda "Papar" untuk menyembunyikannya.',
    historyTitle: 'Sejarah Kemenangan',
    historyEmpty: 'Belum ada sesiapa menang',
    historyClear: 'Kosongkan sejarah',
    historyClearConfirm: 'Kosongkan? Sejarah kemenangan akan hilang',
    historyColTime: 'Masa',
    historyColNickname: 'Nama panggilan',
    historyColGift: 'Hadiah',
    historyColPrize: 'Ganjaran',
  },
  fishing: {
    tiersTitle: 'Tahap pancingan',
    tiersHintDiamonds:
      'Satu hadiah (seluruh kombo selepas tamat) masuk ke satu tahap mengikut jumlah berliannya dan memancing sekali dengan alat tahap itu; hadiah lebih besar tetap sekali, bukan sekali bagi setiap ambang. Peluang menang = peluang senarai ganjaran di bawah × gandaan tahap itu.',
    tiersHintGift:
      'Pilih hadiah setiap tahap (maks. 8 kesemuanya). Menghantar hadiah itu memancing dengan alat tahap tersebut; n hadiah = n pancingan, nilainya tidak dikira. Satu hadiah hanya boleh berada dalam satu tahap; memilihnya di tahap lain memindahkannya. Peluang menang = peluang senarai ganjaran di bawah × gandaan tahap itu.',
    // Names a tier by its number, so 2 gives "Tahap 2". The number is printed as passed, with
    // nothing added, so a caller working from a zero-based index has to add 1 first. Counting from
    // 1 matters because the multiplier texts below speak of "tahap 1" as the tier whose chance
    // comes straight from the prize list; a first tier shown as "Tahap 0" would make that
    // explanation point to the wrong row.
    tierDefaultName: (n: number) => `Tahap ${n}`,
    tierNameLabel: 'Nama',
    tierToolLabel: 'Alat',
    tierThresholdLabel: 'Ambang (berlian)',
    addTier: 'Tambah tahap',
    removeTier: 'Alih keluar tahap ini',
    toolNames: {
      rod: 'Joran biasa',
      net: 'Jaring',
      silver_rod: 'Joran perak',
      golden_rod: 'Joran emas',
      diamond_rod: 'Joran berlian',
      legendary_rod: 'Joran lagenda',
    },
    tierGiftsLabel: 'Hadiah:',
    tierPickGifts: 'Pilih hadiah',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang sesuatu tahap memancing sekali dengan alat tahap itu; hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah setiap tahap; menghantar satu memancing dengan alat tahap itu. Satu pancingan setiap hadiah, berapa pun nilainya.',
    tiersBlankNameHint: 'Ada tahap yang belum bernama. Disimpan secara automatik selepas diisi',
    tiersThresholdHint:
      'Ambang mesti nombor bulat dari 1 hingga 100000, setiap tahap lebih tinggi daripada yang sebelumnya. Disimpan secara automatik selepas dibetulkan',
    tierMultiplierLabel: 'Peluang menang',
    tiersMultiplierHint:
      'Gandaan mesti nombor dari 0 hingga 100 (hingga dua tempat perpuluhan); disimpan secara automatik selepas dibetulkan',
    tierMultiplierExplain:
      'Peluang menang tahap 1 dikira daripada senarai ganjaran di bawah (semua kecuali "Tidak menang"); tahap lain ialah gandaannya, paling tinggi 100%.',
    // Shows the multiplier rule with the streamer's own numbers. Nothing is calculated here: both
    // values are ready-made strings without the percent sign, and the caller must do the doubling.
    // "12.5" and "25" give "Contohnya, tahap 1 kini 12.5%, jadi ×2 ialah 25%." The text just above
    // says that a tier's chance stops at 100%, so a base of "60" needs "100" as its partner, not
    // "120", or the example would contradict the rule it illustrates.
    tierMultiplierExample: (base: string, doubled: string) =>
      `Contohnya, tahap 1 kini ${base}%, jadi ×2 ialah ${doubled}%.`,
    // The leading equals sign lets this follow a multiplier field as the outcome of the sum: "25"
    // gives "= 25%". The figure must already be rounded and held to the 100% limit, because it is
    // printed as given. tierRateCappedSuffix begins with a space so that it can be added directly
    // behind it, giving "= 100% (maks.)" for a tier whose multiplier would have taken it past the
    // limit.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (maks.)',
    missesTitle: 'Hasil tidak menang',
    hiddenFishLabelPlaceholder: 'Nama ganjaran (pilihan, kosongkan untuk memaparkan ikan sahaja)',
    hiddenFishHint:
      'Boleh ditangkap pada setiap tahap. Tangkapan pertama dalam siaran mendapat pendedahan istimewa, dan tempatnya dalam koleksi terus menyala sehingga anda mengosongkan sejarah.',
    hiddenFishName: 'Ikan tersembunyi',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Tangkapan rahsia',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Ikan keli',
      night_market_goldfish: 'Ikan emas ranchu',
      deep_sea: 'Ikan angler',
      koi_garden: 'Koi naga putih',
      ice_fishing: 'Ikan kristal ais',
      shrimp_pond: 'Ketam',
    },
    panelTitle: 'Kawalan — Memancing',
    panelHelpHint:
      'Apabila pencetus dipenuhi, joran dibaling dan tangkapan didedahkan. Tetapkan pencetus, ganjaran dan rupa di halaman Interaksi Penonton; panel ini memaparkan gaya semasa dan sejarah kemenangan.',
    enabledLabel: 'Aktifkan Memancing',
    triggerModeDiamondsHint:
      'Memancing sekali apabila satu hadiah mencapai ambang — hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHint:
      'Hanya hadiah yang anda pilih dikira. Satu hadiah = satu pancingan, berapa pun nilainya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket untuk satu pancingan. Satu hadiah memancing sekali, kombo 5 beratur untuk 5 pancingan — nilai berlian tidak dikira.',
    noTriggerGiftsWarning: 'Belum ada hadiah dipilih — apa pun yang dihantar penonton tidak akan memancing.',
    prizesHint:
      'Hingga 8 ganjaran (tidak termasuk "Tidak menang"). Setiap ganjaran mendapat seekor ikan; yang di bawah lebih jarang dan yang terakhir ialah ikan emas. "Tidak menang" sentiasa di hujung dan hanya pemberatnya boleh ditukar; tandakan hasilnya di bawah.',
    idleTextHelpHint:
      'Semasa tiada sesiapa memancing, baris ini dipaparkan di bawah skrin untuk memberitahu penonton apa yang perlu dihantar.\nSelagi anda belum menulis sendiri, teks ini berubah mengikut ambang atau pencetus. Nyahtanda "Papar" untuk menyembunyikannya.',
    prizeLabelBlankPlaceholder: 'Nama ganjaran (pilihan: kosongkan untuk memaparkan ikan sahaja)',
    unnamedPrize: '(Ganjaran tanpa nama)',
    showBackgroundLabel: 'Papar latar',
    showBackgroundHint:
      'Nyahtanda untuk mengekalkan air dan bekasnya sahaja (besen, kolam atau lubang ais) dan membiarkan siaran anda kelihatan di tempat lain. Baris ganjaran di bawah dikekalkan.',
    castSecondsLabel: 'Tempoh animasi pancingan',
    castSecondsHelp:
      'Masa dari joran dibaling (atau jaring dicelup) hingga tangkapan naik, 1–10 saat. Digunakan mulai pancingan seterusnya; yang sedang dimainkan tidak terjejas.',
    revealSecondsLabel: 'Paparan keputusan menang',
    revealSecondsHelp:
      'Berapa lama tangkapan yang menang kekal pada skrin, 1–15 saat. Penonton seterusnya dalam barisan menunggu hingga selesai. Hasil tidak menang terus berlalu.',
    secondsSuffix: 'saat',
    // Tells the streamer that the seconds they entered were replaced, and by which rule. The new
    // value is a formatted string, while min and max are numbers printed as they are: "3.5", 1 and
    // 10 give "Ditukar kepada 3.5 saat (1–10 saat, langkah 0.5 saat)". The bounds are parameters
    // because the durations differ: the fishing animation allows 1–10 seconds and the winning
    // result 1–15. The step of 0.5 is written into the sentence, so it has to be edited here if
    // the rounding of the entered value changes.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `Ditukar kepada ${value} saat (${min}–${max} saat, langkah 0.5 saat)`,
    fishLabel: 'Ikan',
    missesHint:
      'Tandakan apa yang boleh berlaku apabila tidak menang; setiap pancingan memilih satu secara rawak. Teks di kanan ialah ayat pendedahannya. Sekurang-kurangnya satu mesti ditanda. Pilihan bergantung pada pemandangan (Ikan Emas Pasar Malam ada "Jaring koyak").',
    missKinds: {
      boot: 'But lama',
      escaped: 'Ikan terlepas',
      can: 'Tin kosong',
      weed: 'Rumpai air',
      net_torn: 'Jaring koyak',
      marble: 'Guli',
      plastic_bag: 'Beg plastik',
      duck_toy: 'Itik getah',
      bottle_letter: 'Surat dalam botol',
      shell: 'Cangkerang',
      maple_leaf: 'Daun maple',
      geta: 'Terompah',
      coin: 'Syiling hajat',
      ice_block: 'Ketul ais',
      glove: 'Sarung tangan',
      fish_bone: 'Tulang ikan',
      noodle_cup: 'Cawan mi',
    },
    fishNames: [
      'Ikan kelabu kecil',
      'Ikan jalur perak',
      'Ikan sisik biru',
      'Ikan jalur ungu',
      'Ikan merah',
      'Ikan bintik jingga',
      'Trout pelangi',
      'Ikan emas',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Udang kecil',
        'Udang galah betina',
        'Udang galah jantan',
        'Udang sepit biru',
        'Udang merah',
        'Lobster',
        'Udang pelangi',
        'Udang emas',
      ],
    },
    skinNames: {
      lakeside_dock: 'Jeti Tepi Tasik',
      night_market_goldfish: 'Ikan Emas Pasar Malam',
      deep_sea: 'Laut Dalam',
      koi_garden: 'Kolam Koi',
      ice_fishing: 'Memancing di Ais',
      shrimp_pond: 'Kolam Udang Taiwan',
    },
  },
  clawMachine: {
    showPanelLabel: 'Papar ganjaran dan petunjuk di bawah',
    panelTitle: 'Kawalan — Mesin Capit',
    panelHelpHint:
      'Apabila pencetus dipenuhi, pencapit mencapit sekali dan hasilnya didedahkan. Tetapkan pencetus, ganjaran dan rupa di halaman Interaksi Penonton; panel ini memaparkan gaya semasa dan sejarah kemenangan.',
    enabledLabel: 'Aktifkan Mesin Capit',
    triggerModeDiamondsHint:
      'Mencapit sekali apabila satu hadiah mencapai ambang — hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHint:
      'Hanya hadiah yang anda pilih dikira. Satu hadiah = satu capitan, berapa pun nilainya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket untuk satu capitan. Satu hadiah mencapit sekali, kombo 5 beratur untuk 5 capitan — nilai berlian tidak dikira.',
    noTriggerGiftsWarning: 'Belum ada hadiah dipilih — apa pun yang dihantar penonton tidak akan mencapit.',
    prizesHint:
      'Hingga 8 ganjaran (tidak termasuk "Tidak menang"). Setiap ganjaran mendapat patung; yang di bawah lebih jarang. "Tidak menang" sentiasa di hujung dan hanya pemberatnya boleh ditukar; tandakan hasilnya di bawah.',
    idleTextHelpHint:
      'Semasa mesin capit tidak digunakan, baris ini dipaparkan di bawahnya untuk memberitahu penonton apa yang perlu dihantar.\nSelagi anda belum menulis sendiri, teks ini berubah mengikut ambang atau pencetus. Nyahtanda "Papar" untuk menyembunyikannya.',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang sesuatu tahap mencapit sekali dengan pencapit tahap itu; hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah setiap tahap; menghantar satu mencapit dengan pencapit tahap itu. Satu capitan setiap hadiah, berapa pun nilainya.',
    tiersTitle: 'Tahap pencapit',
    tiersHintDiamonds:
      'Satu hadiah (seluruh kombo selepas tamat) masuk ke satu tahap mengikut jumlah berliannya dan mencapit sekali dengan pencapit tahap itu; hadiah lebih besar tetap sekali, bukan sekali bagi setiap ambang. Peluang menang = peluang senarai ganjaran di bawah × gandaan tahap itu.',
    tiersHintGift:
      'Pilih hadiah setiap tahap (maks. 8 kesemuanya). Menghantar hadiah itu mencapit dengan pencapit tahap tersebut; n hadiah = n capitan, nilainya tidak dikira. Satu hadiah hanya boleh berada dalam satu tahap; memilihnya di tahap lain memindahkannya. Peluang menang = peluang senarai ganjaran di bawah × gandaan tahap itu.',
    toolNames: {
      basic_claw: 'Pencapit biasa',
      silver_claw: 'Pencapit perak',
      golden_claw: 'Pencapit emas',
      diamond_claw: 'Pencapit berlian',
      legendary_claw: 'Pencapit lagenda',
    },
    prizeLabelBlankPlaceholder: 'Nama ganjaran (pilihan: kosongkan untuk memaparkan patung sahaja)',
    unnamedPrize: '(Ganjaran tanpa nama)',
    hiddenPrizeLabelPlaceholder: 'Nama ganjaran (pilihan, kosongkan untuk memaparkan patung sahaja)',
    hiddenPrizeHint:
      'Boleh dicapit pada setiap tahap. Ia menyertai cabutan selepas ditanda, dengan peluang mengikut pemberatnya.',
    hiddenPrizeName: 'Patung tersembunyi',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Dewa Tanah',
      japan_ufo_catcher: 'Kucing tuah',
      boutique_showcase: 'Beruang emas',
    },
    showBackgroundHint:
      'Nyahtanda untuk mengekalkan mesin sahaja dan membiarkan siaran anda kelihatan di tempat lain. Baris ganjaran di bawah dikekalkan.',
    grabSecondsLabel: 'Tempoh animasi capitan',
    grabSecondsHelp:
      'Masa dari pencapit turun hingga patung dibawa ke lubang keluar, 1–10 saat. Digunakan mulai capitan seterusnya; yang sedang dimainkan tidak terjejas.',
    revealSecondsHelp:
      'Berapa lama capitan yang menang kekal pada skrin, 1–15 saat. Penonton seterusnya dalam barisan menunggu hingga selesai. Hasil tidak menang terus berlalu.',
    toyLabel: 'Patung',
    toyNames: [
      'Beruang teddy',
      'Arnab',
      'Anak itik',
      'Anak kucing',
      'Dinosaur',
      'Unikorn',
      'Beruang pelangi',
      'Patung emas',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Beruang teddy',
        'Arnab',
        'Anak khinzir',
        'Xiaolongbao',
        'Kek nanas',
        'Teh boba',
        'Ais mangga',
        'Kucing batu',
      ],
      japan_ufo_catcher: [
        'Kucing belang tiga',
        'Arnab putih',
        'Daifuku strawberi',
        'Shiba Inu',
        'Onigiri',
        'Sushi salmon',
        'Anak katak',
        'Biri-biri awan',
      ],
      boutique_showcase: [
        'Beruang teddy',
        'Arnab reben',
        'Panda',
        'Anak kucing putih',
        'Anak biri-biri',
        'Poodle',
        'Angsa',
        'Unikorn',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Kedai Capit Taiwan',
      japan_ufo_catcher: 'UFO Catcher Jepun',
      boutique_showcase: 'Almari Pameran Butik',
    },
    missesHint:
      'Tandakan apa yang boleh berlaku apabila tidak menang; setiap capitan memilih satu secara rawak. Teks di kanan ialah ayat pendedahannya. Sekurang-kurangnya satu mesti ditanda.',
    missKinds: {
      dropped: 'Terjatuh separuh jalan',
      slipped: 'Pencapit tergelincir',
      stuck: 'Tersangkut di lubang',
      empty_grab: 'Capitan kosong',
    },
  },
  gacha: {
    showPanelLabel: 'Papar senarai ganjaran dan petunjuk',
    panelTitle: 'Kawalan — Mesin Gacha',
    panelHelpHint:
      'Apabila pencetus dipenuhi, mesin dipusing sekali dan mengeluarkan kapsul; setiap pusingan tombol pasti menang. Tetapkan pencetus, ganjaran dan rupa di halaman Interaksi Penonton; panel ini memaparkan gaya semasa dan sejarah kemenangan.',
    enabledLabel: 'Aktifkan Mesin Gacha',
    triggerModeDiamondsHint:
      'Dipusing sekali apabila satu hadiah mencapai ambang — hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHint:
      'Hanya hadiah yang anda pilih dikira. Satu hadiah = satu kapsul, berapa pun nilainya.',
    triggerGiftsHelpHint:
      'Pilih hingga 8 hadiah sebagai tiket untuk satu kapsul. Satu hadiah memusing sekali, kombo 5 beratur untuk 5 kali — nilai berlian tidak dikira.',
    noTriggerGiftsWarning:
      'Belum ada hadiah dipilih — apa pun yang dihantar penonton tidak akan memusing mesin.',
    prizesHint:
      'Hingga 8 ganjaran. Setiap ganjaran mendapat mainan kapsul; yang di bawah lebih jarang. Setiap kali dipusing pasti menang, dipilih mengikut pemberat.',
    idleTextHelpHint:
      'Semasa mesin gacha tidak digunakan, baris ini dipaparkan di bawahnya untuk memberitahu penonton apa yang perlu dihantar.\nSelagi anda belum menulis sendiri, teks ini berubah mengikut ambang atau pencetus. Nyahtanda "Papar" untuk menyembunyikannya.',
    triggerModeDiamondsHintTiers:
      'Satu hadiah yang mencapai ambang sesuatu tahap memusing sekali dengan syiling tahap itu; hadiah lebih besar tetap sekali sahaja.',
    triggerModeGiftHintTiers:
      'Pilih beberapa hadiah setiap tahap; menghantar satu memusing dengan syiling tahap itu. Sekali pusing setiap hadiah, berapa pun nilainya.',
    tiersTitle: 'Tahap syiling',
    tiersHintDiamonds:
      'Satu hadiah (seluruh kombo selepas tamat) masuk ke satu tahap mengikut jumlah berliannya dan memusing sekali dengan syiling tahap itu; hadiah lebih besar tetap sekali, bukan sekali bagi setiap ambang.',
    tiersHintGift:
      'Pilih hadiah setiap tahap (maks. 8 kesemuanya). Menghantar hadiah itu memusing dengan syiling tahap tersebut; n hadiah = n kali, nilainya tidak dikira. Satu hadiah hanya boleh berada dalam satu tahap; memilihnya di tahap lain memindahkannya.',
    toolNames: {
      copper_coin: 'Syiling tembaga',
      silver_coin: 'Syiling perak',
      gold_coin: 'Syiling emas',
      diamond_coin: 'Syiling berlian',
      rainbow_coin: 'Syiling pelangi',
    },
    prizeLabelBlankPlaceholder: 'Nama ganjaran (pilihan: kosongkan untuk memaparkan mainan sahaja)',
    unnamedPrize: '(Ganjaran tanpa nama)',
    hiddenPrizeLabelPlaceholder: 'Nama ganjaran (pilihan: kosongkan untuk memaparkan mainan sahaja)',
    hiddenPrizeHint:
      'Boleh keluar pada setiap tahap. Ia menyertai cabutan selepas ditanda, dengan peluang mengikut pemberatnya.',
    hiddenPrizeName: 'Kapsul tersembunyi',
    hiddenPrizeSkinNames: {
      comic_engine: 'Bintang Bertuah',
      graffiti_creature: 'Bintang Bertuah',
      japan_gashapon: 'Kucing tuah emas',
      shrine_lucky_cat: 'Kapal harta emas',
      space_rocket: 'Roket emas',
      potion_lab: 'Batu hikmat',
    },
    showBackgroundHint:
      'Nyahtanda untuk mengekalkan mesin sahaja dan membiarkan siaran anda kelihatan di tempat lain. Senarai ganjaran dikekalkan.',
    turnSecondsLabel: 'Tempoh animasi gacha',
    turnSecondsHelp:
      'Masa dari syiling dimasukkan dan tombol dipusing hingga kapsul keluar, 1–10 saat. Digunakan mulai kali seterusnya; yang sedang dimainkan tidak terjejas.',
    revealSecondsHelp:
      'Berapa lama ganjaran yang dimenangi kekal pada skrin, 1–15 saat. Penonton seterusnya dalam barisan menunggu hingga selesai.',
    toyLabel: 'Mainan kapsul',
    toyNames: [
      'Kucing belang tiga',
      'Shiba Inu',
      'Anak penguin',
      'Takoyaki',
      'Taiyaki',
      'Susu strawberi',
      'Anak dinosaur',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Kucing belang tiga',
        'Shiba Inu',
        'Anak penguin',
        'Takoyaki',
        'Taiyaki',
        'Susu strawberi',
        'Anak dinosaur',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Topeng musang',
        'Koi',
        'Kucing tuah mini',
        'Plak ema',
        'Loceng',
        'Semangat onigiri',
        'Kucing tuah emas',
      ],
      space_rocket: [
        'Kucing angkasawan',
        'Jeli makhluk asing',
        'UFO',
        'Bulan',
        'Tahi bintang',
        'Robot',
        'Beruang bintang',
        'Matahari emas',
      ],
      potion_lab: [
        'Putera katak',
        'Cendawan',
        'Buku sihir',
        'Burung hantu',
        'Kucing hitam ahli sihir',
        'Bebola kristal',
        'Mandrake',
        'Bulu phoenix',
      ],
    },
    skinNames: {
      comic_engine: 'Enjin Komik',
      graffiti_creature: 'Makhluk Grafiti',
      japan_gashapon: 'Gashapon Jepun',
      shrine_lucky_cat: 'Kucing Tuah Kuil',
      space_rocket: 'Roket Angkasa',
      potion_lab: 'Ramuan Ajaib',
    },
  },
  bingo: {
    panelTitle: 'Kawalan — Bola Bingo',
    panelHelpHint:
      'Apabila pencetus dipenuhi, jet pejuang menembak dan menjatuhkan sebiji bola bingo untuk mendedahkan nombornya. Nombor tidak berulang dalam satu pusingan; apabila habis, mulakan pusingan baharu. Tetapkan pencetus dan julat nombor di halaman Interaksi Penonton; panel ini memaparkan pusingan dan rekod bola.',
    enabledLabel: 'Aktifkan Bola Bingo',
    triggerModeDiamondsHint:
      'Menjatuhkan sebiji bola apabila satu hadiah mencapai ambang — hadiah lebih besar tetap sebiji sahaja.',
    triggerModeGiftHint:
      'Hanya hadiah yang anda pilih dikira. Satu hadiah = sebiji bola, berapa pun nilainya.',
    triggerGiftsHelpHint:
      'Pilih hadiah yang menjadi tiket untuk sebiji bola (maks. 8). Satu hadiah menjatuhkan sebiji bola, kombo 5 beratur untuk 5 biji, berapa pun nilai berliannya.',
    noTriggerGiftsWarning:
      'Belum ada hadiah dipilih — apa pun yang dihantar penonton tidak akan menjatuhkan bola.',
    idleTextHelpHint:
      'Dipaparkan pada widget bingo semasa tiada bola dimainkan, untuk memberitahu penonton apa yang perlu dihantar.',
    resetRoundButton: 'Pusingan baharu',
    resetRoundConfirm: 'Mula semula? Nombor pusingan ini akan dikosongkan',
    rangeLabel: 'Julat nombor',
    rangeHelp:
      'Pilih nombor mula dan akhir dari 1 hingga 99 (contohnya, 20–80). Bola dan papan hanya memaparkan nombor. Selepas ada bola dicabut, julat hanya boleh diluaskan; mulakan pusingan baharu untuk mengecilkannya.',
    rangePresetUs: '1–75 AS',
    rangePresetUk: '1–90 UK',
    rangeStartLabel: 'Mula',
    rangeEndLabel: 'Akhir',
    rangeApply: 'Guna julat',
    rangeShrinkLocked:
      'Sudah ada bola dicabut pusingan ini, jadi julat hanya boleh diluaskan. Mulakan pusingan baharu untuk mengecilkannya.',
    rangeInvalid: 'Gunakan nombor bulat dari 1 hingga 99. Nombor mula tidak boleh melebihi nombor akhir.',
    // The first argument is the end of the range, not its size, and the start comes second, the
    // reverse of the order on screen. Called with 75 alone it gives "Nombor 1–75", as start falls
    // back to 1 when it is left out. For a range of 20 to 80 the call takes 80 and then 20 and
    // gives "Nombor 20–80". Both are numbers, so the compiler won't notice them swapped; the label
    // would simply run backwards. Whether the range lies within 1–99 isn't checked here.
    rangeSummary: (n: number, start = 1) => `Nombor ${start}–${n}`,
    // Three counts in one line, separated by middle dots: 3, 12 and 2 give "Pusingan 3 · 12
    // dicabut · 2 beratur". All three are plain numbers, so the order of round, drawn and pending
    // is the only thing that keeps them under the right words. drawn refers to the current round,
    // in which numbers don't repeat, and pending to balls still waiting their turn. Zeros are
    // shown as well, so a fresh round reads "0 dicabut · 0 beratur" and the line keeps its layout.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `Pusingan ${round} · ${drawn} dicabut · ${pending} beratur`,
    showBoardLabel: 'Papar jalur nombor keluar',
    showBoardHint:
      'Jalur di atas skrin memaparkan bola yang dicabut pusingan ini, terbaharu dahulu. Mematikannya hanya menyembunyikannya; nombor tetap tidak berulang.',
    showBackgroundHint: 'Nyahtanda untuk membuang latar dan membiarkan siaran anda kelihatan.',
    cruiseSecondsLabel: 'Tempoh animasi tembakan',
    cruiseSecondsHelp:
      'Masa jet terbang, menembak dan menjatuhkan bola, 1–8 saat. Digunakan mulai bola seterusnya; yang sedang dimainkan tidak terjejas.',
    revealSecondsLabel: 'Paparan nombor',
    revealSecondsHelp:
      'Berapa lama nombor yang didedahkan kekal pada skrin, 1–10 saat. Bola dalam barisan menunggu hingga selesai.',
    historyTitle: 'Rekod bola',
    historyEmpty: 'Belum ada bola dicabut dalam siaran ini',
    historyClearConfirm: 'Kosongkan? Rekod bola akan hilang (nombor pusingan ini dikekalkan)',
    historyColBall: 'Nombor',
    skinNames: {
      retro_pixel_arcade: 'Arked Piksel Retro',
      space_meteor: 'Meteor Angkasa',
    },
  },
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
    // The same number is used twice, as the slots on the board and as the most prizes allowed, so
    // it must be the count of slots that can hold a prize. That isn't always the number of lanes
    // drawn: the hints for night_market and arcade_lanes describe 7 lanes with empty ones between
    // the prizes. For the grocery shop's 5 numbered holes it reads "Papan ini ada 5 slot ganjaran,
    // jadi paling banyak 5 ganjaran."
    slotCapHint: (n: number) => `Papan ini ada ${n} slot ganjaran, jadi paling banyak ${n} ganjaran.`,
    slotOrderHint:
      'Susunan senarai ialah nombor pada papan. Nama pendek paling muat pada petunjuk di atas mesin.',
    // Pinball has its own count label instead of reusing the slot machine's, because here a prize
    // is a place the marble lands in: 5 gives "5 lubang ganjaran", not just "5 ganjaran". The
    // wording matches prizesTitle, so the summary and the list's heading speak of the same thing.
    prizeCountLabel: (n: number) => `${n} lubang ganjaran`,
    // Names a hole by number where the prize itself may have no name, which this game allows. The
    // number is printed unchanged, so 3 gives "Lubang ganjaran 3", and it has to count from 1:
    // slotOrderHint says that the order of the list is the number on the board, and
    // prizesHintBySkin puts prize 1 in hole 1. Passing a zero-based index would label each hole
    // one lower than the number viewers see.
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
