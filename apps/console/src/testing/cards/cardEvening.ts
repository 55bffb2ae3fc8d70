import { type CommandPayload, type GridSlot, supportsInteractionVotes } from '@kelvo/protocol';
import { act } from '@testing-library/react';
import type { PresetCmds } from '../../cards/card';
import { buildPresetCmds } from '../../cards/commandList';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { subscribe } from '../../store/toasts';
import { leaveField } from '../controls';
import { comparable } from '../eveningEnds';
import { toastTexts } from '../playedRoom';
import { type CardDesk, openCardDesk, PLACES, roomOf } from './cardDesk';

type Doing = Exclude<keyof CardDesk, 'room'>;

/** What the streamer does, with its arguments. */
export type Deed = { [Name in Doing]: [Name, ...Parameters<CardDesk[Name]>] }[Doing];

/** Then the streamer waits, often for less than the answer takes. */
export interface Step {
  deed: Deed;
  restMs: number;
}

export interface Line {
  delayMs: number;
  changesBehindMs?: number;
  answersFirst?: boolean;
}

interface Comparison {
  /** What could be done. */
  done: Step[];
  /** What only one of the two has ended with; nothing when the work can't be done calmly. */
  differences: string[] | undefined;
}

/**
 * Works in a hurry, and then the same calmly: cards and viewers should end up with the same. `next` gives one step after
 * another, so that it can look at the page for what to do.
 */
export async function compareWithCalm(
  line: Line,
  next: Iterable<Step>,
  setup: readonly CommandPayload[] = [],
): Promise<Comparison> {
  const { done, end, isUnsure } = await atDesk(setup, (desk) => hurry(desk, line, next));
  const calm = await atDesk(setup, (desk) => repeat(desk, done));
  if (!calm) return { done, differences: undefined };
  // Who was told that a card may not be live has to put it on air again.
  const isCertain = (entry: string) => !isUnsure || !entry.startsWith(ON_AIR);
  const onlyIn = (one: string[], other: string[]) =>
    one.filter((entry) => !other.includes(entry) && isCertain(entry));
  const missing = onlyIn(calm, end).map((entry) => `missing ${entry}`);
  return { done, differences: [...missing, ...onlyIn(end, calm).map((entry) => `surplus ${entry}`)] };
}

async function atDesk<Result>(
  setup: readonly CommandPayload[],
  work: (desk: CardDesk) => Promise<Result>,
): Promise<Result> {
  const desk = await openCardDesk(setup);
  try {
    return await work(desk);
  } finally {
    desk.room.end();
  }
}

// ---------------------------------------------------------------- working

const CALM_MS = 6000;
/** Nothing is on its way any more, whatever the line was like. */
const LAST_ANSWER_MS = 45_000;

function carryOut(desk: CardDesk, [name, ...values]: Deed): boolean {
  const doing = desk[name] as (...values: unknown[]) => boolean;
  return doing.apply(desk, values);
}

async function hurry(desk: CardDesk, line: Line, next: Iterable<Step>) {
  const done: Step[] = [];
  let isUnsure = false;
  const stopListening = subscribe(() => {
    isUnsure ||= toastTexts().includes(STR.feedback.cardLoadUncertain);
  });
  Object.assign(desk.room.server, line);
  for (const step of next) {
    if (carryOut(desk, step.deed)) done.push(step);
    await desk.room.pass(step.restMs);
  }
  await comeToRest(desk);
  stopListening();
  return { done, end: endOf(desk), isUnsure };
}

/** On a perfect line, each step once the one before is settled. Nothing when something can't be done then. */
async function repeat(desk: CardDesk, steps: readonly Step[]) {
  desk.room.delayMs = 10;
  for (const { deed } of steps) {
    if (deed[0] === 'breakLine' || deed[0] === 'standStill') continue;
    if (!carryOut(desk, deed)) return undefined;
    act(() => leaveField());
    await desk.room.pass(CALM_MS);
  }
  await comeToRest(desk);
  return endOf(desk);
}

async function comeToRest(desk: CardDesk) {
  act(() => leaveField());
  await desk.room.pass(LAST_ANSWER_MS);
  desk.goTo('none');
  await desk.room.pass(LAST_ANSWER_MS);
}

// ---------------------------------------------------------------- what has come of it

const ON_AIR = 'on air';

/** All that the streamer would find: each card, and what viewers see of the one on air. */
function endOf({ room }: CardDesk): string[] {
  const { slotId } = useOnAir.getState();
  const cards = usePresets.getState().file.presets.slice(0, PLACES.length);
  const { state } = room.server.live;
  // Of a card that has another game by now, home says that viewers see the former one. That may lack what was still on its way.
  const isSeen = cards.some(({ id, gameId }) => id === slotId && gameId === state.activeGame);
  const viewers = isSeen ? configured(buildPresetCmds(state)) : [];
  return [
    ...cards.flatMap(({ id, name, gameId, cmds, local }) => {
      const card = [
        name,
        `game: ${gameId}`,
        `lasts ${local?.durationSec} s`,
        ...(cmds ? configured(cmds) : []),
      ];
      return card.map((entry) => `card ${id}: ${entry}`);
    }),
    ...[`card ${slotId}`, ...viewers].map((entry) => `${ON_AIR}: ${entry}`),
  ];
}

/** The configuration alone: what the room was before leaves traces in it. */
function configured(cmds: PresetCmds): string[] {
  const room = roomOf(cmds);
  // In a game without votes stand those of the card that was on air before.
  const isUsed = ({ cmd }: CommandPayload) =>
    cmd !== 'votes.configure' || supportsInteractionVotes(room.activeGame);
  return comparable(roomOf(withoutBlankCells(buildPresetCmds(room).filter(isUsed))));
}

/** A new wall gets blank cells for the streamer to begin with. Who leaves before that misses nothing. */
const withoutBlankCells = (cmds: PresetCmds): PresetCmds =>
  cmds.flatMap((command) => {
    if (command.cmd !== 'grid.setSlots') return [command];
    const slots = (command.slots as GridSlot[]).filter(
      ({ name, giftId, text, flipped }) => name || giftId || text || flipped,
    );
    return slots.length > 0 ? [{ ...command, slots }] : [];
  });
