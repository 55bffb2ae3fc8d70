import { type FocusEvent, type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { useClosing } from '../../../services/closing';
import { isTextField, typeInto } from '../inUse';
import { idsOf, type TableRow } from './columns';
import { controlsIn, enter } from './rowKeys';

type RowId = TableRow['id'];

/** A row that the streamer has asked for, and what is typed for it before it is there. */
interface AwaitedRow {
  typed: string;
  /** Enter was pressed after it. */
  isFinished: boolean;
}

/**
 * Gives the focus a sensible place when rows come and go: the name of a row that the streamer added, and the row that
 * has taken the place of a removed one.
 */
export function useRowFocus(rows: readonly TableRow[], nameNewest?: (names: readonly string[]) => void) {
  const frame = useRef<HTMLFieldSetElement>(null);
  /** Which row has the focus, counted from the top. */
  const place = useRef<number | null>(null);
  /** The oldest first. */
  const awaited = useRef<AwaitedRow[]>([]);
  /** The rows that were there when the oldest of them was asked for, and those that have come since. */
  const known = useRef<ReadonlySet<RowId>>(new Set());
  /** What was typed for rows that were refused; the next ones get it. */
  const leftOver = useRef<string[]>([]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever other rows are shown
  useLayoutEffect(() => {
    const elements = [...(frame.current?.querySelectorAll<HTMLElement>('tr[data-row]') ?? [])];
    const addButton = frame.current?.querySelector<HTMLElement>('[data-add]');
    const { activeElement, body } = document;
    const isLost = activeElement === null || activeElement === body;
    // Who has turned to something else meanwhile stays there.
    const isWaiting = isLost || activeElement === addButton;

    const added = elements.filter((_element, index) => !known.current.has(rows[index]!.id));
    const come = awaited.current.splice(0, added.length);
    if (come.length > 0) known.current = idSetOf(rows);
    for (const [index, { typed, isFinished }] of come.entries()) {
      const isLast = awaited.current.length === 0 && index === come.length - 1;
      const control = firstControlIn(added[index]!);
      if (isWaiting && isLast && control) enter(control);
      if (typed && isTextField(control)) {
        typeInto(control, typed);
        if (isFinished || document.activeElement !== control) leave(control);
      }
    }
    if (come.length === 0 && isLost && place.current !== null) {
      const row = elements[Math.min(place.current, rows.length - 1)];
      (row ?? addButton)?.focus();
    }
  }, [idsOf(rows)]);

  /** As the table hears of a field that the streamer has left. */
  function leave(field: HTMLElement) {
    const focused = place.current;
    field.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
    place.current = focused;
  }

  async function follow(row: AwaitedRow, outcome: unknown) {
    if ((await outcome) !== false || !awaited.current.includes(row)) return;
    awaited.current = awaited.current.filter((other) => other !== row);
    if (row.typed) leftOver.current.push(row.typed);
  }

  /** Whoever turns to something else, or closes the window, may be gone before the rows come. */
  function nameAwaited() {
    const names = awaited.current.map(({ typed }) => typed.trim());
    if (names.some(Boolean)) nameNewest?.(names);
  }
  useClosing(nameAwaited);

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
    askForRow(ask: () => unknown) {
      if (awaited.current.length === 0) known.current = idSetOf(rows);
      const row = { typed: leftOver.current.shift() ?? '', isFinished: false };
      awaited.current.push(row);
      void follow(row, ask());
    },
    onAddBlur: nameAwaited,
    /** For the button that adds a row: a name with spaces would press it again and again. */
    onAddKeyDown(event: KeyboardEvent) {
      const { key, ctrlKey, metaKey, altKey } = event;
      const row = awaited.current.at(-1);
      const isTyping = row?.typed || !/^( |Enter)$/.test(key);
      const isLetter = key.length === 1 && !ctrlKey && !metaKey && !altKey;
      if (!row || !isTyping || !(isLetter || key === 'Enter')) return;
      event.preventDefault();
      if (isLetter) row.typed += key;
      row.isFinished = !isLetter;
    },
  };
}

const idSetOf = (rows: readonly TableRow[]): ReadonlySet<RowId> => new Set(rows.map(({ id }) => id));

/** Where the streamer says what the row is. */
function firstControlIn(row: HTMLElement): HTMLElement | undefined {
  const controls = controlsIn(row);
  return controls.find(isTextField) ?? controls.find((control) => control.matches('input, select'));
}
