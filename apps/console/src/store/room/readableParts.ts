import { isRecord, type JsonRecord } from '@kelvo/protocol';

/**
 * Makes what a place of the room's state holds readable. What is so already is given back itself, so that nothing is
 * drawn anew for it; nothing stands for a field that is better absent.
 */
export type Mend = (value: unknown) => unknown;

/** In place of an entry that nobody could read. */
const LEFT_OUT = Symbol('left out');

type Fields = Readonly<Record<string, Mend>>;

export const text: Mend = (value) => (typeof value === 'string' ? value : '');

/** The text that an entry is known by: without it the entry is left out. */
export const key: Mend = (value) => (typeof value === 'string' ? value : LEFT_OUT);

/** Older servers say null where a field is optional, and readers know only a missing one. */
export const optional =
  (mend: Mend = (value) => value): Mend =>
  (value) =>
    value === null || value === undefined ? undefined : mend(value);

export const orNull =
  (mend: Mend): Mend =>
  (value) =>
    value === null || value === undefined ? value : mend(value);

function mendFields(record: JsonRecord, mends: readonly [string, Mend][]): unknown {
  let mended = record;
  for (const [name, mend] of mends) {
    const value = mend(record[name]);
    if (value === LEFT_OUT) return LEFT_OUT;
    if (value === record[name]) continue;
    if (mended === record) mended = { ...record };
    if (value === undefined) delete mended[name];
    else mended[name] = value;
  }
  return mended;
}

/** A record that has to be there: where it is missing, it begins with the fallback. */
export const record = (fields: Fields, fallback: () => object = () => ({})): Mend => {
  const mends = Object.entries(fields);
  return (value) => mendFields(isRecord(value) ? value : { ...fallback() }, mends);
};

/** An entry of a list, which can do without it. */
const entry = (fields: Fields): Mend => {
  const mends = Object.entries(fields);
  return (value) => (isRecord(value) ? mendFields(value, mends) : LEFT_OUT);
};

export const listOf =
  (mend: Mend, fallback: () => unknown[] = () => []): Mend =>
  (value) => {
    if (!Array.isArray(value)) return fallback();
    const isReadable = value.every((item) => mend(item) === item);
    return isReadable ? value : value.map(mend).filter((item) => item !== LEFT_OUT);
  };

export const entries = (fields: Fields = {}): Mend => listOf(entry(fields));
