import {
  type BaseGame,
  forGame,
  GAUNTLET_GAME,
  PK_CARD_GAME,
  type RoomState,
  type RoomStatePatch,
  TEAMS_GAME,
} from '@kelvo/protocol';
import type { CommandFamily, CommandHandler } from '../commands';
import { roundPhaseOf } from '../scoring';
import { grid } from './grid';
import { pk } from './pk';
import { solo } from './solo';

/** How long a board goes on whose time had run out. */
const EXTRA_MS = 60_000;

/** Finished boards can be loaded again, and wait, paused, until the streamer goes on. */
export const boardHistory: CommandFamily<'boardHistory'> = {
  commands: {
    load(room, { id, stopRunning }, { now, journal }) {
      const board = journal.rounds.find((round) => round.id === id);
      if (!board) return { error: 'board_history_not_found' };
      if (!board.before || !canGoOn(board.game)) return { error: 'board_history_checkpoint_unavailable' };
      if (roundPhaseOf(room) === 'running' && !stopRunning) return { error: 'board_history_round_running' };
      return {
        patch: { ...checkpoint(board.before, now), boardHistoryPendingId: board.id },
        counts: { [loadsOf(board.id)]: 1 },
      };
    },
    resume(room, command, context) {
      if (!room.boardHistoryPendingId) return { error: 'board_history_not_found' };
      return boardOf(room.activeGame)?.resume?.(room, command, context);
    },
  },
};

/** A loaded board waits no longer once its round is no more paused, whichever command has done that. */
export function waitingBoardAfter(_before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const phase = boardOf(room.activeGame)?.phase(room);
  return room.boardHistoryPendingId && phase !== 'paused' ? { boardHistoryPendingId: null } : undefined;
}

/** The journal remembers every time that a board was loaded. */
export const loadsOf = (id: string) => `loaded:${id}`;

interface Board {
  phase: (room: RoomState) => string | undefined;
  resume: CommandHandler<'pk.resume'> | undefined;
  /** What the game had at the end of its round, waiting for the streamer. */
  waiting: (before: RoomState, paused: (endsAt: number | null | undefined) => Paused) => RoomStatePatch;
}

interface Paused {
  phase: 'paused';
  endsAt: null;
  pausedRemainingMs: number;
}

const battle: Board = {
  phase: ({ pk }) => pk.phase,
  resume: pk.commands.resume,
  waiting: (before, paused) => ({ pk: { ...before.pk, ...paused(before.pk.endsAt) } }),
};

/** Null for games that change too much between rounds to be taken up again. */
const BOARDS: Readonly<Record<BaseGame, Board | null>> = {
  [PK_CARD_GAME]: battle,
  [TEAMS_GAME]: battle,
  [GAUNTLET_GAME]: null,
  monopoly_board: null,
  ride_song_request: null,
  cheer_grid: {
    phase: (room) => room.grid?.phase,
    resume: grid.commands.resume,
    waiting: ({ pk, grid: wall }, paused) => ({ pk, grid: { ...wall, ...paused(wall?.endsAt) } }),
  },
  solo_spotlight: {
    phase: (room) => room.solo?.phase,
    resume: solo.commands.resume,
    waiting: ({ pk, solo: stage }, paused) => ({ pk, solo: { ...stage, ...paused(stage?.endsAt) } }),
  },
};

const boardOf = (game: string) => forGame(BOARDS, game) ?? undefined;

export const canGoOn = (game: string) => boardOf(game) !== undefined;

function checkpoint(before: RoomState, now: number): RoomStatePatch {
  const { activeGame, giftBindings, hostProfiles, teams } = before;
  const paused = (endsAt: number | null | undefined): Paused => {
    const left = (endsAt ?? 0) - now;
    return { phase: 'paused', endsAt: null, pausedRemainingMs: left > 0 ? left : EXTRA_MS };
  };
  return { activeGame, giftBindings, hostProfiles, teams, ...boardOf(activeGame)?.waiting(before, paused) };
}
