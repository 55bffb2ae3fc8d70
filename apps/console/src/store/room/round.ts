/** One view of the current round for every scoring game, whatever words the game's own record uses. */

import {
  type BaseGame,
  clamp,
  forGame,
  GAUNTLET_GAME,
  PK_CARD_GAME,
  type RoomState,
  TEAMS_GAME,
} from '@kelvo/protocol';
import { create } from 'zustand';
import { twoDigits } from '../../services/localTime';

/** "running" includes a paused or settling round; "ended" while the result of the last one still shows. */
export type RoundPhase = 'idle' | 'running' | 'ended';

/** The end of a round on the room server's clock, and whether the round is paused. */
interface RoundTiming {
  deadline: number | null;
  paused: boolean;
}

/** What tells a round from the one before it. */
export interface RoundIdentity extends RoundTiming {
  game: string;
  phase: RoundPhase;
}

export type LiveRoundTiming =
  | { kind: 'countdown'; endsAt: number }
  | { kind: 'frozen'; remainingMs: number }
  | { kind: 'status'; status: 'running' | 'paused' | 'closed' };

type Maybe<T> = T | null | undefined;

export function pkRoundPhase(phase: string): RoundPhase {
  return phase === 'idle' || phase === 'ended' ? phase : 'running';
}

interface GameRound {
  phase: (room: RoomState) => RoundPhase;
  timing: (room: RoomState) => RoundTiming;
  /** What the live strip counts down; null while no round is under way. */
  clock: (room: RoomState) => LiveRoundTiming | null;
}

/** Also for a game that this console does not know. */
const plainRound: GameRound = {
  phase: ({ pk }) => pkRoundPhase(pk.phase),
  timing: ({ pk }) => timingOf(pk.endsAt, pk.phase),
  clock: () => null,
};

const ROUNDS: Readonly<Record<BaseGame, GameRound>> = {
  [PK_CARD_GAME]: {
    ...plainRound,
    clock({ pk }) {
      if (pk.phase === 'running') return countdownOr(pk.endsAt);
      return pk.phase === 'paused' ? { kind: 'status', status: 'paused' } : null;
    },
  },
  [TEAMS_GAME]: plainRound,
  [GAUNTLET_GAME]: {
    ...plainRound,
    clock({ gauntlet, pk }) {
      if (gauntlet?.phase === 'running') return countdownOr(pk.endsAt);
      const isReviving = gauntlet?.phase === 'revive_offer' || gauntlet?.phase === 'reviving';
      return isReviving ? { kind: 'status', status: 'running' } : null;
    },
  },
  monopoly_board: {
    phase({ monopoly }) {
      if (!monopoly?.phase || monopoly.phase === 'idle') return 'idle';
      return monopoly.phase === 'finished' ? 'ended' : 'running';
    },
    // The whole board is one round; its funding windows open and close within it.
    timing: () => ({ deadline: null, paused: false }),
    clock: () => null,
  },
  cheer_grid: {
    phase({ grid }) {
      if (!grid) return 'idle';
      if (grid.phase) return pkRoundPhase(grid.phase);
      // Older room servers had no rounds, only a wall that counts or does not.
      return grid.counting === false ? 'ended' : 'running';
    },
    timing: ({ grid }) => timingOf(grid?.endsAt, grid?.phase),
    clock({ grid }) {
      if (grid?.phase === 'running') return countdownOr(grid.endsAt);
      return grid?.phase === 'paused' ? pausedTiming(grid.pausedRemainingMs) : null;
    },
  },
  ride_song_request: {
    phase({ songRequest }) {
      const status = songRequest?.round?.status ?? 'idle';
      if (status === 'idle') return 'idle';
      return status === 'settled' ? 'ended' : 'running';
    },
    timing: ({ songRequest }) => timingOf(songRequest?.round?.endsAt),
    clock({ songRequest }) {
      const round = songRequest?.round;
      if (round?.status === 'open') return countdownOr(round.endsAt);
      return round?.status === 'closed' ? { kind: 'status', status: 'closed' } : null;
    },
  },
  solo_spotlight: {
    phase: ({ solo }) => pkRoundPhase(solo?.phase ?? 'idle'),
    timing: ({ solo }) => timingOf(solo?.endsAt, solo?.phase),
    clock({ solo }) {
      if (solo?.phase === 'running' || solo?.phase === 'fever') return countdownOr(solo.endsAt);
      return solo?.phase === 'paused' ? pausedTiming(solo.pausedRemainingMs) : null;
    },
  },
};

