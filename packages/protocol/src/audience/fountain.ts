/** The gift fountain: particles that gifts and likes send up over the stage. */

export const FOUNTAIN_SHAPES = ['heart', 'note', 'mic', 'star', 'emoji', 'diamond', 'sparkle'] as const;
export type FountainShape = (typeof FOUNTAIN_SHAPES)[number];

/** "fixed" uses the record's `color`. */
export const FOUNTAIN_COLOR_MODES = ['neon', 'pastel', 'fixed'] as const;
export type FountainColorMode = (typeof FOUNTAIN_COLOR_MODES)[number];

export const FOUNTAIN_POSITIONS = ['wide', 'center', 'sides', 'left', 'right'] as const;
export type FountainPosition = (typeof FOUNTAIN_POSITIONS)[number];

export const FOUNTAIN_DEFAULT_COLOR = '#ff4b9b';
/** Most ids in `giftIds`. */
export const FOUNTAIN_GIFT_IDS_MAX = 50;

export const FOUNTAIN_NUMERIC_RANGES = {
  multiplier: { min: 0.5, max: 5, default: 2 },
  size: { min: 0.3, max: 3, default: 1.5 },
  height: { min: 0.5, max: 2, default: 0.8 },
  comboHeight: { min: 0.5, max: 2, default: 1 },
  spread: { min: 0, max: 100, default: 60 },
  durationSec: { min: 1, max: 7, default: 2.5 },
} as const;
export type FountainNumericField = keyof typeof FOUNTAIN_NUMERIC_RANGES;

export interface FountainState extends Record<FountainNumericField, number> {
  /** Which events spout. */
  gifts: boolean;
  likes: boolean;
  /** What likes shoot, and what stands in for a gift's picture while it loads; at least one. */
  shapes: FountainShape[];
  colorMode: FountainColorMode;
  color: string;
  position: FountainPosition;
  /** The gifts that spout; empty means every gift. */
  giftIds: string[];
}

export function emptyFountain(): FountainState {
  return {
    gifts: true,
    likes: false,
    shapes: [...FOUNTAIN_SHAPES],
    colorMode: 'neon',
    color: FOUNTAIN_DEFAULT_COLOR,
    position: 'wide',
    giftIds: [],
    multiplier: FOUNTAIN_NUMERIC_RANGES.multiplier.default,
    size: FOUNTAIN_NUMERIC_RANGES.size.default,
    height: FOUNTAIN_NUMERIC_RANGES.height.default,
    comboHeight: FOUNTAIN_NUMERIC_RANGES.comboHeight.default,
    spread: FOUNTAIN_NUMERIC_RANGES.spread.default,
    durationSec: FOUNTAIN_NUMERIC_RANGES.durationSec.default,
  };
}
