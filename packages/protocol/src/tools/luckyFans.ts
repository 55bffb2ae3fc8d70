/** The lucky-fan draw: its limits and the record that the room server keeps. */

/** Most winners of one draw. */
export const LUCKY_FANS_WINNER_COUNT_MAX = 20;
/** Most winners of one draw while viewers enter by sending gifts. */
export const LUCKY_FANS_GIFT_WINNER_COUNT_MAX = 20;
export const LUCKY_FANS_REVEAL_DELAY_OPTIONS_MS = [5000, 10000, 15000, 30000] as const;
/** The reveal delay of a record that carries none. */
export const LUCKY_FANS_REVEAL_DELAY_DEFAULT_MS = 10000;

export interface LuckyFansDraw {
  winners: string[];
  /** Server time; tells the draws apart. */
  drawnAt: number;
  voided?: boolean;
}

export interface LuckyFansTicketEntry {
  userId: string;
  nickname: string;
  tickets: number;
}

export interface LuckyFansState {
  revealMode: 'auto' | 'manual';
  /** Names that never win; null until a list was set. */
  excludedNames: string[] | null;
  /** Names that win first. */
  guaranteedNames: string[];
  drawPhase: 'idle' | 'rolling';
  /** Server time of an automatic reveal; null while a manual one waits. */
  endsAt: number | null;
  /** The draw list; a name may repeat. */
  entries: string[];
  winnerCount: number;
  lastWinners: string[] | null;
  lastDrawnAt: number | null;
  status: 'idle' | 'paused' | 'ended';
  reverse: boolean;
  /** Oldest first. */
  history: LuckyFansDraw[];

  // The room server adds the rest.
  /** Beside `entries`; a text marks a name that was imported from a board. */
  entryKeys?: (string | null)[];
  revealDelayMs?: number;
  timed?: boolean;
  roundDurationMs?: number;
  /** Candidates are the viewers who earned tickets by sending gifts. */
  giftEntry?: boolean;
  thresholdDiamonds?: number;
  maxWinsPerUser?: number;
  /** 0 means no limit. */
  maxTicketsPerUser?: number;
  /** More tickets, better odds; only false turns it off. */
  weighted?: boolean;
  soundEnabled?: boolean;
  roundStatus?: 'idle' | 'running' | 'paused' | 'locked' | 'drawn';
  roundEndsAt?: number | null;
  pausedRemainingMs?: number | null;
  ticketEntries?: LuckyFansTicketEntry[];
}
