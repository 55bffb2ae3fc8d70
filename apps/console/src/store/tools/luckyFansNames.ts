/**
 * The names in a typed or pasted list, which may be divided by lines, commas or semicolons. A nickname imported from
 * a board may hold such a mark itself, and may be there more than once: a line that shows an imported name is that
 * name, and the name may repeat as often as it was imported.
 */
export function parseLuckyFansNames(text: string, importedEntries: readonly string[] = []): string[] {
  const budget = countOf(importedEntries);
  const lines = text.split(/[\n\r]/).map(trimName);
  const names = lines.flatMap((line) => (budget.has(line) ? [line] : line.split(/[,，、;；]/).map(trimName)));

  const kept = new Map<string, number>();
  return names.filter((name) => {
    const before = kept.get(name) ?? 0;
    if (name === '' || before >= (budget.get(name) ?? 1)) return false;
    kept.set(name, before + 1);
    return true;
  });
}

function countOf(names: readonly string[]): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const name of names.map(trimName)) counts.set(name, (counts.get(name) ?? 0) + 1);
  return counts;
}

const trimName = (name: string) => name.trim();
