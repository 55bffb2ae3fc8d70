import { DRAW_TOOL_IDS, isOneOf, type RoomState, roomAfter } from '@kelvo/protocol';
import { act } from '@testing-library/react';
import fc from 'fast-check';
import { STR } from '../locales';
import {
  type Difference,
  differenceBetween,
  isIn,
  smallestParts,
  withDifference,
} from '../store/sending/difference';
import { prizesApart } from '../store/sending/prizesApart';
import { subscribe } from '../store/toasts';
import { type Control, controlsOnPage, isUsable, leaveField, use, valueFor } from './controls';
import { openPanelRoom } from './panelRoom';
import { toastTexts } from './playedRoom';
import { type Line, type PlayedPanel, ROSTER } from './randomStreamer';
import type { openSecondPage } from './secondPage';

/** One of the two uses a control. */
interface Turn {
  who: number;
  /** Anywhere in the panel, or near the control that was used last: two people often work on the same list. */
  control: number;
  isNear: boolean;
  choice: number;
  restMs: number;
}

type SoundLine = Omit<Line, 'refusesEvery'>;

/** Two people at one panel, over a slow line. */
export const sharedEvenings = fc.record({
  turns: fc.noBias(
    fc.array(
      fc.record<Turn>({
        who: fc.nat(1),
        control: fc.nat(999),
        isNear: fc.nat(4).map((chance) => chance > 0),
        // A list with an empty text in it would wait until somebody fills that in.
        choice: fc.constantFrom(0, 1, 2, 3),
        restMs: fc.constantFrom(0, 100, 200, 300, 400, 2500),
      }),
      { minLength: 2, maxLength: 16, size: 'max' },
    ),
  ),
  /** They add, move and remove entries of lists, too. */
  changesLists: fc.boolean(),
  line: fc.record<SoundLine>({
    delayMs: fc.constantFrom(10, 200, 1200),
    answersFirst: fc.boolean(),
    changesBehindMs: fc.constantFrom(0, 500),
  }),
});

const PRIZES: readonly string[] = [STR.wheel.sectorsLabel, STR.wheel.prizesLabel];
/** How many controls are near. */
const REACH = 12;
/** From a message to what the page does with it. */
const DRAWING_MS = 100;
const REST_MS = 8000;

/** What somebody has changed and nobody has changed since. */
interface Standing {
  by: number;
  at: number;
  cmd: string;
  difference: Difference;
  /** With the change. */
  room: RoomState;
}

interface Loss extends Pick<Standing, 'difference' | 'room'> {
  victim: number;
  /** The other one had seen what he took away. */
  wasKnown: boolean;
  what: string;
}

/** A prize that comes back has another id, and the next ones may have moved up: those with the old texts are the same. */
function stillHas(now: RoomState, { difference, room }: Pick<Standing, 'difference' | 'room'>): boolean {
  if (isIn(prizesApart(now), difference)) return true;
  const tools = DRAW_TOOL_IDS.map((tool) => {
    const idOf = (label: string) => room.drawTools?.[tool].sectors.find((old) => old.label === label)?.id;
    const sectors = now.drawTools?.[tool].sectors.map((prize) => ({ ...prize, id: idOf(prize.label) ?? '' }));
    return [tool, { ...now.drawTools?.[tool], sectors }];
  });
  return isIn(prizesApart({ ...now, drawTools: Object.fromEntries(tools) }), difference);
}

type SharedEvening = typeof sharedEvenings extends fc.Arbitrary<infer Evening> ? Evening : never;

/**
 * Each uses settings of his own; lists belong to both. Gives what one has lost to the other although it was known there, or
 * without a word.
 */
export async function playTogether(
  { panel, ...situation }: PlayedPanel,
  openColleague: (join: Parameters<typeof openSecondPage>[0]) => ReturnType<typeof openSecondPage>,
  { turns, line, changesLists }: SharedEvening,
): Promise<string[]> {
  localStorage.clear();
  const room = await openPanelRoom({ ...situation, target: 'live', setup: ROSTER });
  const told = [new Set<string>()];
  const stopListening = subscribe(() => {
    for (const text of toastTexts()) told[0]!.add(text);
  });
  const colleague = await openColleague(room.server.join);
  told.push(colleague.told);
  const deeds: string[] = [];
  try {
    room.show(panel);
    await room.pass(3000);
    Object.assign(room.server, line);
    const used: Use[] = [];
    const losses = watchLosses(room.server, line, changesLists ? used : []);
    const leave = () => {
      const latest = used.at(-1);
      // Only now a typed text goes out.
      if (latest && document.activeElement !== document.body) latest.at = Date.now();
      act(() => leaveField());
    };
    let last = 0;
    for (const { who, control, isNear, choice, restMs } of turns) {
      leave();
      const controls = controlsOnPage(who === 0 ? room.element : colleague.element);
      const from = isNear ? last + (control % REACH) : control % controls.length;
      const isOwn = (each: Control) =>
        isUsable(each) && (ownerOf(each) === who || (changesLists && isOfList(each)));
      const chosen = controls.slice(from).find(isOwn) ?? controls.find(isOwn);
      if (chosen) {
        last = Math.max(0, controls.indexOf(chosen) - REACH / 2);
        // Of two prizes with the same text nobody can tell whose is gone.
        const isPrize = chosen.role === 'text' && PRIZES.includes(chosen.name);
        const value = isPrize ? `Prize ${used.length}` : valueFor(chosen, choice);
        deeds.push(`${who} ${chosen.role} "${chosen.name}" ${chosen.place}: ${value}`);
        used.push({ who, at: Date.now() });
        use(chosen, value);
      }
      await room.pass(restMs);
    }
    leave();
    await room.pass(REST_MS);
    const found = losses.flatMap(({ victim, wasKnown, what }) => {
      if (wasKnown) return `undone: ${what}`;
      return told[victim]!.has(STR.feedback.overtaken) ? [] : `untold: ${what}`;
    });
    return found.length > 0 ? [...found, ...deeds] : [];
  } finally {
    stopListening();
    colleague.end();
    room.end();
  }
}

