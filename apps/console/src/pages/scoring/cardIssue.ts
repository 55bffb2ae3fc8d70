import { type RoomState, sidesOf } from '@kelvo/protocol';
import { useCallback, useMemo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import type { CardData } from '../../cards/card';
import { slotCmdsConfigIssue } from '../../commands/issues/cardIssues';
import {
  type ConfigIssue,
  pkCardBindings,
  scoringConfigIssue,
  type Trigger,
} from '../../commands/issues/configIssues';
import { pickState } from '../../commands/target';
import { useConsole } from '../../store/console';
import type { ScoringCard } from './useScoringCard';

/** What keeps the card that is set up from going on air. */
export function useCardIssue({ gameId, retiredGame, editor }: ScoringCard): ConfigIssue | undefined {
  const { selectTarget, target, pendingSave, local } = editor;
  const storedIssue = useStoredIssue();
  const roomIssue = useConsole((console) => {
    const room = selectTarget(console) && pickState(console, target);
    return room && roomConfigIssue(gameId, room, local.songDraft);
  });
  return useMemo(() => {
    // It has no settings here that could lack something.
    if (retiredGame !== null) return undefined;
    // Without its room, such as without a line, the card itself tells.
    if (roomIssue === null) return pendingSave ? storedIssue(pendingSave) : undefined;
    return roomIssue;
  }, [retiredGame, roomIssue, pendingSave, storedIssue]);
}

/** With a new game come hosts and gifts from the roster: what is on its way is not said to be missing. */
export function useHasChangedOver({ gameId, editor }: ScoringCard): boolean {
  const hasGame = useConsole((console) => (editor.selectTarget(console)?.activeGame ?? gameId) === gameId);
  return hasGame && !editor.loading;
}

/** Tells what keeps a card from going on air whose room is not in sight. */
export function useStoredIssue(): (card: CardData) => ConfigIssue | undefined {
  const liveBindings = useConsole(useShallow(({ state }) => pkCardBindings(state)));
  const hostLibrary = useConsole(({ state }) => state.hostLibrary);
  return useCallback(
    ({ gameId, cmds, local }) =>
      gameId
        ? slotCmdsConfigIssue(gameId, cmds ?? [], liveBindings, local?.songRound, hostLibrary)
        : undefined,
    [liveBindings, hostLibrary],
  );
}

/** What keeps a card with this room from going on air. */
export function roomConfigIssue(
  gameId: string,
  room: RoomState,
  songRound: Trigger,
): ConfigIssue | undefined {
  const sides = sidesOf(gameId);
  // The room has not changed over to the duel yet, or could not.
  if (sides > 2 && room.pk.scores.length !== sides) return 'pkMissingGift';
  return scoringConfigIssue(gameId, room, songRound);
}
