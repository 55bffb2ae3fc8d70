import {
  type EliminationLine,
  isSameJson,
  type MemberBoardLayout,
  type MemberBoardMember,
  type RoomState,
  resolveEliminationLine,
  resolveMemberBoardLayout,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';

export const layout: SettingsRecord<MemberBoardLayout> = settingsRecord({
  read: roomReader(({ memberBoard }) => memberBoard?.layout, resolveMemberBoardLayout),
  command: (change) => ({ cmd: 'memberBoard.setLayout', ...change }),
});

export const eliminationLine: SettingsRecord<EliminationLine> = settingsRecord({
  read: roomReader(({ memberBoard }) => memberBoard?.eliminationLine, resolveEliminationLine),
  command: (change) => ({ cmd: 'memberBoard.setEliminationLine', ...change }),
});

export const sourceOf = ({ memberBoard }: RoomState) => memberBoard?.source ?? 'diamonds';

/** Only the game with one host on stage says whose turn it is. */
export const isPointerActive = ({ activeGame }: RoomState) => activeGame === 'solo_spotlight';

export function currentMemberOf(room: RoomState): string | null {
  return isPointerActive(room) ? (room.memberBoard?.currentMemberId ?? null) : null;
}

const NO_MEMBERS: readonly MemberBoardMember[] = [];
let last = NO_MEMBERS;

/** Every gift brings the whole list anew. A member who has not changed stays the same object, and is not drawn again. */
export const membersOf = roomReader(
  ({ memberBoard }: RoomState) => memberBoard?.members ?? NO_MEMBERS,
  (members) => {
    const known = new Map(last.map((member) => [member.id, member]));
    last = members.map((member) => {
      const before = known.get(member.id);
      return before && isSameJson(before, member) ? before : member;
    });
    return last;
  },
);
