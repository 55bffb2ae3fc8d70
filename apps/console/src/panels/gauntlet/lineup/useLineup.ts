import { clamp } from '@kelvo/protocol';
import { useRef } from 'react';
import { moved } from '../../../commands/editing/listEditing';
import { useConfigSend, useConfigState, useConfirmedState } from '../../../commands/targetContext';
import { type HostQueue, useHostQueue } from '../../../components/blocks/hosts/hostQueue';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { useSuggestedHosts } from '../../common/roomAtRest';
import { isRoundOn, phaseOf, rules } from '../rules';
import { SEATS_MIN, type StageSeats } from '../stageSeats';
import { hostMember, type LineupMember, readMembers } from './members';

/** The stage grows by itself up to so many seats; more are the streamer's choice. */
const AUTO_GROW_MAX = 4;
const fittingSeats = (fighters: number) => clamp(fighters, SEATS_MIN, AUTO_GROW_MAX);

export type Lineup = HostQueue<LineupMember>;

/** The fighters, whose first ones are on stage. While the line-up is set up, the stage follows its length. */
export function useLineup(mode: 'config' | 'live', stage: StageSeats): Lineup {
  const sender = useConfigSend();
  const { getState } = sender;

  const queue = useHostQueue<LineupMember>({
    list: readMembers,
    command: (members) => ({ cmd: 'gauntlet.setQueue', members }),
    memberOf: hostMember,
    onSent({ length }, before, by, isTaken) {
      if (isRoundOn(getState()) || length === before.length) return;
      const seats = stage.latest();
      const isLonger = length > before.length;
      const wanted = isLonger
        ? Math.max(seats, fittingSeats(length))
        : Math.min(seats, Math.max(SEATS_MIN, length));
      void stage.follow(wanted, by, isTaken);
    },
  });

  const { importable } = queue;
  useSeeding(mode === 'config' && importable.length > 0, () => {
    // Behind the game that was just picked, the card has to have this too.
    const byPanel = sender.asUserAction();
    const isTaken = queue.edit(() => importable.map(hostMember), byPanel);
    // With fewer hosts the stage gets smaller, unless the streamer has chosen many seats.
    if (stage.latest() <= AUTO_GROW_MAX) void stage.follow(fittingSeats(importable.length), byPanel, isTaken);
  });

  return {
    ...queue,
    // The round may have begun while the streamer was still typing the new host.
    addHost: (host, by) => isRoundOn(getState()) || queue.addHost(host, by),
    move: (memberId, by) =>
      void queue.edit((members) => {
        const from = members.findIndex((member) => member.memberId === memberId);
        // Quick presses would carry somebody who waits onto the stage.
        const first = isRoundOn(getState()) ? rules.read(getState()).playerCount : 0;
        return from + by < first ? members : moved(members, from, by);
      }),
  };
}

/** A gauntlet that begins with nobody gets the hosts of the roster, once: who takes them out again means it. */
function useSeeding(canSeed: boolean, seed: () => void) {
  const isDone = useRef(false);
  const places = useConfigState((room) => {
    if ((room.gauntlet?.rosterRemovedCount ?? 0) > 0 || readMembers(room).length > 0) return 'taken';
    return phaseOf(room) === 'idle' ? 'free' : 'unknown';
  });
  const isLoaded = useConfirmedState(({ gauntlet }) => Boolean(gauntlet));
  const mayFill = isLoaded && (canSeed || places === 'taken');
  const roster = JSON.stringify(useRoster().map(({ id }) => id));
  useSuggestedHosts(roster, mayFill ? places : 'unknown', () => {
    if (!isDone.current) seed();
    isDone.current = true;
  });
}
