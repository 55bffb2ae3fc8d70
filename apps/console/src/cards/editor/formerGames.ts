import { baseGameOf } from '@kelvo/protocol';
import type { PresetCmds, PresetSlot } from '../card';
import { lastLoadedGame } from '../cardCommands';

/** What a card held for each game when another one was picked: who picks the wrong game and the right one again loses nothing. */
export class FormerGames {
  private readonly cmdsByGame = new Map<string, PresetCmds>();

  /**
   * Puts aside what the card holds for its game, and gives what brings back the settings that it had for the picked one:
   * first those, then what has been set since.
   */
  exchange(card: PresetSlot | undefined, picked: PresetCmds): PresetCmds {
    const { gameId, cmds } = card ?? {};
    if (!gameId || !cmds) return [];
    const present = baseGameOf(gameId);
    const next = baseGameOf(lastLoadedGame(picked) ?? gameId);
    const former = next === present ? undefined : this.cmdsByGame.get(next);
    this.cmdsByGame.set(present, cmds);
    return former ? [...former, ...cmds] : [];
  }
}
