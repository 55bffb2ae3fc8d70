import type { PkSideLetter } from '../games/games';

/** How far the room server is with finding an account on TikTok. */
export type AccountLookupStatus = 'loading' | 'ok' | 'error';

/** Why an account was not found; a newer server may name others. */
export type AccountLookupErrorKind = 'notFound' | 'restricted' | 'fetchFailed' | 'rateLimited';

/** Two handles name the same account when their keys are equal; an empty key names none. */
export const accountKey = (handle: string | null | undefined): string =>
  (handle ?? '').trim().replace(/^@+/, '').toLowerCase();

/** One host of the roster. */
export interface HostRosterEntry {
  id: string;
  /** The TikTok handle as stored; older entries may hold capitals. */
  handle: string;
  /** The streamer's own name for the host. */
  nickname?: string | null;
  /** The nickname found on TikTok. */
  resolvedNickname?: string | null;
  avatarUrl?: string | null;
  status?: AccountLookupStatus;
  errorKind?: string | null;
  /** Missing until the account was found. */
  tiktokUserId?: string | null;
  /** At most one host holds a given gift. */
  signatureGiftId?: string | null;
  updatedAt?: number | null;
}

/** The answer to the last handle lookup of any view: there is one per room. */
export interface HostLookupPreview {
  handle: string;
  status: AccountLookupStatus;
  nickname?: string | null;
  avatarUrl?: string | null;
  errorKind?: string | null;
}

/** Someone outside the roster who received gifts in the live room. */
export interface HostCandidate {
  /** TikTok user id, by which the candidate is dismissed. */
  userId: string;
  handle: string;
  nickname?: string | null;
  avatarUrl?: string | null;
}

export type BulkSkipReason = 'invalid' | 'duplicate' | 'duplicateInBatch' | 'full';

/** A line of a pasted list that gave no host. */
export interface BulkSkip {
  /** Number of the line in the pasted text, from 1. */
  line: number;
  /** The start of the line as typed. */
  input: string;
  handle?: string;
  reason: BulkSkipReason;
}

export interface BulkAddResult {
  /** Differs with every result, so that a view knows its own from an older one. */
  at: number | string;
  added: unknown[];
  skipped: BulkSkip[];
}

export interface HostLibraryState {
  /** The roster. Its order fills the seats of the games. */
  entries: HostRosterEntry[];
  preview?: HostLookupPreview | null;
  candidates: HostCandidate[];
  /** Missing until the first bulk add. */
  bulkResult?: BulkAddResult | null;
}

/** The TikTok host placed on a side. */
export interface HostProfile {
  slot: PkSideLetter;
  handle: string;
  nickname?: string | null;
  avatarUrl?: string | null;
  status?: AccountLookupStatus;
  updatedAt?: number | null;
}

export interface HostProfilesState {
  profiles: HostProfile[];
}

/**
 * The name to show for a side: the host's nickname; the bare handle only when the account was not found, so that a
 * pending lookup does not flash the handle; else the fallback.
 */
export function pkSideDisplayName(
  profiles: readonly Pick<HostProfile, 'slot' | 'handle' | 'nickname' | 'status'>[],
  side: string,
  fallback: string,
): string {
  const profile = profiles.find(({ slot }) => slot === side);
  const nickname = profile?.nickname?.trim();
  if (nickname) return nickname;
  const handle = profile?.status === 'error' ? profile.handle.trim().replace(/^@+/, '') : '';
  return handle || fallback;
}
