import { useReducer, useState } from 'react';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';

/**
 * A text that a field shows in place of the room's, until the room brings one that was not sent from here; null while
 * it shows the room's. `noteSent` hears what is sent, so that its echo does not take away what was typed since.
 */
export function useDraftSync(
  server: string | null,
): [draft: string | null, setDraft: (draft: string | null) => void, noteSent: (text: string | null) => void] {
  const [draft, setDraft] = useState<string | null>(null);
  const [seen, setSeen] = useState(server);
  /** Still on their way, oldest first. */
  const [sent, setSent] = useState<readonly (string | null)[]>([]);
  if (seen !== server) {
    const place = sent.indexOf(server);
    setSeen(server);
    setSent(place < 0 ? [] : sent.slice(place + 1));
    if (place < 0) setDraft(null);
  }
  return [draft, setDraft, (text) => setSent((before) => [...before, text])];
}

const KEY = 'value';

/** The number at which a slider was left: the room may still show those that it has passed. */
export function useMovedNumber<Stored extends number | null>(
  server: Stored,
): [shown: Stored, move: (next: Stored) => void] {
  const moved = useOptimisticLists();
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const [shown = server] = moved.read(KEY, [server]);
  function move(next: Stored) {
    moved.write(KEY, [server], [next]);
    redraw();
  }
  return [shown, move];
}
