import { type GiftDrawPrize, type HiddenPrize, isFiniteNumber } from '@kelvo/protocol';

/** Everything that a play may end with, each with its weight. */
export interface Outcomes {
  prizes: readonly Pick<GiftDrawPrize, 'weight'>[];
  missWeight: number;
  /** Takes part only while it is enabled. */
  hidden?: HiddenPrize | undefined;
}

export const weightOf = (weight: number) => (isFiniteNumber(weight) ? Math.max(0, weight) : 0);

export const hiddenWeight = ({ hidden }: Outcomes) => (hidden?.enabled ? weightOf(hidden.weight) : 0);

/** Of all wins together. */
export function winWeight(outcomes: Outcomes): number {
  return outcomes.prizes.reduce((sum, { weight }) => sum + weightOf(weight), hiddenWeight(outcomes));
}

export const totalWeight = (outcomes: Outcomes) => winWeight(outcomes) + weightOf(outcomes.missWeight);

/** In per cent; nothing can be drawn while the total is 0. */
export function shareOf(weight: number, total: number): number {
  return total > 0 ? (weightOf(weight) / total) * 100 : 0;
}

export const shareText = (weight: number, total: number) =>
  total > 0 ? `${shareOf(weight, total).toFixed(1)}%` : '—';

export function normalizePrizeWeight(raw: unknown): number {
  return isFiniteNumber(raw) ? Math.max(0, Math.round(raw)) : 0;
}
