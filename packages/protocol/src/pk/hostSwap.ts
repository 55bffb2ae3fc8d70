import type { HostRosterEntry } from '../room/hosts';
import type { GiftBindings } from './pkState';

interface SwappedHost {
  entry: Pick<HostRosterEntry, 'signatureGiftId'>;
  /** None on the bench. */
  side: string | null | undefined;
}

/**
 * The gifts of the sides once two hosts have changed places. Hosts on stage take theirs along. Who comes from the bench brings a
 * gift, or takes over one that was not the other's own.
 */
export function giftsAfterSwap(
  bindings: GiftBindings,
  first: SwappedHost,
  second: SwappedHost,
): GiftBindings {
  const bound = Object.entries(bindings);
  if (first.side && second.side) {
    const other = new Map([
      [first.side, second.side],
      [second.side, first.side],
    ]);
    return Object.fromEntries(bound.map(([gift, side]) => [gift, other.get(side) ?? side])) as GiftBindings;
  }
  const side = first.side ?? second.side;
  if (!side) return bindings;
  const [leaving, coming] = first.side ? [first, second] : [second, first];
  const own = coming.entry.signatureGiftId;
  const others = bound.filter(
    ([gift, owner]) => owner !== side || !(own || gift === leaving.entry.signatureGiftId),
  );
  return { ...Object.fromEntries(others), ...(own && { [own]: side }) } as GiftBindings;
}
