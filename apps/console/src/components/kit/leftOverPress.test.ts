import { createEvent, fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ignoreLeftOverPresses } from './leftOverPress';

ignoreLeftOverPresses();

test('the second half of a double press selects text only where the first one was on text', () => {
  document.body.innerHTML = '<button><i></i></button><p></p><input>';
  /** Whether the browser selects what is under the second press. */
  const selects = (first: string, second: string) => {
    const [from, to] = [first, second].map((name) => document.querySelector(name)) as [Element, Element];
    fireEvent.mouseDown(from, { detail: 1 });
    fireEvent.mouseDown(to, { detail: 2 });
    return fireEvent(to, createEvent('selectstart', to, { bubbles: true, cancelable: true }));
  };
  expect(selects('i', 'p')).toBe(false);
  expect(selects('i', 'input')).toBe(true);
  expect(selects('p', 'p')).toBe(true);
});

test('a double press unfolds once; other buttons hear both halves', () => {
  document.body.innerHTML = '<button aria-expanded="false"><i></i></button><button><b></b></button>';
  const heard: string[] = [];
  document.body.addEventListener('click', ({ target }) => heard.push((target as Element).tagName));
  for (const half of ['i', 'b']) {
    for (const detail of [1, 2]) fireEvent.click(document.querySelector(half)!, { detail });
  }
  expect(heard).toEqual(['I', 'B', 'B']);
});

test('a double press does not reach what has taken the button’s place; the next press does', () => {
  document.body.innerHTML = '<button></button><button></button><div data-dialog-layer><p></p></div>';
  const [first, next] = document.querySelectorAll('button');
  const dialog = document.querySelector('p')!;
  const heard = vi.fn();
  document.body.addEventListener('click', heard);
  /** Whether the press is heard. */
  const press = (element: Element, detail: number) => {
    heard.mockClear();
    const takesFocus = fireEvent.mouseDown(element, { detail });
    fireEvent.click(element, { detail });
    expect(takesFocus).toBe(heard.mock.calls.length > 0);
    return takesFocus;
  };
  expect([press(first!, 1), press(dialog, 2)]).toEqual([true, false]);
  // A list has moved the first one away.
  expect([press(first!, 1), press(next!, 2)]).toEqual([true, true]);
  press(first!, 1);
  first!.remove();
  expect([press(next!, 2), press(next!, 3)]).toEqual([false, true]);
});
