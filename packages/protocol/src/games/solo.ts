import type { PkIdentityDisplay } from '../pk/pkDisplay';
import type { SoloCelebrateStyle, SoloSkinId } from './soloDefaults';

export type SoloPhase = 'idle' | 'running' | 'fever' | 'paused' | 'settling' | 'ended';

/** "stage" has milestones, "mood" has tiers; "free" is retired. */
export type SoloStyle = 'stage' | 'mood' | 'free';

/** "chase": the goal of each turn is the score of the host before. */
export const SOLO_TARGET_MODES = ['fixed', 'chase'] as const;
export type SoloTargetMode = (typeof SOLO_TARGET_MODES)[number];

/** The goal of the first host of a chase. */
export type SoloChaseFallback = 'fixedTarget' | 'noTarget';

/** A host of the solo game, on stage or waiting. */
export interface SoloQueueMember {
  /** Derived from the roster handle or the typed name. */
  memberId: string;
  name: string;
  avatarUrl?: string | null;
}

/** A level of the goal. The first one is the base level, at 0. */
export interface SoloMilestone {
  /** Diamonds at which it is reached. */
  at: number;
  /** Blank on the milestones that the console writes. */
  label: string;
}

export interface SoloHallOfFameEntry {
  memberId?: string;
  name: string;
  avatarUrl?: string | null;
  score: number;
  /** Missing when the round was not judged. */
  passed?: boolean | null;
  round?: number;
}

/** What a member has earned in the running round. */
export interface SoloRoundCredit {
  memberId: string;
  name: string;
  score: number;
}

/** One host at a time on stage, with a goal in diamonds and a countdown. */
export interface SoloState {
  phase?: SoloPhase;
  style?: SoloStyle;
  /** The host on stage. */
  current?: SoloQueueMember | null;
  score?: number;
  endsAt?: number | null;
  pausedRemainingMs?: number | null;
  durationMs?: number;
  levels?: SoloMilestone[];
  /** The level reached. */
  levelIndex?: number;
  /** The goal; 0 means none. */
  passThreshold?: number;
  /** The goal of this turn in a chase. */
  effectiveThreshold?: number;
  /** False: nobody passes or fails. */
  judge?: boolean;
  targetMode?: SoloTargetMode;
  chaseFallback?: SoloChaseFallback;
  /** The timer bar shows time only. */
  timeProgress?: boolean;
  /** The tiers of the "mood" style. */
  freeTiers?: number[];
  /** How the last host did. */
  lastVerdict?: { name: string; passed: boolean } | null;
  /** The waiting hosts, next one first. */
  queue?: SoloQueueMember[];
  /** Best first. */
  hallOfFame?: SoloHallOfFameEntry[];
  members?: SoloQueueMember[];
  roundCredits?: SoloRoundCredit[];
  eliminatedMemberIds?: string[];
  /** Shown in place of the goal's number. */
  goalText?: string;
  skin?: SoloSkinId;
  /** Read through `soloCelebrateStyleOf`. */
  celebrateStyle?: SoloCelebrateStyle;
  bigFinalCountdown?: boolean;
  countdownClock?: boolean;
  hideScore?: boolean;
  identityDisplay?: Partial<Pick<PkIdentityDisplay, 'showName' | 'showAvatar'>>;
  fever?: { enabled?: boolean; minDurationMs?: number; carryBaseTime?: boolean };
  encore?: { enabled?: boolean; thresholdPct?: number; extraMs?: number };
  feverAvailable?: boolean;
  inFever?: boolean;
  encoreUsed?: boolean;
  hasGoal?: boolean;
}
