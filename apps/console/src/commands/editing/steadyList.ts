import { isSameJson } from '@kelvo/protocol';

/**
 * Gives unchanged items, and an unchanged list, as the same objects as last time, so that they are not drawn again. Every
 * patch of a room brings a new list.
 */
export function steadyList<Item>(idOf: (item: Item) => unknown): (items: readonly Item[]) => readonly Item[] {
  let last: readonly Item[] = [];
  let steady = last;
  return (items) => {
    if (items === last) return steady;
    last = items;
    const known = new Map(steady.map((item) => [idOf(item), item]));
    const next = items.map((item) => {
      const before = known.get(idOf(item));
      return before !== undefined && isSameJson(before, item) ? before : item;
    });
    const isSame = next.length === steady.length && next.every((item, index) => item === steady[index]);
    if (!isSame) steady = next;
    return steady;
  };
}
