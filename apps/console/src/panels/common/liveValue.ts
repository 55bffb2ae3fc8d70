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
  /** The last value set, until its command is answered. */
  const [latest, setLatest] = useState<{ value: Value } | null>(null);
  const value = latest ? latest.value : stored;
  const lastOutcome = useRef<Promise<unknown>>(Promise.resolve());

  function change(next: Value) {
    const send = captureSend();
    const own = { value: next };
    setLatest(own);
    sending.offer(() => {
      lastOutcome.current = carryOut(own, send);
    });
  }

  async function carryOut(own: { value: Value }, send: (value: Value) => unknown) {
    const given = await send(own.value);
    setLatest((last) => (last === own ? null : last));
    return given;
  }

  function settle(last: Value) {
    if (!isSameJson(last, value)) change(last);
    sending.flush();
    return lastOutcome.current;
  }

  return [value, change, settle];
}
