/*
 * Checks which name stands for a side when a gift record gives its label, a key or both, and that
 * the label stays where no host is known.
 */
import type { HostProfile, HostRosterEntry, PkScore } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { pkHostLabel, pkSideNameMap } from './pkSideNames';

/**
 * Side A has no roster entry and falls back to its handle; on side B the roster's 'Leo' beats the
 * profile's nickname.
 */
const profiles: HostProfile[] = [
  { slot: 'A', handle: '@@Mia.Live ' },
  { slot: 'B', handle: 'LEO', nickname: 'leo on TikTok' },
  { slot: 'C', handle: '', nickname: 'Somebody who has left' },
];
const entries: HostRosterEntry[] = [{ id: '1', handle: '@leo', nickname: ' Leo ' }];

function labelOf(
  label: string,
  key?: string,
  activeGame = 'pk_duel_giftbind',
  sides: PkScore['side'][] = ['A', 'B'],
) {
  // The leading space shows that labels are trimmed before they become keys.
  const scores = sides.map((side) => ({ side, score: 0, label: ` Team ${side}` }));
  return pkHostLabel(pkSideNameMap({ activeGame, scores, profiles, entries }), label, key);
}

test.each([
  ['Team A', undefined, '@mia.live'],
  [' Team B ', undefined, 'Leo'],
  ['', 'name:Team B', 'Leo'],
  ['', 'HOST:mia.live', '@mia.live'],
  ['Team A', 'name:Team C', '@mia.live'],
  ['Team A', 'host:ann', 'Team A'],
  ['Ann', undefined, 'Ann'],
])('"%s" with the key %s is shown as "%s"', (label, key, shown) => {
  expect(labelOf(label, key)).toBe(shown);
});

test('only in a battle of two are sides called by their hosts, and only where there is one', () => {
  expect(labelOf('Team A', undefined, 'pk_duel_3', ['A', 'B', 'C'])).toBe('Team A');
  expect(labelOf('Team A', undefined, 'audience_teams')).toBe('Team A');
  // C's handle is empty, so its leftover nickname must not appear.
  expect(labelOf('Team C', undefined, 'pk_duel_2p', ['A', 'C'])).toBe('Team C');
});
