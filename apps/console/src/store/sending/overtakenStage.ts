import { ownValue, type RoomState, roomAfter } from '@kelvo/protocol';
import type { ConsoleState } from '../consoleState';
import type { ConsoleContext } from '../context';
import { type Edit, hasArrived } from './edits';
import { madeAgain } from './madeAgain';
import { storedCommand } from './storedCommand';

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
 * of before: what was changed in it is made again on those that it has met. `before`: the console before the room's latest
 * message.
 */
export function letShowGoOn({ read, merge }: ConsoleContext, before: Pick<ConsoleState, 'state' | 'edits'>) {
  const there = before.state;
  const first = before.edits.find((edit) => isUnderWay(edit) && isOutdated(edit, there));
  if (!first || !hasArrived(first.command, there, read().state)) return;
  // Those behind it were built on it, and arrive before what is sent now.
  const outdated = before.edits
    .slice(before.edits.indexOf(first))
    .filter((edit) => isUnderWay(edit) && edit.command.cmd === first.command.cmd);
  merge({ edits: read().edits.filter(({ id }) => !outdated.some((edit) => edit.id === id)) });
  let { command } = first;
  let next: RoomState = there;
  for (const edit of outdated) {
    command = madeAgain(edit.command, edit.shownThen, next);
    next = roomAfter(next, command);
  }
  read().sendCmd(storedCommand(command), { automatic: true });
}

const isUnderWay = ({ sandbox, isWaiting }: Edit) => sandbox === undefined && !isWaiting;

const isOutdated = ({ command, madeOn }: Edit, room: RoomState) =>
  ownValue(HAS_MOVED, command.cmd)?.(madeOn, room) === true;
