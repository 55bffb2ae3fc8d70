import type { HostRosterEntry } from '@kelvo/protocol';
import { createOptimisticLists } from '../../../commands/editing/optimisticLists';
import { useConsole } from '../../../store/console';
import { roomKeyOf } from '../../../store/context';
import { reorderIds } from '../../../store/hosts/hostRoster';

/** The orders sent last, for all views: quick moves build on each other while the room's answer is on its way. */
const orders = createOptimisticLists();

/** Sends the whole order as `change` makes it of the present one; nothing when there is no change. */
function reorder(change: (entries: readonly HostRosterEntry[]) => string[] | undefined) {
  const { status, state, sendCmd, ...console } = useConsole.getState();
  const entries = state.hostLibrary?.entries ?? [];
  const shown = entries.map(({ id }) => id);
  const key = roomKeyOf(console);
  const present = orders.read(key, shown).flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
  const ids = change(present);
  if (!ids) return;
  if (status === 'open') orders.write(key, shown, ids);
  sendCmd({ cmd: 'hostLibrary.reorder', ids });
}

/** Changes places with the neighbour: -1 is the one above. */
export function moveHost(id: string, delta: number) {
  reorder((entries) =>
    reorderIds(
      entries,
      entries.findIndex((entry) => entry.id === id),
      delta,
    ),
  );
}

/** Gives the host the place, counted from 0; the others make room. */
export function placeHost(id: string, place: number) {
  reorder((entries) =>
    entries
      .map((entry) => entry.id)
      .filter((other) => other !== id)
      .toSpliced(place, 0, id),
  );
}
