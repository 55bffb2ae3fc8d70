import { randomUUID } from 'node:crypto';
import { isRecord, type JsonRecord } from '@kelvo/protocol';
import type { Answer, Ask } from '../http';

/** The account's pictures and videos. Their files go to an upload storage, which this service plays too. */

const FRAMES_MAX = 20;
const VIDEOS_MAX = 20;
const URL_LIFETIME_MS = 60 * 60 * 1000;
const SOURCES = ['video/mp4', 'video/quicktime', 'video/webm', 'video/x-m4v', 'video/x-matroska'];

interface File {
  id: string;
  mime: string;
  content: Buffer;
  createdAt: string;
  durationMs: number;
  aperture?: unknown;
}

interface Upload {
  mime: string;
  durationMs: number;
  policy: string;
  content?: Buffer;
  /** How often the console still hears that the video is being prepared. */
  polls: number;
}

export interface MediaOptions {
  /** Where uploads go and files lie. The console takes https addresses only. */
  mediaBase: string;
  now: () => number;
}

type Call = (body: JsonRecord) => Answer;

export function startMedia({ mediaBase, now }: MediaOptions) {
  const frames = new Map<string, File>();
  const videos = new Map<string, File>();
  const uploads = new Map<string, Upload>();
  const created = () => new Date(now()).toISOString();

  const frameOf = ({ id, aperture, content, createdAt }: File) => ({
    id,
    url: `${mediaBase}/files/${id}`,
    aperture,
    bytes: content.length,
    createdAt,
  });
  const videoOf = ({ id, mime, content, durationMs, createdAt }: File) => ({
    id,
    mime,
    bytes: content.length,
    durationMs,
    createdAt,
    url: `${mediaBase}/files/${id}`,
    urlExpiresAt: now() + URL_LIFETIME_MS,
  });
  const removeFrom =
    (files: Map<string, File>): Call =>
    ({ id }) =>
      files.delete(String(id)) ? { body: { ok: true } } : { status: 404, body: { error: 'not_found' } };

  function completed(id: string, upload: Upload): Answer {
    if (!upload.content) return { status: 422, body: { error: 'invalid_video' } };
    upload.polls -= 1;
    if (upload.polls >= 0) return { status: 202, body: { status: 'processing' } };
    // Whatever came in, the library holds formats that every overlay page plays.
    const mime = upload.mime === 'video/webm' ? upload.mime : 'video/mp4';
    const { content, durationMs } = upload;
    const video = videos.get(id) ?? { id, mime, content, durationMs, createdAt: created() };
    videos.set(id, video);
    return { body: { video: videoOf(video) } };
  }

  const calls: Record<string, Call> = {
    'avatar-frames'({ image, mime, aperture }) {
      if (frames.size >= FRAMES_MAX) return { status: 409, body: { error: 'limit_reached' } };
      if (typeof image !== 'string' || !isRecord(aperture))
        return { status: 422, body: { error: 'invalid_image' } };
      const content = Buffer.from(image, 'base64');
      const frame = {
        id: randomUUID(),
        mime: String(mime),
        content,
        createdAt: created(),
        durationMs: 0,
        aperture,
      };
      frames.set(frame.id, frame);
      return { body: frameOf(frame) };
    },
    'avatar-frames/list': () => ({ body: { frames: [...frames.values()].map(frameOf) } }),
    'avatar-frames/delete': removeFrom(frames),
    'entrance-videos/upload-start'({ mime, durationMs }) {
      if (videos.size >= VIDEOS_MAX) return { status: 409, body: { error: 'limit_reached' } };
      if (!SOURCES.includes(String(mime))) return { status: 415, body: { error: 'unsupported_media' } };
      const id = randomUUID();
      const policy = randomUUID();
      uploads.set(id, {
        mime: String(mime),
        durationMs: Number(durationMs ?? 0),
        policy,
        polls: media.preparationPolls,
      });
      const fields = { key: id, policy, 'Content-Type': String(mime) };
      return {
        body: {
          uploadId: id,
          url: `${mediaBase}/uploads`,
          fields,
          expiresAt: now() + URL_LIFETIME_MS,
          maxBytes: 200 * 1024 ** 2,
        },
      };
    },
    'entrance-videos/upload-complete'({ uploadId }) {
      const upload = uploads.get(String(uploadId));
      return upload
        ? completed(String(uploadId), upload)
        : { status: 410, body: { error: 'upload_expired' } };
    },
    'entrance-videos/list': () => ({
      body: { videos: [...videos.values()].map(videoOf), limit: VIDEOS_MAX },
    }),
    'entrance-videos/delete': removeFrom(videos),
  };

  /** The storage takes a form with the ticket's fields in their order, and the file last. */
  async function store(ask: Ask): Promise<Answer> {
    if (media.storageFault) return media.storageFault;
    const headers = { 'content-type': ask.headers['content-type'] ?? '' };
    const form = [...(await new Response(new Uint8Array(ask.body), { headers }).formData())];
    const file = form.at(-1)?.[1];
    const [key, policy] = form.slice(0, 2).map(([, value]) => String(value));
    const upload = uploads.get(key ?? '');
    if (form.map(([name]) => name).join() !== 'key,policy,Content-Type,file' || typeof file !== 'object') {
      return { status: 400, body: 'The form is not the one of the ticket.' };
    }
    if (!upload || upload.policy !== policy) return { status: 403, body: 'Policy expired' };
    upload.content = Buffer.from(await file.arrayBuffer());
    return { status: 204 };
  }

  const media = {
    calls,
    /** How often a video is still being prepared when the console asks. */
    preparationPolls: 2,
    /** Set by tests: what the storage answers in place of taking a file. */
    storageFault: undefined as Answer | undefined,
    answer(ask: Ask): Answer | Promise<Answer> | undefined {
      if (ask.method === 'POST' && ask.path === '/media/uploads') return store(ask);
      const id = /^\/media\/files\/(.+)$/.exec(ask.path)?.[1] ?? '';
      const file = frames.get(id) ?? videos.get(id);
      return file && { body: file.content, headers: { 'content-type': file.mime } };
    },
  };
  return media;
}
