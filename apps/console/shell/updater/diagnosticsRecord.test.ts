/*
 * Feeds the pure functions of the diagnostics record with small made-up times and damaged input,
 * and compares the records they return. No clock and no file takes part, since each time is handed
 * in as a number. The cases cover what is merged or cut off on appending, what survives reading,
 * and how a pending installation is judged at a start.
 */
import { expect, test } from 'vitest';
import type { UpdateDiagEntry } from '../../common/records';
import {
  appendUpdateDiagEntry,
  emptyUpdateDiagRecord,
  evaluatePendingInstall,
  parseUpdateDiagRecord,
} from './diagnosticsRecord';

const check = (at: number): UpdateDiagEntry => ({ at, kind: 'check' });
const times = ({ entries }: { entries: UpdateDiagEntry[] }) => entries.map(({ at }) => at);

test('a repetition within five seconds is not noted, and only the last thirty entries stay', () => {
  // 14_999 comes 4999 ms after 10_000 and is dropped. 15_000 is measured from 10_000, the last one
  // kept, so it stays, as does 14_000, which lies before its predecessor. 14_001 stays for its
  // version.
  const steps: UpdateDiagEntry[] = [
    check(10_000),
    check(14_999),
    check(15_000),
    check(14_000),
    { at: 14_001, kind: 'check', version: '1.0' },
  ];
  const record = steps.reduce(appendUpdateDiagEntry, emptyUpdateDiagRecord());
  expect(times(record)).toEqual([10_000, 15_000, 14_000, 14_001]);

  // Steps of exactly 5000 ms keep them all from counting as repetitions, so only the limit drops
  // the first.
  const many = Array.from({ length: 31 }, (_, index) => check(index * 5000));
  expect(times(many.reduce(appendUpdateDiagEntry, emptyUpdateDiagRecord()))).toEqual(
    times({ entries: many.slice(1) }),
  );
  expect(times(parseUpdateDiagRecord({ entries: many }))).toEqual(times({ entries: many.slice(1) }));
});

test('a damaged record loses only its damaged parts', () => {
  const read = parseUpdateDiagRecord({
    entries: [
      null,
      { at: '1', kind: 'check' },
      { at: 2, kind: 'unknown' },
      { at: 3, kind: 'error', stage: 'check', message: ' a\n b ', version: '1 0', more: true },
      { at: 4, kind: 'error', stage: 'elsewhere', message: 5, version: '1.0-b+2' },
    ],
    pendingInstall: 'x'.repeat(33),
    lastCheck: { at: 5, result: 'available', version: '' },
  });
  expect(read).toEqual({
    entries: [
      { at: 3, kind: 'error', stage: 'check', message: 'a b' },
      { at: 4, kind: 'error', version: '1.0-b+2' },
    ],
    pendingInstall: null,
    lastCheck: { at: 5, result: 'available' },
  });
  for (const nothing of [null, [], 'text', { entries: {}, lastCheck: { at: 1, result: 'maybe' } }]) {
    expect(parseUpdateDiagRecord(nothing)).toEqual(emptyUpdateDiagRecord());
  }
});

test.each([
  ['2.0.0-beta.2', '2.0.0', 'install-not-applied', '2.0.0'],
  ['2.0.0', '2.0.0', 'install-applied', null],
  ['2.1.0', '2.0.0', 'install-applied', null],
])('version %s runs where %s was to be installed', (current, pendingInstall, kind, left) => {
  const { record, notAppliedTarget } = evaluatePendingInstall(
    { ...emptyUpdateDiagRecord(), pendingInstall },
    current,
    7,
  );
  // The note names the version that was awaited, even where 2.1.0 is running.
  expect(record.entries).toMatchObject([{ at: 7, kind, version: '2.0.0' }]);
  expect([record.pendingInstall, notAppliedTarget]).toEqual([left, left]);
});
