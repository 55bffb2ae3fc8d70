import { expect, test } from 'vitest';
import { compareVersions, isBelowMinimum, isVersionBelow } from './versions';

test('versions in rising order are each below all that follow', () => {
  const rising = [
    '1.9.9',
    '1.10.0-beta',
    '1.10.0',
    '2.0.0-1',
    '2.0.0-9007199254740993',
    '2.0.0-9007199254740994',
    '2.0.0-alpha',
    '2.0.0-beta',
    '2.0.0-beta.1',
    '2.0.0-rc.1',
    '2.0.0-rc.1.1',
    '2.0.0-rc.2',
    '2.0.0-rc.10',
    '2.0.0',
  ];
  const shuffled = [...rising].reverse().sort((a, b) => (isVersionBelow(a, b) ? -1 : 1));
  expect(shuffled).toEqual(rising);
});

test.each([
  ['1.2.3+7', '1.2.3'],
  ['1.2', '1.2.0'],
  ['1.2.3-beta+7', '1.2.3-beta+8'],
])('neither of %s and %s is below the other', (a, b) => {
  expect([isVersionBelow(a, b), isVersionBelow(b, a)]).toEqual([false, false]);
});

test('what is no number counts as 0', () => {
  expect(compareVersions('1.x.3', '1.0.3')).toBe(0);
  expect(compareVersions('1.2.3beta', '1.2.2')).toBeGreaterThan(0);
});

test.each([
  ['4.1.9', '4.2.0', true],
  ['4.2.0-beta.1', '4.2.0', false],
  ['4.2.0', '4.2.0', false],
  ['4.1.9', '5.0', false],
  ['4.1.9', '5.0.0.0', false],
  ['4.1.9', '5.0.0-beta', false],
  ['4.1.9', 5, false],
  ['4.1.9', undefined, false],
])('version %s under a minimum of %s', (current, minimumSupportedVersion, isBelow) => {
  expect(isBelowMinimum(current, { minimumSupportedVersion })).toBe(isBelow);
  expect(isBelowMinimum(current, null)).toBe(false);
});
