import { settlementShowsZero } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect, useReducer } from 'react';
import { formatCountdown } from '../../../store/room/round';
import type { PanelPhase } from '../../kit';
import { onBeat } from './beat';

export interface RoundClock {
  phase: PanelPhase | null;
  /** On the room server's clock. */
  endsAt?: number | null;
  /** What was left when the round was paused. */
  pausedRemainingMs?: number | null;
  /** Keeps "00:00" for a moment before the round counts as settling. */
  holdSettlementZero?: boolean;
}

function isTicking({ phase, endsAt, holdSettlementZero }: RoundClock): boolean {
  return endsAt != null && (phase === 'running' || (phase === 'settling' && Boolean(holdSettlementZero)));
}

/** Whether a round that has just ended still shows "00:00". */
export function isZeroHeld({ phase, endsAt, holdSettlementZero }: RoundClock, now: number): boolean {
  return Boolean(holdSettlementZero) && settlementShowsZero(phase ?? '', endsAt, now);
}

export function countdownText(clock: RoundClock, now: number): string | null {
  const { phase, endsAt, pausedRemainingMs } = clock;
  if (phase === 'running' && endsAt != null) return formatCountdown(endsAt, now);
  if (isZeroHeld(clock, now)) return formatCountdown(now, now);
  if (phase === 'paused' && pausedRemainingMs != null) return formatCountdown(pausedRemainingMs, 0);
  return null;
}

/** The room server's time; the calling view is drawn again while the round's clock runs. */
export function useRoundNow(clock: RoundClock): number {
  return useServerNow(isTicking(clock));
}

/** The room server's time, drawn again four times a second while it `ticks`. */
export function useServerNow(ticks: boolean): number {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => (ticks ? onBeat(redraw) : undefined), [ticks]);
  return serverNow();
}
