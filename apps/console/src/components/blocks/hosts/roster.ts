import type { HostRosterEntry } from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';

type Roster = readonly HostRosterEntry[];

/** One list, so that a room without hosts always gives the same value. */
const NO_HOSTS: Roster = [];

/** The live room's hosts, whatever the panel edits. */
export function useRoster(): Roster {
  return useLiveState(({ hostLibrary }) => steady(hostLibrary?.entries ?? NO_HOSTS));
}

let last = { entries: NO_HOSTS, roster: NO_HOSTS };

/** Every patch brings the whole list anew. A host who has not changed stays the same object, and is not drawn again. */
function steady(entries: Roster): Roster {
  if (entries === last.entries) return last.roster;
  const known = new Map(last.roster.map((host) => [host.id, host]));
  const roster = entries.map((host) => {
    const before = known.get(host.id);
    return before && JSON.stringify(before) === JSON.stringify(host) ? before : host;
  });
  last = { entries, roster };
  return roster;
}
