import type { OverlayTexts } from '../zh-TW/overlay';

export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Виджет сілтемелерін басқару',
    currentSectionTitle: 'Қазіргі виджет',
    currentSectionHint:
      'Бұл — қазір ашық тұрған ойынның сілтемесі. Ойынды ауыстырсаңыз, сілтеме де ауысады. Бірнеше виджетті қатар қою үшін төмендегі толық тізімді пайдаланыңыз.',
    categoryAll: 'Барлығы',
    categoryScoring: 'Ұпай ойындары',
    categoryInteract: 'Көрермен әрекеті',
    categoryOthers: 'Рейтинг/Басқа',
    baseUrlLabel: 'Виджет URL-і (қосымша)',
    baseUrlHint: 'Орнатылса, төменде көшірілетін барлық виджет сілтемесі осы URL-ді қолданады.',
    searchPlaceholder: 'Виджетті іздеу (мысалы: дөңгелек, PK)',
    clearButton: 'Тазалау',
    noResults: 'Сай келетін виджет сілтемесі табылмады.',
    suggestedSizeLabel: (size: string) => `Ұсынылады: ${size}`,
    copyButton: 'Көшіру',
    copiedCheckLabel: 'Көшірілді ✓',
    retryLink: 'Қайталау',
    resetHint:
      'Сілтеме басқа біреуге тарап кетсе, осы түйме барлық бар сілтемені жарамсыз етеді. Содан кейін оларды қайта көшіріп қою керек.',
    resetButton: 'Барлық виджет сілтемесін жаңарту',
    resetConfirm: 'Жаңартасыз ба? Бар сілтемелердің бәрі істемей қалады',
    resetDone: 'Жаңартылды. Сілтемелерді қайта көшіріп, TikTok LIVE Studio-ға қойыңыз.',
    resetFailed: 'Сілтемелер жаңармады, кейінірек қайталап көріңіз',
    footerHint:
      'Кеңес: TikTok LIVE Studio-да «Браузер көзін» қосып, көшірілген сілтемені қойыңыз да, ұсынылған өлшемді орнатыңыз.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Жеңімпаз саны тақырыбы',
        hint: 'Көрермендер өз мүмкіндігін есептей алуы керек, сондықтан бұл өрістің сөзін өзгертуге болады, жасыруға болмайды',
      },
      'luckyFans.winnerCountValue': {
        label: 'Жеңімпаз саны',
        vars: {
          n: 'осы раундта неше жеңімпаз шығады',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Қатысушы саны тақырыбы',
        hint: 'Жоғарыдағыдай, ереже бойынша міндетті',
      },
      'luckyFans.entryCountValue': {
        label: 'Қатысушы саны',
        vars: {
          n: 'қазірге дейін неше адам қатысты',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Шек тақырыбы',
        hint: 'Жоғарыдағыдай, ереже бойынша міндетті',
      },
      'luckyFans.thresholdValue': {
        label: 'Шек саны',
        vars: {
          n: 'қатысу үшін бір сыйлық неше алмаз болуы керек',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Билет алу хабары',
        vars: {
          name: 'жаңа ғана сыйлық жіберген көрерменнің аты',
          n: 'ол қазір неше билет алды',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Қабылдау жабылды баннері',
        vars: {
          entries: 'осы раундқа неше адам қатысты',
          tickets: 'осы раундта неше билет берілді',
        },
      },
      'luckyFans.rolling': {
        label: 'Ұтыс жүріп жатыр',
      },
      'luckyFans.winnerPrefix': {
        label: 'Жеңімпаз алдындағы сөз',
      },
      'luckyFans.title': {
        label: 'Тақырып',
      },
      'warmup.title': {
        label: 'Тақырып',
        hint: 'Классикалық стильде тақырып жолағы жоқ, қалған стильдер оны көрсетеді.',
      },
      'warmup.commentLabel': {
        label: 'Пікір жолағының тақырыбы',
      },
      'warmup.likeLabel': {
        label: 'Лайк жолағының тақырыбы',
      },
      'warmup.commentReached': {
        label: 'Пікір мақсаты баннері',
      },
      'warmup.likeReached': {
        label: 'Лайк мақсаты баннері',
      },
      'warmup.giftLabel': {
        label: 'Сыйлық жолағының тақырыбы',
      },
      'warmup.followLabel': {
        label: 'Жазылу жолағының тақырыбы',
      },
      'warmup.giftReached': {
        label: 'Сыйлық мақсаты баннері',
      },
      'warmup.followReached': {
        label: 'Жазылу мақсаты баннері',
      },
      'warmup.commentCaption': {
        label: 'Пікір жазуы',
        hint: 'Санның астында тұрады, мысалы мақсат толғанда көрермендер не алатыны. Шеңберде әрқашан көрінеді (жасыру үшін тазалаңыз), панельде тек өзіңіз жазсаңыз көрінеді.',
      },
      'warmup.likeCaption': {
        label: 'Лайк жазуы',
        hint: 'Санның астында тұрады, мысалы мақсат толғанда көрермендер не алатыны. Шеңберде әрқашан көрінеді (жасыру үшін тазалаңыз), панельде тек өзіңіз жазсаңыз көрінеді.',
      },
      'warmup.giftCaption': {
        label: 'Сыйлық жазуы',
        hint: 'Санның астында тұрады, мысалы мақсат толғанда көрермендер не алатыны. Шеңберде әрқашан көрінеді (жасыру үшін тазалаңыз), панельде тек өзіңіз жазсаңыз көрінеді.',
      },
      'warmup.followCaption': {
        label: 'Жазылу жазуы',
        hint: 'Санның астында тұрады, мысалы мақсат толғанда көрермендер не алатыны. Шеңберде әрқашан көрінеді (жасыру үшін тазалаңыз), панельде тек өзіңіз жазсаңыз көрінеді.',
      },
      'poll.header': {
        label: 'Жазу',
        hint: 'Дауыс беру тақтасындағы мәтін жолы (мысалы, көрермендерге қалай дауыс беру керегін айтады)',
        vars: {
          total: 'қазірге дейін неше дауыс берілді',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Омикудзи жазуы',
        hint: 'Омикудзи түтігінің алдындағы тік мәтін',
      },
      'divination.title': {
        label: 'Тақырып',
        hint: 'Картаның жоғарғы жолы',
      },
      'divination.idleHint': {
        label: 'Күту хабары',
        hint: 'Болжам басталғанша картаның ортасында тұрады',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Кері санақ',
      },
      'warmup.comment': {
        label: 'Пікір жолағы',
      },
      'warmup.like': {
        label: 'Лайк жолағы',
      },
      'warmup.commentReached': {
        label: 'Пікір мақсатқа жеткенде баннер шығару',
      },
      'warmup.likeReached': {
        label: 'Лайк мақсатқа жеткенде баннер шығару',
      },
      'warmup.gift': {
        label: 'Сыйлық жолағы',
      },
      'warmup.follow': {
        label: 'Жазылу жолағы',
      },
      'warmup.giftReached': {
        label: 'Сыйлық мақсатқа жеткенде баннер шығару',
      },
      'warmup.followReached': {
        label: 'Жазылу мақсатқа жеткенде баннер шығару',
      },
      'warmup.giftName': {
        label: 'Шеңберде сыйлық атауын көрсету',
      },
    },
  },
};
