import { act, fireEvent } from '@testing-library/react';

/** A control as its user would describe it, so that it is found again on another page. */
export interface ControlDescription {
  role: string;
  name: string;
  /** Among those of the same role and name. */
  place: number;
  /** The title of the dialog that it stands in. */
  dialog: string;
}

export interface Control extends ControlDescription {
  element: HTMLElement;
}

const CONTROLS =
  'input:not([type="file"]), textarea, select, button, [role="slider"], [contenteditable="true"]';

/** What can be used now: of an open dialog only its own controls. */
export function controlsOnPage(page: ParentNode = document): Control[] {
  const dialog = [...page.querySelectorAll('[aria-modal="true"]')].at(-1);
  const title = dialog?.querySelector('h2')?.textContent ?? '';
  const places = new Map<string, number>();
  return [...(dialog ?? page).querySelectorAll<HTMLElement>(CONTROLS)].map((element) => {
    const role = roleOf(element);
    const name = nameOf(element);
    const place = places.get(`${role} ${name}`) ?? 0;
    places.set(`${role} ${name}`, place + 1);
    return { role, name, place, dialog: title, element };
  });
}

export const findAgain = ({ role, name, place, dialog }: ControlDescription, page?: ParentNode) =>
  controlsOnPage(page).find(
    (each) => each.role === role && each.name === name && each.place === place && each.dialog === dialog,
  );

function roleOf(element: HTMLElement): string {
  const type = element instanceof HTMLInputElement ? element.type : element.localName;
  return element.getAttribute('role') ?? type;
}

function nameOf(element: HTMLElement): string {
  const labels = (element as HTMLInputElement).labels;
  const text =
    element.getAttribute('aria-label') ||
    [...(labels ?? [])].map(({ textContent }) => textContent).join(' ') ||
    (element.localName === 'select' ? '' : element.textContent) ||
    element.title ||
    element.getAttribute('placeholder');
  return (text ?? '').trim();
}

export const isUsable = ({ element }: Control) =>
  !(element as HTMLButtonElement).disabled && element.closest('fieldset:disabled, [inert]') === null;

/** What it shows beside its name. */
export function shownBy({ element }: Control): string {
  if (element instanceof HTMLInputElement && ['checkbox', 'radio'].includes(element.type)) {
    return String(element.checked);
  }
  if (!(element instanceof HTMLButtonElement)) return (element as HTMLInputElement).value;
  return ['aria-checked', 'aria-pressed', 'aria-selected', 'aria-expanded']
    .map((state) => element.getAttribute(state) ?? '')
    .join('');
}

const TEXTS = [
  'Tea',
  'ありがとう',
  '7',
  'Ann, Bob',
  '',
  '#12AB9f',
  'A text that is longer than most fields take',
];

/** A value that the control can take; which one it is `choice` decides. */
export function valueFor({ element }: Control, choice: number): string {
  if (element instanceof HTMLButtonElement) return '';
  const pick = (values: readonly string[]) => values[choice % values.length] ?? '';
  if (element instanceof HTMLSelectElement) {
    return pick([...element.options].filter(({ disabled }) => !disabled).map(({ value }) => value));
  }
  const longest = (element as HTMLInputElement).maxLength;
  const text = pick(TEXTS).slice(0, longest > 0 ? longest : undefined);
  if (!(element instanceof HTMLInputElement)) return text;
  const { type, min, max } = element;
  if (type === 'color') return pick(['#12ab9f', '#ffffff', '#aa00ff']);
  if (type === 'range' || type === 'number') {
    const lowest = Number(min || 0);
    const highest = Number.isFinite(Number(max || Infinity)) ? Number(max) : lowest + 100;
    return String(lowest + Math.round(((highest - lowest) * (choice % 11)) / 10));
  }
  return text;
}

/** Sets a field or presses a button. Typed text waits for `leaveField`; a button that asks first is answered at once. */
export function use(control: Control, value: string) {
  const { element, role } = control;
  if (element instanceof HTMLButtonElement || role === 'checkbox' || role === 'radio') {
    fireEvent.click(element);
    const asks = element.isConnected && element.dataset.tone === 'danger-armed';
    if (asks) fireEvent.click(element);
    return;
  }
  element.focus();
  // To choose again what is chosen changes nothing.
  if (element instanceof HTMLSelectElement && element.value === value) return;
  fireEvent.change(element, { target: { value } });
  if (role === 'range') fireEvent.pointerUp(element);
}

export function leaveField(element = document.activeElement) {
  if (element instanceof HTMLElement) element.blur();
}

/** Closes what is open above the page. */
export function leaveDialogs() {
  const isOpen = () => document.querySelector('[aria-modal="true"]') !== null;
  for (let tries = 0; isOpen() && tries < 3; tries++) {
    fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Escape' });
  }
  act(() => leaveField());
}
