import {
  clamp,
  type RoomCommand,
  type RoomState,
  type VipEntranceFan,
  type VipEntranceVideo,
} from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { create } from 'zustand';
import {
  type AccountError,
  type EntranceVideo,
  type EntranceVideoList,
  listEntranceVideos,
} from '../../services/accountService';
import { getStoredAccountToken } from '../../services/credentials';
import type { Console } from '../consoleState';

/**
 * The console's copy of the account's entrance videos. The room holds, for each VIP fan, only a video's id and an
 * address that expires; this keeps those addresses fresh.
 */

export interface EntranceVideoLibrary {
  /** As last listed, with what was added here since. */
  videos: readonly EntranceVideo[];
  /** How many the account may keep. */
  limit: number | null;
  /** Why the last listing failed. */
  error: string | null;
  /** When the last listing ended, whether it failed or not. */
  settledAt: number | null;
  /** Uploaded, but not yet confirmed as a fan's video. */
  attaching: readonly string[];
}

export const useEntranceVideos = create<EntranceVideoLibrary>(() => ({
  videos: [],
  limit: null,
  error: null,
  settledAt: null,
  attaching: [],
}));

export function markAttaching(id: string, on: boolean) {
  useEntranceVideos.setState(({ attaching }) => {
    const others = attaching.filter((other) => other !== id);
    return { attaching: on ? [...others, id] : others };
  });
}

export function rememberEntranceVideo(video: EntranceVideo) {
  useEntranceVideos.setState(({ videos }) => ({
    videos: [...videos.filter(({ id }) => id !== video.id), video],
  }));
}

export function forgetEntranceVideo(forgotten: string) {
  useEntranceVideos.setState(({ videos }) => ({ videos: videos.filter(({ id }) => id !== forgotten) }));
}

type Fans = readonly VipEntranceFan[];
type Videos = readonly EntranceVideo[];

const NO_FANS: Fans = [];

export function vipFansOf(state: RoomState): Fans {
  return state.vipEntrance?.fans ?? NO_FANS;
}

/** The videos that may be offered for removal: none until it is certain which ones are in use. */
export function unusedEntranceVideos(
  { videos, error, settledAt, attaching }: EntranceVideoLibrary,
  fans: Fans,
  /** `savedIds`: the videos that the remembered widget settings still name. */
  { fansSettled, savedIds }: { fansSettled: boolean; savedIds: ReadonlySet<string> },
): EntranceVideo[] {
  if (!fansSettled || error !== null || settledAt === null) return [];
  const used = new Set([...fans.map(({ video }) => video?.id), ...attaching, ...savedIds]);
  return videos.filter(({ id }) => !used.has(id));
}

// ---------------------------------------------------------------- refreshing the room's addresses

export const RETRY_MS = 300_000;
const REFRESH_LEAD_MS = 7_200_000;
const MIN_DELAY_MS = 60_000;
const MAX_DELAY_MS = 21_600_000;

export function setVideoCmd(handle: string, { id, url, mime, urlExpiresAt }: VipEntranceVideo): RoomCommand {
  return { cmd: 'vipEntrance.setVideo', handle, video: { id, url, mime, urlExpiresAt } };
}

/** What to tell the room after a listing. `fansAtRequest`: the fans when the listing was asked for. */
export function planVideoRefresh(fans: Fans, videos: Videos, fansAtRequest = fans): RoomCommand[] {
  return fans.flatMap(({ handle, video }) => {
    if (!video) return [];
    const listed = videos.find(({ id }) => id === video.id);
    if (listed) {
      const isFresh = listed.url === video.url && listed.urlExpiresAt === video.urlExpiresAt;
      return isFresh ? [] : [setVideoCmd(handle, listed)];
    }
    // A video attached while the listing was under way is not in it yet.
    const isGone = fansAtRequest.some((before) => before.handle === handle && before.video?.id === video.id);
    return isGone ? [{ cmd: 'vipEntrance.clearVideo', handle }] : [];
  });
}

/** When to list the library again; null while no fan has a video. */
export function nextRefreshDelayMs(fans: Fans, videos: Videos, now: number): number | null {
  const used = new Set(fans.flatMap(({ video }) => video?.id ?? []));
  if (used.size === 0) return null;
  const expiries = videos.filter(({ id }) => used.has(id)).map(({ urlExpiresAt }) => urlExpiresAt);
  if (expiries.length === 0) return MIN_DELAY_MS;
  return clamp(Math.min(...expiries) - REFRESH_LEAD_MS - now, MIN_DELAY_MS, MAX_DELAY_MS);
}

// ---------------------------------------------------------------- listing the library

export interface EntranceVideoDependencies {
  console: () => Pick<Console, 'state' | 'status' | 'sendCmd' | 'sendCmdAwaitAck'>;
  getAccountToken: () => Promise<string | undefined>;
  listVideos: (token: string) => Promise<EntranceVideoList | AccountError>;
  /** The room server's clock, which the addresses expire by. */
  now: () => number;
}

let readConsole: EntranceVideoDependencies['console'] = () => {
  throw new Error('No console store yet');
};

/** Installs the console store, which is made later than this module. */
export function setEntranceConsole(read: typeof readConsole) {
  readConsole = read;
}

export const PAGE_DEPENDENCIES: EntranceVideoDependencies = {
  console: () => readConsole(),
  getAccountToken: getStoredAccountToken,
  listVideos: listEntranceVideos,
  now: serverNow,
};

type SyncResult = { ok: true } | AccountError;

let listing: Promise<SyncResult> | undefined;

/**
 * Lists the account's videos anew and sends fresh addresses to the room before it completes. Calls while one runs
 * share it.
 */
export function syncEntranceVideos(dependencies = PAGE_DEPENDENCIES): Promise<SyncResult> {
  listing ??= listLibrary(dependencies).finally(() => {
    listing = undefined;
  });
  return listing;
}

async function listLibrary(dependencies: EntranceVideoDependencies): Promise<SyncResult> {
  const fail = (error: string): AccountError => {
    useEntranceVideos.setState({ error, settledAt: dependencies.now() });
    return { error };
  };
  try {
    const fansAtRequest = vipFansOf(dependencies.console().state);
    const token = await dependencies.getAccountToken();
    const list = token ? await dependencies.listVideos(token) : { error: 'no_token' };
    if ('error' in list) return fail(list.error);
    const { videos, limit = null } = list;
    useEntranceVideos.setState({ videos, limit, error: null, settledAt: dependencies.now() });
    const { status, state, sendCmd } = dependencies.console();
    if (status === 'open') {
      for (const command of planVideoRefresh(vipFansOf(state), videos, fansAtRequest)) {
        sendCmd(command, { automatic: true });
      }
    }
    return { ok: true };
  } catch (error) {
    console.warn('The entrance videos could not be listed', error);
    return fail('network_error');
  }
}
