import {
  MEMBER_BOARD_MAX_MEMBERS,
  type MemberBoardMember,
  type RoomState,
  type SentBoardMember,
} from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { type ListEdit, PendingEdits } from '../../commands/editing/pendingEdits';
import { roomReader } from '../../commands/editing/roomReader';
import { useLiveState } from '../../commands/targetContext';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { rosterEntryAvatar, rosterEntryName } from '../../store/hosts/hostRoster';
import { nameKey } from '../../store/hosts/rosterLinks';
import { toast } from '../../store/toasts';
import { membersOf } from './board';

const texts = STR.memberBoard;

/** The form in which members are sent: without their scores, which the room keeps by their ids. */
function sentMember({ id, name, avatar, hostId, rosterLinkDisabled }: MemberBoardMember): SentBoardMember {
  return {
    memberId: id,
    name,
    ...(avatar && { avatarUrl: avatar }),
    ...(rosterLinkDisabled ? { hostId: null } : hostId && { hostId }),
  };
}

const sentMembersOf = roomReader<readonly MemberBoardMember[], readonly SentBoardMember[]>(
  membersOf,
  (members) => members.map(sentMember),
);

const isMember = (id: string) => (member: SentBoardMember) => member.memberId === id;

const adding = (member: SentBoardMember): ListEdit<SentBoardMember> => ({
  subject: member.memberId,
  apply: (members) => [...members, member],
  isShown: (members) => members.some(isMember(member.memberId)),
});

const removing = (id: string): ListEdit<SentBoardMember> => ({
  subject: id,
  apply: (members) => members.filter((member) => !isMember(id)(member)),
  isShown: (members) => !members.some(isMember(id)),
});

type NewMember = Omit<SentBoardMember, 'memberId'>;

const withId = (member: NewMember): SentBoardMember => ({
  memberId: crypto.randomUUID().slice(0, 8),
  ...member,
});

/** The list is sent as a whole. While gifts change its order, quick edits still build on each other. */
export class MemberEditing {
  private readonly edits = new PendingEdits<SentBoardMember>();

  /** The room's members with all that is on its way. */
  latest(room: RoomState = useConsole.getState().state): readonly SentBoardMember[] {
    return this.edits.on(sentMembersOf(room));
  }

  /** False when the board is full. */
  add(member: NewMember): boolean {
    if (this.latest().length >= MEMBER_BOARD_MAX_MEMBERS) {
      toastFull();
      return false;
    }
    void this.send([adding(withId(member))]);
    return true;
  }

  remove(id: string) {
    void this.send([removing(id)]);
  }

  /** Adds the hosts of the roster who are not members yet, as many as there is room for. */
  async importRoster() {
    const roster = useConsole.getState().state.hostLibrary?.entries ?? [];
    if (roster.length === 0) return toast(texts.importRosterEmpty);
    const members = this.latest();
    const links = new Set(members.map(({ hostId }) => hostId));
    const names = new Set(members.map(({ name }) => nameKey(name)));
    const hosts = roster.flatMap((host): NewMember[] => {
      const name = nameKey(rosterEntryName(host));
      if (links.has(host.id) || !name || names.has(name)) return [];
      names.add(name);
      const avatarUrl = rosterEntryAvatar(host);
      return [{ name, ...(avatarUrl && { avatarUrl }), hostId: host.id }];
    });
    if (hosts.length === 0) return toast(texts.importRosterAllPresent);
    const added = hosts.slice(0, Math.max(0, MEMBER_BOARD_MAX_MEMBERS - members.length));
    if (added.length === 0) return toastFull();
    if (!(await this.send(added.map((host) => adding(withId(host)))))) return;
    const leftOut = hosts.length - added.length;
    if (leftOut === 0) return toast(texts.importRosterDone(added.length));
    toast(texts.importRosterCapped(added.length, leftOut, MEMBER_BOARD_MAX_MEMBERS), { tone: 'error' });
  }

  private async send(edits: readonly ListEdit<SentBoardMember>[]): Promise<boolean> {
    const answers = edits.map((edit) => this.edits.add(edit));
    const isTaken = await sendCmdChecked({ cmd: 'memberBoard.setMembers', members: this.latest() });
    for (const answer of answers) answer(isTaken);
    return isTaken;
  }
}

function toastFull() {
  toast(texts.capReached(MEMBER_BOARD_MAX_MEMBERS), { tone: 'error' });
}

export function useMemberEditing(): MemberEditing {
  const [editing] = useState(() => new MemberEditing());
  const members = useLiveState(membersOf);
  // What the room has shown once is no longer on its way.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the room shows other members
  useEffect(() => void editing.latest(), [editing, members]);
  return editing;
}
