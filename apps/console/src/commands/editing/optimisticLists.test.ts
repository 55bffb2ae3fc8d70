import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createOptimisticLists, OPTIMISTIC_TTL_MS } from './optimisticLists';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('quick edits build on each other while the room answers late', () => {
  const lists = createOptimisticLists();
  let server: readonly string[] = ['host'];
  const edit = (change: (list: readonly string[]) => string[]) => {
    const next = change(lists.read('queue', server));
    lists.write('queue', server, next);
    setTimeout(() => {
      server = next;
    }, 300);
  };

  edit((list) => [...list, 'Ann']);
  vi.advanceTimersByTime(100);
  edit((list) => [...list, 'Bob']);
  vi.advanceTimersByTime(100);
  edit((list) => list.filter((name) => name !== 'host'));
  vi.advanceTimersByTime(150);
  expect(server).toEqual(['host', 'Ann']);
  expect(lists.read('queue', server)).toEqual(['Ann', 'Bob']);
  edit((list) => [...list, 'Cid']);
  vi.advanceTimersByTime(300);
  expect(server).toEqual(['Ann', 'Bob', 'Cid']);
  expect(lists.read('queue', server)).toBe(server);
});

test('a pending list gives way to what the room decides, to a refusal and to time', () => {
  const lists = createOptimisticLists();
  const [old, first, second, foreign] = [['old'], ['first'], ['second'], ['foreign']];
  const send = () => {
    lists.write('queue', old, first);
    lists.write('queue', old, second);
  };

  send();
  expect(lists.read('queue', foreign)).toBe(foreign);
  expect(lists.read('queue', old)).toBe(old);

  send();
  lists.discard('queue');
  expect(lists.read('queue', old)).toBe(old);

  send();
  // The room skipped the first list.
  expect(lists.read('queue', second)).toBe(second);
  expect(lists.read('queue', first)).toBe(first);

  send();
  vi.advanceTimersByTime(OPTIMISTIC_TTL_MS);
  expect(lists.read('queue', old)).toEqual(second);
  expect(lists.read('other', old)).toBe(old);
  vi.advanceTimersByTime(1);
  expect(lists.read('queue', old)).toBe(old);
});
