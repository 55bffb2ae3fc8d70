import { isIntegerWithin } from './values';

/**
 * The buffer after a round's countdown in which gifts still count that were sent in the last seconds but arrive
 * late with the stream. Whole seconds, in milliseconds.
 */
export const SETTLEMENT_GRACE_MIN_MS = 5000;
export const SETTLEMENT_GRACE_MAX_MS = 15000;
export const SETTLEMENT_GRACE_DEFAULT_MS = 10000;

export function settlementGraceMsOf(raw: unknown): number {
  return isIntegerWithin(raw, SETTLEMENT_GRACE_MIN_MS, SETTLEMENT_GRACE_MAX_MS) && raw % 1000 === 0
    ? raw
    : SETTLEMENT_GRACE_DEFAULT_MS;
}
