import type { PkSide } from '../games/games';
import type { HostProfile } from '../room/hosts';
import type { PkIdentityDisplay, PkRecordDisplay, PkScoreDisplay } from './pkDisplay';
import type {
  PkClimaxStyle,
  PkDivider,
  PkEffectStyle,
  PkMvpDurationSec,
  PkMvpSize,
  PkMvpStyle,
  PkScoreSoundStyle,
} from './pkEffects';
import type { PkPowerupsState } from './pkPowerups';
import type { PkSideJoin } from './pkSideJoin';

export type PkPhase = 'idle' | 'running' | 'paused' | 'settling' | 'ended';

/** "official" follows TikTok's own match; it takes effect only where `supportsPkOfficialMatch` holds. */
export const PK_PLAY_MODES = ['sticker', 'official'] as const;
export type PkPlayMode = (typeof PK_PLAY_MODES)[number];

/** Which side a gift scores for, by gift id. */
export type GiftBindings = Record<string, PkSide>;

export interface PkScore {
  side: PkSide;
  score: number;
  label?: string;
  color?: string | null;
  avatarUrl?: string | null;
}

/** The last settled round. */
export interface PkResult {
  roundNo: number;
  roundToken: string;
  scores: PkScore[];
  profiles: HostProfile[];
  giftBindings?: GiftBindings | null;
}

/** A host's wins and win streak over the live show. */
export interface PkRecord {
  side?: PkSide | null;
  memberId: string;
  label: string;
  wins: number;
  streak: number;
}

/** From which gift or gap an effect plays. */
export interface PkEffectThresholds {
  criticalGiftDiamonds: number;
  significantGapPercent: number;
  minimumTotalDiamonds: number;
  criticalCooldownSeconds: number;
  climaxWindowSeconds: number;
  overtakeGiftDiamonds: number;
  supernovaGiftDiamonds: number;
  clutchWindowSeconds: number;
  clutchGapPercent: number;
}

/** What panels and overlay take where the room has no value. */
export const PK_EFFECT_THRESHOLDS_DEFAULT: Readonly<PkEffectThresholds> = {
  criticalGiftDiamonds: 100,
  significantGapPercent: 30,
  minimumTotalDiamonds: 300,
  criticalCooldownSeconds: 10,
  climaxWindowSeconds: 5,
  overtakeGiftDiamonds: 1000,
  supernovaGiftDiamonds: 10_000,
  clutchWindowSeconds: 10,
  clutchGapPercent: 10,
};

/** The battle. The gauntlet runs its rounds on it too. Settings are read through their `...Of` functions. */
export interface PkState {
  phase: PkPhase;
  endsAt: number | null;
  settlesAt: number | null;
  /** In seat order. */
  scores: PkScore[];
  winner: PkSide | null;
  clutch: boolean;
  playMode: PkPlayMode;
  powerups: PkPowerupsState;

  // The room server adds the rest.
  roundNo?: number;
  /** Tells the round apart from one of the same number in another session. */
  roundToken?: string;
  result?: PkResult | null;
  records?: PkRecord[];
  recordDisplay?: PkRecordDisplay;
  scoreDisplay?: Partial<PkScoreDisplay>;
  identityDisplay?: Partial<PkIdentityDisplay>;
  sideJoin?: Partial<PkSideJoin>;
  divider?: Partial<PkDivider>;
  /** Only false turns it off. */
  criticalEffectEnabled?: boolean;
  climaxEffectEnabled?: boolean;
  /** Only true turns it on. */
  mvpEffectEnabled?: boolean;
  effectStyle?: PkEffectStyle;
  climaxStyle?: PkClimaxStyle;
  effectThresholds?: Partial<PkEffectThresholds>;
  mvpStyle?: PkMvpStyle;
  mvpSize?: PkMvpSize;
  mvpDurationSec?: PkMvpDurationSec;
  /** The score from which a winner's top gifter is celebrated. */
  celebrateMinScore?: number;
  scoreSoundEnabled?: boolean;
  /** 0 to 100. */
  scoreSoundVolume?: number;
  scoreSoundStyle?: PkScoreSoundStyle;
}
