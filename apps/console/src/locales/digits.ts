import { LOADED_LOCALE } from './choice';

/** Numbers as the console's language writes them. A formatter serves for all: making one costs more than using it. */

/** Spanish would leave four digits as they are: "7030" beside "16.055" takes a second look. */
const grouping = new Intl.NumberFormat(LOADED_LOCALE, { useGrouping: 'always' });
const rounding = new Intl.NumberFormat(LOADED_LOCALE, { maximumFractionDigits: 1 });
const hundredths = new Intl.NumberFormat(LOADED_LOCALE, { maximumFractionDigits: 2 });
const tenths = new Intl.NumberFormat(LOADED_LOCALE, { minimumFractionDigits: 1, maximumFractionDigits: 1 });

/** 12500 is "12,500" in English and "12.500" in Spanish. */
export function groupDigits(value: number): string {
  return grouping.format(value);
}

/** With one decimal where it is not a whole number. */
export function roundToTenths(value: number): string {
  return rounding.format(value);
}

/** With as many decimals as it has, up to two. */
export function roundToHundredths(value: number): string {
  return hundredths.format(value);
}

/** With one decimal in any case: figures below each other stay in line. */
export function inTenths(value: number): string {
  return tenths.format(value);
}
