import { isPkDuelGame, sidesOf, supportsPkOfficialMatch } from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';

export interface PkGame {
  activeGame: string;
  /** How many there are. */
  sides: number;
  /** Whether TikTok's own match may keep the score. */
  canBeOfficial: boolean;
  /** Whether it does. */
  isOfficial: boolean;
}

/** The battle that the panel is for. `configGameId` is the game of the card that it sets up. */
export function usePkGame(configGameId?: string): PkGame {
  const activeGame = useConfigState((room) => room.activeGame);
  const toldSides = useConfigState(({ pk }) => pk.scores.length);
  // A card that gets another number of players has it at once.
  const sides = isPkDuelGame(configGameId) ? sidesOf(configGameId) : toldSides;
  const playMode = useConfigState(({ pk }) => pk.playMode);
  const canBeOfficial =
    sides === 2 &&
    [configGameId ?? activeGame, activeGame].every((gameId) => supportsPkOfficialMatch(gameId));
  return { activeGame, sides, canBeOfficial, isOfficial: canBeOfficial && playMode === 'official' };
}
