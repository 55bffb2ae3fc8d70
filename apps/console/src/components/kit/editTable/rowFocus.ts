import { type FocusEvent, type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { idsOf, type TableRow } from './columns';
import { controlsIn, enter } from './rowKeys';

type RowId = TableRow['id'];

/**
 * Gives the focus a sensible place when rows come and go: the name of a row that the streamer added, and the row that
 * has taken the place of a removed one.
 */
export function useRowFocus(rows: readonly TableRow[]) {
  const frame = useRef<HTMLFieldSetElement>(null);
  /** Which row has the focus, counted from the top. */
  const place = useRef<number | null>(null);
  /** All rows at the moment when the streamer asked for another one, until it is there. */
  const before = useRef<ReadonlySet<RowId> | null>(null);
  /** What the streamer has typed for that row meanwhile. */
  const typed = useRef('');

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever other rows are shown
  useLayoutEffect(() => {
    const { activeElement, body } = document;
    const isLost = activeElement === null || activeElement === body;
    const elements = [...(frame.current?.querySelectorAll<HTMLElement>('tr[data-row]') ?? [])];
    const addButton = frame.current?.querySelector<HTMLElement>('[data-add]');

    const added = before.current ? rows.findIndex(({ id }) => !before.current?.has(id)) : -1;
    if (added >= 0) {
      before.current = null;
      const controls = controlsIn(elements[added]);
      const control = ['input', 'select'].flatMap((kind) => controls.filter((each) => each.matches(kind)))[0];
      // Who has turned to something else meanwhile stays there.
      if (control && (isLost || activeElement === addButton)) {
        enter(control);
        if (typed.current && control instanceof HTMLInputElement) write(control, typed.current);
      }
    } else if (isLost && place.current !== null) {
      const row = elements[Math.min(place.current, rows.length - 1)];
      (row ?? addButton)?.focus();
    }
  }, [idsOf(rows)]);

  return {
    frame,
    place,
    handlers: {
      onFocus({ target }: FocusEvent) {
        const row = target.closest<HTMLElement>('tr[data-row]');
        place.current = row ? Number(row.dataset.row) : null;
      },
      onBlur({ target }: FocusEvent) {
        // A button that is disabled while its press is carried out was not left by the streamer.
        if (!target.matches(':disabled')) place.current = null;
      },
    },
    expectNewRow() {
      before.current = new Set(rows.map(({ id }) => id));
      typed.current = '';
    },
    /** For the button that adds a row: a name with spaces would press it again and again. */
    onAddKeyDown(event: KeyboardEvent) {
      const { key, ctrlKey, metaKey, altKey } = event;
      const isTyping = typed.current !== '' || !/^( |Enter)$/.test(key);
      const isLetter = key.length === 1 && !ctrlKey && !metaKey && !altKey;
      if (!before.current || !isTyping || !(isLetter || key === 'Enter')) return;
      event.preventDefault();
      if (isLetter) typed.current += key;
    },
  };
}

/** As if it were typed. */
function write(field: HTMLInputElement, text: string) {
  field.setRangeText(text, 0, field.value.length, 'end');
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
