import type { HostProfile } from '@kelvo/protocol';
import { LOADED_LANG } from '../../locales/first';
import { handleKey } from '../hosts/hostRoster';

const READS_CHINESE = LOADED_LANG.startsWith('zh');

/** Rooms of every language call a side without a host "A 隊". Who can't read that is told the letter. */
export function readableSideLabel(label = ''): string {
  return READS_CHINESE ? label : label.replace(/^([A-H]) 隊$/, '$1');
}

/** What viewers know the host on a side by; the fallback for a side without a named host. */
export function seatDisplayName(
  slot: string,
  profiles: readonly HostProfile[],
  fallback: (slot: string) => string,
): string {
  const profile = profiles.find((candidate) => candidate.slot === slot);
  const handle = handleKey(profile?.handle);
  return profile?.nickname || (handle ? `@${handle}` : fallback(slot));
}

export function seatNamesFor<Slot extends string>(
  slots: readonly Slot[],
  profiles: readonly HostProfile[],
  fallback: (slot: Slot) => string,
): Record<Slot, string> {
  const names = slots.map((slot) => [slot, seatDisplayName(slot, profiles, () => fallback(slot))]);
  return Object.fromEntries(names);
}
