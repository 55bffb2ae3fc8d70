import { clamp } from '@kelvo/protocol';
import { useEffect, useMemo, useRef } from 'react';
import type { ConfigSender } from '../../../commands/configSender';
import { useOptimisticLists } from '../../../commands/editing/optimisticLists';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { type HostQueue, useHostQueue } from '../../../components/blocks/hosts/hostQueue';
import { useTargetOpen } from '../../common/roomAtRest';
import { isRoundOn, phaseOf, rules } from '../rules';
import { hostMember, type LineupMember, readMembers } from './members';

/** The stage grows by itself up to so many seats; more are the streamer's choice. */
const AUTO_GROW_MAX = 4;
const SEATS_MIN = 2;

export type Lineup = HostQueue<LineupMember>;

/** The fighters, whose first ones are on stage. While the line-up is set up, the stage follows its length. */
export function useLineup(mode: 'config' | 'live'): Lineup {
  const sender = useConfigSend();
  /** What the panel does by itself is not the streamer's doing. */
  const ownSender = useMemo<ConfigSender>(
    () => ({ ...sender, sendCmd: (command) => sender.sendCmd(command, { automatic: true }) }),
    [sender],
  );
  const seatCounts = useOptimisticLists();

  function followWithSeats(
    { length }: readonly LineupMember[],
    before: readonly LineupMember[],
    { getState, sendCmd }: ConfigSender,
    isSeeding: boolean,
  ) {
    if (isRoundOn(getState())) return;
    const stored = [rules.read(getState()).playerCount];
    const [seats = SEATS_MIN] = seatCounts.read('seats', stored);
    const fitting = clamp(length, SEATS_MIN, AUTO_GROW_MAX);
    let wanted = seats;
    if (isSeeding) wanted = fitting;
    else if (length > before.length) wanted = Math.max(seats, fitting);
    else if (length < before.length) wanted = Math.min(seats, Math.max(SEATS_MIN, length));
    if (wanted === seats) return;
    seatCounts.write('seats', stored, [wanted]);
    sendCmd({ cmd: 'gauntlet.configure', playerCount: wanted });
  }

  const queue = useHostQueue<LineupMember>({
    list: readMembers,
    command: (members) => ({ cmd: 'gauntlet.setQueue', members }),
    memberOf: hostMember,
    onSent: (next, before, by) => followWithSeats(next, before, by, by === ownSender),
  });

  const { importable } = queue;
  useSeeding(mode === 'config' && importable.length > 0, () => {
    void queue.edit(() => importable.map(hostMember), ownSender);
  });

  return {
    ...queue,
    // The round may have begun while the streamer was still typing the new host.
    addHost: (host, by) => isRoundOn(sender.getState()) || queue.addHost(host, by),
  };
}

/** A gauntlet that begins with nobody gets the hosts of the roster, once: who takes them out again means it. */
function useSeeding(canSeed: boolean, seed: () => void) {
  const isDone = useRef(false);
  const isReady = useTargetOpen();
  const situation = useConfigState((room) => {
    if (!room.gauntlet) return 'unknown';
    if ((room.gauntlet.rosterRemovedCount ?? 0) > 0 || readMembers(room).length > 0) return 'taken';
    return phaseOf(room) === 'idle' ? 'free' : 'unknown';
  });

  useEffect(() => {
    if (!isReady || isDone.current || situation === 'unknown') return;
    if (situation === 'free' && !canSeed) return;
    isDone.current = true;
    if (situation === 'free') seed();
  });
}
