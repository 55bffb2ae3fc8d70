import { isRecord, type JsonRecord, type RoomState } from '@kelvo/protocol';

/** Lists that many parts of the window read, by root and field, and the text that every entry has. */
const LISTS = [
  ['hostLibrary', 'entries', 'handle'],
  ['hostLibrary', 'candidates', 'handle'],
  ['hostProfiles', 'profiles', 'slot'],
  ['vipEntrance', 'fans', 'handle'],
  ['pk', 'scores', 'side'],
] as const;

/**
 * The room without entries that no reader could take. It comes back with every reload, so that a single one would keep
 * the streamer out of the console for good. A sound room is given back itself; `before` tells what was looked at.
 */
export function soundRoom(room: RoomState, before?: RoomState): RoomState {
  let sound = room;
  for (const [root, field, text] of LISTS) {
    const record: unknown = sound[root];
    if (record == null || record === before?.[root]) continue;
    const list = isRecord(record) ? record[field] : null;
    const entries = (Array.isArray(list) ? list : []).filter(
      (entry: unknown): entry is JsonRecord => isRecord(entry) && typeof entry[text] === 'string',
    );
    if (Array.isArray(list) && entries.length === list.length) continue;
    console.warn(`The room server sent an unreadable ${root}.${field}`);
    sound = { ...sound, [root]: { ...(isRecord(record) && record), [field]: entries } };
  }
  return sound;
}
