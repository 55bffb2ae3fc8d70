type RandomBytes = (count: number) => Uint8Array;

/** An id that tells nothing, not even when it was made. */
export function randomId(randomBytes: RandomBytes): string {
  return uuidOf(randomBytes(16), 4);
}

/** An id that sorts by the time at which it was made, in milliseconds since the epoch. */
export function sessionIdAt(timestamp: number, randomBytes: RandomBytes): string {
  const bytes = randomBytes(16);
  for (let index = 5, rest = timestamp; index >= 0; index--, rest = Math.floor(rest / 256)) {
    bytes[index] = rest % 256;
  }
  return uuidOf(bytes, 7);
}

function uuidOf(bytes: Uint8Array, version: 4 | 7): string {
  bytes[6] = (version << 4) | ((bytes[6] ?? 0) & 0x0f);
  bytes[8] = 0x80 | ((bytes[8] ?? 0) & 0x3f);
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
