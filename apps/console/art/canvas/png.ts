import { promisify } from 'node:util';
import { deflate } from 'node:zlib';
import { chunk, SIGNATURE } from '../../../../packages/protocol/art/apng.mjs';

const EIGHT_BITS = 8;
const WITH_OPACITY = 6;

/** On a thread of its own, so that meanwhile the next picture is drawn. */
const pack = promisify<Buffer, { level: number }, Buffer>(deflate);

/** A PNG file of pixels with four bytes each. */
export async function encodePng(columns: number, rows: number, pixels: Uint8Array): Promise<Buffer> {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(columns, 0);
  header.writeUInt32BE(rows, 4);
  header.set([EIGHT_BITS, WITH_OPACITY], 8);
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    chunk('IDAT', await pack(filtered(columns, rows, pixels), { level: 6 })),
    chunk('IEND'),
  ]);
}

const ABOVE = 2;

/** Keeps of each pixel only how it differs from the one above it: of large plain shapes hardly anything is left. */
function filtered(columns: number, rows: number, pixels: Uint8Array): Buffer {
  const length = 4 * columns;
  const packed = Buffer.alloc((length + 1) * rows);
  for (let row = 0; row < rows; row++) {
    const to = row * (length + 1);
    packed[to] = ABOVE;
    for (let at = row * length, index = to + 1; index <= to + length; at++, index++)
      packed[index] = pixels[at]! - (row > 0 ? pixels[at - length]! : 0);
  }
  return packed;
}
