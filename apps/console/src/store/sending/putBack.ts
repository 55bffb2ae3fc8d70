import {
  type CommandPayload,
  isRecord,
  isSameJson,
  type RoomState,
  roomAfter,
  showsChange,
} from '@kelvo/protocol';
import { hasOtherLineup } from '../room/lineup';
import { asSeen, withWholeQueue } from './asSeen';
import { changedBy } from './changedBy';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { type Difference, differenceBetween, isIn, withDifference } from './difference';
import { asInRoom, madeAgain } from './madeAgain';
import { hasId, isOfPrizes, prizesOf } from './prizeLists';

/**
 * What gives the room again what an edit has changed in it, where another console's list has taken that away without having
 * seen it: everything is as it was `before` the edit, or before one of the `earlier` ones. Nothing where somebody has set
 * something else, or where the show has moved on.
 */
export function putBack(
  command: CommandPayload,
  lost: readonly Difference[],
  [before, ...earlier]: readonly [RoomState, ...RoomState[]],
  now: RoomState,
): CommandPayload | undefined {
  const carriesMore = Object.values(command).some((value) => Array.isArray(value) || isRecord(value));
  if (!carriesMore || !isSamePlace(command, before, now)) return undefined;
  const isUntouched = [before, ...earlier].map((room) => isAsBefore(room, now));
  if (!lost.every((difference) => isUntouched.some((isSo) => isSo(difference)))) return undefined;
  const again = isOfPrizes(command) ? madeAgain(command, before, now) : withLost(command, lost, now);
  return again && showsChange(now, again) === false ? again : undefined;
}

function withLost(
  command: CommandPayload,
  lost: readonly Difference[],
  now: RoomState,
): CommandPayload | undefined {
  const wanted = lost.reduce(withDifference<RoomState>, withWholeQueue(now));
  const again = asInRoom(command, wanted);
  if (hasHostTwice(again)) return undefined;
  // It may take somebody out of another list, where the colleague has put him.
  return changedBy(again, asSeen(wanted), asSeen(roomAfter(now, again))).length > 0 ? undefined : again;
}

/** Both may have chosen the same host, each for another cell. */
function hasHostTwice(command: CommandPayload): boolean {
  const entries = Object.values(command).filter(Array.isArray).flat();
  const hosts = entries.flatMap((entry) => (isRecord(entry) && entry.hostId) || []);
  return new Set(hosts).size < hosts.length;
}

const isSamePlace = (command: CommandPayload, before: RoomState, now: RoomState) =>
  !isOtherSet(configurationTarget(command), before, now) &&
  !hasOtherLineup(now, before) &&
  now.solo?.current?.memberId === before.solo?.current?.memberId &&
  (!isOfPrizes(command) || hasPrizesInPlace(command, before, now));

/** Prizes go by place: more of them at the end move none, and a new name needs only its own prize. */
function hasPrizesInPlace(command: CommandPayload, before: RoomState, now: RoomState): boolean {
  const idsIn = (room: RoomState) =>
    prizesOf(room, command.tool)
      .filter(hasId)
      .map(({ id }) => id);
  const ids = idsIn(before);
  const isName = Array.isArray(command.labels) && command.labels.length === ids.length;
  return isName || isSameJson(idsIn(now).slice(0, ids.length), ids);
}

function isAsBefore(before: RoomState, now: RoomState) {
  const [seenBefore, seenNow] = [asSeen(before), asSeen(now)];
  return (difference: Difference) => {
    const undone = differenceBetween(withDifference(seenBefore, difference), seenBefore);
    // What a new entry is made of comes with it, unless somebody else has made one with the same id.
    return undone ? isIn(seenNow, undone) : !differenceBetween(seenNow, withDifference(seenNow, difference));
  };
}
