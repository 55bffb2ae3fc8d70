import {
  type BulkSkip,
  type GiftBindings,
  type HostProfile,
  type HostRosterEntry,
  isOneOf,
  isSameJson,
  PK_SIDE_LETTERS,
  type PkSideLetter,
  type RoomState,
  type RoomStatePatch,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { handleKey } from '../../../console/src/store/hosts/hostRoster';
import { type AccountFound, accountOf, handleIn, LOOKING_UP, lookUpLater } from '../accounts';
import { type Change, type CommandFamily, newId, textsOf } from '../commands';
import { roundPhaseOf } from '../scoring';

const ROSTER_MAX = 100;

/** The roster of hosts, and the look-up that any view of a console may ask for. */
export const hostLibrary: CommandFamily<'hostLibrary'> = {
  commands: {
    lookup(_room, command) {
      if (!command.handle) return { patch: { hostLibrary: { preview: null } } };
      const handle = handleIn(command.handle);
      if (!handle) return { patch: { hostLibrary: { preview: nobody(String(command.handle)) } } };
      return {
        patch: { hostLibrary: { preview: previewOf(handle, LOOKING_UP) } },
        later: lookUpLater(handle, { cmd: 'hostLibrary.lookedUp', handle }),
      };
    },
    upsert(room, command, context) {
      const entries = entriesOf(room);
      const known =
        entries.find((entry) => entry.id === command.id) ?? sameHandle(entries, String(command.handle));
      const handle = typeof command.handle === 'string' ? command.handle.trim() : known?.handle;
      if (!handle || !handleIn(handle)) return { error: 'invalid_handle' };
      if (!known && entries.length >= ROSTER_MAX) return { error: 'host_roster_full' };
      const id = known?.id ?? (typeof command.id === 'string' ? command.id : newId(context, 'host-'));
      const isNewAccount = handle !== known?.handle || known.status === 'error';
      const { nickname, signatureGiftId } = command as Partial<HostRosterEntry>;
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
      const entries = [...entriesOf(room)];
      const before = entries.length;
      const skipped: BulkSkip[] = [];
      textsOf(command.lines).forEach((input, index) => {
        if (input.trim() === '') return;
        const handle = handleIn(input);
        const twin = handle && sameHandle(entries, handle);
        const skip = (reason: BulkSkip['reason']) =>
          skipped.push({ line: index + 1, input: input.trim().slice(0, 80), handle, reason });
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
      const entries = entriesOf(room);
      const inOrder = order.flatMap((id) => entries.find((entry) => entry.id === id) ?? []);
      return roster([...inOrder, ...entries.filter((entry) => !order.includes(entry.id))]);
    },
    remove(room, { id }) {
      const entry = entriesOf(room).find((each) => each.id === id);
      if (!entry) return { error: 'host_not_found' };
      const isInArena = room.activeGame === 'arena_gauntlet' && roundPhaseOf(room) === 'running';
      if (isInArena) return { error: 'gauntlet_lineup_live_locked' };
      return roster(entriesOf(room).filter((each) => each !== entry));
    },
    swap(room, { firstId, secondId }) {
      const entries = entriesOf(room);
      const first = entries.find((entry) => entry.id === firstId);
      const second = entries.find((entry) => entry.id === secondId);
      if (!first || !second) return { error: 'pk_lineup_swap_stale' };
      const profiles = room.hostProfiles?.profiles ?? [];
      const swapped = profiles.map((profile) => {
        if (handleKey(profile.handle) === handleKey(first.handle)) return profileOf(profile.slot, second);
        if (handleKey(profile.handle) === handleKey(second.handle)) return profileOf(profile.slot, first);
        return profile;
      });
      const sides = [first, second].map((host) => sideOf(room, host));
      if (sides.some(Boolean) && roundPhaseOf(room) === 'running') return { error: 'pk_lineup_live_locked' };
      const places = entries.map((entry) => (entry === first ? second : entry === second ? first : entry));
      return {
        patch: {
          hostLibrary: { entries: places },
          hostProfiles: { profiles: swapped },
          ...(room.giftBindings && { giftBindings: giftsAfterSwap(room.giftBindings, first, second, sides) }),
        },
      };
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
    resolved: (room, { id }) =>
      roster(
        entriesOf(room).map((entry) =>
          entry.id === id ? { ...entry, ...resolved(accountOf(handleKey(entry.handle))) } : entry,
        ),
      ),
  },
};

/** The hosts on the sides of a PK. */
export const hostProfile: CommandFamily<'hostProfile'> = {
  commands: {
    setHandle(room, { slot, handle }, { now }) {
      if (!isOneOf(PK_SIDE_LETTERS, slot)) return { error: 'invalid_slot' };
      const others = (room.hostProfiles?.profiles ?? []).filter((profile) => profile.slot !== slot);
      if (handle === '') return { patch: { hostProfiles: { profiles: others } } };
      const account = handleIn(handle);
      if (!account) return { error: 'invalid_handle' };
      const known = sameHandle(entriesOf(room), account);
      const profile: HostProfile = known
        ? profileOf(slot, known)
        : { slot, handle: account, nickname: null, avatarUrl: null, status: 'loading', updatedAt: now };
      return {
        patch: {
          hostProfiles: { profiles: inOrder([...others, profile]) },
        },
        later:
          profile.status === 'ok'
            ? []
            : lookUpLater(account, { cmd: 'hostProfile.resolved', handle: account }),
      };
    },
  },
  steps: {
    resolved(room, command, { now }) {
      const handle = String(command.handle);
      const { status, nickname, avatarUrl } = accountOf(handle);
      const profiles = room.hostProfiles?.profiles ?? [];
      return {
        patch: {
          hostProfiles: {
            profiles: profiles.map((profile) =>
              profile.handle === handle
                ? { ...profile, status, nickname, avatarUrl, updatedAt: now }
                : profile,
            ),
          },
        },
      };
    },
  },
};

/** On the sides the hosts of the roster look as they do there, also in the result that still shows. */
export function profilesAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const { hostLibrary, hostProfiles, pk } = room;
  const isSame = before.hostProfiles === hostProfiles && before.pk.result === pk.result;
  if (isSame && before.hostLibrary?.entries === hostLibrary?.entries) return undefined;
  const current = (profiles: readonly HostProfile[] = []) =>
    profiles.map((profile) => {
      const entry = sameHandle(entriesOf(room), profile.handle);
      return entry ? profileOf(profile.slot, entry) : profile;
    });
  const profiles = current(hostProfiles?.profiles);
  const ofResult = current(pk.result?.profiles);
  const changed: RoomStatePatch = {
    ...(!isSameJson(profiles, hostProfiles?.profiles ?? []) && { hostProfiles: { profiles } }),
    ...(!isSameJson(ofResult, pk.result?.profiles ?? []) && { pk: { result: { profiles: ofResult } } }),
  };
  return Object.keys(changed).length > 0 ? changed : undefined;
}

/** Who joins the roster takes the next free side. Whom the streamer has taken from one stays away. */
export function seatsAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  if (before.hostLibrary === room.hostLibrary) return undefined;
  const profiles = room.hostProfiles?.profiles ?? [];
  const known = new Set(entriesOf(before).map(({ id }) => id));
  const newcomers = entriesOf(room).filter(
    ({ id, handle }) => !known.has(id) && !sameHandle(profiles, handle),
  );
  const isLocked = usesPkWorkbench(room.activeGame) && roundPhaseOf(room) === 'running';
  const free = PK_SIDE_LETTERS.filter(
    (side) => !profiles.some(({ slot }) => slot === side) && !(isLocked && isInPlay(room, side)),
  );
  const seated = newcomers.slice(0, free.length).map((host, at) => profileOf(free[at] as PkSideLetter, host));
  return seated.length > 0 ? { hostProfiles: { profiles: inOrder([...profiles, ...seated]) } } : undefined;
}

/** Whoever is in the roster is no longer "outside the roster". */
export function candidatesAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const candidates = room.hostLibrary?.candidates ?? [];
  if (before.hostLibrary === room.hostLibrary) return undefined;
  const others = candidates.filter(({ handle }) => !sameHandle(entriesOf(room), handle));
  return others.length < candidates.length ? { hostLibrary: { candidates: others } } : undefined;
}

const entriesOf = (room: RoomState) => room.hostLibrary?.entries ?? [];
const roster = (entries: HostRosterEntry[]): Change => ({ patch: { hostLibrary: { entries } } });

interface Participant {
  hostId?: string | null;
  handle?: string | null;
  tiktokUserId?: string | null;
}

/** Whether somebody plays as a host of the roster who is not in it, nor the same account under another id. */
export function isUnlinked(room: RoomState, { hostId, handle, tiktokUserId }: Participant): boolean {
  const isHost = (entry: HostRosterEntry) =>
    entry.id === hostId ||
    (tiktokUserId && entry.tiktokUserId === tiktokUserId) ||
    (handle && handleKey(entry.handle) === handleKey(handle));
  return Boolean(hostId) && !entriesOf(room).some(isHost);
}

function sameHandle<Account extends { handle: string }>(accounts: readonly Account[], handle: string) {
  return accounts.find((account) => handleKey(account.handle) === handleKey(handle));
}

const inOrder = (profiles: readonly HostProfile[]) =>
  profiles.toSorted((a, b) => a.slot.localeCompare(b.slot));

const isInPlay = ({ pk }: RoomState, slot: string) => pk.scores.some(({ side }) => side === slot);

/** None for who only keeps a side that a larger battle has. */
function sideOf(room: RoomState, { handle }: HostRosterEntry) {
  const slot = sameHandle(room.hostProfiles?.profiles ?? [], handle)?.slot;
  return slot && isInPlay(room, slot) ? slot : undefined;
}

/**
 * Hosts on stage take their gifts along. Who comes from the bench brings a gift, or takes over one that was not the other's
 * own.
 */
function giftsAfterSwap(
  bindings: GiftBindings,
  first: HostRosterEntry,
  second: HostRosterEntry,
  [here, there]: readonly (PkSideLetter | undefined)[],
): GiftBindings {
  const bound = Object.entries(bindings);
  if (here && there) {
    const other = { [here]: there, [there]: here };
    return Object.fromEntries(bound.map(([gift, side]) => [gift, other[side] ?? side]));
  }
  const side = here ?? there;
  if (!side) return bindings;
  const [leaving, coming] = here ? [first, second] : [second, first];
  const own = coming.signatureGiftId;
  const others = bound.filter(
    ([gift, owner]) => owner !== side || !(own || gift === leaving.signatureGiftId),
  );
  return { ...Object.fromEntries(others), ...(own && { [own]: side }) };
}

function resolved({ nickname, ...found }: AccountFound) {
  return { ...found, resolvedNickname: nickname };
}

/** The answer to a text that can't be a handle. */
function nobody(text: string) {
  return previewOf(text, { ...LOOKING_UP, status: 'error', errorKind: 'notFound' });
}

function previewOf(handle: string, { status, errorKind, nickname, avatarUrl }: AccountFound) {
  return { handle, status, errorKind, nickname, avatarUrl };
}

function profileOf(slot: HostProfile['slot'], entry: HostRosterEntry): HostProfile {
  return {
    slot,
    handle: handleKey(entry.handle),
    nickname: entry.nickname || entry.resolvedNickname || null,
    avatarUrl: entry.avatarUrl ?? null,
    status: entry.status ?? 'loading',
    updatedAt: entry.updatedAt ?? null,
  };
}
