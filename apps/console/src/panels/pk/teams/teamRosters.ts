import type { AudienceTeam, PkSideLetter, TeamRosterMember } from '@kelvo/protocol';
import { useReducer } from 'react';
import { useOptimisticLists } from '../../../commands/editing/optimisticLists';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { hasMember } from './members';

type Roster = readonly TeamRosterMember[];

export interface TeamRosters {
  teams: readonly AudienceTeam[];
  /** Whether the handle is in a team, counting what was sent and not yet shown by the room. */
  isMember: (handle: string) => boolean;
  /** Changes the latest list of a team; nothing is sent when the function gives it back. True when the room took it. */
  edit: (side: PkSideLetter, change: (roster: Roster) => Roster, okMessage?: string) => Promise<boolean>;
}

const NO_TEAMS: readonly AudienceTeam[] = [];
const keyOf = (side: PkSideLetter) => `team:${side}`;

/** The member lists of all teams. Each edit builds on the last one sent, so that quick ones do not undo each other. */
export function useTeamRosters(): TeamRosters {
  const teams = useConfigState((room) => room.teams?.teams ?? NO_TEAMS);
  const { getState, sendChecked } = useConfigSend();
  const lists = useOptimisticLists();
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const storedOf = (side: PkSideLetter): Roster =>
    getState().teams?.teams.find((team) => team.side === side)?.roster ?? [];
  const latestOf = (side: PkSideLetter): Roster => lists.read(keyOf(side), storedOf(side));

  return {
    teams,
    isMember: (handle) => teams.some(({ side }) => hasMember(latestOf(side), handle)),
    async edit(side, change, okMessage) {
      const before = latestOf(side);
      const members = change(before);
      if (members === before) return false;
      lists.write(keyOf(side), storedOf(side), members);
      redraw();
      const isTaken = await sendChecked({ cmd: 'teams.setMembers', side, members }, { okMessage });
      // What was sent after it has an answer of its own.
      if (!isTaken && latestOf(side) === members) {
        lists.discard(keyOf(side));
        redraw();
      }
      return isTaken;
    },
  };
}
