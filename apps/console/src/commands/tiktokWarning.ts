import type { RoomConnection } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import { isLiveRoundLocked, selectLiveRoundLock } from './liveRound';
import { tiktokNotConnectedCopy } from './texts';

/** Why gifts are not being counted. "liveEnded" and "waitTimeout" are the normal end of a connection. */
export type TiktokWarning = 'notConnected' | 'liveEnded' | 'waitTimeout' | 'error';

export interface TiktokLink extends Pick<RoomConnection, 'source' | 'errorCode'> {
  /** The room server itself is connected. */
  wsOpen: boolean;
  roundRunning: boolean;
  liveMode: boolean;
}

/** Tells the streamer that the room has no link to TikTok LIVE, when that matters. */
export function tiktokNotConnectedWarning(link: TiktokLink): TiktokWarning | undefined {
  const { wsOpen, source, errorCode, roundRunning, liveMode } = link;
  if (!wsOpen || source === 'connected' || source === 'connecting' || source === 'reconnecting') {
    return undefined;
  }
  if (source === 'disconnected' && errorCode === 'live_ended') return 'liveEnded';
  if (source === 'disconnected' && errorCode === 'orphan_wait') return 'waitTimeout';
  if (!roundRunning && !liveMode) return undefined;
  return source === 'error' ? 'error' : 'notConnected';
}

export function isTiktokNotConnectedExpected(warning: TiktokWarning): boolean {
  return warning === 'liveEnded' || warning === 'waitTimeout';
}

export function tiktokNotConnectedText(warning: TiktokWarning): string {
  return tiktokNotConnectedCopy()[warning];
}

export function useTiktokNotConnectedWarning(): TiktokWarning | undefined {
  return useConsole((console) => {
    const { source, errorCode } = console.state.connection;
    return tiktokNotConnectedWarning({
      wsOpen: console.status === 'open',
      source,
      errorCode,
      roundRunning: isLiveRoundLocked(selectLiveRoundLock(console)),
      liveMode: console.liveMode,
    });
  });
}
