/**
 * What the six gift-triggered machine games share. Each game is the room state field, the command family and the
 * overlay widget of the same name; its own fields, limits and defaults stand in the file of that name.
 */
export const GIFT_DRAW_KINDS = [
  'slotMachine',
  'fishing',
  'clawMachine',
  'gacha',
  'bingo',
  'pinball',
] as const;
export type GiftDrawKind = (typeof GIFT_DRAW_KINDS)[number];

/**
 * "diamonds": one gift worth at least the threshold starts one play, whatever its size.
 * "gift": each gift of the chosen list starts one play, whatever its price.
 */
export const TRIGGER_MODES = ['diamonds', 'gift'] as const;
export type TriggerMode = (typeof TRIGGER_MODES)[number];

/** The default of every machine game and of the song-request rounds. */
export const DEFAULT_SLOT_MACHINE_TRIGGER_MODE: TriggerMode = 'diamonds';
export const SLOT_MACHINE_DEFAULT_THRESHOLD = 100;
export const SLOT_MACHINE_MAX_TRIGGER_GIFTS = 8;
export const SLOT_MACHINE_MAX_PRIZES = 8;

/** A gift that starts a play; `name` is kept for a gift that has left the catalogue. */
export interface TriggerGift {
  id: string;
  name: string;
}

export interface GiftDrawPrize {
  id: string;
  label: string;
  /** Share of the draw among all prizes, the enabled hidden prize and the miss. */
  weight: number;
  /** The picture, 0 to 7; on pinball the hole. */
  symbol: number;
}

/** One finished play, written by the room server, oldest first. */
export interface GiftDrawHistoryEntry {
  at: number;
  nickname: string;
  giftName?: string;
  diamonds: number;
  prizeId?: string;
  prizeLabel?: string;
  /** Wins of this prize; absent means one. */
  count?: number;
  /** The number drawn by bingo, which has no prizes. */
  ball?: number;
}

/** The fields that every machine game's record has. */
export interface GiftDrawState {
  enabled: boolean;
  triggerMode: TriggerMode;
  thresholdDiamonds: number;
  triggerGifts: TriggerGift[];
  idleText: string;
  idleTextEnabled: boolean;
  /** The prompt follows the trigger settings until the streamer types one. */
  idleTextAuto: boolean;
  skin: string;
  /** The play on the widget now; its content belongs to room server and overlay. */
  current: Record<string, unknown> | null;
  queueLength: number;
  droppedSpins: number;
  history: GiftDrawHistoryEntry[];
}

/** The timing fields of the games, in whole milliseconds: one travel time each, and how long a result stays. */
export interface GiftDrawTiming {
  castMs: number;
  grabMs: number;
  turnMs: number;
  launchMs: number;
  cruiseMs: number;
  revealMs: number;
}

export interface PrizeDrawState extends GiftDrawState {
  prizes: GiftDrawPrize[];
  missWeight: number;
}
