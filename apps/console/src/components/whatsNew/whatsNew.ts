import type { ReleaseHistory } from '../../locales/releaseNotes';

/** Which releases the streamer has not read about yet. */

/** Where the notes to show begin. */
export interface WhatsNewRange {
  version: string;
  /** The notes of `version` itself are among them. */
  inclusive: boolean;
}

export interface WhatsNewState {
  /** The streamer knows everything up to here. */
  seen: string;
  /** The version whose notes wait to be shown. */
  pending: string | null;
  range: WhatsNewRange | null;
}

/** Below 0 when `a` is older. What follows "-" or "+" does not count, nor does a part that is no number. */
export function compareReleaseVersions(a: string, b: string): number {
  const [partsOfA, partsOfB] = [releaseParts(a), releaseParts(b)];
  for (let index = 0; index < Math.max(partsOfA.length, partsOfB.length); index += 1) {
    const difference = (partsOfA[index] ?? 0) - (partsOfB[index] ?? 0);
    if (difference) return difference;
  }
  return 0;
}

function releaseParts(version: string): number[] {
  return version
    .replace(/[+-].*$/s, '')
    .split('.')
    .map(Number);
}

/** From what was stored at the last start to what holds now that `current` runs. */
export function resolveWhatsNewState(
  last: string | null,
  current: string,
  pending: string | null,
  seen: string | null,
  storedRange: WhatsNewRange | null,
): WhatsNewState {
  const baseline = seen ?? last ?? current;
  if (compareReleaseVersions(current, baseline) < 0) {
    return { seen: baseline, pending: null, range: storedRange };
  }
  const range =
    storedRange && compareReleaseVersions(storedRange.version, baseline) >= 0
      ? storedRange
      : { version: baseline, inclusive: seen === null && last !== null && pending === last };
  return isInRange(current, range)
    ? { seen: baseline, pending: current, range }
    : { seen: baseline, pending: null, range: null };
}

/** Newest first. */
export function selectReleaseNotes(history: ReleaseHistory, current: string, range: WhatsNewRange) {
  return Object.entries(history)
    .filter(([version]) => isInRange(version, range) && compareReleaseVersions(version, current) <= 0)
    .sort(([a], [b]) => compareReleaseVersions(b, a))
    .map(([version, lines]) => ({ version, lines }));
}

function isInRange(version: string, range: WhatsNewRange): boolean {
  const difference = compareReleaseVersions(version, range.version);
  return difference > 0 || (difference === 0 && range.inclusive);
}
