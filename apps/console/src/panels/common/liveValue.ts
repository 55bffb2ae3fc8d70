import { isSameJson } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveSending } from './liveSending';

/**
 * A setting that the overlay follows while the streamer still moves it: the value as it was last set, how to change it,
 * and how to set the one it ends at, which does not wait.
 */
export function useLiveValue<Value>(
  stored: Value,
  /** Gives the function that sends; called while the streamer's input is being handled. */
  captureSend: () => (value: Value) => unknown,
): [value: Value, change: (next: Value) => void, settle: (last: Value) => void] {
  const sending = useLiveSending();
  /** Set, and not answered yet. */
  const [latest, setLatest] = useState<{ value: Value } | null>(null);
  const value = latest ? latest.value : stored;

  function change(next: Value) {
    const send = captureSend();
    const own = { value: next };
    setLatest(own);
    sending.offer(async () => {
      await send(next);
      setLatest((last) => (last === own ? null : last));
    });
  }

  function settle(last: Value) {
    if (!isSameJson(last, value)) change(last);
    sending.flush();
  }

  return [value, change, settle];
}
