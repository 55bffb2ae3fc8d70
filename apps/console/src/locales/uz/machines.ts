import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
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
      'Hech kim oʻynamayotganda koʻrsatiladi. Oʻz matningizni yozguningizcha u ishga tushirish sozlamalariga ergashadi. Yashirish uchun “Koʻrsatish” belgisini olib tashlang.',
    skinLabel: 'Taxta: ',
    skinNames: {
      night_market: 'Tungi bozor',
      grocery_shop: 'Burchakdagi doʻkon',
      arcade_lanes: 'Arkada yoʻlaklari',
    },
    slotCapHint: (n: number) =>
      `Bu taxtada ${n} ta sovrin oʻrni bor, shuning uchun koʻpi bilan ${n} ta sovrin.`,
    slotOrderHint:
      'Roʻyxat tartibi taxtadagi raqamdir. Qisqa nomlar avtomat ustidagi yozuvga yaxshiroq sigʻadi.',
    prizeCountLabel: (n: number) => `${n} ta sovrin uyasi`,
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
