import type { KeyboardEvent } from 'react';
import { isRightToLeft } from './direction';

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/**
 * Key handler of a group of buttons that is one stop of the Tab key: the arrow keys move the focus within it, and
 * choose nothing, because a choice goes out to the show at once.
 */
export function moveFocusWithArrows(event: KeyboardEvent<HTMLElement>) {
  const step = stepOfArrow(event);
  if (!step) return;
  const group = event.currentTarget;
  const buttons = [...group.querySelectorAll('button')].filter((button) => !button.disabled);
  const from = buttons.indexOf(event.target as HTMLButtonElement);
  if (from < 0) return;
  event.preventDefault();
  buttons.at((from + step) % buttons.length)?.focus();
}

/** Onwards or back in the order of the text; nothing for another key. */
export function stepOfArrow({ key, currentTarget }: KeyboardEvent<HTMLElement>): number | undefined {
  const step = STEPS[key];
  const isMirrored = key !== 'ArrowUp' && key !== 'ArrowDown' && isRightToLeft(currentTarget);
  return step && isMirrored ? -step : step;
}
