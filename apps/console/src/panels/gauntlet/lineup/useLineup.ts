import { fittingSeatCount, GAUNTLET_AUTO_GROW_MAX, GAUNTLET_SEATS_MIN } from '@kelvo/protocol';
import { moved } from '../../../commands/editing/listEditing';
import { useConfigSend, useConfigState, useGameConfigTarget } from '../../../commands/targetContext';
import { type HostQueue, useHostQueue } from '../../../components/blocks/hosts/hostQueue';
import { useSuggestedHosts } from '../../common/roomAtRest';
import { isRoundOn, phaseOf, rules } from '../rules';
import type { StageSeats } from '../stageSeats';
import { hostMember, type LineupMember, readMembers } from './members';

export type Lineup = HostQueue<LineupMember>;

/** The fighters, whose first ones are on stage. While the line-up is set up, the stage follows its length. */
export function useLineup(mode: 'config' | 'live', stage: StageSeats): Lineup {
  const sender = useConfigSend();
  const { getState } = sender;
  const isLive = useGameConfigTarget().kind === 'live';

  const queue = useHostQueue<LineupMember>({
    list: readMembers,
    command: (members) => ({ cmd: 'gauntlet.setQueue', members }),
    memberOf: hostMember,
    onSent({ length }, before, by, isTaken) {
      if (isRoundOn(getState()) || length === before.length) return;
      const seats = stage.latest();
      const isLonger = length > before.length;
      // The streamer has kept the stage small for them.
      const isAnyWaiting = before.length > seats;
      if (isLonger && isAnyWaiting) return;
      const wanted = isLonger
        ? Math.max(seats, fittingSeatCount(length))
        : Math.min(seats, Math.max(GAUNTLET_SEATS_MIN, length));
      void stage.follow(wanted, by, isTaken);
    },
  });

  const { importable } = queue;
  useSeeding(mode === 'config' && importable.length > 0, () => {
    // Behind the game that was just picked, the card has to have this too. On air only a reset leaves nobody on stage,
    // and the card keeps what it has.
    const byPanel = isLive ? sender : sender.asUserAction();
    const isTaken = queue.edit(() => importable.map((host) => hostMember(host, [])), byPanel);
    // With fewer hosts the stage gets smaller, unless the streamer has chosen many seats.
    if (stage.latest() <= GAUNTLET_AUTO_GROW_MAX)
      void stage.follow(fittingSeatCount(importable.length), byPanel, isTaken);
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

/** Settings that open on a gauntlet without fighters give it the hosts of the roster, once: who takes them out means it. */
function useSeeding(canSeed: boolean, seed: () => void) {
  const isLoaded = useConfigState(({ gauntlet }) => Boolean(gauntlet));
  const places = useConfigState((room) => {
    if ((room.gauntlet?.rosterRemovedCount ?? 0) > 0 || readMembers(room).length > 0) return 'taken';
    return canSeed && phaseOf(room) === 'idle' ? 'free' : 'unknown';
  });
  useSuggestedHosts('config', 'any', isLoaded ? places : 'unknown', seed);
}
