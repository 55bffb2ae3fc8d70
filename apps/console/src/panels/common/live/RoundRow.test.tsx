/*
 * Checks where `RoundRow` puts the focus when its `next` button vanishes and another one comes,
 * using one mounted row because it remembers the lost focus between renders.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { RoundRow } from './RoundRow';

test('when the time runs out the focus waits in the row, and goes on to the next round', () => {
  const { rerender } = render(<RoundRow next={<button type="button">Pause</button>} />);
  screen.getByRole('button').focus();
  rerender(<RoundRow next={null} />);
  expect(document.activeElement?.matches('[tabindex="-1"]')).toBe(true);
  rerender(<RoundRow next={<button type="button">Start again</button>} />);
  expect(document.activeElement).toBe(screen.getByRole('button'));

  // Who looks elsewhere is left alone.
  screen.getByRole('button').blur();
  // The blur has cleared that memory, so losing this button must not pull the focus back.
  rerender(<RoundRow next={null} />);
  expect(document.activeElement).toBe(document.body);
});
