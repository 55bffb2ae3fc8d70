import { pkDividerAsset } from '../looks/artManifests';
import { SEASONAL_STYLE_IDS } from '../looks/seasonalStyles';
import { booleanOr, isRecord, oneOf, roundClampOr } from '../room/values';

// ---------------------------------------------------------------- the centre line between hosts

export const PK_DIVIDER_STYLE_IDS = [
  'black_line',
  'chinese',
  'princess',
  'ink_wash',
  'lava',
  'lightning_orange',
  'lightning_cyan',
  'lightning_purple',
  'none',
] as const;
export type PkDividerStyle = (typeof PK_DIVIDER_STYLE_IDS)[number];

const DIVIDERS_WITHOUT_ART: readonly PkDividerStyle[] = ['black_line', 'none'];

/** Which styles are ready to be offered. */
export const PK_DIVIDER_REGISTRY = Object.fromEntries(
  PK_DIVIDER_STYLE_IDS.map((style) => [
    style,
    { assetReady: DIVIDERS_WITHOUT_ART.includes(style) || pkDividerAsset(style) !== undefined },
  ]),
) as Readonly<Record<PkDividerStyle, { readonly assetReady: boolean }>>;

/** Lengths and insets are percentages of the stage height. */
export const PK_DIVIDER_LENGTH_MIN = 2;
/** The largest inset, and the largest sum of both. */
export const PK_DIVIDER_INSET_MAX = 100 - PK_DIVIDER_LENGTH_MIN;
export const PK_DIVIDER_WIDTH_MIN = 1;
export const PK_DIVIDER_WIDTH_MAX = 20;
export const PK_DIVIDER_WIDTH_DEFAULT = 4;
/** The automatic start, below the score bar. */
export const PK_DIVIDER_INSET_TOP_DEFAULT = 18;

export interface PkDivider {
  style: PkDividerStyle;
  /** Where the line starts, down from the top edge. */
  insetTop: number;
  /** Where the line ends, up from the bottom edge. */
  insetBottom: number;
  /** Pixels. */
  width: number;
  /** Whether the streamer chose the start; otherwise it is the automatic one. */
  insetTopSet: boolean;
}

export const PK_DIVIDER_DEFAULT: Readonly<PkDivider> = {
  style: 'none',
  insetTop: PK_DIVIDER_INSET_TOP_DEFAULT,
  insetBottom: 0,
  width: PK_DIVIDER_WIDTH_DEFAULT,
  insetTopSet: false,
};

export function pkDividerOf(raw: unknown): PkDivider {
  const stored = isRecord(raw) ? raw : {};
  const storedTop = roundClampOr(stored.insetTop, 0, PK_DIVIDER_INSET_MAX, 0);
  // Records from before the flag: a start other than 0 was chosen.
  const insetTopSet = booleanOr(stored.insetTopSet, storedTop !== 0);
  const insetTop = insetTopSet ? storedTop : PK_DIVIDER_INSET_TOP_DEFAULT;
  return {
    style: oneOf(PK_DIVIDER_STYLE_IDS, stored.style, PK_DIVIDER_DEFAULT.style),
    insetTop,
    insetBottom: roundClampOr(stored.insetBottom, 0, PK_DIVIDER_INSET_MAX - insetTop, 0),
    width: roundClampOr(stored.width, PK_DIVIDER_WIDTH_MIN, PK_DIVIDER_WIDTH_MAX, PK_DIVIDER_WIDTH_DEFAULT),
    insetTopSet,
  };
}

// ---------------------------------------------------------------- hit effects

/** Drawn when a big gift hits the other side; the first is the default. */
export const PK_EFFECT_STYLE_IDS = ['lightning', 'frostbite', 'charred', 'blaze', 'rain'] as const;
export type PkEffectStyle = (typeof PK_EFFECT_STYLE_IDS)[number];

/** Drawn when the trailing side takes the lead with a big gift in the last seconds. */
export const PK_CLIMAX_STYLE_IDS = ['bullet_time', 'god_slayer', 'supernova'] as const;
export type PkClimaxStyle = (typeof PK_CLIMAX_STYLE_IDS)[number];

// ---------------------------------------------------------------- the round's MVP sticker

export const PK_MVP_STYLE_IDS = [
  'sticker',
  'rosette',
  'theatre',
  'snowglobe',
  'balloon',
  ...SEASONAL_STYLE_IDS,
] as const;
export type PkMvpStyle = (typeof PK_MVP_STYLE_IDS)[number];
export const PK_MVP_STYLE_DEFAULT: PkMvpStyle = 'sticker';

export const PK_MVP_SIZE_IDS = ['medium', 'large', 'full'] as const;
export type PkMvpSize = (typeof PK_MVP_SIZE_IDS)[number];
export const PK_MVP_SIZE_DEFAULT: PkMvpSize = 'medium';

export const PK_MVP_DURATION_SECS = [3, 4, 5, 6, 8] as const;
export type PkMvpDurationSec = (typeof PK_MVP_DURATION_SECS)[number];
export const PK_MVP_DURATION_SEC_DEFAULT: PkMvpDurationSec = 4;

export interface PkMvpLook {
  style: PkMvpStyle;
  size: PkMvpSize;
  durationSec: PkMvpDurationSec;
}

/** The look that the room's `pk` record holds. */
export function pkMvpLookOf(pk: unknown): PkMvpLook {
  const stored = isRecord(pk) ? pk : {};
  return {
    style: oneOf(PK_MVP_STYLE_IDS, stored.mvpStyle, PK_MVP_STYLE_DEFAULT),
    size: oneOf(PK_MVP_SIZE_IDS, stored.mvpSize, PK_MVP_SIZE_DEFAULT),
    durationSec: oneOf(PK_MVP_DURATION_SECS, stored.mvpDurationSec, PK_MVP_DURATION_SEC_DEFAULT),
  };
}

// ---------------------------------------------------------------- score sound

export const PK_SCORE_SOUND_STYLE_IDS = ['coin', 'chime', 'cash'] as const;
export type PkScoreSoundStyle = (typeof PK_SCORE_SOUND_STYLE_IDS)[number];

export function pkScoreSoundStyleOf(raw: unknown): PkScoreSoundStyle {
  return oneOf(PK_SCORE_SOUND_STYLE_IDS, raw, 'coin');
}
