import type { RoomCommand } from '@kelvo/protocol';
import { useEffect, useMemo, useReducer, useRef } from 'react';
import type { ConfigSender } from '../configSender';
import { useConfigSend, useConfigState } from '../targetContext';
import { OPTIMISTIC_TTL_MS, useOptimisticLists } from './optimisticLists';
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
  /** As the streamer last made it; the room's own list once the room has answered. */
  items: readonly Item[];
  add: (...items: readonly Item[]) => Promise<boolean>;
  change: (id: ItemId, fields: Partial<Item>) => Promise<boolean>;
  remove: (id: ItemId) => Promise<boolean>;
  /** By -1 one place up. */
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

const KEY = 'list';

/**
 * Edits a list that the room keeps and a command sets as a whole. Every edit builds on the last list sent, so that
 * quick ones do not undo each other while the room's answer is on its way.
 */
export function useListEditing<Item>(binding: ListBinding<Item>): ListEditing<Item> {
  const { list } = binding;
  const stored = useConfigState(list);
  const { getState, sendChecked } = useConfigSend();
  const lists = useOptimisticLists();
  const [drawings, redraw] = useReducer((count: number) => count + 1, 0);
  const edits = useRef(0);
  const latest = useRef(binding);
  latest.current = binding;

  // A list that the room never answered is given up without anything else happening.
  useEffect(() => {
    if (drawings === 0) return;
    const timer = setTimeout(redraw, OPTIMISTIC_TTL_MS + 1);
    return () => clearTimeout(timer);
  }, [drawings]);

  const changes = useMemo(() => {
    async function edit(
      change: (items: readonly Item[]) => readonly Item[],
      sender: Pick<ConfigSender, 'sendChecked'> = { sendChecked },
    ): Promise<boolean> {
      const server = list(getState());
      const before = lists.read(KEY, server);
      const next = change(before);
      if (next === before) return true;
      lists.write(KEY, server, next);
      redraw();
      edits.current += 1;
      const own = edits.current;
      const isTaken = await sender.sendChecked(latest.current.command(next));
      if (isTaken || own !== edits.current) return isTaken;
      lists.discard(KEY);
      redraw();
      return false;
    }

    const isEntry = (id: ItemId) => (item: Item) => latest.current.idOf(item) === id;
    return {
      edit,
      add: (...items: readonly Item[]) => edit((before) => [...before, ...items]),
      change: (id: ItemId, fields: Partial<Item>) =>
        edit((before) => replaced(before, isEntry(id), (item) => ({ ...item, ...fields }))),
      remove: (id: ItemId) => edit((before) => without(before, isEntry(id))),
      move: (id: ItemId, by: number) => edit((before) => moved(before, before.findIndex(isEntry(id)), by)),
    };
  }, [list, lists, getState, sendChecked]);

  return { items: lists.read(KEY, stored), ...changes };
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
