import type { PkBarColors } from '@kelvo/protocol';
import { useReducer } from 'react';
import { useOptimisticLists } from '../../../commands/editing/optimisticLists';
import { useLiveSending } from '../liveSending';

const KEY = 'barColors';

/**
 * The colours as the streamer last set them, and how to change them. They are sent as a whole while the colour chooser
 * is still moving, so each change builds on the last one, not on what the room has shown so far.
 */
export function useLiveBarColors(
  stored: PkBarColors,
  /** Gives the function that sends; called while the streamer's input is being handled. False means refused. */
  captureSend: () => (colors: PkBarColors) => unknown,
): [colors: PkBarColors, change: (next: PkBarColors) => void] {
  const lists = useOptimisticLists();
  const sending = useLiveSending();
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const [colors = stored] = lists.read(KEY, [stored]);

  function change(next: PkBarColors) {
    const send = captureSend();
    lists.write(KEY, [stored], [next]);
    redraw();
    sending.offer(async () => {
      if ((await send(next)) !== false) return;
      lists.discard(KEY);
      redraw();
    });
  }
  return [colors, change];
}
