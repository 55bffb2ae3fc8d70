import { useReducer } from 'react';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';
import { useLiveSending } from './liveSending';

const KEY = 'value';

/**
 * A setting that the overlay follows while the streamer still moves it: the value as it was last set, and how to change
 * it. Each change builds on the last one, not on what the room has shown so far.
 */
export function useLiveValue<Value>(
  stored: Value,
  /** Gives the function that sends; called while the streamer's input is being handled. False means refused. */
  captureSend: () => (value: Value) => unknown,
): [value: Value, change: (next: Value) => void] {
  const lists = useOptimisticLists();
  const sending = useLiveSending();
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const [value] = lists.read(KEY, [stored]) as readonly [Value];

  function change(next: Value) {
    const send = captureSend();
    lists.write(KEY, [stored], [next]);
    redraw();
    sending.offer(async () => {
      if ((await send(next)) !== false) return;
      lists.discard(KEY);
      redraw();
    });
  }
  return [value, change];
}
