import { type GridSlot, type HostRosterEntry, isSameJson } from '@kelvo/protocol';
import type { SavedHost } from '../../../components/blocks/hosts/hostSaving';
import { rosterEntryAvatar, rosterEntryName } from '../../../store/hosts/hostRoster';
import { resolveRosterEntry, rosterEntryFor, rosterIdentityFields } from '../../../store/hosts/rosterLinks';

/** The rules for the cells of the wall while they are edited: pure functions that give back a list of their own. */

type Roster = readonly HostRosterEntry[];

export interface GridDraftSlot extends Required<Pick<GridSlot, 'type' | 'name' | 'giftId' | 'text'>> {
  /** The slot's id. */
  id: string;
  /** The linked roster entry; with `handle` and `tiktokUserId`, what a lost link is restored from. */
  hostId: string | null;
  handle: string | null;
  tiktokUserId: string | null;
  avatarUrl: string | null;
}

export type Cells = readonly GridDraftSlot[];

export function toDraft(slot: GridSlot): GridDraftSlot {
  const { slotId, type, name, giftId, text = '' } = slot;
  const { hostId = null, handle = null, tiktokUserId = null, avatarUrl = null } = slot;
  return { id: slotId, type, name, giftId, text, hostId, handle, tiktokUserId, avatarUrl };
}

function emptyCell(id: string): GridDraftSlot {
  return toDraft({ slotId: id, page: '', type: 'member', name: '', giftId: '' });
}

const DEFAULT_GRID_SLOTS_COUNT = 4;

export function createDefaultDraftSlots(): Cells {
  return Array.from({ length: DEFAULT_GRID_SLOTS_COUNT }, (_, index) => emptyCell(`s${index + 1}`));
}

export function withNewCell(cells: Cells): Cells {
  return [...cells, emptyCell(newCellId())];
}

const newCellId = () => crypto.randomUUID().slice(0, 8);

export const isBlank = ({ hostId, name, giftId, text }: GridDraftSlot) =>
  !hostId && !name && !giftId && !text;

// ---------------------------------------------------------------- comparing

/** What viewers would see of a change. The room puts the cells on pages by itself. */
const slotFingerprint = ({ id, type, name, hostId, giftId, text }: GridDraftSlot) => [
  id,
  type,
  name,
  hostId,
  giftId,
  text,
];

export const slotsSignature = (cells: Cells) => JSON.stringify(cells.map(slotFingerprint));

/** Whether the two differ at most in their order. */
export function sameSlotSet(one: Cells, other: Cells): boolean {
  const sorted = (cells: Cells) => cells.map((cell) => JSON.stringify(slotFingerprint(cell))).sort();
  return isSameJson(sorted(one), sorted(other));
}

// ---------------------------------------------------------------- cells and hosts

/** Hosts without a name can't be shown. */
export const usableHosts = (roster: Roster): Roster => roster.filter((host) => rosterEntryName(host) !== '');

export function hostOf(cell: GridDraftSlot, hosts: Roster): HostRosterEntry | undefined {
  return hosts.find(({ id }) => id === cell.hostId) ?? rosterEntryFor(hosts, cell);
}

/** Who stands on the wall already, by a link or by a name alone. */
export function hostsOnWall(cells: Cells, hosts: Roster) {
  const byHost = cellsBy(cells, (cell) => hostOf(cell, hosts)?.id);
  const byName = cellsBy(cells, ({ hostId, name }) => (hostId ? undefined : name.trim()));
  /** Whether another cell than the given one has the host. */
  const isTaken = (host: HostRosterEntry, cellId?: string) =>
    [byHost.get(host.id), byName.get(rosterEntryName(host))].some((holders) =>
      holders?.some((id) => id !== cellId),
    );
  return { isTaken };
}

function cellsBy(cells: Cells, keyOf: (cell: GridDraftSlot) => string | undefined): Map<string, string[]> {
  const groups = new Map<string, string[]>();
  for (const cell of cells) {
    const key = keyOf(cell);
    if (key) groups.set(key, [...(groups.get(key) ?? []), cell.id]);
  }
  return groups;
}

