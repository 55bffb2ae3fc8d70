/*
 * Turns the room's state for draw tools, gift machines, blind boxes, divination and lucky fans
 * into plain Drawing values, and puts nothing on the page itself. DRAWS finds the drawing function
 * by a widget's name; drawTool and machine build one such function per id, and the rest are
 * written out. The tools and machines compare view.now with the end of the spin or the moment of
 * revealing to decide whether a result may show. Nothing is kept between calls, so motion comes
 * from drawing again at a later time.
 */
import {
  DRAW_TOOL_IDS,
  type DrawToolId,
  GIFT_DRAW_KINDS,
  type GiftDrawKind,
  type RoomState,
} from '@kelvo/protocol';
import { colourAt } from '../../room/colours';
import type { Reading } from '../../room/families/divination';
import { countdown, type Draw, type Drawing, isHidden, isRehearsing, textOf, type View } from './drawing';
import { LOOKS, type Look, lookOf } from './looks';

/** What chance decides: draw tools, machines, boxes and lots. */

/** Tools whose styles are pictures stand on a ground of their own. */
const GROUNDS: Readonly<Record<DrawToolId | GiftDrawKind, Look>> = {
  wheel: LOOKS.starlight_velvet,
  dice: LOOKS.casino_felt,
  cards: LOOKS.velvet_award,
  omikuji: LOOKS.temple_plaque,
  garapon: LOOKS.lantern_night,
  slotMachine: LOOKS.arcade_marquee,
  fishing: LOOKS.coral_orange,
  pinball: LOOKS.neon_esports,
  clawMachine: LOOKS.mini_stage,
  gacha: LOOKS.retro_arcade,
  bingo: LOOKS.stage_orbit,
};

/**
 * Gives undefined while the room has no state for the tool. What all tools share goes into common;
 * the wheel and the cards return early with their own parts, so the end only handles tools shown
 * as plain pictures.
 */
function drawTool(tool: DrawToolId): Draw {
  return (room, view) => {
    const { now, rehearsingUntil = 0 } = view;
    const state = room.drawTools?.[tool];
    if (!state) return undefined;
    const { sectors, lastResult, pointerAngleDeg: pointer } = state;
    // The later of the real spin and the rehearsal counts, so a test can set a finished tool going
    // again. With now at 10000, spinEndsAt at 9000 and rehearsingUntil at 12000, 2000 ms are left.
    const left = Math.max(state.spinEndsAt ?? 0, rehearsingUntil) - now;
    const isMoving = left > 0;
    // The result is matched to its sector by label, so of two sectors with the same label the
    // first is taken. Without a result, or when no label fits, this is -1.
    const drawn = sectors.findIndex(({ label }) => label === lastResult?.label);
    // Another set of prizes may have come since.
    const isThere = tool === 'dice' || drawn >= 0;
    const common: Drawing = {
      title: state.title,
      look: GROUNDS[tool],
      isMoving,
      kind: isMoving ? 'playing' : '',
      result: isMoving || !isThere ? undefined : lastResult?.label,
      ...(tool === 'omikuji' && { note: textOf(room, view, 'omikuji.fortuneLabel') }),
    };
    if (tool === 'wheel') {
      const parts = sectors.map(({ label, weight, color }, index) => ({
        label,
        weight,
        colour: color ?? colourAt(index),
      }));
      // At rest the wheel is turned until the middle of the drawn sector meets the pointer: with
      // the pointer at 0 and the middle at 135 that is 225 degrees. Adding 360 keeps a pointer
      // smaller than the middle from giving a negative angle.
      const turn = isMoving ? slowingTurn(left) : (pointer - middleOf(parts, drawn) + 360) % 360;
      return { ...common, figure: { rim: `rim/${state.rimStyle}`, sectors: parts, pointer, turn } };
    }
    if (tool === 'cards') {
      // While they are shuffled, another one lights up five times a second.
      const lit = isMoving ? Math.floor(now / 200) % sectors.length : drawn;
      const rows = sectors.map(({ label, color }, index) => ({
        label,
        picture: `card/${state.cardStyle}`,
        isMarked: index === lit,
        ...(color && { colour: color, share: 1 }),
      }));
      return { ...common, rows, columns: 3, shape: 'card', css: { '--face': '3.2em' } };
    }
    const pictures = {
      dice: `dice/${state.diceStyle}`,
      omikuji: `omikuji/${state.omikujiStyle}`,
      garapon: `garapon/${state.garaponStyle}`,
    };
    return { ...common, figure: Array(tool === 'dice' ? state.diceCount : 1).fill(pictures[tool]) };
  };
}

