/** The VIP entrance: fans whom the streamer greets, each perhaps with a video that plays when they come in. */

export const VIP_ENTRANCE_MAX_FANS = 20;
/** A normalised TikTok handle. */
export const VIP_ENTRANCE_HANDLE_PATTERN = '^[a-z0-9._]{1,24}$';
export const VIP_ENTRANCE_DISPLAY_NAME_MAX = 32;
export const VIP_ENTRANCE_NOTE_MAX = 80;
export const VIP_ENTRANCE_VIDEO_MAX_BYTES = 200 * 1024 * 1024;
export const VIP_ENTRANCE_VIDEO_MAX_MS = 60000;
/** How long a video's signed address must stay valid for the video to be played. */
export const VIP_ENTRANCE_URL_MIN_REMAINING_MS = 90000;

/** "prompt" alerts the streamer, who plays the video; "auto" plays it at once and alerts too. */
export const VIP_ENTRANCE_MODES = ['prompt', 'auto'] as const;
export type VipEntranceMode = (typeof VIP_ENTRANCE_MODES)[number];
export const VIP_ENTRANCE_DEFAULT_MODE: VipEntranceMode = 'prompt';

export interface VipEntranceVideo {
  id: string;
  url: string;
  mime: string;
  /** Server time at which the signed address expires. */
  urlExpiresAt: number;
}

export interface VipEntranceFan {
  /** Normalised. */
  handle: string;
  displayName: string | null;
  note: string | null;
  /** As TikTok knows the fan. */
  nickname?: string | null;
  avatarUrl?: string | null;
  video?: VipEntranceVideo | null;
}

/** A fan who came in. */
export interface VipEntranceEntry {
  handle: string;
  nickname: string | null;
  avatarUrl: string | null;
  /** What made the fan known. */
  via: 'join' | 'gift' | 'comment' | 'like' | 'follow' | 'share';
  /** Server time. */
  at: number;
}

export interface VipEntranceState {
  fans: VipEntranceFan[];
  entries: VipEntranceEntry[];
  mode: VipEntranceMode;
  /** True plays the videos without sound. */
  muted: boolean;
}

export function emptyVipEntrance(): VipEntranceState {
  return { fans: [], entries: [], mode: VIP_ENTRANCE_DEFAULT_MODE, muted: false };
}

/** The video when its address is complete and stays valid long enough, else none. */
export function vipEntrancePlayableVideo<Video extends Partial<VipEntranceVideo>>(
  video: Video | null | undefined,
  now: number,
): Video | undefined {
  if (!video?.url || !video.mime || typeof video.urlExpiresAt !== 'number') return undefined;
  return video.urlExpiresAt - now >= VIP_ENTRANCE_URL_MIN_REMAINING_MS ? video : undefined;
}

const HANDLE = new RegExp(VIP_ENTRANCE_HANDLE_PATTERN);

/** A typed or pasted handle in its normal form; none when it is no handle. */
export function normalizeVipEntranceHandle(raw: string): string | undefined {
  const handle = raw.trim().replace(/^@+/, '').trim().toLowerCase();
  return HANDLE.test(handle) ? handle : undefined;
}
