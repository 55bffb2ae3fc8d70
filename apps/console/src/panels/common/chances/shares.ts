import { cutText } from '@kelvo/protocol';

/** In per cent; nothing can be drawn while the total is 0. */
export function shareOf(weight: number, total: number): number {
  return total > 0 ? (Math.max(0, weight) / total) * 100 : 0;
}

export const shareText = (weight: number, total: number) =>
  total > 0 ? `${shareOf(weight, total).toFixed(1)}%` : '—';

const TEXT_FROM = 22;
const TEXT_MAX = 8;

/** The beginning of the text, in a segment that is wide enough for it. */
export const textInSegment = (text: string, share: number) =>
  share >= TEXT_FROM ? ` ${cutText(text, TEXT_MAX)}` : '';
