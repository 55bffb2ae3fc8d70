import { baseGameOf, gameIdForSides, isRetiredGame, PK_CARD_GAME, sidesOf } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { findSlot, type PresetSlot } from '../../cards/card';
import { type CardEditor, useCardEditor } from '../../cards/editor/useCardEditor';
import { usePresets } from '../../cards/presets';
import { useConsole } from '../../store/console';

interface ShownGame {
  /** The game that the page shows for the card. */
  gameId: string;
  /** The card's own game when the console offers it no more: the card needs another one. */
  retiredGame: string | null;
}

/** The card that is set up on the page. */
export interface ScoringCard extends ShownGame {
  /** As it is stored. */
  card: PresetSlot | undefined;
  editor: CardEditor;
}

export function useScoringCard(): ScoringCard {
  const card = usePresets(({ file, selectedSlotId }) => findSlot(file.presets, selectedSlotId));
  const shown = useShownGame();
  const editor = useCardEditor({ slotId: card?.id ?? null, enabled: true, ...shown });
  return { card, ...shown, editor };
}

function useShownGame(): ShownGame {
  /** With what is still on its way: a pick is shown at once, and no more once it is refused. */
  const cardGame = usePresets((cards) => cards.expectedCard(cards.selectedSlotId)?.gameId ?? null);
  const [gameBefore, setGameBefore] = useState(() => {
    const { pendingGame, state } = useConsole.getState();
    return pendingGame ?? state.activeGame;
  });
  const shown = shownGame(cardGame, gameBefore);
  useEffect(() => setGameBefore(shown.gameId), [shown.gameId]);
  return shown;
}

/** An empty card goes on with the game that was shown before it, and so does one whose game is gone. */
export function shownGame(cardGame: string | null, gameBefore: string): ShownGame {
  const retiredGame = isRetiredGame(cardGame) ? cardGame : null;
  return { gameId: underOneId((retiredGame === null && cardGame) || gameBefore), retiredGame };
}

/** The duel of two has had several ids. */
export function underOneId(gameId: string): string {
  return baseGameOf(gameId) === PK_CARD_GAME ? gameIdForSides(sidesOf(gameId)) : gameId;
}
