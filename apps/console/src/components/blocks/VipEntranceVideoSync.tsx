import { vipEntrancePlayableVideo } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect } from 'react';
import { useConsole } from '../../store/console';
import {
  nextRefreshDelayMs,
  RETRY_MS,
  syncEntranceVideos,
  useEntranceVideos,
  vipFansOf,
} from '../../store/tools/entranceVideos';

/**
 * Keeps the addresses of the VIP fans' videos fresh while the console is connected. It draws nothing; the console's
 * root places it once.
 */
export function VipEntranceVideoSync() {
  const isOpen = useConsole(({ status }) => status === 'open');
  const fans = useConsole(({ state }) => vipFansOf(state));
  const settledAt = useEntranceVideos((library) => library.settledAt);
  const error = useEntranceVideos((library) => library.error);
  const isNeeded = isOpen && fans.some(({ video }) => video);
  const needsUrl = fans.some(({ video }) => video && !vipEntrancePlayableVideo(video, serverNow()));

  // biome-ignore lint/correctness/useExhaustiveDependencies: an address that ran out calls for a new listing.
  useEffect(() => {
    if (isNeeded) void syncEntranceVideos();
  }, [isNeeded, needsUrl]);

  // Every listing changes `settledAt` and so plans the next one.
  useEffect(() => {
    if (!isNeeded || settledAt === null) return;
    const fansNow = vipFansOf(useConsole.getState().state);
    const delay = error
      ? RETRY_MS
      : nextRefreshDelayMs(fansNow, useEntranceVideos.getState().videos, serverNow());
    if (delay === null) return;
    const timer = setTimeout(() => void syncEntranceVideos(), delay);
    return () => clearTimeout(timer);
  }, [isNeeded, settledAt, error]);

  return null;
}
