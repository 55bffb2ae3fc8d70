import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: 'Quyida qizil bilan belgilangan sozlamalarni yakunlang.',
    notReadyHome: 'Bu oʻyin hali sozlanmagan. Yakunlash uchun «Sozlamalarga oʻtish» tugmasini bosing.',
    goToConfig: 'Sozlamalarga oʻtish',
    duplicateGift: 'Bu sovgʻa allaqachon ishlatilgan',
    pkMissingGift: 'Har bir jamoaga bitta belgi sovgʻa kerak',
    gauntletEmptySeat: 'Sahnadagi har bir oʻrinda boshlovchi boʻlishi kerak',
    gauntletMissingGift: 'Har bir aʼzoga belgi sovgʻa kerak',
    soloQueueEmpty: 'Avval navbatga boshlovchilarni qoʻshing',
    monopolySeats: 'Kamida ikki oʻyinchi kerak',
    gridNoMembers: 'Kamida bitta ovoz berish kartasini qoʻshing',
    gridMissingGift: 'Har bir kartaga belgi sovgʻa kerak',
    noPrizes: 'Kamida bitta sovrin qoʻshing',
    triggerGiftMissing: 'Ishga tushiruvchi sovgʻani tanlang',
    noTimer: 'Avval taymer qoʻshing',
    giftCounterNoItems: 'Kamida bitta sovgʻa qoʻshing',
    blindBoxMissingGift: 'Har bir qutiga sovgʻa kerak',
    blindBoxDuplicateGift: 'Har bir qutiga boshqa sovgʻa kerak',
    pkDefaultHostNames: 'Boshlovchi nomi hali standart. Boshlovchini tanlang',
    pkDefaultHostNamesBanner:
      'Tomoshabinlar hali standart nomlarni koʻrmoqda va PK’da kimligini bilmaydi. Quyida qizil bilan belgilangan har bir oʻringa boshlovchi tanlang.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'TikTok LIVE’ga ulanmagan. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    liveEnded:
      'Oldingi TikTok LIVE tugadi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Yangi LIVE uchun efirdagi hisob toʻgʻriligini tekshirib, «Ulanish» tugmasini qayta bosing.',
    waitTimeout:
      'LIVE juda uzoq kutildi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Efirni boshlagach, hisobni tekshiring va «Ulanish» tugmasini bosing.',
    error:
      'TikTok LIVE’ga ulanib boʻlmadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    goConnect: 'Hisobni tekshirish',
  },
  storedHere: {
    diskFull:
      'Diskda joy qolmagan: bu o‘zgarish ushbu kompyuterda saqlanmadi. Joy bo‘shatib, qayta urinib ko‘ring.',
    noCredential: 'Saqlangan ulanish maʼlumotlari oʻqilmadi, shuning uchun konsol ulanmaydi.',
    settingsNotRemembered:
      'Vidjetlarning so‘nggi sozlamalari bu kompyuterda saqlanmadi. Matn yoki ro‘yxat juda uzun bo‘lishi mumkin.',
    hostsNotAdded: (n: number) => `Saqlangan ro‘yxatdan bu xonaga qo‘shilmagan boshlovchilar soni: ${n}`,
  },
};
