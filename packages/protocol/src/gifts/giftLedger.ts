import { isOneOf, isRecord, type JsonRecord } from '../room/values';

/** Most gift rows in one list of the ledger, and most gift rows that the console keeps. */
export const RECENT_GIFTS_MAX = 500;
/** Most vote rows that the console keeps. */
export const RECENT_VOTES_MAX = 500;

export const VOTE_SOURCES = ['comment', 'like', 'join'] as const;
export type VoteSource = (typeof VOTE_SOURCES)[number];

/** One re-attribution of a gift from one member to another. */
export interface ReassignmentMark {
  atMs: number;
  operator: string;
  fromMemberId: string;
  fromLabel: string;
  toMemberId: string;
  toLabel: string;
}

/** One gift of the session. */
export interface RecentGift {
  /** Grows with every row: the newest gift has the highest id. */
  id: number;
  /** Server time of the gift. */
  ts: number;
  diamonds: number;
  giftName: string;
  giftId?: string | null;
  nickname?: string | null;
  /** The server's own id of the gift, by which it can be re-attributed. */
  recordId?: string | null;
  /** The sender's TikTok id. */
  senderId?: string | null;
  /** Whom the gift scored for: label, host key and member id. */
  attributedTo?: string | null;
  attributedHostKey?: string | null;
  attributedMemberId?: string | null;
  /** Where a re-attributed gift scored before. */
  reassignedFrom?: string | null;
  /** No host was chosen for the gift, so it scored nothing. */
  arenaScoreUnassigned?: true | null;
  /** The gift came outside a round and was not scored. */
  outsideRound?: true | null;
  /** The gift was re-attributed without moving score. */
  reassignedWithoutScore?: true | null;
  /** The gift can no longer be re-attributed. */
  reassignClosed?: true | null;
  reassignmentHistory?: ReassignmentMark[];
}

/** One vote of the session. It never has `diamonds`, which tells it from a gift. */
export interface ConsoleVoteRow {
  id: number;
  /** Server time of the vote. */
  ts: number;
  votes: number;
  source: VoteSource;
  /** Shown name of what was voted for. */
  target: string;
  targetKey: string;
  nickname?: string | null;
  senderId?: string | null;
}

/** The room server's projection of the session's gifts and votes, sent beside the room state. */
export interface ConsoleGiftLedger {
  /** A new id starts a new ledger. */
  sessionId: string;
  /** Grows with every change of the session's ledger. */
  revision: number;
  roundId: string | null;
  /** Server time at which the round started. */
  roundStartedAt: number | null;
  sessionDiamonds: number;
  roundDiamonds: number;
  historyComplete: boolean;
  /** All rows of the session, in snapshots. */
  entries?: RecentGift[];
  /** Rows added or changed since the last revision, in patches. */
  upserts?: RecentGift[];
  /** Not checked with the ledger: filter the rows with `isConsoleVoteRow`. */
  voteEntries?: ConsoleVoteRow[];
  voteUpserts?: ConsoleVoteRow[];
}

const GIFT_NUMBERS = ['id', 'ts', 'diamonds'] as const satisfies readonly (keyof RecentGift)[];
const GIFT_TEXTS = [
  'giftId',
  'nickname',
  'recordId',
  'senderId',
  'attributedTo',
  'attributedHostKey',
  'attributedMemberId',
  'reassignedFrom',
] as const satisfies readonly (keyof RecentGift)[];
const GIFT_FLAGS = [
  'arenaScoreUnassigned',
  'outsideRound',
  'reassignedWithoutScore',
  'reassignClosed',
] as const satisfies readonly (keyof RecentGift)[];
const MARK_TEXTS = [
  'operator',
  'fromMemberId',
  'fromLabel',
  'toMemberId',
  'toLabel',
] as const satisfies readonly (keyof ReassignmentMark)[];

const isText = (value: unknown) => typeof value === 'string';
const isNatural = (value: unknown) => Number.isSafeInteger(value) && (value as number) >= 0;
const isMissing = (value: unknown) => value === undefined || value === null;
const isTextOrMissing = (value: unknown) => isMissing(value) || isText(value);
const isTrueOrMissing = (value: unknown) => isMissing(value) || value === true;

function everyField(row: JsonRecord, names: readonly string[], test: (value: unknown) => boolean): boolean {
  return names.every((name) => test(row[name]));
}

function isReassignmentMark(mark: unknown): boolean {
  return isRecord(mark) && isNatural(mark.atMs) && everyField(mark, MARK_TEXTS, isText);
}

function isGiftRow(row: unknown): boolean {
  if (!isRecord(row)) return false;
  const history = row.reassignmentHistory;
  return (
    everyField(row, GIFT_NUMBERS, isNatural) &&
    isText(row.giftName) &&
    everyField(row, GIFT_TEXTS, isTextOrMissing) &&
    everyField(row, GIFT_FLAGS, isTrueOrMissing) &&
    (history === undefined || (Array.isArray(history) && history.every(isReassignmentMark)))
  );
}

function isGiftListOrAbsent(rows: unknown): boolean {
  return (
    rows === undefined || (Array.isArray(rows) && rows.length <= RECENT_GIFTS_MAX && rows.every(isGiftRow))
  );
}

/** Whether a ledger may be used at all. One bad gift row spoils it; vote rows are judged one by one. */
export function isConsoleGiftLedger(value: unknown): value is ConsoleGiftLedger {
  return (
    isRecord(value) &&
    isText(value.sessionId) &&
    isNatural(value.revision) &&
    (value.roundId === null || isText(value.roundId)) &&
    (value.roundStartedAt === null || isNatural(value.roundStartedAt)) &&
    isNatural(value.sessionDiamonds) &&
    isNatural(value.roundDiamonds) &&
    typeof value.historyComplete === 'boolean' &&
    isGiftListOrAbsent(value.entries) &&
    isGiftListOrAbsent(value.upserts)
  );
}

export function isConsoleVoteRow(row: unknown): row is ConsoleVoteRow {
  return (
    isRecord(row) &&
    everyField(row, ['id', 'ts', 'votes'], isNatural) &&
    isOneOf(VOTE_SOURCES, row.source) &&
    everyField(row, ['target', 'targetKey'], isText) &&
    !Object.hasOwn(row, 'diamonds') &&
    everyField(row, ['nickname', 'senderId'], isTextOrMissing)
  );
}
