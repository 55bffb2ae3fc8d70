import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Жаңа мазмұн',
  },
  catalogSpecial: {
    badge: 'Арнайы',
    accessibleLabel: 'Арнайы стиль',
  },
  common: {
    partFailed: 'Бұл бөлімді қазір көрсету мүмкін емес. Қалғанының бәрі жұмыс істейді.',
    confirm: 'Растау',
    cancel: 'Бас тарту',
    close: 'Жабу',
    save: 'Сақтау',
    edit: 'Өңдеу',
    add: 'Қосу',
    loading: 'Жүктелуде...',
    scrollTabsLeft: 'Қойындыларды солға жылжыту',
    scrollTabsRight: 'Қойындыларды оңға жылжыту',
    removeConfirm: 'Жойылсын ба?',
    noneYet: '(әзірге жоқ)',
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Негізгі навигация',
    home: 'Басты бет',
    roster: 'Жүргізушілер тізімі',
    scoring: 'Ұпай ойындары',
    interact: 'Көрермен әрекеті',
    report: 'Дерек есептері',
    copyLinks: 'Виджет сілтемелері',
    settings: 'Параметрлер',
  },
  shell: {
    themeLabel: 'Түс тақырыбы',
    themeLight: 'Студия (ашық)',
    themeDark: 'Басқару бөлмесі (күңгірт)',
    themeHint: 'Тек консольдің көрінісі өзгереді. Көрермендер айырмашылықты байқамайды.',
    endLive: 'Қосылымды тоқтату',
    remaining: 'Қалды',
    currentFocus: 'Қазір',
    roundDiamonds: 'Раундтағы алмаз',
    sessionDiamonds: 'Эфирдегі алмаз',
    connected: 'Қосылған',
    disconnected: 'Қосылмаған',
    connectionStoppedToast: 'Деректерді қабылдау тоқтады. TikTok эфирін LIVE Studio-да аяқтаңыз.',
    endLiveConfirm: 'Қосылымды тоқтатасыз ба?',
    attachedToast: (handle: string) =>
      `@${handle} эфиріне қосылды — ұпай санау үшін «Бастау» түймесін басыңыз`,
    autoReconnectToast: (handle: string) =>
      `@${handle} эфиріне автоматты түрде қайта қосылуда — байланыс орнаған соң ұпай санау жалғасады`,
  },
  bottomBar: {
    recent: 'Соңғылары',
    tiktokAccountPlaceholder: 'TikTok пайдаланушы аты',
    disconnect: 'Ажырату',
    connect: 'Қосылу',
    connecting: 'Қосылуда...',
    connectPreparing: 'Байланыс орнатылуда...',
    connectRetryHint:
      'Қызметке қосылу мүмкін болмай тұр, автоматты түрде қайталануда. Қайта-қайта сәтсіз болса, Параметрлер бетінен байланыс күйін тексеріңіз',
    waitingForLive: 'Эфирдің басталуы күтілуде',
    errorUserNotFound: 'TikTok аккаунты табылмады — жазылуын тексеріп, қайта қосылыңыз',
    errorGeneric: 'Қосылу сәтсіз аяқталды. Кейінірек қайталап көріңіз.',
    hintUserOffline: 'Ойынды баптап, TikTok-та эфирге шығыңыз. Қосылған соң эфир режимі өзі ашылады',
    hintUserOfflineLiveMode: 'Қайта эфирге шығуыңыз күтілуде. Шыққан бойда консоль өзі қосылады',
    hintLiveEnded: 'LIVE аяқталды. Эфирге шыққан соң «Қосылу» түймесін басыңыз',
    hintWaitTimeout:
      'Алдыңғы қосылым эфир басталмай тұрып тоқтады. Эфирге шыққан соң «Қосылу» түймесін басыңыз',
    cancelConnect: 'Қосылудан бас тарту',
  },
  connectConfirm: {
    title: 'Қосылуды растау',
    checking: 'Аккаунт ізделуде…',
    confirmQuestion: 'Осы эфир бөлмесіне қосыласыз ба?',
    notFound: 'Аккаунт табылмады — қате жазылған немесе ондай аккаунт жоқ',
    fetchFailed:
      'Аккаунт профилі қазір жүктелмеді. Аккаунттың өзі дұрыс болуы мүмкін, сондықтан бәрібір қосыла аласыз',
    connect: 'Қосылу',
    connectAnyway: 'Бәрібір қосылу',
  },
  settingsRepair: {
    restored: 'Параметрлер файлы бүлінген екен. Бәрі көшірмесінен қалпына келтірілді.',
    begunAnew:
      'Параметрлер файлы бүлінген, көшірмесі де жоқ екен: карталар мен кіру деректері жаңадан басталады. Бүлінген файл сақталды, қолдау қызметі ішіндегісін құтқарып көре алады.',
  },
  license: {
    title: 'Kelvo консолі',
  },
  components: {
    settingsKit: {
      round: 'Раунд пен ережелер',
      appearance: 'Сыртқы түр',
      artStyle: 'Стиль',
      advanced: 'Қосымша баптаулар',
    },
    roundControl: {
      start: 'Бастау',
      pause: 'Кідірту',
      resume: 'Жалғастыру',
      reset: 'Тазалау',
      resetConfirm: 'Тазалайсыз ба? Қайта басыңыз',
      settle: 'Ерте қорытындылау',
      unitMin: 'мин',
      unitSec: 'сек',
      unlimited: 'Шектеусіз',
      custom: 'Өз нұсқам',
      adjustedTo: (value: string) => `Рұқсат етілген шектен тыс, ${value} болып өзгерді`,
    },
    pinButton: {
      pin: 'Басты бетке шығару',
      unpin: 'Басты беттен алу',
    },
    controlPanel: {
      phase: {
        preparing: 'Дайындық',
        running: 'Жүріп жатыр',
        paused: 'Кідіртілді',
        settling: 'Қорытындылануда',
        ended: 'Раунд аяқталды',
      },
      endRound: 'Осы раундты аяқтау',
      endRoundConfirm: 'Аяқтайсыз ба? Қайта басыңыз',
      reset: 'Тазалау',
      resetConfirm: 'Тазалайсыз ба? Қайта басыңыз',
      leading: (name: string) => `Алда: ${name}`,
      countdownAria: 'Қалған уақыт',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Қазіргі ойын PK емес, сондықтан пернелер тіркесімі жіберілмеді',
    hotkeyPkInProgress:
      'Бұл PK раунды әлі аяқталған жоқ. Жаңасын бастау үшін оны тазалаңыз немесе қорытындылануын күтіңіз',
    sent: 'Жіберілді',
    applied: 'Қолданылды',
    saved: 'Сақталды',
    copyFailed: 'Көшірілмеді',
    reset: 'Тазаланды',
    imported: 'Импортталды',
    added: 'Қосылды',
    removed: 'Жойылды',
    updated: 'Жаңартылды',
    actionFailed: 'Әрекет орындалмады — қайталап көріңіз. Қайта-қайта сәтсіз болса, байланысты тексеріңіз',
    giftCatalogFetchFailed:
      'TikTok сыйлық каталогы жүктелмеді, кіріктірілген тізім көрсетілуде. Кейінірек қайта жаңартып көріңіз.',
    roomLeaseLost: 'Бұл эфир бөлмесін басқа консоль алды, сондықтан мына консольдің қосылымы тоқтатылды.',
    roomConnectSuperseded: 'Бұл қосылымның орнына жаңасы келді. Байланыстың қазіргі күйін тексеріңіз.',
    secureStorageUnavailable:
      'Қауіпсіз сақтау мүмкін болмады. Kelvo-ны қайта іске қосып, қайталап көріңіз. Көмектеспесе, қолдау қызметіне жазыңыз.',
    notConnected: 'Қосылым жоқ — команда жіберілмеді',
    cmdUncertain: 'Байланыс үзілді, әрекеттің орындалғаны белгісіз. Оверлейді тексеріңіз',
    cardLoadUncertain:
      'Байланыс тұрақсыз, карта эфирге шықпаған болуы мүмкін. «Эфирге шығару» түймесін қайта басыңыз',
    pinned: 'Басты бетке шығарылды',
    unpinned: 'Басты беттен алынды',
    undo: 'Қайтару',
    restored: 'Қайтарылды',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Басқару — Бұл ойынның жеке панелі әлі жоқ',
    noWorkbenchHint:
      'Бұл ойынға қосымша басқару керек емес: виджет сілтемесін TikTok LIVE Studio-ға қойсаңыз, экран өзі шығады.',
    interactOnlyHint: 'Бұл ойын «Көрермен әрекеті» бетінде басқарылады.',
  },
  legal: {
    openSourceNotices: 'Ашық код лицензиялары',
    openSourceNoticesFailed: 'Лицензиялар файлы ашылмады. Консольді қайта орнатып, қайталап көріңіз.',
  },
  homeBar: {
    save: 'Басты бетке сақтау',
    saving: 'Сақталуда…',
    savedOk: 'Басты бетте тұр',
    goHome: 'Басты бетке оралу',
  },
  customize: {
    sectionTitle: 'Экрандағы мәтін мен көріну (өзгертуге болады)',
    blocksTitle: 'Көрсетілетін бөлімдер',
    restoreDefault: 'Қайтару',
    clearButton: 'Тазалау',
    clearedPlaceholder: '(тазаланды, көрсетілмейді)',
    restoreAll: 'Барлығын әдепкіге қайтару',
    restored: 'Әдепкі мәтін қайтарылды',
    restoredAll: 'Барлық мәтін әдепкіге қайтарылды',
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; экранда нақты мәнімен ауысады.`,
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} қалуы керек — көрермендер өз мүмкіндігін есептей алуы тиіс.`,
    docLink: 'Толық нұсқаулық',
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} қажет`,
    varsRequiredError: (names: readonly string[]) =>
      `Сақталмады: бұл өрісте ${markers(names)} қалуы керек, әйтпесе сан экраннан жоғалады.`,
  },
  goal: {
    durationLabel: 'Раунд ұзақтығы',
    phaseEnded: 'Қорытындылануда',
    settlingIn: (seconds: number) => `Қорытындылануда (${seconds} с)`,
  },
  configIssues: {
    banner: 'Төменде қызылмен белгіленген параметрлерді толтырыңыз.',
    notReadyHome: 'Бұл ойын әлі бапталмаған. Аяқтау үшін «Параметрлерге өту» түймесін басыңыз.',
    goToConfig: 'Параметрлерге өту',
    duplicateGift: 'Бұл сыйлық басқа қорапта бар',
    pkMissingGift: 'Әр топқа бір белгі сыйлық керек',
    gauntletEmptySeat: 'Сахнадағы әр орында жүргізуші болуы керек',
    gauntletMissingGift: 'Әр мүшеге белгі сыйлық керек',
    soloQueueEmpty: 'Алдымен кезекке жүргізушілерді қосыңыз',
    monopolySeats: 'Кемінде екі ойыншы керек',
    gridNoMembers: 'Кемінде бір дауыс беру картасын қосыңыз',
    gridMissingGift: 'Әр картаға белгі сыйлық керек',
    noPrizes: 'Кемінде бір жүлде қосыңыз',
    triggerGiftMissing: 'Іске қосатын сыйлықты таңдаңыз',
    noTimer: 'Алдымен таймер қосыңыз',
    giftCounterNoItems: 'Кемінде бір сыйлық қосыңыз',
    blindBoxMissingGift: 'Әр қорапқа сыйлық керек',
    blindBoxDuplicateGift: 'Әр қорапқа әртүрлі сыйлық керек',
    pkDefaultHostNames: 'Жүргізушінің аты әлі әдепкі күйде. Жүргізушіні таңдаңыз',
    pkDefaultHostNamesBanner:
      'Көрермендер әлі әдепкі аттарды көріп тұр және PK-да кім екенін білмейді. Төменде қызылмен белгіленген әр орынға жүргізуші таңдаңыз.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'TikTok LIVE-ға қосылмаған. Қазір жіберілген сыйлықтар есептелмейді. Төмендегі аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    liveEnded:
      'Алдыңғы TikTok LIVE аяқталды, қосылым автоматты түрде тоқтады. Қазір жіберілген сыйлықтар есептелмейді. Жаңа LIVE үшін эфирдегі аккаунттың дұрыстығын тексеріп, «Қосылу» түймесін қайта басыңыз.',
    waitTimeout:
      'LIVE тым ұзақ күтілді, қосылым автоматты түрде тоқтады. Қазір жіберілген сыйлықтар есептелмейді. Эфирді бастағаннан кейін аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    error:
      'TikTok LIVE-ға қосылу мүмкін болмады. Қазір жіберілген сыйлықтар есептелмейді. Төмендегі аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    goConnect: 'Аккаунтты тексеру',
  },
  storedHere: {
    diskFull: 'Дискіде орын жоқ: бұл өзгеріс осы компьютерде сақталмады. Орын босатып, қайталап көріңіз.',
    noCredential: 'Сақталған қосылу деректері оқылмады, сондықтан консоль қосылмайды.',
    openNewestAddress: 'Терминалда көрсетілген ең соңғы мекенжайды ашыңыз.',
    settingsNotRemembered:
      'Виджеттердің соңғы баптаулары бұл компьютерде сақталмады. Мәтін не тізім тым ұзын болуы мүмкін.',
    hostsNotAdded: (n: number) => `Сақталған тізімнен бұл бөлмеге қосылмаған жүргізушілер саны: ${n}`,
  },
};
