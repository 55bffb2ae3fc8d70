/** Writes numbers bit by bit, lowest bit first. */
export class BitWriter {
  private readonly bytes: number[] = [];
  private open = 0;
  private count = 0;

  write(value: number, bits: number) {
    for (let bit = 0; bit < bits; bit++) {
      this.open |= ((value >> bit) & 1) << this.count;
      this.count += 1;
      if (this.count < 8) continue;
      this.bytes.push(this.open);
      this.open = 0;
      this.count = 0;
    }
  }

  finish(): Buffer {
    return Buffer.from(this.count > 0 ? [...this.bytes, this.open] : this.bytes);
  }
}

/** Short bit patterns for frequent symbols, none of which begins another. */
export class PrefixCode {
  readonly lengths: readonly number[];
  /** The symbols that occur. */
  readonly used: readonly number[];
  private readonly patterns: readonly number[];

  constructor(frequencies: readonly number[], longest: number) {
    this.lengths = lengthsOf(frequencies, longest);
    this.used = this.lengths.flatMap((length, symbol) => (length > 0 ? [symbol] : []));
    this.patterns = patternsOf(this.lengths);
  }

  /** A symbol that is the only one needs no bits. */
  write(bits: BitWriter, symbol: number) {
    if (this.used.length > 1) bits.write(this.patterns[symbol]!, this.lengths[symbol]!);
  }
}

interface Branch {
  frequency: number;
  symbols: readonly number[];
}

function lengthsOf(frequencies: readonly number[], longest: number): number[] {
  const lengths = frequencies.map(() => 0);
  let branches: Branch[] = frequencies.flatMap((frequency, symbol) =>
    frequency > 0 ? [{ frequency, symbols: [symbol] }] : [],
  );
  if (branches.length === 1) lengths[branches[0]!.symbols[0]!] = 1;
  while (branches.length > 1) {
    branches.sort((a, b) => b.frequency - a.frequency);
    const [rare, rarer] = branches.slice(-2) as [Branch, Branch];
    const symbols = [...rare.symbols, ...rarer.symbols];
    for (const symbol of symbols) lengths[symbol]! += 1;
    branches = [...branches.slice(0, -2), { frequency: rare.frequency + rarer.frequency, symbols }];
  }
  // Closer frequencies give a flatter tree.
  const isTooDeep = lengths.some((length) => length > longest);
  return isTooDeep
    ? lengthsOf(
        frequencies.map((frequency) => Math.ceil(frequency / 4)),
        longest,
      )
    : lengths;
}

/** Counts upwards through the patterns of each length; the file holds them back to front. */
function patternsOf(lengths: readonly number[]): number[] {
  const patterns = lengths.map(() => 0);
  let next = 0;
  for (let length = 1; length <= Math.max(...lengths); length++) {
    for (const [symbol, own] of lengths.entries())
      if (own === length) patterns[symbol] = reversed(next++, length);
    next <<= 1;
  }
  return patterns;
}

function reversed(value: number, bits: number): number {
  let result = 0;
  for (let bit = 0; bit < bits; bit++) result |= ((value >> bit) & 1) << (bits - 1 - bit);
  return result;
}
