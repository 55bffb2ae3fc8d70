/*
 * Runs host records against an in-memory disk and the page's real localStorage, with fake timers
 * standing in for the pause between writes. Each test opens records, changes them and compares
 * what the disk and the page hold. The disk object is changed in place, so it can be handed to a
 * second opening to act out a restart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { StoreReadResult } from '../../common/records';
import { openHostRecords } from './hostRecords';

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

const KEYS = ['roster', 'settings'];

/** Records over a host with this disk, of which some keys can't be read. */
async function openOver(disk: Record<string, unknown>, broken: string[] = []) {
  // An object rather than a plain flag, so that a test can fill and free the disk after opening.
  const machine = { isFull: false };
  const writes: unknown[] = [];
  const onFailure = vi.fn();
  const store = {
    async read(key: string): Promise<StoreReadResult> {
      if (broken.includes(key)) throw new Error('unreadable');
      return key in disk ? { found: true, value: disk[key] } : { found: false };
    },
    // Nothing is awaited in here, so the disk has changed by the time the call returns. That lets
    // tests look right after `flush()`.
    async set(key: string, value: unknown) {
      if (machine.isFull) throw new Error('disk full');
      writes.push(value);
      disk[key] = value;
    },
  };
  return {
    records: await openHostRecords(KEYS, store, localStorage, onFailure),
    machine,
    disk,
    writes,
    onFailure,
  };
}

test('a change is on disk at once, and what follows closely a moment later', async () => {
  const { records, disk, writes } = await openOver({ roster: 'old' });
  expect(records.getItem('roster')).toBe('old');
  for (let value = 0; value < 100; value += 1) {
    records.setItem('roster', String(value));
    await vi.advanceTimersByTimeAsync(20);
  }
  // The changes span 100 × 20 = 2000 ms and writes come about every 500 ms, so around five reach
  // the disk instead of a hundred.
  expect([writes[0], Number(disk.roster) > 50, writes.length < 10]).toEqual(['0', true, true]);
  records.flush();
  expect(disk.roster).toBe('99');

  records.removeItem('roster');
  await vi.advanceTimersByTimeAsync(1000);
  expect([records.getItem('roster'), disk.roster]).toEqual([null, null]);
});

test('a change that the host could not write is written when the page closes', async () => {
  const { records, machine, disk, onFailure } = await openOver({});
  machine.isFull = true;
  records.setItem('roster', 'mine');
  // The failed write is not retried by itself: the save loop ends after its pause, and the record
  // only remembers the failure for `flush()`.
  await vi.advanceTimersByTimeAsync(1000);
  machine.isFull = false;
  records.flush();
  expect([disk, onFailure.mock.calls.length]).toEqual([{ roster: 'mine' }, 1]);
});

test('records of an earlier version move to the host once; what it cannot read stays with the page', async () => {
  for (const key of KEYS) localStorage.setItem(key, `page's ${key}`);
  // A failed read leaves `settings` without a host record, so its reads and writes go to the page,
  // as they do for `theme`, which is not among the keys.
  const { records, disk } = await openOver({}, ['settings']);
  expect(KEYS.map((key) => records.getItem(key))).toEqual(["page's roster", "page's settings"]);
  records.setItem('settings', 'new');
  records.setItem('theme', 'dark');
  expect([disk, localStorage.getItem('settings'), localStorage.getItem('theme')]).toEqual([
    { roster: "page's roster" },
    'new',
    'dark',
  ]);
  records.removeItem('roster');
  await vi.advanceTimersByTimeAsync(1000);
  // Removal stores null, which the host still reports as found. Were the key missing instead, the
  // page's old copy, which the move left in place, would be taken over again.
  expect((await openOver(disk)).records.getItem('roster')).toBeNull();
});
