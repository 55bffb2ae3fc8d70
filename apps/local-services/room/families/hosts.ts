/*
 * Keeps the roster of hosts and the one look-up preview of the room. A new or changed account is
 * entered at once with LOOKING_UP, and the step resolved later fills in what was found, by the id
 * of the entry; lookedUp does the same for the preview, by handle. swap moves two hosts in the
 * roster and on their PK sides in one patch, with the help of sidesSwapped. candidatesAfter and
 * isUnlinked tell the rest of the room who is in the roster and who is not.
 */
import type { BulkSkip, HostRosterEntry, RoomState, RoomStatePatch } from '@kelvo/protocol';
import { handleKey } from '../../../console/src/store/hosts/hostRoster';
import { type AccountFound, accountOf, handleIn, LOOKING_UP, lookUpLater } from '../accounts';
import { type Change, type CommandFamily, newId, textsOf } from '../commands';
import { rosterOf, sameHandle } from '../hostNames';
import { roundPhaseOf } from '../scoring';
import { sidesSwapped } from './hostProfile';

/**
 * Holds for adding, one by one or in bulk. Editing a known host works in a full roster too.
 */
const ROSTER_MAX = 100;

/** The roster of hosts, and the look-up that any view of a console may ask for. */
export const hostLibrary: CommandFamily<'hostLibrary'> = {
  commands: {
    lookup(_room, command) {
      if (!command.handle) return { patch: { hostLibrary: { preview: null } } };
      const handle = handleIn(command.handle);
      // Text that can't be a handle is answered in the preview, as an account not found, and not
      // as an error of the command.
      if (!handle) return { patch: { hostLibrary: { preview: nobody(String(command.handle)) } } };
      return {
        patch: { hostLibrary: { preview: previewOf(handle, LOOKING_UP) } },
        later: lookUpLater(handle, { cmd: 'hostLibrary.lookedUp', handle }),
      };
    },
    upsert(room, command, context) {
      const entries = rosterOf(room);
      // The id goes first, then the handle, so adding an account that is already there edits its
      // entry instead of making a second one.
      const known =
        entries.find((entry) => entry.id === command.id) ?? sameHandle(entries, String(command.handle));
      // A command without a handle, say for a new nickname, keeps the handle of the known host.
      const handle = typeof command.handle === 'string' ? command.handle.trim() : known?.handle;
      if (!handle || !handleIn(handle)) return { error: 'invalid_handle' };
      if (!known && entries.length >= ROSTER_MAX) return { error: 'host_roster_full' };
      const id = known?.id ?? (typeof command.id === 'string' ? command.id : newId(context, 'host-'));
      // For a new host the first half is true, so known.status is read only if there is a known
      // one. Saving a host whose look-up failed starts another look-up.
      const isNewAccount = handle !== known?.handle || known.status === 'error';
      const { nickname, signatureGiftId } = command as Partial<HostRosterEntry>;
      // Later spreads win: the saved entry, then the fields the command names, then for a new
      // account LOOKING_UP, which replaces what was found for the old one. A field left undefined
      // keeps its saved value.
      const entry: HostRosterEntry = {
        ...known,
        id,
        handle,
        updatedAt: context.now,
        ...(nickname !== undefined && { nickname }),
        ...(signatureGiftId !== undefined && { signatureGiftId }),
        ...(isNewAccount && resolved(LOOKING_UP)),
      };
      // A gift belongs to one host: it leaves the one that had it.
      const others = entries.map((each) =>
        signatureGiftId && each.signatureGiftId === signatureGiftId
          ? { ...each, signatureGiftId: null }
          : each,
      );
      // A known host keeps its place in the roster; a new one goes to the end.
      return {
        patch: {
          hostLibrary: {
            entries: known ? others.map((each) => (each.id === id ? entry : each)) : [...others, entry],
          },
        },
        later: isNewAccount ? lookUpLater(handleKey(handle), { cmd: 'hostLibrary.resolved', id }) : [],
      };
    },
    bulkAdd(room, command, context) {
      // The copy grows while the lines are read, so each line is checked against the roster and
      // the lines before it.
      const entries = [...rosterOf(room)];
      const before = entries.length;
      const skipped: BulkSkip[] = [];
      textsOf(command.lines).forEach((input, index) => {
        if (input.trim() === '') return;
        const handle = handleIn(input);
        const twin = handle && sameHandle(entries, handle);
        const skip = (reason: BulkSkip['reason']) =>
          skipped.push({ line: index + 1, input: input.trim().slice(0, 80), handle, reason });
        // The position of the twin tells the two cases apart. With 5 hosts before, a twin at index
        // 3 was in the roster already and one at index 6 came with this batch. A duplicate is
        // reported as such even if the roster is full.
        if (!handle) skip('invalid');
        else if (twin) skip(entries.indexOf(twin) < before ? 'duplicate' : 'duplicateInBatch');
        else if (entries.length >= ROSTER_MAX) skip('full');
        else
          entries.push({
            id: newId(context, 'host-'),
            handle,
            updatedAt: context.now,
            ...resolved(LOOKING_UP),
          });
      });
      const added = entries.slice(before);
      return {
        patch: { hostLibrary: { entries, bulkResult: { at: newId(context), added, skipped } } },
        later: added.flatMap(({ id, handle }) => lookUpLater(handle, { cmd: 'hostLibrary.resolved', id })),
      };
    },
    reorder(room, { ids }) {
      const order = textsOf(ids);
      const entries = rosterOf(room);
      // Unknown ids drop out, and hosts that the order leaves out follow in their old order: a, b,
      // c with the ids c, x, a become c, a, b.
      const inOrder = order.flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
      return roster([...inOrder, ...entries.filter((entry) => !order.includes(entry.id))]);
    },
    remove(room, { id }) {
      const entry = rosterOf(room).find((each) => each.id === id);
      if (!entry) return { error: 'host_not_found' };
      // The gauntlet plays with the roster itself, so nobody may leave it while a round runs.
      const isInArena = room.activeGame === 'arena_gauntlet' && roundPhaseOf(room) === 'running';
      if (isInArena) return { error: 'gauntlet_lineup_live_locked' };
      return roster(rosterOf(room).filter((each) => each !== entry));
    },
    swap(room, { firstId, secondId }) {
      const entries = rosterOf(room);
      const first = entries.find((entry) => entry.id === firstId);
      const second = entries.find((entry) => entry.id === secondId);
      if (!first || !second) return { error: 'pk_lineup_swap_stale' };
      // Asked before anything is moved: if the sides refuse, the roster stays as it is too.
      const sides = sidesSwapped(room, first, second);
      if (!sides) return { error: 'pk_lineup_live_locked' };
      // first and second are the very objects of this list, so comparing references finds their
      // places.
      const places = entries.map((entry) => (entry === first ? second : entry === second ? first : entry));
      return { patch: { hostLibrary: { entries: places }, ...sides } };
    },
    dismissCandidate: (room, { userId }) => ({
      patch: {
        hostLibrary: {
          candidates: (room.hostLibrary?.candidates ?? []).filter((each) => each.userId !== userId),
        },
      },
    }),
  },
  steps: {
    lookedUp(room, command) {
      const handle = String(command.handle);
      // Another look-up may have taken the one preview of the room.
      if (room.hostLibrary?.preview?.handle !== handle) return undefined;
      return { patch: { hostLibrary: { preview: previewOf(handle, accountOf(handle)) } } };
    },
    // Goes by id and reads the handle that the entry has now, so an answer to an earlier handle
    // can't land on a changed account. If the host has been removed, nothing matches.
    resolved: (room, { id }) =>
      roster(
        rosterOf(room).map((entry) =>
          entry.id === id ? { ...entry, ...resolved(accountOf(handleKey(entry.handle))) } : entry,
        ),
      ),
  },
};

