/**
 * Bounds a list that is ordered by time. It loses its first entries in place, which keeps recording cheap.
 */
export function recentEntries<T>(
  entries: T[],
  timeOf: (entry: T) => number,
  oldest: number,
  max: number,
): T[] {
  const surplus = Math.max(0, entries.length - max);
  const kept = entries.findIndex((entry, index) => index >= surplus && timeOf(entry) >= oldest);
  entries.splice(0, kept === -1 ? entries.length : kept);
  return entries;
}
