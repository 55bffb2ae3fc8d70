import type { MarathonDirection, MarathonGiftRule } from '@kelvo/protocol';
import { STR } from '../../../locales';

const { direction } = STR.timer;

export const DIRECTIONS: readonly { value: MarathonDirection; label: string }[] = [
  { value: 1, label: direction.plus },
  { value: -1, label: direction.minus },
];

const MAX_PER_DIRECTION = 5;
export const MAX_RULES = 2 * MAX_PER_DIRECTION;

const adding = (rules: readonly MarathonGiftRule[]) => rules.filter((rule) => rule.direction === 1).length;

export function areWithinLimits(rules: readonly MarathonGiftRule[]): boolean {
  const added = adding(rules);
  return added <= MAX_PER_DIRECTION && rules.length - added <= MAX_PER_DIRECTION;
}

/** A new rule adds time as long as there is room for it. A gift has one rule. */
export function withGift(
  rules: readonly MarathonGiftRule[],
  gift: Pick<MarathonGiftRule, 'giftId' | 'name'>,
): MarathonGiftRule[] {
  if (rules.some(({ giftId }) => giftId === gift.giftId)) return [...rules];
  return [...rules, { ...gift, seconds: 10, direction: adding(rules) < MAX_PER_DIRECTION ? 1 : -1 }];
}
