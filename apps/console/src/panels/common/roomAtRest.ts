import { useCardAiring } from '../../cards/airing/airing';
import { useConsole } from '../../store/console';

/**
 * False while a game or a card is on its way into the live room. What a panel fills in by itself waits that long:
 * it would come after the card's own, and take its place.
 */
export function useRoomAtRest(): boolean {
  const isLoading = useConsole(({ pendingGame }) => pendingGame !== null);
  const isAiring = useCardAiring(({ underWay }) => underWay !== null);
  return !isLoading && !isAiring;
}
