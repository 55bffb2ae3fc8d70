import { type GauntletFighter, gauntletLineup, type HostRosterEntry } from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { rosterIdentityFields } from '../../../store/hosts/rosterLinks';
import { rosterMemberIdForEntry } from '../../../store/hosts/stageMembers';

/** A fighter as the line-up is sent: what the rounds make of him is the room's. */
export type LineupMember = Omit<GauntletFighter, 'winStreak' | 'rosterUnlinked'>;

export const readFighters = roomReader(({ gauntlet }) => gauntlet, gauntletLineup);
export const readMembers = roomReader(readFighters, (fighters): readonly LineupMember[] =>
  fighters.map(memberOf),
);

/** By handle and user id the room finds the host again, also when the roster entry was made anew. */
function memberOf(fighter: GauntletFighter): LineupMember {
  const { memberId, name, hostId, handle, tiktokUserId, avatarUrl, giftId } = fighter;
  return {
    memberId,
    name,
    ...(hostId && { hostId, ...(handle && { handle }), ...(tiktokUserId && { tiktokUserId }) }),
    ...(avatarUrl && { avatarUrl }),
    ...(giftId !== undefined && { giftId: giftId || null }),
  };
}

/** The host brings the own gift along, unless it stands for one of the others. */
export function hostMember(host: HostRosterEntry, others: readonly LineupMember[]): LineupMember {
  const { signatureGiftId } = host;
  const isFree = !others.some(({ giftId }) => giftId === signatureGiftId);
  return memberOf({
    memberId: rosterMemberIdForEntry(host),
    name: rosterEntryName(host),
    hostId: host.id,
    ...rosterIdentityFields(host),
    avatarUrl: host.avatarUrl ?? null,
    giftId: (isFree && signatureGiftId) || undefined,
  });
}

/** A gift is the sticker of one fighter only: whoever had it is left without. */
export function withSticker(
  members: readonly LineupMember[],
  memberId: string,
  giftId: string,
): readonly LineupMember[] {
  return members.map((member) => {
    if (member.memberId === memberId) return { ...member, giftId };
    return member.giftId === giftId ? { ...member, giftId: null } : member;
  });
}
