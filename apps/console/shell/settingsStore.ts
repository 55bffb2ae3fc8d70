import { mkdirSync, readFileSync, renameSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { isRecord, type JsonRecord } from '@kelvo/protocol';
import type { StoreReadResult } from '../common/records';
import type { HandlersOf } from './channelRegistry';
import { replaceFile } from './replaceFile';

/** Lasting settings by key. A key is one name: dots in it mean nothing, so "a" and "a.b" are two records. */
export interface SettingsStore {
  read(key: string): StoreReadResult;
  write(key: string, value: unknown): void;
}

/** The secrets' records lie under this prefix, out of reach of the page's ordinary settings. */
export const SECRET_PREFIX = 'secret:';

/**
 * Opens the one file that holds all settings; throws when it exists but cannot be read. Every call reads the file
 * afresh: a second console on this machine shares it, and neither may write back what the other has replaced.
 */
export function openSettingsStore(file: string, log: (entry: string) => void): SettingsStore {
  const load = (): JsonRecord => {
    const text = readIfPresent(file);
    if (text === undefined) return {};
    const records = parseRecords(text);
    if (records) return records;
    const aside = `${file}.damaged-${Date.now()}`;
    renameSync(file, aside);
    log(`settings file damaged, kept as ${basename(aside)}`);
    return {};
  };

  mkdirSync(dirname(file), { recursive: true });
  load();
  return {
    read(key) {
      const records = load();
      return Object.hasOwn(records, key) ? { found: true, value: records[key] } : { found: false };
    },
    write(key, value) {
      if (value === undefined) throw new TypeError('a setting needs a value');
      replaceFile(file, JSON.stringify({ ...load(), [key]: value }));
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

function parseRecords(text: string): JsonRecord | undefined {
  try {
    const value: unknown = JSON.parse(text);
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
    'store:set'(_context, key, value) {
      if (!isUnsafeKey(key)) store?.write(key, value);
    },
  };
}
