/** What folds and unfolds. */
const FOLDING = 'button[aria-expanded], summary';

/** The second half of a double press on a button means nothing of its own: it selects no text and folds nothing again. */
export function ignoreLeftOverPresses(): void {
  let hasBegunOnButton = false;
  let isLeftOver = false;
  window.addEventListener(
    'mousedown',
    ({ detail, target }) => {
      if (detail <= 1) hasBegunOnButton = (target as Element).closest('button') !== null;
      isLeftOver = detail > 1 && hasBegunOnButton;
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
      if (event.detail <= 1 || !(event.target as Element).closest(FOLDING)) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
}
