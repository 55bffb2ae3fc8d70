import { emptyGiftCounter, type GiftCounterItem, type GiftCounterState, isRecord } from '@kelvo/protocol';
import { type CommandFamily, rowsOf } from '../commands';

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
              const progress = before ?? { completed: false, completedAt: null, count: 0 };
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
            const given = (before.find((each) => each.nickname === nickname)?.count ?? 0) + event.count;
            const others = before.filter((each) => each.nickname !== nickname);
            const contributors = [...others, { nickname, count: given }]
              .sort((a, b) => b.count - a.count)
              .slice(0, 3);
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
  if (target <= 0 || count < target) return item;
  switch (completionAction) {
    case 'reset':
      return { ...item, count: count - target };
    case 'increaseTarget':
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
