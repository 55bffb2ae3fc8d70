import type { CommandPayload } from '@kelvo/protocol';
import { act } from '@testing-library/react';
import fc from 'fast-check';
import type { ReactNode } from 'react';
import { STR } from '../locales';
import { useConsole } from '../store/console';
import { getToasts, subscribe } from '../store/toasts';
import {
  type Control,
  type ControlDescription,
  controlsOnPage,
  findAgain,
  isUsable,
  leaveField,
  shownBy,
  use,
  valueFor,
} from './controls';
import { comparable, type End, shown } from './eveningEnds';
import { openPanelRoom } from './panelRoom';
import type { openSecondPage } from './secondPage';

export type PanelRoom = Awaited<ReturnType<typeof openPanelRoom>>;

/** A panel, and where it stands. */
export interface PlayedPanel {
  name: string;
  panel: ReactNode;
  game?: string;
  target: 'live' | 'sandbox';
  /** What has been set before it opens, beside the roster. */
  setup?: readonly CommandPayload[];
  /** Puts the card on air that the panel edits. The result tells in the end what only the card has, or only the room. */
  airCard?: (room: PanelRoom) => Promise<() => string[]>;
}

export const ROSTER: readonly CommandPayload[] = [
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'ann', nickname: 'Ann', signatureGiftId: '1001' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'bob', nickname: 'Bob' },
];

// ---------------------------------------------------------------- what may happen

const EVENTS = ['return', 'close', 'colleague', 'break'] as const;

interface Step {
  /** Uses a control, leaves the panel and comes back, closes the window, or something happens elsewhere. */
  does: 'use' | (typeof EVENTS)[number];
  /** Which of those on the page, and which of its values. */
  control: number;
  choice: number;
  restMs: number;
}

export interface Line {
  delayMs: number;
  answersFirst: boolean;
  changesBehindMs: number;
  /** The room refuses one in so many commands; 0 for none. */
  refusesEvery: number;
}

/** What a streamer does, and the line that it goes over. A sound line is slow, and loses nothing. */
export function evenings({ isSound }: { isSound: boolean }) {
  const event = fc.constantFrom(...EVENTS.filter((event) => !isSound || event !== 'break'));
  const step = fc.record<Step>({
    does: fc.oneof({ weight: 12, arbitrary: fc.constant('use' as const) }, { weight: 1, arbitrary: event }),
    control: fc.nat(999),
    choice: fc.nat(99),
    restMs: fc.constantFrom(0, 60, 300, 900, 2500),
  });
  const line = fc.record<Line>({
    delayMs: fc.constantFrom(10, 200, 1200, 4500),
    answersFirst: fc.boolean(),
    changesBehindMs: fc.constantFrom(0, 500),
    refusesEvery: isSound ? fc.constant(0) : fc.constantFrom(0, 1, 2, 3),
  });
  return fc.record({ steps: fc.noBias(fc.array(step, { minLength: 1, maxLength: 14, size: 'max' })), line });
}

const PERFECT: Line = { delayMs: 10, answersFirst: false, changesBehindMs: 0, refusesEvery: 0 };
const BREAK_MS = 2500;
/** Until the last answer has come, and nothing that it has set off is left. */
const REST_MS = 12_000;

// ---------------------------------------------------------------- playing

type Happening = (typeof EVENTS)[number];

/** What was done with which control, so that it can be done again on another page. */
type Deed = { used: ControlDescription; value: string } | { event: Happening };

/** Takes the controls that come to hand, and waits for no answer. */
export async function hurry(played: PlayedPanel, steps: readonly Step[], line: Line) {
  const deeds: Deed[] = [];
  const end = await inRoom(played, line, async (room) => {
    for (const { does, control: index, choice, restMs } of steps) {
      const used = does === 'use' ? choose(index) : undefined;
      if (used) {
        const value = valueFor(used, choice);
        deeds.push({ used, value });
        use(used, value);
      } else if (does !== 'use') {
        deeds.push({ event: does });
        await happen(room, played, does);
      }
      await room.pass(restMs);
    }
    return true;
  });
  return { deeds, end: end! };
}

/** The same on a perfect line, each change settled before the next. Nothing when a control is not there. */
export function repeat(played: PlayedPanel, deeds: readonly Deed[]): Promise<End | undefined> {
  return inRoom(played, PERFECT, async (room) => {
    for (const deed of deeds) {
      if ('used' in deed) {
        const control = findAgain(deed.used);
        if (!control || !isUsable(control)) return false;
        use(control, deed.value);
        act(() => leaveField());
      } else if (deed.event !== 'break') await happen(room, played, deed.event);
      await room.settle();
      await room.pass(1500);
    }
    return true;
  });
}