/** These set one value together: a length, the goal of the free stage, a card of the board, or who has which picture. */
const { unitMin, unitSec } = STR.components.roundControl;
const { levelsAtLabel, judgeLabel } = STR.solo;
const { chanceActionChipTitle, chanceCardTextPlaceholderNone } = STR.monopolyPanel;
const JOINT = [
  [unitMin, unitSec],
  [STR.timer.durationLabel],
  [levelsAtLabel, judgeLabel],
  [chanceActionChipTitle, chanceCardTextPlaceholderNone],
  // Who takes another's picture gives his own for it.
  [STR.fishing.fishLabel],
  [STR.gacha.toyLabel],
];

/** Only settings, each with one owner. A button may change what belongs to both. */
function ownerOf({ role, name, place, element }: Control): number | undefined {
  if (role === 'button' || role === 'tab' || role === 'submit') return undefined;
  const group = element.closest('[role="radiogroup"], fieldset')?.getAttribute('aria-label');
  // Each type of timer has settings of its own.
  if (group === STR.timer.typeLabel) return undefined;
  const joint = JOINT.find((names) => names.some((each) => name.startsWith(each)));
  const text = role === 'radio' ? `${group}` : (joint?.join() ?? `${name}${place}`);
  return [...text].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 2;
}

/** Adds, moves or removes an entry at once. A tier that goes changes the others, too. */
const isOfList = ({ role, name }: Control) =>
  role === 'button' && /^(\W*Add|Move|Remove|Delete)\b(?!.*(Host|fan|this tier))/.test(name);

type Server = Awaited<ReturnType<typeof openPanelRoom>>['server'];

interface Use {
  who: number;
  at: number;
}

/** A list waits for more edits, after each of them anew, before it is sent. */
const COLLECTING_MS = 2000;

/**
 * Where both change the lists, as told by `uses`, who takes out what the other has added means it, and the entry that
 * moves up into its place has other settings. What changes beyond one thing for each use, nobody has meant.
 */
function watchLosses(server: Server, { delayMs, changesBehindMs }: SoundLine, uses: readonly Use[]) {
  const losses: Loss[] = [];
  let standing: Standing[] = [];
  server.onChange = ({ by, command, seen, before, ...change }) => {
    const after = prizesApart(change.after);
    const now = Date.now();
    const sentAt = now - delayMs / 2;
    const recent = uses.filter(({ who, at }) => who === by && at >= sentAt - COLLECTING_MS);
    // A list may also carry what the other has just changed, and its sender has not seen yet.
    const own = roomAfter(seen, command);
    const wanted = differenceBetween(prizesApart(seen), prizesApart(own));
    const size = sizeOf(differenceBetween(seen, own));
    const meansIt = size > 0 && size <= recent.length;
    for (const [index, loss] of [...losses.entries()].reverse()) {
      const { victim, difference } = loss;
      const wasStanding = withDifference(prizesApart(before), difference);
      const isTakenBack = wanted !== undefined && !isIn(withDifference(wasStanding, wanted), difference);
      const isMadeGood = stillHas(change.after, loss);
      if (isMadeGood || (victim === by && isTakenBack)) losses.splice(index, 1);
    }
    standing = standing.filter((each) => {
      if (stillHas(change.after, each)) return true;
      const wasKnown = now - each.at > delayMs + changesBehindMs + DRAWING_MS;
      if (each.by !== by && !(wasKnown && meansIt)) {
        const what = `${each.cmd} by ${JSON.stringify(command)}`;
        losses.push({ ...each, victim: each.by, wasKnown, what });
      }
      return false;
    });
    // Not the defaults that the room has begun a record with.
    const made = smallestParts(wanted, (value) => value !== undefined).filter((part) => isIn(after, part));
    const cmd = JSON.stringify(command);
    standing.push(...made.map((difference) => ({ by, at: now, cmd, difference, room: change.after })));
  };
  return losses;
}

/** The goal of the free stage is its last level, and the page of a slot follows from its place: those count by themselves. */
const REPEATED = ['passThreshold', 'page'];

/** How many single things differ. */
function sizeOf(difference: Difference | undefined): number {
  if (!difference) return 0;
  if (difference.kind === 'value') return 1;
  // With a host comes all that is known of him.
  if (difference.kind === 'record' && difference.fields.has('hostId')) return 1;
  const parts = difference.kind === 'record' ? difference.fields : difference.changed;
  const inParts = [...parts].reduce(
    (sum, [name, part]) => sum + (isOneOf(REPEATED, name) ? 0 : sizeOf(part)),
    0,
  );
  if (difference.kind === 'record') return inParts;
  // An entry that is its own text and gets another one is gone, and another is there.
  return inParts + Math.max(difference.removed.size, difference.placed.length);
}
