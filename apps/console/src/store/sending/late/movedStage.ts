import { ownValue, type RoomState, roomAfter } from '@kelvo/protocol';
import type { Edit } from '../edits';
import { madeAgain } from '../madeAgain';
import type { Lateness } from './lateness';

/** Whether the show has moved on between the two, and the queue with it. */
const HAS_MOVED: Readonly<Record<string, (before: RoomState, now: RoomState) => boolean>> = {
  'solo.setQueue': (before, now) => before.solo?.current?.memberId !== now.solo?.current?.memberId,
  'gauntlet.setQueue': ({ gauntlet: before }, { gauntlet: now }) =>
    before?.phase !== now?.phase ||
    // Who is skipped waits behind all others.
    (Boolean(before?.challenger) && before?.challenger?.memberId === now?.queue.at(-1)?.memberId),
};

/**
 * A queue that was under way while the next one was called up, or while a round ended, brings back the stage and the queue
 * of before: what was changed in it is made again on those that it has met.
 */
export const MOVED_STAGE: Lateness = {
  isLate: ({ command, madeOn }: Edit, there) => ownValue(HAS_MOVED, command.cmd)?.(madeOn, there) === true,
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
