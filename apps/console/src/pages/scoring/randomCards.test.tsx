import fc from 'fast-check';
import { expect, test } from 'vitest';
import { compareWithCalm } from '../../testing/cards/cardEvening';
import { evenings, stepsOf } from '../../testing/cards/randomEvening';

/** Plays more with CARDS_RUNS=150, and the same once more with the CARDS_SEED that a failure names. */
const { CARDS_RUNS, CARDS_SEED } = process.env;
const runs = {
  numRuns: Number(CARDS_RUNS ?? 5),
  // Only who asks for more gets other evenings each time, and the shortest one that fails when it is played again.
  ...(CARDS_SEED || !CARDS_RUNS ? { seed: Number(CARDS_SEED ?? 1) } : { endOnFailure: true }),
};
const timeout = 120_000 + runs.numRuns * 30_000;

test.each([
  ['slow', false],
  ['breaking', true],
])('on a %s line, quick work on several cards ends like calm work', { timeout }, (_, hasBreaks) =>
  fc.assert(
    fc.asyncProperty(evenings({ hasBreaks }), async ({ impulses, line }) => {
      const { done, differences } = await compareWithCalm(line, stepsOf(impulses));
      fc.pre(differences !== undefined);
      expect(differences, done.map((step) => JSON.stringify(step)).join('\n')).toEqual([]);
    }),
    runs,
  ),
);
