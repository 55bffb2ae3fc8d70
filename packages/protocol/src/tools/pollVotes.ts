import { isFiniteNumber } from '../room/values';

/** Fewest options of a poll. */
export const POLL_MIN_OPTIONS = 2;

const votesOf = (value: unknown) => (isFiniteNumber(value) && value > 0 ? value : 0);

/** The share of the votes in whole percent. The shares of a poll's options need not add up to 100. */
export function pollVotePercent(votes: unknown, total: unknown): number {
  const all = votesOf(total);
  return all === 0 ? 0 : Math.round((Math.min(votesOf(votes), all) / all) * 100);
}
