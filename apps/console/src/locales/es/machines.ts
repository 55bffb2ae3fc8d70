import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    label: 'Pinball',
    panelTitle: 'Control — Pinball',
    panelHelpHint:
      'Los espectadores lanzan canicas con su nombre cuando sus regalos cumplen la condición. El peso de los premios decide el resultado; la animación muestra el hueco ganador. Los lanzamientos de prueba se ven en el widget, pero no entran en el historial.',
    enabledLabel: 'Activar Pinball',
    triggerModeDiamondsHint:
      'Un regalo liquidado que llega al umbral lanza una canica. Los regalos mayores también lanzan solo una.',
    triggerModeGiftHint: 'Cada regalo elegido lanza una canica; su valor no importa.',
    triggerGiftsHelpHint:
      'Elige hasta 8 regalos. Cada regalo lanza una canica; un combo de 5 pone 5 lanzamientos en cola.',
    noTriggerGiftsWarning: 'Elige un regalo para lanzar canicas.',
    prizesTitle: 'Huecos de premio',
    prizesHint:
      'Los pesos fijan la probabilidad de cada resultado; la animación no lo cambia. Si no hay nombre, se muestra el número.',
    prizesHintBySkin: {
      night_market:
        'Mercado nocturno tiene 7 carriles: los premios se reparten por igual, numerados desde la izquierda según la lista, con carriles vacíos en medio. Los pesos fijan la probabilidad de cada resultado; la animación no lo cambia. Si no hay nombre, se muestra el número.',
      grocery_shop:
        'Tienda de la esquina tiene 5 huecos numerados: el premio 1 va al hueco 1, el 2 al hueco 2, y así sucesivamente. La canica que entra en un hueco gana su premio. Los pesos fijan la probabilidad de cada resultado; la animación no lo cambia. Si no hay nombre, se muestra el número del hueco.',
      arcade_lanes:
        'Carriles arcade tiene 7 carriles con luces: los premios se reparten por igual, numerados desde la izquierda según la lista, con carriles vacíos en medio. Los pesos fijan la probabilidad de cada resultado; la animación no lo cambia. Si no hay nombre, se muestra el número.',
    },
    prizeLabelPlaceholder: 'Nombre del premio (opcional)',
    idleTextHelpHint:
      'Se muestra mientras nadie juega. El texto sigue los ajustes de activación hasta que escribas uno propio. Desmarca "Mostrar" para ocultarlo.',
    skinLabel: 'Tablero: ',
    skinNames: {
      night_market: 'Mercado nocturno',
      grocery_shop: 'Tienda de la esquina',
      arcade_lanes: 'Carriles arcade',
    },
    slotCapHint: (n: number) => `Este tablero tiene ${n} huecos, así que admite hasta ${n} premios.`,
    slotOrderHint:
      'El orden de la lista es el número en el tablero. Los nombres cortos caben mejor en la leyenda de la máquina.',
    prizeCountLabel: (n: number) => `${n} huecos de premio`,
    holeLabel: (n: number) => `Hueco de premio ${n}`,
    unnamedPrize: 'Hueco sin nombre',
    launchTestButton: 'Lanzamiento de prueba',
    testNickname: 'Prueba',
    launchSecondsLabel: 'Recorrido de la canica (segundos)',
    launchSecondsHelp: 'Tiempo desde el lanzamiento hasta el hueco o la salida lateral.',
    revealSecondsLabel: 'Resultado en pantalla (segundos)',
    revealSecondsHelp: 'Cuánto permanece el resultado en pantalla antes del siguiente lanzamiento.',
  },
};
