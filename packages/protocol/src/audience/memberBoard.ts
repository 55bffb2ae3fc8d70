import { SEASONAL_STYLE_IDS } from '../looks/seasonalStyles';
import { clamp, isOneOf } from '../room/values';

/** The member board: its styles, its layout and how many members the layout shows. */

export const MEMBER_BOARD_BAKED_STYLE_IDS = [
  'classic',
  'glass_royal',
  'violet_galaxy',
  'neon_esports',
  'ornate_gold',
  'cute_pop',
  'minimal_lux',
  'cyber_hud',
  'jade_oriental',
  ...SEASONAL_STYLE_IDS,
] as const;

/** The colourways, which the style picker labels from a table of their own. */
export const MEMBER_BOARD_KIV_STYLE_IDS = [
  'amber_glow',
  'pearl_ribbon',
  'glacier_blue',
  'jade_green',
  'midnight_violet',
  'wine_red',
  'ink_gold',
  'coral_orange',
] as const;
export type MemberBoardKivStyleId = (typeof MEMBER_BOARD_KIV_STYLE_IDS)[number];

export const MEMBER_BOARD_STYLE_IDS = [
  ...MEMBER_BOARD_BAKED_STYLE_IDS,
  ...MEMBER_BOARD_KIV_STYLE_IDS,
] as const;
export type MemberBoardStyleId = (typeof MEMBER_BOARD_STYLE_IDS)[number];
export const DEFAULT_MEMBER_BOARD_STYLE: MemberBoardStyleId = 'classic';

export const MEMBER_BOARD_MAX_MEMBERS = 100;
export const MEMBER_BOARD_MAX_COLUMNS = 4;
export const MEMBER_BOARD_MAX_PER_COLUMN = 25;
/** A layout with room for more members than this cannot have large avatars. */
export const MEMBER_BOARD_LARGE_AVATAR_MAX = 50;

export interface MemberBoardLayout {
  columns: number;
  /** Rows of one column. */
  perColumn: number;
  /** What is filled first. */
  fill: 'column' | 'row';
  avatar: 'none' | 'small' | 'large';
  showName: boolean;
  showScore: boolean;
  /** The ranks shown. */
  rangeFrom: number;
  rangeTo: number;
}

export const DEFAULT_MEMBER_BOARD_LAYOUT: Readonly<MemberBoardLayout> = {
  columns: 1,
  perColumn: 10,
  fill: 'column',
  avatar: 'large',
  showName: true,
  showScore: true,
  rangeFrom: 1,
  rangeTo: MEMBER_BOARD_MAX_MEMBERS,
};

export interface MemberBoardMember {
  id: string;
  name: string;
  avatar?: string | null;
  score: number;
  /** The roster entry that the member came from. */
  hostId?: string | null;
  /** True once the link to that entry was switched off. */
  rosterLinkDisabled?: boolean;
}

/** What a member's score counts. */
export type MemberBoardSource = 'diamonds' | 'points';

/** A line drawn across the board at a rank or a score. */
export interface EliminationLine {
  enabled: boolean;
  judgment: 'rank' | 'score';
  rank: number;
  score: number;
  /** Empty for the overlay's own label. */
  label: string;
  /** Shades the zone below the line. */
  danger: boolean;
}

const DEFAULT_ELIMINATION_LINE: Readonly<EliminationLine> = {
  enabled: false,
  judgment: 'rank',
  rank: 10,
  score: 10_000,
  label: '',
  danger: true,
};

export interface MemberBoardState {
  title: string;
  titleCustom?: boolean;
  members: MemberBoardMember[];
  currentMemberId: string | null;
  roundActive: boolean;
  style: MemberBoardStyleId;
  /** Missing means diamonds. */
  source?: MemberBoardSource;
  layout?: Partial<MemberBoardLayout> | null;
  eliminationLine?: Partial<EliminationLine> | null;
  /** An earlier session that the streamer may continue or dismiss. */
  lastSession?: { source?: MemberBoardSource } | null;
}

type MaybeLayout = Partial<MemberBoardLayout> | null | undefined;

export function isKivMemberBoardStyle(style: unknown): style is MemberBoardKivStyleId {
  return isOneOf(MEMBER_BOARD_KIV_STYLE_IDS, style);
}

/** Stored fields are used as they are: the panel keeps them in range. */
export function resolveMemberBoardLayout(layout: MaybeLayout): MemberBoardLayout {
  return { ...DEFAULT_MEMBER_BOARD_LAYOUT, ...layout };
}

export function resolveEliminationLine(line: Partial<EliminationLine> | null | undefined): EliminationLine {
  return { ...DEFAULT_ELIMINATION_LINE, ...line };
}

/** Whether the layout needs cells in place of the plain list of ten. */
export function memberBoardUsesGrid(layout: MaybeLayout): boolean {
  const { columns, perColumn, avatar, showName, showScore } = resolveMemberBoardLayout(layout);
  return (
    columns > 1 ||
    perColumn > DEFAULT_MEMBER_BOARD_LAYOUT.perColumn ||
    avatar !== 'large' ||
    !showName ||
    !showScore
  );
}

/**
 * Whether the board is drawn as a grid: for its layout, or because its style knows no plain list. The number of
 * members plays no part, so that a growing board keeps its canvas.
 */
export function memberBoardRendersGrid(
  layout: MaybeLayout,
  style?: string | null,
  _memberCount?: number,
): boolean {
  return (
    memberBoardUsesGrid(layout) ||
    (style !== DEFAULT_MEMBER_BOARD_STYLE && isOneOf(MEMBER_BOARD_STYLE_IDS, style))
  );
}

export function memberBoardVisibleCount(memberCount: number, layout: MaybeLayout): number {
  const { columns, perColumn, rangeFrom, rangeTo } = resolveMemberBoardLayout(layout);
  const inRange = Math.max(0, Math.min(memberCount, rangeTo) - (rangeFrom - 1));
  return Math.min(inRange, columns * perColumn);
}

/** The last rank that the layout has room for. */
export function memberBoardEffectiveRangeTo(layout: MaybeLayout): number {
  const { columns, perColumn, rangeFrom, rangeTo } = resolveMemberBoardLayout(layout);
  return Math.min(rangeTo, rangeFrom - 1 + columns * perColumn);
}

/** Rows drawn on a board without members. */
export function memberBoardPlaceholderRows(layout: MaybeLayout): number {
  return clamp(memberBoardEffectiveRangeTo(layout), 1, MEMBER_BOARD_MAX_MEMBERS);
}

export function memberBoardPreviewMemberCount(memberCount: number, layout: MaybeLayout): number {
  return memberCount > 0 ? memberCount : memberBoardPlaceholderRows(layout);
}
