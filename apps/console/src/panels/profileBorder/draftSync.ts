import { useReducer, useState } from 'react';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';

/**
 * A text that a field shows in place of the room's, until the room brings another one than was sent last; null while
 * it shows the room's. `noteSent` hears what is sent, so that its echo does not take away what was typed since.
 */
export function useDraftSync(
  server: string | null,
): [draft: string | null, setDraft: (draft: string | null) => void, noteSent: (text: string | null) => void] {
  const [draft, setDraft] = useState<string | null>(null);
  const [seen, setSeen] = useState(server);
  const [sent, noteSent] = useState<string | null>();
  if (seen !== server) {
    setSeen(server);
    if (server !== sent) setDraft(null);
  }
  return [draft, setDraft, noteSent];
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
