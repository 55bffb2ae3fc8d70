import { isSameJson } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { useLiveSending } from './liveSending';

/**
 * Sends a setting while the streamer is still moving it. Gives the value last set, a function that changes it, and one that
 * sends the final value at once and promises what its sending has given.
 */
export function useLiveValue<Value>(
  stored: Value,
  /** Gives the function that sends; called while the streamer's input is being handled. */
  captureSend: () => (value: Value) => unknown,
): [value: Value, change: (next: Value) => void, settle: (last: Value) => Promise<unknown>] {
  const sending = useLiveSending();
  const [unsent, setUnsent] = useState<{ value: Value } | null>(null);
  const value = unsent ? unsent.value : stored;
  const lastOutcome = useRef<unknown>(undefined);

  function change(next: Value) {
    const send = captureSend();
    setUnsent({ value: next });
    sending.offer(() => {
      lastOutcome.current = send(next);
      setUnsent(null);
    });
  }

  async function settle(last: Value) {
    if (!isSameJson(last, value)) change(last);
    sending.flush();
    return lastOutcome.current;
  }

  return [value, change, settle];
}
