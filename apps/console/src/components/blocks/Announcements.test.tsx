/*
 * Checks when useAnnounced hands a text to the live region, and that the region empties itself
 * again.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Announcements, useAnnounced } from './Announcements';

function Result({ text, at }: { text: string | undefined; at: number }) {
  useAnnounced(text, at);
  return null;
}

test('each new result is read out once, also when it is the same again; the one from before is not', () => {
  vi.useFakeTimers();
  const show = (text: string | undefined, at: number) => (
    <>
      <Announcements />
      <Result text={text} at={at} />
    </>
  );
  const { rerender } = render(show('Six', 1));
  const region = screen.getByRole('status');
  const readOut = () => [...region.children].map(({ textContent }) => textContent);
  expect(readOut()).toEqual([]);
  // Same text with a new occasion: read out. Nothing changed: silent. No text: silent, but
  // remembered. Then 'One' differs from undefined, so it is read although the occasion stays 3.
  for (const [text, at] of [
    ['Six', 2],
    ['Six', 2],
    [undefined, 3],
    ['One', 3],
  ] as const)
    rerender(show(text, at));
  expect(readOut()).toEqual(['Six', 'One']);
  act(() => vi.runAllTimers());
  expect(readOut()).toEqual([]);
  vi.useRealTimers();
});
