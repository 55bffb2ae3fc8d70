import type { RoomCommand } from '@kelvo/protocol';
import { useMemo, useRef } from 'react';
import type { ConfigSender } from '../configSender';
import { useConfigSend, useConfigState } from '../targetContext';
import type { RoomReader } from './roomReader';

type ItemId = string | number;

export interface ListBinding<Item> {
  /** Gives the same list as long as the room has the same; `roomReader` does. */
  list: RoomReader<readonly Item[]>;
  idOf: (item: Item) => ItemId;
  /** The command that sets the whole list. */
  command: (items: readonly Item[]) => RoomCommand;
}

/** Each change promises whether the room has taken it; the streamer is told when it has not. */
export interface ListEditing<Item> {
  /** The room's list with all edits under way. */
  items: readonly Item[];
  add: (...items: readonly Item[]) => Promise<boolean>;
  change: (id: ItemId, fields: Partial<Item>) => Promise<boolean>;
  remove: (id: ItemId) => Promise<boolean>;
  /** Moves an item down by so many places; by -1 one place up. */
  move: (id: ItemId, by: number) => Promise<boolean>;
  /**
   * Any other change. The function gets the latest list; when it gives that back, nothing is sent. A `sender` that was
   * captured before sends what follows later from the streamer's input.
   */
  edit: (
    change: (items: readonly Item[]) => readonly Item[],
    sender?: Pick<ConfigSender, 'sendChecked'>,
  ) => Promise<boolean>;
}

/** Edits a list that the room keeps and a command sets as a whole. */
export function useListEditing<Item>(binding: ListBinding<Item>): ListEditing<Item> {
  const items = useConfigState(binding.list);
  const { getState, sendChecked } = useConfigSend();
  const latest = useRef(binding);
  latest.current = binding;

  const changes = useMemo(() => {
    const edit: ListEditing<Item>['edit'] = async (change, sender = { sendChecked }) => {
      const { list, command } = latest.current;
      const before = list(getState());
      const next = change(before);
      return next === before || sender.sendChecked(command(next));
    };
    const isEntry = (id: ItemId) => (item: Item) => latest.current.idOf(item) === id;
    return {
      edit,
      add: (...added: readonly Item[]) => edit((before) => [...before, ...added]),
      change: (id: ItemId, fields: Partial<Item>) =>
        edit((before) => replaced(before, isEntry(id), (item) => ({ ...item, ...fields }))),
      remove: (id: ItemId) => edit((before) => without(before, isEntry(id))),
      move: (id: ItemId, by: number) => edit((before) => moved(before, before.findIndex(isEntry(id)), by)),
    };
  }, [getState, sendChecked]);

  return { items, ...changes };
}

// ---------------------------------------------------------------- lists; the same one when nothing changes

export function replaced<Item>(
  items: readonly Item[],
  isEntry: (item: Item) => boolean,
  change: (item: Item) => Item,
): readonly Item[] {
  return items.some(isEntry) ? items.map((item) => (isEntry(item) ? change(item) : item)) : items;
}

export function without<Item>(items: readonly Item[], isEntry: (item: Item) => boolean): readonly Item[] {
  return items.some(isEntry) ? items.filter((item) => !isEntry(item)) : items;
}

/** Moves an entry by some places, as far as the list goes. */
export function moved<Item>(items: readonly Item[], from: number, by: number): readonly Item[] {
  const to = Math.min(Math.max(from + by, 0), items.length - 1);
  if (from < 0 || from >= items.length || to === from) return items;
  const next = [...items];
  next.splice(to, 0, ...next.splice(from, 1));
  return next;
}
