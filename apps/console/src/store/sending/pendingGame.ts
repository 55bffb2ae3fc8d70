import { SingleTimer } from '@kelvo/ws-client';
import type { ConsoleState } from '../consoleState';
import type { ConsoleContext } from '../context';

const PENDING_GAME_TIMEOUT_MS = 4000;
/** On a slow line a room may show a game so much later. */
const LONGEST_LOAD_MS = 15_000;

/** The game that the streamer asked for, from the command until the room shows it or too much time has passed. */
export class PendingGame {
  private readonly expiry: SingleTimer;
  private lastAsked: { game: string; at: number } | undefined;

  constructor(private readonly context: ConsoleContext) {
    this.expiry = new SingleTimer(context.environment);
  }

  mark(game: string) {
    const { merge, read, environment } = this.context;
    this.lastAsked = { game, at: environment.uptime() };
    const isShown = read().state.activeGame === game;
    merge({ pendingGame: game, ...(isShown && { gameChoice: { game, isOwn: true } }) });
    this.expiry.start(PENDING_GAME_TIMEOUT_MS, () => merge({ pendingGame: null }));
  }

  /** What is known of both games after a message from a room that plays this one. */
  after(activeGame: string): Pick<ConsoleState, 'pendingGame' | 'gameChoice'> {
    const { pendingGame, gameChoice } = this.context.read();
    const isShown = pendingGame === activeGame;
    if (isShown) this.expiry.stop();
    // What plays when the console begins is the streamer's: most work alone.
    const isOwn = gameChoice.game === '' || this.wasAsked(activeGame);
    return {
      pendingGame: isShown ? null : pendingGame,
      gameChoice: gameChoice.game === activeGame ? gameChoice : { game: activeGame, isOwn },
    };
  }

  private wasAsked(game: string): boolean {
    const { lastAsked, context } = this;
    return lastAsked?.game === game && context.environment.uptime() - lastAsked.at < LONGEST_LOAD_MS;
  }
}
