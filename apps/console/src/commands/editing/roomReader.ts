import type { RoomState } from '@kelvo/protocol';

/** What a panel reads of a room. */
export type RoomReader<Value> = (room: RoomState) => Value;

/**
 * Puts one of the protocol's readers behind a part of the room. Each stored value is read once, so that what a patch
 * leaves untouched stays the same object, and nothing is drawn again because of it.
 */
export function roomReader<Stored, Value>(
  part: RoomReader<Stored>,
  read: (stored: Stored) => Value,
): RoomReader<Value> {
  const records = new WeakMap<object, Value>();
  const others = new Map<Stored, Value>();
  return (room) => {
    const stored = part(room);
    const known = typeof stored === 'object' && stored !== null ? records : others;
    if (!known.has(stored as never)) known.set(stored as never, read(stored));
    return known.get(stored as never) as Value;
  };
}
