import {
  DRAW_TOOL_IDS,
  type DrawToolId,
  GIFT_DRAW_KINDS,
  type GiftDrawKind,
  type RoomState,
} from '@kelvo/protocol';
import { colourAt } from '../../room/colours';
import { countdown, type Draw, type Drawing, isHidden, styleOf, textOf, type View } from './drawing';

/** What chance decides: draw tools, machines, boxes and lots. */

const REHEARSAL_TURN_MS = 12;

function drawTool(tool: DrawToolId): Draw {
  return ({ drawTools }, { now, rehearsingUntil = 0 }) => {
    const state = drawTools?.[tool];
    if (!state) return undefined;
    const { title, sectors, lastResult, spinEndsAt = 0 } = state;
    const isMoving = Math.max(spinEndsAt, rehearsingUntil) > now;
    const drawn = sectors.findIndex(({ label }) => label === lastResult?.label);
    // While it moves, another sector lights up five times a second.
    const lit = isMoving ? Math.floor(now / 200) % sectors.length : drawn;
    const rows = sectors.map(({ label, color }, index) => ({
      label,
      isMarked: index === lit,
      ...(color && { colour: color }),
    }));
    const looks = {
      wheel: `rim/${state.rimStyle}`,
      dice: `dice/${state.diceStyle}`,
      cards: `card/${state.cardStyle}`,
      omikuji: `omikuji/${state.omikujiStyle}`,
      garapon: `garapon/${state.garaponStyle}`,
    };
    const look = looks[tool];
    const common = { title, look, isMoving };
    if (tool === 'cards') return { ...common, rows, columns: 3, shape: 'card' };
    if (tool !== 'wheel') {
      return {
        ...common,
        clock: sectors[lit]?.label,
        figure: Array(tool === 'dice' ? state.diceCount : 1).fill(look),
      };
    }
    const parts = sectors.map(({ label, weight, color }, index) => ({
      label,
      weight,
      colour: color ?? colourAt(index),
    }));
    const pointer = state.pointerAngleDeg;
    return {
      ...common,
      clock: isMoving ? undefined : lastResult?.label,
      figure: {
        sectors: parts,
        pointer,
        turn: isMoving ? (now / REHEARSAL_TURN_MS) * 5 : pointer - middleOf(parts, drawn),
      },
    };
  };
}

/** Where the middle of a sector stands on a wheel that has not turned, in degrees. */
function middleOf(sectors: readonly { weight: number }[], index: number): number {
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
    const isRevealed = current !== null && view.now >= Number(current.revealAt);
    const isRehearsing = (view.rehearsingUntil ?? 0) > view.now;
    const outcome = String(current?.ball ?? current?.prizeLabel ?? missText);
    const common: Drawing = {
      title: current ? String(current.nickname) : idleTextEnabled ? idleText : '',
      clock: current ? (isRevealed ? outcome : '…') : isRehearsing ? '🎉' : undefined,
      note: history.at(-1)?.prizeLabel ?? '',
      ...(showBackground && { figure: [`${kind}/${skin}`] }),
    };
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
        note: `${state.minNumber}–${state.maxNumber}`,
      };
    }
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

  blindBox({ blindBox }, { now, rehearsingUntil = 0 }) {
    const { boxes = [], boxCount = boxes.length, style, current } = blindBox ?? {};
    const open = rehearsingUntil > now ? Math.floor(now / 300) % boxCount : (current?.box ?? 0) - 1;
    return {
      columns: Math.ceil(boxCount / 3),
      shape: 'card',
      look: `blindBox/${style}`,
      isMoving: rehearsingUntil > now,
      rows: boxes.slice(0, boxCount).map((box, index) => ({
        label: index === open ? (box.giftName ?? '') : `# ${index + 1}`,
        picture: index === open ? box.giftIcon : `blindBox/${style}`,
        isMarked: index === open,
      })),
    };
  },

  divination(room, view) {
    const reading = view.idle.has('divination') ? null : room.divination?.current;
    return {
      title: textOf(room, view, reading ? 'divination.title' : 'divination.idleHint'),
      rows: reading
        ? [
            {
              label: `${reading.viewer.name} ♥ ${reading.host.name}`,
              value: `${reading.score} %`,
              share: reading.score / 100,
              colour: '#e93d82',
            },
          ]
        : [],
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
    thresholdDiamonds = 0,
  } = state ?? {};
  const isRolling = state?.drawPhase === 'rolling' || (view.rehearsingUntil ?? 0) > view.now;
  const endsAt = isRolling ? state?.endsAt : state?.roundEndsAt;
  const waiting = state?.giftEntry
    ? ticketEntries.map((entry) => ({ label: entry.nickname, value: entry.tickets }))
    : entries.map((label) => ({ label }));
  const winners = (lastWinners ?? []).map((label) => ({
    label: `${textOf(room, view, 'luckyFans.winnerPrefix')} ${label}`,
    isMarked: true,
  }));
  const terms = { winnerCount, entryCount: waiting.length, threshold: thresholdDiamonds } as const;
  const lines = Object.entries(terms).map(([name, n]) => {
    const key = name as keyof typeof terms;
    return `${textOf(room, view, `luckyFans.${key}Label`)} ${textOf(room, view, `luckyFans.${key}Value`).replace('{n}', String(n))}`;
  });
  return {
    title: textOf(room, view, isRolling ? 'luckyFans.rolling' : 'luckyFans.title'),
    ...(!isHidden(room, 'luckyFans.countdown') && { clock: countdown(endsAt, view.now) }),
    look: styleOf(room, 'luckyFans'),
    rows: winners.length > 0 && !isRolling ? winners : waiting.slice(0, 8),
    note: lines.join(' · '),
  };
}
