import type { HostProfile, HostRosterEntry } from '@kelvo/protocol';
import { findDuplicateEntry, handleKey } from '../../../store/hosts/hostRoster';

export interface LineupRow {
  entry: HostRosterEntry;
  /** None on the bench. */
  side: string | null;
  /** The side's place among all sides, or the host's place on the bench. */
  index: number;
  /** Only hosts of the roster can change places. */
  isSwappable: boolean;
}

/** The hosts on the sides of the battle, and the others of the roster. */
export function pkStageAndBench(
  sides: readonly string[],
  profiles: readonly HostProfile[],
  entries: readonly HostRosterEntry[],
): { onStage: LineupRow[]; bench: LineupRow[] } {
  const onStage = sides.flatMap((side, index) => {
    const profile = profiles.find(({ slot, handle }) => slot === side && handleKey(handle));
    if (!profile) return [];
    const entry = findDuplicateEntry(entries, profile.handle);
    return [{ entry: entry ?? guestOf(profile), side, index, isSwappable: entry !== undefined }];
  });
  const taken = new Set(
    profiles.filter(({ slot }) => sides.includes(slot)).map(({ handle }) => handleKey(handle)),
  );
  const bench = entries
    .filter(({ handle }) => !taken.has(handleKey(handle)))
    .map((entry, index) => ({ entry, side: null, index, isSwappable: true }));
  return { onStage, bench };
}

/** A host on stage whom the roster does not have. */
function guestOf({ slot, ...account }: HostProfile): HostRosterEntry {
  return { ...account, id: `profile:${slot}` };
}
