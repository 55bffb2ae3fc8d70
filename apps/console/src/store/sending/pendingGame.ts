import { SingleTimer } from '@kelvo/ws-client';
import type { ConsoleState } from '../consoleState';
import type { ConsoleContext } from '../context';

const PENDING_GAME_TIMEOUT_MS = 4000;

/** The game that the streamer asked for, from the command until the room shows it or too much time has passed. */
export class PendingGame {
  private readonly expiry: SingleTimer;

  constructor(private readonly context: ConsoleContext) {
    this.expiry = new SingleTimer(context.environment);
  }

  mark(game: string) {
    const { merge } = this.context;
    merge({ pendingGame: game });
    this.expiry.start(PENDING_GAME_TIMEOUT_MS, () => merge({ pendingGame: null }));
  }

  /** The value of `pendingGame` after a message from a room that plays this game. */
  after(activeGame: string): Pick<ConsoleState, 'pendingGame'> {
    const { pendingGame } = this.context.read();
    if (pendingGame !== activeGame) return { pendingGame };
    this.expiry.stop();
    return { pendingGame: null };
  }
}
