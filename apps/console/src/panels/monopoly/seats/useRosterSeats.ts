import { type HostProfile, type MonopolyState, PK_SIDE_LETTERS } from '@kelvo/protocol';
import { useEffect, useMemo, useRef } from 'react';
import {
  useConfigSend,
  useConfigState,
  useConfirmedState,
  useLiveState,
} from '../../../commands/targetContext';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { useConsole } from '../../../store/console';
import type { SlotAssignment } from '../../../store/hosts/hostRoster';
import { useRoomAtRest } from '../../common/roomAtRest';
import { rosterSeatAssignments, seatingCommand } from './rosterSeats';

/** One list each, so that a room without any always gives the same value. */
const NO_PROFILES: readonly HostProfile[] = [];
const NO_SEATS: MonopolyState['seats'] = [];

const isIdle = (monopoly: MonopolyState | null | undefined) => (monopoly?.phase ?? 'idle') === 'idle';

/** The hosts of the live room who would play now, each with the letter of the seat. */
export function useRosterSeats(): readonly SlotAssignment[] {
  const profiles = useLiveState(({ hostProfiles }) => hostProfiles?.profiles ?? NO_PROFILES);
  const entries = useRoster();
  return useMemo(
    () => rosterSeatAssignments(PK_SIDE_LETTERS, profiles, entries).filter(({ profile }) => profile),
    [profiles, entries],
  );
}

/** The command that brings the board in line with the roster; none when it is. */
export function useSeating(): ReturnType<typeof seatingCommand> {
  const slots = useRosterSeats();
  const seats = useConfirmedState(({ monopoly }) => monopoly?.seats ?? NO_SEATS);
  return useMemo(() => seatingCommand(seats, slots), [seats, slots]);
}

/** While the game is set up, the seats follow the roster by themselves, and the card keeps them. */
export function useFollowingSeats() {
  const seating = useSeating();
  const isAtRest = useRoomAtRest();
  const isFree = useConfigState(
    ({ activeGame, monopoly }) => activeGame === 'monopoly_board' && isIdle(monopoly),
  );
  const { asUserAction } = useConfigSend();
  const due = isAtRest && isFree && seating ? JSON.stringify(seating) : undefined;
  const latest = useRef(seating);
  latest.current = seating;
  useEffect(() => {
    if (due && latest.current) void asUserAction().sendChecked(latest.current);
  }, [due, asUserAction]);
}

/** Asks the room once more for each account that it has not found; gifts could not be counted for the host. */
export function useAccountRetry() {
  const slots = useRosterSeats();
  const isConnected = useConsole(({ status }) => status === 'open');
  const tried = useRef(new Set<string>());
  useEffect(() => {
    if (!isConnected) return;
    for (const { entry } of slots) {
      if (!entry?.handle) continue;
      const { id, handle, status, tiktokUserId } = entry;
      const key = `${id}:${handle}`;
      if (tiktokUserId?.trim()) tried.current.delete(key);
      else if (status !== 'loading' && !tried.current.has(key)) {
        tried.current.add(key);
        useConsole.getState().sendCmd({ cmd: 'hostLibrary.upsert', id, handle }, { automatic: true });
      }
    }
  }, [slots, isConnected]);
}
