/*
 * Checks the byte layout of a packed batch and tries its limits at the last allowed value and one
 * step beyond.
 */
import { expect, test } from 'vitest';
import { encodeCollectorBatch } from './collectorBatch';

const assignment = { epoch: 3, lease: 'l', roomId: '7' };
const frames = (count: number, size = 0) => Array.from({ length: count }, () => new Uint8Array(size));

test('a batch is the magic, the length of its header, the header and the frames', () => {
  const bytes = encodeCollectorBatch(assignment, 2, [Uint8Array.of(1, 2), Uint8Array.of(3)]);
  const header = '{"version":1,"epoch":3,"lease":"l","roomId":"7","batch":2,"lengths":[2,1]}';
  // The header is 74 bytes long, so its length is written as three zero bytes and one that decodes
  // to a single character.
  expect(new TextDecoder().decode(bytes.subarray(0, -3))).toBe(
    `KVC1\0\0\0${String.fromCharCode(header.length)}${header}`,
  );
  expect([...bytes.subarray(-3)]).toEqual([1, 2, 3]);
});

test('a batch keeps the limits of the room server', () => {
  const encode = (list: Uint8Array[], lease = 'l') => encodeCollectorBatch({ ...assignment, lease }, 0, list);
  // 258,040 bytes of frames, the longest header of 4,096 and the prefix of 8 make exactly 262,144.
  expect(encode(frames(1, 258_040)).byteLength).toBeLessThanOrEqual(262_144);
  expect(() => encode(frames(1, 258_041))).toThrow('collector_batch_limit');
  expect(() => encode(frames(0))).toThrow('collector_batch_limit');
  encode(frames(100));
  expect(() => encode(frames(101))).toThrow('collector_batch_limit');
  // With an empty lease this is the rest of the header, without the prefix of 8. Each `l` then
  // adds one byte, up to exactly 4,096.
  const headerWithoutLease = encode(frames(1), '').byteLength - 8;
  encode(frames(1), 'l'.repeat(4096 - headerWithoutLease));
  expect(() => encode(frames(1), 'l'.repeat(4097 - headerWithoutLease))).toThrow('collector_header_limit');
});
