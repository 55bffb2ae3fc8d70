import {
  type CommandPayload,
  isRecord,
  isSameJson,
  type RoomState,
  roomAfter,
  showsChange,
} from '@kelvo/protocol';
import { hasOtherLineup, onStage } from '../room/lineup';
import { asSeen } from './asSeen';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { type Difference, differenceBetween, isIn, withDifference } from './difference';
import { asInRoom, madeAgain } from './madeAgain';
import { isOfPrizes, prizesOf } from './prizeLists';

/**
 * What gives the room again what an edit has changed in it, where another console's list has taken that away without having
 * seen it: everything is as it was `before` the edit. Nothing where somebody has set something else, or where the show has
 * moved on.
 */
export function putBack(
  command: CommandPayload,
  lost: readonly Difference[],
  before: RoomState,
  now: RoomState,
): CommandPayload | undefined {
  const carriesMore = Object.values(command).some((value) => Array.isArray(value) || isRecord(value));
  const isUntouched = carriesMore && isSamePlace(command, before, now) && lost.every(isAsBefore(before, now));
  if (!isUntouched) return undefined;
  const again = isOfPrizes(command) ? madeAgain(command, before, now) : withLost(command, lost, now);
  return again && showsChange(now, again) === false ? again : undefined;
}

function withLost(
  command: CommandPayload,
  lost: readonly Difference[],
  now: RoomState,
): CommandPayload | undefined {
  const wanted = lost.reduce(withDifference<RoomState>, now);
  const again = asInRoom(command, wanted);
  // It may take somebody out of another list, where the colleague has put him.
  return differenceBetween(wanted, roomAfter(now, again)) ? undefined : again;
}

function isSamePlace(command: CommandPayload, before: RoomState, now: RoomState): boolean {
  // Prizes go by place.
  const prizeIds = (room: RoomState) =>
    isOfPrizes(command) && prizesOf(room, command.tool).map(({ id }) => id);
  return (
    !isOtherSet(configurationTarget(command), before, now) &&
    !hasOtherLineup(now, before) &&
    isSameJson(onStage(now), onStage(before)) &&
    isSameJson(prizeIds(now), prizeIds(before))
  );
}

function isAsBefore(before: RoomState, now: RoomState) {
  const [seenBefore, seenNow] = [asSeen(before), asSeen(now)];
  return (difference: Difference) => {
    const undone = differenceBetween(withDifference(seenBefore, difference), seenBefore);
    // What a new entry is made of comes with it, unless somebody else has made one with the same id.
    return undone ? isIn(seenNow, undone) : !differenceBetween(seenNow, withDifference(seenNow, difference));
  };
}
