/**
 * Bounds a list that is ordered by time. It is filtered only when it is too long or its first entry too old, which
 * keeps recording cheap.
 */
export function recentEntries<T>(
  entries: T[],
  timeOf: (entry: T) => number,
  oldest: number,
  max: number,
): T[] {
  const first = entries[0];
  if (first === undefined || (entries.length <= max && timeOf(first) >= oldest)) return entries;
  return entries.filter((entry) => timeOf(entry) >= oldest).slice(-max);
}
