/*
 * Contains the Uzbek texts for the audience goals feature, which counts comments, likes, gifts and
 * follows towards targets. The sections cover goal options and look, the history of rounds in the
 * current stream, the control panel, and the effect played when a goal is reached. Most entries
 * are fixed strings; a few are small functions that place numbers into a phrase. The hints also
 * state the counting rules, for example that gifts count once a combo ends and a follower counts
 * once per round, so a change in counting behaviour has to be reflected here.
 */
import type { WarmupTexts } from '../zh-TW/warmup';

/**
 * Several hints quote other labels from this object word for word, and nothing links the two
 * copies. «Tayyor / tozalash» is resetButton, «Hisoblash usuli» is giftUnitLabel, «Joylashuv» is
 * groupingLabel, «Tartib» is layoutLabel, «Maqsaddan keyin ham sanash» is continueLabel and
 * «Yakunlash» is endButton. Renaming a label means editing the hints that quote it, or they will
 * point to a control the user cannot find. The key reached appears in three places with its own
 * wording: a filled goal, a round's result, and the reason a round ended.
 */
export const warmup: WarmupTexts = {
  warmupExtras: {
    giftFilterLabel: 'Faqat shu sovgʻa',
    allGifts: 'Barcha sovgʻalar',
    clearGift: 'Barcha sovgʻalarga qaytish',
    showGiftNameLabel: 'Sovgʻa nomini koʻrsatish',
    showGiftNameHint: 'Oʻchirilsa, son ustida faqat sovgʻa rasmi chiqadi, nomi koʻrinmaydi.',
    giftFilterHint:
      'Boʻsh qolsa, avvalgidek hamma sovgʻalar hisoblanadi. Bittasini tanlasangiz, faqat oʻsha sovgʻa (boshqa IDʼlari ham) yuqoridagi «Hisoblash usuli» boʻyicha hisoblanadi.',
    afterReachLabel: 'Maqsadga yetgach',
    afterReachContinue: 'Hisoblashda davom etish',
    afterReachEnd: 'Shu raundni tugatish',
    afterReachHold: 'Men tozalaguncha yonib turish',
    afterReachHint:
      'Hisoblashda davom etish: bir marta tantana qilib, sanash davom etadi. Shu raundni tugatish: maqsadda toʻxtaydi. Men tozalaguncha yonib turish: Bosh sahifada «Tayyor / tozalash» bosilguncha yonib turadi, shu paytda kelganlari hisoblanmaydi va keyingi raundga oʻtmaydi.',
    shapeLabel: 'Koʻrinishi',
    shapePanel: 'Panel',
    shapeCircle: 'Doira',
    shapeHint:
      'Avval panel yoki doirani tanlang: quyidagi uslub sozlamalari shunga moslashadi va hamma maqsadlarga bir xil qoʻllanadi. Maqsadlar bitta havolada yoki alohida boʻlishi «Joylashuv»da belgilanadi.',
    groupingLabel: 'Joylashuv',
    groupingCombined: 'Birga',
    groupingSeparate: 'Alohida',
    groupingHint:
      'Birga: hamma maqsadlar bitta vidjet havolasida, quyidagi «Tartib» boʻyicha joylashadi. Alohida: har bir maqsadning oʻz havolasi bor, efirda istagan joyga qoʻyasiz. Maqsadlarni koʻrib chiqish ustidagi yorliqlardan almashtiring.',
    layoutGrid: '2×2 toʻr',
    layoutGridHint:
      'Ustma-ust, yonma-yon yoki 2×2 toʻr (3 ta maqsad = 2 + 1). Tartib yoki maqsadlar soni oʻzgarsa, tavsiya etilgan oʻlcham ham oʻzgaradi: shundan keyin LIVE Studioʼdagi manbani qayta oching.',
    pickGift: 'Sovgʻa tanlash',
    changeGift: 'Sovgʻani almashtirish',
    captionLabel: 'Ostidagi matn',
    autoResetLabel: 'Avtomatik tozalash',
    autoResetOff: 'Oʻchiq (Bosh sahifadagi tugma bilan tozalanadi)',
    autoResetHint:
      'Necha soniya yonib turib, oʻzi tozalanishi. Odatda oʻchiq: «Tayyor / tozalash» bosilguncha yonib turadi.',
    // Uzbek keeps the noun singular after a number, so one form serves all counts: 1 gives '1
    // soniya' and 30 gives '30 soniya'. Zero would print '0 soniya', which is not the wording for
    // the disabled state; that is autoResetOff.
    autoResetSeconds: (n: number) => `${n} soniya`,
    skinLabel: 'Uslub',
    skinNames: {
      default: 'Standart',
      neon_ring: 'Neon halqa',
      candy_sticker: 'Shirin stiker',
      gold_badge: 'Oltin nishon',
      pixel_arcade: 'Piksel arkada',
      paper_cut: 'Qogʻoz qirqma',
    },
    skinHint:
      'Uslub faqat ramka va yogʻduni oʻzgartiradi. Sovgʻa, sonlar va natija doim jonli hisobdan olinadi.',
    rehearse: 'Maqsadni sinab koʻrish',
    resetButton: 'Tayyor / tozalash',
    resetHint:
      'Bu raundni tugatib, keyingisini 0 dan boshlaydi. Yonib turganda kelganlari keyingisiga oʻtmaydi.',
    reached: 'Toʻldi',
  },
  warmupRounds: {
    title: 'Bu efir',
    // The hyphen turns the number into an ordinal, so 3 gives '3-raund', the third round. The
    // value is printed as passed, so the caller has to count from 1; a zero-based index would
    // label the first round '0-raund'.
    roundLabel: (n: number) => `${n}-raund`,
    reached: 'Yetdi',
    notReached: 'Yetmadi',
    // Here n is the total number of rounds, not how many are still hidden, because 'Barcha' means
    // all. With 12 rounds the button reads 'Barcha 12 ta raundni koʻrsatish'.
    showAll: (n: number) => `Barcha ${n} ta raundni koʻrsatish`,
    showLess: 'Kamroq koʻrsatish',
    tab: 'Faollik maqsadlari',
    // Argument order matters: total rounds first, then how many of them reached the goal. Both are
    // plain numbers, so the type checker will not notice a swap. summary(5, 3) gives '5 ta raund ·
    // 3 tasida yetdi', meaning the goal was reached in 3 of 5; the second half leans on the first
    // for its noun, so the two parts should stay together in this order.
    summary: (rounds: number, reached: number) => `${rounds} ta raund · ${reached} tasida yetdi`,
    trackHeader: 'Maqsad',
    roundHeader: 'Raund',
    countHeader: 'Son',
    resultHeader: 'Natija',
    durationHeader: 'Ketgan vaqt',
    reasonHeader: 'Qanday tugadi',
    reasons: {
      manual: 'Boshlovchi tugatdi',
      timeout: 'Vaqt tugadi',
      reached: 'Maqsadda avtomatik tugadi',
      reset: 'Qayta oʻrnatildi',
      nextRound: 'Ijro tugadi',
      autoReset: 'Avtomatik tozalandi',
    },
  },
  warmupPanel: {
    trackCommentHint: 'Tomoshabinning har bir izohi uchun +1.',
    trackLikeHint:
      'TikTok bildirgan layklar soni qoʻshiladi (bir xabarda bir nechta layk boʻlishi mumkin), kutish vaqti yoʻq.',
    panelTitle: 'Boshqaruv — Faollik maqsadlari',
    panelHelpHint:
      'Toʻrtta maqsad — izohlar, layklar, sovgʻalar va obunalar. Tomoshabinlar ularni birga toʻldiradi, hisob oʻyinlaridan alohida sanaladi',
    showOnWidget: 'Vidjetda koʻrsatish',
    trackOffNote: 'Bu qator vidjetda yashirilgan. Koʻrsatish uchun «Vidjetda koʻrsatish»ni yoqing.',
    titleRowLabel: 'Vidjetdagi sarlavha',
    targetLabel: 'Maqsad',
    targetPlaceholder: 'Maqsadsiz',
    targetUnitComment: 'izoh',
    targetUnitLike: 'layk',
    targetHint:
      'Vidjetda toʻlib boruvchi chiziq chiqadi. Son maqsadga yetganda karta yonadi va maqsad banneri chiqadi (uni quyidagi qatorda oʻchirsa boʻladi). Undan keyin sanash davom etishini «Maqsaddan keyin ham sanash» belgilaydi. Izoh va layklar boʻsh qolsa, shunchaki sanaladi, sovgʻa va obunalar boʻsh qolsa, vidjetda koʻrinmaydi.',
    reachedBannerLabel: 'Maqsad banneri',
    reachedGateHint: 'Avval yuqorida maqsadni kiriting, bu maydon shundagina ishlaydi.',
    reachedBannerHint:
      'Son maqsadga yetgan zahoti vidjetda shu matn banner boʻlib chiqadi. Faqat karta yonishi uchun chapdagi tugmadan oʻchiring.',
    reachedOffNote: 'Oʻchiq: maqsadga yetganda faqat karta yonadi, banner chiqmaydi.',
    durationLabel: 'Davomiyligi',
    layoutLabel: 'Tartib',
    layoutColumn: 'Ustma-ust',
    layoutRow: 'Yonma-yon',
    trackGiftHint:
      'Faqat yakunlangan sovgʻalar sanaladi (kombo tugagach qoʻshiladi). Hisoblash usulini quyida tanlang.',
    trackFollowHint: 'Yangi obunachilar. Har bir tomoshabin raundda bir marta sanaladi.',
    targetUnitFollow: 'obuna',
    giftUnitLabel: 'Hisoblash usuli',
    giftUnitSenders: 'Sovgʻachilar',
    giftUnitPieces: 'Sovgʻalar soni',
    giftUnitDiamonds: 'Olmoslar',
    giftUnitSuffixSenders: 'sovgʻachi',
    giftUnitSuffixPieces: 'sovgʻa',
    giftUnitSuffixDiamonds: 'olmos',
    giftUnitHint:
      'Sovgʻachilar = sovgʻa yuborgan tomoshabinlar soni. Sovgʻalar soni = kombolar tugagandan keyingi jami dona. Olmoslar = sovgʻalarning jami olmosi. Raund davomida oʻzgartirib boʻlmaydi.',
    continueLabel: 'Maqsaddan keyin ham sanash',
    continueHint:
      'Yoniq: maqsadda bir marta tantana boʻladi, son oʻsishda davom etadi, chiziq toʻla turadi. Oʻchiq: maqsadga yetgan zahoti sanash tugaydi.',
    opacityLabel: 'Quyuqlik',
    opacityHint: 'Butun kartalar guruhiga tegishli, 100 = umuman shaffof emas.',
    plusOne: '+1',
    startAll: 'Hammasini boshlash',
    durationLockedUnlimited:
      'Bu raundda vaqt cheklovi yoʻq. Yangi davomiylik keyingi raunddan qoʻllanadi. Sanoq qoʻshish uchun Bosh sahifada «Yakunlash» yoki «Qayta oʻrnatish»ni bosib, qayta boshlang.',
    durationLockedTimed:
      'Bu raundda sanoq ketmoqda. Yangi davomiylik keyingi raunddan qoʻllanadi. Uni oʻzgartirish uchun Bosh sahifada «Yakunlash» yoki «Qayta oʻrnatish»ni bosib, qayta boshlang.',
    plusOneAria: 'Qoʻlda 1 qoʻshish',
    endButton: 'Yakunlash',
  },
  warmupReachFx: {
    label: 'Maqsad effekti',
    names: {
      pop: 'Faqat sakrash',
      confetti: 'Konfetti',
      shockwave: 'Zarba toʻlqini',
      firework: 'Mushak',
      stamp: 'Muhr',
      bubbles: 'Pufakcha va yuraklar',
      rays: 'Yorugʻlik nurlari',
    },
    hint: 'Doira toʻlgan zahoti ustida chiqadi, hamma qatorlar uchun bitta. Har qanday tanlovda ham sakrash va tantana tovushi boʻladi. Birini bossangiz, chapda bir marta koʻrsatiladi.',
    celebrateLabel: 'Maqsad tantanasi',
    celebrateHint:
      'Yoniq: yuqorida tanlangan effekt tantana tovushi bilan chiqadi. Oʻchiq: doira faqat yonadi, effekt ham, tovush ham boʻlmaydi.',
  },
};
