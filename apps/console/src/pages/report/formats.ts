import { leftToRight } from '../../components/kit/direction';
import { STR } from '../../locales';
import { timeOfDay } from '../../locales/dates';
import { unitAfter } from '../../locales/units';
import { twoDigits } from '../../services/localTime';

/** Figures and times of the report, written as the console's language writes them. */

export { timeOfDay as time } from '../../locales/dates';
/** `percent` comes without the sign. */
export { groupDigits as number, roundToTenths as percent } from '../../locales/digits';

export function windowLabel(start: number, end: number): string {
  return leftToRight(`${timeOfDay(start)}–${timeOfDay(end)}`);
}

/** HH:MM; the hours go on beyond 99. */
export function duration(ms: number): string {
  const minutes = Math.floor(Math.max(ms, 0) / 60_000);
  return [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join(':');
}

/** A sentence that tells an amount of diamonds, with their name as it goes with that number. */
export function agreeing(sentence: string, diamonds: number): string {
  const { diamondUnit } = STR.reportOverview;
  return sentence.replace(diamondUnit, unitAfter(diamonds, diamondUnit));
}