/** In degrees: fast at first, slower and slower, and at 0 in the end. */
const slowingTurn = (leftMs: number) => -(60 * (leftMs / 1000) ** 2 + (200 * leftMs) / 1000);

/** Where the middle of a sector stands on a wheel that has not turned, in degrees. */
function middleOf(sectors: readonly { weight: number }[], index: number): number {
  // Adds up the weights before upTo, so sum(index) and sum(index + 1) are the two edges of a
  // sector. Weights 1, 1 and 2 put the middle of index 1 at (1 + 2) / 2 / 4 of the circle, which
  // is 135 degrees.
  const sum = (upTo: number) => sectors.slice(0, upTo).reduce((total, { weight }) => total + weight, 0);
  const whole = sum(sectors.length);
  return index < 0 || whole === 0 ? 0 : ((sum(index) + sum(index + 1)) / 2 / whole) * 360;
}

/** The pictures of the prizes, by their symbol. */
const PRIZE_PICTURES: { readonly [Kind in GiftDrawKind]?: (skin: string, symbol: number) => string } = {
  slotMachine: (skin, symbol) => `slotMachineSymbol/${skin}-${symbol}`,
  fishing: (skin, symbol) => `fishingFish/${skin}-${symbol}`,
  clawMachine: (skin, symbol) => `clawMachinePrize/${skin}_${symbol}`,
  gacha: (skin, symbol) => `gachaPrize/${skin}_${symbol}`,
};

function machine(kind: GiftDrawKind): Draw {
  return (room, view) => {
    const state = room[kind];
    if (!state) return undefined;
    const { current, idleText, idleTextEnabled, skin, history } = state;
    const { showBackground = true, showPanel = true, showBoard = true, missText = '' } = state as Settings;
    // A draw that is set but not yet revealed counts as playing, and its outcome stays out until
    // now reaches revealAt.
    const isRevealed = current !== null && view.now >= Number(current.revealAt);
    const isPlaying = isRehearsing(view) || (current !== null && !isRevealed);
    const outcome = String(current?.ball ?? current?.prizeLabel ?? missText);
    const common: Drawing = {
      title: current ? String(current.nickname) : idleTextEnabled ? idleText : '',
      look: GROUNDS[kind],
      kind: isPlaying ? 'playing' : '',
      result: isRevealed ? outcome : undefined,
      note: history.at(-1)?.prizeLabel ?? '',
      ...(showBackground && { figure: [`${kind}/${skin}`] }),
    };
    // Only a state with a list of drawn numbers goes this way. Its note gives the range of
    // numbers, or exhaustedText once exhausted is set, in place of the last prize from common.
    if ('drawn' in state) {
      const last = state.drawn.at(-1);
      const board = showBoard
        ? state.drawn.map((ball) => ({ label: String(ball), isMarked: ball === last }))
        : [];
      return {
        ...common,
        rows: board,
        columns: 8,
        shape: 'circle',
        note: state.exhausted ? state.exhaustedText : `${state.minNumber}–${state.maxNumber}`,
      };
    }
    // Prizes being edited in the console's preview replace the saved ones, but only on the machine
    // that the draft is for.
    const edited = view.draft?.kind === kind ? view.draft.draft?.prizes : undefined;
    return {
      ...common,
      columns: 2,
      rows: (showPanel ? (edited ?? state.prizes) : []).map(({ id, label, symbol }) => ({
        label,
        picture: PRIZE_PICTURES[kind]?.(skin, symbol) ?? null,
        isMarked: isRevealed && id === current?.prizeId,
      })),
    };
  };
}

/** What only some machines have. */
interface Settings {
  showBackground?: boolean;
  showPanel?: boolean;
  showBoard?: boolean;
  missText?: string;
}

