import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { parseJson } from '../../services/jsonText';
import { rememberedHandle } from '../../services/lastConnectHandle';
import { machineRecord } from '../../services/machineRecord';
import { pageStorage } from '../../services/pageStorage';
import { list as listOf, shape } from '../../services/schema';
import { recordIn } from '../../services/storedRecord';
import { HOST_ROSTER_MAX, parseHandleInput } from './hostRoster';

/** The TikTok accounts that this machine remembers: live rooms once connected, and hosts once on the roster. */

export interface RecentAccount {
  handle: string;
  /** Milliseconds since the epoch. */
  lastConnectedAt: number;
  nickname?: string;
  avatarUrl?: string;
}

export interface AccountProfile {
  nickname?: string | null | undefined;
  avatarUrl?: string | null | undefined;
}

/** Newest first, each account once. */
export type RecentAccounts = readonly RecentAccount[];

// ---------------------------------------------------------------- changes of a list

/** What the profile does not tell stays as it was. A text that is no handle changes nothing. */
export function upsertRecentAccount(
  list: RecentAccounts,
  typed: string,
  now: number,
  profile: AccountProfile = {},
  longest = 8,
): RecentAccounts {
  const handle = rememberedHandle(typed);
  if (parseHandleInput(handle) !== handle) return list;
  const known = list.find((account) => account.handle === handle);
  const nickname = profile.nickname ?? known?.nickname;
  const avatarUrl = profile.avatarUrl ?? known?.avatarUrl;
  const account: RecentAccount = {
    handle,
    lastConnectedAt: now,
    ...(nickname !== undefined && { nickname }),
    ...(avatarUrl !== undefined && { avatarUrl }),
  };
  return [account, ...removeRecentAccount(list, handle)].slice(0, longest);
}

/** Keeps the order, and a nickname that is already there. */
export function refreshRecentAccountProfile(
  list: RecentAccounts,
  typed: string,
  { nickname, avatarUrl }: AccountProfile,
): RecentAccounts {
  const handle = rememberedHandle(typed);
  return list.map((account) =>
    account.handle === handle
      ? {
          ...account,
          ...(avatarUrl != null && { avatarUrl }),
          ...(!account.nickname && nickname && { nickname }),
        }
      : account,
  );
}

export function removeRecentAccount(list: RecentAccounts, typed: string): RecentAccounts {
  const handle = rememberedHandle(typed);
  return list.filter((account) => account.handle !== handle);
}

/** TikTok's links to pictures say themselves when they end, in seconds. */
export function isRecentAvatarStale(avatarUrl: string | null | undefined, now: number): boolean {
  if (!avatarUrl) return true;
  const [, expires] = /[?&]x-expires=(\d+)/.exec(avatarUrl) ?? [];
  return expires !== undefined && Number(expires) * 1000 <= now;
}

// ---------------------------------------------------------------- the lists of this machine

export interface AccountListStorage {
  read: () => Promise<unknown>;
  write: (list: RecentAccounts) => Promise<void>;
  clear: () => Promise<void>;
}

function machineStorage(key: string): AccountListStorage {
  const record = machineRecord(key);
  return {
    read: async () => parseJson(await record.read()),
    write: record.write,
    async clear() {
      pageStorage()?.removeItem(key);
      await record.write([]);
    },
  };
}

const ACCOUNTS = listOf(
  shape({ handle: 'string' }, { lastConnectedAt: 'number', nickname: 'string', avatarUrl: 'string' }),
);

const accountsIn = (stored: unknown) => recordIn<RecentAccounts>(stored, ACCOUNTS) ?? [];

export function createRecentAccountList(storage: AccountListStorage, longest: number, now = Date.now) {
  const shown = createStore<RecentAccounts>(() => []);
  let lastTurn = Promise.resolve(true);

  /** One change after the other, so that none is lost. The answer tells whether it is stored. */
  function inTurn(change: () => Promise<boolean>): Promise<boolean> {
    lastTurn = lastTurn.then(change);
    return lastTurn;
  }

  /** The views show a change even when it can't be stored. */
  function update(change: (list: RecentAccounts) => RecentAccounts): Promise<boolean> {
    return inTurn(async () => {
      const stored = await storage.read().then(accountsIn, warn);
      const next = change(stored || []);
      // A list that could not be read may well be there still: it must not be replaced.
      const isStored = stored !== false && (next === stored || (await succeeds(storage.write(next))));
      shown.setState(next, true);
      return isStored;
    });
  }

  function clear(): Promise<boolean> {
    return inTurn(async () => {
      const isCleared = await succeeds(storage.clear());
      shown.setState([], true);
      return isCleared;
    });
  }

  return {
    shown,
    load: () => update((list) => list),
    clear,
    record: (handle: string, profile?: AccountProfile) => {
      const at = now();
      return update((list) => upsertRecentAccount(list, handle, at, profile, longest));
    },
    /** The first one ends up newest. */
    recordMany: async (items: readonly { handle: string; profile: AccountProfile }[]) => {
      const at = now();
      if (items.length === 0) return;
      await update((list) =>
        items.reduceRight(
          (accounts, { handle, profile }) => upsertRecentAccount(accounts, handle, at, profile, longest),
          list,
        ),
      );
    },
    refreshProfile: (handle: string, profile: AccountProfile) =>
      update((list) => refreshRecentAccountProfile(list, handle, profile)),
    remove: (handle: string) => update((list) => removeRecentAccount(list, handle)),
  };
}

type RecentAccountList = ReturnType<typeof createRecentAccountList>;

function succeeds(work: Promise<void>): Promise<boolean> {
  return work.then(() => true, warn);
}

function warn(error: unknown): false {
  console.warn('Remembered accounts not read or stored', error);
  return false;
}

export const recentAccounts = createRecentAccountList(machineStorage('moonrail.recentAccounts'), 8);
export const recentHosts = createRecentAccountList(machineStorage('moonrail.recentHosts'), HOST_ROSTER_MAX);

/** The list as stored, from the moment when the view has asked for it. */
function useRecentAccountList(list: RecentAccountList): RecentAccounts {
  useEffect(() => void list.load(), [list]);
  return useStore(list.shown);
}

export const useRecentAccounts = () => useRecentAccountList(recentAccounts);
export const useRecentHosts = () => useRecentAccountList(recentHosts);

/** True when nothing is left of either list. */
export async function clearRecentAccountLists(): Promise<boolean> {
  const cleared = await Promise.all([recentAccounts.clear(), recentHosts.clear()]);
  return cleared.every(Boolean);
}
