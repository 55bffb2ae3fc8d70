import type { RoomState, RoomStatePatch } from '@kelvo/protocol';
import type { CommandFamily, CommandHandler } from '../commands';
import { roundPhaseOf } from '../scoring';
import { grid } from './grid';
import { pk } from './pk';
import { solo } from './solo';

const RESUME: Readonly<Record<string, CommandHandler<'pk.resume'> | undefined>> = {
  cheer_grid: grid.commands.resume,
  solo_spotlight: solo.commands.resume,
};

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
      const resume = RESUME[room.activeGame] ?? pk.commands.resume;
      return resume?.(room, command, context);
    },
  },
};

/** A loaded board waits no longer once its round is no more paused, whichever command has done that. */
export function waitingBoardAfter(_before: RoomState, room: RoomState): RoomStatePatch | undefined {
  const rounds: Readonly<Record<string, { phase?: string } | null | undefined>> = {
    cheer_grid: room.grid,
    solo_spotlight: room.solo,
  };
  const { phase } = rounds[room.activeGame] ?? room.pk;
  return room.boardHistoryPendingId && phase !== 'paused' ? { boardHistoryPendingId: null } : undefined;
}

/** The journal remembers every time that a board was loaded. */
export const loadsOf = (id: string) => `loaded:${id}`;

/** The gauntlet and the board game change too much between rounds to be taken up again. */
export const canGoOn = (game: string) => /^(pk_duel|cheer_grid|solo_spotlight|audience_teams)/.test(game);

function checkpoint(before: RoomState, now: number): RoomStatePatch {
  const { activeGame, pk: battle, grid: wall, solo: stage, giftBindings, hostProfiles, teams } = before;
  const paused = (endsAt: number | null | undefined) => {
    const left = (endsAt ?? 0) - now;
    return { phase: 'paused' as const, endsAt: null, pausedRemainingMs: left > 0 ? left : EXTRA_MS };
  };
  return {
    activeGame,
    giftBindings,
    hostProfiles,
    teams,
    ...(activeGame === 'cheer_grid' && { grid: { ...wall, ...paused(wall?.endsAt) } }),
    ...(activeGame === 'solo_spotlight' && { solo: { ...stage, ...paused(stage?.endsAt) } }),
    pk:
      activeGame.startsWith('pk') || activeGame === 'audience_teams'
        ? { ...battle, ...paused(battle.endsAt) }
        : battle,
  };
}
