/*
 * Runs the store of seen catalogue entries against local storage, or against a stub where a write
 * must fail. A test puts a stored record in place, calls init with a catalogue, marks entries and
 * awaits flushed before it looks at the writes, because these are queued behind one another. Marks
 * made before init and inits that overlap are part of what is checked.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type CatalogReadState, catalogEntry, createCatalogReadStore, defaultStorage } from './catalogRead';

const KEY = 'app.catalogRead.v1';
const catalog = [catalogEntry('game:a'), catalogEntry('tool:b')];

/** The page's local storage, with a list of what was written. */
function open(stored?: unknown) {
  if (stored !== undefined) localStorage.setItem(KEY, JSON.stringify(stored));
  const written: CatalogReadState['read'][] = [];
  const store = createCatalogReadStore({
    read: defaultStorage.read,
    async write(state) {
      written.push(state.read);
      await defaultStorage.write(state);
    },
  });
  return { store, written };
}

beforeEach(() => localStorage.clear());

test('on a fresh machine everything counts as seen; what comes later is new until it is opened', async () => {
  const first = open();
  // Made before any record is loaded, this mark is only held back. The load then takes the whole
  // catalogue as seen, so the mark changes nothing and one write remains, even though init is
  // called twice.
  first.store.markRead('game:a');
  await Promise.all([first.store.init(catalog), first.store.init(catalog)]);
  expect(catalog.filter(({ id }) => first.store.isUnread(id))).toEqual([]);
  await first.store.flushed();
  expect(first.written).toEqual([{ 'game:a': 1, 'tool:b': 1 }]);

  const { store, written } = open();
  // Revision 2 is above the stored 1, so the entry is new again. The id "constructor" would find
  // an inherited member if the lookup were not limited to own properties.
  await store.init([{ id: 'game:a', revision: 2 }, catalogEntry('tool:b'), catalogEntry('constructor')]);
  expect(['game:a', 'tool:b', 'constructor', 'game:gone'].map(store.isUnread)).toEqual([
    true,
    false,
    true,
    false,
  ]);
  // Only the first mark writes: the second finds the entry seen, and the third is not in the
  // catalogue.
  for (const id of ['game:a', 'game:a', 'game:gone']) store.markRead(id);
  expect(store.isUnread('game:a')).toBe(false);
  await store.flushed();
  expect(written).toEqual([{ 'game:a': 2, 'tool:b': 1 }]);
});

test('what was opened before the record was read is marked afterwards', async () => {
  // Zero, a fraction and a text are no revisions and get dropped; "old" is kept although the
  // catalogue lacks it.
  const { store, written } = open({
    schema: 1,
    read: { 'tool:b': 1, zero: 0, half: 1.5, text: '1', old: 3 },
  });
  store.markRead('game:a');
  await store.init(catalog);
  expect(store.isUnread('game:a')).toBe(false);
  await store.flushed();
  expect(written).toEqual([{ 'tool:b': 1, old: 3, 'game:a': 1 }]);
});

test('a later catalogue redraws the badges and writes nothing', async () => {
  const { store, written } = open({ schema: 1, read: {} });
  await store.init([]);
  const listener = vi.fn();
  const before = store.snapshot();
  const unsubscribe = store.subscribe(listener);
  await store.init(catalog);
  expect(store.isUnread('game:a')).toBe(true);
  expect(store.snapshot()).not.toBe(before);
  expect(listener).toHaveBeenCalledTimes(1);
  unsubscribe();
  store.markRead('game:a');
  expect(listener).toHaveBeenCalledTimes(1);
  await store.flushed();
  expect(written).toEqual([{ 'game:a': 1 }]);
});

test.each(['{"schema":2,"read":{}}', '{"schema":1,"read":[]}', 'not JSON'])(
  'an unreadable record, %s, shows no badge and stays as it is until a later start reads one',
  async (text) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    localStorage.setItem(KEY, text);
    const { store } = open();
    await store.init(catalog);
    store.markRead('game:a');
    await store.flushed();
    expect(store.isUnread('tool:b')).toBe(false);
    expect(localStorage.getItem(KEY)).toBe(text);

    // The failed load has left no state behind, so this init reads again and then applies the held
    // mark of game:a.
    localStorage.setItem(KEY, '{"schema":1,"read":{}}');
    await store.init(catalog);
    expect([store.isUnread('game:a'), store.isUnread('tool:b')]).toEqual([false, true]);
  },
);

test('a failed write does not hold up the next one', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Each write carries the full record, so the second one also saves the mark that the first one
  // lost.
  const write = vi.fn().mockRejectedValueOnce(new Error('full')).mockResolvedValue(undefined);
  const store = createCatalogReadStore({ read: async () => ({ schema: 1, read: {} }), write });
  await store.init(catalog);
  for (const { id } of catalog) store.markRead(id);
  await store.flushed();
  expect(write).toHaveBeenLastCalledWith({ schema: 1, read: { 'game:a': 1, 'tool:b': 1 } });
});
