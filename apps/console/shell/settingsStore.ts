import { copyFileSync, existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { isRecord, type JsonRecord } from '@kelvo/protocol';
import {
  DISK_FULL,
  NOT_STORED,
  SETTINGS_REPAIR_KEY,
  type SettingsRepair,
  type StoreReadResult,
} from '../common/records';
import type { HandlersOf } from './channelRegistry';
import { isDiskFull, isHeld, replaceFile, waitUntilFree, whenFree } from './replaceFile';

/** Lasting settings by key. A key is one name: dots in it mean nothing, so "a" and "a.b" are two records. */
export interface SettingsStore {
  read(key: string): StoreReadResult;
  /** Throws when nothing can be stored, and leaves everything as it was. */
  write(key: string, value: unknown): void;
  /** Fails when a virus scanner has held the file for too long: then the next change brings the latest ones along. */
  whenWritten(): Promise<void>;
  /** The host ends: whatever is not on the disk yet gets there now. */
  close(): void;
}

/** The secrets' records lie under this prefix, out of reach of the page's ordinary settings. */
export const SECRET_PREFIX = 'secret:';

/**
 * Opens the one file that holds all settings; throws when it exists but cannot be read. It belongs to this process alone:
 * there is one console on a data folder. Every change is on the disk before the call ends, or as soon as no virus scanner
 * holds the file, and in a copy too, which takes the place of a damaged file.
 */
export function openSettingsStore(file: string, log: (entry: string) => void): SettingsStore {
  const copy = `${file}.bak`;

  /** Nothing when the file is damaged, or gone while its copy is still there. */
  const load = (): JsonRecord | undefined => {
    const text = readIfPresent(file);
    if (text === undefined) return existsSync(copy) ? undefined : {};
    return parseRecords(text);
  };

  const keepCopy = () => {
    whenFree(() => replaceFile(copy, readFileSync(file))).catch((error) =>
      log(`the settings have no fresh copy: ${error}`),
    );
  };

  const save = (records: JsonRecord) => {
    replaceFile(file, JSON.stringify(records));
    keepCopy();
  };

  /** The damaged file stays as it is until there is room for another one. */
  const repair = (): JsonRecord => {
    const saved = parseRecords(readIfPresent(copy) ?? '');
    const told: SettingsRepair = { restored: saved !== undefined };
    const records = { ...saved, [SETTINGS_REPAIR_KEY]: told };
    const aside = `${file}.damaged-${Date.now()}`;
    const found = existsSync(file) ? `damaged, kept as ${basename(aside)}` : 'missing';
    try {
      if (existsSync(file)) copyFileSync(file, aside);
      save(records);
    } catch (error) {
      rmSync(aside, { force: true });
      throw error;
    }
    log(`settings file ${found}; ${saved ? 'restored from its copy' : 'begun anew'}`);
    return records;
  };

  mkdirSync(dirname(file), { recursive: true });
  let records = waitUntilFree(() => load() ?? repair());
  /** What the file holds. */
  let written = records;
  /** Under way while a virus scanner holds the file. */
  let writing: Promise<void> | undefined;
  // An older version keeps no copy.
  if (readIfPresent(file) !== readIfPresent(copy)) keepCopy();

  const writeLatest = () => {
    if (written === records) return;
    save(records);
    written = records;
  };

  const tellNotWritten = (error: unknown) => log(`the latest settings are not on the disk: ${error}`);

  const writeLater = () => {
    if (writing) return;
    writing = whenFree(writeLatest).finally(() => {
      writing = undefined;
    });
    writing.catch(tellNotWritten);
  };

  return {
    read(key) {
      return Object.hasOwn(records, key) ? { found: true, value: records[key] } : { found: false };
    },
    write(key, value) {
      if (value === undefined) throw new TypeError('a setting needs a value');
      const before = records;
      records = { ...records, [key]: value };
      try {
        writeLatest();
      } catch (error) {
        if (!isHeld(error)) {
          records = before;
          throw error;
        }
        writeLater();
      }
    },
    whenWritten: async () => writing,
    close() {
      try {
        waitUntilFree(writeLatest);
      } catch (error) {
        tellNotWritten(error);
      }
    },
  };
}

function readIfPresent(file: string): string | undefined {
  try {
    return readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
    throw error;
  }
}

/** Some text editors put a mark before the first character. */
function parseRecords(text: string): JsonRecord | undefined {
  try {
    const value: unknown = JSON.parse(text.replace(/^\uFEFF/, ''));
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

const UNSAFE_SEGMENTS = ['__proto__', 'constructor', 'prototype'];

function isUnsafeKey(key: unknown): boolean {
  return (
    typeof key !== 'string' ||
    key.startsWith(SECRET_PREFIX) ||
    key.split('.').some((segment) => UNSAFE_SEGMENTS.includes(segment))
  );
}

/** The page's way to the settings. Without a store, lenient reads give the fallback and writes are dropped. */
export function storeHandlers(
  store: SettingsStore | undefined,
): HandlersOf<'store:get' | 'store:read' | 'store:set'> {
  return {
    'store:get'(_context, key, fallback) {
      const record = store && !isUnsafeKey(key) ? store.read(key) : { found: false as const };
      return record.found ? record.value : fallback;
    },
    'store:read'(_context, key) {
      if (!store) throw new Error('store:read store unavailable');
      if (isUnsafeKey(key)) throw new Error('store:read unsafe key');
      return store.read(key);
    },
    async 'store:set'(_context, key, value) {
      if (isUnsafeKey(key)) return;
      try {
        store?.write(key, value);
        await store?.whenWritten();
      } catch (error) {
        const outcome = isDiskFull(error) ? DISK_FULL : NOT_STORED;
        throw new Error(`${outcome}: ${error}`, { cause: error });
      }
    },
  };
}