function timingOf(endsAt: Maybe<number>, phase?: string): RoundTiming {
  return { deadline: endsAt ?? null, paused: phase === 'paused' };
}

const roundOf = ({ activeGame }: RoomState) => forGame(ROUNDS, activeGame) ?? plainRound;

export function roundPhaseOf(room: RoomState): RoundPhase {
  return roundOf(room).phase(room);
}

export function roundTimingOf(room: RoomState): RoundTiming {
  return roundOf(room).timing(room);
}

export function liveRoundTiming(room: RoomState): LiveRoundTiming | null {
  return roundOf(room).clock(room);
}

export function roundIdentityOf(room: RoomState): RoundIdentity {
  return { game: room.activeGame, phase: roundPhaseOf(room), ...roundTimingOf(room) };
}

/** A pause moves the deadline, so only two running deadlines can tell rounds apart. */
export function isSameRound(before: RoundIdentity, after: RoundIdentity): boolean {
  if (before.game !== after.game || before.phase !== after.phase) return false;
  if (before.paused || after.paused || before.deadline === null || after.deadline === null) return true;
  return before.deadline === after.deadline;
}

/** The grid can go from one round straight into the next. */
export function roundRolledOver(previous: RoomState, next: RoomState): boolean {
  if (previous.activeGame !== 'cheer_grid' || next.activeGame !== 'cheer_grid') return false;
  if (roundPhaseOf(previous) !== 'running' || roundPhaseOf(next) !== 'running') return false;
  const before = previous.grid?.roundNo ?? null;
  const after = next.grid?.roundNo ?? null;
  return before !== null && after !== null && before !== after;
}

export function nextRoundStartTs(
  previous: RoundPhase,
  next: RoundPhase,
  current: number | null,
  now: number,
): number | null {
  if (next === 'idle') return null;
  return next === 'running' && previous !== 'running' ? now : current;
}

const ROUND_MAX_SEC = 7200;
/** Until the streamer chooses another length. */
export const ROUND_DEFAULT_SEC = 300;

/** A whole number of seconds that a round can last. */
export function roundLengthSec(sec: number): number {
  return clamp(Math.round(sec) || 1, 1, ROUND_MAX_SEC);
}

// ---------------------------------------------------------------- rounds of an earlier session

const useSession = create(() => ({ hasRoundStarted: false }));

export function markRoundStartedThisSession() {
  useSession.setState({ hasRoundStarted: true });
}

/** Whoever sees a round run, on whichever page, knows it when it is over. */
export function noteRunningRound({ pk: { phase } }: RoomState) {
  const isAlive = phase === 'running' || phase === 'settling';
  if (isAlive && !useSession.getState().hasRoundStarted) markRoundStartedThisSession();
}

export function useRoundStartedThisSession(): boolean {
  return useSession(({ hasRoundStarted }) => hasRoundStarted);
}

export function resetRoundStartedThisSession() {
  useSession.setState({ hasRoundStarted: false });
}

/** Whether a PK round that is paused or over was left behind by an earlier session. */
export function isLeftoverRound(phase: string, startedThisSession: boolean): boolean {
  return !startedThisSession && !['idle', 'running', 'settling'].includes(phase);
}

// ---------------------------------------------------------------- the live strip's clock

/** Minutes and seconds, such as "01:02"; an hour is "60:00". */
export function formatCountdown(endsAt: number, now: number): string {
  const seconds = Math.max(0, Math.ceil((endsAt - now) / 1000));
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}

export function countdownOr(endsAt: Maybe<number>): LiveRoundTiming {
  return typeof endsAt === 'number' ? { kind: 'countdown', endsAt } : { kind: 'status', status: 'running' };
}

export function pausedTiming(remainingMs: Maybe<number>): LiveRoundTiming {
  return typeof remainingMs === 'number'
    ? { kind: 'frozen', remainingMs }
    : { kind: 'status', status: 'paused' };
}
