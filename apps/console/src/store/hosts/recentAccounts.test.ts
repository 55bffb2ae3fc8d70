/*
 * Tests the remembered accounts at two depths: the first test calls the pure list changes
 * directly, the others drive a whole list over a fake disk. listOver hands out the disk, its
 * storage and the list built on them, so a test can see what was written or swap a storage method
 * halfway. Swapping works because the list looks up the methods on the storage object at the time
 * of the call.
 */
import { expect, test, vi } from 'vitest';
import {
  type AccountListStorage,
  createRecentAccountList,
  type RecentAccounts,
  refreshRecentAccountProfile,
  upsertRecentAccount,
} from './recentAccounts';

const handles = (list: RecentAccounts) => list.map(({ handle }) => handle);

test('an account moves to the front and keeps what the new profile does not tell', () => {
  const first = upsertRecentAccount([], ' @Foo ', 1, { nickname: 'Foo!', avatarUrl: 'a.png' });
  const both = upsertRecentAccount(first, 'bar', 2);
  const again = upsertRecentAccount(both, 'foo', 3, { nickname: null, avatarUrl: 'b.png' });
  expect(again).toEqual([
    { handle: 'foo', lastConnectedAt: 3, nickname: 'Foo!', avatarUrl: 'b.png' },
    { handle: 'bar', lastConnectedAt: 2 },
  ]);
  for (const noHandle of ['@@foo', 'https://www.tiktok.com/@foo', 'a b', '@']) {
    // toBe asks for the very same array: the store skips the disk write when a change hands back
    // the list it was given.
    expect(upsertRecentAccount(both, noHandle, 4)).toBe(both);
  }
  // An empty nickname is not nullish, so it replaces 'Foo!', yet a refresh treats it as missing
  // and fills it.
  const nameless = upsertRecentAccount(again, 'foo', 5, { nickname: '' });
  expect(refreshRecentAccountProfile(nameless, 'foo', { nickname: 'Foo' })[0]).toMatchObject({
    nickname: 'Foo',
  });
  expect(refreshRecentAccountProfile(again, 'foo', { nickname: 'Other' })).toEqual(again);
});

/** A list of at most four accounts over a disk that the test can read and break. */
function listOver(stored: unknown) {
  const disk = { stored };
  const storage: AccountListStorage = {
    read: async () => disk.stored,
    write: async (list) => {
      disk.stored = list;
    },
    clear: async () => {
      disk.stored = [];
    },
  };
  return { disk, storage, list: createRecentAccountList(storage, 4, () => 9) };
}

test('changes made at the same moment all last, the oldest accounts fall off, and damaged records are left out', async () => {
  const { disk, list } = listOver([{ handle: 'old', lastConnectedAt: 1 }, null, 'text']);
  await Promise.all([
    list.record('a'),
    list.recordMany([
      { handle: 'b', profile: {} },
      { handle: 'c', profile: {} },
    ]),
    list.record('d'),
  ]);
  // Turns run in the order of the calls. recordMany adds c and then b, so d makes five with old
  // last, and the limit of four cuts old off.
  expect(handles(disk.stored as RecentAccounts)).toEqual(['d', 'b', 'c', 'a']);
  expect(list.shown.getState()).toEqual(disk.stored);
});

test('a list that could not be read is not replaced, and one that could not be cleared is reported', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const old = [{ handle: 'old', lastConnectedAt: 1 }];
  const { disk, storage, list } = listOver(old);
  const { read } = storage;
  storage.read = () => Promise.reject(new Error('locked'));
  expect(await list.record('a')).toBe(false);
  expect(handles(list.shown.getState())).toEqual(['a']);
  expect(disk.stored).toBe(old);

  storage.read = read;
  await list.load();
  expect(list.shown.getState()).toEqual(old);
  storage.clear = () => Promise.reject(new Error('disk full'));
  expect(await list.clear()).toBe(false);
  expect(list.shown.getState()).toEqual([]);
});
