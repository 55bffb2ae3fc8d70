import { oneOf } from '../room/values';

/** The blind boxes: a row of numbered boxes, each hiding a gift that viewers are asked to send. */

export const BLIND_BOX_STYLE_IDS = [
  'birthday_party',
  'cute_pop',
  'neon_esports',
  'kraft_stamp',
  'minimal_lux',
] as const;
export type BlindBoxStyleId = (typeof BLIND_BOX_STYLE_IDS)[number];
export const DEFAULT_BLIND_BOX_STYLE: BlindBoxStyleId = 'birthday_party';

export const BLIND_BOX_MIN_COUNT = 3;
export const BLIND_BOX_MAX_COUNT = 9;
export const BLIND_BOX_DEFAULT_COUNT = 6;

/** The gift in one box; all null while the box has none. */
export interface BlindBoxSlot {
  giftId: string | null;
  giftName: string | null;
  giftIcon: string | null;
}

/** The box being opened, counted from 1. */
export interface BlindBoxOpening {
  box: number;
  giftName: string | null;
}

export interface BlindBoxState {
  style: BlindBoxStyleId;
  boxCount: number;
  boxes: BlindBoxSlot[];
  current: BlindBoxOpening | null;
}

export function emptyBlindBox(): BlindBoxState {
  return {
    style: DEFAULT_BLIND_BOX_STYLE,
    boxCount: BLIND_BOX_DEFAULT_COUNT,
    boxes: Array.from({ length: BLIND_BOX_DEFAULT_COUNT }, () => ({
      giftId: null,
      giftName: null,
      giftIcon: null,
    })),
    current: null,
  };
}

export function resolveBlindBoxStyle(raw: unknown): BlindBoxStyleId {
  return oneOf(BLIND_BOX_STYLE_IDS, raw, DEFAULT_BLIND_BOX_STYLE);
}
