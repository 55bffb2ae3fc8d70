import { isSameJson } from '@kelvo/protocol';

/**
 * Every patch of a room brings a list anew. Given one after the other, an item that has not changed stays the same
 * object, and so does the whole list: what shows them is not drawn again.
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
