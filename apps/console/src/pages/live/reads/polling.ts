import { httpFailureDetail } from '../../../services/roomReads';
import { logEvent } from '../../../store/room/eventLog';

/** Reads from the room server, again and again while a view shows them. */

export interface Polling<Reply> {
  read: (signal: AbortSignal) => Promise<Reply>;
  /** A read that takes longer is given up and has failed. */
  limitMs: number;
  /** From the end of a read to the next one; gets the time since the first began. */
  pauseMs: (runningMs: number) => number;
  onReply: (reply: Reply) => void;
  onFailure: (error: unknown) => void;
}

/** Reads at once. Gives the operation that ends it; what arrives afterwards is lost. */
export function startPolling<Reply>(polling: Polling<Reply>): () => void {
  const { read, limitMs, pauseMs, onReply, onFailure } = polling;
  const startedAt = performance.now();
  const stop = new AbortController();
  let timer: ReturnType<typeof setTimeout>;

  async function readOnce() {
    try {
      const reply = await within(limitMs, stop.signal, read);
      if (!stop.signal.aborted) onReply(reply);
    } catch (error) {
      if (!stop.signal.aborted) onFailure(error);
    }
    if (!stop.signal.aborted) timer = setTimeout(readOnce, pauseMs(performance.now() - startedAt));
  }

  void readOnce();
  return () => {
    clearTimeout(timer);
    stop.abort();
  };
}

/** At fixed times, leaving out those at which a read is still under way. */
export const atTicksOf = (periodMs: number) => (runningMs: number) => periodMs - (runningMs % periodMs);

/** Also what a read does before it asks, such as getting credentials, is over when time is up. */
async function within<Reply>(
  limitMs: number,
  stop: AbortSignal,
  read: (signal: AbortSignal) => Promise<Reply>,
): Promise<Reply> {
  const limit = new AbortController();
  const giveUp = () => limit.abort(new DOMException('Request aborted', 'AbortError'));
  const timer = setTimeout(giveUp, limitMs);
  stop.addEventListener('abort', giveUp, { once: true });
  const isOver = new Promise<never>((_resolve, reject) => {
    limit.signal.addEventListener('abort', () => reject(limit.signal.reason), { once: true });
  });
  try {
    return await Promise.race([read(limit.signal), isOver]);
  } finally {
    clearTimeout(timer);
    stop.removeEventListener('abort', giveUp);
  }
}

/** To be told of every read, with its error when it has failed: notes where a row of failures begins and ends. */
export function pollFailureLogger(name: string) {
  let failingSince: number | undefined;
  return (error?: unknown) => {
    if (error === undefined) {
      if (failingSince === undefined) return;
      const seconds = Math.round((performance.now() - failingSince) / 1000);
      logEvent('http', `${name}_recovered after=${seconds}s`);
      failingSince = undefined;
    } else if (failingSince === undefined) {
      failingSince = performance.now();
      logEvent('http', `${name}_failed ${httpFailureDetail(error)}`);
    }
  };
}
