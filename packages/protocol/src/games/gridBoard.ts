import { ARRANGEMENTS, type Arrangement, arrangementRows } from '../looks/arrangements';
import { cutCodePoints, oneOf } from '../room/values';

/** Size and paging of the donor grid. */

export const GRID_ARRANGEMENTS = ARRANGEMENTS;
export type GridArrangement = Arrangement;
export const GRID_ARRANGEMENT_DEFAULT: GridArrangement = 'row1';

export function resolveGridArrangement(value: unknown): GridArrangement {
  return oneOf(GRID_ARRANGEMENTS, value, GRID_ARRANGEMENT_DEFAULT);
}

/** Slots of one row. */
export const GRID_MAX_SLOTS = 8;
export const GRID_MAX_PAGES = 3;

/** Seconds that each page stays on screen when pages rotate. */
export const GRID_CAROUSEL_SEC_MIN = 1;
export const GRID_CAROUSEL_SEC_MAX = 10;
export const GRID_CAROUSEL_SEC_DEFAULT = 10;

/** Longest custom text of a slot, in code points. */
export const GRID_SLOT_TEXT_MAX = 10;

/** Slots on one page; a column counts as one row. */
export function gridSlotsPerPage(arrangement: string = GRID_ARRANGEMENT_DEFAULT): number {
  return (arrangementRows(arrangement) ?? 1) * GRID_MAX_SLOTS;
}

export function gridMaxSlotsTotal(arrangement: string = GRID_ARRANGEMENT_DEFAULT): number {
  return gridSlotsPerPage(arrangement) * GRID_MAX_PAGES;
}

export function clampGridSlotText(text: string): string {
  return cutCodePoints(text, GRID_SLOT_TEXT_MAX);
}
