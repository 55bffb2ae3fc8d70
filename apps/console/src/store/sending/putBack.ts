import { type CommandPayload, isRecord, isSameJson, type RoomState, showsChange } from '@kelvo/protocol';
import { hasOtherLineup, onStage } from '../room/lineup';
import { asSeen } from './asSeen';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { type Difference, differenceBetween, isIn, withDifference } from './difference';
import { asInRoom } from './madeAgain';
import { isOfPrizes } from './prizeLists';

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
  // Prizes go by place, together with their weights.
  if (!carriesMore || isOfPrizes(command) || !isSamePlace(command, before, now)) return undefined;
  const [seenBefore, seenNow] = [asSeen(before), asSeen(now)];
  const isAsBefore = (difference: Difference) => {
    const undone = differenceBetween(withDifference(seenBefore, difference), seenBefore);
    // What a new entry is made of comes with it, unless somebody else has made one with the same id.
    return undone ? isIn(seenNow, undone) : !differenceBetween(seenNow, withDifference(seenNow, difference));
  };
  if (!lost.every(isAsBefore)) return undefined;
  const again = asInRoom(command, lost.reduce(withDifference<RoomState>, now));
  return showsChange(now, again) === false ? again : undefined;
}

const isSamePlace = (command: CommandPayload, before: RoomState, now: RoomState) =>
  !isOtherSet(configurationTarget(command), before, now) &&
  !hasOtherLineup(now, before) &&
  isSameJson(onStage(now), onStage(before));
