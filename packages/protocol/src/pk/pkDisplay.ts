import { booleanOr, isOneOf, isRecord, oneOf } from '../room/values';
import { barColorsEntry, type PkBarColors } from './pkBarColors';
import {
  type PkArtIdentityLayout,
  type PkPushSkin,
  type PkScoreLayout,
  pkArtIdentityLayoutOf,
  pkPushSkinOf,
  pkScoreLayoutOf,
} from './pkIdentityLayouts';

// ---------------------------------------------------------------- win and streak records

/** Whether the bar shows each side's wins, its win streak, or neither. */
export const PK_RECORD_DISPLAYS = ['none', 'wins', 'streak'] as const;
export type PkRecordDisplay = (typeof PK_RECORD_DISPLAYS)[number];

/** The largest win or streak count that the record editors accept. */
export const PK_RECORD_MAX = 999;

export function pkRecordDisplayOf(raw: unknown): PkRecordDisplay {
  return oneOf(PK_RECORD_DISPLAYS, raw, 'none');
}

// ---------------------------------------------------------------- what each seat shows

export interface PkIdentityDisplay {
  showName: boolean;
  showAvatar: boolean;
  showSticker: boolean;
  showScore: boolean;
}

export function identityDisplayOf(raw: unknown): PkIdentityDisplay {
  const stored = isRecord(raw) ? raw : {};
  return {
    showName: stored.showName !== false,
    showAvatar: stored.showAvatar !== false,
    showSticker: stored.showSticker !== false,
    showScore: stored.showScore !== false,
  };
}

// ---------------------------------------------------------------- the score bar

export const PK_BAR_MOTIONS = [
  'none',
  'flow_ribbon',
  'flow_streak',
  'clash_spark',
  'clash_arc',
  'burst_round',
  'burst_slice',
  'aura_glow',
  'aura_rail',
  'combo_calm',
  'combo_bold',
] as const;
export type PkBarMotion = (typeof PK_BAR_MOTIONS)[number];

export function pkBarMotionOf(raw: unknown): PkBarMotion {
  return oneOf(PK_BAR_MOTIONS, raw, 'none');
}

export interface PkScoreDisplay {
  showRound: boolean;
  hideCountdown: boolean;
  /** A gold glow and a No.1 mark on the leading side. */
  showLeaderGlow: boolean;
  showTopGifters: boolean;
  /** A light, see-through panel behind the bar. */
  showBackplate: boolean;
  /** A solid black panel behind the bar; it covers the light one. */
  blackBackground: boolean;
  barMotion: PkBarMotion;
  identityLayout: PkScoreLayout;
  pushSkin?: PkPushSkin;
  artIdentityLayout?: PkArtIdentityLayout;
  /** Absent when every colour is the style's own. */
  barColors?: PkBarColors;
}

export const PK_SCORE_DISPLAY_DEFAULT: Readonly<PkScoreDisplay> = {
  showRound: true,
  hideCountdown: false,
  showLeaderGlow: true,
  showTopGifters: true,
  showBackplate: false,
  blackBackground: false,
  barMotion: 'none',
  identityLayout: 'below',
};

export function pkScoreDisplayOf(raw: unknown): PkScoreDisplay {
  const stored = isRecord(raw) ? raw : {};
  const fallback = PK_SCORE_DISPLAY_DEFAULT;
  return {
    showRound: booleanOr(stored.showRound, fallback.showRound),
    hideCountdown: booleanOr(stored.hideCountdown, fallback.hideCountdown),
    showLeaderGlow: booleanOr(stored.showLeaderGlow, fallback.showLeaderGlow),
    showTopGifters: booleanOr(stored.showTopGifters, fallback.showTopGifters),
    showBackplate: booleanOr(stored.showBackplate, fallback.showBackplate),
    blackBackground: booleanOr(stored.blackBackground, fallback.blackBackground),
    barMotion: pkBarMotionOf(stored.barMotion),
    identityLayout: pkScoreLayoutOf(stored.identityLayout),
    ...(stored.pushSkin != null && { pushSkin: pkPushSkinOf(stored.pushSkin) }),
    ...(stored.artIdentityLayout != null && {
      artIdentityLayout: pkArtIdentityLayoutOf(stored.artIdentityLayout),
    }),
    ...barColorsEntry(stored.barColors),
  };
}

// ---------------------------------------------------------------- retired bar styles

export const RETIRED_PK_STYLE_IDS = [
  'dragon_gold',
  'arcade_tube',
  'velvet_noir',
  'copper_cup',
  'copper_minimal',
  'copper_broadcast',
] as const;

/** "classic" for a bar style that no longer exists; anything else passes, known or not. */
export function normalizePkStyleId<T>(style: T): T | 'classic' {
  return isOneOf(RETIRED_PK_STYLE_IDS, style) ? 'classic' : style;
}
