import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type AutosaveOptions, PresetAutosave } from './cardAutosave';

const SWITCHED = 1_000_000;
const clock = {
  now: () => Date.now(),
  after(ms: number, run: () => void) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};

beforeEach(() => vi.useFakeTimers({ now: SWITCHED }));
afterEach(() => vi.useRealTimers());

/** A page with one card in view; `edit` is a change that the streamer made. */
function page(overrides: Partial<AutosaveOptions> = {}) {
  const saved: [atMs: number, id: number, name: string, seconds: number | undefined][] = [];
  const autosave = new PresetAutosave(clock);
  let options: AutosaveOptions = {
    selectedSlotId: 1,
    slots: [],
    pendingSave: null,
    locked: false,
    retiredGame: null,
    configName: 'Mine',
    saveSlot: (id, name, { local }) => saved.push([Date.now() - SWITCHED, id, name, local?.durationSec]),
    ...overrides,
  };
  const show = (change: Partial<AutosaveOptions>) => {
    options = { ...options, ...change };
    autosave.update(options);
  };
  const pending = (durationSec: number, id = 1) => ({
    id,
    gameId: 'cheer_grid',
    cmds: [],
    local: { durationMinutes: 1, durationSec, widgets: {} },
  });
  autosave.beginSlotSwitch(1, { quiet: false });
  show({ pendingSave: pending(60) });
  return {
    autosave,
    saved,
    show,
    /** The room server changes something by itself. */
    correct: (seconds: number, id?: number) => show({ pendingSave: pending(seconds, id) }),
    edit(seconds: number, id?: number) {
      autosave.markTouched();
      show({ pendingSave: pending(seconds, id) });
    },
  };
}

test('the last of several changes is saved, a moment after it', () => {
  const { edit, saved } = page();
  edit(61);
  vi.advanceTimersByTime(300);
  edit(62);
  vi.advanceTimersByTime(400);
  edit(63);
  vi.advanceTimersByTime(5000);
  expect(saved).toEqual([[1300, 1, 'Mine', 63]]);
});

test('only the streamer makes a card worth saving, and only what is new', () => {
  const { correct, edit, show, saved, autosave } = page();
  correct(70);
  vi.advanceTimersByTime(5000);
  expect(saved).toEqual([]);
  edit(71);
  vi.advanceTimersByTime(1000);
  show({ configName: 'Renamed' });
  vi.advanceTimersByTime(1000);
  expect(saved).toHaveLength(1);
  autosave.reset();
  correct(72);
  vi.advanceTimersByTime(5000);
  expect(saved).toHaveLength(1);
  const retired = page({ retiredGame: 'raffle_round' });
  retired.edit(61);
  vi.advanceTimersByTime(5000);
  expect(retired.saved).toEqual([]);
});

test('after switching to the card on air nothing is saved for a while, unless the page turns away', () => {
  const { autosave, edit, saved } = page();
  autosave.beginSlotSwitch(1, { quiet: true });
  vi.advanceTimersByTime(200);
  edit(90);
  vi.advanceTimersByTime(1299);
  expect(saved).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(saved).toEqual([[1500, 1, 'Mine', 90]]);
  autosave.beginSlotSwitch(1);
  edit(91);
  autosave.flush();
  expect(saved.slice(1)).toEqual([[1500, 1, 'Mine', 91]]);
});

test('a due save is written for its own card, whoever leaves it and how', () => {
  const { autosave, edit, correct, show, saved } = page();
  edit(61);
  vi.advanceTimersByTime(200);
  autosave.beginSlotSwitch(2, { quiet: false });
  show({ selectedSlotId: 2, configName: 'Second' });
  expect(saved).toEqual([[200, 1, 'Mine', 61]]);
  correct(10, 2);
  edit(62, 2);
  // Something else than the page selects the third card, and all that belongs to it comes at once.
  const shown = vi.fn();
  const third = { id: 3, name: 'Third', savedAt: 1, gameId: 'cheer_grid', cmds: [], local: null };
  show({ selectedSlotId: 3, slots: [third], configName: 'Third', onApplySlot: shown, pendingSave: null });
  vi.advanceTimersByTime(5000);
  expect(saved.slice(1)).toEqual([[200, 2, 'Second', 62]]);
  expect(shown.mock.calls).toEqual([[third]]);
});
