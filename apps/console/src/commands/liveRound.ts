import {
  baseGameOf,
  GAUNTLET_GAME,
  type GauntletPhase,
  type GridPhase,
  type GridTimerMode,
  PK_CARD_GAME,
  type PkPhase,
  type SoloPhase,
  type SongRoundStatus,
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

/** While a round runs, nothing may change what is on air. */
export function isLiveRoundLocked(lock: LiveRoundLock): boolean {
  if (lock.isStarting) return true;
  switch (baseGameOf(lock.activeGame)) {
    case PK_CARD_GAME:
      return isAmong(lock.pkPhase, ['running', 'paused', 'settling']);
    case 'ride_song_request':
      return isAmong(lock.songRoundStatus, ['open', 'closed']);
    case 'cheer_grid':
      return lock.gridTimerMode !== 'untimed' && isAmong(lock.gridPhase, ['running', 'paused']);
    case GAUNTLET_GAME:
      return isAmong(lock.gauntletPhase, ['running', 'revive_offer', 'reviving']);
    case 'solo_spotlight':
      return isAmong(lock.soloPhase, ['running', 'fever', 'paused', 'settling']);
    default:
      return false;
  }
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
