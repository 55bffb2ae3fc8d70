import { getLanguage } from '../../locales';
import { twoDigits } from '../../services/localTime';

/** Figures and times of the report, written as the console's language writes them. */

export function number(value: number): string {
  return value.toLocaleString(getLanguage());
}

/** Without the sign. */
export function percent(value: number): string {
  return value.toLocaleString(getLanguage(), { maximumFractionDigits: 1 });
}

export function time(ms: number): string {
  return new Date(ms).toLocaleTimeString(getLanguage(), {
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  });
}

export function windowLabel(start: number, end: number): string {
  return `${time(start)}–${time(end)}`;
}

/** HH:MM; the hours go on beyond 99. */
export function duration(ms: number): string {
  const minutes = Math.floor(Math.max(ms, 0) / 60_000);
  return [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join(':');
}
