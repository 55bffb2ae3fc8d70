import {
  PK_SIDE_LETTERS,
  type RoomState,
  type RoomStatePatch,
  sidesOf,
  usesPkWorkbench,
} from '@kelvo/protocol';
import type { CommandFamily } from '../commands';

/** Loads a scoring game: the record that the game needs begins to exist. */
export const game: CommandFamily = {
  commands: {
    load: (room, command) => load(room, String(command.game ?? '')),
    enable: (room, command) => load(room, String(command.game ?? '')),
  },
};

function load(room: RoomState, gameId: string) {
  if (!gameId) return { error: 'invalid_game' };
  const patch: RoomStatePatch = { activeGame: gameId };
  if (usesPkWorkbench(gameId) && room.activeGame !== gameId) {
    const sides = PK_SIDE_LETTERS.slice(0, sidesOf(gameId));
    patch.pk = {
      phase: 'idle',
      endsAt: null,
      winner: null,
      scores: sides.map((side) => ({ side, score: 0, label: `${side} 隊` })),
    };
  }
  return { patch };
}
