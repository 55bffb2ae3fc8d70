/** Whatever may take the focus by the Tab key, before looking at whether it can be seen. */
export const FOCUSABLE = [
  'button:not([disabled])',
  'a[href]',
  'input:not([disabled])',
  'select:not([disabled])',
  'textarea:not([disabled])',
  '[tabindex]:not([tabindex="-1"])',
].join(',');

const OUT_OF_REACH =
  '[aria-disabled="true"], [hidden], [hidden] *, [inert], [inert] *, [aria-hidden="true"], [aria-hidden="true"] *';

/** The stops of the Tab key inside a box, in document order. */
export function tabbableInside(box: HTMLElement): HTMLElement[] {
  return [...box.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (control) =>
      control.tabIndex >= 0 &&
      !control.matches(':disabled') &&
      !control.matches(OUT_OF_REACH) &&
      control.checkVisibility({ visibilityProperty: true }),
  );
}

/** Keeps a press of the Tab key inside the box; within it the key works as everywhere. */
export function trapTabInside(event: KeyboardEvent, box: HTMLElement) {
  const stops = tabbableInside(box);
  const first = stops.at(0);
  const last = stops.at(-1);
  if (!first || !last) {
    event.preventDefault();
    box.focus();
    return;
  }
  const focused = stops.find((stop) => stop === document.activeElement);
  const leaving = event.shiftKey ? first : last;
  if (focused && focused !== leaving) return;
  event.preventDefault();
  (event.shiftKey ? last : first).focus();
}
