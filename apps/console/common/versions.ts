import { isRecord } from '@kelvo/protocol';

/** How host and page compare versions. */

/** Below 0 when `a` is the lower one. Reads dotted numbers only: 1.2 equals 1.2.0, and 1.10 is above 1.9. */
export function compareVersions(a: string, b: string): number {
  const [partsOfA, partsOfB] = [a.split('.'), b.split('.')];
  for (let index = 0; index < Math.max(partsOfA.length, partsOfB.length); index += 1) {
    const difference = numberIn(partsOfA[index]) - numberIn(partsOfB[index]);
    if (difference !== 0) return difference;
  }
  return 0;
}

function numberIn(part = ''): number {
  return Number.parseInt(part, 10) || 0;
}

/** Whether `current` precedes `target`, by the precedence of Semantic Versioning. */
export function isVersionBelow(current: string, target: string): boolean {
  const [a, b] = [parse(current), parse(target)];
  const difference = compareVersions(a.core, b.core);
  if (difference !== 0) return difference < 0;
  if (!a.prerelease || !b.prerelease) return a.prerelease !== undefined && b.prerelease === undefined;
  return comparePrereleases(a.prerelease, b.prerelease) < 0;
}

/** Whether the release feed no longer supports `current`; a pre-release counts as the version it leads to. */
export function isBelowMinimum(current: string, release: unknown): boolean {
  const minimum = isRecord(release) ? release.minimumSupportedVersion : undefined;
  if (typeof minimum !== 'string' || !/^\d+\.\d+\.\d+$/.test(minimum)) return false;
  const [core = ''] = current.split('-', 1);
  return compareVersions(core, minimum) < 0;
}

function parse(version: string): { core: string; prerelease?: string[] } {
  const [withoutBuild = ''] = version.split('+', 1);
  const dash = withoutBuild.indexOf('-');
  if (dash < 0) return { core: withoutBuild };
  return { core: withoutBuild.slice(0, dash), prerelease: withoutBuild.slice(dash + 1).split('.') };
}

function comparePrereleases(a: string[], b: string[]): number {
  for (const [index, identifier] of a.entries()) {
    const other = b[index];
    if (other === undefined) return 1;
    const difference = compareIdentifiers(identifier, other);
    if (difference !== 0) return difference;
  }
  return a.length - b.length;
}

function compareIdentifiers(a: string, b: string): number {
  const [isNumberA, isNumberB] = [/^\d+$/.test(a), /^\d+$/.test(b)];
  if (isNumberA !== isNumberB) return isNumberA ? -1 : 1;
  // Numbers of any length.
  const [left, right] = isNumberA ? [BigInt(a), BigInt(b)] : [a, b];
  if (left === right) return 0;
  return left < right ? -1 : 1;
}
