import type { HostRosterEntry } from '@kelvo/protocol';
import { steadyList } from '../../../commands/editing/steadyList';
import { useLiveState } from '../../../commands/targetContext';

type Roster = readonly HostRosterEntry[];

/** One list, so that a room without hosts always gives the same value. */
const NO_HOSTS: Roster = [];

const steady = steadyList<HostRosterEntry>(({ id }) => id);

/** The live room's hosts, whatever the panel edits. */
export function useRoster(): Roster {
  return useLiveState(({ hostLibrary }) => steady(hostLibrary?.entries ?? NO_HOSTS));
}
