/*
 * Seats hosts on the sides of a PK and keeps their profiles up to date. setHandle seats one by
 * hand, with the data of the roster if it knows the account, otherwise as loading until the step
 * resolved brings the answer. profilesAfter and seatsAfter compare the room before and after a
 * change and return a patch only where something is to change. sidesSwapped gives the PK's part of
 * a swap in the roster. They all work on room.hostProfiles.profiles, where a slot stands for a
 * side.
 */
import {
  giftsAfterSwap,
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
import { accountOf, handleIn, lookUpLater } from '../accounts';
import type { CommandFamily } from '../commands';
import { rosterOf, sameHandle } from '../hostNames';
import { roundPhaseOf } from '../scoring';

/** The hosts on the sides of a PK. */
export const hostProfile: CommandFamily<'hostProfile'> = {
  commands: {
    setHandle(room, { slot, handle }, { now }) {
      if (!isOneOf(PK_SIDE_LETTERS, slot)) return { error: 'invalid_slot' };
      // Taking out the profile of this side first keeps one host to a side. With an empty handle
      // nobody follows, which clears the side.
      const others = (room.hostProfiles?.profiles ?? []).filter((profile) => profile.slot !== slot);
      if (handle === '') return { patch: { hostProfiles: { profiles: others } } };
      const account = handleIn(handle);
      if (!account) return { error: 'invalid_handle' };
      const known = sameHandle(rosterOf(room), account);
      // A host of the roster brings its own status along, so it is looked up again below unless
      // that status is ok.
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
    // Finds profiles by handle and not by side: if the side has gone to someone else meanwhile,
    // the late answer doesn't touch the new host.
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
  // Patches replace what they change, so comparing references is enough to see that neither the
  // sides, the shown result nor the roster has moved.
  const isSame = before.hostProfiles === hostProfiles && before.pk.result === pk.result;
  if (isSame && before.hostLibrary?.entries === hostLibrary?.entries) return undefined;
  const current = (profiles: readonly HostProfile[] = []) =>
    profiles.map((profile) => {
      // A profile without an entry in the roster keeps what it has, so removing a host from the
      // roster doesn't empty its side.
      const entry = sameHandle(rosterOf(room), profile.handle);
      return entry ? profileOf(profile.slot, entry) : profile;
    });
  const profiles = current(hostProfiles?.profiles);
  const ofResult = current(pk.result?.profiles);
  // Each half is there only if its content differs; with neither, the answer is undefined instead
  // of an empty patch.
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
  // Newcomers are told by id, so an edited entry is not one. That is why a host taken from a side
  // isn't seated again by a later change to the roster.
  const known = new Set(rosterOf(before).map(({ id }) => id));
  const newcomers = rosterOf(room).filter(
    ({ id, handle }) => !known.has(id) && !sameHandle(profiles, handle),
  );
  // While a round of the PK workbench runs, a side that has a score is in play and is not filled,
  // even if it is empty.
  const isLocked = usesPkWorkbench(room.activeGame) && roundPhaseOf(room) === 'running';
  const free = PK_SIDE_LETTERS.filter(
    (side) => !profiles.some(({ slot }) => slot === side) && !(isLocked && isInPlay(room, side)),
  );
  // With two free sides and three newcomers the first two are seated and the third stays in the
  // roster only. The slice keeps the index within free.
  const seated = newcomers.slice(0, free.length).map((host, at) => profileOf(free[at] as PkSideLetter, host));
  return seated.length > 0 ? { hostProfiles: { profiles: inOrder([...profiles, ...seated]) } } : undefined;
}

/** After two hosts of the roster have changed places; nothing while a round keeps one of them on stage. */
export function sidesSwapped(
  room: RoomState,
  first: HostRosterEntry,
  second: HostRosterEntry,
): RoomStatePatch | undefined {
  const here = { entry: first, side: sideOf(room, first) };
  const there = { entry: second, side: sideOf(room, second) };
  // undefined means refused, not unchanged: the swap command turns it into an error. Hosts on no
  // side in play can be swapped during a round.
  if ((here.side || there.side) && roundPhaseOf(room) === 'running') return undefined;
  // The sides stay and the hosts change. Doing both in one pass keeps the second replacement from
  // undoing the first.
  const profiles = (room.hostProfiles?.profiles ?? []).map((profile) => {
    if (handleKey(profile.handle) === handleKey(first.handle)) return profileOf(profile.slot, second);
    if (handleKey(profile.handle) === handleKey(second.handle)) return profileOf(profile.slot, first);
    return profile;
  });
  return {
    hostProfiles: { profiles },
    ...(room.giftBindings && { giftBindings: giftsAfterSwap(room.giftBindings, here, there) }),
  };
}

/**
 * toSorted returns a new array, so the profiles of the room are not altered.
 */
const inOrder = (profiles: readonly HostProfile[]) =>
  profiles.toSorted((a, b) => a.slot.localeCompare(b.slot));

const isInPlay = ({ pk }: RoomState, slot: string) => pk.scores.some(({ side }) => side === slot);

/** None for who only keeps a side that a larger battle has. */
function sideOf(room: RoomState, { handle }: HostRosterEntry) {
  const slot = sameHandle(room.hostProfiles?.profiles ?? [], handle)?.slot;
  return slot && isInPlay(room, slot) ? slot : undefined;
}

/**
 * A nickname set in the roster goes before the one that was looked up. An empty nickname counts as
 * none, hence || and not ??.
 */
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
