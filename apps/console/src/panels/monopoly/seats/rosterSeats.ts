import {
  type HostProfile,
  type HostRosterEntry,
  type MonopolySeat,
  PK_SIDE_LETTERS,
  type PkSideLetter,
  type RoomCommand,
} from '@kelvo/protocol';
import { STR } from '../../../locales';
import {
  findDuplicateEntry,
  handleKey,
  normalizeHandle,
  type SlotAssignment,
} from '../../../store/hosts/hostRoster';
import { seatNamesFor } from '../../../store/room/seatNames';

/** The seats of the board follow the roster: its first hosts play, in its order. */

export const MIN_SEATS = 2;

type Slot = SlotAssignment;

export function rosterSeatAssignments(
  slots: readonly PkSideLetter[],
  profiles: readonly HostProfile[],
  entries: readonly HostRosterEntry[],
): Slot[] {
  // Whoever has a seat as a host of the roster gets no second one.
  const seated = new Set(entries.slice(0, slots.length).map(({ handle }) => handleKey(handle)));
  return slots.map((slot, place) => {
    const entry = entries[place];
    const placed = profiles.find((profile) => profile.slot === slot);
    const placedKey = handleKey(placed?.handle);
    const key = handleKey(entry?.handle);
    if (entry && key)
      return { slot, entry, profile: placed && placedKey === key ? placed : profileOf(slot, entry) };
    if (!placed || !placedKey || seated.has(placedKey)) return { slot };
    seated.add(placedKey);
    const host = findDuplicateEntry(entries, placed.handle);
    return { slot, profile: placed, ...(host && { entry: host }) };
  });
}

function profileOf(slot: PkSideLetter, entry: HostRosterEntry): HostProfile {
  const { handle, nickname, resolvedNickname, avatarUrl, status, updatedAt } = entry;
  return {
    slot,
    handle: normalizeHandle(handle),
    nickname: nickname ?? resolvedNickname ?? null,
    avatarUrl: avatarUrl ?? null,
    ...(status && { status }),
    updatedAt: updatedAt ?? null,
  };
}

/** Whether gifts find the way to the host by themselves. */
export function seatCheckability({ profile, entry }: Slot): 'unresolvedAccount' | undefined {
  return profile && !entry?.tiktokUserId?.trim() ? 'unresolvedAccount' : undefined;
}

export const seatNumber = (slot: PkSideLetter) => PK_SIDE_LETTERS.indexOf(slot) + 1;
const fallbackName = (slot: PkSideLetter) => STR.monopolyPanel.seatFallback(String(seatNumber(slot)));

type SeatNames = Readonly<Record<string, string>>;
type BoardSeat = Pick<MonopolySeat, 'side' | 'name'>;

export const seatNamesOf = (slots: readonly PkSideLetter[], profiles: readonly HostProfile[]): SeatNames =>
  seatNamesFor(slots, profiles, fallbackName);

/** The names that the board should have, when it has others. */
export function staleSeatNames(
  seats: readonly BoardSeat[],
  profiles: readonly HostProfile[],
): SeatNames | undefined {
  const names = seatNamesOf(
    seats.map(({ side }) => side),
    profiles,
  );
  return seats.some(({ side, name }) => name !== names[side]) ? names : undefined;
}

/** The command that seats the roster's hosts; none while they sit there already, or are too few. */
export function seatingCommand(
  seats: readonly BoardSeat[],
  assignments: readonly Slot[],
): RoomCommand<'monopoly.setSeats'> | undefined {
  const profiles = assignments.flatMap(({ profile }) => profile ?? []);
  const sides = profiles.map(({ slot }) => slot);
  const isSeated = seats.map(({ side }) => side).join() === sides.join() && !staleSeatNames(seats, profiles);
  if (isSeated || sides.length < MIN_SEATS) return undefined;
  return { cmd: 'monopoly.setSeats', sides, names: seatNamesOf(sides, profiles) };
}
