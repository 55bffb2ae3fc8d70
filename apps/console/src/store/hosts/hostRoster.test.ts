import type { HostProfile, HostRosterEntry } from '@kelvo/protocol';
import { emptyRoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import {
  fill,
  findDuplicateEntry,
  isSignatureGiftTransferDeferred,
  parseHandleInput,
  reorderIds,
  selectableEntries,
  slotAssignments,
} from './hostRoster';
import { planBulkAdd } from './hostRosterBulk';

const host = (handle: string): HostRosterEntry => ({ id: `id-${handle}`, handle });

test.each([
  [' @@Ann_Lee.99 ', 'ann_lee.99'],
  ['https://www.tiktok.com/@Ann/live?lang=en', 'ann'],
  ['M.TikTok.com/@ann#top', 'ann'],
  ['a'.repeat(64), 'a'.repeat(64)],
  ['a'.repeat(65), undefined],
  ['https://vm.tiktok.com/ZMabc/', undefined],
  ['https://tiktok.com.example.org/@ann', undefined],
  ['https://nottiktok.com/@ann', undefined],
  ['ann lee', undefined],
  ['@', undefined],
])('%s names the handle %s', (typed, handle) => {
  expect(parseHandleInput(typed)).toBe(handle);
});

test('a pasted list is split into hosts to add and lines to skip', () => {
  const long = `${'x'.repeat(79)}😀`;
  const plan = planBulkAdd(['@New', '', 'KNOWN ', long, 'new', 'second'].join('\r\n'), [host('@Known')]);
  expect(plan.toAdd).toEqual(['new', 'second']);
  expect(plan.lines).toHaveLength(6);
  expect(plan.skipped).toEqual([
    { line: 3, input: 'KNOWN', handle: 'known', reason: 'duplicate' },
    // An emoji is not cut in half.
    { line: 4, input: 'x'.repeat(79), reason: 'invalid' },
    { line: 5, input: 'new', handle: 'new', reason: 'duplicateInBatch' },
  ]);

  const full = planBulkAdd('a\nb\nc\nb', [host('known')], 2);
  expect(full.toAdd).toEqual(['a']);
  expect(full.skipped.map(({ reason }) => reason)).toEqual(['full', 'full', 'duplicateInBatch']);
});

test('hosts move within the roster and are found by any writing of their handle', () => {
  const entries = ['ann', '@Bob', 'cid'].map(host);
  expect(reorderIds(entries, 0, 1)).toEqual(['id-@Bob', 'id-ann', 'id-cid']);
  expect(reorderIds(entries, 0, -1)).toBeUndefined();
  expect(reorderIds(entries, 2, 1)).toBeUndefined();
  expect(findDuplicateEntry(entries, '@BOB')).toBe(entries[1]);
  expect(findDuplicateEntry(entries, 'bob', 'id-@Bob')).toBeUndefined();
  expect(findDuplicateEntry([host('')], '@')).toBeUndefined();
});

test('a host can stand on one side only', () => {
  const entries = ['ann', 'bob', 'cid'].map(host);
  const profiles: HostProfile[] = [
    { slot: 'A', handle: '@Ann' },
    { slot: 'B', handle: '' },
    { slot: 'C', handle: 'guest' },
  ];
  expect(slotAssignments(['A', 'B', 'C', 'D'], profiles, entries)).toEqual([
    { slot: 'A', profile: profiles[0], entry: entries[0] },
    { slot: 'B' },
    { slot: 'C', profile: profiles[2] },
    { slot: 'D' },
  ]);
  expect(selectableEntries(entries, profiles, 'A')).toEqual(entries);
  expect(selectableEntries(entries, profiles, 'B')).toEqual(entries.slice(1));
});

test('names are put into a transfer text as they are', () => {
  const names = { gift: '$& rose', from: '{to}', to: 'Bob' };
  expect(fill('{gift}: {from} → {to}, {gift}', names)).toBe('$& rose: {to} → Bob, $& rose');
});

test('a gift changes hands after the round that has bound it', () => {
  const room = { ...emptyRoomState('demo'), giftBindings: { rose: 'A' as const } };
  const during = { ...room, pk: { ...room.pk, phase: 'paused' as const } };
  expect(isSignatureGiftTransferDeferred(during, 'rose')).toBe(true);
  expect(isSignatureGiftTransferDeferred(during, 'toString')).toBe(false);
  expect(isSignatureGiftTransferDeferred({ ...during, activeGame: 'cheer_grid' }, 'rose')).toBe(false);
  expect(isSignatureGiftTransferDeferred(room, 'rose')).toBe(false);
});
