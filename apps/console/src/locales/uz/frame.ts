/*
 * Provides the Uzbek texts for the console's outer frame: navigation, connection states, round
 * controls, feedback messages, setup problems and the editor for on-screen wording. Most entries
 * are fixed strings; the functions insert values they are handed and do no rounding, escaping or
 * checking. The three messages about required variables share the markers helper, so they show a
 * variable in the same form, {name}.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * Several messages quote a button by its label, so a renamed label has to be changed in the quotes
 * too. «Ulanish» is bottomBar.connect and recurs in the bottom bar hints and tiktokWarning;
 * «Sozlamalarga oʻtish» is configIssues.goToConfig; «Tomoshabin bilan muloqot» is nav.interact.
 * The unit texts such as 'daq.' need no plural forms: units.ts has no table for Uzbek, so the same
 * word follows every number, as in '3 daq.'. The marks ʻ and ʼ are separate characters from the
 * ASCII apostrophe, which would end these single-quoted strings.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Yangi kontent',
  },
  catalogSpecial: {
    badge: 'Maxsus',
    accessibleLabel: 'Maxsus uslub',
  },
  common: {
    partFailed: 'Bu qismni hozir koʻrsatib boʻlmaydi. Qolgan hammasi ishlayapti.',
    confirm: 'Tasdiqlash',
    cancel: 'Bekor qilish',
    close: 'Yopish',
    save: 'Saqlash',
    edit: 'Tahrirlash',
    add: 'Qoʻshish',
    loading: 'Yuklanmoqda...',
    scrollTabsLeft: 'Yorliqlarni chapga surish',
    scrollTabsRight: 'Yorliqlarni oʻngga surish',
    removeConfirm: 'Olib tashlansinmi?',
    noneYet: '(hali yoʻq)',
    // The leading space is part of the result, so it can be joined straight onto a label: 3 gives
    // ' (3)'. An empty string still gives ' ()', so the caller has to leave the suffix out when
    // there is nothing to show.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Asosiy menyu',
    home: 'Bosh sahifa',
    roster: 'Boshlovchilar roʻyxati',
    scoring: 'Hisob oʻyinlari',
    interact: 'Tomoshabin bilan muloqot',
    report: 'Maʼlumot hisobotlari',
    copyLinks: 'Vidjet havolalari',
    settings: 'Sozlamalar',
  },
  shell: {
    themeLabel: 'Rang mavzusi',
    themeLight: 'Studiya (yorugʻ)',
    themeDark: 'Boshqaruv xonasi (qorongʻi)',
    themeHint: 'Faqat boshqaruv paneli koʻrinishini oʻzgartiradi. Tomoshabinlar farqni sezmaydi.',
    endLive: 'Ulanishni toʻxtatish',
    remaining: 'Qoldi',
    currentFocus: 'Hozir',
    roundDiamonds: 'Bu raunddagi olmoslar',
    sessionDiamonds: 'Bu efirdagi olmoslar',
    connected: 'Ulangan',
    disconnected: 'Ulanmagan',
    connectionStoppedToast:
      'Maʼlumot qabul qilish toʻxtadi. TikTok efirini tugatish uchun LIVE Studioʼga oʻting.',
    endLiveConfirm: 'Ulanish toʻxtatilsinmi?',
    attachedToast: (handle: string) =>
      `@${handle} efiriga ulandi — hisoblashni boshlash uchun «Boshlash»ni bosing`,
    // Takes the handle without @, as attachedToast does, but promises the opposite about counting:
    // after an automatic reconnection it carries on without pressing start. The case ending 'ga'
    // stands apart, so it needs no fitting to the handle.
    autoReconnectToast: (handle: string) =>
      `@${handle} ga avtomatik qayta ulanmoqda — efir xonasiga ulangach hisoblash davom etadi`,
  },
  bottomBar: {
    recent: 'Soʻnggi hisoblar',
    tiktokAccountPlaceholder: 'TikTok hisobi',
    disconnect: 'Uzish',
    connect: 'Ulanish',
    connecting: 'Ulanmoqda...',
    connectPreparing: 'Ulanishga tayyorlanmoqda...',
    connectRetryHint:
      'Hozir xizmatga ulanib boʻlmayapti, avtomatik qayta urinilmoqda. Davom etsa, Sozlamalarda ulanish holatini tekshiring',
    waitingForLive: 'Efir boshlanishi kutilmoqda',
    errorUserNotFound: 'TikTok hisobi topilmadi — imloni tekshirib, qaytadan ulaning',
    errorGeneric: 'Ulanib boʻlmadi. Keyinroq qayta urinib koʻring.',
    hintUserOffline:
      'Oʻyinni sozlang, keyin TikTokʼda efirni boshlang. Ulangach jonli rejim avtomatik ochiladi',
    hintUserOfflineLiveMode: 'Efirni qayta boshlashingiz kutilmoqda. Boshlasangiz, avtomatik ulanadi',
    hintLiveEnded: 'Efir tugadi. Efirni boshlagach «Ulanish» tugmasini bosing',
    hintWaitTimeout:
      'Oldingi ulanish efir boshlanmasdan toʻxtadi. Efirni boshlagach «Ulanish» tugmasini bosing',
    cancelConnect: 'Ulanishni bekor qilish',
  },
  connectConfirm: {
    title: 'Ulanishni tasdiqlash',
    checking: 'Hisob qidirilmoqda…',
    confirmQuestion: 'Shu efir xonasiga ulanilsinmi?',
    notFound: 'Hisob topilmadi — nomi xato yozilgan yoki bunday hisob yoʻq',
    fetchFailed:
      'Hozir hisob profilini yuklab boʻlmadi — hisobning oʻzi joyida boʻlishi mumkin, baribir ulansangiz boʻladi',
    connect: 'Ulanish',
    connectAnyway: 'Baribir ulanish',
  },
  settingsRepair: {
    restored: 'Sozlamalar fayli shikastlangan edi. Hammasi nusxasidan tiklandi.',
    begunAnew:
      'Sozlamalar fayli shikastlangan, nusxasi ham yoʻq edi: kartalar va kirish maʼlumotlari yangidan boshlanadi. Shikastlangan fayl saqlab qoʻyildi, yordam xizmati undagi maʼlumotni tiklab koʻrishi mumkin.',
  },
  license: {
    title: 'Kelvo boshqaruv paneli',
  },
  components: {
    settingsKit: {
      round: 'Raund va qoidalar',
      appearance: 'Koʻrinish',
      artStyle: 'Bezak uslubi',
      advanced: 'Qoʻshimcha sozlamalar',
    },
    roundControl: {
      start: 'Boshlash',
      pause: 'Pauza',
      resume: 'Davom ettirish',
      reset: 'Qayta oʻrnatish',
      resetConfirm: 'Qayta oʻrnatilsinmi? Yana bir marta bosing',
      settle: 'Erta yakunlash',
      unitMin: 'daq.',
      unitSec: 'son.',
      unlimited: 'Cheklovsiz',
      custom: 'Boshqa',
      // Expects the corrected value as finished text, with its unit if one is wanted: '60' gives
      // 'Chegaradan tashqarida, 60 ga oʻzgartirildi'. The limiting itself has to be done before
      // the call.
      adjustedTo: (value: string) => `Chegaradan tashqarida, ${value} ga oʻzgartirildi`,
    },
    pinButton: {
      pin: 'Bosh sahifaga qoʻshish',
      unpin: 'Bosh sahifadan olib tashlash',
    },
    controlPanel: {
      phase: {
        preparing: 'Tayyorlanmoqda',
        running: 'Davom etmoqda',
        paused: 'Pauzada',
        settling: 'Hisoblanmoqda',
        ended: 'Raund tugadi',
      },
      endRound: 'Bu raundni yakunlash',
      endRoundConfirm: 'Raund yakunlansinmi? Yana bosing',
      reset: 'Qayta tiklash',
      resetConfirm: 'Qayta tiklansinmi? Yana bosing',
      // The name follows a colon so that it needs no case ending: 'Host' gives 'Oldinda: Host'. An
      // empty name leaves the label with nothing after it.
      leading: (name: string) => `Oldinda: ${name}`,
      countdownAria: 'Qolgan vaqt',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Hozirgi oʻyin PK emas, shuning uchun tezkor tugma yuborilmadi',
    hotkeyPkInProgress:
      'Bu PK raundi hali tugamagan. Yangisini boshlashdan oldin uni qayta tiklang yoki hisob tugashini kuting',
    sent: 'Yuborildi',
    applied: 'Qoʻllandi',
    saved: 'Saqlandi',
    copyFailed: 'Nusxalab boʻlmadi',
    reset: 'Qayta tiklandi',
    imported: 'Import qilindi',
    added: 'Qoʻshildi',
    removed: 'Olib tashlandi',
    updated: 'Yangilandi',
    actionFailed: 'Amal bajarilmadi — qayta urinib koʻring, takrorlansa, ulanishni tekshiring',
    giftCatalogFetchFailed:
      'TikTok sovgʻalar katalogini olib boʻlmadi — ichki roʻyxat koʻrsatilmoqda. Keyinroq qayta yangilang.',
    roomLeaseLost: 'Bu efir xonasini boshqa boshqaruv paneli egalladi — bu yerdagi ulanish toʻxtatildi.',
    roomConnectSuperseded: 'Bu ulanish yangisi bilan almashtirildi. Hozirgi ulanish holatini tekshiring.',
    secureStorageUnavailable:
      'Xavfsiz saqlab boʻlmadi. Kelvo dasturini qayta ishga tushirib, yana urinib koʻring. Takrorlansa, yordam xizmatiga yozing.',
    notConnected: 'Ulanmagan — buyruq yuborilmadi',
    cmdUncertain: 'Ulanish uzildi — buyruq bajarilgani nomaʼlum, vidjetni tekshiring',
    cardLoadUncertain:
      'Ulanish beqaror — bu karta efirga chiqmagan boʻlishi mumkin, «Efirga chiqarish»ni qayta bosing',
    pinned: 'Bosh sahifaga qoʻshildi',
    unpinned: 'Bosh sahifadan olindi',
    undo: 'Qaytarish',
    restored: 'Qaytarildi',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Ish maydoni — Alohida boshqaruv hali yoʻq',
    noWorkbenchHint:
      'Bu oʻyinga qoʻshimcha boshqaruv kerak emas: vidjet havolasini TikTok LIVE Studioʼga qoʻying, ekran oʻzi chiqadi.',
    interactOnlyHint: 'Bu oʻyin «Tomoshabin bilan muloqot» sahifasida boshqariladi.',
  },
  legal: {
    openSourceNotices: 'Ochiq kod litsenziyalari',
    openSourceNoticesFailed:
      'Litsenziyalar faylini ochib boʻlmadi. Boshqaruv panelini qayta oʻrnatib, yana urinib koʻring.',
  },
  homeBar: {
    save: 'Bosh sahifaga saqlash',
    saving: 'Saqlanmoqda…',
    savedOk: 'Bosh sahifada',
    goHome: 'Bosh sahifaga qaytish',
  },
  customize: {
    sectionTitle: 'Ekrandagi matn va koʻrinish (oʻzgartirsa boʻladi)',
    blocksTitle: 'Koʻrsatiladigan qismlar',
    restoreDefault: 'Asliga qaytarish',
    clearButton: 'Tozalash',
    clearedPlaceholder: '(tozalangan, koʻrsatilmaydi)',
    restoreAll: 'Hammasini asliga qaytarish',
    restored: 'Standart matn tiklandi',
    restoredAll: 'Barcha matnlar asliga qaytarildi',
    // The outer braces in the inner template are literal and ${name} fills the space between them.
    // One entry with name 'n' and means 'soni' starts the text with '{n} = soni.'; further entries
    // are joined by commas. An empty list leaves a stray full stop at the start, so call it with
    // at least one variable.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}. Ekranda joriy qiymat chiqadi.`,
    // Explains why the variables must stay: viewers need them to work out their own chance of
    // winning. The names ['n', 'total'] come out as '{n}, {total}'. This only words the rule; the
    // check belongs to the caller.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} qolishi shart — tomoshabinlar yutish ehtimolini oʻzi hisoblay olishi kerak.`,
    docLink: 'Toʻliq qoʻllanma',
    // The compact form of varsRequired: ['n'] gives '⚠ {n} shart'. Names are passed bare, because
    // markers adds the braces.
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} shart`,
    // Says that the text was not saved, so it fits only where the save was really refused. Pass
    // the names whose removal caused the refusal; an empty list would leave a gap in the sentence.
    varsRequiredError: (names: readonly string[]) =>
      `Saqlanmadi: bu maydonda ${markers(names)} qolishi kerak, aks holda son ekrandan yoʻqoladi.`,
  },
  goal: {
    durationLabel: 'Raund davomiyligi',
    phaseEnded: 'Yakunlanmoqda',
    // Extends the wording of phaseEnded with a countdown: 5 gives 'Yakunlanmoqda (5 s)'. The
    // number is printed as received, so 4.2 would show its fraction unless the caller rounds it
    // first.
    settlingIn: (seconds: number) => `Yakunlanmoqda (${seconds} s)`,
  },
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
      'Tomoshabinlar hali standart nomlarni koʻrmoqda va PKʼda kimligini bilmaydi. Quyida qizil bilan belgilangan har bir oʻringa boshlovchi tanlang.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'TikTok LIVEʼga ulanmagan. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    liveEnded:
      'Oldingi TikTok LIVE tugadi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Yangi LIVE uchun efirdagi hisob toʻgʻriligini tekshirib, «Ulanish» tugmasini qayta bosing.',
    waitTimeout:
      'LIVE juda uzoq kutildi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Efirni boshlagach, hisobni tekshiring va «Ulanish» tugmasini bosing.',
    error:
      'TikTok LIVEʼga ulanib boʻlmadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    goConnect: 'Hisobni tekshirish',
  },
  storedHere: {
    diskFull:
      'Diskda joy qolmagan: bu oʻzgarish ushbu kompyuterda saqlanmadi. Joy boʻshatib, qayta urinib koʻring.',
    noCredential: 'Saqlangan ulanish maʼlumotlari oʻqilmadi, shuning uchun boshqaruv paneli ulanmaydi.',
    openNewestAddress: 'Terminalda koʻrsatilgan eng yangi manzilni oching.',
    settingsNotRemembered:
      'Vidjetlarning soʻnggi sozlamalari bu kompyuterda saqlanmadi. Matn yoki roʻyxat juda uzun boʻlishi mumkin.',
    // The count stands last, after a colon, so the sentence needs no plural form: 3 ends it with
    // 'soni: 3'. Zero is printed too, so the caller decides whether there is anything to report.
    hostsNotAdded: (n: number) => `Saqlangan roʻyxatdan bu xonaga qoʻshilmagan boshlovchilar soni: ${n}`,
  },
};
