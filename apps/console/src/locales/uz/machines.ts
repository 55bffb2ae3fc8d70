/*
 * Provides the Uzbek texts for six gift-triggered machines: slot machine, fishing, claw, gacha,
 * bingo balls and pinball. Each section pairs fixed labels and help with lookup tables keyed by
 * skin, tool or miss identifiers, plus small functions that insert numbers or names. The functions
 * only word what they receive, so limits, odds and rounding have to be settled before the call.
 * Two claw hints pass their length through lettersInPlaceOf first, and two gacha skins point at
 * the same approvedGachaToys array, so changing that array changes both.
 */
import { lettersInPlaceOf } from '../letters';
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  'Yulduz',
  'Mikrofon',
  'Sovg‘a qutisi',
  'Yurak',
  'Kubok',
  'Toj',
  'Quloqchin',
  'Maskot',
];

/**
 * Keys such as night_market or golden_rod are identifiers; only their values are Uzbek. General
 * labels are not repeated in every section: colWeight and addPrize stand under slotMachine,
 * tierDefaultName and secondsAdjusted under fishing. Before rewording one of these for a single
 * machine, check who else reads it. The name arrays, such as fishNames and toyNames, hold eight
 * entries in a fixed order, matching the limit of eight prizes in the hints, so reordering one
 * would attach names to other prizes. Gacha has no miss texts, because its help says every turn
 * wins.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Boshqaruv — Slot avtomati',
    panelHelpHint:
      'Shart bajarilsa, slot avtomati bir marta aylanib, natijani koʻrsatadi. Shart, sovrinlar va uslub «Tomoshabin bilan muloqot» sahifasida sozlanadi, bu panelda joriy uslub va yutuqlar tarixi koʻrinadi.',
    enabledLabel: 'Slot avtomatini yoqish',
    thresholdLabel: 'Ishga tushirish chegarasi (olmos)',
    triggerModeLabel: 'Nima ishga tushiradi',
    triggerModeDiamonds: 'Olmos miqdori',
    triggerModeGift: 'Belgilangan sovgʻalar',
    triggerModeDiamondsHint:
      'Bitta sovgʻa chegaraga yetsa yoki oshsa, bir marta aylanadi — kattaroq sovgʻa ham bir marta aylantiradi.',
    triggerModeGiftHint:
      'Faqat tanlangan sovgʻalar hisoblanadi. Bitta sovgʻa = bir aylanish, narxi muhim emas.',
    triggerGiftsLabel: 'Ishga tushiruvchi sovgʻalar',
    triggerGiftsHelpHint:
      'Bir aylanish uchun chipta boʻladigan 8 tagacha sovgʻa tanlang. Bitta sovgʻa bir marta aylantiradi, 5 talik kombo 5 ta aylanishni navbatga qoʻyadi — olmos qiymati hisobga olinmaydi.',
    // Doubles as label and counter of the gift picker: 3 gives '3 ta tanlandi ▾', while 0 gives
    // the invitation 'Sovgʻa tanlash ▾'. The test is n > 0, so a negative number or NaN also falls
    // back to the invitation. The counting word 'ta' suits any number, so no plural case is
    // needed. The limit of eight gifts is stated in triggerGiftsHelpHint and not enforced here.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} ta tanlandi ▾` : `Sovgʻa tanlash ▾`),
    removeGift: 'Olib tashlash',
    noTriggerGiftsWarning: 'Hali sovgʻa tanlanmagan — hech narsa aylanmaydi.',
    // Builds a label from the id alone: '007' gives '#007'. The id is a string and is printed
    // unchanged, so leading zeros and long digit runs survive, which a conversion to a number
    // could lose. An empty id would leave a bare '#'.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Joriy uslub:',
    // Describes a skin by its number of reels: 3 gives '3 ta baraban'. The count is an argument
    // and not part of skinNames, so a skin's name need not change when its reel count does.
    skinReelsLabel: (n: number) => `${n} ta baraban`,
    skinNames: {
      casino_classic: 'Klassik kazino',
      night_market_gacha: 'Tungi bozor slotlari',
      cyber_neon: 'Kiber neon',
      dragon_palace_aquarium: 'Ajdar saroyi akvariumi',
      pixel_arcade: 'Piksel arkada',
    },
    // Prints the count it is given, with no special case for zero: 5 gives '5 ta sovrin' and 0
    // gives '0 ta sovrin'. The caller decides whether the losing row is counted. The hint below
    // leaves that row out of its limit of eight, so counting it could show 9 for a list that is
    // within the limit. Pinball has its own prizeCountLabel, which speaks of prize slots instead.
    prizeCountLabel: (n: number) => `${n} ta sovrin`,
    prizesTitle: 'Sovrinlar roʻyxati',
    prizesHint:
      'Koʻpi bilan 8 ta («Omad kelmadi» kirmaydi), har biriga belgi avtomatik beriladi. «Omad kelmadi» doim roʻyxat oxirida, uning faqat vaznini oʻzgartirsa boʻladi.',
    colWeight: 'Vazn',
    decreaseWeightTitle: 'Vaznni kamaytirish',
    increaseWeightTitle: 'Vaznni oshirish',
    distHint: 'Har bir sovrinning ehtimoli',
    distTotal: 'Jami',
    prizeLabelPlaceholder: 'Sovrin matni',
    removePrize: 'Olib tashlash',
    missRowLabel: 'Omad kelmadi',
    addPrize: 'Sovrin qoʻshish',
    prizesBlankLabelHint: 'Ayrim sovrinlarning nomi yoʻq. Toʻldirilgach, oʻzgarishlar avtomatik saqlanadi.',
    // Takes the limit and not the length of the offending name: with max 20 it says that some
    // names are longer than 20 characters, so a name of exactly 20 must not trigger it. The text
    // also tells the streamer that changes save themselves once the names are shortened, so it
    // belongs to a state in which saving is held back. Unlike the claw hints below, it prints max
    // unconverted, because it speaks of characters counted against a limit.
    prizesLongLabelHint: (max: number) =>
      `Ayrim sovrin nomlari ${max} ta belgidan uzun. Qisqartirilgach, oʻzgarishlar avtomatik saqlanadi.`,
    // The two numbers mean different things but share a type, so swapping them compiles: prizes
    // comes first and is printed as it is, chars comes second and goes through lettersInPlaceOf.
    // The sentence says that with this many prizes a name of about that many letters shows in
    // full, and that a longer one shows only its beginning. It describes the room on screen and
    // says 'taxminan', approximately, so it is no substitute for the exact save limit in
    // prizesLongLabelHint.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `${prizes} ta sovrinda taxminan ${lettersInPlaceOf(chars)} ta harfgacha boʻlgan nom toʻliq koʻrinadi, uzunrogʻining faqat boshi chiqadi.`,
    // Tells how much of a name stays visible once it is too wide for its place. It converts chars
    // in the same way as clawLabelFitHint, so both hints show the same figure for the same input;
    // printing the raw number in one of them would make them disagree. The name is cut only on
    // screen, which is why the text asks for no correction, unlike prizeLabelTooLongRow.
    clawLabelCutHint: (chars: number) =>
      `Ekranda taxminan dastlabki ${lettersInPlaceOf(chars)} ta harf koʻrinadi.`,
    // The short form of prizesLongLabelHint for a single row: 20 gives '20 ta belgidan uzun.
    // Qisqartiring.' Pass the same max to both, or the general message and the row will state
    // different limits. The message that follows covers a separate obstacle to saving: if all
    // weights are 0 nothing can be drawn, so at least one has to be above 0.
    prizeLabelTooLongRow: (max: number) => `${max} ta belgidan uzun. Qisqartiring.`,
    prizesZeroWeightHint:
      'Hamma vaznlar 0, hech narsa chiqmaydi. Saqlash uchun kamida bittasini 0 dan oshiring.',
    missTextLabel: 'Omad kelmaganda matn',
    idleTextLabel: 'Kutish matni',
    idleTextEnabledLabel: 'Koʻrsatish',
    idleTextHelpHint:
      'Hech kim aylantirmayotganda slot avtomati ostida shu qator chiqib, tomoshabinga nima yuborishni aytadi.\nOʻz matningizni yozguningizcha, chegara yoki shart oʻzgarsa, u oʻzi yangilanadi. Yozganingizdan keyin aynan shunday qoladi. Yashirish uchun «Koʻrsatish» belgisini olib tashlang.',
    historyTitle: 'Yutuqlar tarixi',
    historyEmpty: 'Hali hech kim yutmadi',
    historyClear: 'Tarixni tozalash',
    historyClearConfirm: 'Tozalansinmi? Yutuqlar tarixi oʻchadi',
    historyColTime: 'Vaqt',
    historyColNickname: 'Taxallus',
    historyColGift: 'Sovgʻa',
    historyColPrize: 'Sovrin',
  },
  fishing: {
    tiersTitle: 'Qarmoq darajalari',
    tiersHintDiamonds:
      'Bitta sovgʻa (butun kombo, tugagach) jami olmosiga qarab darajaga tushadi va shu darajaning jihozi bilan bir marta qarmoq tashlanadi. Kattaroq sovgʻa ham bir marta tashlaydi, har chegara uchun alohida emas. Yutish ehtimoli = quyidagi sovrinlar ehtimoli × shu darajaning koeffitsiyenti.',
    tiersHintGift:
      'Har bir darajaga sovgʻa tanlang (jami 8 tagacha). Shu sovgʻa yuborilsa, shu darajaning jihozi bilan qarmoq tashlanadi. n ta sovgʻa = n marta, narxi muhim emas. Sovgʻa faqat bitta darajada boʻladi, boshqasida tanlansa, oʻsha yerga koʻchadi. Yutish ehtimoli = quyidagi sovrinlar ehtimoli × shu darajaning koeffitsiyenti.',
    // Expects a number counted from 1, since nothing is added here: 1 gives '1-daraja', and an
    // array index would name the first tier '0-daraja'. The help texts call the base tier
    // '1-daraja' as well, so the numbering must agree. They also describe two ways of counting.
    // With thresholds 10 and 100, a combo of five gifts worth 30 diamonds each totals 150 and
    // makes one cast in the second tier; with chosen gifts the same combo makes five casts,
    // whatever the price.
    tierDefaultName: (n: number) => `${n}-daraja`,
    tierNameLabel: 'Nomi',
    tierToolLabel: 'Jihoz',
    tierThresholdLabel: 'Chegara (olmos)',
    addTier: 'Daraja qoʻshish',
    removeTier: 'Bu darajani olib tashlash',
    toolNames: {
      rod: 'Oddiy qarmoq',
      net: 'Toʻr',
      silver_rod: 'Kumush qarmoq',
      golden_rod: 'Oltin qarmoq',
      diamond_rod: 'Olmos qarmoq',
      legendary_rod: 'Afsonaviy qarmoq',
    },
    tierGiftsLabel: 'Sovgʻalar:',
    tierPickGifts: 'Sovgʻa tanlash',
    triggerModeDiamondsHintTiers:
      'Bitta sovgʻa daraja chegarasiga yetsa, shu jihoz bilan bir marta qarmoq tashlanadi. Kattaroq sovgʻa ham bir marta tashlaydi.',
    triggerModeGiftHintTiers:
      'Har darajaga bir nechta sovgʻa tanlang, shulardan biri yuborilsa, shu jihoz bilan qarmoq tashlanadi. Har bir sovgʻa bir marta, narxi muhim emas.',
    tiersBlankNameHint: 'Darajaning nomi yoʻq. Toʻldirilgach, avtomatik saqlanadi',
    tiersThresholdHint:
      'Chegara 1 dan 100000 gacha butun son boʻlishi va har daraja oldingisidan yuqori boʻlishi kerak. Tuzatilgach, avtomatik saqlanadi',
    tierMultiplierLabel: 'Yutish ehtimoli',
    tiersMultiplierHint:
      'Koeffitsiyent 0 dan 100 gacha son boʻlishi kerak (ikkita kasr xonasigacha), tuzatilgach, avtomatik saqlanadi',
    tierMultiplierExplain:
      '1-darajaning yutish ehtimoli quyidagi sovrinlar roʻyxatidan hisoblanadi («Omad kelmadi»dan tashqari hammasi). Boshqa darajalar uning karralisi, koʻpi bilan 100%.',
    // Both figures arrive as finished text without a percent sign, which the sentence adds. ('12',
    // '24') says that tier 1 is at 12% now and that ×2 therefore gives 24%. Nothing is multiplied
    // here, so doubled must already be worked out and held to the 100% named in
    // tierMultiplierExplain: for a base of 60 pass '100', not '120'. Swapping the two strings
    // would compile and turn the example round.
    tierMultiplierExample: (base: string, doubled: string) =>
      `Masalan, 1-daraja hozir ${base}%, demak ×2 boʻlsa ${doubled}%.`,
    // Shows the chance that results from a tier's multiplier: '24' gives '= 24%'. The limit has to
    // be applied beforehand. With a base of 12% and a multiplier of 10 the product is 120%, so the
    // caller passes '100'. tierRateCappedSuffix begins with a space so that it can follow
    // directly, giving '= 100% (eng yuqori)'; without that space the two would run together.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (eng yuqori)',
    missesTitle: 'Omad kelmaganda',
    hiddenFishLabelPlaceholder: 'Sovrin nomi (ixtiyoriy, boʻsh qolsa faqat baliq koʻrinadi)',
    hiddenFishHint:
      'Har qanday darajada tutilishi mumkin. Efirda birinchi marta tutilganda alohida koʻrsatiladi va toʻplamdagi oʻrni tarix tozalanguncha yonib turadi.',
    hiddenFishName: 'Yashirin baliq',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Maxfiy oʻlja',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Laqqa baliq',
      night_market_goldfish: 'Ranchu oltin baligʻi',
      deep_sea: 'Chiroqli baliq',
      koi_garden: 'Oq ajdar koi',
      ice_fishing: 'Muz kristali baligʻi',
      shrimp_pond: 'Qisqichbaqa',
    },
    panelTitle: 'Boshqaruv — Baliq ovi',
    panelHelpHint:
      'Shart bajarilsa, qarmoq tashlanadi va oʻlja koʻrinadi. Shart, sovrinlar va uslub «Tomoshabin bilan muloqot» sahifasida sozlanadi, bu panelda joriy uslub va yutuqlar tarixi koʻrinadi.',
    enabledLabel: 'Baliq ovini yoqish',
    triggerModeDiamondsHint:
      'Bitta sovgʻa chegaraga yetsa yoki oshsa, qarmoq bir marta tashlanadi — kattaroq sovgʻa ham bir marta tashlaydi.',
    triggerModeGiftHint:
      'Faqat tanlangan sovgʻalar hisoblanadi. Bitta sovgʻa = bir marta qarmoq tashlash, narxi muhim emas.',
    triggerGiftsHelpHint:
      'Qarmoq tashlash uchun chipta boʻladigan 8 tagacha sovgʻa tanlang. Bitta sovgʻa bir marta tashlaydi, 5 talik kombo 5 tasini navbatga qoʻyadi — olmos qiymati hisobga olinmaydi.',
    noTriggerGiftsWarning: 'Hali sovgʻa tanlanmagan — tomoshabin nima yuborsa ham qarmoq tashlanmaydi.',
    prizesHint:
      '8 tagacha sovrin («Omad kelmadi»dan tashqari). Har bir sovrinning oʻz baligʻi bor: keyingilari nodirroq, oxirgisi oltin baliq. «Omad kelmadi» doim oxirida, uning faqat vazni oʻzgaradi, qanday koʻrinishini quyida belgilang.',
    idleTextHelpHint:
      'Hech kim baliq tutmayotganda sahna pastida shu qator chiqib, tomoshabinga nima yuborishni aytadi.\nOʻz matningizni yozguningizcha, chegara yoki shart oʻzgarsa, u oʻzi yangilanadi. Yashirish uchun «Koʻrsatish» belgisini olib tashlang.',
    prizeLabelBlankPlaceholder: 'Sovrin nomi (ixtiyoriy: boʻsh qolsa faqat baliq koʻrinadi)',
    unnamedPrize: '(Nomsiz sovrin)',
    showBackgroundLabel: 'Fonni koʻrsatish',
    showBackgroundHint:
      'Belgini olib tashlasangiz, faqat suv va uning idishi (togʻora, hovuz yoki muz teshigi) qoladi, boshqa joyda efiringiz koʻrinadi. Pastdagi sovrinlar qatori qoladi.',
    castSecondsLabel: 'Tashlash animatsiyasi davomiyligi',
    castSecondsHelp:
      'Qarmoq tashlangandan (yoki toʻr suvga tushgandan) oʻlja chiqquncha ketadigan vaqt, 1–10 soniya. Keyingi tashlashdan qoʻllanadi, hozirgisiga taʼsir qilmaydi.',
    revealSecondsLabel: 'Yutuq ekranda turishi',
    revealSecondsHelp:
      'Yutuqli oʻlja ekranda qancha turadi, 1–15 soniya. Navbatdagi tomoshabin u tugashini kutadi. Omad kelmagani ekranda turib qolmaydi.',
    secondsSuffix: 's',
    // Reports a corrected duration. The value is text, so the caller chooses its decimal sign;
    // ('3,5', 1, 10) gives '3,5 s ga oʻzgartirildi (1–10 s, 0,5 s qadam bilan)'. The step of half
    // a second is written into the sentence and not passed in, so a control with another step
    // needs the text changed. The bounds should match the help beside the field: fishing states
    // 1–10 seconds for the cast and 1–15 for the reveal, while bingo states 1–8 and 1–10.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `${value} s ga oʻzgartirildi (${min}–${max} s, 0,5 s qadam bilan)`,
    fishLabel: 'Baliq',
    missesHint:
      'Omad kelmaganda nima boʻlishi mumkinligini belgilang, har safar belgilanganlardan biri tasodifiy chiqadi. Oʻngdagi matn shu natijada koʻrinadi. Kamida bittasi belgilangan qolishi kerak. Tanlovlar sahnaga bogʻliq («Tungi bozor oltin baliqlari»da «Toʻr yirtildi» ham bor).',
    missKinds: {
      boot: 'Eski etik',
      escaped: 'Baliq qochib ketdi',
      can: 'Boʻsh banka',
      weed: 'Suv oʻti',
      net_torn: 'Toʻr yirtildi',
      marble: 'Shisha soqqa',
      plastic_bag: 'Plastik paket',
      duck_toy: 'Rezina oʻrdakcha',
      bottle_letter: 'Shishadagi maktub',
      shell: 'Chigʻanoq',
      maple_leaf: 'Zarang bargi',
      geta: 'Yogʻoch sandal',
      coin: 'Tilak tangasi',
      ice_block: 'Muz boʻlagi',
      glove: 'Yoʻqolgan qoʻlqop',
      fish_bone: 'Baliq skeleti',
      noodle_cup: 'Lapsha idishi',
    },
    fishNames: [
      'Kulrang chavoq',
      'Kumush yoʻlli',
      'Koʻk tangali',
      'Binafsha yoʻlli',
      'Qizil baliq',
      'Toʻq sariq xolli',
      'Kamalak forel',
      'Oltin baliq',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Oʻt krevetkasi',
        'Urgʻochi yirik krevetka',
        'Erkak yirik krevetka',
        'Koʻk qisqichli krevetka',
        'Qizil krevetka',
        'Omar',
        'Kamalak krevetka',
        'Oltin krevetka',
      ],
    },
    skinNames: {
      lakeside_dock: 'Koʻl boʻyi',
      night_market_goldfish: 'Tungi bozor oltin baliqlari',
      deep_sea: 'Chuqur dengiz',
      koi_garden: 'Koi bogʻi',
      ice_fishing: 'Muz ostidan baliq ovi',
      shrimp_pond: 'Tayvan krevetka hovuzi',
    },
  },
  clawMachine: {
    showPanelLabel: 'Pastdagi sovrinlar va yoʻriqnoma panelini koʻrsatish',
    panelTitle: 'Boshqaruv — Qisqichli avtomat',
    panelHelpHint:
      'Shart bajarilsa, qisqich bir marta tushadi va natija koʻrinadi. Shart, sovrinlar va uslub «Tomoshabin bilan muloqot» sahifasida sozlanadi, bu panelda joriy uslub va yutuqlar tarixi koʻrinadi.',
    enabledLabel: 'Qisqichli avtomatni yoqish',
    triggerModeDiamondsHint:
      'Bitta sovgʻa chegaraga yetsa yoki oshsa, qisqich bir marta tushadi — kattaroq sovgʻada ham bir marta.',
    triggerModeGiftHint:
      'Faqat tanlangan sovgʻalar hisoblanadi. Bitta sovgʻa = bir urinish, narxi muhim emas.',
    triggerGiftsHelpHint:
      'Bir urinish uchun chipta boʻladigan 8 tagacha sovgʻa tanlang. Bitta sovgʻa bir urinish beradi, 5 talik kombo 5 ta urinishni navbatga qoʻyadi — olmos qiymati hisobga olinmaydi.',
    noTriggerGiftsWarning: 'Hali sovgʻa tanlanmagan — tomoshabin nima yuborsa ham qisqich tushmaydi.',
    prizesHint:
      '8 tagacha sovrin («Omad kelmadi»dan tashqari). Har bir sovrinning oʻz yumshoq oʻyinchogʻi bor, keyingilari nodirroq. «Omad kelmadi» doim oxirida, uning faqat vazni oʻzgaradi, qanday koʻrinishini quyida belgilang.',
    idleTextHelpHint:
      'Hech kim oʻynamayotganda avtomat ostida shu qator chiqib, tomoshabinga nima yuborishni aytadi.\nOʻz matningizni yozguningizcha, chegara yoki shart oʻzgarsa, u oʻzi yangilanadi. Yashirish uchun «Koʻrsatish» belgisini olib tashlang.',
    triggerModeDiamondsHintTiers:
      'Bitta sovgʻa daraja chegarasiga yetsa, shu darajaning qisqichi bir marta tushadi. Kattaroq sovgʻada ham bir marta.',
    triggerModeGiftHintTiers:
      'Har darajaga bir nechta sovgʻa tanlang, shulardan biri yuborilsa, shu darajaning qisqichi tushadi. Har bir sovgʻa bir urinish, narxi muhim emas.',
    tiersTitle: 'Qisqich darajalari',
    tiersHintDiamonds:
      'Bitta sovgʻa (butun kombo, tugagach) jami olmosiga qarab darajaga tushadi va shu darajaning qisqichi bir marta tushadi. Kattaroq sovgʻa ham bir urinish, har chegara uchun alohida emas. Yutish ehtimoli = quyidagi sovrinlar ehtimoli × shu darajaning koeffitsiyenti.',
    tiersHintGift:
      'Har bir darajaga sovgʻa tanlang (jami 8 tagacha). Shu sovgʻa yuborilsa, shu darajaning qisqichi tushadi. n ta sovgʻa = n ta urinish, narxi muhim emas. Sovgʻa faqat bitta darajada boʻladi, boshqasida tanlansa, oʻsha yerga koʻchadi. Yutish ehtimoli = quyidagi sovrinlar ehtimoli × shu darajaning koeffitsiyenti.',
    toolNames: {
      basic_claw: 'Oddiy qisqich',
      silver_claw: 'Kumush qisqich',
      golden_claw: 'Oltin qisqich',
      diamond_claw: 'Olmos qisqich',
      legendary_claw: 'Afsonaviy qisqich',
    },
    prizeLabelBlankPlaceholder: 'Sovrin nomi (ixtiyoriy: boʻsh qolsa faqat oʻyinchoq koʻrinadi)',
    unnamedPrize: '(Nomsiz sovrin)',
    hiddenPrizeLabelPlaceholder: 'Sovrin nomi (ixtiyoriy, boʻsh qolsa faqat oʻyinchoq koʻrinadi)',
    hiddenPrizeHint:
      'Har qanday darajada tushishi mumkin. Belgilansa, oʻyinga qoʻshiladi, ehtimolini vazni belgilaydi.',
    hiddenPrizeName: 'Yashirin oʻyinchoq',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Yer xudosi',
      japan_ufo_catcher: 'Omad mushugi',
      boutique_showcase: 'Oltin ayiq',
    },
    showBackgroundHint:
      'Belgini olib tashlasangiz, faqat avtomat qoladi, boshqa joyda efiringiz koʻrinadi. Pastdagi sovrinlar qatori qoladi.',
    grabSecondsLabel: 'Qisqich animatsiyasi davomiyligi',
    grabSecondsHelp:
      'Qisqich tusha boshlagandan oʻyinchoq chiqish joyiga yetguncha ketadigan vaqt, 1–10 soniya. Keyingi urinishdan qoʻllanadi, hozirgisiga taʼsir qilmaydi.',
    revealSecondsHelp:
      'Yutuq ekranda qancha turadi, 1–15 soniya. Navbatdagi tomoshabin u tugashini kutadi. Omad kelmagani ekranda turib qolmaydi.',
    toyLabel: 'Oʻyinchoq',
    toyNames: [
      'Ayiqcha',
      'Quyoncha',
      'Oʻrdakcha',
      'Mushukcha',
      'Dinozavr',
      'Yakkashox',
      'Kamalak ayiq',
      'Oltin oʻyinchoq',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Ayiqcha',
        'Quyoncha',
        'Choʻchqacha',
        'Shoʻrvali chuchvara',
        'Ananasli pirojniy',
        'Pufakli choy',
        'Mangoli muz',
        'Qoplon mushuk',
      ],
      japan_ufo_catcher: [
        'Uch rangli mushuk',
        'Oq quyon',
        'Qulupnayli dayfuku',
        'Shiba-inu',
        'Guruch koptogi',
        'Losos sushi',
        'Qurbaqacha',
        'Bulut qoʻzi',
      ],
      boutique_showcase: [
        'Ayiqcha',
        'Bantli quyon',
        'Panda',
        'Oq mushukcha',
        'Qoʻzichoq',
        'Pudel',
        'Oqqush',
        'Yakkashox',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Tayvan oʻyinchoq doʻkoni',
      japan_ufo_catcher: 'Yapon UFO avtomati',
      boutique_showcase: 'Hashamatli vitrina',
    },
    missesHint:
      'Omad kelmaganda nima boʻlishi mumkinligini belgilang, har safar belgilanganlardan biri tasodifiy chiqadi. Oʻngdagi matn shu natijada koʻrinadi. Kamida bittasi belgilangan qolishi kerak.',
    missKinds: {
      dropped: 'Yoʻlda tushib ketdi',
      slipped: 'Qisqich sirgʻaldi',
      stuck: 'Teshikda tiqilib qoldi',
      empty_grab: 'Boʻsh qisqich',
    },
  },
  gacha: {
    showPanelLabel: 'Sovrinlar roʻyxati va yoʻriqnomani koʻrsatish',
    panelTitle: 'Boshqaruv — Gacha avtomati',
    panelHelpHint:
      'Shart bajarilsa, avtomat bir marta buralib, kapsula tushadi. Har safar yutuq bor. Shart, sovrinlar va uslub «Tomoshabin bilan muloqot» sahifasida sozlanadi, bu panelda joriy uslub va yutuqlar tarixi koʻrinadi.',
    enabledLabel: 'Gacha avtomatini yoqish',
    triggerModeDiamondsHint:
      'Bitta sovgʻa chegaraga yetsa yoki oshsa, bir marta buraladi — kattaroq sovgʻada ham bir marta.',
    triggerModeGiftHint:
      'Faqat tanlangan sovgʻalar hisoblanadi. Bitta sovgʻa = bir marta burash, narxi muhim emas.',
    triggerGiftsHelpHint:
      'Bir marta burash uchun chipta boʻladigan 8 tagacha sovgʻa tanlang. Bitta sovgʻa bir marta buraydi, 5 talik kombo 5 tasini navbatga qoʻyadi — olmos qiymati hisobga olinmaydi.',
    noTriggerGiftsWarning: 'Hali sovgʻa tanlanmagan — tomoshabin nima yuborsa ham avtomat buralmaydi.',
    prizesHint:
      '8 tagacha sovrin. Har bir sovrinning oʻz kapsula oʻyinchogʻi bor, keyingilari nodirroq. Har burashda vaznga qarab bitta sovrin tushadi.',
    idleTextHelpHint:
      'Hech kim oʻynamayotganda gacha avtomati ostida shu qator chiqib, tomoshabinga nima yuborishni aytadi.\nOʻz matningizni yozguningizcha, chegara yoki shart oʻzgarsa, u oʻzi yangilanadi. Yashirish uchun «Koʻrsatish» belgisini olib tashlang.',
    triggerModeDiamondsHintTiers:
      'Bitta sovgʻa daraja chegarasiga yetsa, shu darajaning tangasi bilan bir marta buraladi. Kattaroq sovgʻada ham bir marta.',
    triggerModeGiftHintTiers:
      'Har darajaga bir nechta sovgʻa tanlang, shulardan biri yuborilsa, shu darajaning tangasi bilan buraladi. Har bir sovgʻa bir marta, narxi muhim emas.',
    tiersTitle: 'Tanga darajalari',
    tiersHintDiamonds:
      'Bitta sovgʻa (butun kombo, tugagach) jami olmosiga qarab darajaga tushadi va shu darajaning tangasi bilan bir marta buraladi. Kattaroq sovgʻada ham bir marta, har chegara uchun alohida emas.',
    tiersHintGift:
      'Har bir darajaga sovgʻa tanlang (jami 8 tagacha). Shu sovgʻa yuborilsa, shu darajaning tangasi bilan buraladi. n ta sovgʻa = n marta, narxi muhim emas. Sovgʻa faqat bitta darajada boʻladi, boshqasida tanlansa, oʻsha yerga koʻchadi.',
    toolNames: {
      copper_coin: 'Mis tanga',
      silver_coin: 'Kumush tanga',
      gold_coin: 'Oltin tanga',
      diamond_coin: 'Olmos tanga',
      rainbow_coin: 'Kamalak tanga',
    },
    prizeLabelBlankPlaceholder: 'Sovrin nomi (ixtiyoriy: boʻsh qolsa faqat oʻyinchoq koʻrinadi)',
    unnamedPrize: '(Nomsiz sovrin)',
    hiddenPrizeLabelPlaceholder: 'Sovrin nomi (ixtiyoriy: boʻsh qolsa faqat oʻyinchoq koʻrinadi)',
    hiddenPrizeHint:
      'Har qanday darajada tushishi mumkin. Belgilansa, oʻyinga qoʻshiladi, ehtimolini vazni belgilaydi.',
    hiddenPrizeName: 'Yashirin kapsula',
    hiddenPrizeSkinNames: {
      comic_engine: 'Omad yulduzi',
      graffiti_creature: 'Omad yulduzi',
      japan_gashapon: 'Oltin omad mushugi',
      shrine_lucky_cat: 'Oltin xazina kemasi',
      space_rocket: 'Oltin raketa',
      potion_lab: 'Falsafa toshi',
    },
    showBackgroundHint:
      'Belgini olib tashlasangiz, faqat avtomat qoladi, boshqa joyda efiringiz koʻrinadi. Sovrinlar roʻyxati qoladi.',
    turnSecondsLabel: 'Burash animatsiyasi davomiyligi',
    turnSecondsHelp:
      'Tanga tushib, dasta buralgandan kapsula chiqquncha ketadigan vaqt, 1–10 soniya. Keyingi burashdan qoʻllanadi, hozirgisiga taʼsir qilmaydi.',
    revealSecondsHelp: 'Yutuq ekranda qancha turadi, 1–15 soniya. Navbatdagi tomoshabin u tugashini kutadi.',
    toyLabel: 'Kapsula oʻyinchogʻi',
    toyNames: [
      'Uch rangli mushuk',
      'Shiba-inu',
      'Pingvincha',
      'Takoyaki',
      'Tayyaki',
      'Qulupnayli sut',
      'Dinozavrcha',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Uch rangli mushuk',
        'Shiba-inu',
        'Pingvincha',
        'Takoyaki',
        'Tayyaki',
        'Qulupnayli sut',
        'Dinozavrcha',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Tulki niqobi',
        'Koi',
        'Kichik omad mushugi',
        'Ema taxtachasi',
        'Qoʻngʻiroqcha',
        'Onigiri ruhi',
        'Oltin omad mushugi',
      ],
      space_rocket: [
        'Kosmonavt mushuk',
        'Oʻzga sayyoralik jele',
        'Uchar likopcha',
        'Oy',
        'Uchar yulduz',
        'Robot',
        'Yulduzli ayiq',
        'Oltin quyosh',
      ],
      potion_lab: [
        'Qurbaqa shahzoda',
        'Qoʻziqorin',
        'Sehrli kitob',
        'Boyoʻgʻli',
        'Jodugar mushugi',
        'Billur shar',
        'Mandragora',
        'Qaqnus pati',
      ],
    },
    skinNames: {
      comic_engine: 'Komiks mashina',
      graffiti_creature: 'Graffiti maxluq',
      japan_gashapon: 'Yapon gashaponi',
      shrine_lucky_cat: 'Ibodatxona omad mushugi',
      space_rocket: 'Kosmik raketa',
      potion_lab: 'Sehrli damlama',
    },
  },
  bingo: {
    panelTitle: 'Boshqaruv — Bingo sharlari',
    panelHelpHint:
      'Shart bajarilsa, qiruvchi samolyot oʻq otib, bingo sharini urib tushiradi va raqami koʻrinadi. Raundda raqamlar takrorlanmaydi, tugasa, yangi raund boshlang. Shart va raqamlar oraligʻi «Tomoshabin bilan muloqot» sahifasida sozlanadi, bu panelda raund va sharlar tarixi koʻrinadi.',
    enabledLabel: 'Bingo sharlarini yoqish',
    triggerModeDiamondsHint:
      'Bitta sovgʻa chegaraga yetsa yoki oshsa, bitta shar tushadi — kattaroq sovgʻada ham bitta.',
    triggerModeGiftHint:
      'Faqat tanlangan sovgʻalar hisoblanadi. Bitta sovgʻa = bitta shar, narxi muhim emas.',
    triggerGiftsHelpHint:
      'Bitta shar uchun chipta boʻladigan sovgʻalarni tanlang (8 tagacha). Bitta sovgʻa bitta shar tushiradi, 5 talik kombo 5 tasini navbatga qoʻyadi, sovgʻaning olmos qiymati muhim emas.',
    noTriggerGiftsWarning: 'Hali sovgʻa tanlanmagan — tomoshabin nima yuborsa ham shar tushmaydi.',
    idleTextHelpHint: 'Shar tushmayotganda bingo vidjetida chiqib, tomoshabinga nima yuborishni aytadi.',
    resetRoundButton: 'Yangi raund',
    resetRoundConfirm: 'Qaytadan boshlansinmi? Bu raundda chiqqan raqamlar tozalanadi',
    rangeLabel: 'Raqamlar oraligʻi',
    rangeHelp:
      '1 dan 99 gacha bosh va oxirgi raqamni tanlang (masalan, 20–80). Shar va taxtada faqat raqam koʻrinadi. Shar chiqqandan keyin oraliqni kengaytirsa boʻladi, toraytirish uchun yangi raund boshlang.',
    rangePresetUs: '1–75 AQSH',
    rangePresetUk: '1–90 Britaniya',
    rangeStartLabel: 'Boshi',
    rangeEndLabel: 'Oxiri',
    rangeApply: 'Oraliqni qoʻllash',
    rangeShrinkLocked:
      'Bu raundda shar chiqib boʻlgan, oraliqni faqat kengaytirsa boʻladi. Toraytirish uchun yangi raund boshlang.',
    rangeInvalid: '1 dan 99 gacha butun son kiriting. Boshi oxiridan katta boʻlmasin.',
    // The end of the range comes first and the start second, the reverse of the printed order:
    // (80, 20) gives 'Raqamlar 20–80', and (75) alone gives 'Raqamlar 1–75'. The default replaces
    // only undefined, so a start of 0 would be printed. The limits of 1 to 99 and a start no
    // greater than the end are stated in the texts above and not tested here. Those texts also say
    // that once a ball is out the range may only widen: 20–80 may become 10–90, but 30–80 needs a
    // new round.
    rangeSummary: (n: number, start = 1) => `Raqamlar ${start}–${n}`,
    // Takes three plain numbers, so their order is all that keeps them apart: round, balls drawn,
    // balls waiting. (2, 14, 3) gives '2-raund · 14 ta chiqdi · 3 ta navbatda', and zeros are
    // printed as well. By the help text a number does not repeat within a round, so a range of
    // 20–80 can yield at most 61 balls. Clearing the history does not release the drawn numbers,
    // as historyClearConfirm says; only a new round does, so the drawn count should not fall to
    // zero when the history is emptied.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `${round}-raund · ${drawn} ta chiqdi · ${pending} ta navbatda`,
    showBoardLabel: 'Chiqqan sharlar qatorini koʻrsatish',
    showBoardHint:
      'Ekran tepasidagi qatorda shu raundda chiqqan sharlar koʻrinadi, yangisi birinchi. Oʻchirilsa, faqat yashirinadi, raqamlar baribir takrorlanmaydi.',
    showBackgroundHint: 'Belgini olib tashlasangiz, fon chiqmaydi va efiringiz koʻrinadi.',
    cruiseSecondsLabel: 'Oʻq otish animatsiyasi davomiyligi',
    cruiseSecondsHelp:
      'Samolyot uchib, oʻq otib, sharni tushirguncha ketadigan vaqt, 1–8 soniya. Keyingi shardan qoʻllanadi, hozirgisiga taʼsir qilmaydi.',
    revealSecondsLabel: 'Raqam ekranda turishi',
    revealSecondsHelp:
      'Chiqqan raqam ekranda qancha turadi, 1–10 soniya. Navbatdagi sharlar u tugashini kutadi.',
    historyTitle: 'Sharlar tarixi',
    historyEmpty: 'Bu efirda hali shar chiqmagan',
    historyClearConfirm: 'Tozalansinmi? Sharlar tarixi oʻchadi (bu raundda chiqqan raqamlar qoladi)',
    historyColBall: 'Raqam',
    skinNames: {
      retro_pixel_arcade: 'Retro piksel arkada',
      space_meteor: 'Kosmik meteor',
    },
  },
  pinball: {
    panelTitle: 'Boshqaruv — Pinbol',
    panelHelpHint:
      'Sovgʻa shartga mos kelsa, tomoshabin oʻz ismi yozilgan sharchani otadi. Natijani sovrinlar vazni belgilaydi, animatsiya esa sharcha qaysi uyaga tushganini koʻrsatadi. Sinov otishlari vidjetda koʻrinadi, ammo yutuqlar tarixiga kirmaydi.',
    enabledLabel: 'Pinbolni yoqish',
    triggerModeDiamondsHint:
      'Hisoblangan sovgʻa chegaraga yetsa, bitta sharcha otiladi. Kattaroq sovgʻa ham faqat bir marta otadi.',
    triggerModeGiftHint: 'Tanlangan har bir sovgʻa bitta sharcha otadi, narxi muhim emas.',
    triggerGiftsHelpHint:
      '8 tagacha sovgʻa tanlang. Har bir sovgʻa bitta sharcha otadi, 5 talik kombo 5 ta otishni navbatga qoʻyadi.',
    noTriggerGiftsWarning: 'Sharcha otish uchun sovgʻa tanlang.',
    prizesTitle: 'Sovrin uyalari',
    prizesHint:
      'Vaznlar har bir natija ehtimolini belgilaydi, animatsiya natijani oʻzgartirmaydi. Nomi boʻsh boʻlsa, raqami koʻrsatiladi.',
    prizesHintBySkin: {
      night_market:
        'Tungi bozorda 7 ta yoʻlak bor: sovrinlar teng taqsimlanadi, chapdan roʻyxat tartibida raqamlanadi, oralarida boʻsh yoʻlaklar boʻladi. Vaznlar har bir natija ehtimolini belgilaydi, animatsiya natijani oʻzgartirmaydi. Nomi boʻsh boʻlsa, raqami koʻrsatiladi.',
      grocery_shop:
        'Burchakdagi doʻkonda raqamlangan 5 ta uya bor: 1-sovrin 1-uyada, 2-sovrin 2-uyada va hokazo. Sharcha qaysi uyaga tushsa, oʻsha sovrin yutiladi. Vaznlar har bir natija ehtimolini belgilaydi, animatsiya natijani oʻzgartirmaydi. Nomi boʻsh boʻlsa, uya raqami koʻrsatiladi.',
      arcade_lanes:
        'Arkada yoʻlaklarida 7 ta chiroqli yoʻlak bor: sovrinlar teng taqsimlanadi, chapdan roʻyxat tartibida raqamlanadi, oralarida boʻsh yoʻlaklar boʻladi. Vaznlar har bir natija ehtimolini belgilaydi, animatsiya natijani oʻzgartirmaydi. Nomi boʻsh boʻlsa, raqami koʻrsatiladi.',
    },
    prizeLabelPlaceholder: 'Sovrin nomi (ixtiyoriy)',
    idleTextHelpHint:
      'Hech kim oʻynamayotganda koʻrsatiladi. Oʻz matningizni yozguningizcha u ishga tushirish sozlamalariga ergashadi. Yashirish uchun «Koʻrsatish» belgisini olib tashlang.',
    skinLabel: 'Taxta: ',
    skinNames: {
      night_market: 'Tungi bozor',
      grocery_shop: 'Burchakdagi doʻkon',
      arcade_lanes: 'Arkada yoʻlaklari',
    },
    // Uses one number twice, as the places on the board and as the resulting limit, so the two
    // cannot disagree: 5 says there are 5 prize places and so at most 5 prizes. Pass the number of
    // prize places and not of lanes, since the night market and arcade texts describe 7 lanes,
    // some of them empty. Those lane and slot counts are written into prizesHintBySkin as words,
    // so changing a board's layout means editing that text as well as the number passed here.
    slotCapHint: (n: number) =>
      `Bu taxtada ${n} ta sovrin oʻrni bor, shuning uchun koʻpi bilan ${n} ta sovrin.`,
    slotOrderHint:
      'Roʻyxat tartibi taxtadagi raqamdir. Qisqa nomlar avtomat ustidagi yozuvga yaxshiroq sigʻadi.',
    // A total, not a position: 5 gives '5 ta sovrin uyasi'. It differs from the slot machine's
    // label of the same name by adding 'uyasi', because pinball prizes are places the ball lands
    // in.
    prizeCountLabel: (n: number) => `${n} ta sovrin uyasi`,
    // A position counted from 1: 2 gives '2-sovrin uyasi'. Only the hyphen in place of ' ta '
    // separates this from the total above, so using the wrong function is easy to overlook. The
    // number has to follow the list order, because slotOrderHint says that this order is the
    // numbering on the board, and prizesHint says that a prize with a blank name is shown by its
    // number. Passing an array index would shift each label by one against the board.
    holeLabel: (n: number) => `${n}-sovrin uyasi`,
    unnamedPrize: 'Nomsiz uya',
    launchTestButton: 'Sinov otishi',
    testNickname: 'Sinov',
    launchSecondsLabel: 'Sharcha yoʻli (soniya)',
    launchSecondsHelp: 'Otishdan sovrin uyasi yoki yon chiqishgacha boʻlgan vaqt.',
    revealSecondsLabel: 'Natija koʻrinishi (soniya)',
    revealSecondsHelp: 'Keyingi otishgacha natija ekranda qancha turadi.',
  },
};
