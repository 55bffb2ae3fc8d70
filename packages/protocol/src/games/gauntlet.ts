import type { PkIdentityDisplay } from '../pk/pkDisplay';
import type { GauntletSeatPosition } from './games';
import type { GauntletBoardDisplay } from './gauntletBoard';

/** "revive_offer": the defender lost a long streak and the streamer is asked whether to start a revive. */
export type GauntletPhase = 'idle' | 'running' | 'revive_offer' | 'reviving' | 'ended' | 'settled';

/** After a round either everyone but the winner leaves the stage, or only the last one. */
export const GAUNTLET_ROTATIONS = ['champion', 'eliminate'] as const;
export type GauntletRotation = (typeof GAUNTLET_ROTATIONS)[number];

export const GAUNTLET_TIE_RULES = ['allow_draw', 'defender_wins_ties', 'challenger_wins_ties'] as const;
export type GauntletTieRule = (typeof GAUNTLET_TIE_RULES)[number];

/** One fighter, in a seat or in the queue. */
export interface GauntletFighter {
  /** Derived from the roster handle or the typed name; never the id of the roster entry. */
  memberId: string;
  name: string;
  /** The fighter's roster entry; missing for a typed-in guest. */
  hostId?: string | null;
  handle?: string | null;
  tiktokUserId?: string | null;
  avatarUrl?: string | null;
  /** The gift whose picture is the fighter's sticker. */
  giftId?: string | null;
  /** Rounds won in a row. */
  winStreak?: number;
  /** The room server cannot link the fighter to a roster entry. */
  rosterUnlinked?: boolean;
}

export interface GauntletRoundResult {
  /** "defender", "draw", or anything else for a challenger. */
  winner: string;
  revived?: boolean;
}

/** The revive under way: gifts of this worth save the defender. */
export interface GauntletRevive {
  /** "offer" while the streamer is asked. */
  status?: string;
  targetDiamonds?: number;
  progressDiamonds?: number;
  /** Replaced whole by patches. */
  roundScores?: Record<string, number>;
}

/** At this share of the revive's target, its countdown grows by so many seconds. */
export interface GauntletReviveExtension {
  reachPct: number;
  addSec: number;
}

/** A growing score multiplier for a defender who keeps winning. */
export interface GauntletStreakBonus {
  enabled?: boolean;
  everyWins?: number;
  multiplierStep?: number;
  capPct?: number;
}

/** The gauntlet. Its rounds, scores and countdown run on the room's PK record. */
export interface GauntletState extends Partial<Record<GauntletSeatPosition, GauntletFighter | null>> {
  phase?: GauntletPhase;
  /** Seats on stage: 3 to 8; anything else means 2. */
  playerCount?: number;
  durationMs?: number;
  rotation?: GauntletRotation;
  /** The tie rule; the command that sets it calls it `tieRule`. */
  judge?: GauntletTieRule;
  /** The waiting fighters, next one first. */
  queue: GauntletFighter[];
  /** How many fighters were taken out because their host left the roster. */
  rosterRemovedCount?: number;
  /** The defender's present score multiplier. */
  bonusMultiplier?: number;
  lastRound?: GauntletRoundResult | null;
  revive?: GauntletRevive | null;
  reviveEnabled?: boolean;
  /** The streak from which a lost defender may be revived. */
  streakThreshold?: number;
  reviveDurationMs?: number;
  reviveTargetDiamonds?: number;
  reviveExtensions?: GauntletReviveExtension[];
  streakBonus?: GauntletStreakBonus;
  /** Read through `gauntletBoardDisplayOf`. */
  boardDisplay?: Partial<GauntletBoardDisplay>;
  /** Read through `gauntletIdentityDisplayOf`, which also knows the older `displayMode`. */
  identityDisplay?: Partial<PkIdentityDisplay>;
  displayMode?: 'gift' | 'host';
}
