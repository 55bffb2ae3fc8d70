import { parseJson } from './jsonText';
import type { PageStorage } from './pageStorage';
import { DROP, fix, matches, type SchemaNode } from './schema';

/**
 * One small item that stays on this machine. What can't be read counts as missing; what can't be written is lost, with
 * a line in the page's log.
 */
export interface StoredItem<Value> {
  read: () => Value | null;
  /** Null removes it. */
  write: (value: Value | null) => void;
}

export function storedText(
  key: string,
  storage: PageStorage | undefined,
  writeFailure = `${key} could not be stored`,
): StoredItem<string> {
  return {
    read() {
      try {
        return storage?.getItem(key) ?? null;
      } catch (error) {
        console.warn(`${key} could not be read`, error);
        return null;
      }
    },
    write(text) {
      try {
        if (text === null) storage?.removeItem(key);
        else storage?.setItem(key, text);
      } catch (error) {
        console.warn(writeFailure, error);
      }
    },
  };
}

/** Kept as JSON. `Value` is what the schema describes: whatever was damaged, nothing else is ever read. */
export function storedRecord<Value>(
  key: string,
  schema: SchemaNode,
  storage: PageStorage | undefined,
  writeFailure?: string,
): StoredItem<Value> {
  const { read, write } = storedText(key, storage, writeFailure);
  return {
    read: () => recordIn<Value>(parseJson(read()), schema),
    write: (value) => write(value === null ? null : JSON.stringify(value)),
  };
}

/** What of a stored value fits its schema; null when too little is left to be of use. */
export function recordIn<Value>(stored: unknown, schema: SchemaNode): Value | null {
  if (matches(stored, schema)) return stored as Value;
  const fitting = fix(stored, schema);
  return fitting === DROP ? null : (fitting as Value);
}
