import { parseJson } from '../services/jsonText';
import type { PageStorage } from '../services/pageStorage';

/** A small record on this machine: a missing or damaged one counts as none, and one that can't be written is lost. */
interface StoredRecord {
  read: () => unknown;
  /** Null removes it. */
  write: (value: unknown) => void;
}

export function storedRecord(key: string, storage: PageStorage | undefined): StoredRecord {
  return {
    read() {
      try {
        return parseJson(storage?.getItem(key));
      } catch (error) {
        console.warn(`${key} could not be read`, error);
        return undefined;
      }
    },
    write(value) {
      try {
        if (value === null) storage?.removeItem(key);
        else storage?.setItem(key, JSON.stringify(value));
      } catch (error) {
        console.warn(`${key} could not be stored`, error);
      }
    },
  };
}
