import type { RoomCommand } from '@kelvo/protocol';
import { useState } from 'react';
import { moved, useListEditing, without } from '../../../commands/editing/listEditing';
import type { RoomReader } from '../../../commands/editing/roomReader';

/** One sector of a wheel. */
export interface PoolEntry {
  id: string;
  text: string;
  weight: number;
}

interface PoolBinding<Entry extends PoolEntry> {
  list: RoomReader<readonly Entry[]>;
  /** Sets the whole pool. */
  command: (entries: readonly Entry[]) => RoomCommand;
  max: number;
}

export interface Pool<Entry extends PoolEntry> {
  /** As the streamer last made them. */
  entries: readonly Entry[];
  max: number;
  change: (id: string, fields: Partial<Entry>) => Promise<boolean>;
  /** Gives the new entry's id; none when the pool is full. */
  add: (kind: string, entry: Omit<Entry, 'id'>) => string | undefined;
  /** One always stays. */
  remove: (id: string) => void;
  place: (id: string, to: number) => Promise<boolean>;
  replace: (entries: readonly Entry[]) => void;
  /** The weight that the streamer is setting right now, or the present one. */
  weightOf: (id: string) => number;
  total: number;
  /** Shows weights before they are set; no argument forgets them. */
  draft: (...weights: readonly Pick<PoolEntry, 'id' | 'weight'>[]) => void;
  /** Sets the weights that were shown. */
  settle: () => void;
}

/** The sectors of a wheel, which the room keeps as a whole. Quick edits build on each other. */
export function usePool<Entry extends PoolEntry>({ list, command, max }: PoolBinding<Entry>): Pool<Entry> {
  const { items, change, edit } = useListEditing({ list, command, idOf: ({ id }: Entry) => id });
  const [drafts, setDrafts] = useState<Readonly<Record<string, number>>>({});
  const withDrafts = (weighted: readonly Entry[]) =>
    weighted.map((entry) => ({ ...entry, weight: drafts[entry.id] ?? entry.weight }));
  const shown = withDrafts(items);

  return {
    entries: items,
    max,
    change,
    add(kind, entry) {
      let id: string | undefined;
      void edit((latest) => {
        if (latest.length >= max) return latest;
        id = freshId(kind, latest);
        return [...latest, { ...entry, id } as Entry];
      });
      return id;
    },
    remove: (id) =>
      void edit((latest) => (latest.length > 1 ? without(latest, (entry) => entry.id === id) : latest)),
    place: (id, to) =>
      edit((latest) => {
        const from = latest.findIndex((entry) => entry.id === id);
        return moved(latest, from, to - from);
      }),
    replace: (next) => void edit(() => next),
    weightOf: (id) => shown.find((entry) => entry.id === id)?.weight ?? 0,
    total: shown.reduce((sum, { weight }) => sum + weight, 0),
    draft: (...weights) => setDrafts(Object.fromEntries(weights.map(({ id, weight }) => [id, weight]))),
    settle() {
      setDrafts({});
      void edit((latest) =>
        latest.some(({ id, weight }) => (drafts[id] ?? weight) !== weight) ? withDrafts(latest) : latest,
      );
    },
  };
}

/** From the time, as the room knows such ids. Two in the same moment still differ. */
function freshId(kind: string, entries: readonly PoolEntry[]): string {
  let time = Date.now();
  while (entries.some(({ id }) => id === kind + time.toString(36))) time += 1;
  return kind + time.toString(36);
}
