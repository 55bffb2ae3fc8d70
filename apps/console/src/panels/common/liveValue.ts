import { isSameJson } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveSending } from './liveSending';

/**
 * Sends a setting while the streamer is still moving it. Gives the value last set, a function that changes it, and one that
 * sends the final value at once.
 */
export function useLiveValue<Value>(
  stored: Value,
  /** Gives the function that sends; called while the streamer's input is being handled. */
  captureSend: () => (value: Value) => unknown,
): [value: Value, change: (next: Value) => void, settle: (last: Value) => void] {
  const sending = useLiveSending();
  /** The last value set, until its command is answered. */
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
