/*
 * Replays double presses as pairs of mousedown and click, and checks what the second pair still
 * does. The handlers under test listen on `window` in the capture phase, so a click they swallow
 * never gets to the listener on the body. They are installed once, and each first press, with
 * `detail` 1, starts their state afresh.
 */
import { createEvent, fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ignoreLeftOverPresses } from './leftOverPress';

ignoreLeftOverPresses();

let now = 1000;

/** Presses twice, with a pause in between. The result tells what of the second press is left. */
function pressTwice(first: string, second: string, { pauseMs = 120, between = () => {} } = {}) {
  const heard: EventTarget[] = [];
  const hear = ({ target }: Event) => void heard.push(target!);
  document.body.addEventListener('click', hear);
  const press = (selector: string, detail: number) => {
    const element = document.querySelector(selector)!;
    const down = createEvent.mouseDown(element, { detail });
    // An event's own time stamp can't be set when it is created, so it is covered by a property;
    // the pause is then exact and no test has to wait.
    Object.defineProperty(down, 'timeStamp', { value: now });
    // False if the mousedown was cancelled, which is what keeps a browser from moving the focus
    // and selecting text.
    const mayFocusAndSelect = fireEvent(element, down);
    fireEvent.click(element, { detail });
    return { mayFocusAndSelect, isHeard: heard.includes(element) };
  };
  press(first, 1);
  // Forgets the first press, which may have hit the same element.
  heard.length = 0;
  now += pauseMs;
  between();
  const result = press(second, 2);
  now += 1000;
  document.body.removeEventListener('click', hear);
  return result;
}

const remove = (selector: string) => () => document.querySelector(selector)!.remove();

// The limit is 300 ms: a pause of 120 makes a double press, one of 330 two separate ones. Even
// then the mousedown is cancelled, so `mayFocusAndSelect` is false in every row.
test.each([
  ['a button hears both halves', '#plus', '#plus', {}, true],
  ['so does one that a moved row has left here', '#plus', '#next', {}, true],
  ['what folds does so once', '#fold i', '#fold i', {}, false],
  ['a row that takes the place of another one stays', '#once', '#once', {}, false],
  ['so does one with a button of its own', '#plus', '#next', { between: remove('#plus') }, false],
  ['a new dialog hears nothing', '#plus', '#dialog', {}, false],
  [
    'who goes on pressing removes row after row',
    '#plus',
    '#next',
    { between: remove('#plus'), pauseMs: 330 },
    true,
  ],
  ['also where rows have the same button', '#once', '#once', { pauseMs: 330 }, true],
])('a double press: %s', (_, first, second, how, isHeard) => {
  document.body.innerHTML = `<button id="plus"></button><button id="next"></button><button id="once" data-once></button>
    <button id="fold" aria-expanded="false"><i></i></button><div data-dialog-layer><p id="dialog"></p></div>`;
  expect(pressTwice(first, second, how)).toEqual({ isHeard, mayFocusAndSelect: false });
});

test('text is selected by a double press on text', () => {
  document.body.innerHTML = '<p></p>';
  expect(pressTwice('p', 'p').mayFocusAndSelect).toBe(true);
});
