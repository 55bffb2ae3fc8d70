import {
  type AccountLookupErrorKind,
  type AccountLookupStatus,
  type CommandPayload,
  ownValue,
} from '@kelvo/protocol';
import { colourAt } from './colours';
import type { Later } from './commands';
import { portraitOf } from './giftCatalogue';

/** TikTok accounts as the local rooms know them: every handle belongs to somebody, unless it begins like one of these. */
const FAILURES: Readonly<Record<string, AccountLookupErrorKind>> = {
  missing: 'notFound',
  nobody: 'notFound',
  private: 'restricted',
  busy: 'rateLimited',
  down: 'fetchFailed',
};
/** Whoever is not called as the handle says. */
const NICKNAMES: Readonly<Record<string, string>> = { 'dj.koko': 'DJ コーコー' };
/** A handle that begins so is never answered. */
const SILENT = 'slow';

const LOOK_UP_MS = 600;

export interface AccountFound {
  status: AccountLookupStatus;
  errorKind: AccountLookupErrorKind | null;
  nickname: string | null;
  avatarUrl: string | null;
  tiktokUserId: string | null;
}

export const LOOKING_UP: AccountFound = {
  status: 'loading',
  errorKind: null,
  nickname: null,
  avatarUrl: null,
  tiktokUserId: null,
};

const PROFILE_LINK = /^(?:https?:\/\/)?(?:[a-z0-9-]+\.)*tiktok\.com\/@([^/?#\s]+)(?:[/?#]\S*)?$/i;

/** The handle in a typed text or profile link; none when there is none. */
export function handleIn(text: unknown): string | undefined {
  if (typeof text !== 'string') return undefined;
  const trimmed = text.trim();
  const [, linked] = PROFILE_LINK.exec(trimmed) ?? [];
  const handle = (linked ?? trimmed.replace(/^@+/, '')).toLowerCase();
  return /^[a-z0-9_.]{1,64}$/.test(handle) ? handle : undefined;
}

/** Arranges the step that brings the answer; a silent account brings none. */
export function lookUpLater(handle: string, step: CommandPayload): Later[] {
  return handle.startsWith(SILENT) ? [] : [{ afterMs: LOOK_UP_MS, step }];
}

export function accountOf(handle: string): AccountFound {
  const failure = Object.entries(FAILURES).find(([beginning]) => handle.startsWith(beginning));
  if (failure) return { ...LOOKING_UP, status: 'error', errorKind: failure[1] };
  const number = numberOf(handle);
  return {
    status: 'ok',
    errorKind: null,
    nickname:
      ownValue(NICKNAMES, handle) ??
      handle.replace(/[._]+/g, ' ').replace(/\b[a-z]/g, (letter) => letter.toUpperCase()),
    avatarUrl: portraitOf(
      handle
        .replace(/[^a-z0-9]/g, '')
        .charAt(0)
        .toUpperCase(),
      colourAt(number),
    ),
    tiktokUserId: `68${String(number).padStart(10, '0')}`,
  };
}

/** A number that belongs to the handle alone, near enough. */
export function numberOf(handle: string): number {
  let number = 7;
  for (const character of handle) number = (number * 31 + character.charCodeAt(0)) % 4_000_000_007;
  return number;
}
