/*
 * Tests the small records kept in localStorage, and the parsing of typed names for the lucky fans
 * tool. Loading must turn damaged text into an empty answer, and saving must survive a storage
 * that throws. The storage is emptied before each test, so none sees what another left.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { parseLuckyFansNames } from '../tools/luckyFansNames';
import {
  loadHwCheck,
  loadLuckyFansExclusions,
  loadWarmupDurations,
  saveHwCheck,
  saveLuckyFansExclusions,
  saveWarmupDurations,
} from './localRecords';

beforeEach(() => localStorage.clear());

test('records of other versions and damaged ones count as none', () => {
  for (const damaged of ['{', '[]', '{"level":"lean","checkedAt":1}']) {
    localStorage.setItem('kelvo.hwCheck', damaged);
    localStorage.setItem('kelvo.luckyFans.excludedNames', damaged);
    localStorage.setItem('kelvo.warmupDurations', damaged);
    expect(loadHwCheck()).toBeNull();
    expect(loadWarmupDurations()).toEqual({});
  }
  // Stands outside the loop because '[]' is a valid, empty list of exclusions. What is stored by
  // now is the last damaged text, an object.
  expect(loadLuckyFansExclusions()).toBeNull();
  // Fields are judged one by one: the negative number, the 90,000,000 and the text are dropped,
  // and the comment's duration stays.
  localStorage.setItem('kelvo.warmupDurations', '{"comment":600000,"like":-1,"gift":90000000,"follow":"1"}');
  expect(loadWarmupDurations()).toEqual({ comment: 600000 });
});

test('records outlive the page, and none fails where nothing can be stored', () => {
  const result = { level: 'lean', checkedAt: 1, machineKey: '?|?|?|?' } as Parameters<typeof saveHwCheck>[0];
  saveHwCheck(result);
  // Zero is a duration and comes back, whereas an undefined field leaves no trace.
  saveWarmupDurations({ gift: 0, like: undefined });
  saveLuckyFansExclusions([]);
  expect([loadHwCheck(), loadWarmupDurations(), loadLuckyFansExclusions()]).toEqual([
    result,
    { gift: 0 },
    [],
  ]);
  saveHwCheck(null);
  expect(loadHwCheck()).toBeNull();

  vi.spyOn(console, 'warn').mockReturnValue();
  const refuse = () => {
    throw new Error('no storage');
  };
  // Handed in as the storage, so an error that escaped from a save or load would fail the test.
  const broken = { getItem: refuse, setItem: refuse, removeItem: refuse };
  saveHwCheck(null, broken);
  saveWarmupDurations({}, broken);
  expect(loadHwCheck(broken)).toBeNull();
});

// Imported names are matched by whole lines and may repeat: three lines of x with two imported
// give two, but with none imported just one.
test.each([
  ['x, y，x、 z;;y\u3000；\ufeff', undefined, ['x', 'y', 'z']],
  ['x\nx\r\nx', ['x', 'x'], ['x', 'x']],
  ['x\nx\nx', ['y'], ['x']],
  // A nickname from a board may hold the marks that divide a typed list.
  [' Ann, Bob \nCid, Dee', ['Ann, Bob'], ['Ann, Bob', 'Cid', 'Dee']],
])('%j with imported %j gives the names %j', (text, imported, names) => {
  expect(parseLuckyFansNames(text, imported)).toEqual(names);
});
