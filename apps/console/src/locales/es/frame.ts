import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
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
      'El disco está lleno: este cambio no se ha guardado en este equipo. Libera espacio e inténtalo de nuevo.',
    noCredential: 'No se pudieron leer las credenciales guardadas, así que la consola no se conecta.',
    settingsNotRemembered:
      'No se pudo guardar en este equipo la última configuración de los widgets. Puede que un texto o una lista sea demasiado larga.',
    hostsNotAdded: (n: number) =>
      `Anfitriones de la lista guardada que no se pudieron añadir a esta sala: ${n}`,
  },
};
