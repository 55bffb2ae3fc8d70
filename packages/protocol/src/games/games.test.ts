import { expect, test } from 'vitest';
import {
  baseGameOf,
  gameIdForSides,
  isPkDuelGame,
  PK_SIDE_COUNT_OPTIONS,
  sidesOf,
  supportsInteractionVotes,
  supportsPkOfficialMatch,
  supportsSideJoin,
  usesPkWorkbench,
} from './games';

test('side count and game id belong together', () => {
  for (const sides of PK_SIDE_COUNT_OPTIONS) expect(sidesOf(gameIdForSides(sides))).toBe(sides);
  expect(gameIdForSides(1)).toBe('pk_duel_giftbind');
});

test('a side count that no duel has counts as two', () => {
  for (const id of [
    'pk_duel_99999999',
    'pk_duel_9',
    'pk_duel_1',
    'pk_duel_2p',
    'pk_duel_3x',
    'cheer_grid',
    null,
  ])
    expect(sidesOf(id), String(id)).toBe(2);
  for (const sides of [99_999_999, 9, 3.5, Number.NaN])
    expect(gameIdForSides(sides)).toBe('pk_duel_giftbind');
});

test.each([
  // id, duel, PK workbench, side join, interaction votes, official match
  ['pk_duel_giftbind', true, true, true, true, true],
  ['pk_duel_5', true, true, true, true, false],
  ['pk_duel', false, true, false, false, false],
  ['audience_teams', false, true, false, false, false],
  ['arena_gauntlet', false, false, true, true, false],
  ['cheer_grid', false, false, false, true, false],
])('%s: rules of its family', (id, ...expected) => {
  const rules = [
    isPkDuelGame,
    usesPkWorkbench,
    supportsSideJoin,
    supportsInteractionVotes,
    supportsPkOfficialMatch,
  ];
  expect(rules.map((rule) => rule(id))).toEqual(expected);
  expect(baseGameOf(id)).toBe(id.startsWith('pk_duel') ? 'pk_duel_giftbind' : id);
});
