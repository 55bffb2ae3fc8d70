/*
 * Encodes palette frames as PNG or APNG bytes. encodePng makes one palette and alpha table for all
 * frames, compresses each frame, and wraps the parts through chunk and uint32. A single frame
 * gives a plain PNG; more frames add the animation chunks.
 */
import { crc32, deflateSync } from 'node:zlib';

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);

function chunk(type, ...parts) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), ...parts]);
  const length = Buffer.alloc(4);
  const crc = Buffer.alloc(4);
  // The length counts the data without the four type bytes, whereas the CRC covers both type and
  // data.
  length.writeUInt32BE(body.length - 4);
  crc.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, crc]);
}

function uint32(...values) {
  const buffer = Buffer.alloc(4 * values.length);
  values.forEach((value, index) => {
    buffer.writeUInt32BE(value, 4 * index);
  });
  return buffer;
}

/**
 * A PNG of one colour on a clear ground, animated when it has several frames. Each frame gives one byte for a
 * pixel: 0 is clear, 255 solid and white.
 */
export function encodePng({ width, height, rgb, frames, delay = [1, 12] }) {
  const palette = Buffer.alloc(256 * 3);
  for (let light = 0; light < 256; light++)
    rgb.forEach((value, channel) => {
      // The eighth power keeps the colour near rgb until the light is high: at 128 it moves only
      // about 0.4 percent of the way to white, at 255 all of it.
      palette[light * 3 + channel] = Math.round(value + (255 - value) * (light / 255) ** 8);
    });
  const alpha = Buffer.from(Array.from({ length: 256 }, (_, light) => light));
  const animated = frames.length > 1;
  let sequence = 0;
  const pictures = frames.flatMap((pixels, index) => {
    const rows = Buffer.alloc((width + 1) * height);
    for (let y = 0; y < height; y++)
      rows.set(pixels.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
    const data = deflateSync(rows, { level: 9 });
    if (!animated) return [chunk('IDAT', data)];
    const timing = Buffer.from([0, delay[0], 0, delay[1], 0, 0]);
    // The fcTL and fdAT chunks share one running count, which must have no gaps; the first picture
    // stays in IDAT, so viewers without animation support can show it.
    const control = chunk('fcTL', uint32(sequence++, width, height, 0, 0), timing);
    return [control, index === 0 ? chunk('IDAT', data) : chunk('fdAT', uint32(sequence++), data)];
  });
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', uint32(width, height), Buffer.from([8, 3, 0, 0, 0])),
    chunk('PLTE', palette),
    chunk('tRNS', alpha),
    ...(animated ? [chunk('acTL', uint32(frames.length, 0))] : []),
    ...pictures,
    chunk('IEND'),
  ]);
}
