import { expect, test } from 'vitest';
import type { GiftRecord } from '../journal';
import { statisticsOf } from '../statistics';
import { playedEvening } from './evening';

const NOW = 1_700_000_000_000;
const evening = () => playedEvening({ now: () => NOW });

const diamondsOf = (rows: readonly { diamonds: number }[]) =>
  rows.reduce((sum, { diamonds }) => sum + diamonds, 0);

test('every diamond of the journal stands in the report, once', () => {
  const room = evening();
  const { gifts, rounds: played } = room.journal;
  const given = (fits: (gift: GiftRecord) => boolean) => diamondsOf(gifts.filter(fits).map(({ row }) => row));
  const whole = given(() => true);
  const { overview, rounds, monopolySummaries } = statisticsOf(room, NOW);
  const { hosts, otherHostDiamonds, roomWideDiamonds, unassignedDiamonds, timeline, totals } = overview;

  expect(gifts).toHaveLength(5000);
  expect(totals.diamonds).toBe(whole);
  expect(diamondsOf(timeline)).toBe(whole);
  expect(diamondsOf(hosts) + otherHostDiamonds + roomWideDiamonds + unassignedDiamonds).toBe(whole);
  expect(room.state.sessionRank?.entries[0]?.diamonds).toBe(
    Math.max(...[...room.journal.donors.keys()].map((id) => given(({ viewer }) => viewer.id === id))),
  );

  for (const { id, sides } of played) {
    for (const side of sides) {
      expect(side.diamonds).toBe(given(({ roundId, target }) => roundId === id && target === side.key));
    }
  }
  const inNoRow = given(
    ({ game, roundId, target }) => game === 'monopoly_board' || (roundId !== null && target === undefined),
  );
  expect(diamondsOf(rounds.flatMap(({ sides }) => sides)) + inNoRow).toBe(whole);
  expect(monopolySummaries).toHaveLength(1);
  const names = room.state.hostLibrary?.entries.map(({ nickname }) => nickname) ?? [];
  expect(new Set(hosts.map(({ label }) => label)).size).toBe(hosts.length);
  expect(names).toEqual(expect.arrayContaining(hosts.map(({ label }) => label)));
  // All of them are in the roster by now.
  expect(room.state.hostLibrary?.candidates).toEqual([]);
});

test('an evening is made in a moment, and the same each time', () => {
  const first = statisticsOf(evening(), NOW);
  const before = process.cpuUsage();
  const second = statisticsOf(evening(), NOW);
  const { user } = process.cpuUsage(before);
  expect(second).toEqual(first);
  expect(user / 1000).toBeLessThan(2000);
});
