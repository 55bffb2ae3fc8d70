import { baseGameOf, type CommandPayload, supportsPkOfficialMatch } from '@kelvo/protocol';
import type { PresetCmds, PresetSlot } from '../card';
import { lastLoadedGame, NO_GIFTS, withEdits } from '../cardCommands';

interface Exchange {
  /** The card as it was with the picked game, and with what has been set since; how it begins with one that it never had. */
  former: PresetCmds;
  picked: PresetCmds;
}

/** What a card held for each game when another one was picked: who picks the wrong game and the right one again loses nothing. */
export class FormerGames {
  private readonly byGame = new Map<string, PresetSlot>();
  /** That of the duel of two. With more players a card holds none. */
  private playMode: CommandPayload | undefined;

  /** The card as it was with the one of these games that it had last; one id stands for the duels of all sizes. */
  latestOf(...games: readonly string[]): PresetSlot | undefined {
    return [...this.byGame].findLast(([game]) => games.includes(game))?.[1];
  }

  /** Puts aside what the card holds for its game, and gives what it gets for the picked one. */
  exchange(card: PresetSlot | undefined, picked: PresetCmds): Exchange {
    if (!card?.gameId || !card.cmds) return { former: [NO_GIFTS], picked };
    const { gameId, cmds } = card;
    const nextGame = lastLoadedGame(picked) ?? gameId;
    const present = baseGameOf(gameId);
    const next = baseGameOf(nextGame);
    const known = this.byGame.get(next)?.cmds ?? [NO_GIFTS];
    this.byGame.delete(present);
    this.byGame.set(present, card);
    return {
      former: next === present ? [] : withEdits([...known, ...cmds], [{ cmd: 'game.load', game: nextGame }]),
      picked: [...picked, ...this.exchangePlayMode(gameId, cmds, nextGame)],
    };
  }

  private exchangePlayMode(gameId: string, cmds: PresetCmds, nextGame: string): PresetCmds {
    if (supportsPkOfficialMatch(gameId)) {
      this.playMode = cmds.findLast(({ cmd }) => cmd === 'pk.setPlayMode');
      return [];
    }
    return this.playMode && supportsPkOfficialMatch(nextGame) ? [this.playMode] : [];
  }
}
