/*
 * Supplies the Spanish wording for a widget link manager and for an editor of on-screen overlay
 * texts. It holds data only: one constant with a branch for each of those two areas, and the only
 * code that runs later is a small label formatter. The shape comes from the zh-TW module, so a key
 * is added or renamed there first and then matched here. Because the import is type-only, it is
 * erased on compilation and loads no Chinese text at runtime. Nothing here falls back to another
 * language or enforces the rules that the hints describe to the user.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * Annotating with the full type makes the compiler reject a missing required key or an unknown
 * one. Dotted keys such as 'luckyFans.title' are single flat ids, not nested paths, so they need
 * bracket lookup and must stay untranslated. The same holds for names under vars: only their
 * descriptions are Spanish, and n means winners, participants, diamonds or tickets depending on
 * the slot. An id may sit in both slots and blocks, as 'warmup.likeReached' does, with separate
 * labels, so edit each on its own. Hints saying "Igual que arriba" lean on the winnerCountLabel
 * hint and lose their meaning if shown before it.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Gestor de Enlaces de Widgets',
    currentSectionTitle: 'Juego/herramienta actual',
    currentSectionHint:
      'Es el enlace de lo que tienes abierto ahora. Si cambias de juego, cambia contigo. Usa la lista completa de abajo para poner varios widgets a la vez.',
    categoryAll: 'Todos',
    categoryScoring: 'Juegos de Puntuación',
    categoryInteract: 'Interacción con la Audiencia',
    categoryOthers: 'Rankings/Otros',
    baseUrlLabel: 'URL de widgets (avanzado)',
    baseUrlHint: 'Si la cambias, todos los enlaces que copies abajo usarán esta URL.',
    searchPlaceholder: 'Buscar nombre de widget (ej. ruleta, pk)...',
    clearButton: 'Borrar',
    noResults: 'Ningún enlace de widget coincide.',
    // The one entry in this object that is a function, so a caller has to invoke it with a size
    // instead of rendering it directly. Keeping the whole phrase here lets a translation choose
    // where the size goes in the sentence. The argument is inserted as it comes, without parsing
    // or a unit: '800x600' gives 'Recomendado 800x600', and an empty string leaves 'Recomendado '
    // with its trailing space. Passing this object through JSON would drop the entry, since
    // JSON.stringify omits properties that hold functions.
    suggestedSizeLabel: (size: string) => `Recomendado ${size}`,
    copyButton: 'Copiar',
    copiedCheckLabel: 'Copiado ✓',
    retryLink: 'Reintentar',
    resetHint:
      'Si se filtra un enlace, restablécelos: todos los actuales dejan de funcionar y tendrás que copiarlos y pegarlos otra vez.',
    resetButton: 'Restablecer todos los enlaces',
    resetConfirm: '¿Restablecer? Los enlaces actuales dejan de funcionar',
    resetDone: 'Hecho. Copia de nuevo los enlaces y pégalos en TikTok LIVE Studio.',
    resetFailed: 'No se pudieron restablecer. Inténtalo más tarde',
    footerHint:
      'Consejo: añade una «Fuente de navegador» en TikTok LIVE Studio, pega el enlace copiado y pon el tamaño recomendado.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Título del número de ganadores',
        hint: 'Los espectadores deben poder calcular sus probabilidades: puedes cambiar el texto, pero no ocultarlo',
      },
      'luckyFans.winnerCountValue': {
        label: 'Número de ganadores',
        vars: {
          n: 'cuántos ganadores salen en esta ronda',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Título del número de participantes',
        hint: 'Igual que arriba, es obligatorio',
      },
      'luckyFans.entryCountValue': {
        label: 'Número de participantes',
        vars: {
          n: 'cuántas personas participan hasta ahora',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Título del umbral',
        hint: 'Igual que arriba, es obligatorio',
      },
      'luckyFans.thresholdValue': {
        label: 'Número del umbral',
        vars: {
          n: 'cuántos diamantes debe valer un regalo para participar',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Aviso de boletos por regalo',
        vars: {
          name: 'apodo de quien acaba de enviar un regalo',
          n: 'cuántos boletos acaba de ganar',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Aviso de participación cerrada',
        vars: {
          entries: 'cuántas personas participaron en esta ronda',
          tickets: 'cuántos boletos se repartieron en esta ronda',
        },
      },
      'luckyFans.rolling': {
        label: 'Durante el sorteo',
      },
      'luckyFans.winnerPrefix': {
        label: 'Antes del ganador',
      },
      'luckyFans.title': {
        label: 'Título',
      },
      'warmup.title': {
        label: 'Título',
        hint: 'El estilo Clásico no lleva título; los demás sí.',
      },
      'warmup.commentLabel': {
        label: 'Título de comentarios',
      },
      'warmup.likeLabel': {
        label: 'Título de me gusta',
      },
      'warmup.commentReached': {
        label: 'Aviso de meta de comentarios',
      },
      'warmup.likeReached': {
        label: 'Aviso de meta de me gusta',
      },
      'warmup.giftLabel': {
        label: 'Título de regalos',
      },
      'warmup.followLabel': {
        label: 'Título de seguidores',
      },
      'warmup.giftReached': {
        label: 'Aviso de meta de regalos',
      },
      'warmup.followReached': {
        label: 'Aviso de meta de seguidores',
      },
      'warmup.commentCaption': {
        label: 'Pie de comentarios',
        hint: 'Va bajo el número; p. ej., qué pasa al llenarlo. En los círculos sale siempre (bórralo para ocultarlo); en los paneles, solo si escribes uno.',
      },
      'warmup.likeCaption': {
        label: 'Pie de me gusta',
        hint: 'Va bajo el número; p. ej., qué pasa al llenarlo. En los círculos sale siempre (bórralo para ocultarlo); en los paneles, solo si escribes uno.',
      },
      'warmup.giftCaption': {
        label: 'Pie de regalos',
        hint: 'Va bajo el número; p. ej., qué pasa al llenarlo. En los círculos sale siempre (bórralo para ocultarlo); en los paneles, solo si escribes uno.',
      },
      'warmup.followCaption': {
        label: 'Pie de seguidores',
        hint: 'Va bajo el número; p. ej., qué pasa al llenarlo. En los círculos sale siempre (bórralo para ocultarlo); en los paneles, solo si escribes uno.',
      },
      'poll.header': {
        label: 'Texto',
        hint: 'La línea de la encuesta en pantalla (por ejemplo, cómo se vota)',
        vars: {
          total: 'cuántos votos hay hasta ahora',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Texto del omikuji',
        hint: 'Texto vertical en la parte delantera del bote',
      },
      'divination.title': {
        label: 'Título',
        hint: 'La línea en lo alto de la tarjeta',
      },
      'divination.idleHint': {
        label: 'Texto en espera',
        hint: 'Sale en el centro de la tarjeta antes de empezar la lectura',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Cuenta atrás',
      },
      'warmup.comment': {
        label: 'Comentarios',
      },
      'warmup.like': {
        label: 'Me gusta',
      },
      'warmup.commentReached': {
        label: 'Aviso al llegar a la meta de comentarios',
      },
      'warmup.likeReached': {
        label: 'Aviso al llegar a la meta de me gusta',
      },
      'warmup.gift': {
        label: 'Regalos',
      },
      'warmup.follow': {
        label: 'Seguidores',
      },
      'warmup.giftReached': {
        label: 'Aviso al llegar a la meta de regalos',
      },
      'warmup.followReached': {
        label: 'Aviso al llegar a la meta de seguidores',
      },
      'warmup.giftName': {
        label: 'Mostrar el nombre del regalo en el círculo',
      },
    },
  },
};
