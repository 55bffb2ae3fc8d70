import {
  type AttributionReassignEntry,
  type ConsoleVoteRow,
  type RecentGift,
  type SessionRankHost,
  UNCLASSIFIED_BUCKET_KEY,
} from '@kelvo/protocol';
import { type PkSideNames, pkHostLabel } from '../../../store/hosts/pkSideNames';
import { filterGifts } from '../../../store/room/giftRows';
import { localizeBucketLabel } from '../buckets';

/** The gifts that were moved, by the room server's id. */
export type Marks = ReadonlyMap<string, AttributionReassignEntry>;

export function marksOf(entries: readonly AttributionReassignEntry[] | undefined): Marks {
  return new Map(entries?.map((entry) => [entry.recordId, entry]));
}

export function markOf({ recordId }: RecentGift, marks: Marks): AttributionReassignEntry | undefined {
  return recordId ? marks.get(recordId) : undefined;
}

// ---------------------------------------------------------------- what is shown

/** Empty for all. */
export interface FeedFilter {
  /** A gift's name. */
  gift: string;
  viewer: string;
  /** A host's key. */
  host: string;
}

export type FeedRow = RecentGift | ConsoleVoteRow;

export const isGift = (row: FeedRow): row is RecentGift => 'diamonds' in row;

/** Gifts and votes in one list, newest first. */
export function feedOf(
  gifts: readonly RecentGift[],
  votes: readonly ConsoleVoteRow[],
  filter: FeedFilter,
  marks: Marks,
): readonly FeedRow[] {
  const { gift, viewer, host } = filter;
  const wanted = gift || viewer.trim() ? filterGifts(gifts, gift, viewer) : gifts;
  const shown = host ? wanted.filter((each) => effectiveHost(each, marks) === host) : wanted;
  return merged(shown, visibleVoteRows(votes, filter));
}

/** Votes know no gift and no host. */
function visibleVoteRows(
  votes: readonly ConsoleVoteRow[],
  { gift, host, viewer }: FeedFilter,
): readonly ConsoleVoteRow[] {
  if (gift || host) return [];
  const wanted = viewer.trim().toLowerCase();
  return wanted ? votes.filter(({ nickname }) => (nickname ?? '').toLowerCase().includes(wanted)) : votes;
}

function merged(gifts: readonly RecentGift[], votes: readonly ConsoleVoteRow[]): readonly FeedRow[] {
  if (votes.length === 0) return gifts;
  const rows: FeedRow[] = [];
  let next = 0;
  for (const gift of gifts) {
    for (let vote = votes[next]; vote && vote.ts > gift.ts; vote = votes[next]) {
      rows.push(vote);
      next += 1;
    }
    rows.push(gift);
  }
  return rows.concat(votes.slice(next));
}

// ---------------------------------------------------------------- whom gifts were for

/** The key of the host that a gift counts for now. */
function effectiveHost(gift: RecentGift, marks: Marks): string {
  const mark = markOf(gift, marks);
  const label = mark?.toLabel || gift.attributedTo;
  return mark?.toKey || gift.attributedHostKey || (label ? `name:${label}` : UNCLASSIFIED_BUCKET_KEY);
}

export function hostLabel(sideNames: PkSideNames, label: string, key?: string | null): string {
  return localizeBucketLabel(pkHostLabel(sideNames, label, key), key);
}

/** Everybody who has got a gift, and whether some gifts were nobody's. */
export function receiversIn(
  gifts: readonly RecentGift[],
  ranked: readonly SessionRankHost[],
  marks: Marks,
  sideNames: PkSideNames,
): { hosts: SessionRankHost[]; hasUnassigned: boolean } {
  const names = new Map(ranked.map(({ key, name }) => [key, hostLabel(sideNames, name, key)]));
  names.delete(UNCLASSIFIED_BUCKET_KEY);
  let hasUnassigned = false;
  for (const gift of gifts) {
    const key = effectiveHost(gift, marks);
    if (key === UNCLASSIFIED_BUCKET_KEY) hasUnassigned = true;
    else if (!names.has(key)) {
      names.set(key, hostLabel(sideNames, markOf(gift, marks)?.toLabel || gift.attributedTo || key, key));
    }
  }
  return { hosts: [...names].map(([key, name]) => ({ key, name })), hasUnassigned };
}
