import { expect, test } from 'vitest';
import { TOOLS } from '../../catalogue/interactTools';
import { listedScoringGames } from '../../catalogue/scoringGames';
import { availableCatalog } from './newItems';

const idsOf = (...offer: Parameters<typeof availableCatalog>) =>
  availableCatalog(...offer).map(({ id }) => id);
const axesOf = (ids: readonly string[]) => [
  ...new Set(ids.filter((id) => id.startsWith('skin:')).map((id) => id.split(':')[1] ?? '')),
];

test('looks count as new only where their game or tool is on offer, and retired ones never', () => {
  expect(idsOf([], [])).toEqual([]);
  const all = idsOf(listedScoringGames(), TOOLS);
  expect(new Set(all).size).toBe(all.length);
  const games = listedScoringGames().map(({ id }) => `game:${id}`);
  expect(all.slice(0, games.length + 1)).toEqual([...games, `tool:${TOOLS[0]?.id}`]);
  expect(all).toContain('skin:board:jade_green');
  expect(all).not.toContain('skin:widget-grid:frost_crystal');
  expect(all).not.toContain('skin:widget-song:ticket_stub');

  const withoutWarmup = idsOf(
    listedScoringGames(),
    TOOLS.filter(({ id }) => id !== 'warmup'),
  );
  expect(axesOf(all).filter((axis) => !axesOf(withoutWarmup).includes(axis))).toEqual([
    'collector',
    'widget-warmup',
  ]);
  // The gauntlet is shown by the PK widget, and the team game is not on offer.
  expect(axesOf(all)).toContain('widget-pk');
  expect(axesOf(all)).not.toContain('widget-gauntlet');
  expect(axesOf(all)).not.toContain('widget-teams');
});
