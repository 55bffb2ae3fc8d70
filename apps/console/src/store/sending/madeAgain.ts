import { type CommandPayload, isRecord, type RoomState, roomAfter } from '@kelvo/protocol';
import { gameSettingsCmds } from '../gameSettings';
import { widgetSettingsCmds } from '../widgetSettings';
import { differenceBetween, withDifference } from './difference';
import { hasId, isOfPrizes, prizesAgain, prizesOf } from './prizeLists';

/** The room that an edit was made for, the same with the edit, and the room as it is now. */
type Rooms = readonly [before: RoomState, own: RoomState, now: RoomState];

/**
 * The edit as it would be made in the room as it is `now`. A command carries whole lists, made from what the room had
 * `before`: what others have changed in them since then stays.
 */
export function madeAgain(command: CommandPayload, before: RoomState, now: RoomState): CommandPayload {
  if (!Object.values(command).some((value) => Array.isArray(value) || isRecord(value))) return command;
  const rooms: Rooms = [before, roomAfter(before, command), now];
  return {
    ...command,
    ...(isOfPrizes(command) ? prizesSentAgain(command, rooms) : settingAgain(command, rooms)),
  };
}

function changedAgain<Value>(before: Value, own: Value, now: Value): Value {
  const difference = differenceBetween(before, own);
  return difference ? withDifference(now, difference) : now;
}

function settingAgain(command: CommandPayload, rooms: Rooms): object {
  const settings = rooms.map((room) => settingIn(room, command));
  const fields = Object.keys(command).flatMap((field) => {
    const values = settings.map((setting) => setting[field]);
    // An empty list may be left out.
    const none = values.some(Array.isArray) ? [] : undefined;
    const [before = none, own = none, now = none] = values;
    if (own === undefined || now === undefined) return [];
    return [[field, asFarAsSent(command[field], changedAgain(before, own, now))]];
  });
  return Object.fromEntries(fields);
}

/** A record may have been sent in part. */
function asFarAsSent(sent: unknown, again: unknown): unknown {
  if (!isRecord(sent) || !isRecord(again)) return again;
  return Object.fromEntries(Object.entries(again).filter(([name]) => name in sent));
}

/** These fields name the one of many that a command sets up. */
const WHOSE = ['side', 'track', 'metric', 'widget', 'key', 'slotId', 'handle'] as const;

/** The command with all that the room has of what it sets. */
function settingIn(room: RoomState, command: CommandPayload): CommandPayload {
  const options = room.poll?.options?.map(({ id, label }) => ({ id, label }));
  const settings: CommandPayload[] = [
    ...gameSettingsCmds(room),
    ...widgetSettingsCmds(room),
    { cmd: 'poll.configure', options },
    { cmd: 'grid.reorderSlots', slotIds: room.grid?.slots?.map(({ slotId }) => slotId) },
    { cmd: 'hostLibrary.reorder', ids: room.hostLibrary?.entries.map(({ id }) => id) },
  ];
  const isSame = (each: CommandPayload) =>
    each.cmd === command.cmd && WHOSE.every((field) => each[field] === command[field]);
  return Object.assign({}, ...settings.filter(isSame));
}

function prizesSentAgain({ tool, labels, weights, sectorIds }: CommandPayload, rooms: Rooms): object {
  const [before, own, now] = rooms;
  const prizes = prizesAgain(prizesOf(before, tool), prizesOf(own, tool), prizesOf(now, tool));
  return {
    ...(labels !== undefined && { labels: prizes.map(({ label }) => label) }),
    ...(weights !== undefined && { weights: prizes.map(({ weight }) => weight) }),
    ...(sectorIds !== undefined && { sectorIds: prizes.filter(hasId).map(({ id }) => id) }),
  };
}
