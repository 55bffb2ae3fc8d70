import { type GiftDrawPrize, type HiddenPrize, isFiniteNumber } from '@kelvo/protocol';
import { weightOf } from '../common/chances/shares';

/** Everything that a play may end with, each with its weight. */
export interface Outcomes {
  prizes: readonly Pick<GiftDrawPrize, 'weight'>[];
  missWeight: number;
  /** Takes part only while it is enabled. */
  hidden?: HiddenPrize | undefined;
}

export const hiddenWeight = ({ hidden }: Outcomes) => (hidden?.enabled ? weightOf(hidden.weight) : 0);

/** Of all wins together. */
export function winWeight(outcomes: Outcomes): number {
  return outcomes.prizes.reduce((sum, { weight }) => sum + weightOf(weight), hiddenWeight(outcomes));
}

export const totalWeight = (outcomes: Outcomes) => winWeight(outcomes) + weightOf(outcomes.missWeight);

export function normalizePrizeWeight(raw: unknown): number {
  return isFiniteNumber(raw) ? Math.max(0, Math.round(raw)) : 0;
}
