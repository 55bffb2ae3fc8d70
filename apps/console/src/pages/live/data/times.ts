import { getLanguage, htmlLangFor } from '../../../locales/first';

const CLOCK = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;

/** Local times in the console's language. */
const uiLocale = () => htmlLangFor(getLanguage());

export function fmtTimeOnly(ms: number): string {
  return new Date(ms).toLocaleTimeString(uiLocale(), CLOCK);
}

export function fmtClock(ms: number): string {
  const date = new Date(ms).toLocaleDateString(uiLocale(), { month: '2-digit', day: '2-digit' });
  return `${date} ${fmtTimeOnly(ms)}`;
}
