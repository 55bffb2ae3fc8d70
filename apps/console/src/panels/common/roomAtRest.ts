import { useOnAir } from '../../cards/onAir';
import { useGameConfigTarget } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { sandboxIsOpen } from '../../store/room/sandbox';

/** Whether the panel's room takes commands; a card's own room is shown a moment before it does. */
export function useTargetOpen(): boolean {
  const target = useGameConfigTarget();
  return useConsole(
    ({ status, sandbox }) =>
      status === 'open' &&
      (target.kind === 'live' || (sandboxIsOpen(sandbox, target.id) && sandbox.state !== null)),
  );
}

/**
 * Whether a panel may fill in settings by itself: not while its room is closed, where they would be lost, nor while a game
 * or a card is being loaded into the live room, where they would replace the card's own.
 */
export function useRoomAtRest(): boolean {
  const isOpen = useTargetOpen();
  const isLoading = useConsole(({ pendingGame }) => pendingGame !== null);
  const isAiring = useOnAir(({ underWay }) => underWay !== null);
  return isOpen && !isLoading && !isAiring;
}
