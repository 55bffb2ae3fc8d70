import type { JsonRecord } from '../room/values';
import { MEMBER_BOARD_BAKED_STYLE_IDS } from './memberBoard';

/** The rank merged across several live rooms, with a board of people and a board of teams. */

/** The deepest rank that a merged board shows. */
export const MERGE_RANK_MAX_RANK = 50;
/** Length of the invite code that joins a room to a merge. */
export const MERGE_RANK_CODE_LENGTH = 6;

export const MERGE_RANK_STYLE_IDS = MEMBER_BOARD_BAKED_STYLE_IDS;
export type MergeRankStyleId = (typeof MERGE_RANK_STYLE_IDS)[number];
export const DEFAULT_MERGE_RANK_STYLE: MergeRankStyleId = 'classic';

export interface MergeRankBoardConfig {
  /** Null for the default title. */
  title: string | null;
  rankFrom: number;
  rankTo: number;
  includeManualAdjust: boolean;
}

export interface MergeRankConfig {
  personal: MergeRankBoardConfig;
  team: MergeRankBoardConfig;
  /** Whose avatar a row shows: the host's or the room's. */
  avatarMode: 'member' | 'room';
  includeManualAdjust: boolean;
  /** Whether gifts count that reach a room through its own console's collector. */
  includeForwarded: boolean;
  /** "vertical" fills a column first, "horizontal" a row. */
  layout: 'vertical' | 'horizontal';
  /** Most rows of one column. */
  autoColumnLimit: number;
  style: MergeRankStyleId;
}

export interface MergeRankState {
  /** "none" while the room is in no merge. */
  role: string;
  self: JsonRecord | null;
  /** The invite code. */
  code: string | null;
  hostRoom: string | null;
  hostName: string | null;
  members: JsonRecord[];
  config: MergeRankConfig;
  personal: JsonRecord[];
  teams: JsonRecord[];
  updatedAt: number | null;
  lastActivityAt: number | null;
  blockedRooms: JsonRecord[];
}

function defaultBoardConfig(): MergeRankBoardConfig {
  return { title: null, rankFrom: 1, rankTo: 10, includeManualAdjust: true };
}

export function defaultMergeRankConfig(): MergeRankConfig {
  return {
    personal: defaultBoardConfig(),
    team: defaultBoardConfig(),
    avatarMode: 'member',
    includeManualAdjust: true,
    includeForwarded: false,
    layout: 'vertical',
    autoColumnLimit: 20,
    style: DEFAULT_MERGE_RANK_STYLE,
  };
}

export function emptyMergeRank(): MergeRankState {
  return {
    role: 'none',
    self: null,
    code: null,
    hostRoom: null,
    hostName: null,
    members: [],
    config: defaultMergeRankConfig(),
    personal: [],
    teams: [],
    updatedAt: null,
    lastActivityAt: null,
    blockedRooms: [],
  };
}
