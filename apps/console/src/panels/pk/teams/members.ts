import type { HostRosterEntry, TeamRosterMember } from '@kelvo/protocol';
import { handleKey } from '../../../store/hosts/hostRoster';

/** The members of a team: hosts who share what their team is given. */

type Roster = readonly TeamRosterMember[];

export function hasMember(roster: Roster, handle: string): boolean {
  const key = handleKey(handle);
  return roster.some((member) => handleKey(member.handle) === key);
}

/** The same list when the handle names nobody, or somebody who is in it. */
export function addMember(roster: Roster, member: TeamRosterMember): Roster {
  const handle = handleKey(member.handle);
  return handle === '' || hasMember(roster, handle) ? roster : [...roster, { ...member, handle }];
}

export function removeMember(roster: Roster, handle: string): Roster {
  const key = handleKey(handle);
  return roster.filter((member) => handleKey(member.handle) !== key);
}

export function entryToMember(entry: HostRosterEntry): TeamRosterMember {
  return {
    handle: handleKey(entry.handle),
    nickname: entry.nickname ?? entry.resolvedNickname ?? null,
    avatarUrl: entry.avatarUrl ?? null,
  };
}
