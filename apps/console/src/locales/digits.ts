/** By the system's locale, not the console's language. One formatter for all: making one costs more than using it. */
const formatter = new Intl.NumberFormat();

/** A number as people read it: 12500 is "12,500" on an English system. */
export function groupDigits(value: number): string {
  return formatter.format(value);
}
