import { oneOf } from '../room/values';

/** The warmup goals, which the audience fills together: their tracks, looks and records. */

export const WARMUP_TRACKS = ['comment', 'like', 'gift', 'follow'] as const;
export type WarmupTrack = (typeof WARMUP_TRACKS)[number];

/** What the gift track counts. */
export const WARMUP_GIFT_UNITS = ['senders', 'pieces', 'diamonds'] as const;
export type WarmupGiftUnit = (typeof WARMUP_GIFT_UNITS)[number];

export const WARMUP_SHAPES = ['panel', 'circle'] as const;
export type WarmupShape = (typeof WARMUP_SHAPES)[number];

export const WARMUP_CIRCLE_SKINS = [
  'default',
  'neon_ring',
  'candy_sticker',
  'gold_badge',
  'pixel_arcade',
  'paper_cut',
] as const;
export type WarmupCircleSkin = (typeof WARMUP_CIRCLE_SKINS)[number];

/** Seconds that a reached track stays lit; 0 leaves it lit until it is reset by hand. */
export const WARMUP_AUTO_RESET_OPTIONS = [0, 1, 3, 5, 10] as const;

/** "combined" puts all tracks on one overlay link, "separate" gives each its own. */
export const WARMUP_GROUPINGS = ['combined', 'separate'] as const;
export type WarmupGrouping = (typeof WARMUP_GROUPINGS)[number];

export type WarmupLayout = 'column' | 'row' | 'grid';

/** The query parameter that names the track in an overlay link of its own. */
export const WARMUP_TRACK_PARAM = 'track';

/** What plays when a track reaches its target. */
export const WARMUP_REACH_FX = [
  'pop',
  'confetti',
  'shockwave',
  'firework',
  'stamp',
  'bubbles',
  'rays',
] as const;
export type WarmupReachFx = (typeof WARMUP_REACH_FX)[number];

export interface WarmupTrackState {
  count: number;
  phase: 'idle' | 'running' | 'paused' | 'ended';
  /** Server time at which a timed round ends. */
  endsAt: number | null;
  target: number | null;

  // The room server adds the rest.
  shape?: WarmupShape;
  skin?: WarmupCircleSkin;
  reached?: boolean;
  /** A reached track stays lit until it is reset. */
  holdUntilReset?: boolean;
  autoResetSec?: number;
  /** Only false stops the count at the target. */
  continueCounting?: boolean;
  /** The one gift that the gift track counts; missing means every gift. */
  giftId?: string | null;
  giftName?: string | null;
  icon?: string | null;
}

/** A finished round. */
export interface WarmupRound {
  track: WarmupTrack;
  round: number;
  count: number;
  target: number | null;
  reached: boolean;
  /** "manual", "timeout", "reached", "reset", "nextRound", "autoReset" or one of a newer server. */
  reason: string;
  startedAt: number | null;
  endedAt: number;
}

export interface WarmupState extends Partial<Record<WarmupTrack, WarmupTrackState>> {
  grouping?: WarmupGrouping;
  /** Missing means column. */
  layout?: WarmupLayout;
  /** Percent; missing means 100. */
  opacity?: number;
  /** Missing means pieces. */
  giftUnit?: WarmupGiftUnit;
  reachFx?: WarmupReachFx;
  /** Oldest first. */
  rounds?: WarmupRound[];
}

export function warmupReachFxOf(warmup: { readonly reachFx?: unknown } | null | undefined): WarmupReachFx {
  return oneOf(WARMUP_REACH_FX, warmup?.reachFx, 'pop');
}
