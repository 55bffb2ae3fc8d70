import type { CommandPayload, RoomStatePatch } from '../room/messages';
import { mergePatch, REPLACE_ON_PATCH_PATH_SET } from '../room/patch';
import type { RoomState } from '../room/roomState';
import { isRecord, isSameJson, ownValue } from '../room/values';
import { audienceChanges } from './audience';
import { begun } from './change';
import { gameChanges } from './games';
import { machineChanges } from './machines';
import { pkChanges } from './pk';
import { roomChanges } from './room';
import { savedSetChanges } from './savedSets';
import { stageChanges } from './stage';
import { toolChanges } from './tools';

export { withNext } from './stage';

type AnyChange = (room: RoomState, command: CommandPayload) => RoomStatePatch | undefined;

const CHANGES = {
  ...pkChanges,
  ...gameChanges,
  ...stageChanges,
  ...machineChanges,
  ...toolChanges,
  ...savedSetChanges,
  ...audienceChanges,
  ...roomChanges,
} as unknown as Readonly<Record<string, AnyChange>>;

/** What a room becomes that accepts the command, as far as that can be foreseen. */
export function roomAfter(room: RoomState, command: CommandPayload): RoomState {
  const patch = foreseen(room, command);
  return patch ? mergePatch(begun(room, patch), patch) : room;
}

/** Whether the room has all that the command sets; undefined where that can't be foreseen. */
export function showsChange(room: RoomState, command: CommandPayload): boolean | undefined {
  const patch = foreseen(room, command);
  return patch && holds(room, patch);
}

function foreseen(room: RoomState, command: CommandPayload): RoomStatePatch | undefined {
  return ownValue(CHANGES, command.cmd)?.(room, sent(command));
}

/** An undefined field does not travel: it changes nothing. */
function sent(command: CommandPayload): CommandPayload {
  const fields = Object.entries(command).filter(([, value]) => value !== undefined);
  return Object.fromEntries(fields) as CommandPayload;
}

/**
 * The room completes what it was sent, so it may have more than that. A field that was not sent may come back as null,
 * for no patch can leave out what a record had before.
 */
function holds(value: unknown, wanted: unknown, path = ''): boolean {
  if (Array.isArray(wanted)) {
    return (
      Array.isArray(value) &&
      value.length === wanted.length &&
      wanted.every((entry, index) => holds(value[index], entry, path))
    );
  }
  if (!isRecord(wanted)) return Object.is(value ?? null, wanted ?? null);
  if (REPLACE_ON_PATCH_PATH_SET.has(path)) return isSameMap(value, wanted);
  const record = isRecord(value) ? value : {};
  return Object.entries(wanted).every(([field, part]) =>
    holds(record[field], part, path === '' ? field : `${path}.${field}`),
  );
}

/** Maps are told whole: what is not wanted must be gone. */
function isSameMap(value: unknown, wanted: Readonly<Record<string, unknown>>): boolean {
  const record = isRecord(value) ? value : {};
  return (
    Object.keys(record).length === Object.keys(wanted).length &&
    Object.entries(wanted).every(([key, part]) => isSameJson(record[key], part))
  );
}
