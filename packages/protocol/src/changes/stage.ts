import type { GauntletSeatPosition } from '../games/games';
import { gauntletSeatCount, seatedLineup } from '../games/gauntletSeats';
import type { CommandPayload, RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { ownValue } from '../room/values';
import { type Changes, withEntry } from './change';

/**
 * Whoever is called up leaves the queue. What is edited in it before the room has answered would otherwise bring them back.
 * The rest of the stage, such as clocks, waits for the room.
 */
export const stageChanges = {
  'solo.next': calledUp,
  'solo.start'(room, command: CommandPayload) {
    const first = room.solo?.queue?.find(({ memberId }) => memberId === command.next);
    const patch = calledUp(room, command);
    // The stage was empty, and would otherwise announce the one behind them.
    return first ? { solo: { ...patch?.solo, current: { ...first } } } : patch;
  },
  'solo.reset': () => ({ solo: { queue: [] } }),

  'gauntlet.skipChallenger'({ gauntlet, pk }, { next }: CommandPayload) {
    if (next === undefined) return undefined;
    const patch = replaced(gauntlet, 'challenger', next);
    // The next one begins with nothing.
    const scores = withEntry(pk.scores, ({ side }) => side === 'challenger', { score: 0 });
    return patch.gauntlet ? { ...patch, pk: { scores } } : patch;
  },
  'gauntlet.replaceSeat': ({ gauntlet }, { position, memberId }) => replaced(gauntlet, position, memberId),
  'gauntlet.reset': ({ gauntlet }) => ({ gauntlet: seatedLineup([], gauntletSeatCount(gauntlet)) }),
} satisfies Changes;

const NEXT: Readonly<Record<string, (room: RoomState) => string | undefined>> = {
  'solo.next': ({ solo }) => solo?.queue?.[0]?.memberId,
  'solo.start': ({ solo }) => (solo?.current ? undefined : solo?.queue?.[0]?.memberId),
  'gauntlet.skipChallenger': ({ gauntlet }) => gauntlet?.queue?.[0]?.memberId,
};

/**
 * The command as it can be foreseen in any room. "Next" means whoever is next as the streamer presses it, and nobody else
 * once the room has moved on.
 */
export function withNext(command: CommandPayload, room: RoomState): CommandPayload {
  const next = ownValue(NEXT, command.cmd)?.(room);
  return next === undefined ? command : { ...command, next };
}

function calledUp({ solo }: RoomState, { next }: CommandPayload): RoomStatePatch | undefined {
  if (next === undefined) return undefined;
  return { solo: { queue: (solo?.queue ?? []).filter(({ memberId }) => memberId !== next) } };
}

/** Who leaves the seat waits behind all others. */
function replaced(
  gauntlet: RoomState['gauntlet'],
  seat: GauntletSeatPosition,
  memberId: unknown,
): RoomStatePatch {
  const queue = gauntlet?.queue ?? [];
  const next = queue.find((fighter) => fighter.memberId === memberId);
  if (!next) return {};
  const leaving = gauntlet?.[seat];
  const waiting = queue.filter((fighter) => fighter !== next);
  return { gauntlet: { [seat]: next, queue: leaving ? [...waiting, leaving] : waiting } };
}
