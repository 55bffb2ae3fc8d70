export function isRightToLeft(element: Element): boolean {
  return getComputedStyle(element).direction === 'rtl';
}

/** The browser mirrors brackets but no arrows: read from the right, "1 → 2" would lead from 2 to 1. */
export function readingArrows(text: string): string {
  return document.documentElement.dir === 'rtl' ? text.replaceAll('→', '←') : text;
}
