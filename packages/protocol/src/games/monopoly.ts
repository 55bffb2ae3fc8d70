import type { PkSideLetter } from './games';
import type { MonopolyStyleId } from './monopolyStyles';

/** "inherit": the dice of the board's own style. */
export const MONOPOLY_DICE_STYLE_IDS = [
  'inherit',
  'ivory_classic',
  'neon_glass',
  'wood_carved',
  'metal_gilt',
  'jelly_candy',
  'stone_rune',
] as const;
export type MonopolyDiceStyleId = (typeof MONOPOLY_DICE_STYLE_IDS)[number];

/** The names on the plots. "auto": those that go with the board's style. */
export const MONOPOLY_PLACE_SETS = [
  'none',
  'auto',
  'taiwan_cities',
  'taiwan_scenery',
  'world_cities',
  'japan_cities',
  'korea_cities',
  'thailand_cities',
  'vietnam_cities',
  'indonesia_cities',
  'china_cities',
  'arabia_cities',
  'russia_cities',
  'silkroad_cities',
  'spain_cities',
  'france_cities',
  'uk_cities',
  'italy_cities',
  'usa_cities',
  'india_cities',
  'egypt_cities',
] as const;
export type MonopolyPlaceSet = (typeof MONOPOLY_PLACE_SETS)[number];

export const MONOPOLY_CHANCE_ACTIONS = ['none', 'upgrade', 'jail', 'extraRoll', 'move'] as const;
export type MonopolyChanceAction = (typeof MONOPOLY_CHANCE_ACTIONS)[number];

export const MONOPOLY_CHANCE_MAX_CARDS = 12;
export const MONOPOLY_CHANCE_TEXT_MAX = 40;
export const MONOPOLY_CHANCE_MAX_STEPS = 12;
export const MONOPOLY_PENALTY_MAX_ITEMS = 12;
export const MONOPOLY_PENALTY_TEXT_MAX = 40;

/** The built-in penalties. Their texts come from the reader's language, not from the room. */
export const MONOPOLY_FACTORY_PENALTY_IDS = [
  'factory-sourCandy',
  'factory-funnyFace',
  'factory-spinWalk',
  'factory-squat',
] as const;

/** One sector of the chance wheel. */
export interface MonopolyChanceCard {
  id: string;
  /** Blank means the action's own text. */
  text: string;
  action: MonopolyChanceAction;
  /** Of a "move" card: tiles forward, or backward when negative; else 0. */
  steps: number;
  /** The card's share among the weights of all cards. */
  weight: number;
}

/** One sector of the penalty wheel. */
export interface MonopolyPenaltyItem {
  id: string;
  /** Blank only for a built-in penalty, which then shows its own text. */
  text: string;
  weight: number;
}

/** The settings of the board. Money is in diamonds. */
export interface MonopolyConfig {
  basePriceDiamonds: number;
  /** A room that lacks it knows no ransom. */
  ransomBaseDiamonds: number;
  ransomMultipliers: number[];
  jailBailDiamonds: number;
  acquisitionPriceMultiplier: number;
  /** Land price factor of each zone of the board. */
  zoneMultipliers: number[];
  /** Price factor of each step from one level to the next. */
  upgradeMultipliers: number[];
  fundingDurationMs: number;
  acquisitionDurationMs: number;
  fundingAutoStart: boolean;
  acquisitionAutoStart: boolean;
  wheelAutoSpin: boolean;
  fundingAutoStartDelayMs: number;
  wheelAutoSpinDelayMs: number;
  /** Time per step of a moving piece. */
  moveStepMs: number;
  wheelSpinMs: number;
  diceRollMs: number;
  chanceCards: MonopolyChanceCard[];
  penaltyItems: MonopolyPenaltyItem[];
  chanceWeights: number[];
  chanceWheel: boolean;
  penaltyWheel: boolean;
}

/** What a new board begins with, and what holds where a room does not say. */
export const MONOPOLY_FACTORY_SETTINGS = {
  basePriceDiamonds: 500,
  jailBailDiamonds: 1000,
  acquisitionPriceMultiplier: 2,
  fundingDurationMs: 60_000,
  acquisitionDurationMs: 60_000,
  fundingAutoStart: false,
  acquisitionAutoStart: false,
  wheelAutoSpin: false,
  fundingAutoStartDelayMs: 3_000,
  wheelAutoSpinDelayMs: 3_000,
  moveStepMs: 400,
  wheelSpinMs: 5_000,
  chanceCards: [
    { id: 'factory-upgrade', text: '', action: 'upgrade', steps: 0, weight: 10 },
    { id: 'factory-jail', text: '', action: 'jail', steps: 0, weight: 45 },
    { id: 'factory-extraRoll', text: '', action: 'extraRoll', steps: 0, weight: 45 },
  ],
  penaltyItems: MONOPOLY_FACTORY_PENALTY_IDS.map((id) => ({ id, text: '', weight: 1 })),
} satisfies Partial<MonopolyConfig>;

