import { isOneOf, ownValue, VIP_ENTRANCE_VIDEO_MAX_BYTES, VIP_ENTRANCE_VIDEO_MAX_MS } from '@kelvo/protocol';
import {
  type AccountError,
  ENTRANCE_VIDEO_SOURCE_MIMES,
  type EntranceVideoSource,
  type EntranceVideoSourceMime,
} from '../../../services/accountService';

/** What a file must be like to become an entrance video. It is found out before anything is sent. */

/** For files whose type the system does not know. */
const EXTENSION_MIMES: Readonly<Record<string, EntranceVideoSourceMime>> = {
  mp4: 'video/mp4',
  m4v: 'video/x-m4v',
  mov: 'video/quicktime',
  qt: 'video/quicktime',
  webm: 'video/webm',
  mkv: 'video/x-matroska',
};

export function entranceVideoMime({
  type,
  name,
}: Pick<File, 'type' | 'name'>): EntranceVideoSourceMime | null {
  const mime = type.toLowerCase();
  if (isOneOf(ENTRANCE_VIDEO_SOURCE_MIMES, mime)) return mime;
  if (mime !== '' && mime !== 'application/octet-stream') return null;
  const extension = /\.([^.]*)$/.exec(name.toLowerCase())?.[1] ?? '';
  return ownValue(EXTENSION_MIMES, extension) ?? null;
}

export function checkEntranceVideoBasics(file: File): EntranceVideoSourceMime | AccountError {
  const mime = entranceVideoMime(file);
  if (!mime) return { error: 'unsupported_type' };
  if (file.size <= 0) return { error: 'unreadable' };
  return file.size > VIP_ENTRANCE_VIDEO_MAX_BYTES ? { error: 'too_large' } : mime;
}

/** Stops at the first thing that is wrong. A length that can't be read is left to the service. */
export async function validateEntranceVideoFile(
  file: File,
  deps: ProbeDependencies = browserDeps(),
): Promise<EntranceVideoSource | AccountError> {
  const mime = checkEntranceVideoBasics(file);
  if (typeof mime !== 'string') return mime;
  const source = { mime, bytes: file.size };
  const durationMs = await readVideoDurationMs(file, deps);
  if (durationMs === null) return (await isVideoContainer(file)) ? source : { error: 'unreadable' };
  return durationMs > VIP_ENTRANCE_VIDEO_MAX_MS ? { error: 'too_long' } : { ...source, durationMs };
}

const MATROSKA = '1a45dfa3';
const QUICKTIME_ATOMS = ['ftyp', 'moov', 'mdat', 'free', 'skip', 'wide', 'pnot'];

/** This browser can't read every video, but each format begins in its own way. */
async function isVideoContainer(file: File): Promise<boolean> {
  try {
    const start = new Uint8Array(await file.slice(0, 8).arrayBuffer());
    const hex = Array.from(start.subarray(0, 4), (byte) => byte.toString(16).padStart(2, '0')).join('');
    return hex === MATROSKA || QUICKTIME_ATOMS.includes(String.fromCharCode(...start.subarray(4)));
  } catch {
    // The file has been moved, or may not be read.
    return false;
  }
}

// ---------------------------------------------------------------- its length

const PROBE_TIMEOUT_MS = 10_000;
/** Further than any video goes: looking for it makes the browser find the end. */
const BEYOND_THE_END_SEC = 10_000_000;

export interface ProbeDependencies {
  /** Makes a link to the file for this page only. */
  link: (file: Blob) => string;
  unlink: (url: string) => void;
  createVideo: () => HTMLVideoElement;
  timeoutMs?: number;
}

const browserDeps = (): ProbeDependencies => ({
  link: (file) => URL.createObjectURL(file),
  unlink: (url) => URL.revokeObjectURL(url),
  createVideo: () => document.createElement('video'),
});

/** In whole milliseconds; null when the browser can't tell. */
export function readVideoDurationMs(
  file: Blob,
  { link, unlink, createVideo, timeoutMs = PROBE_TIMEOUT_MS }: ProbeDependencies = browserDeps(),
): Promise<number | null> {
  const url = link(file);
  const video = createVideo();
  return new Promise((resolve) => {
    function finish(seconds: number | null) {
      clearTimeout(timer);
      video.onloadedmetadata = video.ondurationchange = video.onerror = null;
      video.removeAttribute('src');
      video.load();
      unlink(url);
      resolve(seconds === null ? null : Math.round(seconds * 1000));
    }
    function finishIfKnown(): boolean {
      const { duration } = video;
      const isKnown = Number.isFinite(duration) && duration > 0;
      if (isKnown) finish(duration);
      return isKnown;
    }
    const timer = setTimeout(() => finish(null), timeoutMs);
    video.onerror = () => finish(null);
    video.onloadedmetadata = () => {
      if (finishIfKnown()) return;
      // A recording that was never finished has no length in its header.
      video.ondurationchange = finishIfKnown;
      try {
        video.currentTime = BEYOND_THE_END_SEC;
      } catch {
        finish(null);
      }
    };
    video.muted = true;
    video.preload = 'metadata';
    video.src = url;
  });
}
