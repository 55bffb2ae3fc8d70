/*
 * Supplies the Uzbek wording for the console's widget links dialog and for the names and hints of
 * editable widget texts. It is one constant with no logic beyond a single formatter, so whoever
 * imports it reads strings by key and calls that formatter with a size. The shape comes from the
 * zh-TW module through a type-only import, which is erased at compile time and so loads no zh-TW
 * text. The link texts follow one flow: copy a link, paste it into LIVE Studio, and repeat the
 * copying after a reset, because a reset stops the old links working.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * The annotation is the full type, not a Partial, so leaving out a key it requires fails type
 * checking. Slot and block ids are single quoted keys with a dot inside, not nested paths, and
 * must stay untranslated. Four ids, such as 'warmup.commentReached', occur under both slots and
 * blocks with different meanings: the slot names the banner's text, the block names the switch
 * that shows the banner. Under vars the key is the variable name and only its description is
 * translated; n means winners in one slot, entrants in another and minimum diamonds in a third.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Vidjet havolalari',
    currentSectionTitle: 'Joriy vidjet',
    currentSectionHint:
      'Hozir ochiq turgan vidjetning havolasi. Oʻyinni almashtirsangiz, havola ham almashadi. Bir nechta vidjetni birga qoʻyish uchun quyidagi toʻliq roʻyxatdan foydalaning.',
    categoryAll: 'Hammasi',
    categoryScoring: 'Hisob oʻyinlari',
    categoryInteract: 'Tomoshabin bilan muloqot',
    categoryOthers: 'Reytinglar/Boshqa',
    baseUrlLabel: 'Vidjet URL manzili (qoʻshimcha)',
    baseUrlHint: 'Kiritilsa, quyida nusxalanadigan barcha vidjet havolalari shu URL bilan boʻladi.',
    searchPlaceholder: 'Vidjet nomini qidirish (masalan: gʻildirak, PK)',
    clearButton: 'Tozalash',
    noResults: 'Mos vidjet havolasi topilmadi.',
    // A function because the size is known only when the label is drawn. The string goes in
    // unchanged, with no unit added and no check: '400x600' gives 'Tavsiya: 400x600', while an
    // empty string leaves just the prefix and its trailing space. The footer hint tells the user
    // to enter this recommended size in LIVE Studio, so both texts should keep using a form of the
    // same word, 'tavsiya'. Hints can depend on their neighbours too: two luckyFans slots say 'as
    // above', which makes sense only while they are shown after the winner count heading that
    // explains why the text cannot be hidden.
    suggestedSizeLabel: (size: string) => `Tavsiya: ${size}`,
    copyButton: 'Nusxalash',
    copiedCheckLabel: 'Nusxalandi ✓',
    retryLink: 'Qayta urinish',
    resetHint:
      'Havola begonalar qoʻliga tushsa, yangilang: barcha eski havolalar ishlamay qoladi va ularni qayta nusxalab qoʻyish kerak boʻladi.',
    resetButton: 'Barcha vidjet havolalarini yangilash',
    resetConfirm: 'Yangilansinmi? Barcha eski havolalar ishlamay qoladi',
    resetDone: 'Yangilandi. Havolalarni qayta nusxalab, TikTok LIVE Studioʼga qoʻying.',
    resetFailed: 'Yangilab boʻlmadi, keyinroq qayta urinib koʻring',
    footerHint:
      'Maslahat: TikTok LIVE Studioʼda «Brauzer manbasi» qoʻshing, nusxalangan havolani qoʻying va tavsiya etilgan oʻlchamni kiriting.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Gʻoliblar soni sarlavhasi',
        hint: 'Tomoshabinlar yutish ehtimolini hisoblay olishi kerak, shuning uchun bu matnni oʻzgartirsa boʻladi, yashirib boʻlmaydi',
      },
      'luckyFans.winnerCountValue': {
        label: 'Gʻoliblar soni',
        vars: {
          n: 'bu raundda nechta gʻolib aniqlanadi',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Ishtirokchilar soni sarlavhasi',
        hint: 'Yuqoridagidek, qoidalar boʻyicha shart',
      },
      'luckyFans.entryCountValue': {
        label: 'Ishtirokchilar soni',
        vars: {
          n: 'hozirgacha necha kishi qatnashdi',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Chegara sarlavhasi',
        hint: 'Yuqoridagidek, qoidalar boʻyicha shart',
      },
      'luckyFans.thresholdValue': {
        label: 'Chegara soni',
        vars: {
          n: 'qatnashish uchun bitta sovgʻa kamida necha olmos boʻlishi kerak',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Sovgʻa uchun chipta xabari',
        vars: {
          name: 'hozirgina sovgʻa yuborgan tomoshabin taxallusi',
          n: 'u hozir nechta chipta oldi',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Qabul yopildi banneri',
        vars: {
          entries: 'bu raundda necha kishi qatnashdi',
          tickets: 'bu raundda nechta chipta berildi',
        },
      },
      'luckyFans.rolling': {
        label: 'Qurʼa ketmoqda',
      },
      'luckyFans.winnerPrefix': {
        label: 'Gʻolib oldidagi matn',
      },
      'luckyFans.title': {
        label: 'Sarlavha',
      },
      'warmup.title': {
        label: 'Sarlavha',
        hint: '«Klassik» uslubda sarlavha yoʻq, boshqa uslublarda koʻrinadi.',
      },
      'warmup.commentLabel': {
        label: 'Izohlar qatori sarlavhasi',
      },
      'warmup.likeLabel': {
        label: 'Layklar qatori sarlavhasi',
      },
      'warmup.commentReached': {
        label: 'Izohlar maqsadi banneri',
      },
      'warmup.likeReached': {
        label: 'Layklar maqsadi banneri',
      },
      'warmup.giftLabel': {
        label: 'Sovgʻalar qatori sarlavhasi',
      },
      'warmup.followLabel': {
        label: 'Obunalar qatori sarlavhasi',
      },
      'warmup.giftReached': {
        label: 'Sovgʻalar maqsadi banneri',
      },
      'warmup.followReached': {
        label: 'Obunalar maqsadi banneri',
      },
      'warmup.commentCaption': {
        label: 'Izohlar ostidagi matn',
        hint: 'Son ostida chiqadi, masalan, toʻlganda tomoshabinlar nima olishi. Doirada doim koʻrinadi (yashirish uchun tozalang), panelda faqat matn yozsangiz chiqadi.',
      },
      'warmup.likeCaption': {
        label: 'Layklar ostidagi matn',
        hint: 'Son ostida chiqadi, masalan, toʻlganda tomoshabinlar nima olishi. Doirada doim koʻrinadi (yashirish uchun tozalang), panelda faqat matn yozsangiz chiqadi.',
      },
      'warmup.giftCaption': {
        label: 'Sovgʻalar ostidagi matn',
        hint: 'Son ostida chiqadi, masalan, toʻlganda tomoshabinlar nima olishi. Doirada doim koʻrinadi (yashirish uchun tozalang), panelda faqat matn yozsangiz chiqadi.',
      },
      'warmup.followCaption': {
        label: 'Obunalar ostidagi matn',
        hint: 'Son ostida chiqadi, masalan, toʻlganda tomoshabinlar nima olishi. Doirada doim koʻrinadi (yashirish uchun tozalang), panelda faqat matn yozsangiz chiqadi.',
      },
      'poll.header': {
        label: 'Yoʻriqnoma matni',
        hint: 'Soʻrovnoma taxtasidagi matn (masalan, qanday ovoz berish)',
        vars: {
          total: 'hozirgacha nechta ovoz berildi',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Omikuji yozuvi',
        hint: 'Omikuji idishi oldidagi tik yozuv',
      },
      'divination.title': {
        label: 'Sarlavha',
        hint: 'Kartaning yuqorisidagi qator',
      },
      'divination.idleHint': {
        label: 'Kutish matni',
        hint: 'Bashorat boshlanguncha kartaning oʻrtasida chiqadi',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Sanoq',
      },
      'warmup.comment': {
        label: 'Izohlar qatori',
      },
      'warmup.like': {
        label: 'Layklar qatori',
      },
      'warmup.commentReached': {
        label: 'Izohlar maqsadga yetganda banner chiqarish',
      },
      'warmup.likeReached': {
        label: 'Layklar maqsadga yetganda banner chiqarish',
      },
      'warmup.gift': {
        label: 'Sovgʻalar qatori',
      },
      'warmup.follow': {
        label: 'Obunalar qatori',
      },
      'warmup.giftReached': {
        label: 'Sovgʻalar maqsadga yetganda banner chiqarish',
      },
      'warmup.followReached': {
        label: 'Obunalar maqsadga yetganda banner chiqarish',
      },
      'warmup.giftName': {
        label: 'Doirada sovgʻa nomini koʻrsatish',
      },
    },
  },
};
