/** Who goes on pressing means each press, and takes longer: browsers call two presses half a second apart a double one. */
const DOUBLE_PRESS_MS = 300;

/** What folds and unfolds, and what acts on a row whose place the next one takes. */
const ONCE = 'button[aria-expanded], summary, [data-once]';

/** The dialog that something belongs to, with all that covers the page for it. */
const layerOf = (element: Element) => element.closest('[data-dialog-layer]');

/**
 * The second half of a double press on a button means nothing of its own: it selects no text, folds nothing again, and
 * presses nothing that has taken the button's place, such as the next row of a list or a new dialog.
 */
export function ignoreLeftOverPresses(): void {
  let first: { button: Element | null; at: number } = { button: null, at: 0 };
  let isLeftOver = false;
  window.addEventListener(
    'mousedown',
    (event) => {
      const { detail, timeStamp } = event;
      const target = event.target as Element;
      if (detail <= 1) first = { button: target.closest('button, summary'), at: timeStamp };
      const { button, at } = first;
      const isDouble = button !== null && detail === 2 && timeStamp - at < DOUBLE_PRESS_MS;
      const isInPlace = button?.isConnected && layerOf(button) === layerOf(target);
      isLeftOver = isDouble && (!isInPlace || target.closest(ONCE) !== null);
      // No text is selected, and the field that a new dialog begins with keeps the focus.
      if (button && detail > 1) event.preventDefault();
    },
    { capture: true },
  );
  window.addEventListener(
    'click',
    (event) => {
      if (event.detail !== 2 || !isLeftOver) return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
}
