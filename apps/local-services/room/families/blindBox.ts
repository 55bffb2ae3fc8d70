import {
  BLIND_BOX_MAX_COUNT,
  BLIND_BOX_MIN_COUNT,
  type BlindBoxSlot,
  type BlindBoxState,
  clamp,
  emptyBlindBox,
  findCatalogGift,
} from '@kelvo/protocol';
import { always, type CommandFamily, fieldsOf, rowsOf } from '../commands';

/** A row of boxes, each hiding a gift that viewers are asked to send. */
export const blindBox: CommandFamily<'blindBox'> = {
  commands: {
    configure(room, command) {
      const before = room.blindBox ?? emptyBlindBox();
      const { boxes, boxCount, ...look } = fieldsOf(command) as Partial<BlindBoxState>;
      const count = clamp(boxCount ?? before.boxCount, BLIND_BOX_MIN_COUNT, BLIND_BOX_MAX_COUNT);
      const chosen = boxes ? rowsOf<BlindBoxSlot>(boxes) : before.boxes;
      return {
        patch: {
          blindBox: {
            ...look,
            boxCount: count,
            boxes: Array.from({ length: count }, (_, index) => {
              const { giftId = null, giftName = null } = chosen[index] ?? {};
              const gift = findCatalogGift(room.giftCatalog?.items, giftId);
              return { giftId, giftName: gift?.name ?? giftName, giftIcon: gift?.icon ?? null };
            }),
          },
        },
      };
    },
    open(room, { box }) {
      const opened = room.blindBox?.boxes[Number(box) - 1];
      return opened
        ? { patch: { blindBox: { current: { box: Number(box), giftName: opened.giftName } } } }
        : { error: 'invalid_box' };
    },
    reset: always({ blindBox: { current: null } }),
  },
};
