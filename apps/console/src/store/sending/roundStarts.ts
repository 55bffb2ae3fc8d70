import {
  type CommandName,
  type CommandPayload,
  GAUNTLET_SEAT_POSITIONS,
  isOneOf,
  isSameJson,
  type RoomState,
} from '@kelvo/protocol';
import { hasOtherLineup } from '../room/lineup';
import { roundPhaseOf } from '../room/round';

/** One thing that an edit has changed or relies on, and no later one of this console has changed. */
export interface Trace {
  /** Whether the room has it; `seen` is the same room as people see it. */
  isIn: (seen: object, room: RoomState) => boolean;
  /** The room has shown it. What it never shows, the room server has put in another form. */
  isSeen: boolean;
  /** It still does. */
  isThere: boolean;
}

export const isGameLoad = ({ cmd }: CommandPayload) => cmd === 'game.load';

const ROUND_STARTS = [
  'pk.start',
  'grid.start',
  'gauntlet.start',
  'solo.start',
  'monopoly.start',
  'song.round.open',
] as const satisfies readonly CommandName[];

export const isRoundStart = ({ cmd }: CommandPayload) => isOneOf(ROUND_STARTS, cmd);

/** Who is on stage, or comes there with the start. */
const performersOf = ({ solo, gauntlet }: RoomState) => [
  (solo?.current ?? solo?.queue?.[0])?.memberId,
  ...GAUNTLET_SEAT_POSITIONS.map((seat) => gauntlet?.[seat]?.memberId),
];

/**
 * A round is for the card that it was started with, and for who was on stage. What another console does at the same moment
 * may end it, or begin it with others.
 */
export const tracesOfStart = (started: RoomState): Trace[] => [
  { isIn: (_seen, room) => roundPhaseOf(room) === 'running', isSeen: false, isThere: false },
  {
    isIn: (_seen, room) =>
      room.activeGame === started.activeGame &&
      !hasOtherLineup(room, started) &&
      isSameJson(performersOf(room), performersOf(started)),
    isSeen: true,
    isThere: true,
  },
];
