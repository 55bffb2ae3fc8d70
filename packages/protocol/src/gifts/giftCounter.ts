import { ARRANGEMENTS, type Arrangement, arrangementRows } from '../looks/arrangements';
import { isIntegerWithin, isOneOf, isRecord, oneOf, roundClampOr, wholeCount } from '../room/values';

/** The gift counter: gifts counted towards goals, its display settings and how its items fill pages. */

/** Most counted gifts; also the largest page. */
export const GIFT_COUNTER_MAX_ITEMS = 15;
/** How much a goal grows when completing it raises it. */
export const GIFT_COUNTER_DEFAULT_STEP = 100;

export const GIFT_COUNTER_COMPLETION_ACTIONS = [
  'stop',
  'continue',
  'reset',
  'increaseTarget',
  'doubleTarget',
  'hide',
] as const;
export type GiftCounterCompletionAction = (typeof GIFT_COUNTER_COMPLETION_ACTIONS)[number];

export const GIFT_COUNTER_ARRANGEMENTS = ARRANGEMENTS;
export type GiftCounterArrangement = Arrangement;
export const GIFT_COUNTER_ARRANGEMENT_DEFAULT: GiftCounterArrangement = 'column';

/** "carousel" turns pages; "fit" shows all items on one panel that shrinks to fit. */
export const GIFT_COUNTER_PAGINGS = ['carousel', 'fit'] as const;
export type GiftCounterPaging = (typeof GIFT_COUNTER_PAGINGS)[number];

export const GIFT_COUNTER_HALOS = [
  'none',
  'sticker_ring_1',
  'sticker_ring_2',
  'sticker_ring_3',
  'sticker_ring_4',
  'sticker_ring_5',
  'sticker_ring_6',
  'sticker_ring_7',
] as const;
export type GiftCounterHalo = (typeof GIFT_COUNTER_HALOS)[number];
export const GIFT_COUNTER_HALO_DEFAULT: GiftCounterHalo = 'sticker_ring_2';

export const GIFT_COUNTER_GIFT_MOTIONS = ['none', 'float', 'breathe'] as const;
export type GiftCounterGiftMotion = (typeof GIFT_COUNTER_GIFT_MOTIONS)[number];
export const GIFT_COUNTER_GIFT_MOTION_DEFAULT: GiftCounterGiftMotion = 'float';

/** Bounds and page size of the retired grid layout. */
export const GIFT_COUNTER_GRID_COLUMNS_MIN = 2;
export const GIFT_COUNTER_GRID_COLUMNS_MAX = 3;
export const GIFT_COUNTER_DEFAULT_PER_PAGE = 8;

/** Automatic page size of one row or one column. */
export const GIFT_COUNTER_ROW_AUTO_PER_PAGE = 8;
export const GIFT_COUNTER_DEFAULT_PAGE_SECONDS = 5;

/** The size of a widget in percent of its design. */
export const WIDGET_SCALE_MIN = 50;
export const WIDGET_SCALE_MAX = 200;
export const WIDGET_SCALE_DEFAULT = 100;
export const GIFT_COUNTER_SCALE_MIN = WIDGET_SCALE_MIN;
export const GIFT_COUNTER_SCALE_MAX = WIDGET_SCALE_MAX;
export const GIFT_COUNTER_DEFAULT_SCALE = WIDGET_SCALE_DEFAULT;

/** How long a completed item stays before the completion action "hide" takes it away. */
export const GIFT_COUNTER_HIDE_AFTER_MS = 3000;

export interface GiftCounterDisplay {
  scalePercent: number;
  /** The count, its percentage of the goal, or both. */
  mode: 'value' | 'percent' | 'both';
  showName: boolean;
  showPrice: boolean;
  /** The top three senders. */
  showContributors: boolean;
  /** False makes a signboard of gift pictures and texts; counting goes on unseen. */
  countEnabled: boolean;
  arrangement: GiftCounterArrangement;
  labelPosition: 'right' | 'below';
  /** Null for the arrangement's own page size. */
  perPage: number | null;
  paging: GiftCounterPaging;
  pageSeconds: number;
  halo: GiftCounterHalo;
  giftMotion: GiftCounterGiftMotion;
}

/** The room server also keeps the counts and senders of an item. */
export interface GiftCounterItem {
  giftId: string;
  giftName: string;
  customName: string;
  /** The goal, possibly grown during the round. */
  target: number;
  /** The goal as the streamer set it. */
  baseTarget: number;
  visible: boolean;
  completed: boolean;
  completedAt: number | null;
}

export interface GiftCounterState {
  phase: string;
  endsAt: number | null;
  /** Null for a round without a time limit. */
  durationMs: number | null;
  completionAction: GiftCounterCompletionAction;
  completionStep: number;
  /** False makes a plain counting list. */
  goalEnabled: boolean;
  display: GiftCounterDisplay;
  items: GiftCounterItem[];
}

/** A display as stored, possibly before arrangements existed. */
export interface StoredGiftCounterDisplay extends Partial<GiftCounterDisplay> {
  showCount?: boolean;
  layout?: string;
  gridColumns?: number;
}

/** A gift counter as it may be mirrored: any field can be missing or old. */
export interface StoredGiftCounter extends Partial<Omit<GiftCounterState, 'display' | 'items'>> {
  display?: StoredGiftCounterDisplay | null;
  items?: readonly Partial<GiftCounterItem>[] | null;
}

type MaybeGiftCounter = StoredGiftCounter | null | undefined;

