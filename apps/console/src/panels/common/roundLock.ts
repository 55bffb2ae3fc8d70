import type { RoomState } from '@kelvo/protocol';
import { useConfigState, useGameConfigTarget } from '../../commands/targetContext';
import { useConsole } from '../../store/console';

/** Whether the panel's round is on, or about to be: then its rules and the people on stage stay as they are. */
export function useRoundLocked(isRoundOn: (room: RoomState) => boolean): boolean {
  const isLive = useGameConfigTarget().kind === 'live';
  const isStarting = useConsole(({ isRoundStarting }) => isRoundStarting);
  return useConfigState(isRoundOn) || (isLive && isStarting);
}
