import { BitWriter, PrefixCode } from './prefixCode';

/** The lossless form of WebP, which packs pictures of plain shapes better than PNG does. */

const SIGNATURE = 0x2f;
const TRANSFORMS = { predict: 0, subtractGreen: 2 };
const LONGEST_CODE = 15;
const LONGEST_LENGTH_CODE = 7;
/** How long each code is is itself coded, in this order of the lengths. */
const LENGTH_ORDER = [17, 18, 0, 1, 2, 3, 4, 5, 16, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15];
const [ZEROS, MANY_ZEROS] = [17, 18];
const LENGTH_SYMBOLS = 256;
const [ABOVE, LEFT, FIRST_DISTANCE] = [1, 2, 120];
const LONGEST_COPY = 4096;

/** A WebP file of pixels with four bytes each: red, green, blue, opacity. */
export function encodeWebp(columns: number, rows: number, pixels: Uint8Array): Buffer {
  return webpFile(chunk('VP8L', encodeFrame(columns, rows, pixels)));
}

const ANIMATED_AND_CLEAR = 0x12;
const REPLACES_LAST_FRAME = 0x02;

/** The same with several pictures, shown one after the other without end. */
export function encodeAnimation(
  columns: number,
  rows: number,
  frames: readonly Uint8Array[],
  frameMs: number,
): Buffer {
  const size = Buffer.concat([littleEndian(columns - 1, 3), littleEndian(rows - 1, 3)]);
  const place = Buffer.alloc(6);
  const timing = Buffer.concat([littleEndian(frameMs, 3), littleEndian(REPLACES_LAST_FRAME, 1)]);
  return webpFile(
    chunk('VP8X', littleEndian(ANIMATED_AND_CLEAR, 4), size),
    // Nothing behind the frames, and no end to them.
    chunk('ANIM', Buffer.alloc(6)),
    ...frames.map((pixels) =>
      chunk('ANMF', place, size, timing, chunk('VP8L', encodeFrame(columns, rows, pixels))),
    ),
  );
}

function littleEndian(value: number, length: number): Buffer {
  const bytes = Buffer.alloc(length);
  bytes.writeUIntLE(value, 0, length);
  return bytes;
}

function chunk(name: string, ...parts: Buffer[]): Buffer {
  const data = Buffer.concat(parts);
  return Buffer.concat([
    Buffer.from(name),
    littleEndian(data.length, 4),
    data,
    Buffer.alloc(data.length % 2),
  ]);
}

function webpFile(...chunks: Buffer[]): Buffer {
  return chunk('RIFF', Buffer.from('WEBP'), ...chunks);
}

function encodeFrame(columns: number, rows: number, pixels: Uint8Array): Buffer {
  const bits = new BitWriter();
  bits.write(SIGNATURE, 8);
  bits.write(columns - 1, 14);
  bits.write(rows - 1, 14);
  bits.write(1, 1);
  bits.write(0, 3);
  bits.write(1, 1);
  bits.write(TRANSFORMS.subtractGreen, 2);
  bits.write(1, 1);
  writePrediction(bits);
  bits.write(0, 1);
  // Neither a cache of colours nor several sets of codes.
  bits.write(0, 2);
  writePixels(bits, columns, withoutGuess(columns, pixels));
  return bits.finish();
}

/** Left neighbour plus upper neighbour, less the one between them. */
const GUESS = 12;
const LARGEST_BLOCKS = 7;

/** One way of guessing for the whole picture: a picture of one pixel whose green says which. */
function writePrediction(bits: BitWriter) {
  bits.write(TRANSFORMS.predict, 2);
  bits.write(LARGEST_BLOCKS, 3);
  bits.write(0, 1);
  for (const symbol of [GUESS, 0, 0, 0, 0]) writeSimpleCode(bits, [symbol]);
}

/** Keeps how far each pixel is from its guess, after taking the green from red and blue. */
function withoutGuess(columns: number, pixels: Uint8Array): Uint8Array {
  const plain = pixels.slice();
  for (let at = 0; at < plain.length; at += 4) {
    plain[at]! -= plain[at + 1]!;
    plain[at + 2]! -= plain[at + 1]!;
  }
  const rest = new Uint8Array(plain.length);
  const above = 4 * columns;
  for (let at = 0; at < plain.length; at++) {
    const [isFirstRow, isFirstColumn] = [at < above, at % above < 4];
    let guess: number;
    if (isFirstRow && isFirstColumn) guess = at === 3 ? 255 : 0;
    else if (isFirstRow) guess = plain[at - 4]!;
    else if (isFirstColumn) guess = plain[at - above]!;
    else guess = Math.min(255, Math.max(0, plain[at - 4]! + plain[at - above]! - plain[at - above - 4]!));
    rest[at] = plain[at]! - guess;
  }
  return rest;
}

/** Either a pixel as it is, or so many pixels copied from further up. */
type Token = { pixel: number } | { length: number; distance: number };

