import { useConsole } from '../../store/console';
import { ECHO_MS } from '../../store/sending/edits';

/** A press this soon was meant for the set before. */
const PAUSE_MS = 400;

/** Pickers whose list is about to lose a set: the next one comes up under the pointer. */
const paused = new Map<string, object>();

export const deletionIsPaused = (key: string) => paused.has(key);

/** Until the room shows one set less, which may be after its answer. The result takes whether the room has accepted. */
export function pauseDeletion(key: string, countSets: () => number): (isAccepted: boolean) => void {
  const before = countSets();
  const pause = {};
  paused.set(key, pause);
  const end = () => {
    stop();
    setTimeout(() => {
      if (paused.get(key) === pause) paused.delete(key);
    }, PAUSE_MS);
  };
  const stop = useConsole.subscribe(() => {
    if (countSets() < before) end();
  });
  return (isAccepted) => void setTimeout(end, isAccepted ? ECHO_MS : 0);
}
