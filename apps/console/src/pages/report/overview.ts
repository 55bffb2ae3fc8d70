import type { RoomStatsReply } from '@kelvo/protocol';
import { useCallback, useEffect, useState } from 'react';
import { fetchRoomStats } from '../../services/roomReads';
import { useConsole } from '../../store/console';
import type { ConsoleState } from '../../store/consoleState';
import { pollFailureLogger, startPolling } from '../live/reads/polling';

const LIMIT_MS = 10_000;
const PAUSE_MS = 5000;

interface Reading {
  /** What the figures are of; they say nothing about another live. */
  scope: string;
  /** The last figures, also while newer ones can't be had. */
  payload?: RoomStatsReply | undefined;
  loading: boolean;
  failed: boolean;
}

interface ReportOverview extends Omit<Reading, 'scope'> {
  /** Reads at once. */
  retry: () => void;
}

function scopeOf({ room, wsUrl, state, connectHandle }: ConsoleState): string {
  return JSON.stringify([room, wsUrl, state.connection.roomId, connectHandle]);
}

/** The figures of the live, read again and again while the report is shown. */
export function useReportOverview(): ReportOverview {
  const scope = useConsole(scopeOf);
  const [reading, setReading] = useState<Reading>({ scope: '', loading: true, failed: false });
  const [retries, setRetries] = useState(0);
  const retry = useCallback(() => setRetries((count) => count + 1), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry begins anew
  useEffect(() => {
    const { room, wsUrl } = useConsole.getState();
    const report = pollFailureLogger('report_overview_fetch');
    const payloadOf = (last: Reading) => (last.scope === scope ? last.payload : undefined);
    setReading((last) => (payloadOf(last) ? last : { scope, loading: true, failed: false }));
    return startPolling({
      read: (signal) => fetchRoomStats(room, wsUrl, signal),
      limitMs: LIMIT_MS,
      pauseMs: () => PAUSE_MS,
      onReply(result) {
        report();
        const payload = result.kind === 'ok' ? result.reply : undefined;
        setReading({ scope, payload, loading: false, failed: false });
      },
      onFailure(error) {
        report(error);
        setReading((last) => ({ scope, payload: payloadOf(last), loading: false, failed: true }));
      },
    });
  }, [scope, retries]);
  const { payload, loading, failed } =
    reading.scope === scope ? reading : { payload: undefined, loading: true, failed: false };
  return { payload, loading, failed, retry };
}
