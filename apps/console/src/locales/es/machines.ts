/*
 * Provides the Spanish text for the gift-triggered machines: slot machine, fishing, claw, gacha,
 * bingo and pinball. Each has its own section of panel titles, trigger explanations, prize hints
 * and timing help, and slotMachine also carries general words, such as thresholdLabel and
 * colWeight, that the others do not repeat. Names that vary by look sit in tables keyed by skin
 * id. Wording that depends on a number or name is built by small functions, and two of those pass
 * a character count through lettersInPlaceOf first. One exported toy list serves two gacha skins.
 */
import { lettersInPlaceOf } from '../letters';
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  'Estrella',
  'Micrófono',
  'Caja de regalo',
  'Corazón',
  'Trofeo',
  'Corona',
  'Auriculares',
  'Mascota',
];

/**
 * The fish and toy lists are positional, and each has eight entries to match the limit of eight
 * prizes in the hints. Their order carries meaning, because the hints say later ones are rarer
 * and, for fishing, that the last is the golden one; sorting them alphabetically would make that
 * untrue. Skin ids and keys such as net_torn are lookup keys, so only their values are translated.
 * comic_engine and graffiti_creature point to the same array object, so changing it in place
 * alters both skins.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Control — Tragaperras',
    panelHelpHint:
      'Cuando se cumple la condición, la tragaperras gira una vez y muestra el resultado. El activador, los premios y el aspecto se ajustan en la página «Interacción con la Audiencia»; este panel muestra la skin actual y el historial de premios.',
    enabledLabel: 'Activar tragaperras',
    thresholdLabel: 'Umbral para activar (diamantes)',
    triggerModeLabel: 'Se activa con',
    triggerModeDiamonds: 'Cantidad de diamantes',
    triggerModeGift: 'Regalos concretos',
    triggerModeDiamondsHint:
      'Gira una vez cuando un regalo llega al umbral — uno más grande también gira una sola vez.',
    triggerModeGiftHint: 'Solo cuentan los regalos que elijas. Un regalo = un giro, cueste lo que cueste.',
    triggerGiftsLabel: 'Regalos activadores',
    triggerGiftsHelpHint:
      'Elige hasta 8 regalos que valen por un giro. Un regalo gira una vez; un combo de 5 pone 5 giros en cola — los diamantes no importan.',
    // One button text covers two states. With 3 gifts picked it reads '3 elegidos ▾'; with 0 it
    // becomes the invitation 'Elegir regalos ▾' instead of showing a zero. The arrow is in both
    // branches, so the button keeps looking like a drop-down whichever is shown. The limit of 8
    // gifts is stated in triggerGiftsHelpHint and is not enforced here: a larger number would
    // simply be printed.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} elegidos ▾` : 'Elegir regalos ▾'),
    removeGift: 'Quitar',
    noTriggerGiftsWarning: 'Aún no has elegido regalos — no girará nada.',
    // Gives a chosen gift something to show when only its id is known: '123' becomes '#123'.
    // Taking the id as a string prints it digit for digit, without the rounding a very long number
    // would suffer in JavaScript. There is no word to translate, but keeping it as a function
    // leaves each language free to phrase it differently.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Skin actual:',
    // The count comes from the caller, so a skin with a different number of reels needs no new
    // text: 3 gives '3 rodillos' and 5 gives '5 rodillos'. The noun is always plural, which suits
    // machines with several reels. The skin's own name is not part of this string; it comes from
    // skinNames.
    skinReelsLabel: (n: number) => `${n} rodillos`,
    skinNames: {
      casino_classic: 'Casino clásico',
      night_market_gacha: 'Tragaperras del mercado nocturno',
      cyber_neon: 'Neón cibernético',
      dragon_palace_aquarium: 'Acuario del palacio del dragón',
      pixel_arcade: 'Arcade de píxeles',
    },
    // Prints the number it gets followed by the noun, so 6 gives '6 premios'. The text does not
    // say whether the «Sin premio» row is included. prizesHint states its limit of 8 without
    // counting that row, so a caller should count the same way here, or a full list would read as
    // 9 against a stated maximum of 8.
    prizeCountLabel: (n: number) => `${n} premios`,
    prizesTitle: 'Lista de premios',
    prizesHint:
      'Hasta 8 (sin contar «Sin premio»); cada uno recibe su símbolo automáticamente. «Sin premio» va siempre al final y solo se puede cambiar su peso.',
    colWeight: 'Peso',
    decreaseWeightTitle: 'Bajar peso',
    increaseWeightTitle: 'Subir peso',
    distHint: 'Probabilidad de cada premio',
    distTotal: 'Total',
    prizeLabelPlaceholder: 'Texto del premio',
    removePrize: 'Eliminar',
    missRowLabel: 'Sin premio',
    addPrize: 'Añadir premio',
    prizesBlankLabelHint: 'Hay premios sin nombre. Los cambios se guardan solos cuando los rellenes.',
    // The limit is inclusive: the message speaks of names with more than max characters, so with
    // max 20 a name of 20 is fine and one of 21 calls for the hint. The check that decides when to
    // show it must therefore use a strict comparison. The number is passed in rather than written
    // into the sentence, so the text follows the limit if that changes. It speaks for the whole
    // list and does not say which prize is too long; prizeLabelTooLongRow suits a single row.
    prizesLongLabelHint: (max: number) =>
      `Hay nombres de premio de más de ${max} caracteres. Los cambios se guardan solos cuando los acortes.`,
    // Both parameters are plain numbers, so the compiler won't notice if they are swapped: the
    // number of prizes comes first, the character room second. Only the second goes through
    // lettersInPlaceOf, which turns it into the letter count shown to the reader. If that returned
    // 12 for the given room, five prizes would read 'Con 5 premios' and 'hasta unas 12 letras'.
    // The word 'unas' marks the figure as approximate, so it should not be used as a hard limit. A
    // longer name is still accepted; just its beginning is visible.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `Con ${prizes} premios se ven enteros los nombres de hasta unas ${lettersInPlaceOf(chars)} letras; de uno más largo solo se ve el principio.`,
    // Companion to clawLabelFitHint for a name that is already too long to show whole, so it
    // leaves out the number of prizes and just says how much stays visible. It has to be given the
    // same character room and use the same conversion, or the two hints would quote different
    // letter counts for one screen. The argument is the unconverted count; passing a number that
    // has already been through lettersInPlaceOf would convert it twice.
    clawLabelCutHint: (chars: number) =>
      `En pantalla solo se ve el principio, unas ${lettersInPlaceOf(chars)} letras.`,
    // Short enough to sit beside one prize, while prizesLongLabelHint explains the effect on
    // saving. Here max is printed as it is, without lettersInPlaceOf, because it is a limit on
    // characters typed and not an estimate of what fits on screen. With max 20 it reads 'Más de 20
    // caracteres. Acórtalo.' Both messages need the same max, otherwise the row and the list would
    // contradict each other.
    prizeLabelTooLongRow: (max: number) => `Más de ${max} caracteres. Acórtalo.`,
    prizesZeroWeightHint:
      'Todos los pesos son 0, así que no puede salir nada. Sube al menos uno para guardar.',
    missTextLabel: 'Texto sin premio',
    idleTextLabel: 'Texto en espera',
    idleTextEnabledLabel: 'Mostrar',
    idleTextHelpHint:
      'Mientras nadie juega, esta línea sale bajo la tragaperras para decir a los espectadores qué enviar.\nHasta que escribas la tuya, se actualiza sola al cambiar el umbral o el activador. Si escribes una propia, se queda tal cual. Desmarca «Mostrar» para ocultarla.',
    historyTitle: 'Historial de premios',
    historyEmpty: 'Aún no ha ganado nadie',
    historyClear: 'Borrar historial',
    historyClearConfirm: '¿Borrar? El historial de premios se vaciará',
    historyColTime: 'Hora',
    historyColNickname: 'Apodo',
    historyColGift: 'Regalo',
    historyColPrize: 'Premio',
  },
  fishing: {
    tiersTitle: 'Niveles de pesca',
    tiersHintDiamonds:
      'Un regalo (el combo entero, ya terminado) entra en un nivel según sus diamantes y lanza una vez con el aparejo de ese nivel; uno más grande sigue siendo un solo lanzamiento, no uno por umbral. Probabilidad de pesca = la de la lista de premios de abajo × el multiplicador del nivel.',
    tiersHintGift:
      'Elige los regalos de cada nivel (8 en total como máximo). Al enviar uno se lanza con el aparejo de ese nivel; n regalos = n lanzamientos, valgan lo que valgan. Un regalo solo puede estar en un nivel; si lo eliges en otro, se mueve. Probabilidad de pesca = la de la lista de premios de abajo × el multiplicador del nivel.',
    // Numbering starts at 1, so a caller working from an array index has to add one: index 0
    // becomes 'Nivel 1'. That matters beyond looks, because tierMultiplierExplain and
    // tierMultiplierExample speak of 'nivel 1' as the tier whose chance the others multiply. A
    // tier that starts with this name is also not blank, which is the state tiersBlankNameHint
    // says holds back saving.
    tierDefaultName: (n: number) => `Nivel ${n}`,
    tierNameLabel: 'Nombre',
    tierToolLabel: 'Aparejo',
    tierThresholdLabel: 'Umbral (diamantes)',
    addTier: 'Añadir nivel',
    removeTier: 'Eliminar este nivel',
    toolNames: {
      rod: 'Caña básica',
      net: 'Red',
      silver_rod: 'Caña de plata',
      golden_rod: 'Caña de oro',
      diamond_rod: 'Caña de diamante',
      legendary_rod: 'Caña legendaria',
    },
    tierGiftsLabel: 'Regalos:',
    tierPickGifts: 'Elegir regalos',
    triggerModeDiamondsHintTiers:
      'Un regalo que llega al umbral de un nivel lanza una vez con su aparejo; los más grandes también lanzan una sola vez.',
    triggerModeGiftHintTiers:
      'Elige unos regalos para cada nivel; al enviar uno se lanza con su aparejo. Un lanzamiento por regalo, cueste lo que cueste.',
    tiersBlankNameHint: 'Hay un nivel sin nombre. Se guarda solo cuando lo rellenes',
    tiersThresholdHint:
      'Los umbrales deben ser números enteros de 1 a 100000, cada nivel más alto que el anterior. Se guarda solo cuando lo corrijas',
    tierMultiplierLabel: 'Probabilidad',
    tiersMultiplierHint:
      'El multiplicador debe ser un número de 0 a 100 (hasta dos decimales); se guarda solo cuando lo corrijas',
    tierMultiplierExplain:
      'La probabilidad del nivel 1 sale de la lista de premios de abajo (todo menos «Sin premio»); los demás niveles la multiplican, con un máximo del 100%.',
    // Nothing is calculated here: both percentages arrive as text, and the caller does the
    // doubling. With '30' and '60' the sentence says that tier 1 has 30% now, so ×2 is 60%.
    // tierMultiplierExplain promises a ceiling of 100%, so for a base of 60 the second value
    // should be '100' and not '120'. The percent signs are added here, so the arguments must come
    // without them, already rounded and with the decimal mark Spanish uses.
    tierMultiplierExample: (base: string, doubled: string) =>
      `Por ejemplo, el nivel 1 tiene ahora un ${base}%, así que ×2 es un ${doubled}%.`,
    // Shows a tier's resulting chance after its multiplier, so the equals sign is meant to follow
    // that multiplier on screen. The value is finished text without a percent sign: a base of 20%
    // with a multiplier of 1.5 is passed as '30' and reads '= 30%'. When the ceiling applies,
    // tierRateCappedSuffix can be added directly, as it begins with its own space: 40% times 3
    // would be 120%, is held at 100%, and reads '= 100% (máximo)'.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (máximo)',
    missesTitle: 'Si no hay premio',
    hiddenFishLabelPlaceholder: 'Nombre del premio (opcional; vacío = solo el pez)',
    hiddenFishHint:
      'Puede picar en todos los niveles. La primera captura del directo tiene una presentación especial y su hueco en la colección queda iluminado hasta que borres el historial.',
    hiddenFishName: 'Pez oculto',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Captura secreta',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Siluro',
      night_market_goldfish: 'Pez dorado ranchu',
      deep_sea: 'Rape abisal',
      koi_garden: 'Koi dragón blanco',
      ice_fishing: 'Pez de cristal de hielo',
      shrimp_pond: 'Cangrejo',
    },
    panelTitle: 'Control — Pesca',
    panelHelpHint:
      'Cuando se cumple la condición, se lanza el sedal y se muestra la captura. El activador, los premios y el aspecto se ajustan en la página «Interacción con la Audiencia»; este panel muestra la skin actual y el historial de premios.',
    enabledLabel: 'Activar pesca',
    triggerModeDiamondsHint:
      'Lanza una vez cuando un regalo llega al umbral — uno más grande también lanza una sola vez.',
    triggerModeGiftHint:
      'Solo cuentan los regalos que elijas. Un regalo = un lanzamiento, cueste lo que cueste.',
    triggerGiftsHelpHint:
      'Elige hasta 8 regalos que valen por un lanzamiento. Un regalo lanza una vez; un combo de 5 pone 5 lanzamientos en cola — los diamantes no importan.',
    noTriggerGiftsWarning: 'Aún no has elegido regalos — ahora nada de lo que envíen lanzará el sedal.',
    prizesHint:
      'Hasta 8 premios (más «Sin premio»). A cada premio le toca un pez; los últimos son más raros y el último de todos es el dorado. «Sin premio» va siempre al final y solo cambia su peso; marca abajo qué puede salir.',
    idleTextHelpHint:
      'Mientras nadie pesca, esta línea sale al pie de la escena para decir a los espectadores qué enviar.\nHasta que escribas la tuya, se actualiza sola al cambiar el umbral o el activador. Desmarca «Mostrar» para ocultarla.',
    prizeLabelBlankPlaceholder: 'Nombre del premio (opcional: vacío = solo el pez)',
    unnamedPrize: '(Premio sin nombre)',
    showBackgroundLabel: 'Mostrar fondo',
    showBackgroundHint:
      'Desmárcalo para dejar solo el agua y lo que la contiene (barreño, estanque o agujero en el hielo) y que se vea tu directo en lo demás. La fila de premios de abajo se queda.',
    castSecondsLabel: 'Duración del lanzamiento',
    castSecondsHelp:
      'Desde que se lanza (o entra la red) hasta que sale la captura, 1–10 segundos. Vale desde el próximo lanzamiento; el que está en marcha no cambia.',
    revealSecondsLabel: 'Premio en pantalla',
    revealSecondsHelp:
      'Cuánto se queda en pantalla una captura con premio, 1–15 segundos. El siguiente de la cola espera a que acabe. Sin premio no hay espera.',
    secondsSuffix: 's',
    // Tells the user that a typed duration was replaced, and by what. The value is text so that it
    // can carry a decimal comma like the '0,5' in the sentence, while min and max are numbers
    // printed as JavaScript writes them, which suits whole limits. For '2,5', 1 and 10 it reads
    // 'Cambiado a 2,5 s (1–10 s, de 0,5 en 0,5)'. The half-second step is fixed in the wording, so
    // changing the step used for rounding means changing this string too. The limits stay
    // parameters because casting allows 1–10 seconds and the reveal 1–15.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `Cambiado a ${value} s (${min}–${max} s, de 0,5 en 0,5)`,
    fishLabel: 'Pez',
    missesHint:
      'Marca lo que puede salir cuando no hay premio; en cada lanzamiento toca una de las opciones marcadas, al azar. El texto de la derecha es lo que se muestra. Deja al menos una. Las opciones dependen de la escena (Peces del mercado nocturno añade «Se rompió la red»).',
    missKinds: {
      boot: 'Bota vieja',
      escaped: 'El pez se escapó',
      can: 'Lata vacía',
      weed: 'Algas',
      net_torn: 'Se rompió la red',
      marble: 'Canica',
      plastic_bag: 'Bolsa de plástico',
      duck_toy: 'Patito de goma',
      bottle_letter: 'Mensaje en una botella',
      shell: 'Caracola',
      maple_leaf: 'Hoja de arce',
      geta: 'Sandalia de madera',
      coin: 'Moneda de los deseos',
      ice_block: 'Bloque de hielo',
      glove: 'Guante perdido',
      fish_bone: 'Raspa de pescado',
      noodle_cup: 'Vaso de fideos',
    },
    fishNames: [
      'Pececillo gris',
      'Franja plateada',
      'Escama azul',
      'Franja violeta',
      'Pargo rojo',
      'Mancha naranja',
      'Trucha arcoíris',
      'Pez dorado',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Camarón de río',
        'Langostino gigante hembra',
        'Langostino gigante macho',
        'Langostino de pinza azul',
        'Langostino rojo',
        'Langosta',
        'Langostino arcoíris',
        'Langostino dorado',
      ],
    },
    skinNames: {
      lakeside_dock: 'Muelle del lago',
      night_market_goldfish: 'Peces del mercado nocturno',
      deep_sea: 'Mar profundo',
      koi_garden: 'Jardín de kois',
      ice_fishing: 'Pesca en el hielo',
      shrimp_pond: 'Estanque de camarones de Taiwán',
    },
  },
  clawMachine: {
    showPanelLabel: 'Mostrar panel inferior de premios y texto',
    panelTitle: 'Control — Máquina de garra',
    panelHelpHint:
      'Cuando se cumple la condición, la garra baja una vez y se muestra el resultado. El activador, los premios y el aspecto se ajustan en la página «Interacción con la Audiencia»; este panel muestra la skin actual y el historial de premios.',
    enabledLabel: 'Activar máquina de garra',
    triggerModeDiamondsHint:
      'La garra baja una vez cuando un regalo llega al umbral — uno más grande también vale por una sola vez.',
    triggerModeGiftHint: 'Solo cuentan los regalos que elijas. Un regalo = un intento, cueste lo que cueste.',
    triggerGiftsHelpHint:
      'Elige hasta 8 regalos que valen por un intento. Un regalo da un intento; un combo de 5 pone 5 intentos en cola — los diamantes no importan.',
    noTriggerGiftsWarning: 'Aún no has elegido regalos — ahora nada de lo que envíen moverá la garra.',
    prizesHint:
      'Hasta 8 premios (más «Sin premio»). A cada premio le toca un peluche; los últimos son más raros. «Sin premio» va siempre al final y solo cambia su peso; marca abajo qué puede pasar.',
    idleTextHelpHint:
      'Mientras la máquina está en espera, esta línea sale debajo para decir a los espectadores qué enviar.\nHasta que escribas la tuya, se actualiza sola al cambiar el umbral o el activador. Desmarca «Mostrar» para ocultarla.',
    triggerModeDiamondsHintTiers:
      'Un regalo que llega al umbral de un nivel da un intento con su garra; los más grandes también dan uno solo.',
    triggerModeGiftHintTiers:
      'Elige unos regalos para cada nivel; al enviar uno se usa su garra. Un intento por regalo, cueste lo que cueste.',
    tiersTitle: 'Niveles de garra',
    tiersHintDiamonds:
      'Un regalo (el combo entero, ya terminado) entra en un nivel según sus diamantes y da un intento con la garra de ese nivel; uno más grande sigue siendo un solo intento, no uno por umbral. Probabilidad de premio = la de la lista de premios de abajo × el multiplicador del nivel.',
    tiersHintGift:
      'Elige los regalos de cada nivel (8 en total como máximo). Al enviar uno se usa la garra de ese nivel; n regalos = n intentos, valgan lo que valgan. Un regalo solo puede estar en un nivel; si lo eliges en otro, se mueve. Probabilidad de premio = la de la lista de premios de abajo × el multiplicador del nivel.',
    toolNames: {
      basic_claw: 'Garra básica',
      silver_claw: 'Garra de plata',
      golden_claw: 'Garra de oro',
      diamond_claw: 'Garra de diamante',
      legendary_claw: 'Garra legendaria',
    },
    prizeLabelBlankPlaceholder: 'Nombre del premio (opcional: vacío = solo el peluche)',
    unnamedPrize: '(Premio sin nombre)',
    hiddenPrizeLabelPlaceholder: 'Nombre del premio (opcional; vacío = solo el peluche)',
    hiddenPrizeHint:
      'Puede salir en todos los niveles. Entra en juego al marcarlo, con la probabilidad que le da su peso.',
    hiddenPrizeName: 'Peluche oculto',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Dios de la tierra',
      japan_ufo_catcher: 'Gato de la suerte',
      boutique_showcase: 'Oso dorado',
    },
    showBackgroundHint:
      'Desmárcalo para dejar solo la máquina y que se vea tu directo en lo demás. La fila de premios de abajo se queda.',
    grabSecondsLabel: 'Duración del intento',
    grabSecondsHelp:
      'Desde que baja la garra hasta que lleva el peluche a la salida, 1–10 segundos. Vale desde el próximo intento; el que está en marcha no cambia.',
    revealSecondsHelp:
      'Cuánto se queda en pantalla un premio, 1–15 segundos. El siguiente de la cola espera a que acabe. Sin premio no hay espera.',
    toyLabel: 'Peluche',
    toyNames: [
      'Osito',
      'Conejito',
      'Patito',
      'Gatito',
      'Dinosaurio',
      'Unicornio',
      'Oso arcoíris',
      'Peluche dorado',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Osito',
        'Conejito',
        'Cerdito',
        'Xiaolongbao',
        'Pastel de piña',
        'Té de burbujas',
        'Granizado de mango',
        'Gato leopardo',
      ],
      japan_ufo_catcher: [
        'Gato calicó',
        'Conejo blanco',
        'Daifuku de fresa',
        'Shiba Inu',
        'Onigiri',
        'Sushi de salmón',
        'Ranita',
        'Ovejita de nube',
      ],
      boutique_showcase: [
        'Osito',
        'Conejita con lazo',
        'Panda',
        'Gatito blanco',
        'Corderito',
        'Caniche',
        'Cisne',
        'Unicornio',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Salón de garras de Taiwán',
      japan_ufo_catcher: 'UFO Catcher japonés',
      boutique_showcase: 'Escaparate boutique',
    },
    missesHint:
      'Marca lo que puede pasar cuando no hay premio; en cada intento toca una de las opciones marcadas, al azar. El texto de la derecha es lo que se muestra. Deja al menos una.',
    missKinds: {
      dropped: 'Se cayó a medio camino',
      slipped: 'La garra resbaló',
      stuck: 'Se atascó en la salida',
      empty_grab: 'La garra volvió vacía',
    },
  },
  gacha: {
    showPanelLabel: 'Mostrar lista de premios y texto',
    panelTitle: 'Control — Gachapón',
    panelHelpHint:
      'Cuando se cumple la condición, la máquina gira una vez y suelta una cápsula; siempre toca premio. El activador, los premios y el aspecto se ajustan en la página «Interacción con la Audiencia»; este panel muestra la skin actual y el historial de premios.',
    enabledLabel: 'Activar gachapón',
    triggerModeDiamondsHint:
      'Gira una vez cuando un regalo llega al umbral — uno más grande también gira una sola vez.',
    triggerModeGiftHint: 'Solo cuentan los regalos que elijas. Un regalo = un giro, cueste lo que cueste.',
    triggerGiftsHelpHint:
      'Elige hasta 8 regalos que valen por un giro. Un regalo gira una vez; un combo de 5 pone 5 giros en cola — los diamantes no importan.',
    noTriggerGiftsWarning: 'Aún no has elegido regalos — ahora nada de lo que envíen hará girar la máquina.',
    prizesHint:
      'Hasta 8 premios. A cada premio le toca un juguete; los últimos son más raros. En cada giro toca un premio, según su peso.',
    idleTextHelpHint:
      'Mientras la máquina está en espera, esta línea sale debajo para decir a los espectadores qué enviar.\nHasta que escribas la tuya, se actualiza sola al cambiar el umbral o el activador. Desmarca «Mostrar» para ocultarla.',
    triggerModeDiamondsHintTiers:
      'Un regalo que llega al umbral de un nivel da un giro con su moneda; los más grandes también dan uno solo.',
    triggerModeGiftHintTiers:
      'Elige unos regalos para cada nivel; al enviar uno se gira con su moneda. Un giro por regalo, cueste lo que cueste.',
    tiersTitle: 'Niveles de moneda',
    tiersHintDiamonds:
      'Un regalo (el combo entero, ya terminado) entra en un nivel según sus diamantes y da un giro con la moneda de ese nivel; uno más grande sigue siendo un solo giro, no uno por umbral.',
    tiersHintGift:
      'Elige los regalos de cada nivel (8 en total como máximo). Al enviar uno se gira con la moneda de ese nivel; n regalos = n giros, valgan lo que valgan. Un regalo solo puede estar en un nivel; si lo eliges en otro, se mueve.',
    toolNames: {
      copper_coin: 'Moneda de cobre',
      silver_coin: 'Moneda de plata',
      gold_coin: 'Moneda de oro',
      diamond_coin: 'Moneda de diamante',
      rainbow_coin: 'Moneda arcoíris',
    },
    prizeLabelBlankPlaceholder: 'Nombre del premio (opcional: vacío = solo el juguete)',
    unnamedPrize: '(Premio sin nombre)',
    hiddenPrizeLabelPlaceholder: 'Nombre del premio (opcional: vacío = solo el juguete)',
    hiddenPrizeHint:
      'Puede salir en todos los niveles. Entra en juego al marcarlo, con la probabilidad que le da su peso.',
    hiddenPrizeName: 'Cápsula oculta',
    hiddenPrizeSkinNames: {
      comic_engine: 'Estrella de la suerte',
      graffiti_creature: 'Estrella de la suerte',
      japan_gashapon: 'Gato de la suerte dorado',
      shrine_lucky_cat: 'Barco del tesoro dorado',
      space_rocket: 'Cohete dorado',
      potion_lab: 'Piedra filosofal',
    },
    showBackgroundHint:
      'Desmárcalo para dejar solo la máquina y que se vea tu directo en lo demás. La lista de premios se queda.',
    turnSecondsLabel: 'Duración del giro',
    turnSecondsHelp:
      'Desde que entra la moneda y gira la manivela hasta que sale la cápsula, 1–10 segundos. Vale desde el próximo giro; el que está en marcha no cambia.',
    revealSecondsHelp:
      'Cuánto se queda el premio en pantalla, 1–15 segundos. El siguiente de la cola espera a que acabe.',
    toyLabel: 'Juguete',
    toyNames: [
      'Gato calicó',
      'Shiba Inu',
      'Pingüinito',
      'Takoyaki',
      'Taiyaki',
      'Leche de fresa',
      'Dinosaurio bebé',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Gato calicó',
        'Shiba Inu',
        'Pingüinito',
        'Takoyaki',
        'Taiyaki',
        'Leche de fresa',
        'Dinosaurio bebé',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Máscara de zorro',
        'Koi',
        'Mini gato de la suerte',
        'Tablilla ema',
        'Cascabel',
        'Espíritu onigiri',
        'Gato de la suerte dorado',
      ],
      space_rocket: [
        'Gato astronauta',
        'Gelatina alienígena',
        'OVNI',
        'Luna',
        'Estrella fugaz',
        'Robot',
        'Oso estelar',
        'Sol dorado',
      ],
      potion_lab: [
        'Príncipe rana',
        'Seta',
        'Libro de hechizos',
        'Búho',
        'Gato negro de bruja',
        'Bola de cristal',
        'Mandrágora',
        'Pluma de fénix',
      ],
    },
    skinNames: {
      comic_engine: 'Motor de cómic',
      graffiti_creature: 'Criatura grafiti',
      japan_gashapon: 'Gashapon japonés',
      shrine_lucky_cat: 'Gato de la suerte del santuario',
      space_rocket: 'Cohete espacial',
      potion_lab: 'Poción mágica',
    },
  },
  bingo: {
    panelTitle: 'Control — Bolas de bingo',
    panelHelpHint:
      'Cuando se cumple la condición, el caza dispara y hace caer una bola con su número. Los números no se repiten en la ronda; cuando se acaben, empieza otra. El activador y los números se ajustan en la página «Interacción con la Audiencia»; este panel muestra la ronda y el registro.',
    enabledLabel: 'Activar bolas de bingo',
    triggerModeDiamondsHint:
      'Cae una bola cuando un regalo llega al umbral — uno más grande también saca una sola.',
    triggerModeGiftHint: 'Solo cuentan los regalos que elijas. Un regalo = una bola, cueste lo que cueste.',
    triggerGiftsHelpHint:
      'Elige los regalos que valen por una bola (hasta 8). Un regalo saca una bola; un combo de 5 pone 5 en cola, sin importar los diamantes.',
    noTriggerGiftsWarning: 'Aún no has elegido regalos — ahora nada de lo que envíen sacará una bola.',
    idleTextHelpHint:
      'Sale en el bingo mientras no hay ninguna bola en juego, para decir a los espectadores qué enviar.',
    resetRoundButton: 'Nueva ronda',
    resetRoundConfirm: '¿Empezar de nuevo? Se borran los números de esta ronda',
    rangeLabel: 'Números',
    rangeHelp:
      'Elige el primero y el último, de 1 a 99 (por ejemplo, 20–80). Las bolas y el tablero solo muestran números. Cuando ya ha salido alguna bola puedes ampliar el rango; para reducirlo, empieza otra ronda.',
    rangePresetUs: '1–75 EE. UU.',
    rangePresetUk: '1–90 Reino Unido',
    rangeStartLabel: 'Desde',
    rangeEndLabel: 'Hasta',
    rangeApply: 'Aplicar números',
    rangeShrinkLocked:
      'En esta ronda ya ha salido una bola, así que el rango solo puede crecer. Para reducirlo, empieza otra ronda.',
    rangeInvalid: 'Usa números enteros de 1 a 99. El primero no puede ser mayor que el último.',
    // The arguments run opposite to the text: the last number comes first, because the start is
    // optional. rangeSummary(75) gives 'Números 1–75', and rangeSummary(80, 20) gives 'Números
    // 20–80'. Swapping them compiles but prints a backwards range. The default of 1 applies when
    // start is left out or undefined; null would be printed as a word. The bounds of 1 to 99 are
    // described in rangeHelp and rangeInvalid and are not checked here.
    rangeSummary: (n: number, start = 1) => `Números ${start}–${n}`,
    // Three numbers of the same type, so their order is the only protection against a mix-up:
    // round, balls already drawn, balls still queued. roundStatus(2, 14, 3) reads 'Ronda 2 · han
    // salido 14 · 3 en cola'. Drawn and queued are separate counts and are not added together, so
    // a waiting ball should not be included in both. Zeros are printed, which gives a fresh round
    // the same layout as one in progress.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `Ronda ${round} · han salido ${drawn} · ${pending} en cola`,
    showBoardLabel: 'Mostrar cinta de bolas',
    showBoardHint:
      'Una cinta en lo alto de la pantalla muestra las bolas de esta ronda, la última primero. Si la quitas solo se oculta; los números siguen sin repetirse.',
    showBackgroundHint: 'Desmárcalo para quitar el fondo y que se vea tu directo.',
    cruiseSecondsLabel: 'Duración del disparo',
    cruiseSecondsHelp:
      'Cuánto tarda el caza en volar, disparar y soltar la bola, 1–8 segundos. Vale desde la próxima bola; la que está en marcha no cambia.',
    revealSecondsLabel: 'Número en pantalla',
    revealSecondsHelp:
      'Cuánto se queda el número en pantalla, 1–10 segundos. Las bolas en cola esperan a que acabe.',
    historyTitle: 'Registro de bolas',
    historyEmpty: 'Aún no ha salido ninguna bola en este directo',
    historyClearConfirm: '¿Borrar? El registro se vacía (los números de esta ronda se conservan)',
    historyColBall: 'Número',
    skinNames: {
      retro_pixel_arcade: 'Arcade retro de píxeles',
      space_meteor: 'Meteoro espacial',
    },
  },
  pinball: {
    panelTitle: 'Control — Pinball',
    panelHelpHint:
      'Los espectadores lanzan canicas con su nombre cuando sus regalos cumplen la condición. El peso de los premios decide el resultado; la animación muestra el hueco ganador. Los lanzamientos de prueba se ven en el widget, pero no entran en el historial.',
    enabledLabel: 'Activar Pinball',
    triggerModeDiamondsHint:
      'Un regalo que llega al umbral lanza una canica; uno más grande también lanza una sola.',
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
      'Se muestra mientras nadie juega. El texto sigue los ajustes de activación hasta que escribas uno propio. Desmarca «Mostrar» para ocultarlo.',
    skinLabel: 'Tablero: ',
    skinNames: {
      night_market: 'Mercado nocturno',
      grocery_shop: 'Tienda de la esquina',
      arcade_lanes: 'Carriles arcade',
    },
    // Uses the one number twice, since on these boards the count of slots is also the most prizes
    // they can take. For the five slots of grocery_shop it reads 'Este tablero tiene 5 huecos, así
    // que admite hasta 5 premios.' The other two skins are described in prizesHintBySkin as having
    // 7 lanes, so the figure has to follow the selected board. A board that accepted fewer prizes
    // than it has slots would need a second parameter.
    slotCapHint: (n: number) => `Este tablero tiene ${n} huecos, así que admite hasta ${n} premios.`,
    slotOrderHint:
      'El orden de la lista es el número en el tablero. Los nombres cortos caben mejor en la leyenda de la máquina.',
    // A total, not a position: 5 gives '5 huecos de premio'. It shares its key with the slot
    // machine's prizeCountLabel but has its own noun, because pinball presents prizes as slots on
    // a board. On a board with empty lanes in between, this wording refers to slots that hold a
    // prize, so passing the lane count would overstate it.
    prizeCountLabel: (n: number) => `${n} huecos de premio`,
    // Names one slot by its position, with the number last, where prizeCountLabel puts a total
    // first. Positions start at 1 and follow the order of the prize list, as slotOrderHint tells
    // the streamer, so the entry at index 2 is 'Hueco de premio 3'. Moving a prize in the list
    // therefore changes its number. It can identify a slot whose prize has no name, in line with
    // prizesHint, which says the number is shown in that case.
    holeLabel: (n: number) => `Hueco de premio ${n}`,
    unnamedPrize: 'Hueco sin nombre',
    launchTestButton: 'Lanzar prueba',
    testNickname: 'Prueba',
    launchSecondsLabel: 'Recorrido de la canica (segundos)',
    launchSecondsHelp: 'Tiempo desde el lanzamiento hasta el hueco o la salida lateral.',
    revealSecondsLabel: 'Resultado en pantalla (segundos)',
    revealSecondsHelp: 'Cuánto permanece el resultado en pantalla antes del siguiente lanzamiento.',
  },
};
