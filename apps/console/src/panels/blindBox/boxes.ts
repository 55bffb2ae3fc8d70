import { type BlindBoxSlot, emptyBlindBox, findCatalogGift, type RoomState } from '@kelvo/protocol';
import { useListEditing } from '../../commands/editing/listEditing';
import { roomReader } from '../../commands/editing/roomReader';
import { liveRoom } from '../../commands/targetContext';
import { STR } from '../../locales';
import { toast } from '../../store/toasts';

const EMPTY = emptyBlindBox();

export const blindBoxOf = ({ blindBox }: RoomState) => blindBox ?? EMPTY;

/** A box as it is sent: the room adds the picture. */
type BoxGift = Pick<BlindBoxSlot, 'giftId' | 'giftName'>;

const sentBoxesOf = roomReader(
  (room) => blindBoxOf(room).boxes,
  (boxes): readonly BoxGift[] => boxes.map(({ giftId, giftName }) => ({ giftId, giftName })),
);

/** The catalogue may not know the gift. */
export const giftNameOf = ({ giftId, giftName }: BoxGift) =>
  giftId && (giftName ?? STR.slotMachine.giftUnknownName(giftId));

/** The numbers of some boxes. */
export const listOf = (numbers: readonly number[]) => numbers.join(STR.blindBox.listSeparator);

export function giftIdsUsedElsewhere(boxes: readonly BoxGift[], index: number): string[] {
  return boxes.flatMap(({ giftId }, other) => (other !== index && giftId ? [giftId] : []));
}

/** Puts a gift into a box. Quick picks build on each other; a gift that has a box already is refused. */
export function useGiftPicking() {
  const { edit } = useListEditing({
    list: sentBoxesOf,
    idOf: ({ giftId }) => giftId ?? '',
    command: (boxes) => ({ cmd: 'blindBox.configure', boxes }),
  });
  return (index: number, giftId: string) => edit((boxes) => withGift(boxes, index, giftId));
}

function withGift(boxes: readonly BoxGift[], index: number, giftId: string): readonly BoxGift[] {
  // Another console may have taken the box away meanwhile.
  if (index >= boxes.length) return boxes;
  const taken = boxes.findIndex((box, other) => other !== index && box.giftId === giftId);
  if (taken >= 0) {
    toast(STR.blindBox.duplicateGift(taken + 1), { tone: 'error' });
    return boxes;
  }
  const items = liveRoom().giftCatalog?.items;
  return boxes.with(index, { giftId, giftName: findCatalogGift(items, giftId)?.name ?? null });
}