export function importableHosts(cells: Cells, hosts: Roster): Roster {
  const { isTaken } = hostsOnWall(cells, hosts);
  return hosts.filter((host) => !isTaken(host));
}

/** The host's own gift, unless another cell has it. */
function freeGift(giftId: string | null | undefined, cellId: string, cells: Cells): string {
  return giftId && !cells.some((cell) => cell.id !== cellId && cell.giftId === giftId) ? giftId : '';
}

function withHostOn(cell: GridDraftSlot, host: HostRosterEntry, cells: Cells): GridDraftSlot {
  return {
    ...cell,
    hostId: host.id,
    ...rosterIdentityFields(host),
    name: rosterEntryName(host),
    avatarUrl: rosterEntryAvatar(host) ?? null,
    giftId: cell.giftId || freeGift(host.signatureGiftId, cell.id, cells),
  };
}

export function withCell(
  cells: Cells,
  id: string,
  change: (cell: GridDraftSlot) => Partial<GridDraftSlot>,
): Cells {
  return cells.map((cell) => (cell.id === id ? { ...cell, ...change(cell) } : cell));
}

export function withHost(cells: Cells, id: string, host: HostRosterEntry, hosts: Roster): Cells {
  if (hostsOnWall(cells, hosts).isTaken(host, id)) return cells;
  return withCell(cells, id, (cell) => withHostOn(cell, host, cells));
}

/** The host of a cell was edited. */
export function withSavedHost(cells: Cells, id: string, saved: SavedHost): Cells {
  return withCell(cells, id, (cell) => ({
    hostId: saved.id,
    name: saved.name,
    avatarUrl: saved.avatarUrl,
    giftId: cell.giftId || freeGift(saved.signatureGiftId, id, cells),
  }));
}

/** The hosts who are not on the wall take its blank cells, and then new ones as long as there is room. */
export function withImportedHosts(cells: Cells, hosts: Roster, mostCells: number): Cells {
  const waiting = [...importableHosts(cells, hosts)];
  let next = cells;
  for (const { id } of cells.filter(isBlank)) {
    const host = waiting.shift();
    if (!host) return next;
    next = next.map((cell) => (cell.id === id ? withHostOn(cell, host, next) : cell));
  }
  for (const host of waiting.slice(0, Math.max(0, mostCells - next.length))) {
    next = [...next, withHostOn(emptyCell(newCellId()), host, next)];
  }
  return next;
}

// ---------------------------------------------------------------- what the panel puts right by itself

/** Cells of known hosts get the host's own gift. The same list when there is nothing to do. */
export function withSignatureGifts(cells: Cells, hosts: Roster): Cells {
  let next = cells;
  for (const { id, hostId, giftId } of cells) {
    const own = hosts.find((host) => host.id === hostId)?.signatureGiftId;
    const gift = hostId && !giftId ? freeGift(own, id, next) : '';
    if (gift) next = withCell(next, id, () => ({ giftId: gift }));
  }
  return next;
}

/** Finds the hosts whose roster entries were made anew, each for one cell. The same list when nothing changes. */
export function relinkDraftSlots(cells: Cells, hosts: Roster): Cells {
  const members = cells.filter(({ type }) => type === 'member');
  const claimed = new Set(members.map(({ hostId }) => hostId).filter((id) => hosts.some((h) => h.id === id)));
  const relinked = cells.map((cell) => {
    if (cell.type !== 'member') return cell;
    const own = hosts.find(({ id }) => id === cell.hostId);
    const match = own ? undefined : resolveRosterEntry(hosts, cell);
    const host = own ?? (match?.kind === 'linked' && !claimed.has(match.entry.id) ? match.entry : undefined);
    if (!host) return cell;
    claimed.add(host.id);
    const known = rosterIdentityFields(host);
    const link = {
      hostId: host.id,
      handle: known.handle ?? cell.handle,
      tiktokUserId: known.tiktokUserId ?? cell.tiktokUserId,
    };
    const { hostId, handle, tiktokUserId } = cell;
    return isSameJson(link, { hostId, handle, tiktokUserId }) ? cell : { ...cell, ...link };
  });
  return relinked.some((cell, index) => cell !== cells[index]) ? relinked : cells;
}
