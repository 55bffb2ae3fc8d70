/*
 * Takes a video in three steps: `upload-start` gives out a ticket, `store` receives the form that
 * carries it, and `upload-complete` is asked until the video moves into the library. Two maps
 * share one id: `uploads` holds the tickets with the bytes that came in, `files` the finished
 * videos, and only the latter are listed and deleted.
 */
import { randomUUID } from 'node:crypto';
import type { Answer, Ask } from '../http';
import { type Call, FULL, MEDIA_BASE, type MediaFile, removeFrom } from './library';

const VIDEOS_MAX = 20;
const URL_LIFETIME_MS = 60 * 60 * 1000;
const SOURCES = ['video/mp4', 'video/quicktime', 'video/webm', 'video/x-m4v', 'video/x-matroska'];

type Video = MediaFile & { durationMs: number };

interface Upload {
  mime: string;
  durationMs: number;
  policy: string;
  content?: Buffer;
  /** How often the console still hears that the video is being prepared. */
  polls: number;
}

/** The videos that greet fans. Their files go to an upload storage, which this service plays too. */
export function startEntranceVideos() {
  const files = new Map<string, Video>();
  const uploads = new Map<string, Upload>();
  const shown = ({ id, mime, content, durationMs, createdAt }: Video) => ({
    id,
    mime,
    bytes: content.length,
    durationMs,
    createdAt,
    url: `${MEDIA_BASE}/files/${id}`,
    urlExpiresAt: Date.now() + URL_LIFETIME_MS,
  });

  // A ticket without a stored file gets 422 and uses up no poll. With 2 polls the count goes 1, 0,
  // -1: two answers of 202, then the video.
  function complete(id: string, upload: Upload): Answer {
    if (!upload.content) return { status: 422, body: { error: 'invalid_video' } };
    upload.polls -= 1;
    if (upload.polls >= 0) return { status: 202, body: { status: 'processing' } };
    // Whatever came in, the library holds formats that every overlay page plays.
    const mime = upload.mime === 'video/webm' ? upload.mime : 'video/mp4';
    const { content, durationMs } = upload;
    const createdAt = new Date().toISOString();
    // Asking again once the video is in the library gives the stored entry with its first
    // `createdAt`, not a new one.
    const video = files.get(id) ?? { id, mime, content, durationMs, createdAt };
    files.set(id, video);
    return { body: { video: shown(video) } };
  }

  const calls: Record<string, Call> = {
    'entrance-videos/upload-start'({ mime, durationMs }) {
      if (files.size >= VIDEOS_MAX) return FULL;
      const type = String(mime);
      if (!SOURCES.includes(type)) return { status: 415, body: { error: 'unsupported_media' } };
      // The id serves as `uploadId`, as the form's `key` and at last as the id of the video.
      const [id, policy] = [randomUUID(), randomUUID()];
      // Copies `preparationPolls` now: a later change reaches only uploads that start after it.
      uploads.set(id, {
        mime: type,
        durationMs: Number(durationMs ?? 0),
        policy,
        polls: videos.preparationPolls,
      });
      return {
        body: {
          uploadId: id,
          url: `${MEDIA_BASE}/uploads`,
          fields: { key: id, policy, 'Content-Type': type },
          expiresAt: Date.now() + URL_LIFETIME_MS,
          maxBytes: 200 * 1024 ** 2,
        },
      };
    },
    'entrance-videos/upload-complete'({ uploadId }) {
      const upload = uploads.get(String(uploadId));
      return upload ? complete(String(uploadId), upload) : { status: 410, body: { error: 'upload_expired' } };
    },
    'entrance-videos/list': () => ({ body: { videos: [...files.values()].map(shown), limit: VIDEOS_MAX } }),
    'entrance-videos/delete': removeFrom(files),
  };

  /** The storage takes a form with the ticket's fields in their order, and the file last. */
  async function store(ask: Ask): Promise<Answer> {
    // The boundary between the form's parts stands in the request's content type; without it the
    // body cannot be taken apart.
    const headers = { 'content-type': ask.headers['content-type'] ?? '' };
    const form = [...(await new Response(new Uint8Array(ask.body), { headers }).formData())];
    const file = form.at(-1)?.[1];
    // Taken by position; the check of the names below makes sure that these two are `key` and
    // `policy`.
    const [key, policy] = form.slice(0, 2).map(([, value]) => String(value));
    const upload = uploads.get(key ?? '');
    if (form.map(([name]) => name).join() !== 'key,policy,Content-Type,file' || typeof file !== 'object') {
      return { status: 400, body: 'The form is not the one of the ticket.' };
    }
    if (!upload || upload.policy !== policy) return { status: 403, body: 'Policy expired' };
    upload.content = Buffer.from(await file.arrayBuffer());
    return { status: 204 };
  }

  // `upload-start` reads the count from this very object, so whoever holds it can change it;
  // setting it on a copy would do nothing.
  const videos = { files, calls, store, preparationPolls: 2 };
  return videos;
}
