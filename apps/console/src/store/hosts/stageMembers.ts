import type { HostRosterEntry } from '@kelvo/protocol';
import { handleKey, rosterEntryName } from './hostRoster';

/**
 * The ids by which a room knows who stands on stage or waits for it. They come from the handle or the name alone, so
 * that the same host has the same id in every game and in every card.
 */

/** 32-bit FNV-1a of the text's UTF-8 bytes, as eight hexadecimal digits. */
export function hash8(text: string): string {
  let hash = 0x811c9dc5;
  for (const byte of new TextEncoder().encode(text)) hash = Math.imul(hash ^ byte, 0x01000193);
  return (hash >>> 0).toString(16).padStart(8, '0');
}

/** Each member of a queue is looked for among all entries. */
const knownIds = new WeakMap<HostRosterEntry, string>();

export function rosterMemberIdForEntry(entry: HostRosterEntry): string {
  const known = knownIds.get(entry);
  if (known !== undefined) return known;
  const handle = handleKey(entry.handle);
  const id = handle ? hash8(`h:${handle}`) : rosterMemberIdForName(rosterEntryName(entry));
  knownIds.set(entry, id);
  return id;
}

/** For a guest who is known by a typed name only. */
export function rosterMemberIdForName(name: string): string {
  return hash8(`n:${name.trim()}`);
}

/** The host whose name or else whose handle was typed. */
export function rosterEntryForTypedName(
  typed: string,
  roster: readonly HostRosterEntry[],
): HostRosterEntry | undefined {
  const name = typed.trim();
  if (!name) return undefined;
  const handle = handleKey(name);
  return (
    roster.find((entry) => rosterEntryName(entry) === name) ??
    (handle ? roster.find((entry) => handleKey(entry.handle) === handle) : undefined)
  );
}

/** The ids are those of the queue's members, and may be those of their roster entries too. */
export function isQueuedEntry(entry: HostRosterEntry, ids: ReadonlySet<string>): boolean {
  return (
    ids.has(entry.id) ||
    ids.has(rosterMemberIdForEntry(entry)) ||
    // A guest who was typed under the same name.
    ids.has(rosterMemberIdForName(rosterEntryName(entry)))
  );
}

export function isTypedNameQueued(
  typed: string,
  roster: readonly HostRosterEntry[],
  ids: ReadonlySet<string>,
): boolean {
  if (!typed.trim()) return false;
  const entry = rosterEntryForTypedName(typed, roster);
  return entry ? isQueuedEntry(entry, ids) : ids.has(rosterMemberIdForName(typed));
}
