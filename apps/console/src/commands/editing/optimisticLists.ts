import { useState } from 'react';

/**
 * Lists that a panel sends as a whole. Until the room shows a sent list, the next edit must build on it and not on
 * the room's old one. To edit: compute the new list from `read`, `write` it, redraw, send the command; when the
 * command is refused, `discard` and redraw.
 */
export interface OptimisticLists {
  /** The list to show and to edit, given the room's own. */
  read<Item>(key: string, server: readonly Item[]): readonly Item[];
  /** The panel is about to send `next` while the room shows `server`. */
  write<Item>(key: string, server: readonly Item[], next: readonly Item[]): void;
  discard(key: string): void;
}

/** The longest time that a sent list is shown after the last edit without the room showing it too. */
export const OPTIMISTIC_TTL_MS = 3000;

interface Pending {
  value: readonly unknown[];
  /** The room's list when it was last compared. */
  baseSig: string;
  at: number;
  /** Lists sent and not yet shown by the room, oldest first. */
  sent: readonly string[];
}

/**
 * Two lists are the same when their JSON is: the room echoes what it was sent. A field that it was not sent may come
 * back as null, for a patch can't leave out what a record had before.
 */
const sigOf = (list: readonly unknown[]) => JSON.stringify(list, (_key, value) => value ?? undefined);

export function createOptimisticLists(now: () => number = Date.now): OptimisticLists {
  const pending = new Map<string, Pending>();

  /** Compares the pending list with the room's; nothing is left when the room is right. */
  function reconcile(key: string, serverSig: string): Pending | undefined {
    const entry = pending.get(key);
    if (!entry) return undefined;
    const next = now() - entry.at > OPTIMISTIC_TTL_MS ? undefined : caughtUp(entry, serverSig);
    if (next) pending.set(key, next);
    else pending.delete(key);
    return next;
  }

  return {
    read<Item>(key: string, server: readonly Item[]) {
      if (!pending.has(key)) return server;
      return (reconcile(key, sigOf(server))?.value as readonly Item[] | undefined) ?? server;
    },
    write(key, server, next) {
      const serverSig = sigOf(server);
      const { baseSig, sent } = reconcile(key, serverSig) ?? { baseSig: serverSig, sent: [] };
      pending.set(key, { value: next, baseSig, at: now(), sent: [...sent, sigOf(next)] });
    },
    discard: (key) => void pending.delete(key),
  };
}

/** None once the room shows the last list sent, or one that this panel never sent. */
function caughtUp(entry: Pending, serverSig: string): Pending | undefined {
  if (serverSig === entry.baseSig) return entry;
  const shown = entry.sent.indexOf(serverSig);
  const sent = entry.sent.slice(shown + 1);
  return shown < 0 || sent.length === 0 ? undefined : { ...entry, baseSig: serverSig, sent };
}

/** A panel's own lists, for as long as it is open. */
export function useOptimisticLists(): OptimisticLists {
  const [lists] = useState(() => createOptimisticLists());
  return lists;
}
