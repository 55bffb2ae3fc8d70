import { clamp, isFiniteNumber } from '../room/values';

/**
 * Where the bottom of the score bar of TikTok's own match sits, in percent of the stage height. The stage
 * preview draws a mock of that bar there.
 */
export const FREEZE_TOP_PERCENT_MIN = 0;
export const FREEZE_TOP_PERCENT_MAX = 60;
export const FREEZE_TOP_PERCENT_DEFAULT = 27;

export function freezeTopPercentOf(value: unknown): number {
  return isFiniteNumber(value)
    ? clamp(value, FREEZE_TOP_PERCENT_MIN, FREEZE_TOP_PERCENT_MAX)
    : FREEZE_TOP_PERCENT_DEFAULT;
}

/** TikTok's match bar, measured on a design 630 wide. */
export const OFFICIAL_MATCH_BAR = {
  width: 630,
  /** From the top of the bar's area to the bottom of its score bar. */
  scoreBottom: 105,
  /** From there to the row of gifters, and that row's height. */
  gifterGap: 8,
  gifterHeight: 46,
} as const;

/** Where the bar lies on a stage when the bottom of its score bar sits at `bottomPercent` of the height. */
export function officialMatchBarBounds(
  stageW: number,
  stageH: number,
  bottomPercent?: number | null,
): { top: number; bottom: number } {
  const { width, scoreBottom, gifterGap, gifterHeight } = OFFICIAL_MATCH_BAR;
  const px = (length: number) => Math.round(length * (stageW / width));
  const scoreBottomY = Math.round((stageH * freezeTopPercentOf(bottomPercent)) / 100);
  const top = Math.max(0, scoreBottomY - px(scoreBottom));
  return { top, bottom: top + px(scoreBottom + gifterGap) + px(gifterHeight) };
}
