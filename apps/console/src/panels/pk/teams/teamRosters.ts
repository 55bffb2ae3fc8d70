import type { AudienceTeam, PkSideLetter, TeamRosterMember } from '@kelvo/protocol';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { hasMember } from './members';

type Roster = readonly TeamRosterMember[];

export interface TeamRosters {
  teams: readonly AudienceTeam[];
  /** Whether the handle is in a team. */
  isMember: (handle: string) => boolean;
  /** Changes the latest list of a team; nothing is sent when the function gives it back. True when the room took it. */
  edit: (side: PkSideLetter, change: (roster: Roster) => Roster, okMessage?: string) => Promise<boolean>;
}

const NO_TEAMS: readonly AudienceTeam[] = [];

/** The member lists of all teams. */
export function useTeamRosters(): TeamRosters {
  const teams = useConfigState((room) => room.teams?.teams ?? NO_TEAMS);
  const { getState, sendChecked } = useConfigSend();
  return {
    teams,
    isMember: (handle) => (getState().teams?.teams ?? []).some(({ roster }) => hasMember(roster, handle)),
    async edit(side, change, okMessage) {
      const before = getState().teams?.teams.find((team) => team.side === side)?.roster ?? [];
      const members = change(before);
      return members !== before && sendChecked({ cmd: 'teams.setMembers', side, members }, { okMessage });
    },
  };
}
