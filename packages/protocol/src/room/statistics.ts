import type { WarmupRound } from '../audience/warmupGoals';

/**
 * What the room server tells over HTTP about a live show: its figures ("/stats/<room>") and its last boards
 * ("/board-history/<room>"). Times are in milliseconds since the epoch.
 */

// ---------------------------------------------------------------- gifts that are nobody's

/** In place of a host's key: gifts that were not for any host. */
export const UNCLASSIFIED_BUCKET_KEY = '__unclassified__';
/** In place of a host's key: gifts that came while no host was chosen. */
export const UNSPECIFIED_BUCKET_KEY = '__unspecified__';

// ---------------------------------------------------------------- the session

export interface DiamondWindow {
  startedAt: number;
  endedAt: number;
  diamonds: number;
}

export interface HostContribution {
  /** A host's key, or one of the keys above. */
  key: string;
  label: string;
  diamonds: number;
  /** Of all diamonds of the session. */
  sharePct: number;
}

export interface StatsOverview {
  /** "ended" once the live is over; everything else means that it goes on. */
  status: string;
  /** False when some records of the session are lost. */
  complete: boolean;
  /** May be empty. */
  tiktokUsername: string;
  startedAt: number;
  lastActivityAt: number | null;
  totals: { diamonds: number; donorCount: number; giftPieces: number; durationMs: number };
  /** Oldest first. */
  timeline: DiamondWindow[];
  /** Best first. */
  hosts: HostContribution[];
  /** What hosts have got who are not in the list. */
  otherHostDiamonds: number;
  /** What was given to the live room as a whole. */
  roomWideDiamonds: number;
  unassignedDiamonds: number;
  insights: { topThreeDonorSharePct: number | null; peak: DiamondWindow | null };
  warmupRounds?: WarmupRound[];
}

// ---------------------------------------------------------------- rounds

export interface RoundStatsSide {
  key: string;
  label: string;
  score: number;
  diamonds: number;
}

export interface RoundStatsRow {
  /** The round's game. */
  segmentId: string;
  roundNo: number;
  endedAt: number;
  /** "outside_round" for the row that holds what came while no round ran. */
  judge?: string;
  /** The round was reset. */
  voided: boolean;
  /** The side's key, or "draw"; empty for no winner. */
  winner?: string;
  winnerLabel?: string | undefined;
  sides: RoundStatsSide[];
}

/** What the seats of a finished board game have spent on property. */
export interface MonopolyDeals {
  index: number;
  endedAt: number;
  totalDealDiamonds: number;
  /** In seat order. */
  seats: { side: string; name: string; color: string; dealDiamonds: number }[];
}

/** A draw of a game that is no more; its records stay. */
export interface LegacyRaffleDraw {
  roundIndex: number;
  drawnAt: number;
  /** For one gift. */
  thresholdDiamonds: number;
  winnerCount: number;
  totalDiamonds: number;
  entryCount: number;
  totalTickets: number;
  winners: { nickname: string; userId: string; tickets: number }[];
}

export interface RoomStatsReply {
  /** Missing from older room servers. */
  overview?: StatsOverview;
  /** In the order in which they ended. */
  rounds?: RoundStatsRow[];
  monopolySummaries?: MonopolyDeals[];
  raffleDraws?: readonly LegacyRaffleDraw[];
}

// ---------------------------------------------------------------- boards

export interface BoardHistoryEntry {
  id: string;
  gameId: string;
  roundNo: number;
  startedAt: number | null;
  endedAt: number;
  hostCount: number;
  totalDiamonds: number;
  sides: Omit<RoundStatsSide, 'diamonds'>[];
  voided: boolean;
  /** One for each time that the board was loaded. */
  loads: unknown[];
  /** The board that this one went on from. */
  fromId?: string | null;
  /** "progress": the board can be loaded and played on. */
  restore: string;
}

export interface BoardHistoryReply {
  room: string;
  /** Newest first. */
  entries?: BoardHistoryEntry[];
}
