/*
 * Checks that a badge standing for several entries stays until the last unread one is read,
 * against a hand-made store of marks.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { NewBadge, ReadMarksContext } from './NewBadge';

afterEach(cleanup);

test('the badge shows while any of its entries is unread', () => {
  const unread = new Set(['tool:bingo', 'tool:timer']);
  const listeners = new Set<() => void>();
  const marks = {
    isUnread: (id: string) => unread.has(id),
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  // The entry goes first and the listeners run after, because the badge reads `isUnread` again
  // when it is notified; `act` lets that drawing finish before the next check.
  const markRead = (id: string) =>
    act(() => {
      unread.delete(id);
      for (const listener of listeners) listener();
    });
  render(
    <ReadMarksContext value={marks}>
      <NewBadge entryId="tools" anyOf={['tool:poll', 'tool:bingo', 'tool:timer']} />
      <NewBadge entryId="tool:poll" />
    </ReadMarksContext>,
  );
  // `tool:poll` was never unread, so its own badge is missing from the start.
  const badges = () => screen.queryAllByRole('img').map((badge) => badge.dataset.catalogNew);
  expect(badges()).toEqual(['tools']);
  markRead('tool:bingo');
  expect(badges()).toEqual(['tools']);
  markRead('tool:timer');
  expect(badges()).toEqual([]);
});
