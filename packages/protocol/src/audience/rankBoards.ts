import { clamp } from '../room/values';

/** The two boards that rank viewers: by gifts of the round and by likes. */

/** The deepest rank shown. */
export const RANK_RANGE_MAX = 30;

/** The depth of a board that was never configured. */
const DEFAULT_TOP_N = 5;

/** Whole ranks with 1 ≤ from ≤ to ≤ `RANK_RANGE_MAX`. */
export interface RankRange {
  from: number;
  to: number;
}

export interface RankBoardEntry {
  id: string;
  nickname: string;
  avatarUrl: string | null;
  count: number;
}

export interface RankBoardState {
  /** Best first. */
  entries: RankBoardEntry[];
  /** The depth of older records, which carry no range. */
  topN: number;
  rangeFrom?: number;
  rangeTo?: number;
  /** Only false stops new gifts or likes from counting. */
  counting?: boolean;
  /** Only the board of the round has rounds. */
  roundActive?: boolean;
  /** Null for the overlay's own title. */
  title: string | null;
  showNickname: boolean;
  showCount: boolean;
  showAvatar: boolean;
}

/** What tells a board's range; stored values may be of any type. */
type RankRangeFields = { readonly [Field in 'topN' | 'rangeFrom' | 'rangeTo']?: unknown };

/** A rank from a stored or typed value; none when it is no number. */
export function clampRank(value: unknown): number | undefined {
  const rank = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  if (typeof rank !== 'number' || !Number.isFinite(rank)) return undefined;
  return clamp(Math.trunc(rank), 1, RANK_RANGE_MAX);
}

/** The only reading of a board's range. */
export function rankRangeOf(
  board: RankRangeFields | null | undefined,
  override?: { readonly from?: unknown; readonly to?: unknown } | null,
): RankRange {
  const chosenFrom = clampRank(override?.from);
  const chosenTo = clampRank(override?.to);
  const from = chosenFrom ?? clampRank(board?.rangeFrom) ?? 1;
  const to = chosenTo ?? clampRank(board?.rangeTo) ?? clampRank(board?.topN) ?? DEFAULT_TOP_N;
  if (from <= to) return { from, to };
  const onlyEndChosen = chosenTo !== undefined && chosenFrom === undefined;
  return onlyEndChosen ? { from: to, to } : { from, to: from };
}

/** The entries that the range shows, each with its rank. */
export function sliceRankRange<Entry>(
  entries: readonly Entry[],
  { from, to }: RankRange,
): { rank: number; entry: Entry }[] {
  return entries.slice(from - 1, to).map((entry, index) => ({ rank: from + index, entry }));
}
