import type { HostRosterEntry } from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';

/** One list, so that a room without hosts always gives the same value. */
const NO_HOSTS: readonly HostRosterEntry[] = [];

/** The live room's hosts, whatever the panel edits. */
export function useRoster(): readonly HostRosterEntry[] {
  return useLiveState(({ hostLibrary }) => hostLibrary?.entries ?? NO_HOSTS);
}
