import type { HostRosterEntry } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { rememberedHandle } from '../../services/lastConnectHandle';
import { useConsole } from '../../store/console';
import { type AccountProfile, recentHosts } from '../../store/hosts/recentAccounts';

/** The hosts that are new or look different since the last time; `seen` remembers them by their handles. */
export function changedHosts(entries: readonly HostRosterEntry[], seen: Map<string, string>) {
  return entries.flatMap((entry): { handle: string; profile: AccountProfile }[] => {
    const handle = rememberedHandle(entry.handle ?? '');
    const nickname = entry.nickname || entry.resolvedNickname || undefined;
    const avatarUrl = entry.avatarUrl || undefined;
    const signature = `${nickname ?? ''}|${avatarUrl ?? ''}`;
    if (!handle || seen.get(handle) === signature) return [];
    seen.set(handle, signature);
    return [{ handle, profile: { nickname, avatarUrl } }];
  });
}

/** Remembers on this machine who was on the roster. */
export function useRecentHostSync() {
  const entries = useConsole(({ state }) => state.hostLibrary?.entries);
  const seen = useRef(new Map<string, string>());
  useEffect(() => {
    if (entries) void recentHosts.recordMany(changedHosts(entries, seen.current));
  }, [entries]);
}
