import { MEMBER_BOARD_MAX_MEMBERS, type MemberBoardMember, type SentBoardMember } from '@kelvo/protocol';
import { type CheckedSendOptions, sendCmdChecked } from '../../commands/checkedSend';
import { roomReader } from '../../commands/editing/roomReader';
import { liveRoom } from '../../commands/targetContext';
import { STR } from '../../locales';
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

type NewMember = Omit<SentBoardMember, 'memberId'>;

const withId = (member: NewMember): SentBoardMember => ({
  memberId: crypto.randomUUID().slice(0, 8),
  ...member,
});

/** The members as the streamer has made them. */
const latest = () => sentMembersOf(liveRoom());

const send = (members: readonly SentBoardMember[], options?: CheckedSendOptions) =>
  sendCmdChecked({ cmd: 'memberBoard.setMembers', members }, options);

/** Promises whether the board has taken the member. */
export async function addMember(member: NewMember): Promise<boolean> {
  if (latest().length < MEMBER_BOARD_MAX_MEMBERS) return send([...latest(), withId(member)]);
  toastFull();
  return false;
}

export function removeMember(id: string) {
  void send(latest().filter(({ memberId }) => memberId !== id));
}

/** Adds the hosts of the roster who are not members yet, as many as there is room for. */
export function importRoster() {
  const roster = liveRoom().hostLibrary?.entries ?? [];
  if (roster.length === 0) return toast(texts.importRosterEmpty);
  const members = latest();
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
  const leftOut = hosts.length - added.length;
  const okMessage: CheckedSendOptions['okMessage'] =
    leftOut === 0
      ? { text: texts.importRosterDone(added.length), tone: 'info' }
      : {
          text: texts.importRosterCapped(added.length, leftOut, MEMBER_BOARD_MAX_MEMBERS),
          tone: 'error',
        };
  void send([...members, ...added.map(withId)], { okMessage });
}

function toastFull() {
  toast(texts.capReached(MEMBER_BOARD_MAX_MEMBERS), { tone: 'error' });
}
