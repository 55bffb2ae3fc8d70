import type { RoomConnection } from '@kelvo/protocol';
import { STR } from '../../locales/first';

/** What the streamer is told about the room's link to TikTok LIVE. */

export type ConnectionDisplay = 'connected' | 'error' | 'waitingForLive' | 'handshaking' | 'idle';

type TiktokLink = Pick<RoomConnection, 'source' | 'errorCode'>;

export function getConnectionDisplayState(source: string, errorCode?: string | null): ConnectionDisplay {
  if (source === 'connected' || source === 'error') return source;
  if (source !== 'connecting' && source !== 'reconnecting') return 'idle';
  return errorCode === 'user_offline' ? 'waitingForLive' : 'handshaking';
}

export function connectionError({ source, errorCode }: TiktokLink): string | null {
  if (source !== 'error') return null;
  return errorCode === 'user_not_found' ? STR.bottomBar.errorUserNotFound : STR.bottomBar.errorGeneric;
}

/** What the streamer can do next, or wait for. */
export function connectionHint({ source, errorCode }: TiktokLink, liveMode: boolean): string | null {
  const { hintUserOffline, hintUserOfflineLiveMode, hintLiveEnded, hintWaitTimeout } = STR.bottomBar;
  if (getConnectionDisplayState(source, errorCode) === 'waitingForLive') {
    return liveMode ? hintUserOfflineLiveMode : hintUserOffline;
  }
  if (source !== 'disconnected') return null;
  if (errorCode === 'live_ended') return hintLiveEnded;
  return errorCode === 'orphan_wait' ? hintWaitTimeout : null;
}
