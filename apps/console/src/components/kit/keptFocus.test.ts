/*
 * Presses buttons by key, takes them away or disables them, and lets fake time run to see where
 * the focus lands. The listeners are installed once for all tests, since they sit on `window` and
 * outlive each page that is written into the body.
 */
import { fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { keepKeyboardFocus } from './keptFocus';

keepKeyboardFocus();

test('a pressed button gets the focus back when it can be used again; one that is gone leaves it to a neighbour', () => {
  vi.useFakeTimers();
  document.body.innerHTML =
    '<button>One</button><button data-tone="danger">Delete one</button><p><button>Two</button></p>';
  const [one, danger, two] = [...document.querySelectorAll('button')] as [
    HTMLButtonElement,
    HTMLButtonElement,
    HTMLButtonElement,
  ];
  const press = (button: HTMLElement) => {
    button.focus();
    fireEvent.keyDown(button, { key: 'Enter' });
  };

  press(two);
  // As browsers do with a button that is disabled.
  two.blur();
  two.disabled = true;
  vi.advanceTimersByTime(300);
  expect(document.activeElement).toBe(document.body);
  two.disabled = false;
  vi.advanceTimersByTime(300);
  expect(document.activeElement).toBe(two);

  // Its paragraph is left without a stop, so the search moves out to the body. There "Delete one"
  // is nearer but marked as danger, and "One" gets the focus.
  press(two);
  two.remove();
  vi.advanceTimersByTime(300);
  expect(document.activeElement).toBe(one);

  // Focus that has moved elsewhere ends the watch at its first check, so nothing is pulled back
  // later.
  press(one);
  danger.focus();
  one.remove();
  vi.advanceTimersByTime(3000);
  expect(document.activeElement).toBe(danger);
  vi.useRealTimers();
});

// `<b>` is short for `<button>`. In the third case the list's place 2 now holds D, which was next
// before too, so it doesn't count as a successor and the stop before it wins.
test.each([
  [
    'the next step, not the pin above it',
    '<b data-pin>Unpin</b><p><i><b>Start</b></i><i><b class=used></b></i></p>',
  ],
  ['what takes its place', '<b>A</b><b class=used></b><b>C</b>', '<b>Start</b>'],
  [
    'the entry before it',
    '<ul><li><b>A</b></li><li><b>Start</b></li><li><b class=used></b></li><li><b>D</b></li></ul>',
  ],
  ['the entry after the first', '<b>A</b><ul><li><b class=used></b></li><li><b>Start</b></li></ul>'],
])('when a whole part of the page goes, the focus goes to %s', (_, page, successor = '') => {
  vi.useFakeTimers();
  document.body.innerHTML = page.replaceAll(/<(\/?)b\b/g, '<$1button');
  const used = document.querySelector<HTMLElement>('.used')!;
  used.focus();
  fireEvent.keyDown(used, { key: 'Enter' });
  used.insertAdjacentHTML('afterend', successor.replaceAll(/<(\/?)b\b/g, '<$1button'));
  // Takes the whole step or entry along where there is one, so the search has to begin further
  // out.
  (used.closest('i, li') ?? used).remove();
  vi.advanceTimersByTime(300);
  expect(document.activeElement?.textContent).toBe('Start');
  vi.useRealTimers();
});
