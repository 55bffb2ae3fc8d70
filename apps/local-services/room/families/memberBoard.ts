import {
  emptyRoomState,
  type MemberBoardMember,
  type MemberBoardState,
  type RecentGift,
  type RoomState,
  type SentBoardMember,
} from '@kelvo/protocol';
import { type Change, type CommandFamily, fieldsOf, rowsOf, storeIn } from '../commands';
import { defaultTitle } from '../defaultTitles';
import { hostKeyOf } from '../hostNames';

/** The members of a group and what they have earned. Gifts count for the member on stage, or the one they name. */
export const memberBoard: CommandFamily<'memberBoard'> = {
  commands: {
    setMembers(room, command) {
      const known = boardOf(room).members;
      const members = rowsOf<SentBoardMember>(command.members).map(
        ({ memberId, name, avatarUrl, hostId }): MemberBoardMember => ({
          id: memberId,
          name,
          avatar: avatarUrl ?? null,
          score: known.find((member) => member.id === memberId)?.score ?? 0,
          hostId: hostId ?? null,
          rosterLinkDisabled: hostId === null,
        }),
      );
      return changed({ members: ranked(members) });
    },
    setCurrent: storeIn('memberBoard', { memberId: 'currentMemberId' }),
    setTitle: (_room, { title }, { lang }) =>
      changed(title ? { title: String(title), titleCustom: true } : defaultTitle('memberBoard', lang)),
    setSource: (room, { source }) =>
      changed({ ...scored(room, () => 0), source: source === 'points' ? source : 'diamonds' }),
    setStyle: storeIn('memberBoard', ['style']),
    setLayout: (_room, command) => changed({ layout: fieldsOf(command) }),
    setEliminationLine: (_room, command) => changed({ eliminationLine: fieldsOf(command) }),
    reset: (room) => changed(scored(room, () => 0)),
    continueLastSession(room) {
      const { lastSession } = boardOf(room) as { lastSession?: LastSession | null };
      const scores = lastSession?.scores ?? {};
      return changed({ ...scored(room, (member) => scores[member.id] ?? member.score), lastSession: null });
    },
    dismissLastSession: () => changed({ lastSession: null }),
  },
  onViewerEvent(room, event) {
    const { members, currentMemberId, source } = boardOf(room);
    const worth = event.kind === 'gift' ? (source === 'points' ? event.points : event.row.diamonds) : 0;
    const named = event.kind === 'gift' && members.find((member) => isFor(room, event.row, member));
    const receiver = named ? named.id : currentMemberId;
    if (worth === 0 || !members.some((member) => member.id === receiver)) return undefined;
    return changed(scored(room, (member) => member.score + (member.id === receiver ? worth : 0)));
  },
};

/** Only who is not in the roster is known by the name. */
function isFor(room: RoomState, gift: RecentGift, { name, hostId, rosterLinkDisabled }: MemberBoardMember) {
  const key = rosterLinkDisabled ? '' : hostKeyOf(room, { hostId, name });
  return key.startsWith('host:') ? key === gift.attributedHostKey : name === gift.attributedTo;
}

/** What an earlier show left; the server keeps its scores. */
interface LastSession {
  scores?: Record<string, number>;
}

const boardOf = (room: RoomState) => room.memberBoard ?? emptyRoomState('').memberBoard;
const changed = (memberBoard: Partial<Omit<MemberBoardState, 'layout'>> & { layout?: object }): Change => ({
  patch: { memberBoard },
});

function scored(room: RoomState, scoreOf: (member: MemberBoardMember) => number) {
  return {
    members: ranked(boardOf(room).members.map((member) => ({ ...member, score: scoreOf(member) }))),
  };
}

/** Best first; equals as the streamer has listed them. */
const ranked = (members: readonly MemberBoardMember[]) => members.toSorted((a, b) => b.score - a.score);
