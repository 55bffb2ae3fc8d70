import type { GiftBindings, HostRosterEntry, PkSideLetter, RoomCommand } from '@kelvo/protocol';
import { sendCmdChecked, sendCmdsChecked } from '../../commands/checkedSend';
import type { ConfigSender } from '../../commands/configSender';
import { liveRoom } from '../../commands/targetContext';
import { diffGiftSelection, giftIdsForSide } from '../../components/blocks/gifts/giftList';
import { assignSlotCmd, clearSlotCmd, handleKey, type SlotAssignment } from '../../store/hosts/hostRoster';

/** Which gifts count for which side, and what happens to them when hosts change places. */

export const bindGift = (giftId: string, side: PkSideLetter): RoomCommand => ({
  cmd: 'attribution.giftBind',
  giftId,
  side,
});

export const unbindGift = (giftId: string): RoomCommand => ({ cmd: 'attribution.giftUnbind', giftId });

/** The first of the side's gifts; a side of a battle has one. */
export function boundGiftOf(bindings: GiftBindings | null | undefined, side: string): string | undefined {
  return giftIdsForSide(bindings, side)[0];
}

/** A host brings the own gift to a side that has none. */
export function giftsOfHosts(
  seats: readonly SlotAssignment[],
  bindings: GiftBindings | null | undefined,
): RoomCommand[] {
  return seats.flatMap(({ slot, entry }) => {
    const own = entry?.signatureGiftId;
    return own && !bindings?.[own] && !boundGiftOf(bindings, slot) ? [bindGift(own, slot)] : [];
  });
}

/** What stands in the way of one gift for each side. One that the side did not have `before` takes the other's place. */
export function surplusGifts(
  bindings: GiftBindings | null | undefined,
  sides: readonly string[],
  before: GiftBindings | null,
): string[] {
  return sides.flatMap((side) => {
    const gifts = giftIdsForSide(bindings, side);
    const own = gifts.find((giftId) => before?.[giftId] !== side) ?? gifts[0];
    return gifts.filter((giftId) => giftId !== own);
  });
}

/** Puts a host on a side, or nobody. Hosts stand in the live room, whatever is being set up. */
export function placeHost(side: PkSideLetter, host: HostRosterEntry | undefined): Promise<boolean> {
  return sendCmdsChecked(
    host ? [...seatsOf(host).map(clearSlotCmd), assignSlotCmd(side, host)] : [clearSlotCmd(side)],
  );
}

/** Where a host stands: perhaps on a side that only a larger battle has. */
function seatsOf({ handle }: HostRosterEntry): PkSideLetter[] {
  const profiles = liveRoom().hostProfiles?.profiles ?? [];
  return profiles
    .filter((profile) => handleKey(profile.handle) === handleKey(handle))
    .map(({ slot }) => slot);
}

/** The chosen gifts become the side's only ones; a gift of another side leaves it. */
export function chooseGifts(
  sender: ConfigSender,
  side: PkSideLetter,
  chosen: readonly string[],
): Promise<boolean> {
  const before = giftIdsForSide(sender.getState().giftBindings, side);
  const { toBind, toUnbind } = diffGiftSelection(before, chosen);
  return sender.sendManyChecked([
    ...toUnbind.map(unbindGift),
    ...toBind.map((giftId) => bindGift(giftId, side)),
  ]);
}

/** A gift that has moved to the host's side stands for the host from now on, and for nobody else. */
export async function followMovedGift(
  giftId: string,
  host: HostRosterEntry,
  roster: readonly HostRosterEntry[],
): Promise<void> {
  const isOwn = host.signatureGiftId === giftId;
  const isShared = roster.some((other) => other.id !== host.id && other.signatureGiftId === giftId);
  if (isOwn && !isShared) return;
  await sendCmdChecked({
    cmd: 'hostLibrary.upsert',
    id: host.id,
    handle: host.handle,
    signatureGiftId: giftId,
  });
}
