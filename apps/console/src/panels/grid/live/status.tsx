import type { RoomState } from '@kelvo/protocol';
import { useConfigState, useGameConfigTarget } from '../../../commands/targetContext';
import { RoundStatus, RoundTime } from '../../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { STR } from '../../../locales';
import { hasVotes, phaseOf, slotsOf } from '../wall';
import { gridLiveSlotLabel, leadingSlot } from './leader';

function useWallClock() {
  // Without a clock a wall counts at any time, but nobody watches one that is not on air.
  const isOnAir = useGameConfigTarget().kind === 'live';
  const phase = useConfigState((room) => toPanelPhase(isOnAir ? phaseOf(room) : 'idle'));
  const endsAt = useConfigState(({ grid }) => grid?.endsAt);
  const pausedRemainingMs = useConfigState(({ grid }) => grid?.pausedRemainingMs);
  return { phase, endsAt, pausedRemainingMs };
}

export function WallClock() {
  return <RoundTime {...useWallClock()} size={48} />;
}

/** How far the round is, and who leads or has won. */
export function WallStatus() {
  return <RoundStatus {...useWallClock()} summary={useConfigState(standingText)} />;
}

function standingText(room: RoomState): string | undefined {
  const place = leadingSlot(room);
  const slot = place === undefined ? undefined : slotsOf(room)[place];
  const leader = slot && gridLiveSlotLabel(slot, place ?? 0);
  const { winnerLabel, drawLabel } = STR.pkWorkbench;
  // Another wall may have taken the place of the one that was played.
  if (!hasVotes(room)) return undefined;
  if (phaseOf(room) === 'ended') return `${winnerLabel}${STR.connection.labelSep}${leader ?? drawLabel}`;
  return leader && STR.components.controlPanel.leading(leader);
}
