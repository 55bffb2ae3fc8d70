import { isBlockVisible } from '../looks/textSlots';
import { type DesignSize, WIDGET_DESIGN_SIZE } from '../looks/widgetSizes';
import { isOneOf, wholeCount } from '../room/values';
import {
  WARMUP_TRACKS,
  type WarmupGrouping,
  type WarmupShape,
  type WarmupState,
  type WarmupTrack,
} from './warmupGoals';

/** Which warmup tracks a board shows, which overlay links they have and how large the board is. */

type MaybeWarmup = WarmupState | null | undefined;
type HiddenBlocks = readonly string[] | null | undefined;

/** The gift and follow tracks of a record may be there without being in use: their target tells. */
const TRACKS_WITH_REQUIRED_TARGET: readonly WarmupTrack[] = ['gift', 'follow'];

export function warmupVisibleTracks(warmup: MaybeWarmup, hiddenBlocks: HiddenBlocks): WarmupTrack[] {
  return WARMUP_TRACKS.filter((name) => {
    const track = warmup?.[name];
    if (!track || !isBlockVisible(hiddenBlocks, `warmup.${name}`)) return false;
    return !TRACKS_WITH_REQUIRED_TARGET.includes(name) || (track.target ?? 0) > 0;
  });
}

/** The tracks that the board draws. */
export const warmupBoardTracks = warmupVisibleTracks;

/** A circle only when every track is one, hidden tracks included. */
export function warmupPageShape(warmup: MaybeWarmup): WarmupShape {
  const tracks = WARMUP_TRACKS.flatMap((name) => warmup?.[name] ?? []);
  return tracks.length > 0 && tracks.every((track) => track.shape === 'circle') ? 'circle' : 'panel';
}

export function warmupBoardShape(warmup: MaybeWarmup, extrasEnabled: boolean): WarmupShape {
  return extrasEnabled ? warmupPageShape(warmup) : 'panel';
}

export function warmupGroupingOf(warmup: MaybeWarmup): WarmupGrouping {
  return warmup?.grouping === 'separate' ? 'separate' : 'combined';
}

/** One entry for each overlay link: the track that it shows, or null for the whole board. */
export function warmupLinkTracks(warmup: MaybeWarmup, hiddenBlocks: HiddenBlocks): (WarmupTrack | null)[] {
  const tracks = warmupGroupingOf(warmup) === 'separate' ? warmupVisibleTracks(warmup, hiddenBlocks) : [];
  return tracks.length > 0 ? tracks : [null];
}

/** How many tracks a layout counts with. */
const trackCount = (cards: number) => wholeCount(cards, WARMUP_TRACKS.length);

export function warmupGridShape(cards: number): { columns: number; rows: number } {
  const tracks = trackCount(cards);
  return { columns: Math.min(2, tracks), rows: Math.ceil(tracks / 2) };
}

/** A grid of one or two tracks is really a column or a row. */
export function warmupEffectiveLayout(layout: string | null | undefined, cards: number): string {
  if (layout !== 'grid') return layout ?? 'column';
  const { columns, rows } = warmupGridShape(cards);
  if (columns === 1) return 'column';
  return rows === 1 ? 'row' : 'grid';
}

/** Columns and rows of a board whose tracks all take a cell of the same size. */
function cellShape(layout: string | null | undefined, cards: number): { columns: number; rows: number } {
  if (layout === 'grid') return warmupGridShape(cards);
  return layout === 'row' ? { columns: trackCount(cards), rows: 1 } : { columns: 1, rows: trackCount(cards) };
}

/** A row of up to two panel cards; the widget's design size is a column of up to two. */
export const WARMUP_ROW_DESIGN_SIZE: DesignSize = [480, 200];
/** One circle track. */
export const WARMUP_CIRCLE_DESIGN_SIZE: DesignSize = [260, 260];
/** What each panel card beyond the second adds to a column's height and a row's width. */
export const WARMUP_EXTRA_CARD_STEP = { column: 134, row: 232 } as const;

/** The styles that draw every panel track in a frame of its own. */
export const WARMUP_FRAMED_PANEL_STYLES = ['arena_standby', 'night_market', 'royal_velvet'] as const;
export const WARMUP_FRAMED_CELL_SIZE: DesignSize = [252, 193];
export const WARMUP_FRAMED_GAP = 12;
/** Around the whole group of frames. */
export const WARMUP_FRAMED_SAFE_PAD = 4;

export function warmupFramesEachTrack(style: string | null | undefined): boolean {
  return isOneOf(WARMUP_FRAMED_PANEL_STYLES, style);
}

export function warmupFramedDesignSize(layout: string | null | undefined, cards: number): DesignSize {
  const { columns, rows } = cellShape(layout, cards);
  const [width, height] = WARMUP_FRAMED_CELL_SIZE;
  const side = (count: number, length: number) =>
    count * length + (count - 1) * WARMUP_FRAMED_GAP + 2 * WARMUP_FRAMED_SAFE_PAD;
  return [side(columns, width), side(rows, height)];
}

function warmupPanelDesignSize(layout: string, cards: number): DesignSize {
  const [rowWidth, rowHeight] = WARMUP_ROW_DESIGN_SIZE;
  const extraCards = Math.max(0, trackCount(cards) - 2);
  if (layout === 'grid') return [rowWidth, rowHeight + WARMUP_EXTRA_CARD_STEP.column];
  if (layout === 'row') return [rowWidth + extraCards * WARMUP_EXTRA_CARD_STEP.row, rowHeight];
  const [width, height] = WIDGET_DESIGN_SIZE.warmup;
  return [width, height + extraCards * WARMUP_EXTRA_CARD_STEP.column];
}

/** `cards` is the number of tracks on the board. */
export function warmupDesignSize(
  layout: string | null | undefined,
  cards = 2,
  shape: string = 'panel',
  framedPanels = false,
): DesignSize {
  if (shape === 'circle') {
    const { columns, rows } = cellShape(layout, cards);
    const [width, height] = WARMUP_CIRCLE_DESIGN_SIZE;
    return [columns * width, rows * height];
  }
  if (shape === 'panel' && framedPanels && cards >= 2) return warmupFramedDesignSize(layout, cards);
  return warmupPanelDesignSize(warmupEffectiveLayout(layout, cards), cards);
}
