import { isSameJson } from '@kelvo/protocol';
import { useReducer, useRef } from 'react';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';
import { useLiveSending } from './liveSending';

const KEY = 'value';

/**
 * A setting that the overlay follows while the streamer still moves it: the value as it was last set, how to change it,
 * and how to set the one it ends at, which does not wait. Each change builds on the last one, not on what the room has
 * shown so far.
 */
export function useLiveValue<Value>(
  stored: Value,
  /** Gives the function that sends; called while the streamer's input is being handled. False means refused. */
  captureSend: () => (value: Value) => unknown,
): [value: Value, change: (next: Value) => void, settle: (last: Value) => void] {
  const lists = useOptimisticLists();
  const sending = useLiveSending();
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const current = () => (lists.read(KEY, [stored]) as readonly [Value])[0];
  /** What the room has, or is about to have. */
  const known = useRef(stored);

  function change(next: Value) {
    if (!sending.isWaiting) known.current = current();
    const send = captureSend();
    lists.write(KEY, [stored], [next]);
    redraw();
    sending.offer(async () => {
      if (isSameJson(next, known.current)) return;
      known.current = next;
      if ((await send(next)) !== false) return;
      lists.discard(KEY);
      redraw();
    });
  }

  function settle(last: Value) {
    if (!isSameJson(last, current())) change(last);
    sending.flush();
  }

  return [current(), change, settle];
}
