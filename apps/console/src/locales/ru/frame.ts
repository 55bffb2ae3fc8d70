/*
 * Supplies the Russian wording for the console's shared frame: navigation, connection bar, round
 * controls, feedback messages, setup problems and the text customization panel. Most entries are
 * fixed strings; those that depend on a live value are small functions that build the sentence
 * when called. The functions about required placeholders share one helper, which turns bare
 * variable names into the braced form a streamer types. Nothing here holds state or checks a
 * value, so callers decide when a message applies and pass in values ready for display.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * Several messages quote button or page names that are defined elsewhere in this object, so
 * renaming a label means changing its quotations too. For example, «Подключить» is
 * bottomBar.connect, «Начать» is roundControl.start, «К настройкам» is configIssues.goToConfig and
 * «Взаимодействие со зрителями» is nav.interact. The reasons for a stopped connection are also
 * told twice, briefly in bottomBar and at length in tiktokWarning, and should keep agreeing. The
 * type is not Partial, so every entry it requires must be present.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Новый контент',
  },
  catalogSpecial: {
    badge: 'Особый',
    accessibleLabel: 'Особое оформление',
  },
  common: {
    partFailed: 'Этот раздел сейчас не открывается. Всё остальное работает.',
    confirm: 'Подтвердить',
    cancel: 'Отмена',
    close: 'Закрыть',
    save: 'Сохранить',
    edit: 'Изменить',
    add: 'Добавить',
    loading: 'Загрузка...',
    scrollTabsLeft: 'Прокрутить вкладки влево',
    scrollTabsRight: 'Прокрутить вкладки вправо',
    removeConfirm: 'Удалить?',
    noneYet: '(пока пусто)',
    // The leading space is part of the result, so append it directly to a label: 'Раунд' plus
    // parenSuffix(3) reads 'Раунд (3)'. Zero is printed as ' (0)', and an empty string still
    // yields empty brackets; skip the call when there is nothing to show.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Главное меню',
    home: 'Главная',
    roster: 'Состав ведущих',
    scoring: 'Игры со счётом',
    interact: 'Взаимодействие со зрителями',
    report: 'Отчёты',
    copyLinks: 'Ссылки на виджеты',
    settings: 'Настройки',
  },
  shell: {
    themeLabel: 'Цветовая тема',
    themeLight: 'Студия (светлая)',
    themeDark: 'Аппаратная (тёмная)',
    themeHint: 'Меняет только вид консоли. Зрители разницы не увидят.',
    endLive: 'Остановить подключение',
    remaining: 'Осталось',
    currentFocus: 'Сейчас',
    roundDiamonds: 'Алмазы за раунд',
    sessionDiamonds: 'Алмазы за этот эфир',
    connected: 'Подключено',
    disconnected: 'Нет подключения',
    connectionStoppedToast: 'Приём данных остановлен. Чтобы завершить эфир TikTok, перейдите в LIVE Studio.',
    endLiveConfirm: 'Остановить подключение?',
    // The @ is added here, so pass the handle without one or it appears doubled. The text tells
    // the streamer that connecting alone does not start the count: «Начать» must still be pressed.
    attachedToast: (handle: string) => `Подключено к эфиру @${handle} — нажмите «Начать», чтобы пошёл счёт`,
    // Unlike attachedToast, this asks for no button press: it says counting will continue by
    // itself once the stream is reachable. It suits only a reconnection, and the handle again
    // comes without its @.
    autoReconnectToast: (handle: string) =>
      `Автоматически переподключаемся к @${handle} — счёт продолжится, как только эфир будет на связи`,
  },
  bottomBar: {
    recent: 'Недавние',
    tiktokAccountPlaceholder: 'Имя пользователя',
    disconnect: 'Отключить',
    connect: 'Подключить',
    connecting: 'Подключение...',
    connectPreparing: 'Устанавливаем соединение...',
    connectRetryHint:
      'Сервис сейчас недоступен, автоматически пробуем снова. Если не помогает, проверьте состояние подключения в «Настройках»',
    waitingForLive: 'Ждём начала эфира',
    errorUserNotFound: 'Аккаунт TikTok не найден — проверьте написание и подключитесь снова',
    errorGeneric: 'Не удалось подключиться. Попробуйте позже.',
    hintUserOffline: 'Настройте игру и начинайте эфир в TikTok; после подключения режим эфира откроется сам',
    hintUserOfflineLiveMode: 'Ждём, когда вы снова выйдете в эфир; подключимся автоматически',
    hintLiveEnded: 'Эфир закончился. Начав эфир, нажмите «Подключить»',
    hintWaitTimeout:
      'В прошлый раз подключение остановилось до начала эфира. Начав эфир, нажмите «Подключить»',
    cancelConnect: 'Отменить подключение',
  },
  connectConfirm: {
    title: 'Подтверждение подключения',
    checking: 'Ищем аккаунт…',
    confirmQuestion: 'Подключиться к этому эфиру?',
    notFound: 'Аккаунт не найден — возможно, в имени опечатка или его не существует',
    fetchFailed:
      'Профиль сейчас не загружается — с аккаунтом, возможно, всё в порядке, можно подключиться и так',
    connect: 'Подключить',
    connectAnyway: 'Всё равно подключить',
  },
  settingsRepair: {
    restored: 'Файл настроек был повреждён. Всё восстановлено из копии.',
    begunAnew:
      'Файл настроек был повреждён, а копии не было: карточки и вход придётся настроить заново. Повреждённый файл сохранён; поддержка попробует вернуть то, что в нём было.',
  },
  license: {
    title: 'Kelvo Console',
  },
  components: {
    settingsKit: {
      round: 'Раунд и правила',
      appearance: 'Оформление',
      artStyle: 'Стиль',
      advanced: 'Дополнительные настройки',
    },
    roundControl: {
      start: 'Начать',
      pause: 'Пауза',
      resume: 'Продолжить',
      reset: 'Сбросить',
      resetConfirm: 'Точно сбросить?',
      settle: 'Завершить досрочно',
      unitMin: 'мин',
      unitSec: 'сек',
      unlimited: 'Без ограничения',
      custom: 'Своё',
      // Takes the corrected value, not the one typed in, already formatted as a string. With '60'
      // it reads 'Вне диапазона, исправлено на 60'; the limiting itself happens before this call.
      adjustedTo: (value: string) => `Вне диапазона, исправлено на ${value}`,
    },
    pinButton: {
      pin: 'На главный экран',
      unpin: 'Убрать с главного экрана',
    },
    controlPanel: {
      phase: {
        preparing: 'Подготовка',
        running: 'Идёт',
        paused: 'Пауза',
        settling: 'Подсчёт',
        ended: 'Раунд окончен',
      },
      endRound: 'Завершить раунд',
      endRoundConfirm: 'Точно завершить?',
      reset: 'Сбросить',
      resetConfirm: 'Точно сбросить?',
      // The name follows a colon so that it can stay in its basic form; Russian would otherwise
      // need it declined to fit the sentence.
      leading: (name: string) => `Лидирует: ${name}`,
      countdownAria: 'Осталось времени',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Сейчас идёт не PK, поэтому горячая клавиша не сработала',
    hotkeyPkInProgress:
      'Этот раунд PK ещё не закончен. Сбросьте его или дождитесь подсчёта, прежде чем начинать новый',
    sent: 'Отправлено',
    applied: 'Применено',
    saved: 'Сохранено',
    copyFailed: 'Не удалось скопировать',
    reset: 'Сброшено',
    imported: 'Импортировано',
    added: 'Добавлено',
    removed: 'Удалено',
    updated: 'Обновлено',
    actionFailed: 'Не получилось — попробуйте ещё раз; если повторяется, проверьте интернет',
    giftCatalogFetchFailed:
      'Не удалось загрузить каталог подарков TikTok — показываем встроенный список. Обновите его позже.',
    roomLeaseLost: 'Этот эфир перехватила другая консоль — подключение здесь остановлено.',
    roomConnectSuperseded: 'Это подключение сменилось более новым. Проверьте текущее состояние подключения.',
    secureStorageUnavailable:
      'Не удалось надёжно сохранить данные. Перезапустите Kelvo и попробуйте ещё раз. Если не помогает, напишите в поддержку.',
    notConnected: 'Нет подключения — команда не отправлена',
    cmdUncertain: 'Связь прервалась — неясно, сработало ли; проверьте экран зрителей',
    cardLoadUncertain: 'Связь нестабильна — карточка могла не выйти в эфир; нажмите «Вывести в эфир» ещё раз',
    pinned: 'Добавлено на главный экран',
    unpinned: 'Убрано с главного экрана',
    undo: 'Отменить',
    restored: 'Восстановлено',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Рабочая панель — Отдельной панели управления пока нет',
    noWorkbenchHint:
      'Этой игре не нужны дополнительные элементы управления: скопируйте ссылку её виджета в TikTok LIVE Studio, и экран появится автоматически.',
    interactOnlyHint: 'Эта игра управляется на странице «Взаимодействие со зрителями».',
  },
  legal: {
    openSourceNotices: 'Лицензии открытого ПО',
    openSourceNoticesFailed:
      'Не удалось открыть файл с лицензиями. Переустановите консоль и попробуйте ещё раз.',
  },
  homeBar: {
    save: 'Сохранить на Главную',
    saving: 'Сохранение…',
    savedOk: 'Уже на Главной',
    goHome: 'На Главную',
  },
  customize: {
    sectionTitle: 'Текст на экране и видимость (настраивается)',
    blocksTitle: 'Разделы для показа',
    restoreDefault: 'Сбросить',
    clearButton: 'Очистить',
    clearedPlaceholder: '(очищено, не показывается)',
    restoreAll: 'Сбросить всё к стандарту',
    restored: 'Сброшено к стандартному тексту',
    restoredAll: 'Весь текст сброшен к стандартному',
    // Expects an array of name and meaning pairs, whereas the vars in the overlay texts are an
    // object keyed by name, so those must be turned into pairs first. Each pair becomes '{name} =
    // meaning', joined with commas: n with 'число' and total with 'всего' give '{n} = число,
    // {total} = всего', followed by the note about live values. An empty array would leave a
    // sentence that starts with the semicolon, so call it only for texts that have variables.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; заменяется живым значением на экране.`,
    // Takes bare names, since markers adds the braces: ['n'] is shown as {n}, while '{n}' would
    // come out with double braces. An empty list leaves the sentence without a subject, so it
    // needs at least one name.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} должны остаться — зрителям нужно иметь возможность оценить свои шансы.`,
    docLink: 'Полное руководство',
    // Short form of varsRequired for tight spaces: ['n', 'total'] gives '⚠ обязательно: {n},
    // {total}'. It names what must stay but not why, which the longer text explains.
    varsRequiredShort: (names: readonly string[]) => `⚠ обязательно: ${markers(names)}`,
    // Worded as the result of a refused save, so show it only when nothing was stored. The names
    // passed should be the required ones, in the same bare form that varsRequired takes.
    varsRequiredError: (names: readonly string[]) =>
      `Не сохранено: в этом поле должны остаться ${markers(names)}, иначе число исчезнет с экрана.`,
  },
  goal: {
    durationLabel: 'Длительность раунда',
    phaseEnded: 'Подсчёт',
    // Uses the abbreviation 'с', which stays the same for any number, so no plural form has to be
    // chosen: 1 gives 'Подсчёт (1 с)' and 5 gives 'Подсчёт (5 с)'. The number is printed as
    // received, so a fraction such as 4.7 would show unless the caller rounds it.
    settlingIn: (seconds: number) => `Подсчёт (${seconds} с)`,
  },
  configIssues: {
    banner: 'Заполните настройки, отмеченные красным ниже.',
    notReadyHome: 'Эта игра ещё не настроена. Нажмите «К настройкам», чтобы закончить.',
    goToConfig: 'К настройкам',
    duplicateGift: 'Этот подарок уже используется',
    pkMissingGift: 'Каждой команде нужен один подарок-символ',
    gauntletEmptySeat: 'На каждом месте на сцене нужен ведущий',
    gauntletMissingGift: 'Каждому участнику нужен подарок-символ',
    soloQueueEmpty: 'Сначала добавьте ведущих в очередь',
    monopolySeats: 'Нужно минимум два игрока',
    gridNoMembers: 'Добавьте хотя бы одну карточку для голосования',
    gridMissingGift: 'Каждой карточке нужен подарок-символ',
    noPrizes: 'Добавьте хотя бы один приз',
    triggerGiftMissing: 'Выберите подарок для запуска',
    noTimer: 'Сначала добавьте таймер',
    giftCounterNoItems: 'Добавьте хотя бы один подарок',
    blindBoxMissingGift: 'Для каждой коробки нужен подарок',
    blindBoxDuplicateGift: 'Для каждой коробки нужен свой подарок',
    pkDefaultHostNames: 'Имя ведущего ещё стандартное. Выберите ведущего',
    pkDefaultHostNamesBanner:
      'Зрители всё ещё видят стандартные имена и не знают, кто участвует в PK. Выберите ведущего для каждого места, отмеченного красным ниже.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Нет подключения к TikTok LIVE. Подарки сейчас не засчитываются. Проверьте аккаунт внизу и нажмите «Подключить».',
    liveEnded:
      'Прошлый эфир TikTok LIVE закончился, подключение остановлено автоматически. Подарки сейчас не засчитываются. Для нового эфира проверьте, что указан нужный аккаунт, и снова нажмите «Подключить».',
    waitTimeout:
      'Ожидание эфира затянулось, подключение остановлено автоматически. Подарки сейчас не засчитываются. Начав эфир, проверьте аккаунт и нажмите «Подключить».',
    error:
      'Не удалось подключиться к TikTok LIVE. Подарки сейчас не засчитываются. Проверьте аккаунт внизу и нажмите «Подключить».',
    goConnect: 'Проверить аккаунт',
  },
  storedHere: {
    diskFull:
      'На диске нет места: это изменение не сохранено на этом компьютере. Освободите место и попробуйте ещё раз.',
    noCredential: 'Не удалось прочитать сохранённые данные для подключения, поэтому консоль не подключается.',
    openNewestAddress: 'Откройте самый новый адрес из терминала.',
    settingsNotRemembered:
      'Не удалось сохранить последние настройки виджетов на этом компьютере. Возможно, текст или список слишком длинный.',
    // The count stands after a colon at the end, away from the noun, because Russian nouns change
    // with the number beside them: 1, 3 and 5 would each need a different form of 'ведущий'. This
    // way one sentence fits every n without pluralsIn. Moving the number next to the noun would
    // bring that choice back. Zero would read as a failure of 0 hosts, so call it only when n is
    // above 0.
    hostsNotAdded: (n: number) =>
      `Ведущие из сохранённого списка, которых не удалось добавить в эту комнату: ${n}`,
  },
};
