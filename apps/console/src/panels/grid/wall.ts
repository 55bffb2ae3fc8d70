import {
  GRID_CAROUSEL_SEC_DEFAULT,
  GRID_COUNTDOWN_ALIGN_DEFAULT,
  GRID_FX_COLOR_DEFAULT,
  type GridSlot,
  type GridState,
  gridSlotsPerPage,
  isFiniteNumber,
  isOneOf,
  type RoomState,
  resolveGridArrangement,
  resolveGridCellBg,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';

const NO_SLOTS: readonly GridSlot[] = [];

export const slotsOf = ({ grid }: RoomState): readonly GridSlot[] => grid?.slots ?? NO_SLOTS;

/** Older walls had no rounds: they always counted. */
export const phaseOf = ({ grid }: RoomState) => (grid ? (grid.phase ?? 'running') : 'idle');

export const isRoundOn = (room: RoomState) => isOneOf(['running', 'paused'], phaseOf(room));

export const hasVotes = (room: RoomState) => slotsOf(room).some(({ votes = 0 }) => votes > 0);

// ---------------------------------------------------------------- settings

type Chosen =
  | 'arrangement'
  | 'pageSize'
  | 'timerMode'
  | 'durationMs'
  | 'countdownPosition'
  | 'countdownAlign'
  | 'cellBg'
  | 'showScore'
  | 'fxColor'
  | 'top1Style';

interface WallSettings extends Required<Pick<GridState, Chosen>> {
  /** How long each page stays. */
  carouselSec: number;
}

export const settings: SettingsRecord<WallSettings> = settingsRecord({
  read: roomReader(
    ({ grid }) => grid,
    (grid) => {
      const arrangement = resolveGridArrangement(grid?.arrangement);
      return {
        arrangement,
        pageSize: pageSizeOf(grid?.pageSize, gridSlotsPerPage(arrangement)),
        carouselSec: grid?.pages?.[0]?.carouselSec ?? GRID_CAROUSEL_SEC_DEFAULT,
        timerMode: grid?.timerMode ?? 'timed',
        durationMs: grid?.durationMs ?? 300_000,
        countdownPosition: grid?.countdownPosition ?? 'top',
        countdownAlign: grid?.countdownAlign ?? GRID_COUNTDOWN_ALIGN_DEFAULT,
        cellBg: resolveGridCellBg(grid?.cellBg),
        showScore: grid?.showScore !== false,
        fxColor: grid?.fxColor ?? GRID_FX_COLOR_DEFAULT,
        top1Style: grid?.top1Style ?? 'classic',
      };
    },
  ),
  command: (change) => ({ cmd: 'grid.configure', ...change }),
});

/** Null for as many cells as a page of the layout holds. */
function pageSizeOf(stored: unknown, capacity: number): number | null {
  return isFiniteNumber(stored) && stored >= 1 ? Math.min(Math.floor(stored), capacity) : null;
}

/** Cells on each page. */
export function gridEffectivePageSize(arrangement: string, pageSize: number | null): number {
  return pageSize ?? gridSlotsPerPage(arrangement);
}
