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
    const place = used.parentElement;
    const neighbours = neighboursOf(used);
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
        const nearest = place?.isConnected ? tabbableInside(place).find(isHarmless) : undefined;
        (nearest ?? neighbours.find(canTakeFocus))?.focus({ preventScroll: true });
      }
    }, CHECK_MS);
  }

  window.addEventListener('pointerdown', stop, { capture: true });
  window.addEventListener(
    'keydown',
    ({ key, target }) => {
      stop();
      const isUsed =
        (target instanceof HTMLButtonElement && (key === 'Enter' || key === ' ')) ||
        (target instanceof HTMLInputElement && (key === 'Enter' || key === 'Escape'));
      if (isUsed) follow(target);
    },
    { capture: true },
  );
}

/** Nearest first, and what stands before it before what stands after it. */
function neighboursOf(control: HTMLElement): HTMLElement[] {
  const stops = tabbableInside(control.closest<HTMLElement>('[aria-modal="true"]') ?? document.body);
  const index = stops.indexOf(control);
  return [...stops.slice(0, Math.max(0, index)).reverse(), ...stops.slice(index + 1)].filter(isHarmless);
}

/** The next press must not take anything away. */
const isHarmless = (control: HTMLElement) => !control.matches('[data-tone^="danger"], [data-danger]');

const canTakeFocus = (control: HTMLElement) => control.isConnected && !control.matches(':disabled');
