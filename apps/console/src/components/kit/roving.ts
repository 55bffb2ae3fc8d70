import type { KeyboardEvent } from 'react';
import { isRightToLeft } from './direction';

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/**
 * Key handler of a group of buttons that is one stop of the Tab key: the arrow keys move the focus within it, and
 * choose nothing, because a choice goes out to the show at once.
 */
export function moveFocusWithArrows(event: KeyboardEvent<HTMLElement>) {
  const step = STEPS[event.key];
  if (!step) return;
  const group = event.currentTarget;
  const buttons = [...group.querySelectorAll('button')].filter((button) => !button.disabled);
  const from = buttons.indexOf(event.target as HTMLButtonElement);
  if (from < 0) return;
  event.preventDefault();
  const isMirrored = event.key !== 'ArrowUp' && event.key !== 'ArrowDown' && isRightToLeft(group);
  const to = from + (isMirrored ? -step : step);
  buttons.at(to % buttons.length)?.focus();
}
