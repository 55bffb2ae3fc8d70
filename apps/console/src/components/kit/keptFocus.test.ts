import { fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { keepKeyboardFocus } from './keptFocus';

test('a pressed button gets the focus back when it can be used again; one that is gone leaves it to a neighbour', () => {
  vi.useFakeTimers();
  document.body.innerHTML =
    '<button>One</button><button data-tone="danger">Delete one</button><p><button>Two</button></p>';
  const [one, danger, two] = [...document.querySelectorAll('button')] as [
    HTMLButtonElement,
    HTMLButtonElement,
    HTMLButtonElement,
  ];
  keepKeyboardFocus();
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

  press(two);
  two.remove();
  vi.advanceTimersByTime(300);
  expect(document.activeElement).toBe(one);

  press(one);
  danger.focus();
  one.remove();
  vi.advanceTimersByTime(3000);
  expect(document.activeElement).toBe(danger);
  vi.useRealTimers();
});
