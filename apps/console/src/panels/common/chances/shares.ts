import { cutText, isFiniteNumber } from '@kelvo/protocol';
import { inTenths } from '../../../locales/digits';

export const weightOf = (weight: number) => (isFiniteNumber(weight) ? Math.max(0, weight) : 0);

/** In per cent; nothing can be drawn while the total is 0. */
export function shareOf(weight: number, total: number): number {
  return total > 0 ? (weightOf(weight) / total) * 100 : 0;
}

export const shareText = (weight: number, total: number) =>
  total > 0 ? `${inTenths(shareOf(weight, total))}%` : '—';

/** Least share in per cent of a segment that has room for its figure. */
const FIGURE_FROM = 9;
const TEXT_MAX = 8;

/** "45%", where there is room for it. */
export const figureInSegment = (share: number) => (share >= FIGURE_FROM ? `${Math.round(share)}%` : '');

/** The beginning of the text, where there is room for that too. */
export function textInSegment(text: string, share: number, from = 22): string {
  if (share < from) return '';
  const beginning = cutText(text, TEXT_MAX);
  return ` ${beginning === text ? text : `${beginning.trimEnd()}…`}`;
}
