/** What folds and unfolds. */
const FOLDING = 'button[aria-expanded], summary';

/** The dialog that something belongs to, with all that covers the page for it. */
const layerOf = (element: Element) => element.closest('[data-dialog-layer]');

/**
 * The second half of a double press on a button means nothing of its own: it selects no text, folds nothing again, and
 * presses nothing that has taken the button's place, such as the next row of a list or a new dialog.
 */
export function ignoreLeftOverPresses(): void {
  let pressed: Element | null = null;
  let isLeftOver = false;
  let hasGivenWay = false;
  window.addEventListener(
    'mousedown',
    (event) => {
      const target = event.target as Element;
      const before = event.detail > 1 ? pressed : null;
      isLeftOver = before !== null;
      hasGivenWay = before !== null && !(before.isConnected && layerOf(before) === layerOf(target));
      // The field that a new dialog begins with keeps the focus.
      if (hasGivenWay) event.preventDefault();
      // Who goes on pressing means what is there now.
      if (event.detail <= 1 || hasGivenWay) pressed = target.closest('button');
    },
    { capture: true },
  );
  // A button that has done its work may be gone, and the press falls on the text in its place.
  document.addEventListener('selectstart', (event) => {
    const isField = event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement;
    if (isLeftOver && !isField) event.preventDefault();
  });
  window.addEventListener(
    'click',
    (event) => {
      if (event.detail <= 1 || !(hasGivenWay || (event.target as Element).closest(FOLDING))) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
}
