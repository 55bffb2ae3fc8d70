/** The session's gifts, votes and diamonds: from the room server's ledger, or from the gifts as they come in. */

import {
  type AttributionReassignEntry,
  type ConsoleGiftLedger,
  type ConsoleVoteRow,
  isConsoleGiftLedger,
  isConsoleVoteRow,
  isFiniteNumber,
  type KindPayload,
  RECENT_GIFTS_MAX,
  RECENT_VOTES_MAX,
  type RecentGift,
  textOr,
} from '@kelvo/protocol';
import type { RoundPhase } from './round';

export interface GiftDiamonds {
  session: number;
  round: number;
}

/** The part of the console's record that these rules keep. Rows are newest first. */
export interface GiftRecords {
  recentGifts: readonly RecentGift[];
  recentVotes: readonly ConsoleVoteRow[];
  giftDiamonds: GiftDiamonds;
  roundStartTs: number | null;
}

export const NO_DIAMONDS: GiftDiamonds = { session: 0, round: 0 };

// ---------------------------------------------------------------- the room server's ledger

const NULL_MEANS_ABSENT = [
  'recordId',
  'senderId',
  'attributedTo',
  'attributedHostKey',
  'attributedMemberId',
  'arenaScoreUnassigned',
  'outsideRound',
  'reassignedWithoutScore',
  'reassignClosed',
] as const satisfies readonly (keyof RecentGift)[];

export function rowForConsole(row: RecentGift): RecentGift {
  const shown = { ...row };
  for (const field of NULL_MEANS_ABSENT) {
    if (shown[field] === null) delete shown[field];
  }
  return shown;
}

/** A bad vote row is dropped alone. */
export function voteRows(rows: unknown): ConsoleVoteRow[] {
  return Array.isArray(rows) ? rows.filter(isConsoleVoteRow) : [];
}

const newestFirst = (a: { id: number }, b: { id: number }) => b.id - a.id;

/** Later rows replace earlier ones of the same id. */
function withUpserts<Row extends { id: number }>(
  base: readonly Row[],
  upserts: readonly Row[],
  max: number,
): readonly Row[] {
  if (upserts.length === 0) return base;
  const changed = new Map(upserts.map((row) => [row.id, row]));
  const latest = [...changed.values()].sort(newestFirst);
  // In a burst only new rows come, many times a second: the long list need not be searched for them.
  const areNew = latest.at(-1)!.id > (base[0]?.id ?? Number.NEGATIVE_INFINITY);
  const rows = areNew
    ? latest.concat(base)
    : [...latest, ...base.filter(({ id }) => !changed.has(id))].sort(newestFirst);
  rows.length = Math.min(rows.length, max);
  return rows;
}

/** What a message's ledger makes of the console's rows; null when it is missing, damaged or not newer. */
export function recoverConsoleGiftLedger(
  value: unknown,
  previous: ConsoleGiftLedger | null | undefined,
  recentGifts: readonly RecentGift[],
  snapshot: boolean,
  recentVotes: readonly ConsoleVoteRow[] = [],
): GiftRecords | null {
  if (!isConsoleGiftLedger(value)) return null;
  const { entries = [], upserts = [], voteEntries, voteUpserts } = value;
  const continues = !snapshot && value.sessionId === previous?.sessionId;
  if (continues && value.revision <= previous.revision) return null;
  const gifts = [...(snapshot ? entries : []), ...upserts].map(rowForConsole);
  const votes = [...(snapshot ? voteRows(voteEntries) : []), ...voteRows(voteUpserts)];
  return {
    recentGifts: withUpserts(continues ? recentGifts : [], gifts, RECENT_GIFTS_MAX),
    recentVotes: withUpserts(continues ? recentVotes : [], votes, RECENT_VOTES_MAX),
    giftDiamonds: { session: value.sessionDiamonds, round: value.roundDiamonds },
    roundStartTs: value.roundStartedAt,
  };
}

// ---------------------------------------------------------------- without a ledger