export type MonopolyPhase =
  'idle' | 'awaitingRoll' | 'moving' | 'funding' | 'penalty' | 'chance' | 'awaitingAdvance' | 'finished';

export interface MonopolySeat {
  side: PkSideLetter;
  name: string;
  color: string;
  /** Index of the tile where the piece stands. */
  position: number;
  laps: number;
  inJail: boolean;
  /** Rounds left until the automatic release. */
  jailRoundsRemaining?: number;
  /** The seats that still have to roll in the current round. */
  jailPendingSides?: PkSideLetter[];
  extraRolls?: number;
  /** What viewers have paid for this seat. */
  sponsoredDiamonds?: number;
}

export interface MonopolyTile {
  index: number;
  /** "property" for a plot that can be owned. */
  type: string;
  ownerSide: PkSideLetter | null;
  /** What the plot was bought for. */
  dealDiamonds?: number;
}

/**
 * The window in which viewers raise money for a seat. With none of the three kind flags it buys an open plot.
 * All times are on the room server's clock.
 */
export interface MonopolyFunding {
  side: PkSideLetter;
  tileIndex: number;
  /** Target level of an upgrade. */
  toLevel?: number;
  /** False while the window waits to be started. */
  started: boolean;
  isBail?: boolean;
  isAcquisition?: boolean;
  isUpgrade?: boolean;
  /** True while the seat has to choose between ransom and acquisition. */
  propertyChoice?: boolean;
  acquisitionDiamonds?: number;
  raisedDiamonds: number;
  targetDiamonds: number;
  endsAt?: number | null;
  pausedRemainingMs?: number | null;
  /** Set once the window has closed and is being settled. */
  settlesAt?: number | null;
  /** When the window starts by itself. */
  autoStartAt?: number | null;
}

export interface MonopolyWheelSector {
  /** Id of the card or penalty. */
  id: string;
  label: string;
  /** Only on the chance wheel. */
  action?: MonopolyChanceAction;
  steps?: number;
}

export interface MonopolyWheel {
  sectors: MonopolyWheelSector[];
  /** Index of the winning sector; null until the wheel is spun. */
  resultIndex: number | null;
  /** True once the wheel has stopped. */
  settled: boolean;
  /** When the wheel spins by itself. */
  autoSpinAt?: number | null;
}

/** The last chance card that was drawn, and what became of it. */
export interface MonopolyChanceEvent {
  side: PkSideLetter;
  event: MonopolyChanceAction;
  /** False for an upgrade that found nothing to upgrade. */
  applied?: boolean;
  text?: string;
  steps?: number;
  toLevel?: number;
}

export type MonopolyBadge = 'jailbird' | 'unlucky' | 'tycoon' | 'beloved' | 'explorer' | 'clean';

export interface MonopolySeatCount {
  side: PkSideLetter;
  value: number;
}

/** The wrap-up of a finished game. */
export interface MonopolySummary {
  topJail: MonopolySeatCount | null;
  topPenalty: MonopolySeatCount | null;
  richestTile: { ownerSide: PkSideLetter; tileIndex: number; level: number; dealDiamonds: number } | null;
  topSponsor: { nickname: string; diamonds: number } | null;
  seats: { side: PkSideLetter; color: string; name: string; badge: MonopolyBadge }[];
}

export interface MonopolyState extends Partial<MonopolyConfig> {
  phase?: MonopolyPhase;
  paused?: boolean;
  currentSide?: PkSideLetter | null;
  turnIndex?: number;
  /** In turn order. */
  seats: MonopolySeat[];
  tiles: MonopolyTile[];
  funding?: MonopolyFunding | null;
  wheel?: MonopolyWheel | null;
  lastChance?: MonopolyChanceEvent | null;
  /** `passedGo`: the piece passed the start tile. */
  lastRoll?: { passedGo?: boolean } | null;
  summary?: MonopolySummary | null;
  style?: MonopolyStyleId;
  diceStyle?: MonopolyDiceStyleId;
  placeSet?: MonopolyPlaceSet;
}
