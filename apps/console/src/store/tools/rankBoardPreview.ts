/*
 * Keeps, per room and rank board, whether one or two boards are in use, which of them is previewed
 * and the rank range of each. Storage is read once, when the store is created, and entries with a
 * foreign key or a bad value are left out. After that the setters share one inner function that
 * writes the whole record and then updates the store. A pair without an entry reads as the
 * defaults.
 */
import { clampRank, isOneOf, isRecord, RANK_RANGE_MAX, type RankRange } from '@kelvo/protocol';
import { create } from 'zustand';
import { parseJson } from '../../services/jsonText';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { choice, list, mapOf, passing, shape, whole } from '../../services/schema';
import { storedRecord } from '../../services/storedRecord';

/**
 * A rank board can stand on the stage twice, each time with other ranks. Which ranks, and which of the two boards is
 * being previewed, only this console needs to know.
 */

export const RANK_BOARDS = ['topLikers', 'roundRank'] as const;
export type RankBoard = (typeof RANK_BOARDS)[number];

export interface RankBoardPreference {
  mode: 'single' | 'dual';
  selected: 0 | 1;
  ranges: readonly [RankRange, RankRange];
}

type Preferences = Readonly<Record<string, RankBoardPreference>>;

/**
 * One shared object for every pair without an entry; changes are laid over a copy of it.
 */
const DEFAULT_PREFERENCE: RankBoardPreference = {
  mode: 'single',
  selected: 0,
  ranges: [
    { from: 1, to: 10 },
    { from: 11, to: 20 },
  ],
};

/**
 * Room r and topLikers give the text ["r","topLikers"]. The quoting keeps different pairs from
 * meeting in one key, and isPreferenceKey takes the same form apart again.
 */
const preferenceKey = (room: string, board: RankBoard) => JSON.stringify([room, board]);

export function rankBoardPreference(
  preferences: Preferences,
  room: string,
  board: RankBoard,
): RankBoardPreference {
  return preferences[preferenceKey(room, board)] ?? DEFAULT_PREFERENCE;
}

/** What can't be read falls back to the defaults, board by board. */
const PREFERENCES = mapOf(
  shape({
    mode: choice('single', 'dual'),
    selected: choice(0, 1),
    ranges: whole(list(passing(isRange), { min: 2, max: 2 })),
  }),
);

/**
 * Keeps out keys of another form, such as a bare topLikers, and boards not in RANK_BOARDS, such as
 * memberBoard.
 */
function isPreferenceKey(key: string): boolean {
  const parts = parseJson(key);
  return (
    Array.isArray(parts) &&
    parts.length === 2 &&
    typeof parts[0] === 'string' &&
    isOneOf(RANK_BOARDS, parts[1])
  );
}

/**
 * Whole numbers with 1 <= from <= to <= RANK_RANGE_MAX; 1.5 to 3 and 5 to 3 both fail. The integer
 * checks come first, so the comparisons never meet a missing value.
 */
function isRange(value: unknown): value is RankRange {
  if (!isRecord(value)) return false;
  const { from, to } = value as Partial<RankRange>;
  return (
    Number.isInteger(from) && Number.isInteger(to) && from! >= 1 && to! >= from! && to! <= RANK_RANGE_MAX
  );
}

interface RankBoardPreview {
  preferences: Preferences;
  setMode: (room: string, board: RankBoard, mode: RankBoardPreference['mode']) => void;
  selectBoard: (room: string, board: RankBoard, selected: 0 | 1) => void;
  /** Also selects that board. */
  setRange: (room: string, board: RankBoard, index: 0 | 1, range: RankRange) => void;
}

export function createRankBoardPreview(storage: PageStorage | undefined) {
  const stored = storedRecord<Preferences>('kelvo.rankBoardPreview', PREFERENCES, storage);
  return create<RankBoardPreview>()((set, get) => {
    // Lays the given fields over the pair's current preference or the defaults, so even a first
    // setMode stores a full entry with selection and ranges.
    function change(room: string, board: RankBoard, next: Partial<RankBoardPreference>) {
      const { preferences } = get();
      const preference = { ...rankBoardPreference(preferences, room, board), ...next };
      const all = { ...preferences, [preferenceKey(room, board)]: preference };
      stored.write(all);
      set({ preferences: all });
    }
    return {
      preferences: Object.fromEntries(
        Object.entries(stored.read() ?? {}).filter(([key]) => isPreferenceKey(key)),
      ),
      setMode: (room, board, mode) => change(room, board, { mode }),
      selectBoard: (room, board, selected) => change(room, board, { selected }),
      setRange(room, board, index, range) {
        // A bound for which clampRank gives nothing becomes 1, and the end is never left below the
        // start.
        const from = clampRank(range.from) ?? 1;
        const to = Math.max(from, clampRank(range.to) ?? 1);
        // Both ranges are stored as a pair, so the one that isn't being set has to be passed on.
        const [first, second] = rankBoardPreference(get().preferences, room, board).ranges;
        change(room, board, {
          ranges: index === 0 ? [{ from, to }, second] : [first, { from, to }],
          selected: index,
        });
      },
    };
  });
}

export const useRankBoardPreview = createRankBoardPreview(pageStorage());

/** The one of two boards that is being previewed; nothing for a single board and for other widgets. */
export function useSelectedRankBoard(
  room: string,
  widget: string,
): { index: 0 | 1; range: RankRange } | undefined {
  // The selector returns an object that already exists, the entry or the shared default, so
  // changes to other pairs don't render the component again.
  const preference = useRankBoardPreview(({ preferences }) =>
    isOneOf(RANK_BOARDS, widget) ? rankBoardPreference(preferences, room, widget) : DEFAULT_PREFERENCE,
  );
  const { mode, selected, ranges } = preference;
  return mode === 'dual' ? { index: selected, range: ranges[selected] } : undefined;
}
