/*
 * Holds the Spanish wording for two parts of the PK screens: swapping hosts in the lineup, and
 * correcting a score during a round or after it. It is plain data shaped by the zh-TW texts, whose
 * type-only import leaves nothing behind at runtime.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * Partial is shallow: a whole section such as lineup may be left out, but one that is present must
 * carry each key its type requires. Under strict null checks, readers must therefore handle an
 * undefined section. Both replaceConfirm and replaceRequiresConfirm promise that the slot keeps
 * its score, so change them together.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: 'Regalo propio',
    missingGift: 'Falta el regalo representativo',
    missingBanner: 'Elige regalos para las tarjetas marcadas en rojo abajo.',
    onStage: 'En escena',
    bench: 'Suplentes',
    liveLocked: 'Los puestos en escena quedan bloqueados durante la ronda. Puedes cambiar a los suplentes.',
    swapped: 'Cambio hecho',
    replaceConfirm:
      'Este puesto conserva su puntuación de la ronda y el nuevo anfitrión continúa desde ella. ¿Confirmar el cambio?',
    queueLiveHint:
      'Puedes reordenar o quitar anfitriones de la cola. Cambiar a un anfitrión en escena requiere confirmación.',
    replace: 'Cambiar anfitrión',
    replaceRequiresConfirm:
      'Cambiar a un anfitrión en escena requiere confirmación. Este puesto conserva su puntuación de la ronda y el nuevo anfitrión continúa desde ella.',
  },
  pkScoreCorrection: {
    liveTitle: 'Ajustar puntuación',
    resultTitle: 'Corregir la última ronda',
    participant: 'Participante',
    amount: 'Puntos',
    currentScore: 'Puntuación actual',
    add: 'Sumar puntos',
    subtract: 'Restar puntos',
    cancel: 'Cancelar',
    pending: 'Guardando…',
    saved: 'Puntuación actualizada',
    invalidAmount: 'Escribe un número entero mayor que 0.',
    expired: 'La ronda o la alineación ha cambiado. Cierra esta ventana y vuelve a abrirla.',
    liveHint: 'Ajusta la puntuación a mano. Los regalos y los ingresos no cambian.',
    resultHint:
      'Corrige la puntuación de la ronda anterior. El ganador y el historial de victorias se actualizarán; la próxima ronda empieza de cero.',
    empty: 'Inicia una ronda de PK para ajustar la puntuación.',
    failed: 'No se pudo confirmar el cambio. Comprueba la puntuación antes de volver a intentarlo.',
  },
};
