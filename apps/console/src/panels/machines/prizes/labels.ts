import { CLAW_MACHINE_LABEL_MAX_LEN, cutCodePoints } from '@kelvo/protocol';
import type { PrizeRules } from '../games';

export const PRIZE_LABEL_MAX_LEN = 40;

const lengthOf = (text: string) => [...text].length;

/** A name that is too long already can be shortened letter by letter; any other is cut where the limit is. */
export function limitPrizeLabelInput(previous: string, next: string, max: number): string {
  return lengthOf(next) < lengthOf(previous) ? next : cutCodePoints(next, max);
}

/** How long the name of a prize may be. The claw machine counts characters, the others as text fields do. */
export function labelLimit({ hasShortLabels }: PrizeRules) {
  const max = hasShortLabels ? CLAW_MACHINE_LABEL_MAX_LEN : PRIZE_LABEL_MAX_LEN;
  return {
    max,
    /** For the text field itself. */
    maxLength: hasShortLabels ? undefined : max,
    isTooLong: (label: string) => (hasShortLabels ? lengthOf(label) : label.trim().length) > max,
    typed: (before: string, after: string) =>
      hasShortLabels ? limitPrizeLabelInput(before, after, max) : after,
  };
}
