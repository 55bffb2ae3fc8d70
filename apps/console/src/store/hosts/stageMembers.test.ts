/*
 * Tests how typed names, stage ids and stored references lead back to roster entries. The first
 * test pins ids to literal hashes, since ids made before a change of the hashing would no longer
 * match. The others look things up in tiny rosters, where entry() takes the id as the handle
 * unless the test gives another.
 */
import type { HostRosterEntry } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { type ParticipantReference, resolveRosterEntry } from './rosterLinks';
import {
  hash8,
  isTypedNameQueued,
  rosterEntryForTypedName,
  rosterMemberIdForEntry,
  rosterMemberIdForName,
} from './stageMembers';

const entry = (id: string, fields: Partial<HostRosterEntry> = {}): HostRosterEntry => ({
  id,
  handle: id,
  ...fields,
});

test('a member has the same id wherever it is added', () => {
  expect(hash8('')).toBe('811c9dc5');
  expect(rosterMemberIdForEntry(entry('e', { handle: '@ABC' }))).toBe('447735b9');
  expect(rosterMemberIdForName(' abc ')).toBe('0eb7508f');
  expect(rosterMemberIdForEntry(entry('e', { handle: '' }))).toBe(hash8('n:'));
});

test('a typed text means the host of that name, then the host of that handle', () => {
  // 'Alice' fits the first entry by handle and the second by name. The name wins, because the
  // whole roster is searched by name before handles are tried.
  const roster = [entry('1', { handle: 'alice' }), entry('2', { handle: 'bob', nickname: 'Alice' })];
  const idOf = (typed: string) => rosterEntryForTypedName(typed, roster)?.id;
  expect(['Alice', 'alice', ' @@Bob ', 'bo', '@', ' '].map(idOf)).toEqual([
    '2',
    '1',
    '2',
    undefined,
    undefined,
    undefined,
  ]);
  // A guest typed under the host's name is the host.
  const ids = new Set([rosterMemberIdForName('Alice')]);
  // The set holds just the hash of the typed name Alice. 'bob' finds the second entry, whose name
  // gives that hash; 'alice' finds the first, which does not.
  expect(['bob', 'Alice', 'alice', 'Cid', ''].map((typed) => isTypedNameQueued(typed, roster, ids))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

// The last column is the id of the linked entry, or else the kind of match. User id 7 belongs to
// ann and cid, which ends the search as ambiguous before the handle ann is tried.
test.each<[string, ParticipantReference, string]>([
  ['the entry is there', { hostId: 'bob', handle: 'ann' }, 'bob'],
  ['the entry was made anew', { hostId: 'gone', handle: '@BOB' }, 'bob'],
  ['only the id on stage is known', { stageId: rosterMemberIdForEntry(entry('ann')).toUpperCase() }, 'ann'],
  ['a name is one of its names', { name: '@Bobby' }, 'bob'],
  ['two hosts have the name', { name: 'Twin' }, 'ambiguous'],
  ['two hosts have the user id', { tiktokUserId: '7', handle: 'ann' }, 'ambiguous'],
  ['a handle leads nowhere, and the name does not count', { handle: 'who', name: 'Bobby' }, 'missing'],
])('a participant is linked when %s', (_case, reference, expected) => {
  const roster = [
    entry('ann', { nickname: 'Twin', tiktokUserId: '7' }),
    entry('bob', { resolvedNickname: 'Bobby' }),
    entry('cid', { nickname: 'Twin', tiktokUserId: '7' }),
  ];
  const match = resolveRosterEntry(roster, reference);
  expect(match.kind === 'linked' ? match.entry.id : match.kind).toBe(expected);
});
