/*
 * Checks where the keyboard focus goes while dialogs open, nest and close. A page with an outer
 * and an inner dialog covers Escape and the return of focus, and a single dialog with unusable
 * controls covers Tab. Keys are sent to whatever holds the focus at that moment, so each step
 * depends on where the one before left it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useRef, useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { Modal, modalStack } from './Modal';

afterEach(cleanup);

/** Two dialogs, the second opened from the first; the first can take its own opener off the page. */
function Page() {
  const [isOpen, setOpen] = useState(false);
  const [isInnerOpen, setInnerOpen] = useState(false);
  const [hasOpener, setOpener] = useState(true);
  const heir = useRef<HTMLButtonElement>(null);
  return (
    <>
      {hasOpener && (
        <button type="button" onClick={() => setOpen(true)}>
          Edit
        </button>
      )}
      <button type="button" ref={heir}>
        List
      </button>
      <Modal open={isOpen} onClose={() => setOpen(false)} title="Outer" restoreFocusRef={heir}>
        <button type="button" onClick={() => setOpener(false)}>
          Remove
        </button>
        <button type="button" onClick={() => setInnerOpen(true)}>
          Gift
        </button>
        <Modal open={isInnerOpen} onClose={() => setInnerOpen(false)} title="Inner">
          <input aria-label="Search" />
        </Modal>
      </Modal>
    </>
  );
}

function press(name: string) {
  const control = screen.getByRole('button', { name });
  // A fired click does not move the focus as a real one can, and the tests expect it to return to
  // the button pressed here.
  control.focus();
  fireEvent.click(control);
}

const key = (name: string, more = {}) =>
  fireEvent.keyDown(document.activeElement ?? document.body, { key: name, ...more });
const titles = () => screen.queryAllByRole('heading').map((heading) => heading.textContent);
const focused = () => document.activeElement?.textContent;

test('Escape closes the newest dialog only, and the focus goes back the way it came', () => {
  render(<Page />);
  press('Edit');
  press('Gift');
  expect(titles()).toEqual(['Outer', 'Inner']);
  // While a word is being composed, Escape belongs to the input method, so both dialogs stay.
  key('Escape', { isComposing: true });
  expect(titles()).toEqual(['Outer', 'Inner']);
  key('Escape');
  expect([titles(), focused()]).toEqual([['Outer'], 'Gift']);
  key('Escape');
  // The opener is still on the page, so it wins over the element given as restoreFocusRef.
  expect([titles(), focused()]).toEqual([[], 'Edit']);
  // The stack is shared by the whole module; an entry left behind would outlive this test.
  expect(modalStack).toEqual([]);
});

test('when the opener has gone, the focus goes to the element named for that', () => {
  render(<Page />);
  press('Edit');
  // Takes the Edit button off the page while the dialog it opened is still showing.
  press('Remove');
  key('Escape');
  expect(focused()).toBe('List');
});

test('Tab stays among the controls of the dialog that can be used', () => {
  render(
    <Modal open onClose={() => {}} title="Settings">
      <div hidden>
        <button type="button">Hidden</button>
      </div>
      <button type="button">First</button>
      <button type="button">Last</button>
      <button type="button" disabled>
        Disabled
      </button>
      <button type="button" tabIndex={-1}>
        Out of the order
      </button>
    </Modal>,
  );
  // The dialog itself holds the focus at first, not one of its controls.
  expect(document.activeElement?.getAttribute('role')).toBe('dialog');
  // A fired Tab has no default action, so these moves are the dialog's own. Going back from the
  // start skips the disabled button and the one with tabIndex -1; going on from Last wraps to the
  // close button.
  key('Tab', { shiftKey: true });
  expect(focused()).toBe('Last');
  key('Tab');
  expect(focused()).toBe('✕');
  key('Tab', { shiftKey: true });
  expect(focused()).toBe('Last');
});
