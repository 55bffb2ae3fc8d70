import { useEffect, useState } from 'react';
import { isRecentAvatarStale, type RecentAccounts, recentHosts } from '../../../store/hosts/recentAccounts';
import { useLiveLookup } from './liveLookup';

/**
 * Looks up, one after the other, the remembered hosts whose pictures have ended, and forgets those whose account is
 * gone. Each is tried once while the view is open; when TikTok doesn't answer, no more are.
 */
export function useRecentHostAvatarRefresh(accounts: RecentAccounts, isEnabled: boolean) {
  const [tried, setTried] = useState<ReadonlySet<string>>(new Set());
  const [isHalted, setHalted] = useState(false);
  const next =
    isEnabled && !isHalted
      ? accounts.find(
          ({ handle, avatarUrl }) => !tried.has(handle) && isRecentAvatarStale(avatarUrl, Date.now()),
        )
      : undefined;
  const found = useLiveLookup(next?.handle ?? '', 0);

  useEffect(() => {
    if (!found) return;
    const { handle, status, errorKind } = found;
    setTried((before) => new Set(before).add(handle));
    if (status === 'ok') void recentHosts.refreshProfile(handle, found);
    else if (errorKind === 'notFound') void recentHosts.remove(handle);
    else setHalted(true);
  }, [found]);
}
