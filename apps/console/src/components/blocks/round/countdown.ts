import { settlementShowsZero } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect, useReducer } from 'react';
import { formatCountdown } from '../../../store/room/round';
import type { PanelPhase } from '../../kit';

const REFRESH_MS = 250;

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
  return useServerNow(isTicking(clock), clock.endsAt);
}

/** The room server's time, drawn again four times a second while it `ticks`; another `beat` starts anew. */
export function useServerNow(ticks: boolean, beat?: unknown): number {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another end starts the beat anew
  useEffect(() => {
    return ticks ? onEachBeat(redraw) : undefined;
  }, [ticks, beat]);
  return serverNow();
}

const clocks = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** One beat for all clocks: two that show the same round never differ by a second. */
function onEachBeat(redraw: () => void) {
  clocks.add(redraw);
  timer ??= setInterval(() => {
    for (const each of clocks) each();
  }, REFRESH_MS);
  return () => {
    clocks.delete(redraw);
    if (clocks.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}
