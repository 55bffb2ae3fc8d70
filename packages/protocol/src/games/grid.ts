import { oneOf } from '../room/values';
import type { GridArrangement } from './gridBoard';
import type { GridCountdownAlign, GridFxColor, GridTop1Style } from './gridLooks';

/** A wall without a phase is running: older room servers had no rounds. */
export type GridPhase = 'idle' | 'running' | 'paused' | 'ended';

export const GRID_TIMER_MODES = ['timed', 'untimed'] as const;
export type GridTimerMode = (typeof GRID_TIMER_MODES)[number];

export const GRID_COUNTDOWN_POSITIONS = ['top', 'bottom'] as const;
export type GridCountdownPosition = (typeof GRID_COUNTDOWN_POSITIONS)[number];

export const GRID_SLOT_LAYOUTS = ['sticker', 'card'] as const;
export type GridSlotLayout = (typeof GRID_SLOT_LAYOUTS)[number];
export const GRID_SLOT_LAYOUT_DEFAULT: GridSlotLayout = 'sticker';

export const GRID_CELL_BGS = ['solid', 'translucent'] as const;
export type GridCellBg = (typeof GRID_CELL_BGS)[number];
export const GRID_CELL_BG_DEFAULT: GridCellBg = 'solid';

/** A member slot is a host's; a stunt slot needs no gift and has no donors. */
export const GRID_SLOT_TYPES = ['member', 'stunt'] as const;
export type GridSlotType = (typeof GRID_SLOT_TYPES)[number];

export interface GridSlot {
  /** The key of every command on the slot. */
  slotId: string;
  /** Name of the page it is on. */
  page: string;
  type: GridSlotType;
  name: string;
  /** The linked roster entry. */
  hostId?: string | null;
  avatarUrl?: string | null;
  /** The gift that votes for the slot; blank when none. */
  giftId: string;
  giftName?: string;
  giftArtId?: string | null;
  /** Shown in place of the gift's name. */
  text?: string;
  /** With `tiktokUserId`, what a lost link to the roster is restored from. */
  handle?: string | null;
  tiktokUserId?: string | null;
  votes?: number;
  /** The gift's picture is mirrored. */
  flipped?: boolean;
  /** The room server could not restore the link to the roster. */
  rosterUnlinked?: boolean;
  /** The slot is losing votes. */
  decaying?: boolean;
}

export interface GridPage {
  name: string;
  /** Seconds on screen before the next page. */
  carouselSec: number;
}

/** What happens to a slot that gets no gift for `idleSec` seconds. */
export interface GridDecay {
  mode?: 'off' | 'clear' | 'fade';
  idleSec?: number;
  /** Percent of the votes lost each second. */
  fadeRatePct?: number;
}

/** The donor grid: a wall of slots that viewers vote for with gifts. */
export interface GridState {
  phase?: GridPhase;
  timerMode?: GridTimerMode;
  durationMs?: number;
  endsAt?: number | null;
  pausedRemainingMs?: number | null;
  roundNo?: number | null;
  counting?: boolean;
  /** Diamonds gifted while no round ran. */
  outsideDiamonds?: number;
  /** In wall order. */
  slots?: GridSlot[];
  pages?: GridPage[];
  arrangement?: GridArrangement;
  /** Slots per page; null for as many as fit. */
  pageSize?: number | null;
  cols?: number;
  decay?: GridDecay;
  countdownPosition?: GridCountdownPosition;
  countdownAlign?: GridCountdownAlign;
  /** Only false hides the votes. */
  showScore?: boolean;
  cellBg?: GridCellBg;
  fxColor?: GridFxColor;
  top1Style?: GridTop1Style;
  slotLayout?: GridSlotLayout;
  highlightTop?: boolean;
}

/** Whom the donors of a slot gave to: another host on the slot has others. Blank for a slot without donors. */
export function gridDonorIdentity({
  type,
  hostId,
  name,
}: Pick<GridSlot, 'type' | 'hostId' | 'name'>): string {
  if (type !== 'member') return '';
  if (hostId?.trim()) return `id:${hostId.trim()}`;
  return name.trim() ? `name:${name.trim()}` : '';
}

export interface GridDonorEntry {
  id: string;
  name: string;
  avatarUrl?: string | null;
  /** What the gifts of this round were worth to the slot. */
  score: number;
}

/** One page of those who gave for a slot in the present round, the best first. */
export interface GridDonorsPage {
  slotId: string;
  roundNo: number | null;
  /** The `gridDonorIdentity` that it was made for. */
  hostKey: string;
  /** False when some gifts were unknown. */
  complete: boolean;
  entries: GridDonorEntry[];
  /** Counted from 0. */
  page: number;
  pageSize: number;
  /** Donors on all pages. */
  total: number;
}

export function resolveGridSlotLayout(value: unknown): GridSlotLayout {
  return oneOf(GRID_SLOT_LAYOUTS, value, GRID_SLOT_LAYOUT_DEFAULT);
}

export function resolveGridCellBg(value: unknown): GridCellBg {
  return oneOf(GRID_CELL_BGS, value, GRID_CELL_BG_DEFAULT);
}

export function resolveGridHighlightTop(value: unknown): boolean {
  return value !== false;
}
