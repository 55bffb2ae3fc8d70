import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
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

/** Not while the room is closed, nor while this console is loading a game or a card into the live room. */
function useRoomAtRest(): boolean {
  const isOpen = useTargetOpen();
  const isLoading = useConsole(({ pendingGame }) => pendingGame !== null);
  const isAiring = useOnAir(({ underWay }) => underWay !== null);
  return isOpen && !isLoading && !isAiring;
}

/** How the game came into the panel's room: the same record until another game is chosen. A card's own room is nobody else's. */
function useChoice(): { isOwn: boolean } {
  const target = useGameConfigTarget();
  const live = useConsole(({ gameChoice }) => gameChoice);
  const [own] = useState({ isOwn: true });
  return target.kind === 'live' ? live : own;
}

/** Longer than another console needs to load a card, line-up and all. */
const OTHERS_FIRST_MS = 10_000;

/**
 * Whether a panel may fill in or put right something by itself. The console on which the game was chosen does so at once;
 * any other one may see a card that is still being loaded, and only does what is left to do some time after the `news`.
 */
export function useOwnTurn(news: string): boolean {
  const isAtRest = useRoomAtRest();
  const choice = useChoice();
  const [settled, settle] = useState<{ news: string; choice: object }>();
  const mustWait = isAtRest && !choice.isOwn;
  useEffect(() => {
    if (!mustWait) return;
    const timer = setTimeout(() => settle({ news, choice }), OTHERS_FIRST_MS);
    return () => clearTimeout(timer);
  }, [mustWait, news, choice]);
  return isAtRest && (choice.isOwn || (settled?.news === news && settled.choice === choice));
}

/** The hosts that each choice of a game has been answered with. */
const answered = new WeakMap<object, string>();

/**
 * Suggests the hosts of the roster for a game that has none: once after it was chosen, and again for other hosts. Who takes
 * them out means it, and so does who chose the game on another console and left it empty.
 */
export function useSuggestedHosts(
  roster: string,
  /** "unknown" as long as the game is not there, or nothing can be suggested. */
  places: 'unknown' | 'taken' | 'free',
  suggest: () => void,
) {
  const choice = useChoice();
  const isTurn = useOwnTurn(roster);
  const answer = useEffectEvent(suggest);
  /** The hosts were suggested, and the room does not have them yet. */
  const open = useRef<object>(undefined);
  // Before the page is drawn: nobody should read that the hosts are missing.
  useLayoutEffect(() => {
    if (!choice.isOwn && !answered.has(choice)) answered.set(choice, roster);
    if (!isTurn || places === 'unknown' || answered.get(choice) === roster) return;
    answered.set(choice, roster);
    if (places !== 'free') return;
    open.current = choice;
    answer();
  }, [choice, isTurn, roster, places]);
  useEffect(() => {
    if (places === 'taken') open.current = undefined;
  }, [places]);
  // Who leaves the page at once finds the hosts there later.
  useEffect(() => () => void (open.current && answered.delete(open.current)), []);
}
