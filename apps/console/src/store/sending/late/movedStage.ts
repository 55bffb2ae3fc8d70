import { type CommandPayload, isRecord, ownValue, type RoomState, roomAfter } from '@kelvo/protocol';
import { rosterEntryName } from '../../hosts/hostRoster';
import { hasOtherLineup } from '../../room/lineup';
import type { Edit } from '../edits';
import { madeAgain } from '../madeAgain';
import type { Lateness } from './lateness';

type Comparison = (before: RoomState, now: RoomState) => boolean;

/** Whether the list names a host as he was called before. The room calls him by his new name wherever he plays. */
function hasFormerName({ slots, members }: CommandPayload, before: RoomState, now: RoomState): boolean {
  const names = new Map(now.hostLibrary?.entries.map((host) => [host.id, rosterEntryName(host)]));
  const renamed = (before.hostLibrary?.entries ?? []).filter(
    (host) => names.has(host.id) && names.get(host.id) !== rosterEntryName(host),
  );
  const former = renamed.map(rosterEntryName);
  return [slots ?? members].flat().some((each) => isRecord(each) && former.includes(String(each.name)));
}

/** Whether the show has moved on between the two, and the queue with it. */
const HAS_MOVED: Readonly<Record<string, Comparison>> = {
  // A wall has no stage.
  'grid.setSlots': () => false,
  'solo.setQueue': (before, now) => before.solo?.current?.memberId !== now.solo?.current?.memberId,
  'gauntlet.setQueue': ({ gauntlet: before }, { gauntlet: now }) =>
    before?.phase !== now?.phase ||
    // Who is skipped waits behind all others.
    (Boolean(before?.challenger) && before?.challenger?.memberId === now?.queue.at(-1)?.memberId),
};

/**
 * A queue that was under way while the next one was called up, or while a round ended, brings back the stage and the queue
 * of before; so does any list of hosts with the name that one of them has just lost. What was changed in it is made again
 * on those that it has met.
 */
export const MOVED_STAGE: Lateness = {
  isLate({ command, madeOn, shownThen }: Edit, there) {
    const hasMoved = ownValue(HAS_MOVED, command.cmd);
    if (!hasMoved) return false;
    return (
      hasMoved(madeOn, there) || (hasFormerName(command, madeOn, there) && !hasOtherLineup(there, shownThen))
    );
  },
  correct(late, underWay, there) {
    // Those behind it were built on it.
    const replaced = underWay
      .slice(underWay.indexOf(late))
      .filter(({ command }) => command.cmd === late.command.cmd);
    let { command } = late;
    let next: RoomState = there;
    for (const edit of replaced) {
      command = madeAgain(edit.command, edit.shownThen, next);
      next = roomAfter(next, command);
    }
    return { commands: [command], replaced };
  },
};
