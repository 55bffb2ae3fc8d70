/*
 * Checks which events outside an open box's owner call for its dismissal.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { useDismissal } from './dismissal';

/**
 * `isOpen` is fixed to true, so a dismissal does not end the watching.
 */
function Box({ onDismiss }: { onDismiss: () => void }) {
  const owner = useRef<HTMLDivElement>(null);
  useDismissal(true, owner, onDismiss);
  return (
    <>
      <div ref={owner}>
        <button type="button">Inside</button>
      </div>
      <button type="button">Outside</button>
    </>
  );
}

test('an open box closes when the focus, a press or Escape leaves it, and not before', () => {
  const dismiss = vi.fn();
  render(<Box onDismiss={dismiss} />);
  const inside = screen.getByText('Inside');
  const outside = screen.getByText('Outside');
  act(() => inside.focus());
  // Focus and press are fired separately, because `fireEvent.mouseDown` moves no focus.
  fireEvent.mouseDown(inside);
  expect(dismiss).not.toHaveBeenCalled();
  act(() => outside.focus());
  fireEvent.mouseDown(outside);
  fireEvent.keyDown(outside, { key: 'Escape' });
  // One call each for `focusin`, `mousedown` and Escape.
  expect(dismiss).toHaveBeenCalledTimes(3);
});
