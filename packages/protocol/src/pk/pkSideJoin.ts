import { isRecord, oneOf } from '../room/values';

/** How viewers join a side: with its sticker gift, by commenting the text on its join sign, or either way. */
export const PK_SIDE_JOIN_MODES = ['sticker', 'number', 'both'] as const;
export type PkSideJoinMode = (typeof PK_SIDE_JOIN_MODES)[number];

export interface PkSideJoinNumber {
  side: string;
  /** The number on the side's join sign, from 1. */
  number: number;
  /** The text on the sign; the number itself where none was set. */
  label: string;
}

export interface PkSideJoin {
  mode: PkSideJoinMode;
  /** Assigned by the room server; none while viewers join by sticker only. */
  numbers: PkSideJoinNumber[];
}

export function pkSideJoinModeOf(raw: unknown): PkSideJoinMode {
  return oneOf(PK_SIDE_JOIN_MODES, raw, 'sticker');
}

export function pkSideJoinOf(raw: unknown): PkSideJoin {
  const stored = isRecord(raw) ? raw : {};
  const mode = pkSideJoinModeOf(stored.mode);
  const numbers = mode !== 'sticker' && Array.isArray(stored.numbers) ? stored.numbers : [];
  return { mode, numbers: numbers.flatMap(joinNumberOf) };
}

function joinNumberOf(raw: unknown): PkSideJoinNumber[] {
  if (!isRecord(raw)) return [];
  const { side, number, label } = raw;
  if (typeof side !== 'string' || typeof number !== 'number' || !Number.isInteger(number) || number < 1)
    return [];
  const hasLabel = typeof label === 'string' && label.trim() !== '';
  return [{ side, number, label: hasLabel ? label : String(number) }];
}
