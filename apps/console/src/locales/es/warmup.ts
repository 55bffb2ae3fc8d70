/*
 * Provides the Spanish wording for the interaction goals: their options, the round history of a
 * stream, the control panel and the effect shown when a goal is reached. Most entries are fixed
 * strings, while the few that carry a number are functions which the caller runs with plain
 * values. Nothing here counts, times or resets anything; the hints only describe that behaviour to
 * the streamer. The Traditional Chinese module is imported for its type alone, so that import
 * vanishes at run time and loading Spanish does not load the Chinese texts.
 */
import type { WarmupTexts } from '../zh-TW/warmup';

/**
 * The type is not `Partial`, so a key missing here fails type checking instead of leaving a gap.
 * Several hints quote other labels word for word: «Finalizar / reiniciar» is `resetButton`,
 * «Colocación» is `groupingLabel`, «Disposición» is `layoutLabel`, «Mostrar en el widget» is
 * `showOnWidget`, «Seguir contando tras la meta» is `continueLabel` and «Terminar» is `endButton`.
 * Renaming one of these labels means changing the hints too, or they send the streamer to a
 * control that no longer has that name. `afterReachHint` likewise repeats its three option labels.
 */
export const warmup: WarmupTexts = {
  warmupExtras: {
    giftFilterLabel: 'Solo este regalo',
    allGifts: 'Todos los regalos',
    clearGift: 'Volver a todos los regalos',
    showGiftNameLabel: 'Mostrar nombre del regalo',
    showGiftNameHint: 'Desactívalo para mostrar solo la imagen del regalo sobre el número, sin su nombre.',
    giftFilterHint:
      'Déjalo vacío para contar todos los regalos. Elige uno para contar solo ese (también sus otros ID), en la unidad de arriba.',
    afterReachLabel: 'Al llegar a la meta',
    afterReachContinue: 'Seguir contando',
    afterReachEnd: 'Finalizar esta ronda',
    afterReachHold: 'Dejar iluminado hasta reiniciar',
    afterReachHint:
      'Seguir contando: celebra una vez y sigue sumando. Finalizar esta ronda: se para en la meta. Dejar iluminado hasta reiniciar: queda iluminado hasta que pulses «Finalizar / reiniciar» en Inicio; lo que llegue mientras tanto no cuenta ni pasa a la siguiente ronda.',
    shapeLabel: 'Formato',
    shapePanel: 'Panel',
    shapeCircle: 'Círculo',
    shapeHint:
      'Elige primero panel o círculo; los ajustes de aspecto de abajo cambian según el formato, que es el mismo para todas las metas. En «Colocación» decides si comparten enlace o tienen uno cada una.',
    groupingLabel: 'Colocación',
    groupingCombined: 'Juntas',
    groupingSeparate: 'Por separado',
    groupingHint:
      'Juntas: todas las metas van en un solo enlace, según la «Disposición» de abajo. Por separado: cada meta tiene su enlace y la colocas donde quieras; cambia de meta con las pestañas de la vista previa.',
    layoutGrid: 'Cuadrícula 2×2',
    layoutGridHint:
      'En columna, en fila o en cuadrícula 2×2 (3 metas = 2 + 1). Si cambias la disposición o el número de metas, cambia el tamaño recomendado; vuelve a abrir la fuente en LIVE Studio.',
    pickGift: 'Elegir regalo',
    changeGift: 'Cambiar regalo',
    captionLabel: 'Pie',
    autoResetLabel: 'Reinicio automático',
    autoResetOff: 'No (con el botón de Inicio)',
    autoResetHint:
      'Cuántos segundos queda iluminado antes de reiniciarse solo. De entrada está desactivado: sigue iluminado hasta que pulses «Finalizar / reiniciar».',
    // 30 becomes "30 s". The unit symbol is the same for one second and for many, so no plural
    // form is needed. The off state has its own text in `autoResetOff`; passing 0 here would print
    // "0 s" and not that text.
    autoResetSeconds: (n: number) => `${n} s`,
    skinLabel: 'Skin',
    skinNames: {
      default: 'Predeterminada',
      neon_ring: 'Aro de neón',
      candy_sticker: 'Pegatina de caramelo',
      gold_badge: 'Insignia dorada',
      pixel_arcade: 'Arcade de píxeles',
      paper_cut: 'Papel recortado',
    },
    skinHint:
      'La skin solo cambia el marco y el brillo. El regalo, los números y el progreso son siempre los reales.',
    rehearse: 'Ensayar meta',
    resetButton: 'Finalizar / reiniciar',
    resetHint:
      'Termina esta ronda y empieza la siguiente desde 0; lo que llegó mientras estaba iluminado no pasa.',
    reached: 'Lleno',
  },
  warmupRounds: {
    title: 'Este directo',
    // The number is printed as given, so 3 reads "Ronda 3". Rounds counted from 0 in an array need
    // 1 added before the call.
    roundLabel: (n: number) => `Ronda ${n}`,
    reached: 'Lograda',
    notReached: 'No lograda',
    // Article and noun are fixed in the plural, so the phrase suits two rounds or more: 12 gives
    // "Mostrar las 12 rondas". The number is the total that will be visible after expanding, not
    // how many are still hidden.
    showAll: (n: number) => `Mostrar las ${n} rondas`,
    showLess: 'Mostrar menos',
    tab: 'Metas de interacción',
    // Putting each number after its label avoids agreement between number and noun, so 1 and 5
    // read equally well. Total comes first and reached second: (5, 3) gives "Rondas: 5 · logradas:
    // 3". Both are plain numbers, so swapped arguments would still pass type checking.
    summary: (rounds: number, reached: number) => `Rondas: ${rounds} · logradas: ${reached}`,
    trackHeader: 'Meta',
    roundHeader: 'Ronda',
    countHeader: 'Cantidad',
    resultHeader: 'Resultado',
    durationHeader: 'Tiempo',
    reasonHeader: 'Terminó por',
    reasons: {
      manual: 'Anfitrión',
      timeout: 'Fin del tiempo',
      reached: 'Meta lograda',
      reset: 'Reinicio',
      nextRound: 'Actuación hecha',
      autoReset: 'Reinicio automático',
    },
  },
  warmupPanel: {
    trackCommentHint: '+1 por cada comentario de un espectador.',
    trackLikeHint:
      'Suma los me gusta que comunica TikTok (pueden llegar varios de una vez); sin espera entre ellos.',
    panelTitle: 'Control — Metas de interacción',
    panelHelpHint:
      'Cuatro barras — comentarios, me gusta, regalos y seguidores — para que los espectadores las llenen juntos; cuentan aparte de los juegos de puntuación',
    showOnWidget: 'Mostrar en el widget',
    trackOffNote: 'Esta meta está oculta en el widget. Activa «Mostrar en el widget» para que se vea.',
    titleRowLabel: 'Título en el widget',
    targetLabel: 'Meta',
    targetPlaceholder: 'Sin meta',
    targetUnitComment: 'comentarios',
    targetUnitLike: 'me gusta',
    targetHint:
      'Muestra una barra de progreso en el widget. Al llegar a la meta, la tarjeta se ilumina y sale el aviso (puedes quitarlo en la fila de abajo). Si después se sigue contando, lo decides en «Seguir contando tras la meta». Vacíos, los comentarios y me gusta solo se cuentan; los regalos y seguidores se ocultan en el widget.',
    reachedBannerLabel: 'Aviso de meta',
    reachedGateHint: 'Pon antes una meta arriba; sin ella, este campo no se usa.',
    reachedBannerHint:
      'En cuanto se llega a la meta, el widget muestra este texto como aviso. Desactívalo a la izquierda para que solo se ilumine la tarjeta.',
    reachedOffNote: 'Desactivado: al llegar a la meta solo se ilumina la tarjeta, sin aviso.',
    durationLabel: 'Duración',
    layoutLabel: 'Disposición',
    layoutColumn: 'En columna',
    layoutRow: 'En fila',
    trackGiftHint:
      'Solo cuentan los regalos terminados (un combo cuenta cuando acaba). Elige la unidad abajo.',
    trackFollowHint: 'Nuevos seguidores; cada espectador cuenta una vez por ronda.',
    targetUnitFollow: 'seguidores',
    giftUnitLabel: 'Contar por',
    giftUnitSenders: 'Donantes',
    giftUnitPieces: 'Regalos',
    giftUnitDiamonds: 'Diamantes',
    giftUnitSuffixSenders: 'donantes',
    giftUnitSuffixPieces: 'regalos',
    giftUnitSuffixDiamonds: 'diamantes',
    giftUnitHint:
      'Donantes = personas distintas que han enviado un regalo; Regalos = total de unidades, con los combos ya terminados; Diamantes = total de diamantes. No se puede cambiar durante la ronda.',
    continueLabel: 'Seguir contando tras la meta',
    continueHint:
      'Activado: celebra una vez al llegar, el número sigue subiendo y la barra queda llena. Desactivado: la meta termina en cuanto se alcanza.',
    opacityLabel: 'Opacidad',
    opacityHint: 'Opacidad de todo el grupo de tarjetas; 100 = totalmente opaco.',
    plusOne: '+1',
    startAll: 'Iniciar todas',
    durationLockedUnlimited:
      'Esta ronda no tiene límite de tiempo. La nueva duración vale desde la siguiente. Para poner una cuenta atrás, pulsa «Terminar» o «Reiniciar» en Inicio y vuelve a iniciar.',
    durationLockedTimed:
      'La cuenta atrás de esta ronda ya está en marcha. La nueva duración vale desde la siguiente. Para cambiarla, pulsa «Terminar» o «Reiniciar» en Inicio y vuelve a iniciar.',
    plusOneAria: 'Sumar 1 a mano',
    endButton: 'Terminar',
  },
  warmupReachFx: {
    label: 'Efecto de meta',
    names: {
      pop: 'Solo rebote',
      confetti: 'Confeti',
      shockwave: 'Onda expansiva',
      firework: 'Fuegos artificiales',
      stamp: 'Sello',
      bubbles: 'Burbujas y corazones',
      rays: 'Rayos de luz',
    },
    hint: 'Sale sobre el círculo en cuanto se llena y es el mismo para todas las metas. Todas las opciones llevan el rebote y el sonido de celebración. Pulsa una y la vista previa de la izquierda la muestra una vez.',
    celebrateLabel: 'Celebración de meta',
    celebrateHint:
      'Activado: sale el efecto elegido arriba con el sonido de celebración. Desactivado: el círculo solo se ilumina, sin efecto ni sonido.',
  },
};
