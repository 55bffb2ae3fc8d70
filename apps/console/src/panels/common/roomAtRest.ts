import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useOnAir } from '../../cards/onAir';
import { useGameConfigTarget } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { sandboxIsOpen } from '../../store/room/sandbox';
import type { PanelMode } from '../panelProps';

/** Whether the panel's room takes commands; a card's own room is shown a moment before it does. */
export function useTargetOpen(): boolean {
  const target = useGameConfigTarget();
  return useConsole(
    ({ status, sandbox }) =>
      status === 'open' &&
      (target.kind === 'live' || (sandboxIsOpen(sandbox, target.id) && sandbox.state !== null)),
  );
}

/** Not while the room is closed, nor while this console is loading a game or a card into the live room. */
export function useRoomAtRest(): boolean {
  const isOpen = useTargetOpen();
  const isLoading = useConsole(({ pendingGame }) => pendingGame !== null);
  const isAiring = useOnAir(({ underWay }) => underWay !== null);
  return isOpen && !isLoading && !isAiring;
}

/**
 * Whether a panel may fill in or put right something by itself. Settings do so at once. The home page shows each game that
 * comes on air, and leaves one alone that another console has put there: that may still be loading it.
 */
export function useOwnTurn(mode: PanelMode): boolean {
  const isAtRest = useRoomAtRest();
  const isShared = useGameConfigTarget().kind === 'live' && mode === 'live';
  const isOwnGame = useConsole(({ gameChoice }) => gameChoice.isOwn);
  return isAtRest && (isOwnGame || !isShared);
}

/** Suggests the hosts of the roster for a game that has none: when its panel opens, and again for another roster. */
export function useSuggestedHosts(
  mode: PanelMode,
  roster: string,
  /** "unknown" as long as the game is not there, or nothing can be suggested. */
  places: 'unknown' | 'taken' | 'free',
  suggest: () => void,
) {
  const isTurn = useOwnTurn(mode);
  const answered = useRef<string>(undefined);
  const answer = useEffectEvent(suggest);
  // Before the page is drawn: nobody should read that the hosts are missing.
  useLayoutEffect(() => {
    if (!isTurn || places === 'unknown' || answered.current === roster) return;
    answered.current = roster;
    if (places === 'free') answer();
  }, [isTurn, roster, places]);
}
