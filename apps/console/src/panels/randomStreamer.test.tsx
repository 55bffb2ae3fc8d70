import fc from 'fast-check';
import { beforeEach, expect, test, vi } from 'vitest';
import { differences, untruths } from '../testing/eveningEnds';
import { cardsOnAir, type EachPanel, panelsIn } from '../testing/everyPanel';
import { evenings, hurry, repeat, takeTurns, told } from '../testing/randomStreamer';

/**
 * Plays more with STREAMER_RUNS=2000, one panel with STREAMER_PANEL=wheel (a regular expression), and the same once more
 * with the STREAMER_SEED that a failure names.
 */
const { STREAMER_RUNS, STREAMER_PANEL, STREAMER_SEED } = process.env;

const isWanted = ({ name }: EachPanel) => new RegExp(STREAMER_PANEL ?? '').test(name);
const shared = panelsIn('config').filter(isWanted);
const setups = [...shared, ...cardsOnAir().filter(isWanted)];
const all = [...setups, ...panelsIn('live').filter(isWanted)];
const runs = {
  numRuns: Math.ceil(Number(STREAMER_RUNS ?? 0) / (setups.length + all.length)) || 1,
  // Only who asks for more gets other evenings each time, and the shortest one that fails when it is played again.
  ...(STREAMER_SEED || !STREAMER_RUNS ? { seed: Number(STREAMER_SEED ?? 1) } : { endOnFailure: true }),
};
const timeout = 120_000 + runs.numRuns * 30_000;

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
});

test.each(setups)('$name: who hurries on a slow line ends like who waits', { timeout }, async (subject) => {
  await subject.load();
  await fc.assert(
    fc.asyncProperty(evenings({ isSound: true }), async ({ steps, line }) => {
      const { deeds, end } = await hurry(subject, steps, line);
      const calm = await repeat(subject, deeds);
      if (!calm) return fc.pre(false);
      expect([...end.unlikeCard, ...differences(end, calm)], told(deeds)).toEqual([]);
    }),
    runs,
  );
});

test.runIf(STREAMER_RUNS).each(all)(
  '$name: after refusals and a broken line it shows what the room has',
  { timeout },
  async (subject) => {
    await subject.load();
    await fc.assert(
      fc.asyncProperty(evenings({ isSound: false }), async ({ steps, line }) => {
        const { deeds, end } = await hurry(subject, steps, line);
        const found = untruths(end);
        if (found.length === 0) return;
        // What can't be sent as it is stands in the panel alone, on a perfect line too.
        const calm = await repeat(subject, deeds);
        if (!calm) return fc.pre(false);
        const own = untruths(calm);
        expect(
          found.filter((line) => !own.includes(line)),
          told(deeds),
        ).toEqual([]);
      }),
      runs,
    );
  },
);

/** The panels once more, as another console has loaded them. */
async function loadAnew() {
  // What is loaded only after that belongs to the other console.
  await Promise.all(shared.map(({ load }) => load()));
  vi.resetModules();
  const { openSecondPage } = await import('../testing/secondPage');
  const panels = (await import('../testing/everyPanel')).panelsIn('config');
  return { openSecondPage, panels };
}

test.each(shared)('$name: two people who take turns end like one alone', { timeout }, async (subject) => {
  const { openSecondPage, panels } = await loadAnew();
  const { load, panel } = panels.find(({ name }) => name === subject.name)!;
  await load();
  const live = { ...subject, target: 'live' } as const;
  await fc.assert(
    fc.asyncProperty(evenings({ isSound: true }), async ({ steps }) => {
      const { deeds, end } = await takeTurns(live, (join) => openSecondPage(join, panel), steps);
      const alone = end && (await repeat(live, deeds));
      if (!alone) return fc.pre(false);
      expect(end.room, told(deeds)).toEqual(alone.room);
    }),
    runs,
  );
});
