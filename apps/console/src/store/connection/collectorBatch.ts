/*
 * Builds one binary message from a batch of frames and throws, before the message is allocated,
 * when the batch is empty or over a shared limit.
 */
import {
  COLLECTOR_HEADER_MAX_BYTES,
  COLLECTOR_MAX_MESSAGES,
  COLLECTOR_PREFIX_BYTES,
  COLLECTOR_RAW_MAX_BYTES,
} from '../../../common/collectorLimits';
import type { CollectorAssignment } from '../../../common/records';

const MAGIC = new TextEncoder().encode('KVC1');

/**
 * Packs frames for the room server: the magic, the header's length (big-endian), a JSON header, and the frames one
 * after the other.
 */
export function encodeCollectorBatch(
  { epoch, lease, roomId }: Pick<CollectorAssignment, 'epoch' | 'lease' | 'roomId'>,
  batch: number,
  frames: readonly Uint8Array[],
): Uint8Array<ArrayBuffer> {
  // The frames follow each other without separators, so the header must carry their lengths in the
  // same order.
  const lengths = frames.map((frame) => frame.byteLength);
  const size = lengths.reduce((sum, length) => sum + length, 0);
  if (frames.length === 0 || frames.length > COLLECTOR_MAX_MESSAGES || size > COLLECTOR_RAW_MAX_BYTES) {
    throw new Error('collector_batch_limit');
  }
  const header = new TextEncoder().encode(
    JSON.stringify({ version: 1, epoch, lease, roomId, batch, lengths }),
  );
  // The limit holds for encoded bytes, which can be more than the characters of the JSON text.
  if (header.byteLength > COLLECTOR_HEADER_MAX_BYTES) throw new Error('collector_header_limit');

  const bytes = new Uint8Array(COLLECTOR_PREFIX_BYTES + header.byteLength + size);
  bytes.set(MAGIC);
  // `setUint32` writes big-endian unless told otherwise. The length stands right behind the magic,
  // and the header starts at the end of the prefix.
  new DataView(bytes.buffer).setUint32(MAGIC.byteLength, header.byteLength);
  let offset = COLLECTOR_PREFIX_BYTES;
  for (const part of [header, ...frames]) {
    bytes.set(part, offset);
    offset += part.byteLength;
  }
  return bytes;
}
