import { type HostProfile, type HostRosterEntry, isTwoHostPk, type PkScore } from '@kelvo/protocol';
import { findDuplicateEntry, handleKey, rosterEntryName } from './hostRoster';

/** In a battle of two, the streamer knows the sides by their hosts. */

/** The host placed on a side, by the name that the streamer gave; none on an empty side. */
export function pkSideHostName(
  side: string,
  profiles: readonly HostProfile[],
  entries: readonly HostRosterEntry[],
): string | undefined {
  const profile = profiles.find(({ slot }) => slot === side);
  const handle = handleKey(profile?.handle);
  if (!profile || !handle) return undefined;
  const entry = findDuplicateEntry(entries, handle);
  return entry ? rosterEntryName(entry) : profile.nickname?.trim() || `@${handle}`;
}

interface Battle {
  activeGame: string;
  scores: readonly PkScore[];
  profiles: readonly HostProfile[];
  entries: readonly HostRosterEntry[];
}

/**
 * The names of a battle's hosts by all that a record of a gift may say instead: the label of the side, or a key, which
 * is "name:" and that label or "host:" and a handle. Empty unless two hosts battle.
 */
export type PkSideNames = ReadonlyMap<string, string>;

export function pkSideNameMap({ activeGame, scores, profiles, entries }: Battle): PkSideNames {
  const names = new Map<string, string>();
  if (!isTwoHostPk(activeGame, scores)) return names;
  for (const { side, label } of scores) {
    const name = pkSideHostName(side, profiles, entries);
    if (!name) continue;
    const ownLabel = label?.trim();
    if (ownLabel) names.set(ownLabel, name).set(`name:${ownLabel}`, name);
    names.set(`host:${handleKey(profiles.find(({ slot }) => slot === side)?.handle)}`, name);
  }
  return names;
}

/** What to show for a receiver of gifts; a host who is on neither side keeps the label, whatever it says. */
export function pkHostLabel(names: PkSideNames, label: string, key?: string | null): string {
  const lowerKey = key?.toLowerCase() ?? '';
  const known = names.get(key ?? '') ?? names.get(lowerKey);
  if (known) return known;
  return (!lowerKey.startsWith('host:') && names.get(label.trim())) || label;
}
