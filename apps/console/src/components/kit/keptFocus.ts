import { tabbableInside } from './focusTrap';

const CHECK_MS = 100;
/** A button that says for a moment what has been done is disabled no longer than that. */
const PATIENCE_MS = 2500;

/**
 * What the keyboard has just used may then be disabled or gone, and browsers let the focus fall. Here a button gets it
 * back as soon as it can be used again; else what is nearest takes the focus.
 */
export function keepKeyboardFocus(): void {
  let watch: ReturnType<typeof setInterval> | undefined;
  const stop = () => clearInterval(watch);

  function follow(used: HTMLElement) {
    const places = placesOf(used);
    let patience = PATIENCE_MS;
    watch = setInterval(() => {
      if (used.ariaBusy !== 'true' || !used.isConnected) patience -= CHECK_MS;
      const isDropped = document.activeElement === document.body;
      if (patience <= 0 || (!isDropped && document.activeElement !== used)) stop();
      if (!isDropped) return;
      if (used.isConnected && patience > 0) {
        // A field that is left on purpose is left.
        if (used instanceof HTMLButtonElement && !used.disabled) used.focus({ preventScroll: true });
      } else if (!used.isConnected || used.matches(':disabled')) {
        nearestStop(places)?.focus({ preventScroll: true });
      }
    }, CHECK_MS);
  }

  window.addEventListener('pointerdown', stop, { capture: true });
  window.addEventListener(
    'keydown',
    ({ key, target }) => {
      stop();
      const isUsed =
        (target instanceof HTMLButtonElement && (key === 'Enter' || key === ' ' || key === 'Escape')) ||
        (target instanceof HTMLInputElement && (key === 'Enter' || key === 'Escape'));
      if (isUsed) follow(target);
    },
    { capture: true },
  );
}

/** A box around a control, and where in it the control stood. */
interface Place {
  box: HTMLElement;
  index: number;
  next: Element | null;
}

/** The innermost box first. */
function placesOf(control: Element): Place[] {
  const box = control.parentElement;
  if (!box) return [];
  const index = [...box.children].indexOf(control);
  return [{ box, index, next: control.nextElementSibling }, ...placesOf(box)];
}

/** In the innermost box that is still there: what has taken the control's place, else what stands before it. */
function nearestStop(places: readonly Place[]): HTMLElement | undefined {
  for (const { box, index, next } of places) {
    const stops = box.isConnected ? tabbableInside(box).filter(isHarmless) : [];
    const follower = box.children[index];
    const successor = follower === next ? undefined : stops.find((stop) => follower?.contains(stop));
    const nearest = successor ?? stops.findLast((stop) => isBefore(stop, follower)) ?? stops[0];
    if (nearest) return nearest;
  }
  return undefined;
}

const isBefore = (stop: Element, follower: Element | undefined) =>
  !follower || (follower.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_PRECEDING) !== 0;

/** The next press must not take anything away, nor bring another card on air. */
const isHarmless = (control: Element) => !control.matches('[data-tone^="danger"], [data-danger], [data-pin]');
