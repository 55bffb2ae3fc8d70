import { type CommandPayload, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import type { SendOptions } from './sendOptions';

/**
 * A command under way that changes the room. Panels count it as accepted: they show the room with all edits applied, and
 * every next edit builds on that.
 */
export interface Edit extends Pick<SendOptions, 'automatic'> {
  id: string;
  /** The sandbox that it is for; the live room when absent. */
  sandbox: string | undefined;
  command: CommandPayload;
  /** The room when it was made. */
  madeOn: RoomState;
  /** The same with the edits before this one, as panels have shown it. */
  shownThen: RoomState;
  /** The room has been seen without the change. Until then, a room that shows it may only show an older edit. */
  wasMissing: boolean;
  /** It got lost with the line, and stands until it is sent again. */
  isWaiting?: true;
}

/** An accepted edit that the room does not show is dropped this long after the answer. */
export const ECHO_MS = 3000;

const shownRooms = new WeakMap<
  RoomState,
  { edits: readonly Edit[]; sandbox: string | undefined; room: RoomState }
>();

/** The room with all edits applied; the same record as long as neither changes. */
export function withEdits(room: RoomState, edits: readonly Edit[], sandbox?: string): RoomState {
  if (edits.length === 0) return room;
  const known = shownRooms.get(room);
  if (known?.edits === edits && known.sandbox === sandbox) return known.room;
  const shown = edits
    .filter((edit) => edit.sandbox === sandbox)
    .reduce((before, { command }) => roomAfter(before, command), room);
  shownRooms.set(room, { edits, sandbox, room: shown });
  return shown;
}

/**
 * Drops the edits that the room shows. Within a family of commands an edit waits for those before it: set to 5, 7 and 5
 * again, the room shows the first 5 while the third edit is still under way.
 */
export function editsAfter(
  edits: readonly Edit[],
  room: RoomState | null,
  sandbox?: string,
): readonly Edit[] {
  if (edits.length === 0 || !room) return edits;
  const waiting = new Set<string | undefined>();
  return edits.flatMap((edit) => {
    if (edit.sandbox !== sandbox || edit.isWaiting) return edit;
    const [family] = edit.command.cmd.split('.');
    const isShown = showsChange(room, edit.command) === true;
    if (isShown && edit.wasMissing && !waiting.has(family)) return [];
    waiting.add(family);
    return isShown || edit.wasMissing ? edit : { ...edit, wasMissing: true };
  });
}

/** Whether the room is unchanged in every part that the edit was to change, though it accepted the edit. */
export function isIgnored({ command, madeOn, wasMissing }: Edit, room: RoomState | null): boolean {
  if (!room) return false;
  const wanted = roomAfter(madeOn, command);
  const roots = (Object.keys(wanted) as (keyof RoomState)[]).filter((root) => wanted[root] !== madeOn[root]);
  return wasMissing && roots.every((root) => room[root] === madeOn[root]);
}
