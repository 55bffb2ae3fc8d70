import { type FocusEvent, useLayoutEffect, useRef } from 'react';
import { isTextField } from '../inUse';
import { idsOf, type TableRow } from './columns';
import { controlsIn, enter } from './rowKeys';

/**
 * Gives the focus a sensible place when rows come and go: the name of a row that the streamer added, and the row that
 * has taken the place of a removed one.
 */
export function useRowFocus(rows: readonly TableRow[]) {
  const frame = useRef<HTMLFieldSetElement>(null);
  /** Which row has the focus, counted from the top. */
  const place = useRef<number | null>(null);
  /** The rows that were there when the streamer asked for another one. */
  const known = useRef<ReadonlySet<TableRow['id']>>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever other rows are shown
  useLayoutEffect(() => {
    const elements = [...(frame.current?.querySelectorAll<HTMLElement>('tr[data-row]') ?? [])];
    const addButton = frame.current?.querySelector<HTMLElement>('[data-add]');
    const { activeElement, body } = document;
    const isLost = activeElement === null || activeElement === body;

    const added = elements.find((_element, index) => known.current?.has(rows[index]!.id) === false);
    if (added) {
      known.current = null;
      // Who has turned to something else meanwhile stays there.
      const control = firstControlIn(added);
      if (control && (isLost || activeElement === addButton)) enter(control);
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
    /** `ask` may promise whether there will be a row. */
    async askForRow(ask: () => unknown) {
      const before = new Set(rows.map(({ id }) => id));
      known.current = before;
      if ((await ask()) === false && known.current === before) known.current = null;
    },
  };
}

/** Where the streamer says what the row is. */
function firstControlIn(row: HTMLElement): HTMLElement | undefined {
  const controls = controlsIn(row);
  return controls.find(isTextField) ?? controls.find((control) => control.matches('input, select'));
}
