import { type CommandName, type CommandPayload, isOneOf, isSameJson, type RoomState } from '@kelvo/protocol';
import { hasOtherLineup, onStage } from '../room/lineup';
import { roundPhaseOf } from '../room/round';
import type { Trace } from './trace';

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
const performersOf = (room: RoomState) => {
  const [current = room.solo?.queue?.[0]?.memberId, ...others] = onStage(room);
  return [current, ...others];
};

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
