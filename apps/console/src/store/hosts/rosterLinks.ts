import type { HostRosterEntry } from '@kelvo/protocol';
import { handleKey } from './hostRoster';
import { rosterMemberIdForEntry } from './stageMembers';

/** Finds the roster entry of someone who was stored with a game, also after the entry was made anew. */

/** What is known of a participant. */
export interface ParticipantReference {
  /** The id of the roster entry. */
  hostId?: string | null | undefined;
  tiktokUserId?: string | null | undefined;
  handle?: string | null | undefined;
  /** The id on stage. */
  stageId?: string | null | undefined;
  name?: string | null | undefined;
}

export type RosterMatch =
  | { kind: 'linked'; entry: HostRosterEntry }
  /** More than one entry may be meant. */
  | { kind: 'ambiguous' }
  | { kind: 'missing' };

const textOf = (value: string | null | undefined) => value?.trim() ?? '';

/** Names are compared without "@", in the letters as typed. */
export function nameKey(name: string): string {
  return name.trim().replace(/^@+/, '').trim();
}

/** Every name by which the host may be known. */
export function aliases({ nickname, resolvedNickname, handle }: HostRosterEntry): Set<string> {
  const keys = new Set([nickname, resolvedNickname, handle].map((name) => nameKey(name ?? '')));
  keys.delete('');
  return keys;
}

/** Looks for the entry by each trace, the surest first, and takes the first that leads to one. */
export function resolveRosterEntry(
  roster: readonly HostRosterEntry[],
  reference: ParticipantReference,
): RosterMatch {
  const userId = textOf(reference.tiktokUserId);
  const handle = handleKey(reference.handle);
  const name = userId || handle ? '' : nameKey(reference.name ?? '');
  const traces: [wanted: string, isMeant: (entry: HostRosterEntry, wanted: string) => boolean][] = [
    [textOf(reference.hostId), (entry, id) => entry.id === id],
    [userId, (entry, id) => textOf(entry.tiktokUserId) === id],
    [handle, (entry, key) => handleKey(entry.handle) === key],
    [
      textOf(reference.stageId).toLowerCase(),
      (entry, id) => handleKey(entry.handle) !== '' && rosterMemberIdForEntry(entry) === id,
    ],
    [name, (entry, key) => aliases(entry).has(key)],
  ];
  for (const [wanted, isMeant] of traces) {
    if (!wanted) continue;
    const [entry, another] = roster.filter((each) => each.id && isMeant(each, wanted));
    if (another) return { kind: 'ambiguous' };
    if (entry) return { kind: 'linked', entry };
  }
  return { kind: 'missing' };
}

export function rosterEntryFor(
  roster: readonly HostRosterEntry[],
  reference: ParticipantReference,
): HostRosterEntry | undefined {
  const match = resolveRosterEntry(roster, reference);
  return match.kind === 'linked' ? match.entry : undefined;
}

/** What a participant keeps of its entry, so that the entry can be found again. */
export function rosterIdentityFields({ handle, tiktokUserId }: HostRosterEntry): {
  handle: string | null;
  tiktokUserId: string | null;
} {
  return { handle: nameKey(handle ?? '') || null, tiktokUserId: textOf(tiktokUserId) || null };
}