/** Two people set something by turns, each after he has seen what the other one did. No end when he does not see it. */
export async function takeTurns(
  played: PlayedPanel,
  openColleague: (join: PanelRoom['server']['join']) => ReturnType<typeof openSecondPage>,
  steps: readonly Step[],
) {
  const deeds: Deed[] = [];
  const end = await inRoom(played, PERFECT, async (room) => {
    const colleague = await openColleague(room.server.join);
    const pages = [room.element, colleague.element];
    try {
      for (const [turn, { control: index, choice }] of steps.entries()) {
        const used = pick(controlsOnPage(pages[turn % 2]).filter(isSetting), index);
        if (!used) continue;
        const value = valueFor(used, choice);
        deeds.push({ used, value });
        use(used, value);
        act(() => leaveField());
        await room.settle();
        await room.pass(1500);
        const [own, other] = pages.map((page) => findAgain(used, page)).map((each) => each && shownBy(each));
        // It may wait for another field, such as the name of a prize.
        if (own !== other) return false;
      }
    } finally {
      colleague.end();
    }
    return true;
  });
  return { deeds, end };
}

/** What a button opens is for one of the two alone. */
const isSetting = ({ role }: Control) => !['button', 'submit', 'tab'].includes(role);

function choose(index: number): Control | undefined {
  act(() => leaveField());
  return pick(controlsOnPage(), index);
}

function pick(controls: readonly Control[], index: number): Control | undefined {
  const usable = controls.filter(isUsable);
  return usable[index % usable.length];
}

async function happen(room: PanelRoom, { panel, target }: PlayedPanel, event: Happening) {
  if (event === 'colleague') {
    room.server.live.carryOut({ cmd: 'hostLibrary.upsert', id: 'h3', handle: 'zoe', nickname: 'Zoe' });
  } else if (event !== 'break') {
    if (event === 'close') act(() => void window.dispatchEvent(new Event('pagehide')));
    await reopen(room, panel);
  } else if (target === 'live') {
    // The sandbox of a card would be gone with the line, until its page opens another one.
    room.drop();
    setTimeout(() => void room.server.connect(), BREAK_MS);
  }
}

async function reopen(room: PanelRoom, panel: ReactNode) {
  room.show(null);
  await room.pass(0);
  room.show(panel);
}

async function inRoom(
  { panel, airCard, setup = [], ...situation }: PlayedPanel,
  { refusesEvery, ...line }: Line,
  play: (room: PanelRoom) => Promise<boolean>,
): Promise<End | undefined> {
  localStorage.clear();
  const room = await openPanelRoom({ ...situation, setup: [...ROSTER, ...setup] });
  const refused: string[] = [];
  let isTold = false;
  const stopListening = subscribe(() => {
    isTold ||= getToasts().some(({ tone }) => tone === 'error');
  });
  const pass = room.pass.bind(room);
  room.pass = async (ms) => {
    await pass(ms);
    isTold ||= document.querySelector('[role="alert"]') !== null;
  };
  try {
    const unlikeCard = await airCard?.(room);
    room.show(panel);
    await room.pass(3000);
    Object.assign(room.server, line);
    let sent = 0;
    room.server.refuses = ({ cmd }) => {
      sent += 1;
      // A card's own rooms are asked for again in silence.
      if (refusesEvery === 0 || cmd.startsWith('sandbox.') || sent % refusesEvery > 0) return undefined;
      // The answer may get lost with the line.
      const arrive = () => useConsole.getState().status === 'open' && refused.push(cmd);
      setTimeout(arrive, line.delayMs / 2);
      return 'internal error';
    };
    if (!(await play(room))) return undefined;
    act(() => leaveField());
    await room.settle();
    room.server.refuses = () => undefined;
    await room.pass(REST_MS);
    const standing = shown();
    const view = controlsOnPage().find(
      (control) => VIEWS.includes(control.name) && shownBy(control) === 'true',
    );
    await reopen(room, panel);
    await room.settle();
    const sameView = view && findAgain(view);
    if (sameView) use(sameView, '');
    await room.pass(1000);
    return {
      standing,
      fresh: shown(),
      room: comparable(room.state),
      unlikeCard: unlikeCard?.() ?? [],
      isTold,
      refused,
    };
  } finally {
    stopListening();
    room.end();
  }
}

/** They say what the settings below them are for, and are no setting. */
const VIEWS: readonly string[] = Object.values(STR.audienceBadge.metrics);

/** For who reads a failure. */
export const told = (deeds: readonly Deed[]) =>
  deeds
    .map((deed) => {
      if ('event' in deed) return deed.event;
      const { role, name, place } = deed.used;
      return `${role} "${name}" ${place}: ${deed.value}`;
    })
    .join('\n');
