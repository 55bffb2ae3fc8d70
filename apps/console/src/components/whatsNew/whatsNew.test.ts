/*
 * Checks the rules that decide which release notes a streamer gets: how versions compare, how the
 * stored records change from one start to the next, and which releases fall in the range. The last
 * test loads the real notes and holds them against package.json, so it fails when a version is
 * raised without notes.
 */
import { expect, test } from 'vitest';
import { version } from '../../../package.json';
import { loadReleaseNotes } from '../../locales/releaseNotes';
import { compareReleaseVersions, resolveWhatsNewState, selectReleaseNotes } from './whatsNew';

// A missing part counts as zero, what follows a hyphen or plus is ignored, and parts compare as
// numbers, so 10 is above 9. Only the sign is checked, not the size of the difference.
test.each([
  ['4.2', '4.2.0', 0],
  ['4.2.18-beta.1', '4.2.18', 0],
  ['4.10.0', '4.9.9+build', 1],
  ['4.x.1', '4.9.1', 0],
])('%s against %s', (a, b, sign) => {
  expect(Math.sign(compareReleaseVersions(a, b))).toBe(sign);
});

const from = (start: string, inclusive = false) => ({ version: start, inclusive });

// Input order is last, current, pending, seen, range; the expected values are seen, pending,
// range. In the case of one more update, the range still starts at A, so the unread notes of B are
// not lost when C arrives.
test.each([
  ['a first install', [null, 'B', null, null, null], ['B', null, null]],
  ['the same version again', ['B', 'B', null, 'B', null], ['B', null, null]],
  ['an update', ['A', 'B', null, 'A', null], ['A', 'B', from('A')]],
  ['an update whose notes wait', ['B', 'B', 'B', 'A', from('A')], ['A', 'B', from('A')]],
  ['one more update meanwhile', ['B', 'C', 'B', 'A', from('A')], ['A', 'C', from('A')]],
  ['notes that an older console left waiting', ['A', 'B', 'A', null, null], ['A', 'B', from('A', true)]],
  ['a step back', ['B', 'A', 'B', 'B', from('A')], ['B', null, from('A')]],
  ['a range from before the last look', ['A', 'C', 'B', 'B', from('A')], ['B', 'C', from('B')]],
] as const)('%s', (_name, [last, current, pending, seen, range], expected) => {
  // Turns A, B and C into 4.9.0, 4.10.0 and 4.11.0. Compared as text, 4.10.0 would come before
  // 4.9.0, so the cases also catch a comparison that is not numeric.
  const numbered = <Value>(value: Value): Value =>
    JSON.parse(JSON.stringify(value).replace(/"([ABC])"/g, (_, name) => `"4.${'ABC'.indexOf(name) + 9}.0"`));
  const state = resolveWhatsNewState(
    ...(numbered([last, current, pending, seen, range]) as Parameters<typeof resolveWhatsNewState>),
  );
  expect([state.seen, state.pending, state.range]).toEqual(numbered(expected));
});

test('only releases that are new to the streamer are shown, the newest first', () => {
  // Deliberately out of order, and with 4.11.0 above the running 4.10.1: the result must be
  // sorted, and must leave out what is newer than the running version.
  const history = { '4.9.9': [], '4.10.1': [], '4.10.0': [], '4.11.0': [] };
  const versions = (inclusive: boolean) =>
    selectReleaseNotes(history, '4.10.1', from('4.9.9', inclusive)).map((release) => release.version);
  expect([versions(false), versions(true)]).toEqual([
    ['4.10.1', '4.10.0'],
    ['4.10.1', '4.10.0', '4.9.9'],
  ]);
});

test('this build has notes of its own, and every release is told in another language too', async () => {
  const [source, malay] = await Promise.all([loadReleaseNotes('zh-TW'), loadReleaseNotes('ms')]);
  expect(Object.keys(source)[0]).toBe(version);
  expect(malay[version]?.[0]).toContain('Konsol');
  // The oldest release has no Malay text of its own, yet it must still be listed.
  expect(Object.keys(malay)).toEqual(Object.keys(source));
});
