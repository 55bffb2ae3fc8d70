import { baseGameOf, type CommandPayload, isSameJson, supportsPkOfficialMatch } from '@kelvo/protocol';
import type { PresetCmds, PresetSlot } from '../card';
import { lastLoadedGame } from '../cardCommands';

interface Exchange {
  /** Brings back the settings that the card had for the picked game: first those, then what has been set since. */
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
    if (!card?.gameId || !card.cmds) return { former: [], picked };
    const { gameId, cmds } = card;
    const nextGame = lastLoadedGame(picked) ?? gameId;
    const present = baseGameOf(gameId);
    const next = baseGameOf(nextGame);
    const known = next === present ? undefined : this.byGame.get(next)?.cmds;
    const former = known && !beginsWith(cmds, known) ? known : undefined;
    this.byGame.delete(present);
    this.byGame.set(present, card);
    return {
      former: former ? [...former, ...cmds] : [],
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

/** The card has not been made tidy since, so it still holds them all. Its last one may have taken a newer value. */
const beginsWith = (cmds: PresetCmds, former: PresetCmds) =>
  former.length <= cmds.length && isSameJson(cmds.slice(0, former.length - 1), former.slice(0, -1));
