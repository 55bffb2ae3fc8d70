import type { HostProfile } from '@kelvo/protocol';

/** What viewers know the host on a side by; the fallback for a side without a named host. */
export function seatDisplayName(
  slot: string,
  profiles: readonly HostProfile[],
  fallback: (slot: string) => string,
): string {
  const profile = profiles.find((candidate) => candidate.slot === slot);
  return profile?.nickname || (profile?.handle ? `@${profile.handle}` : fallback(slot));
}
