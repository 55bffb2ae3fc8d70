import { type FrameAperture, isFiniteNumber, isOneOf, isRecord, type JsonRecord } from '@kelvo/protocol';
import { type AccountError, askAccountService, isNonEmptyText } from './accountHttp';
import { parseJson } from './jsonText';

/** The account's own media: avatar frames for profile borders, and the videos that greet VIP fans. */

const MEDIA_TIMEOUT_MS = 30_000;

/** One of the account's media families at the service. */
interface MediaFamily {
  path: string;
  /** Codes for failure replies that carry no error text. */
  statusCodes: Readonly<Record<number, string>>;
  /** Makes the code of a failure more precise. */
  refine?: (code: string, reply: JsonRecord) => string;
}

const SHARED_STATUS_CODES = {
  404: 'storage_unavailable',
  409: 'limit_reached',
  413: 'too_large',
  415: 'unsupported_media',
  429: 'rate_limited',
  503: 'storage_unavailable',
};

const AVATAR_FRAMES: MediaFamily = {
  path: '/api/license/avatar-frames',
  statusCodes: { ...SHARED_STATUS_CODES, 422: 'invalid_image' },
};

const ENTRANCE_VIDEOS: MediaFamily = {
  path: '/api/license/entrance-videos',
  statusCodes: { ...SHARED_STATUS_CODES, 410: 'upload_expired', 422: 'invalid_video' },
  refine: (code, { reason }) => (code === 'rate_limited' && reason === 'daily_quota' ? 'daily_quota' : code),
};

/** `read` gives nothing for a reply that lacks what was asked for. A reply without a JSON object reads as empty. */
async function askMedia<Result>(
  { path, statusCodes, refine = (code) => code }: MediaFamily,
  call: string,
  body: JsonRecord,
  read: (reply: JsonRecord, status: number) => Result | undefined,
): Promise<Result | AccountError> {
  try {
    const { ok, status, text } = await askAccountService(path + call, body, { timeoutMs: MEDIA_TIMEOUT_MS });
    const reply = recordIn(text);
    if (ok) return read(reply, status) ?? { error: 'invalid_response' };
    // The account token was refused, whatever the reply says besides.
    if (status === 401) return { error: 'invalid_token' };
    const code = typeof reply.error === 'string' ? reply.error : statusCodes[status];
    return { error: refine(code ?? 'unknown_error', reply) };
  } catch {
    return { error: 'network_error' };
  }
}

function recordIn(text: string): JsonRecord {
  const value = parseJson(text);
  return isRecord(value) ? value : {};
}

/** The valid entries of a list; nothing when there is no list. */
function readList<Entry>(list: unknown, read: (raw: unknown) => Entry | undefined): Entry[] | undefined {
  return Array.isArray(list) ? list.map(read).filter((entry) => entry !== undefined) : undefined;
}

function readOk({ ok }: JsonRecord): { ok: true } | undefined {
  return ok === true ? { ok } : undefined;
}

function isHttpsUrl(value: unknown): value is string {
  return typeof value === 'string' && value.startsWith('https://');
}

/** What both families tell of a stored file. */
function fileFacts({ bytes, createdAt }: JsonRecord): { bytes: number; createdAt?: string } {
  return {
    bytes: typeof bytes === 'number' ? bytes : 0,
    ...(typeof createdAt === 'string' && { createdAt }),
  };
}

// ---------------------------------------------------------------- avatar frames

export interface AvatarFrame {
  id: string;
  url: string;
  aperture: FrameAperture;
  bytes: number;
  createdAt?: string;
}

function parseAvatarFrame(raw: unknown): AvatarFrame | undefined {
  if (!isRecord(raw) || !isRecord(raw.aperture)) return undefined;
  const { id, url } = raw;
  const { cx, cy, r } = raw.aperture;
  if (typeof id !== 'string' || !isHttpsUrl(url)) return undefined;
  if (typeof cx !== 'number' || typeof cy !== 'number' || typeof r !== 'number') return undefined;
  return { id, url, aperture: { cx, cy, r }, ...fileFacts(raw) };
}

/** `image` is the picture as Base64 text without a prefix. */
export function uploadAvatarFrame(
  token: string,
  image: string,
  mime: 'image/webp' | 'image/png',
  aperture: FrameAperture,
): Promise<AvatarFrame | AccountError> {
  return askMedia(AVATAR_FRAMES, '', { token, image, mime, aperture }, parseAvatarFrame);
}

