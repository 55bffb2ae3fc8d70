import type { GridSlot, RoomState } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { slotsOf } from '../wall';

/** What a cell is called during the show. */
export function gridLiveSlotLabel({ slotId, name, giftName = '' }: GridSlot, index: number): string {
  const ownName = name.trim();
  if (ownName && ownName !== slotId) return ownName;
  return giftName.trim() || STR.hostLineup.slotLabel(index + 1);
}

/** The place of the cell with most votes; none when two share them or nobody has voted. */
export function leadingSlot(room: RoomState): number | undefined {
  const votes = slotsOf(room).map((slot) => slot.votes ?? 0);
  const most = Math.max(0, ...votes);
  const first = votes.indexOf(most);
  return most > 0 && votes.lastIndexOf(most) === first ? first : undefined;
}

/** What was given for the wall while no round ran; a new round clears it. */
export function gridStartOutsideSummary(room: RoomState): { diamonds: number; votes: number } | undefined {
  if (room.grid?.phase !== 'idle') return undefined;
  const votes = slotsOf(room).reduce((sum, slot) => sum + Math.max(0, slot.votes ?? 0), 0);
  const diamonds = Math.max(0, room.grid.outsideDiamonds ?? 0);
  return votes > 0 || diamonds > 0 ? { diamonds, votes } : undefined;
}
