/** The tools that draw a random result from a weighted list: their looks, limits and records. */

export const DRAW_TOOL_IDS = ['wheel', 'dice', 'cards', 'omikuji', 'garapon'] as const;
export type DrawToolId = (typeof DRAW_TOOL_IDS)[number];

/** The title that each tool shows until the streamer sets one. */
export const DEFAULT_WHEEL_TITLE: Readonly<Record<DrawToolId, string>> = {
  wheel: '幸運轉盤',
  dice: '幸運骰子',
  cards: '幸運翻牌',
  omikuji: '幸運籤筒',
  garapon: '幸運獎球機',
};

export const CARD_STYLE_IDS = ['arcade', 'luxe', 'oriental', 'mystic', 'minimal'] as const;
export type CardStyleId = (typeof CARD_STYLE_IDS)[number];
export const DEFAULT_CARD_STYLE: CardStyleId = 'luxe';

export const WHEEL_RIM_STYLES = [
  'flat',
  'luxe',
  'neon',
  'jelly',
  'classic',
  'coral',
  'angel',
  'sweet_imp',
  'cinder_imp',
  'midnight_succubus',
] as const;
export type WheelRimStyle = (typeof WHEEL_RIM_STYLES)[number];
export const DEFAULT_WHEEL_RIM_STYLE: WheelRimStyle = 'flat';

export const OMIKUJI_STYLE_IDS = [
  'sakura',
  'luxe',
  'neon',
  'jelly',
  'temple_red',
  'bamboo_grove',
  'brass_clockwork',
] as const;
export type OmikujiStyleId = (typeof OMIKUJI_STYLE_IDS)[number];
export const DEFAULT_OMIKUJI_STYLE: OmikujiStyleId = 'sakura';

export const GARAPON_STYLE_IDS = ['wood_toy', 'matsuri_washi', 'ornate_gold', 'showa_tin'] as const;
export type GaraponStyleId = (typeof GARAPON_STYLE_IDS)[number];
export const DEFAULT_GARAPON_STYLE: GaraponStyleId = 'wood_toy';

export const DICE_STYLE_IDS = ['classic', 'casino', 'luxe', 'jelly', 'neon', 'marble', 'wood'] as const;
export type DiceStyleId = (typeof DICE_STYLE_IDS)[number];
export const DEFAULT_DICE_STYLE: DiceStyleId = 'classic';

/** Most prizes of the cards tool. */
export const CARD_MAX_PRIZES = 10;
/** Most sectors of the wheel. A stored wheel may hold more and still shows them. */
export const WHEEL_MAX_SECTORS = 20;
/** Most saved configuration sets of one tool. */
export const DRAW_TOOL_SET_MAX = 20;

export interface DrawToolSector {
  id: string;
  label: string;
  /** 0 to 1000000; higher is likelier, 0 is never drawn. */
  weight: number;
  color?: string;
}

export interface DrawToolResult {
  label: string;
  /** Server time. */
  at: number;
}

/** What the streamer sets up. Every tool carries all the looks, whichever of them it shows. */
export interface DrawToolSettings {
  title: string;
  /** True once the streamer has set a title. */
  titleCustom: boolean;
  sectors: DrawToolSector[];
  pointerAngleDeg: number;
  rimStyle: WheelRimStyle;
  /** Dice thrown at once, 1 to 4. */
  diceCount: number;
  cardStyle: CardStyleId;
  diceStyle: DiceStyleId;
  omikujiStyle: OmikujiStyleId;
  garaponStyle: GaraponStyleId;
}

/** Settings that a command changes one by one. */
export type DrawToolSetting = Exclude<keyof DrawToolSettings, 'title' | 'titleCustom' | 'sectors'>;

interface DrawToolSetter {
  /** Of "drawTool.setRimStyle". */
  verb: `set${string}`;
  /** The tool that has this setting. */
  tool: DrawToolId;
  /** The command says so itself. */
  namesTool: boolean;
}

/** The command of each such setting: its types, its handler and its saving are made from this table. */
export const DRAW_TOOL_SETTERS = {
  pointerAngleDeg: { verb: 'setPointerAngle', tool: 'wheel', namesTool: true },
  rimStyle: { verb: 'setRimStyle', tool: 'wheel', namesTool: false },
  diceCount: { verb: 'setDiceCount', tool: 'dice', namesTool: true },
  cardStyle: { verb: 'setCardStyle', tool: 'cards', namesTool: false },
  diceStyle: { verb: 'setDiceStyle', tool: 'dice', namesTool: false },
  omikujiStyle: { verb: 'setOmikujiStyle', tool: 'omikuji', namesTool: false },
  garaponStyle: { verb: 'setGaraponStyle', tool: 'garapon', namesTool: false },
} as const satisfies Readonly<Record<DrawToolSetting, DrawToolSetter>>;

/** One saved configuration set of a draw tool. */
export interface DrawToolConfiguration extends DrawToolSettings {
  name: string;
  /** The streamer's overlay texts by text slot key. */
  customText: Record<string, string>;
  hiddenBlocks: string[];
}

export interface DrawToolState extends DrawToolSettings {
  tool: DrawToolId;
  lastResult: DrawToolResult | null;
  /** Oldest first. */
  history: DrawToolResult[];
  savedSets: DrawToolConfiguration[];
  /** Index of the set in use. */
  activeSet: number;
  /** Server time until which a draw is under way. */
  spinEndsAt?: number;
}

export type DrawToolsState = Record<DrawToolId, DrawToolState>;

function defaultSettings(tool: DrawToolId): DrawToolSettings {
  return {
    title: DEFAULT_WHEEL_TITLE[tool],
    titleCustom: false,
    sectors: [],
    pointerAngleDeg: 0,
    rimStyle: DEFAULT_WHEEL_RIM_STYLE,
    diceCount: 1,
    cardStyle: DEFAULT_CARD_STYLE,
    diceStyle: DEFAULT_DICE_STYLE,
    omikujiStyle: DEFAULT_OMIKUJI_STYLE,
    garaponStyle: DEFAULT_GARAPON_STYLE,
  };
}

/** The settings alone, out of a tool's record or a saved set. */
export function pickDrawToolSettings(record: DrawToolSettings): DrawToolSettings {
  const fields = Object.keys(defaultSettings('wheel')) as (keyof DrawToolSettings)[];
  return Object.fromEntries(fields.map((field) => [field, record[field]])) as unknown as DrawToolSettings;
}

function emptyDrawTool(tool: DrawToolId): DrawToolState {
  return {
    tool,
    ...defaultSettings(tool),
    lastResult: null,
    history: [],
    savedSets: [],
    activeSet: 0,
  };
}

export function emptyDrawTools(): DrawToolsState {
  return {
    wheel: emptyDrawTool('wheel'),
    dice: emptyDrawTool('dice'),
    cards: emptyDrawTool('cards'),
    omikuji: emptyDrawTool('omikuji'),
    garapon: emptyDrawTool('garapon'),
  };
}