const each = <Id extends string>(ids: readonly Id[], draw: (id: Id) => Draw) =>
  Object.fromEntries(ids.map((id) => [id, draw(id)]));

export const DRAWS: Readonly<Record<string, Draw>> = {
  ...each(DRAW_TOOL_IDS, drawTool),
  ...each(GIFT_DRAW_KINDS, machine),

  blindBox({ blindBox }, view) {
    const { boxes = [], boxCount = boxes.length, style, current } = blindBox ?? {};
    const isMoving = isRehearsing(view);
    // box counts from 1 and the rows from 0, so box 4 opens index 3; without a current box the
    // index is -1 and all stay shut. A rehearsal opens another one every 300 ms.
    const open = isMoving ? Math.floor(view.now / 300) % boxCount : (current?.box ?? 0) - 1;
    return {
      columns: Math.ceil(boxCount / 3),
      shape: 'card',
      look: LOOKS.gift_box,
      css: { '--face': '3.4em' },
      isMoving,
      rows: boxes.slice(0, boxCount).map((box, index) => ({
        label: index === open ? (box.giftName ?? '🎉') : `${index + 1}`,
        picture: index === open ? box.giftIcon : `blindBox/${style}`,
        isMarked: index === open,
      })),
    };
  },

  divination(room, view) {
    const reading: Reading | null | undefined = view.idle.has('divination') ? null : room.divination?.current;
    const look = LOOKS.heart_bloom;
    if (!reading) return { title: textOf(room, view, 'divination.idleHint'), look };
    const { viewer, host, score, readAt } = reading;
    // readAt goes along as decidedAt because the result's key on the page contains it: the same
    // score from a new reading leaps again.
    return {
      title: textOf(room, view, 'divination.title'),
      look,
      result: `♥ ${score} %`,
      decidedAt: readAt,
      rows: [{ label: `${viewer.name} ♥ ${host.name}`, share: score / 100 }],
    };
  },

  luckyFans: (room, view) => luckyFans(room, view),
};

function luckyFans(room: RoomState, view: View): Drawing {
  const state = room.luckyFans;
  const {
    entries = [],
    ticketEntries = [],
    lastWinners,
    winnerCount = 1,
    thresholdDiamonds = 100,
  } = state ?? {};
  const isRolling = state?.drawPhase === 'rolling' || isRehearsing(view);
  const endsAt = isRolling ? state?.endsAt : state?.roundEndsAt;
  // While viewers enter a new round, the last winners are history.
  const isOpen = ['running', 'paused', 'locked'].includes(state?.roundStatus ?? '');
  const waiting = state?.giftEntry
    ? ticketEntries.map((entry) => ({ label: entry.nickname, value: entry.tickets }))
    : entries.map((label) => ({ label }));
  const winners = (lastWinners ?? []).map((label) => ({
    label: `${textOf(room, view, 'luckyFans.winnerPrefix')} ${label}`,
    isMarked: true,
  }));
  const terms = { winnerCount, entryCount: waiting.length, threshold: thresholdDiamonds } as const;
  const lines = Object.entries(terms).flatMap(([name, n]) => {
    const key = name as keyof typeof terms;
    // The threshold is told only where gifts enter viewers; the empty list makes flatMap drop the
    // line.
    if (key === 'threshold' && !state?.giftEntry) return [];
    return `${textOf(room, view, `luckyFans.${key}Label`)} ${textOf(room, view, `luckyFans.${key}Value`).replace('{n}', String(n))}`;
  });
  // Winners need a list that isn't empty, no rolling and no open round; otherwise the first five
  // who wait are shown. The note still counts all of them, so 12 entries give five rows and an
  // entryCount of 12.
  return {
    title: textOf(room, view, isRolling ? 'luckyFans.rolling' : 'luckyFans.title'),
    ...(!isHidden(room, 'luckyFans.countdown') && { clock: countdown(endsAt, view.now) }),
    look: lookOf(room, 'luckyFans'),
    rows: winners.length > 0 && !isRolling && !isOpen ? winners : waiting.slice(0, 5),
    note: lines.join(' · '),
  };
}