/** A number as a symbol for its size, and the bits that say which of that size it is. */
function sized(value: number): { symbol: number; extra: number; bits: number } {
  if (value <= 4) return { symbol: value - 1, extra: 0, bits: 0 };
  const rest = value - 1;
  const top = 31 - Math.clz32(rest);
  const bits = top - 1;
  return { symbol: 2 * top + ((rest >> bits) & 1), extra: rest & ((1 << bits) - 1), bits };
}

function writePixels(bits: BitWriter, columns: number, bytes: Uint8Array) {
  const tokens = tokensOf(columns, bytes);
  const channels = [1, 0, 2, 3];
  const counts = [256 + 24, 256, 256, 256, 40].map((symbols) => new Array<number>(symbols).fill(0));
  const distances = counts[4]!;
  for (const token of tokens)
    if ('pixel' in token) {
      for (const [code, channel] of channels.entries())
        counts[code]![bytes[4 * token.pixel + channel]!]! += 1;
    } else {
      counts[0]![LENGTH_SYMBOLS + sized(token.length).symbol]! += 1;
      distances[sized(token.distance).symbol]! += 1;
    }
  const codes = counts.map((count) => new PrefixCode(count, LONGEST_CODE));
  for (const code of codes) writeCode(bits, code);
  for (const token of tokens)
    if ('pixel' in token) {
      for (const [code, channel] of channels.entries())
        codes[code]!.write(bits, bytes[4 * token.pixel + channel]!);
    } else {
      const [length, distance] = [sized(token.length), sized(token.distance)];
      codes[0]!.write(bits, LENGTH_SYMBOLS + length.symbol);
      bits.write(length.extra, length.bits);
      codes[4]!.write(bits, distance.symbol);
      bits.write(distance.extra, distance.bits);
    }
}

function tokensOf(columns: number, bytes: Uint8Array): Token[] {
  const pixels = new Uint32Array(bytes.buffer, bytes.byteOffset, bytes.length / 4);
  const lastSeen = new Map<number, number>();
  const tokens: Token[] = [];
  const keyAt = (at: number) =>
    (Math.imul(pixels[at]!, 31) + Math.imul(pixels[at + 1]!, 17) + pixels[at + 2]!) | 0;
  for (let at = 0; at < pixels.length; ) {
    const seen = lastSeen.get(keyAt(at));
    let [best, from] = [2, -1];
    for (const start of [at - 1, at - columns, seen ?? -1]) {
      if (start < 0) continue;
      let length = 0;
      while (
        length < LONGEST_COPY &&
        at + length < pixels.length &&
        pixels[start + length] === pixels[at + length]
      )
        length += 1;
      if (length > best) [best, from] = [length, start];
    }
    const taken = from < 0 ? 1 : best;
    if (from < 0) tokens.push({ pixel: at });
    else tokens.push({ length: best, distance: distanceCode(at - from, columns) });
    for (const end = at + taken; at < end; at++) lastSeen.set(keyAt(at), at);
  }
  return tokens;
}

function distanceCode(distance: number, columns: number): number {
  if (distance === columns) return ABOVE;
  return distance === 1 ? LEFT : distance + FIRST_DISTANCE;
}

function writeSimpleCode(bits: BitWriter, symbols: readonly number[]) {
  bits.write(1, 1);
  bits.write(symbols.length - 1, 1);
  bits.write(1, 1);
  for (const symbol of symbols) bits.write(symbol, 8);
}

function writeCode(bits: BitWriter, code: PrefixCode) {
  const { used } = code;
  if (used.length <= 2 && used.every((symbol) => symbol < 256)) {
    writeSimpleCode(bits, used.length > 0 ? used : [0]);
    return;
  }
  const lengths = packedLengths(code.lengths);
  const counts = new Array<number>(19).fill(0);
  for (const { symbol } of lengths) counts[symbol]! += 1;
  const lengthCode = new PrefixCode(counts, LONGEST_LENGTH_CODE);
  bits.write(0, 1);
  bits.write(LENGTH_ORDER.length - 4, 4);
  for (const length of LENGTH_ORDER) bits.write(lengthCode.lengths[length]!, 3);
  bits.write(0, 1);
  for (const { symbol, extra, bits: extraBits } of lengths) {
    lengthCode.write(bits, symbol);
    bits.write(extra, extraBits);
  }
}

/** The lengths in order, with rows of zeros taken together. */
function packedLengths(lengths: readonly number[]): { symbol: number; extra: number; bits: number }[] {
  const packed = [];
  for (let at = 0; at < lengths.length; ) {
    let zeros = 0;
    while (zeros < 138 && lengths[at + zeros] === 0) zeros += 1;
    if (zeros >= 11) packed.push({ symbol: MANY_ZEROS, extra: zeros - 11, bits: 7 });
    else if (zeros >= 3) packed.push({ symbol: ZEROS, extra: zeros - 3, bits: 3 });
    else packed.push({ symbol: lengths[at]!, extra: 0, bits: 0 });
    at += zeros >= 3 ? zeros : 1;
  }
  return packed;
}
