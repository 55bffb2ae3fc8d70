/*
 * Holds three tools that each patch their own part of the room: a score for two people, a row of
 * boxes with hidden gifts, and a counter of gifts against targets. The first two answer commands
 * only. The counter also follows gift events: it adds to the matching items and passes them
 * through reached(), which decides what a full target leads to.
 */
import {
  BLIND_BOX_MAX_COUNT,
  BLIND_BOX_MIN_COUNT,
  type BlindBoxSlot,
  type BlindBoxState,
  clamp,
  emptyBlindBox,
  emptyGiftCounter,
  findCatalogGift,
  type GiftCounterItem,
  type GiftCounterState,
  isIntegerWithin,
  isRecord,
  type RoomState,
} from '@kelvo/protocol';
import { accountOf, handleIn } from '../accounts';
import { always, type CommandContext, type CommandFamily, fieldsOf, rowsOf, storeIn } from '../commands';

const LOWEST_SCORE = 40;
const HIGHEST_SCORE = 99;

/** How well a viewer and a host go together. */
export const divination: CommandFamily<'divination'> = {
  commands: {
    draw(room, { score, viewer, host }, context) {
      // A score in the command must be a whole number from 40 to 99; without one, a score is drawn
      // at random. The room's minScore bounds only the random draw.
      if (score !== undefined && !isIntegerWithin(score, LOWEST_SCORE, HIGHEST_SCORE)) {
        return { error: 'divination_score_out_of_range' };
      }
      const reading = {
        viewer: personOf(viewer),
        host: personOf(host),
        score: score ?? anyScore(room, context),
      };
      return { patch: { divination: { current: reading } } };
    },
    /** The same two people and the same score, read anew. */
    again: (room) => ({ patch: { divination: { current: room.divination?.current } } }),
    clear: always({ divination: { current: null } }),
    configure: storeIn('divination', ['minScore', 'nameMode']),
  },
};

/**
 * A custom name is taken as typed. Otherwise the handle is looked up for its nickname, and the
 * handle itself stands in when that finds none. Anything that is not a record ends as an empty
 * name.
 */
function personOf(person: unknown): { name: string } {
  const { nameMode, name, handle } = isRecord(person) ? person : {};
  if (nameMode === 'custom') return { name: String(name ?? '') };
  const known = handleIn(handle);
  return { name: (known && accountOf(known).nickname) ?? String(handle ?? '') };
}

function anyScore(room: RoomState, { random }: CommandContext): number {
  const lowest = room.divination?.minScore ?? LOWEST_SCORE;
  // The + 1 makes the highest score reachable. With minScore 90 and random() at 0.5, this is 90 +
  // floor(0.5 * 10) = 95.
  return lowest + Math.floor(random() * (HIGHEST_SCORE - lowest + 1));
}

/** A row of boxes, each hiding a gift that viewers are asked to send. */
export const blindBox: CommandFamily<'blindBox'> = {
  commands: {
    configure(room, command) {
      const before = room.blindBox ?? emptyBlindBox();
      const { boxes, boxCount, ...look } = fieldsOf(command) as Partial<BlindBoxState>;
      // Without a count in the command the earlier one holds, and the result is kept within the
      // allowed bounds.
      const count = clamp(boxCount ?? before.boxCount, BLIND_BOX_MIN_COUNT, BLIND_BOX_MAX_COUNT);
      // Leaving out boxes keeps the gifts chosen before, so the look or the count can change
      // alone.
      const chosen = boxes ? rowsOf<BlindBoxSlot>(boxes) : before.boxes;
      return {
        patch: {
          blindBox: {
            ...look,
            boxCount: count,
            boxes: Array.from({ length: count }, (_, index) => {
              // A lower count cuts slots off the end; a higher one adds empty slots.
              const { giftId = null, giftName = null } = chosen[index] ?? {};
              // The catalogue's name goes before the one sent along. The icon comes from the
              // catalogue alone, so an unknown gift has none.
              const gift = findCatalogGift(room.giftCatalog?.items, giftId);
              return { giftId, giftName: gift?.name ?? giftName, giftIcon: gift?.icon ?? null };
            }),
          },
        },
      };
    },
    open(room, { box }) {
      // Viewers count boxes from 1, the array from 0. A number outside the row, or something that
      // is no number, finds no slot and is refused.
      const opened = room.blindBox?.boxes[Number(box) - 1];
      return opened
        ? { patch: { blindBox: { current: { box: Number(box), giftName: opened.giftName } } } }
        : { error: 'invalid_box' };
    },
    reset: always({ blindBox: { current: null } }),
  },
};

/** The server also keeps the count of each item, and who has sent it. */
type CountedItem = GiftCounterItem & { count?: number; contributors?: { nickname: string; count: number }[] };

export const giftCounter: CommandFamily<'giftCounter'> = {
  commands: {
    applyConfiguration(room, { configuration }) {
      if (!isRecord(configuration)) return { error: 'invalid_configuration' };
      const { items, ...settings } = configuration as unknown as GiftCounterState;
      const known: CountedItem[] = room.giftCounter?.items ?? [];
      return {
        patch: {
          giftCounter: {
            ...settings,
            items: rowsOf<GiftCounterItem>(items).map((item): CountedItem => {
              const before = known.find((each) => each.giftId === item.giftId);
              // Progress is carried over by giftId, so editing the settings does not start the
              // count again. The new item is spread last and wins wherever it has the same field.
              const progress = before ?? { completed: false, completedAt: null, count: 0 };
              // The configured target is kept apart, because completion may raise target itself.
              return { ...progress, ...item, baseTarget: item.target };
            }),
          },
        },
      };
    },
  },
  onViewerEvent(room, event, { now }) {
    const counter = room.giftCounter ?? emptyGiftCounter();
    const items: CountedItem[] = counter.items;
    if (event.kind !== 'gift' || !items.some((item) => item.giftId === event.row.giftId)) return undefined;
    const { nickname } = event.viewer;
    return {
      patch: {
        giftCounter: {
          items: items.map((item) => {
            if (item.giftId !== event.row.giftId) return item;
            const before = item.contributors ?? [];
            // Contributors are matched by nickname; the three with the highest counts are kept.
            const given = (before.find((each) => each.nickname === nickname)?.count ?? 0) + event.count;
            const others = before.filter((each) => each.nickname !== nickname);
            const contributors = [...others, { nickname, count: given }]
              .sort((a, b) => b.count - a.count)
              .slice(0, 3);
            // The contributors go on last, since reached() passes on the item with its old list.
            return {
              ...reached(counter, { ...item, count: (item.count ?? 0) + event.count }, now),
              contributors,
            };
          }),
        },
      },
    };
  },
};

/** What happens to an item whose goal is full. */
function reached(
  { completionAction, completionStep }: GiftCounterState,
  item: CountedItem,
  now: number,
): CountedItem {
  const { count = 0, target } = item;
  // A target of zero or less never completes.
  if (target <= 0 || count < target) return item;
  switch (completionAction) {
    case 'reset':
      // What goes beyond the target counts for the next round: 12 of 10 leaves 2.
      return { ...item, count: count - target };
    case 'increaseTarget':
      // The count stays and the goal moves on: at 10 of 10 with a step of 5, the item stands at 10
      // of 15.
      return { ...item, target: target + completionStep };
    case 'doubleTarget':
      return { ...item, target: target * 2 };
    default:
      return {
        ...item,
        count: completionAction === 'stop' ? target : count,
        completed: true,
        completedAt: item.completedAt ?? now,
      };
  }
}
