/*
 * Provides the Spanish text for the console around the games: navigation, connection states,
 * confirmations, feedback messages, round controls and setup warnings. Fixed wording is stored as
 * strings, while messages that depend on a run-time value are small functions that return the
 * finished sentence. The functions do no checking or number formatting, so what the caller passes
 * is what the streamer reads. Three of the customize messages share the markers helper, which
 * keeps variable names in the same braces the streamer has to type.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * Several sentences quote a button or page by its label, so the two must change together. The
 * connection hints name «Conectar» from bottomBar.connect, notReadyHome names «Ir a ajustes» from
 * goToConfig, and interactOnlyHint names the page in nav.interact. Rewording only the button would
 * send streamers looking for a label that is no longer on screen.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Contenido nuevo',
  },
  catalogSpecial: {
    badge: 'Especial',
    accessibleLabel: 'Diseño especial',
  },
  common: {
    partFailed: 'Esta parte no se puede mostrar ahora. Todo lo demás sigue funcionando.',
    confirm: 'Confirmar',
    cancel: 'Cancelar',
    close: 'Cerrar',
    save: 'Guardar',
    edit: 'Editar',
    add: 'Añadir',
    loading: 'Cargando...',
    scrollTabsLeft: 'Desplazar pestañas a la izquierda',
    scrollTabsRight: 'Desplazar pestañas a la derecha',
    removeConfirm: '¿Eliminar?',
    noneYet: '(aún nada)',
    // The leading space is part of the result, so it is joined straight onto a label: 'Regalos'
    // plus parenSuffix(3) reads 'Regalos (3)'. Zero is printed as ' (0)', so a caller that wants
    // nothing shown for zero has to skip the call.
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Navegación principal',
    home: 'Inicio',
    roster: 'Lista de Anfitriones',
    scoring: 'Juegos de Puntuación',
    interact: 'Interacción con la Audiencia',
    report: 'Informes de Datos',
    copyLinks: 'Enlaces de Widgets',
    settings: 'Ajustes',
  },
  shell: {
    themeLabel: 'Tema de color',
    themeLight: 'Estudio (claro)',
    themeDark: 'Sala de control (oscuro)',
    themeHint: 'Solo cambia el aspecto de la consola. Los espectadores no notan nada.',
    endLive: 'Detener conexión',
    remaining: 'Quedan',
    currentFocus: 'Ahora',
    roundDiamonds: 'Diamantes de la ronda',
    sessionDiamonds: 'Diamantes del directo',
    connected: 'Conectado',
    disconnected: 'Sin conexión',
    connectionStoppedToast: 'Ya no se reciben datos. Para terminar tu directo de TikTok, ve a LIVE Studio.',
    endLiveConfirm: '¿Detener la conexión?',
    attachedToast: (handle: string) =>
      `Conectado a la transmisión de @${handle}: pulsa «Iniciar» para empezar a puntuar`,
    // The handle again comes without the at sign. Unlike attachedToast this names no button, since
    // the text promises that scoring carries on by itself once the room is connected.
    autoReconnectToast: (handle: string) =>
      `Reconectando automáticamente a @${handle}: la puntuación sigue cuando la sala esté conectada`,
  },
  bottomBar: {
    recent: 'Recientes',
    tiktokAccountPlaceholder: 'Usuario de TikTok',
    disconnect: 'Desconectar',
    connect: 'Conectar',
    connecting: 'Conectando...',
    connectPreparing: 'Estableciendo conexión...',
    connectRetryHint:
      'No se puede contactar con el servicio; se reintenta automáticamente. Si sigue fallando, mira el estado de la conexión en Ajustes',
    waitingForLive: 'Esperando a que empiece el directo',
    errorUserNotFound: 'Cuenta de TikTok no encontrada — revisa la ortografía y conecta de nuevo',
    errorGeneric: 'No se pudo conectar. Inténtalo más tarde.',
    hintUserOffline:
      'Prepara tu juego y empieza el directo en TikTok; el modo en vivo se abre solo al conectar',
    hintUserOfflineLiveMode: 'Esperando a que vuelvas al directo; la reconexión es automática',
    hintLiveEnded: 'El LIVE ha terminado. Pulsa «Conectar» cuando vuelvas a estar en directo',
    hintWaitTimeout:
      'La última conexión se detuvo antes de que empezara el directo. Pulsa «Conectar» cuando estés en directo',
    cancelConnect: 'Cancelar conexión',
  },
  connectConfirm: {
    title: 'Confirmar Conexión',
    checking: 'Buscando cuenta…',
    confirmQuestion: '¿Conectar con este directo?',
    notFound: 'Cuenta no encontrada — puede estar mal escrita o no existir',
    fetchFailed:
      'Ahora no se puede cargar el perfil de esta cuenta — puede que esté bien, así que puedes conectar de todos modos',
    connect: 'Conectar',
    connectAnyway: 'Conectar de todos modos',
  },
  settingsRepair: {
    restored: 'El archivo de ajustes estaba dañado. Se ha recuperado todo de su copia.',
    begunAnew:
      'El archivo de ajustes estaba dañado y no tenía copia: las tarjetas y el inicio de sesión empiezan de cero. El archivo dañado se conserva; soporte puede intentar rescatar su contenido.',
  },
  license: {
    title: 'Kelvo Console',
  },
  components: {
    settingsKit: {
      round: 'Ronda y reglas',
      appearance: 'Apariencia',
      artStyle: 'Estilo artístico',
      advanced: 'Ajustes avanzados',
    },
    roundControl: {
      start: 'Iniciar',
      pause: 'Pausar',
      resume: 'Reanudar',
      reset: 'Reiniciar',
      resetConfirm: '¿Reiniciar? Pulsa de nuevo',
      settle: 'Liquidar Antes',
      unitMin: 'min',
      unitSec: 'seg',
      unlimited: 'Sin límite',
      custom: 'Otra',
      // Reports the value that was put in place of the rejected one, not what the user typed. It
      // is a string so that the caller can include the unit: '60 min' ends the sentence as 'se ha
      // cambiado a 60 min'.
      adjustedTo: (value: string) => `Fuera del límite, se ha cambiado a ${value}`,
    },
    pinButton: {
      pin: 'Poner en Inicio',
      unpin: 'Quitar de Inicio',
    },
    controlPanel: {
      phase: {
        preparing: 'Preparando',
        running: 'En curso',
        paused: 'En pausa',
        settling: 'Calculando',
        ended: 'Ronda terminada',
      },
      endRound: 'Terminar esta ronda',
      endRoundConfirm: '¿Terminar la ronda? Toca de nuevo',
      reset: 'Reiniciar',
      resetConfirm: '¿Reiniciar? Toca de nuevo',
      // The name follows a colon, so it needs no article or gender agreement and any host or team
      // name fits. With no leader the text would stop after the colon, so it needs a non-empty
      // name.
      leading: (name: string) => `En cabeza: ${name}`,
      countdownAria: 'Tiempo restante',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'El juego actual no es un PK, así que el atajo no se ha enviado',
    hotkeyPkInProgress:
      'Esta ronda de PK aún no ha terminado. Reiníciala o espera al resultado antes de empezar otra',
    sent: 'Enviado',
    applied: 'Aplicado',
    saved: 'Guardado',
    copyFailed: 'No se pudo copiar',
    reset: 'Reiniciado',
    imported: 'Importado',
    added: 'Añadido',
    removed: 'Eliminado',
    updated: 'Actualizado',
    actionFailed: 'No ha funcionado — inténtalo de nuevo; si sigue fallando, comprueba la conexión',
    giftCatalogFetchFailed:
      'No se pudo cargar el catálogo de regalos de TikTok — se muestra la lista incluida. Prueba a actualizar más tarde.',
    roomLeaseLost: 'Otra consola ha tomado el control de este directo — la conexión de esta se ha detenido.',
    roomConnectSuperseded: 'Otra conexión más reciente ha sustituido a esta. Comprueba el estado actual.',
    secureStorageUnavailable:
      'No se pudo guardar de forma segura. Reinicia Kelvo e inténtalo de nuevo. Si sigue fallando, contacta con soporte.',
    notConnected: 'Sin conexión — no se ha enviado',
    cmdUncertain: 'Se ha cortado la conexión — no es seguro que haya funcionado; mira el overlay',
    cardLoadUncertain:
      'Conexión inestable — puede que esta tarjeta no esté en directo; pulsa «Poner en directo» otra vez',
    pinned: 'Puesto en Inicio',
    unpinned: 'Quitado de Inicio',
    undo: 'Deshacer',
    restored: 'Recuperado',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Control — Este juego no tiene panel propio',
    noWorkbenchHint:
      'Este juego no necesita más controles: copia el enlace de su widget en TikTok LIVE Studio y la pantalla aparecerá sola.',
    interactOnlyHint: 'Este juego se maneja en la página «Interacción con la Audiencia».',
  },
  legal: {
    openSourceNotices: 'Avisos de código abierto',
    openSourceNoticesFailed:
      'No se pudo abrir el archivo de avisos. Reinstala la consola e inténtalo de nuevo.',
  },
  homeBar: {
    save: 'Guardar en Inicio',
    saving: 'Guardando…',
    savedOk: 'Ya está en Inicio',
    goHome: 'Volver a Inicio',
  },
  customize: {
    sectionTitle: 'Textos y elementos en pantalla (a tu gusto)',
    blocksTitle: 'Secciones visibles',
    restoreDefault: 'Restablecer',
    clearButton: 'Borrar',
    clearedPlaceholder: '(borrado, no se muestra)',
    restoreAll: 'Restablecer todo',
    restored: 'Texto predeterminado restablecido',
    restoredAll: 'Todos los textos restablecidos',
    // The parameter has no annotation because its type flows in from FrameTexts. The outer braces
    // in the inner template are literal text: a variable n that means 'ganadores' becomes '{n} =
    // ganadores', and further pairs are joined with commas before the closing explanation. It
    // doesn't use markers because each name needs its meaning beside it. An empty list would leave
    // the sentence starting at the semicolon.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; en pantalla se sustituye por el valor real.`,
    // Takes bare names and lets markers add the braces, so ['n'] starts the sentence with '{n}'.
    // Passing '{n}' would double them. This is the rule with its reason, worded to be read before
    // anything has gone wrong.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)} no se puede quitar — los espectadores deben poder calcular sus probabilidades.`,
    docLink: 'Guía completa',
    // The compact form names just what is absent: ['n'] gives '⚠ Falta {n}'. Pass the missing
    // names rather than all the required ones, or it would report variables that are still in the
    // text.
    varsRequiredShort: (names: readonly string[]) => `⚠ Falta ${markers(names)}`,
    // The sentence opens by saying nothing was saved, so it fits only when the edit was really
    // refused. For ['n'] it tells the streamer to keep {n}, in the same braces that varsRequired
    // and varsRequiredShort show.
    varsRequiredError: (names: readonly string[]) =>
      `No guardado: este campo debe conservar ${markers(names)}; si no, el número desaparece de la pantalla.`,
  },
  goal: {
    durationLabel: 'Duración de la ronda',
    phaseEnded: 'Concluyendo',
    // Repeats the wording of phaseEnded so that the label stays the same when the seconds are
    // added: 5 gives 'Concluyendo (5 s)'. The number is printed as it comes, so a fraction has to
    // be rounded beforehand.
    settlingIn: (seconds: number) => `Concluyendo (${seconds} s)`,
  },
  configIssues: {
    banner: 'Completa los ajustes marcados en rojo abajo.',
    notReadyHome: 'Este juego aún no está configurado. Pulsa «Ir a ajustes» para terminarlo.',
    goToConfig: 'Ir a ajustes',
    duplicateGift: 'Este regalo ya está en uso',
    pkMissingGift: 'Cada equipo necesita un regalo representativo',
    gauntletEmptySeat: 'Cada puesto en escena necesita un anfitrión',
    gauntletMissingGift: 'Cada miembro necesita un regalo representativo',
    soloQueueEmpty: 'Primero añade anfitriones a la cola',
    monopolySeats: 'Se necesitan al menos dos jugadores',
    gridNoMembers: 'Añade al menos una tarjeta de votación',
    gridMissingGift: 'Cada tarjeta necesita un regalo representativo',
    noPrizes: 'Añade al menos un premio',
    triggerGiftMissing: 'Elige un regalo activador',
    noTimer: 'Primero añade un temporizador',
    giftCounterNoItems: 'Añade al menos un regalo',
    blindBoxMissingGift: 'Cada caja necesita un regalo',
    blindBoxDuplicateGift: 'Cada caja necesita un regalo distinto',
    pkDefaultHostNames: 'El nombre del anfitrión sigue siendo el predeterminado. Elige un anfitrión',
    pkDefaultHostNamesBanner:
      'Los espectadores siguen viendo nombres predeterminados y no sabrán quién participa en el PK. Elige un anfitrión para cada puesto marcado en rojo abajo.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Sin conexión con el TikTok LIVE. Los regalos enviados ahora no se cuentan. Comprueba la cuenta de abajo y pulsa Conectar.',
    liveEnded:
      'El TikTok LIVE anterior terminó y la conexión se detuvo automáticamente. Los regalos enviados ahora no se cuentan. Para un nuevo LIVE, asegúrate de que la cuenta sea la que va a transmitir y pulsa Conectar otra vez.',
    waitTimeout:
      'La espera del LIVE duró demasiado y la conexión se detuvo automáticamente. Los regalos enviados ahora no se cuentan. Cuando estés en directo, comprueba la cuenta y pulsa Conectar.',
    error:
      'No se pudo conectar con el TikTok LIVE. Los regalos enviados ahora no se cuentan. Comprueba la cuenta de abajo y pulsa Conectar.',
    goConnect: 'Comprobar cuenta',
  },
  storedHere: {
    diskFull:
      'El disco está lleno: este cambio no se ha guardado en esta computadora. Libera espacio e inténtalo de nuevo.',
    noCredential: 'No se pudieron leer las credenciales guardadas, así que la consola no se conecta.',
    openNewestAddress: 'Abre la dirección más reciente que muestra la terminal.',
    settingsNotRemembered:
      'No se pudo guardar en esta computadora la última configuración de los widgets. Puede que un texto o una lista sea demasiado larga.',
    // Placing the count after the colon lets one sentence serve one host or many, with no plural
    // branch: 1 ends in ': 1' and 12 in ': 12'. Zero would still produce a failure message, so it
    // is meant for counts above zero.
    hostsNotAdded: (n: number) =>
      `Anfitriones de la lista guardada que no se pudieron añadir a esta sala: ${n}`,
  },
};