/** Whoever is in the roster is no longer "outside the roster". */
export function candidatesAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const candidates = room.hostLibrary?.candidates ?? [];
  if (before.hostLibrary === room.hostLibrary) return undefined;
  // Compared by handle, as a candidate need not have the id of an entry.
  const others = candidates.filter(({ handle }) => !sameHandle(rosterOf(room), handle));
  return others.length < candidates.length ? { hostLibrary: { candidates: others } } : undefined;
}

const roster = (entries: HostRosterEntry[]): Change => ({ patch: { hostLibrary: { entries } } });

interface Participant {
  hostId?: string | null;
  handle?: string | null;
  tiktokUserId?: string | null;
}

/** Whether somebody plays as a host of the roster who is not in it, nor the same account under another id. */
export function isUnlinked(room: RoomState, { hostId, handle, tiktokUserId }: Participant): boolean {
  // Any one match is enough. The checks for a value keep two missing user ids from counting as the
  // same account.
  const isHost = (entry: HostRosterEntry) =>
    entry.id === hostId ||
    (tiktokUserId && entry.tiktokUserId === tiktokUserId) ||
    (handle && handleKey(entry.handle) === handleKey(handle));
  // Someone without a hostId never claimed to be a host of the roster and so is not unlinked.
  return Boolean(hostId) && !rosterOf(room).some(isHost);
}

/**
 * The found nickname gets a field of its own, so a look-up never overwrites the one given in the
 * roster.
 */
function resolved({ nickname, ...found }: AccountFound) {
  return { ...found, resolvedNickname: nickname };
}

/** The answer to a text that can't be a handle. */
function nobody(text: string) {
  return previewOf(text, { ...LOOKING_UP, status: 'error', errorKind: 'notFound' });
}

/**
 * The handle stays in the preview because lookedUp compares it to see whether the answer is still
 * wanted.
 */
function previewOf(handle: string, { status, errorKind, nickname, avatarUrl }: AccountFound) {
  return { handle, status, errorKind, nickname, avatarUrl };
}