function defaultDisplay(): GiftCounterDisplay {
  return {
    scalePercent: GIFT_COUNTER_DEFAULT_SCALE,
    mode: 'value',
    showName: true,
    showPrice: true,
    showContributors: true,
    countEnabled: true,
    arrangement: GIFT_COUNTER_ARRANGEMENT_DEFAULT,
    labelPosition: 'right',
    perPage: null,
    paging: 'carousel',
    pageSeconds: GIFT_COUNTER_DEFAULT_PAGE_SECONDS,
    halo: GIFT_COUNTER_HALO_DEFAULT,
    giftMotion: GIFT_COUNTER_GIFT_MOTION_DEFAULT,
  };
}

export function emptyGiftCounter(): GiftCounterState {
  return {
    phase: 'idle',
    endsAt: null,
    durationMs: null,
    completionAction: 'continue',
    completionStep: GIFT_COUNTER_DEFAULT_STEP,
    goalEnabled: true,
    display: defaultDisplay(),
    items: [],
  };
}

/** The items of a counter whose list may be missing. */
function itemsOf(gc: MaybeGiftCounter): readonly Partial<GiftCounterItem>[] {
  return Array.isArray(gc?.items) ? gc.items.filter(isRecord) : [];
}

/** Whether an item is on screen at server time `now`. */
export function isGiftCounterItemShown(
  item: Partial<GiftCounterItem>,
  gc: StoredGiftCounter,
  now: number,
): boolean {
  if (item.visible === false) return false;
  const hidesCompleted =
    gc.completionAction === 'hide' && gc.goalEnabled !== false && gc.display?.countEnabled !== false;
  if (!hidesCompleted || !item.completed || item.completedAt == null) return true;
  return now < item.completedAt + GIFT_COUNTER_HIDE_AFTER_MS;
}

/** How many items stay on screen once every completed one has had its time. */
export function giftCounterShownCount(gc: MaybeGiftCounter): number {
  if (!gc) return 0;
  return itemsOf(gc).filter((item) => isGiftCounterItemShown(item, gc, Number.POSITIVE_INFINITY)).length;
}

/**
 * The arrangement that comes closest to a layout of the time before arrangements: a grid becomes as many rows
 * as one of its pages filled.
 */
export function giftCounterArrangementFromLegacy(
  layout: unknown,
  gridColumns: unknown,
  perPage: unknown,
  visibleCount: number,
): GiftCounterArrangement {
  if (layout === 'row') return 'row1';
  if (layout !== 'grid') return GIFT_COUNTER_ARRANGEMENT_DEFAULT;
  const columns = roundClampOr(
    gridColumns,
    GIFT_COUNTER_GRID_COLUMNS_MIN,
    GIFT_COUNTER_GRID_COLUMNS_MAX,
    GIFT_COUNTER_GRID_COLUMNS_MIN,
  );
  const pageSize = isPageSize(perPage) ? perPage : GIFT_COUNTER_DEFAULT_PER_PAGE;
  const rows = Math.ceil(wholeCount(visibleCount, pageSize) / columns);
  return rows === 1 ? 'row1' : rows === 2 ? 'row2' : 'row3';
}

function isPageSize(value: unknown): value is number {
  return isIntegerWithin(value, 1, GIFT_COUNTER_MAX_ITEMS);
}

/** The display settings of a counter that may be missing or old. */
export function resolveGiftCounterDisplay(gc: MaybeGiftCounter): GiftCounterDisplay {
  const defaults = defaultDisplay();
  const stored: StoredGiftCounterDisplay = isRecord(gc?.display) ? gc.display : {};
  const { showCount, layout, gridColumns, ...kept } = stored;
  const visibleCount = itemsOf(gc).filter((item) => item.visible !== false).length;
  return {
    ...defaults,
    ...kept,
    arrangement: isOneOf(GIFT_COUNTER_ARRANGEMENTS, kept.arrangement)
      ? kept.arrangement
      : giftCounterArrangementFromLegacy(layout, gridColumns, kept.perPage, visibleCount),
    countEnabled:
      typeof kept.countEnabled === 'boolean'
        ? kept.countEnabled
        : !(gc?.goalEnabled === false && showCount === false),
    paging: oneOf(GIFT_COUNTER_PAGINGS, kept.paging, defaults.paging),
    halo: oneOf(GIFT_COUNTER_HALOS, kept.halo, defaults.halo),
    giftMotion: oneOf(GIFT_COUNTER_GIFT_MOTIONS, kept.giftMotion, defaults.giftMotion),
    perPage: isPageSize(kept.perPage) ? kept.perPage : null,
  };
}

export function giftCounterAutoPerPage(arrangement: GiftCounterArrangement): number {
  return arrangement === 'row2' || arrangement === 'row3'
    ? GIFT_COUNTER_MAX_ITEMS
    : GIFT_COUNTER_ROW_AUTO_PER_PAGE;
}

export function giftCounterSlotsPerPage(
  display: Pick<GiftCounterDisplay, 'arrangement' | 'perPage'>,
): number {
  return display.perPage == null ? giftCounterAutoPerPage(display.arrangement) : wholeCount(display.perPage);
}

export const giftCounterArrangementRows = arrangementRows;

export function giftCounterLayoutShape(
  count: number,
  arrangement: GiftCounterArrangement,
): { columns: number; rows: number } {
  const slots = wholeCount(count);
  const mostRows = giftCounterArrangementRows(arrangement);
  if (mostRows === undefined) return { columns: 1, rows: slots };
  const columns = Math.ceil(slots / mostRows);
  return { columns, rows: Math.ceil(slots / columns) };
}

/** A stored widget scale: a whole percentage within the limits, else 100. */
export function widgetScalePercent(value: unknown): number {
  return isIntegerWithin(value, WIDGET_SCALE_MIN, WIDGET_SCALE_MAX) ? value : WIDGET_SCALE_DEFAULT;
}

export const giftCounterScalePercent = widgetScalePercent;
