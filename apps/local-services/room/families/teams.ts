/*
 * Sets the assign mode and replaces the roster of one team as a whole, adding the team to the list
 * when its side is new.
 */
import { type AudienceTeam, isOneOf, PK_SIDE_LETTERS, type TeamRosterMember } from '@kelvo/protocol';
import { handleKey } from '../../../console/src/store/hosts/hostRoster';
import { colourAt } from '../colours';
import { type CommandFamily, rowsOf, storeIn } from '../commands';

/** The audience teams. A viewer is in one team at most. */
export const teams: CommandFamily<'teams'> = {
  commands: {
    setAssignMode: storeIn('teams', { mode: 'assignMode' }),
    setMembers(room, { side, members }) {
      if (!isOneOf(PK_SIDE_LETTERS, side)) return { error: 'invalid_side' };
      // Handles are brought to one form first, because the search through the other teams compares
      // them exactly.
      const roster = rowsOf<TeamRosterMember>(members).map((member) => ({
        ...member,
        handle: handleKey(member.handle),
      }));
      const known = room.teams?.teams ?? [];
      const team: AudienceTeam = known.find((each) => each.side === side) ?? {
        side,
        name: `${side} 隊`,
        color: colourAt(PK_SIDE_LETTERS.indexOf(side)),
        roster: [],
      };
      // The latest roster wins: whoever is on it leaves the other teams. A team made just above is
      // not in known yet and is appended.
      const others = (known.includes(team) ? known : [...known, team]).map((each) => ({
        ...each,
        roster:
          each.side === side
            ? roster
            : each.roster.filter((old) => !roster.some((m) => m.handle === old.handle)),
      }));
      return { patch: { teams: { teams: others } } };
    },
  },
};
