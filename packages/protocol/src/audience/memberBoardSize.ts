/*
 * Computes the canvas of the member board from its layout and style alone, so members joining or
 * leaving never resize it. The layout gives a column width and a grid shape; these and the header
 * height make up the card, and the outer margin is added last. A board drawn as the plain list
 * skips all this and takes the widget's fixed size.
 */
import { SEASONAL_STYLE_IDS } from '../looks/seasonalStyles';
import { type DesignSize, WIDGET_DESIGN_SIZE } from '../looks/widgetSizes';
import { clamp, isOneOf } from '../room/values';
import { type MemberBoardLayout, memberBoardRendersGrid, resolveMemberBoardLayout } from './memberBoard';

/** The canvas of the member board when it is drawn as a grid of cells. */

export const MEMBER_BOARD_GRID = {
  /** Outside the card. */
  margin: 20,
  /** Inside the card, on all four sides. */
  pad: 16,
  headerH: 30,
  headerGap: 12,
  rowGap: 4,
  colGap: 10,
  /** Row height and avatar width by avatar size. */
  rowH: { large: 40, small: 30, none: 26 },
  avatar: { large: 30, small: 20, none: 0 },
  /** A cell's margin left and right, and the gap between its parts. */
  cellPadX: 8,
  cellGap: 6,
  rankW: 30,
  nameW: 120,
  scoreW: 64,
} as const;

/** The styles that crown a grid of several columns with a crest. */
export const MEMBER_BOARD_CREST_STYLE_IDS = SEASONAL_STYLE_IDS;
/**
 * Takes the place of the normal header height and is not added to it.
 */
export const MEMBER_BOARD_CREST_HEADER_H = 70;

type MaybeLayout = Partial<MemberBoardLayout> | null | undefined;

/**
 * Each visible part brings its own leading gap, so a hidden part leaves no hole. With everything
 * shown and large avatars: 16 + 30 + 36 + 126 + 70 = 278.
 */
export function memberBoardGridColumnWidth(layout: MaybeLayout): number {
  const { avatar, showName, showScore } = resolveMemberBoardLayout(layout);
  const { cellPadX, cellGap, rankW, nameW, scoreW, avatar: avatarW } = MEMBER_BOARD_GRID;
  return (
    2 * cellPadX +
    rankW +
    (avatar === 'none' ? 0 : cellGap + avatarW[avatar]) +
    (showName ? cellGap + nameW : 0) +
    (showScore ? cellGap + scoreW : 0)
  );
}

export function memberBoardGridShape(layout: MaybeLayout): { columns: number; rows: number } {
  const { columns, perColumn, fill, rangeFrom, rangeTo } = resolveMemberBoardLayout(layout);
  // At least one rank remains even for a reversed range, which keeps the divisor below from being
  // zero.
  const ranks = clamp(rangeTo - rangeFrom + 1, 1, columns * perColumn);
  if (fill === 'row') {
    // Two ranks in a layout of three columns make a board two columns wide, without an empty
    // third.
    const filledColumns = Math.min(columns, ranks);
    return { columns: filledColumns, rows: Math.ceil(ranks / filledColumns) };
  }
  return { columns: Math.ceil(ranks / perColumn), rows: Math.min(perColumn, ranks) };
}

export function memberBoardGridHeaderH(layout: MaybeLayout, style?: string | null): number {
  const hasCrest = isOneOf(MEMBER_BOARD_CREST_STYLE_IDS, style) && memberBoardGridShape(layout).columns > 1;
  return hasCrest ? MEMBER_BOARD_CREST_HEADER_H : MEMBER_BOARD_GRID.headerH;
}

/**
 * Gaps lie only between cells, hence one fewer than columns or rows. Ten large rows under the
 * normal header are 32 + 30 + 12 + 400 + 36 = 510 high.
 */
export function memberBoardGridCardSize(layout: MaybeLayout, style?: string | null): DesignSize {
  const { pad, headerGap, rowGap, colGap, rowH } = MEMBER_BOARD_GRID;
  const { columns, rows } = memberBoardGridShape(layout);
  const { avatar } = resolveMemberBoardLayout(layout);
  return [
    2 * pad + columns * memberBoardGridColumnWidth(layout) + (columns - 1) * colGap,
    2 * pad + memberBoardGridHeaderH(layout, style) + headerGap + rows * rowH[avatar] + (rows - 1) * rowGap,
  ];
}

export function memberBoardDesignSize(
  layout: MaybeLayout,
  { style, memberCount }: { style?: string | null; memberCount?: number } = {},
): DesignSize {
  if (!memberBoardRendersGrid(layout, style, memberCount)) return WIDGET_DESIGN_SIZE.memberBoard;
  const [width, height] = memberBoardGridCardSize(layout, style);
  return [width + 2 * MEMBER_BOARD_GRID.margin, height + 2 * MEMBER_BOARD_GRID.margin];
}
