/*
 * Keeps uploaded frames in a map in memory and offers the calls that add, list and delete them.
 * The caller gets the same map beside the calls, so a picture can be served as soon as it is
 * stored, and no longer once it is deleted.
 */
import { randomUUID } from 'node:crypto';
import { isRecord } from '@kelvo/protocol';
import { type Call, FULL, MEDIA_BASE, type MediaFile, removeFrom } from './library';

const FRAMES_MAX = 20;

type Frame = MediaFile & { aperture: unknown };

/** The streamer's own avatar frames. Their pictures come with the call. */
export function startAvatarFrames() {
  const files = new Map<string, Frame>();
  // Leaves the content out and gives its decoded size: the base64 text `YWJj` counts as 3 bytes.
  const shown = ({ id, aperture, content, createdAt }: Frame) => ({
    id,
    url: `${MEDIA_BASE}/files/${id}`,
    aperture,
    bytes: content.length,
    createdAt,
  });
  const calls: Record<string, Call> = {
    'avatar-frames'({ image, mime, aperture }) {
      // Checked first, so with 20 frames even an invalid image gets `limit_reached`.
      if (files.size >= FRAMES_MAX) return FULL;
      if (typeof image !== 'string' || !isRecord(aperture))
        return { status: 422, body: { error: 'invalid_image' } };
      const content = Buffer.from(image, 'base64');
      const createdAt = new Date().toISOString();
      const frame = { id: randomUUID(), mime: String(mime), content, createdAt, aperture };
      files.set(frame.id, frame);
      return { body: shown(frame) };
    },
    'avatar-frames/list': () => ({ body: { frames: [...files.values()].map(shown) } }),
    'avatar-frames/delete': removeFrom(files),
  };
  return { files, calls };
}
