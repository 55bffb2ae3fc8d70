import { isRightToLeft } from './direction';

/** Scrolling of a one-line strip by arrows at its ends. All offsets count from the strip's left end, also in Arabic. */

interface StripMetrics {
  scrollLeft: number;
  clientWidth: number;
  scrollWidth: number;
}

/** Width of an arrow, and of the margin that keeps an item clear of it. */
export const ARROW_WIDTH = 40;
const STEP_RATIO = 0.8;
/** Scroll offsets are fractions on scaled screens. */
const EPSILON = 1;

function maxScrollLeft({ scrollWidth, clientWidth }: StripMetrics): number {
  return Math.max(0, scrollWidth - clientWidth);
}

export function clamp(value: number, metrics: StripMetrics): number {
  return Math.min(maxScrollLeft(metrics), Math.max(0, value));
}

export interface StripOverflow {
  canScrollLeft: boolean;
  canScrollRight: boolean;
}

export function tabOverflow(metrics: StripMetrics): StripOverflow {
  return {
    canScrollLeft: metrics.scrollLeft > EPSILON,
    canScrollRight: metrics.scrollLeft < maxScrollLeft(metrics) - EPSILON,
  };
}

export function scrollLeftForStep(metrics: StripMetrics, direction: -1 | 1): number {
  return clamp(metrics.scrollLeft + direction * metrics.clientWidth * STEP_RATIO, metrics);
}

/** Where to scroll so that an item stands clear of both ends; an item wider than the strip shows its left edge. */
export function scrollLeftToReveal({
  itemLeft,
  itemWidth,
  metrics,
  pad = ARROW_WIDTH,
}: {
  itemLeft: number;
  itemWidth: number;
  metrics: StripMetrics;
  pad?: number;
}): number {
  const { scrollLeft, clientWidth } = metrics;
  const itemRight = itemLeft + itemWidth;
  if (itemLeft < scrollLeft + pad) return clamp(itemLeft - pad, metrics);
  if (itemRight > scrollLeft + clientWidth - pad) return clamp(itemRight + pad - clientWidth, metrics);
  return scrollLeft;
}

/** The distance from where the browser counts to the strip's left end: a right-to-left strip begins at its right. */
function originOf(strip: HTMLElement): number {
  return isRightToLeft(strip) ? Math.max(0, strip.scrollWidth - strip.clientWidth) : 0;
}

export function measureStrip(strip: HTMLElement): StripMetrics {
  const { clientWidth, scrollWidth } = strip;
  return { scrollLeft: strip.scrollLeft + originOf(strip), clientWidth, scrollWidth };
}

export function scrollStripTo(strip: HTMLElement, scrollLeft: number, behavior: 'auto' | 'instant' = 'auto') {
  const left = scrollLeft - originOf(strip);
  if (left !== strip.scrollLeft) strip.scrollTo({ left, behavior });
}

/** Scrolls an item of the strip into view; the item's offset parent must be the strip. */
export function revealInStrip(strip: HTMLElement, item: HTMLElement, behavior?: 'auto' | 'instant') {
  const itemLeft = item.offsetLeft + originOf(strip);
  const metrics = measureStrip(strip);
  scrollStripTo(strip, scrollLeftToReveal({ itemLeft, itemWidth: item.offsetWidth, metrics }), behavior);
}
