import type { RoomState } from '@kelvo/protocol';
import { type Difference, isIn } from './difference';

/** One thing that an edit has changed or relies on, and no later one of this console has changed. */
export interface Trace {
  /** Whether the room has it; `seen` is the same room as people see it. */
  isIn: (seen: object, room: RoomState) => boolean;
  /** What was changed. */
  difference?: Difference;
  /** The room has shown it. What it never shows, the room server has put in another form. */
  isSeen: boolean;
  /** It still does. */
  isThere: boolean;
}

export const traceOf = (difference: Difference): Trace => ({
  isIn: (seen) => isIn(seen, difference),
  difference,
  isSeen: false,
  isThere: false,
});
