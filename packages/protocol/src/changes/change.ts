import type { CommandName, RoomCommand } from '../commands';
import { FRESH_RECORDS } from '../games/freshGames';
import type { CommandPayload, RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { DEFAULT_POLL_SETTINGS } from '../tools/poll';

/**
 * What a command changes in a room that accepts it, as its server will tell it; nothing when that is not foreseeable. Made
 * again on a room that has the change already, it must change nothing: "one place up" can't be foreseen.
 */
export type Change<Name extends CommandName = CommandName> = (
  room: RoomState,
  command: RoomCommand<Name>,
) => RoomStatePatch | undefined;

export type Changes = { readonly [Name in CommandName]?: Change<Name> };

type Root = keyof RoomState;

/** Records that a room does not have until its server begins them. What is set meanwhile can be foreseen all the same. */
const BEGINNINGS = {
  ...FRESH_RECORDS,
  poll: () => ({ ...DEFAULT_POLL_SETTINGS, savedSets: [{ name: '' }], activeSet: 0 }),
} satisfies { readonly [Name in Root]?: (lang: unknown) => RoomState[Name] };

/** The room with the records that the patch changes. */
export function begun(room: RoomState, patch: RoomStatePatch): RoomState {
  const missing = Object.entries(BEGINNINGS).filter(([root]) => root in patch && !room[root as Root]);
  if (missing.length === 0) return room;
  return {
    ...room,
    ...Object.fromEntries(missing.map(([root, begin]) => [root, begin(room.overlayLocale)])),
  };
}

/** Other records are missing only where the room server knows no such setting. */
const isChangeable = (room: RoomState, root: Root) => Boolean(room[root]) || root in BEGINNINGS;

/** The command's fields go, under their own names, into one record of the room. */
export function storedIn(root: Root, ...path: readonly string[]) {
  return (room: RoomState, command: CommandPayload): RoomStatePatch | undefined => {
    const { cmd: _cmd, lang: _lang, ...fields } = command;
    return isChangeable(room, root) ? patchAt([root, ...path], fields) : undefined;
  };
}

/** Single fields go into one record of the room, under other names: `{ mode: 'triggerMode' }`. */
export function renamedIn(root: Root, names: Readonly<Record<string, string>>) {
  return (room: RoomState, command: CommandPayload): RoomStatePatch | undefined => {
    const fields = Object.entries(names).flatMap(([from, to]) =>
      command[from] === undefined ? [] : [[to, command[from]]],
    );
    return isChangeable(room, root) ? patchAt([root], Object.fromEntries(fields)) : undefined;
  };
}

function patchAt(path: readonly string[], value: unknown): RoomStatePatch {
  return path.reduceRight((inner, field) => ({ [field]: inner }), value) as RoomStatePatch;
}

/** The list with one entry changed. */
export function withEntry<Entry>(
  entries: readonly Entry[] | undefined,
  isMeant: (entry: Entry) => boolean,
  fields: Partial<Entry>,
): Entry[] {
  return (entries ?? []).map((entry) => (isMeant(entry) ? { ...entry, ...fields } : entry));
}
