export const LOWEST_SCORE = 40;
export const HIGHEST_SCORE = 99;

/** As the lowest score drawn: any may turn out. */
export const FLOOR_OFF = LOWEST_SCORE;
export const HIGHEST_FLOOR = 90;

/** Nothing for a text that is no such number. */
export function wholeNumberWithin(text: string, min: number, max: number): number | undefined {
  const number = /^\d+$/.test(text) ? Number(text) : Number.NaN;
  return number >= min && number <= max ? number : undefined;
}
