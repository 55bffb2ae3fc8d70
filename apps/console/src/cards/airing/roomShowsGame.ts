import type { Clock } from '../../store/collaborators';
import type { ConsoleStore } from '../../store/consoleState';

interface Wait {
  /** Null for any game: the wait is for the line alone. */
  game: string | null;
  timeoutMs: number;
  /** What the console knows already counts for nothing: the room must say it anew. */
  needsFresh: boolean;
  /** Ends the wait with "no". */
  signal: AbortSignal;
}

/** Whether the room shows the game in time, by its server's own word. */
export function roomShowsGame(console: ConsoleStore, clock: Clock, wait: Wait): Promise<boolean> {
  const { game, timeoutMs, signal } = wait;
  let { needsFresh } = wait;
  let knownMessages = console.getState().roomMsgSeq;

  const isShown = () => {
    const { status, state, roomMsgSeq } = console.getState();
    if (status !== 'open') {
      // What was mirrored before a break in the line says nothing about the room after it.
      needsFresh = true;
      knownMessages = roomMsgSeq;
      return false;
    }
    return (game === null || state.activeGame === game) && (!needsFresh || roomMsgSeq > knownMessages);
  };

  return new Promise((resolve) => {
    if (signal.aborted || isShown()) {
      resolve(!signal.aborted);
      return;
    }
    const end = (answer: boolean) => {
      stopListening();
      stopTimer();
      signal.removeEventListener('abort', giveUp);
      resolve(answer);
    };
    const giveUp = () => end(false);
    const stopListening = console.subscribe(() => {
      if (isShown()) end(true);
    });
    const stopTimer = clock.after(timeoutMs, giveUp);
    signal.addEventListener('abort', giveUp);
  });
}
