import { baseGameOf, isRecord, ownValue } from '@kelvo/protocol';
import { createStore } from 'zustand/vanilla';
import { machineRecord } from '../../services/machineRecord';

/**
 * Remembers which games, tools and looks the streamer has seen, so that later ones can carry a "new" badge. On a
 * fresh machine everything counts as seen.
 */

export interface CatalogEntry {
  /** "game:<id>", "tool:<id>" or "skin:<axis>:<key>". */
  id: string;
  /** From 1; a higher one makes a seen entry new again. */
  revision: number;
}

export interface CatalogReadState {
  schema: 1;
  /** Entry id to the revision seen. Ids that left the catalogue stay. */
  read: Readonly<Record<string, number>>;
}

interface CatalogReadStorage {
  /** What was stored, or null for nothing. */
  read(): Promise<unknown>;
  write(state: CatalogReadState): Promise<void>;
}

const CATALOG_READ_KEY = 'app.catalogRead.v1';

/** Entries that changed so much that they count as new again. */
const CATALOG_REVISIONS: Readonly<Record<string, number>> = {};

export function catalogEntry(id: string): CatalogEntry {
  return { id, revision: ownValue(CATALOG_REVISIONS, id) ?? 1 };
}

/** All duels are one entry. */
export function gameEntryId(gameId: string): string {
  return `game:${baseGameOf(gameId)}`;
}

export function toolEntryId(tool: string): string {
  return `tool:${tool}`;
}

export function skinEntryId(axis: string, key: string): string {
  return `skin:${axis}:${key}`;
}

export function parseReadState(raw: unknown): CatalogReadState | null {
  if (!isRecord(raw) || raw.schema !== 1 || !isRecord(raw.read)) return null;
  const isRevision = (entry: [string, unknown]): entry is [string, number] =>
    Number.isSafeInteger(entry[1]) && Number(entry[1]) > 0;
  return { schema: 1, read: Object.fromEntries(Object.entries(raw.read).filter(isRevision)) };
}

export function createCatalogReadStore(storage: CatalogReadStorage) {
  const current = createStore<CatalogReadState | null>(() => null);
  let entries: ReadonlyMap<string, number> = new Map();
  let initializing: Promise<void> | undefined;
  let writes = Promise.resolve();
  /** Marked before the stored record was read. */
  const opened = new Set<string>();

  const snapshot = () => current.getState();

  function persist(state: CatalogReadState) {
    writes = writes
      .then(() => storage.write(state))
      .catch((error) => console.warn('catalogue read marks not saved', error));
  }

  /** The entry's revision while the streamer has not seen it, else nothing. */
  function unreadRevision(state: CatalogReadState, id: string): number | undefined {
    const revision = entries.get(id);
    return revision !== undefined && (ownValue(state.read, id) ?? 0) < revision ? revision : undefined;
  }

  function isUnread(id: string): boolean {
    const state = snapshot();
    return state !== null && unreadRevision(state, id) !== undefined;
  }

  function markRead(id: string) {
    const state = snapshot();
    if (state === null) {
      opened.add(id);
      return;
    }
    const revision = unreadRevision(state, id);
    if (revision === undefined) return;
    const next: CatalogReadState = { schema: 1, read: { ...state.read, [id]: revision } };
    current.setState(next, true);
    persist(next);
  }

  async function load() {
    const stored = await storage.read();
    const parsed = parseReadState(stored);
    // Perhaps of a newer version: leave it as it is.
    if (stored !== null && parsed === null) throw new Error('unknown record');
    const state = parsed ?? { schema: 1, read: Object.fromEntries(entries) };
    if (parsed === null) persist(state);
    current.setState(state, true);
    for (const id of opened) markRead(id);
    opened.clear();
  }

  return {
    snapshot,
    isUnread,
    markRead,
    subscribe: (listener: () => void) => current.subscribe(() => listener()),

    /** Takes the catalogue on offer. Never fails: without a readable record nothing is new until a later call. */
    async init(catalog: readonly CatalogEntry[]): Promise<void> {
      entries = new Map(catalog.map(({ id, revision }) => [id, revision]));
      const state = snapshot();
      if (state !== null) {
        current.setState({ ...state }, true);
        return;
      }
      initializing ??= load()
        .catch((error) => console.warn('catalogue read marks not loaded', error))
        .finally(() => {
          initializing = undefined;
        });
      await initializing;
    },

    /** Completes when every write asked for so far has ended. */
    flushed: () => writes,
  };
}

const record = machineRecord(CATALOG_READ_KEY);

export const defaultStorage: CatalogReadStorage = {
  read: async () => JSON.parse((await record.read()) ?? 'null'),
  write: record.write,
};

export const catalogReadStore = createCatalogReadStore(defaultStorage);
