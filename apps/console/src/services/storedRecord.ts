import { parseJson } from './jsonText';
import type { PageStorage } from './pageStorage';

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

/** Kept as JSON; a damaged text reads as nothing. */
export function storedRecord(...item: Parameters<typeof storedText>): StoredItem<unknown> {
  const { read, write } = storedText(...item);
  return {
    read: () => parseJson(read()),
    write: (value) => write(value === null ? null : JSON.stringify(value)),
  };
}
