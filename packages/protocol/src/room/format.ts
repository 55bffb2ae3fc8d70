import type { ClockConfig } from '../tools/timers';
import { isFiniteNumber } from './values';

/** How times are written, so that console and overlays show the same. */

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Hours, minutes of the hour and seconds of the minute. */
function clockParts(seconds: number): [hours: number, minutes: number, seconds: number] {
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60];
}

/** A timer's countdown, rounded up: "04:05", from one hour on "1:02:03". */
export function formatCountdown(ms: number): string {
  const [hours, minutes, seconds] = clockParts(Math.max(0, Math.ceil(ms / 1000)));
  const shortForm = `${twoDigits(minutes)}:${twoDigits(seconds)}`;
  return hours > 0 ? `${hours}:${shortForm}` : shortForm;
}

/** Time passed, rounded down: "01:02:03", or without hours "62:03". */
export function formatStopwatch(ms: number, showHours: boolean): string {
  const total = Math.max(0, Math.floor(ms / 1000));
  if (showHours) return clockParts(total).map(twoDigits).join(':');
  return `${twoDigits(Math.floor(total / 60))}:${twoDigits(total % 60)}`;
}

/** The hundredths of a second of a time, "00" to "99". */
export function centiseconds(ms: number): string {
  return twoDigits(Math.floor((Math.max(0, ms) % 1000) / 10));
}

/** The local time of day; `period` only in the 12-hour form. */
export function formatClock(
  date: Date,
  { showSeconds, hour12 }: Partial<ClockConfig>,
): { time: string; period: 'am' | 'pm' | null } {
  const hours = date.getHours();
  const rest = [date.getMinutes(), ...(showSeconds ? [date.getSeconds()] : [])].map(twoDigits).join(':');
  if (!hour12) return { time: `${twoDigits(hours)}:${rest}`, period: null };
  return { time: `${hours % 12 || 12}:${rest}`, period: hours < 12 ? 'am' : 'pm' };
}

/** How long a round's clock keeps "00:00" before it shows that the round is settling. */
export const SETTLEMENT_ZERO_HOLD_MS = 1000;

export function settlementShowsZero(phase: string, endsAt: number | null | undefined, now: number): boolean {
  if (phase !== 'settling' || !isFiniteNumber(endsAt)) return false;
  const sinceEnd = now - endsAt;
  return sinceEnd >= 0 && sinceEnd < SETTLEMENT_ZERO_HOLD_MS;
}
