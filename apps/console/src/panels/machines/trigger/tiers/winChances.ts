import { isFiniteNumber } from '@kelvo/protocol';
import { type Outcomes, totalWeight, winWeight } from '../../chances';

const toCents = (value: number) => Math.round(value * 100) / 100;
const safe = (value: number) => (isFiniteNumber(value) ? Math.max(0, value) : 0);

/** How many plays of the first tier win, in per cent. */
export function baseHitRate(outcomes: Outcomes): number {
  const total = totalWeight(outcomes);
  return total > 0 ? toCents((winWeight(outcomes) / total) * 100) : 0;
}

/** The same for another tier. */
export function effectiveHitRate(base: number, multiplier: number): number {
  return Math.min(100, toCents(safe(base) * safe(multiplier)));
}
