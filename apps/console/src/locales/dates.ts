import { LOADED_LANG, LOADED_LOCALE } from './choice';

/** Local dates and times as the console's language writes them. */

const CLOCK = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;

const clock = new Intl.DateTimeFormat(LOADED_LOCALE, CLOCK);
/** Vietnamese has the slash of its full dates only without leading zeros. */
const DAY_DIGITS = LOADED_LANG === 'vi' ? 'numeric' : '2-digit';
const day = new Intl.DateTimeFormat(LOADED_LOCALE, { month: DAY_DIGITS, day: DAY_DIGITS });

/** Hours and minutes, up to 23:59. */
export function timeOfDay(ms: number): string {
  return clock.format(ms);
}

/** Without the year: for what happened lately. */
export function dayAndTime(ms: number): string {
  return `${day.format(ms)} ${timeOfDay(ms)}`;
}

export function dateAndTime(ms: number): string {
  return new Date(ms).toLocaleString(LOADED_LOCALE);
}

export function shortDateAndTime(ms: number): string {
  return new Date(ms).toLocaleString(LOADED_LOCALE, { dateStyle: 'short', timeStyle: 'short' });
}
