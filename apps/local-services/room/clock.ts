import type { CommandPayload } from '@kelvo/protocol';
import type { Later } from './commands';

/** The clock that every round, poll and timer of a room has: it runs to `endsAt`, or stands with time left. */
export interface Clock {
  endsAt?: number | null;
  pausedRemainingMs?: number | null;
}

/** A clock that ends after `durationMs`; without a duration it runs without an end. */
export function startClock(durationMs: number | null | undefined, now: number) {
  return { endsAt: durationMs == null ? null : now + durationMs, pausedRemainingMs: null };
}

/** Two consoles may pause at once: a clock that stands keeps its time. */
export function pauseClock({ endsAt, pausedRemainingMs = null }: Clock, now: number) {
  return { endsAt: null, pausedRemainingMs: endsAt == null ? pausedRemainingMs : Math.max(0, endsAt - now) };
}

/** One that runs goes on. */
export function resumeClock({ endsAt, pausedRemainingMs }: Clock, now: number) {
  return startClock(endsAt == null ? pausedRemainingMs : endsAt - now, now);
}

/** Arranges a step for the clock's end. The step asks `hasRunOut`, for the clock may have been paused or moved. */
export function atEndOf({ endsAt }: Clock, now: number, step: CommandPayload): Later[] {
  return endsAt == null ? [] : [{ afterMs: endsAt - now, step }];
}

export function hasRunOut({ endsAt }: Clock, now: number): boolean {
  return endsAt != null && endsAt <= now;
}
