import type { CommandPayload, RoomState } from '@kelvo/protocol';
import type { Edit } from '../edits';

/** A way in which an edit does something else than it was to, because the room has become another one on its way. */
export interface Lateness {
  /** `there`: the room that the edit meets. */
  isLate: (edit: Edit, there: RoomState) => boolean;
  /**
   * One has just arrived, and has made the room what it is `now`. `underWay`: all edits of the live room that it has not
   * shown before, in their order; those behind it arrive before what is sent now.
   */
  correct: (late: Edit, underWay: readonly Edit[], there: RoomState, now: RoomState) => Correction;
}

interface Correction {
  commands: readonly CommandPayload[];
  /** Panels show these no more, on their way or not. */
  replaced?: readonly Edit[];
  /** The streamer has set something that does not stand. */
  isLoss?: boolean;
}