/** Counts and lists one "gift" effect. Only its kind is certain; a gift of unknown worth counts as none. */
export function withGiftEffect(
  records: Pick<GiftRecords, 'recentGifts' | 'giftDiamonds' | 'roundStartTs'>,
  effect: KindPayload,
  id: number,
  now: number,
): Pick<GiftRecords, 'recentGifts' | 'giftDiamonds'> {
  const { recentGifts, giftDiamonds, roundStartTs } = records;
  const gift = effect as Partial<RecentGift> & KindPayload;
  const diamonds = isFiniteNumber(gift.diamonds) && gift.diamonds >= 0 ? gift.diamonds : 0;
  const isInRound = roundStartTs !== null && now >= roundStartTs;
  const row: RecentGift = {
    id,
    ts: now,
    giftName: textOr(gift.giftName, ''),
    diamonds,
    nickname: textOr(effect.from, ''),
    recordId: gift.recordId ?? undefined,
    senderId: gift.senderId ?? undefined,
    attributedTo: gift.attributedTo ?? undefined,
    attributedHostKey: gift.attributedHostKey ?? undefined,
    attributedMemberId: gift.attributedMemberId,
    arenaScoreUnassigned: gift.arenaScoreUnassigned,
    outsideRound: gift.outsideRound,
  };
  return {
    recentGifts: [row, ...recentGifts.slice(0, RECENT_GIFTS_MAX - 1)],
    giftDiamonds: {
      session: giftDiamonds.session + diamonds,
      round: giftDiamonds.round + (isInRound ? diamonds : 0),
    },
  };
}

/** The totals after a message about the room: a new live room and a new round start from nothing. */
export function nextGiftDiamonds(
  totals: GiftDiamonds,
  previous: RoundPhase,
  next: RoundPhase,
  switchedRoom: boolean,
): GiftDiamonds {
  const startsAnew = next === 'idle' || (next === 'running' && previous !== 'running');
  return sameOrNew(totals, {
    session: switchedRoom ? 0 : totals.session,
    round: switchedRoom || startsAnew ? 0 : totals.round,
  });
}

/** Equal totals stay the same record, so that nothing is drawn anew for them. */
export function sameOrNew(totals: GiftDiamonds, next: GiftDiamonds): GiftDiamonds {
  return next.session === totals.session && next.round === totals.round ? totals : next;
}

// ---------------------------------------------------------------- re-attribution and search

/** The rows with the room's re-attributions applied. */
export function correctedRecentGifts(
  gifts: readonly RecentGift[],
  entries: readonly AttributionReassignEntry[],
): readonly RecentGift[] {
  if (gifts.length === 0 || entries.length === 0) return gifts;
  const byRecord = new Map(entries.map((entry) => [entry.recordId, entry]));
  return gifts.map((gift) => {
    const entry = gift.recordId ? byRecord.get(gift.recordId) : undefined;
    return entry ? reassigned(gift, entry) : gift;
  });
}

function reassigned(gift: RecentGift, entry: AttributionReassignEntry): RecentGift {
  const { arenaScoreUnassigned, ...row } = gift;
  row.attributedTo = entry.toLabel;
  row.attributedHostKey = entry.toKey ?? undefined;
  row.attributedMemberId = entry.toMemberId ?? entry.history?.at(-1)?.toMemberId ?? gift.attributedMemberId;
  if (arenaScoreUnassigned || gift.outsideRound) row.reassignedWithoutScore = true;
  if (!entry.automatic) row.reassignedFrom = entry.fromLabel;
  if (entry.history) row.reassignmentHistory = entry.history;
  return row;
}

/** The rows of one gift (of every gift without a name) whose sender's name holds the search text. */
export function filterGifts(
  gifts: readonly RecentGift[],
  giftName: string | null | undefined,
  search: string,
): RecentGift[] {
  const wanted = search.trim().toLowerCase();
  return gifts.filter(
    (gift) =>
      (!giftName || gift.giftName === giftName) && (gift.nickname ?? '').toLowerCase().includes(wanted),
  );
}
