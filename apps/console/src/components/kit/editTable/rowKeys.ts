import type { KeyboardEvent } from 'react';

const CONTROLS = 'button, input, select';
const BY_ENTER = 'input, select';
/** The others need the arrow keys themselves. */
const BY_ARROWS = 'button, input:not([type="range"], [type="radio"])';

const KEYS: Readonly<Record<string, { step: 1 | -1; from: string }>> = {
  Enter: { step: 1, from: BY_ENTER },
  ArrowDown: { step: 1, from: BY_ARROWS },
  ArrowUp: { step: -1, from: BY_ARROWS },
};

/** Key handler of the table: goes to the same control of the next row that has it. */
export function moveBetweenRows(event: KeyboardEvent<HTMLTableElement>) {
  const key = KEYS[event.key];
  const control = event.target as HTMLElement;
  if (!key || event.defaultPrevented || event.nativeEvent.isComposing || !control.matches(key.from)) return;
  const cell = control.closest('td');
  // What a cell has opened elsewhere, such as a dialog, reports its keys here too.
  if (!cell || !event.currentTarget.contains(cell)) return;
  event.preventDefault();

  const rows = [...event.currentTarget.querySelectorAll<HTMLTableRowElement>('tbody > tr:first-child')];
  const place = controlsIn(cell).indexOf(control);
  for (let at = rows.indexOf(rowOf(cell)) + key.step; at >= 0 && at < rows.length; at += key.step) {
    const next = controlsIn(rows[at]!.cells[cell.cellIndex])[place];
    if (next && !next.matches(':disabled')) return enter(next);
  }
}

/** Typing then replaces what stands there. */
export function enter(control: HTMLElement) {
  control.focus();
  if (control instanceof HTMLInputElement) control.select();
}

export function controlsIn(element: Element | undefined): HTMLElement[] {
  return element ? [...element.querySelectorAll<HTMLElement>(CONTROLS)] : [];
}

function rowOf(cell: HTMLTableCellElement): HTMLTableRowElement {
  return cell.parentElement as HTMLTableRowElement;
}