export function listAvatarFrames(token: string): Promise<{ frames: AvatarFrame[] } | AccountError> {
  return askMedia(AVATAR_FRAMES, '/list', { token }, (reply) => {
    const frames = readList(reply.frames, parseAvatarFrame);
    return frames && { frames };
  });
}

export function deleteAvatarFrame(token: string, id: string): Promise<{ ok: true } | AccountError> {
  return askMedia(AVATAR_FRAMES, '/delete', { token, id }, readOk);
}

// ---------------------------------------------------------------- entrance videos

/** What an upload may start from; the service turns it into one of `ENTRANCE_VIDEO_MIMES`. */
export const ENTRANCE_VIDEO_SOURCE_MIMES = [
  'video/mp4',
  'video/quicktime',
  'video/webm',
  'video/x-m4v',
  'video/x-matroska',
] as const;
export type EntranceVideoSourceMime = (typeof ENTRANCE_VIDEO_SOURCE_MIMES)[number];

const ENTRANCE_VIDEO_MIMES = ['video/mp4', 'video/webm'] as const;

export interface EntranceVideo {
  id: string;
  mime: (typeof ENTRANCE_VIDEO_MIMES)[number];
  bytes: number;
  durationMs: number;
  createdAt?: string;
  url: string;
  /** When `url` stops working, milliseconds since the epoch. */
  urlExpiresAt: number;
}

/** Where and with which form fields to upload a file. */
export interface EntranceVideoUploadTicket {
  uploadId: string;
  url: string;
  /** In the order in which the storage wants them. */
  fields: Record<string, string>;
  expiresAt?: unknown;
  maxBytes?: number;
}

export interface EntranceVideoSource {
  mime: EntranceVideoSourceMime;
  bytes: number;
  /** Absent when the file's length could not be read. */
  durationMs?: number | undefined;
}

export interface EntranceVideoList {
  videos: EntranceVideo[];
  /** How many videos the account may keep. */
  limit?: number;
}

function parseEntranceVideo(raw: unknown): EntranceVideo | undefined {
  if (!isRecord(raw)) return undefined;
  const { id, mime, durationMs, url, urlExpiresAt } = raw;
  if (!isNonEmptyText(id) || !isOneOf(ENTRANCE_VIDEO_MIMES, mime)) return undefined;
  if (!isHttpsUrl(url) || !isFiniteNumber(urlExpiresAt)) return undefined;
  return {
    id,
    mime,
    durationMs: typeof durationMs === 'number' ? durationMs : 0,
    url,
    urlExpiresAt,
    ...fileFacts(raw),
  };
}

export function startEntranceVideoUpload(
  token: string,
  { mime, bytes, durationMs }: EntranceVideoSource,
): Promise<EntranceVideoUploadTicket | AccountError> {
  const body = { token, transcodeVersion: 1, mime, bytes, ...(durationMs !== undefined && { durationMs }) };
  return askMedia(
    ENTRANCE_VIDEOS,
    '/upload-start',
    body,
    ({ uploadId, url, fields, expiresAt, maxBytes }) => {
      if (typeof uploadId !== 'string' || !isHttpsUrl(url) || !isTextMap(fields)) return undefined;
      return {
        uploadId,
        url,
        fields,
        ...(expiresAt !== undefined && { expiresAt }),
        ...(typeof maxBytes === 'number' && { maxBytes }),
      };
    },
  );
}

function isTextMap(value: unknown): value is Record<string, string> {
  return isRecord(value) && Object.values(value).every((field) => typeof field === 'string');
}

/** `processing`: the service is still preparing the video; ask again later. */
export function completeEntranceVideoUpload(
  token: string,
  uploadId: string,
): Promise<EntranceVideo | { processing: true } | AccountError> {
  return askMedia<EntranceVideo | { processing: true }>(
    ENTRANCE_VIDEOS,
    '/upload-complete',
    { token, uploadId },
    (reply, status) =>
      status === 202 || reply.status === 'processing'
        ? { processing: true }
        : parseEntranceVideo(reply.video),
  );
}

export function listEntranceVideos(token: string): Promise<EntranceVideoList | AccountError> {
  return askMedia(ENTRANCE_VIDEOS, '/list', { token }, ({ videos: list, limit }) => {
    const videos = readList(list, parseEntranceVideo);
    return videos && { videos, ...(typeof limit === 'number' && { limit }) };
  });
}

export function deleteEntranceVideo(token: string, id: string): Promise<{ ok: true } | AccountError> {
  return askMedia(ENTRANCE_VIDEOS, '/delete', { token, id }, readOk);
}
