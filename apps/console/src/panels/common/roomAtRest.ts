import { useCardAiring } from '../../cards/airing/airing';
import { useGameConfigTarget } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { sandboxIsOpen } from '../../store/room/sandbox';

/** Whether the panel's room can be changed. A card's own room shows itself a moment before that. */
export function useTargetOpen(): boolean {
  const target = useGameConfigTarget();
  return useConsole(
    ({ status, sandbox }) =>
      status === 'open' &&
      (target.kind === 'live' || (sandboxIsOpen(sandbox, target.id) && sandbox.state !== null)),
  );
}

/**
 * False while the panel's room is closed, and while a game or a card is on its way into the live room. What a panel
 * fills in by itself waits that long: it would be lost, or come after the card's own and take its place.
 */
export function useRoomAtRest(): boolean {
  const isOpen = useTargetOpen();
  const isLoading = useConsole(({ pendingGame }) => pendingGame !== null);
  const isAiring = useCardAiring(({ underWay }) => underWay !== null);
  return isOpen && !isLoading && !isAiring;
}
