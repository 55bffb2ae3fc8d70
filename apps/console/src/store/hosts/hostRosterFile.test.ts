/*
 * Checks that the roster text survives writing and reading, and that an import is all or nothing.
 * Export shortens and removes repeats, so its own output passes the strict reader, which refuses a
 * file as soon as one entry is lost.
 */
import { expect, test } from 'vitest';
import { exportHostRoster, hostRosterFileOf, parseHostRoster } from './hostRosterFile';

/**
 * The entries go in last, so a case can swap the head and keep the rest valid.
 */
const fileOf = (entries: unknown, head: object = { version: 1, kind: 'kelvo-host-roster' }) =>
  JSON.stringify({ ...head, entries });

test('what is written can be read back, whatever the room holds', () => {
  // The first nickname has 129 UTF-16 units; a plain cut at 128 would split the emoji, so 127
  // remain.
  const text = exportHostRoster([
    { handle: '@Ann', nickname: `${'n'.repeat(127)}😀`, signatureGiftId: 'rose' },
    { handle: 'bob', nickname: '' },
    { handle: 'ANN', nickname: 'the same account' },
  ]);
  expect(text.split('\n').slice(0, 5)).toEqual([
    '{',
    '  "version": 1,',
    '  "kind": "kelvo-host-roster",',
    '  "entries": [',
    '    {',
  ]);
  expect(parseHostRoster(text)).toEqual([
    { handle: 'ann', nickname: 'n'.repeat(127), signatureGiftId: 'rose' },
    { handle: 'bob', nickname: '', signatureGiftId: null },
  ]);
});

test('a host without a proper handle stays out of a file that is handed on', () => {
  const bad = { handle: 'ann-lee' };
  const { text, leftOut } = hostRosterFileOf([bad, { handle: 'bob' }]);
  expect(parseHostRoster(text)?.map(({ handle }) => handle)).toEqual(['bob']);
  expect(leftOut).toEqual([bad]);
});

test.each([
  ['no JSON', '{'],
  ['another version', fileOf([], { version: '1', kind: 'kelvo-host-roster' })],
  ['another kind', fileOf([], { version: 1, kind: 'kelvo-settings' })],
  ['101 hosts', fileOf(Array.from({ length: 101 }, (_, index) => ({ handle: `host${index}` })))],
  ['a host twice', fileOf([{ handle: 'ann' }, { handle: '@ANN' }])],
  ['a bad handle', fileOf([{ handle: 'ann' }, { handle: 'ann-lee' }])],
  ['a number as nickname', fileOf([{ handle: 'ann', nickname: 5 }])],
  ['a nickname that is too long', fileOf([{ handle: 'ann', nickname: 'n'.repeat(129) }])],
])('a file with %s is refused whole', (_fault, text) => {
  expect(parseHostRoster(text)).toBeUndefined();
});

test('an empty file is a roster without hosts', () => {
  // No entries is a valid roster, distinct from the undefined of a refused file.
  expect(parseHostRoster(fileOf([]))).toEqual([]);
});
