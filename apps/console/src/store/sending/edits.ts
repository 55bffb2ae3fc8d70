import { type CommandPayload, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';

/**
 * What the streamer has changed and the room does not show yet. A command that is on its way counts for the panels as if
 * the room had accepted it: they show the room with all edits, and every next edit builds on that.
 */
export interface Edit {
  id: string;
  /** The sandbox that it is for; the live room when absent. */
  sandbox: string | undefined;
  command: CommandPayload;
  /** The room when it was made. */
  madeOn: RoomState;
  /** The room has been seen without it. Else what the room shows may be the value from before an earlier edit. */
  wasMissing: boolean;
}

/** How long after the answer an edit stands that the room does not show. */
export const ECHO_MS = 3000;

const shownRooms = new WeakMap<RoomState, { edits: readonly Edit[]; room: RoomState }>();

/** The room with everything on its way; the same record as long as neither changes. */
export function withEdits(room: RoomState, edits: readonly Edit[], sandbox?: string): RoomState {
  if (edits.length === 0) return room;
  const known = shownRooms.get(room);
  if (known?.edits === edits) return known.room;
  const shown = edits
    .filter((edit) => edit.sandbox === sandbox)
    .reduce((before, { command }) => roomAfter(before, command), room);
  shownRooms.set(room, { edits, room: shown });
  return shown;
}

/**
 * The edits that still stand after the room has spoken. They end in their order: the room may show in passing what an
 * earlier edit has set, and a later one sets again.
 */
export function editsAfter(
  edits: readonly Edit[],
  room: RoomState | null,
  sandbox?: string,
): readonly Edit[] {
  if (edits.length === 0 || !room) return edits;
  const waiting = new Set<string | undefined>();
  return edits.flatMap((edit) => {
    if (edit.sandbox !== sandbox) return edit;
    const [family] = edit.command.cmd.split('.');
    const isShown = showsChange(room, edit.command) === true;
    if (isShown && edit.wasMissing && !waiting.has(family)) return [];
    waiting.add(family);
    return isShown || edit.wasMissing ? edit : { ...edit, wasMissing: true };
  });
}

/** The room has accepted an edit and done nothing about it. One that it has completed or put right shows otherwise. */
export function isIgnored({ command, madeOn, wasMissing }: Edit, room: RoomState | null): boolean {
  const wanted = roomAfter(madeOn, command);
  const roots = (Object.keys(wanted) as (keyof RoomState)[]).filter((root) => wanted[root] !== madeOn[root]);
  return wasMissing && roots.every((root) => room?.[root] === madeOn[root]);
}
