import {
  type BaseGame,
  forGame,
  GAUNTLET_GAME,
  type GauntletPhase,
  type GridPhase,
  type GridTimerMode,
  PK_CARD_GAME,
  type PkPhase,
  type SoloPhase,
  type SongRoundStatus,
  TEAMS_GAME,
  WARMUP_TRACKS,
} from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { ConsoleState } from '../store/consoleState';

/** What decides whether the game on air has a round in progress. */
export interface LiveRoundLock {
  activeGame: string;
  isStarting?: boolean;
  pkPhase?: PkPhase | undefined;
  gauntletPhase?: GauntletPhase | undefined;
  soloPhase?: SoloPhase | undefined;
  songRoundStatus?: SongRoundStatus | undefined;
  gridPhase?: GridPhase | undefined;
  gridTimerMode?: GridTimerMode | undefined;
}

type Show = Pick<ConsoleState, 'state' | 'isRoundStarting'>;

export function selectLiveRoundLock({ state, isRoundStarting }: Show): LiveRoundLock {
  return {
    activeGame: state.activeGame,
    isStarting: isRoundStarting,
    pkPhase: state.pk?.phase,
    gauntletPhase: state.gauntlet?.phase,
    soloPhase: state.solo?.phase,
    songRoundStatus: state.songRequest?.round?.status,
    gridPhase: state.grid?.phase,
    gridTimerMode: state.grid?.timerMode,
  };
}

const LOCKS: Readonly<Record<BaseGame, (lock: LiveRoundLock) => boolean>> = {
  [PK_CARD_GAME]: ({ pkPhase }) => isAmong(pkPhase, ['running', 'paused', 'settling']),
  [GAUNTLET_GAME]: ({ gauntletPhase }) => isAmong(gauntletPhase, ['running', 'revive_offer', 'reviving']),
  cheer_grid: ({ gridPhase, gridTimerMode }) =>
    gridTimerMode !== 'untimed' && isAmong(gridPhase, ['running', 'paused']),
  solo_spotlight: ({ soloPhase }) => isAmong(soloPhase, ['running', 'fever', 'paused', 'settling']),
  ride_song_request: ({ songRoundStatus }) => isAmong(songRoundStatus, ['open', 'closed']),
  [TEAMS_GAME]: () => false,
  monopoly_board: () => false,
};

/** While a round runs, nothing may change what is on air. */
export function isLiveRoundLocked(lock: LiveRoundLock): boolean {
  return lock.isStarting || (forGame(LOCKS, lock.activeGame)?.(lock) ?? false);
}

function isAmong<Phase extends string>(phase: Phase | undefined, phases: readonly Phase[]): boolean {
  return phase !== undefined && phases.includes(phase);
}

/** Also counts what runs beside the game on air: song requests, warmup goals and a monopoly. */
export function isAnyRoundRunning(console: Show): boolean {
  const { songRequest, warmup, monopoly } = console.state;
  return (
    isAmong(songRequest?.round?.status, ['open', 'closed']) ||
    WARMUP_TRACKS.some((track) => isAmong(warmup?.[track]?.phase, ['running', 'paused'])) ||
    (monopoly != null && !isAmong(monopoly.phase ?? 'idle', ['idle', 'finished'])) ||
    isLiveRoundLocked(selectLiveRoundLock(console))
  );
}

export function useLiveRoundLocked(): boolean {
  return useConsole((console) => isLiveRoundLocked(selectLiveRoundLock(console)));
}
