import fc from 'fast-check';
import { isUsable, valueFor } from '../controls';
import { GAMES, PLACES, settingsOnPage } from './cardDesk';
import type { Deed, Line, Step } from './cardEvening';

/** A choice that is made only when its time has come, from what is on the page then. */
interface Impulse {
  does: keyof typeof IMPULSES;
  which: number;
  choice: number;
  restMs: number;
}

const BREAKS_MS = [300, 2500, 8000];
/** Longer than an answer is waited for. */
const STANDS_MS = [6000, 14_000];

const oneOf = <Value>(values: readonly Value[], index: number) => values[index % values.length]!;

/** What each leads to. A way over the home page takes several steps, and hardly any time. */
const IMPULSES = {
  use({ which, choice }: Impulse): Deed[] {
    const usable = settingsOnPage().filter(isUsable);
    if (usable.length === 0) return [];
    const control = oneOf(usable, which);
    const { role, name, place, dialog } = control;
    return [['use', { role, name, place, dialog }, valueFor(control, choice)]];
  },
  turn: ({ which }: Impulse): Deed[] => [['turnTo', oneOf(PLACES, which)]],
  pick: ({ which }: Impulse): Deed[] => [['pickGame', oneOf(GAMES, which)]],
  remove: ({ which }: Impulse): Deed[] => [['remove', oneOf(PLACES, which)]],
  undo: (): Deed[] => [['undo']],
  rename: ({ which, choice }: Impulse): Deed[] => [['rename', oneOf(PLACES, which), `Name ${choice}`]],
  leave: (): Deed[] => [
    ['goTo', 'none'],
    ['goTo', 'scoring'],
  ],
  air({ which }: Impulse): Deed[] {
    const id = oneOf(PLACES, which);
    return [
      ['goTo', 'home'],
      ['putOnAir', id],
      ['goTo', 'scoring'],
      ['turnTo', id],
    ];
  },
  breakLine: ({ choice }: Impulse): Deed[] => [['breakLine', oneOf(BREAKS_MS, choice)]],
  standStill: ({ choice }: Impulse): Deed[] => [['standStill', oneOf(STANDS_MS, choice)]],
};

const MOMENT_MS = 20;

/** The impulses as steps; each is asked for when the one before it is done. */
export function* stepsOf(impulses: readonly Impulse[]): Generator<Step> {
  for (const impulse of impulses) {
    const deeds = IMPULSES[impulse.does](impulse);
    for (const [index, deed] of deeds.entries()) {
      yield { deed, restMs: index === deeds.length - 1 ? impulse.restMs : MOMENT_MS };
    }
  }
}

export function evenings({ hasBreaks }: { hasBreaks: boolean }) {
  const does = fc.oneof(
    ...Object.entries<number>({
      ...{ use: 14, turn: 5, pick: 2, remove: 1, undo: 1, rename: 1, leave: 1, air: 2 },
      breakLine: hasBreaks ? 2 : 0,
      standStill: hasBreaks ? 2 : 0,
    }).map(([name, weight]) => ({ weight, arbitrary: fc.constant(name as Impulse['does']) })),
  );
  const impulse = fc.record<Impulse>({
    does,
    which: fc.nat(999),
    choice: fc.nat(99),
    restMs: fc.constantFrom(0, 60, 300, 900, 2500),
  });
  const line = fc.record<Line>({
    delayMs: fc.constantFrom(40, 300, 1000, 2500),
    changesBehindMs: fc.constantFrom(0, 0, 500),
    answersFirst: fc.boolean(),
  });
  return fc.record({
    impulses: fc.noBias(fc.array(impulse, { minLength: 2, maxLength: 14, size: 'max' })),
    line,
  });
}
