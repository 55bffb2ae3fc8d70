/** Local times for reports and records, written the same in every language. */

export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** HH:MM:SS */
export function fmtTime(ms: number): string {
  const time = new Date(ms);
  return [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':');
}

/** HH:MM */
export function fmtHoursMinutes(ms: number): string {
  return fmtTime(ms).slice(0, -':SS'.length);
}

/** YYYY-MM-DD HH:MM:SS */
export function fmtDateTime(ms: number): string {
  const time = new Date(ms);
  const date = [time.getFullYear(), twoDigits(time.getMonth() + 1), twoDigits(time.getDate())].join('-');
  return `${date} ${fmtTime(ms)}`;
}

/** YYYY-MM-DD HH:MM */
export function fmtUpdaterTime(ms: number): string {
  return fmtDateTime(ms).slice(0, -':SS'.length);
}
