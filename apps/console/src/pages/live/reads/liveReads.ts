import type { BoardHistoryReply, RoomStatsReply } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { fetchBoardHistory, fetchRoomStats } from '../../../services/roomReads';
import { useConsole } from '../../../store/console';
import { roundPhaseOf } from '../../../store/room/round';
import { atTicksOf, type Polling, pollFailureLogger, startPolling } from './polling';

/** What the live data panel reads while its tabs are shown. */

export const LAST_ROUND_POLL_MS = 10_000;
export const BOARD_HISTORY_POLL_MS = 15_000;

/** Long after any answer: without a limit, one that is lost would end the reading. */
const LOST_MS = 60_000;

export interface LastRoundStats {
  payload?: RoomStatsReply | undefined;
  failed: boolean;
  /** The live is over, and the room server has no more to tell. */
  ended: boolean;
}

const NOTHING_READ: LastRoundStats = { failed: false, ended: false };

/** Reads anew, besides, whenever a round begins or ends and whenever a gift was moved. */
export function useLastRoundStats(enabled: boolean): LastRoundStats {
  const { room, wsUrl, activeGame, phase } = useRoundInRoom();
  const lastResult = useConsole(({ state }) => state.attributionReassign?.lastResult);
  const [stats, setStats] = useState<LastRoundStats>(NOTHING_READ);
  const [readRoom, setReadRoom] = useState(room);
  if (readRoom !== room) {
    setReadRoom(room);
    setStats(NOTHING_READ);
  }
  const [report] = useState(() => pollFailureLogger('live_last_round_fetch'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the last three change what there is to read
  useEffect(() => {
    if (!enabled) return;
    return pollLive('last round', LAST_ROUND_POLL_MS, report, {
      read: (signal) => fetchRoomStats(room, wsUrl, signal),
      onReply: (result) =>
        setStats(
          result.kind === 'ended'
            ? { failed: false, ended: true }
            : { payload: result.reply, failed: false, ended: false },
        ),
      onFailure: () => setStats((last) => ({ ...last, failed: true })),
    });
  }, [enabled, room, wsUrl, report, activeGame, phase, lastResult]);
  return stats;
}

interface BoardHistory {
  payload?: BoardHistoryReply | undefined;
  failed: boolean;
}

/** A change of `reloadKey` reads anew. */
export function useBoardHistory(enabled: boolean, reloadKey: number): BoardHistory {
  const { room, wsUrl, activeGame, phase } = useRoundInRoom();
  const [history, setHistory] = useState<BoardHistory>({ failed: false });
  const [report] = useState(() => pollFailureLogger('live_board_history_fetch'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the last three change what there is to read
  useEffect(() => {
    if (!enabled) return;
    return pollLive('board history', BOARD_HISTORY_POLL_MS, report, {
      read: (signal) => fetchBoardHistory(room, wsUrl, signal),
      onReply: (payload) => setHistory({ payload, failed: false }),
      onFailure: () => setHistory((last) => ({ ...last, failed: true })),
    });
  }, [enabled, room, wsUrl, report, activeGame, phase, reloadKey]);
  return history.payload && history.payload.room !== room ? { failed: history.failed } : history;
}

function useRoundInRoom() {
  return {
    room: useConsole((console) => console.room),
    wsUrl: useConsole((console) => console.wsUrl),
    activeGame: useConsole(({ state }) => state.activeGame),
    phase: useConsole(({ state }) => roundPhaseOf(state)),
  };
}

function pollLive<Reply>(
  what: string,
  periodMs: number,
  report: (error?: unknown) => void,
  { read, onReply, onFailure }: Pick<Polling<Reply>, 'read' | 'onReply' | 'onFailure'>,
) {
  return startPolling<Reply>({
    read,
    limitMs: LOST_MS,
    pauseMs: atTicksOf(periodMs),
    onReply(reply) {
      report();
      onReply(reply);
    },
    onFailure(error) {
      report(error);
      console.warn(`[liveData] ${what} fetch failed:`, error);
      onFailure(error);
    },
  });
}
