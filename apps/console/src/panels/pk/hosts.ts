import {
  type HostProfile,
  type HostRosterEntry,
  isOneOf,
  isSameJson,
  PK_SIDE_LETTERS,
  type PkSide,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { useMemo } from 'react';
import { useConfigState, useGameConfigTarget, useLiveState } from '../../commands/targetContext';
import { useRoster } from '../../components/blocks/hosts/roster';
import { type SlotAssignment, slotAssignments } from '../../store/hosts/hostRoster';
import { pkSideHostName } from '../../store/hosts/pkSideNames';
import { roundPhaseOf } from '../../store/room/round';
import type { PkSeatLabels } from '../common/pkSides';

/** The sides of the panel's battle in seat order; the same list until they change. */
export function usePkSides(): readonly PkSide[] {
  return useConfigState<readonly PkSide[]>(({ pk }) => pk.scores.map(({ side }) => side), isSameJson);
}

/** Who is on each side, as far as the roster knows them. */
export function useSeats(): readonly SlotAssignment[] {
  const sides = usePkSides();
  const { profiles, entries } = useLiveHosts();
  return useMemo(() => {
    const letters = sides.filter((side) => isOneOf(PK_SIDE_LETTERS, side));
    return slotAssignments(letters, profiles, entries);
  }, [sides, profiles, entries]);
}

/** One list, so that a room without profiles always gives the same value. */
const NO_PROFILES: readonly HostProfile[] = [];

/** Who stands in the live room, whatever the panel edits. */
export function useLiveHosts(): { profiles: readonly HostProfile[]; entries: readonly HostRosterEntry[] } {
  const profiles = useLiveState(({ hostProfiles }) => hostProfiles?.profiles ?? NO_PROFILES);
  return { profiles, entries: useRoster() };
}

/** Who played the round whose result stands. Another host may have taken the place for the next one. */
export function useLastPlayers(): readonly HostProfile[] | undefined {
  return useConfigState(({ pk }) => (pk.phase === 'ended' ? pk.result?.profiles : undefined));
}

/** Hosts stand in the live room, whatever the panel edits: another card must not move those who are playing there. */
export function useHostsPlayElsewhere(): boolean {
  const isOtherCard = useGameConfigTarget().kind === 'sandbox';
  const isPlaying = useLiveState(
    (room) => usesPkWorkbench(room.activeGame) && roundPhaseOf(room) === 'running',
  );
  return isOtherCard && isPlaying;
}

/** The names of the hosts, for the editors that name sides. */
export function usePkHostSeatLabels(): PkSeatLabels {
  const sides = usePkSides();
  const { profiles, entries } = useLiveHosts();
  return useMemo(() => {
    const named = sides.map((side) => [side, pkSideHostName(side, profiles, entries)]);
    return Object.fromEntries(named.filter(([, name]) => name));
  }, [sides, profiles, entries]);
}
