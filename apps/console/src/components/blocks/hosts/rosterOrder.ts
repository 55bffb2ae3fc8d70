import type { HostRosterEntry } from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { liveRoom } from '../../../commands/targetContext';
import { reorderIds } from '../../../store/hosts/hostRoster';

/** Sends the whole order as `change` makes it of the present one; nothing when there is no change. */
function reorder(change: (entries: readonly HostRosterEntry[]) => string[] | undefined) {
  const ids = change(liveRoom().hostLibrary?.entries ?? []);
  if (ids) void sendCmdChecked({ cmd: 'hostLibrary.reorder', ids });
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
