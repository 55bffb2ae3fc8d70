/*
 * Checks the order in which pkSideDisplayName picks a name: the trimmed nickname, then the handle
 * if its lookup failed, then the fallback.
 */
import { expect, test } from 'vitest';
import { pkSideDisplayName } from './hosts';

test.each([
  ['nickname', { nickname: ' Mia ', handle: 'mia', status: 'ok' }, 'Mia'],
  ['handle of a failed lookup', { nickname: ' ', handle: ' @@mia', status: 'error' }, 'mia'],
  ['fallback without nickname', { nickname: '', handle: 'mia', status: 'ok' }, 'Team B'],
  ['fallback while the lookup runs', { handle: 'mia', status: 'loading' }, 'Team B'],
  ['fallback for a blank handle', { handle: '@ ', status: 'error' }, 'Team B'],
] as const)('a side shows the %s', (_case, profile, name) => {
  // Slot A comes first with a nickname of its own, so a search that ignored the slot would show
  // Other.
  const profiles = [
    { slot: 'A', handle: 'other', nickname: 'Other' } as const,
    { slot: 'B', ...profile } as const,
  ];
  expect(pkSideDisplayName(profiles, 'B', 'Team B')).toBe(name);
  expect(pkSideDisplayName(profiles, 'C', 'Team C')).toBe('Team C');
});
