import { isSameJson, type PkSide } from '@kelvo/protocol';
import { useConsole } from '../../store/console';
import { useConfigState, useLiveState } from '../targetContext';
import {
  type ConfigIssue,
  configIssueText,
  interactConfigIssue,
  pkNamelessSides,
  scoringConfigIssue,
} from './configIssues';

const textOf = (issue: ConfigIssue | undefined) => issue && configIssueText(issue);

/** Why the panel's game can't start yet, in words. */
export function useScoringStartBlock(gameId: string): string | undefined {
  return useConfigState((state) => textOf(scoringConfigIssue(gameId, state)));
}

/** Why an interact tool can't start yet, in words. Tools always run in the live room. */
export function useInteractStartBlock(tool: string): string | undefined {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const issue = useLiveState((state) => textOf(interactConfigIssue(tool, state)));
  return isRoomKnown ? issue : undefined;
}

/** The sides of the panel's PK duel whose names say nothing to viewers. */
export function usePkDefaultNameSides(gameId: string): readonly PkSide[] {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  // A card has no hosts of its own.
  const hostProfiles = useLiveState((room) => room.hostProfiles);
  const sides = useConfigState<readonly PkSide[]>(
    (room) => pkNamelessSides(gameId, { ...room, ...(hostProfiles && { hostProfiles }) }),
    isSameJson,
  );
  return isRoomKnown ? sides : [];
}

/** What the streamer should know before starting the panel's PK duel all the same. */
export function usePkStartWarning(gameId: string): string | undefined {
  return usePkDefaultNameSides(gameId).length > 0 ? configIssueText('pkDefaultHostNames') : undefined;
}
