import {
  type BingoState,
  bingoIdleText,
  clawMachineIdleText,
  type DrawTier,
  emptyRoomState,
  fishingIdleText,
  GIFT_DRAW_KINDS,
  type GiftDrawHistoryEntry,
  type GiftDrawKind,
  type GiftDrawPrize,
  type GiftDrawState,
  type GiftDrawTiming,
  gachaIdleText,
  type HiddenPrize,
  pinballIdleText,
  type RoomState,
  type RoomStatePatch,
  SLOT_MACHINE_REVEAL_MS,
  SLOT_MACHINE_SPIN_MS,
  slotMachineIdleText,
} from '@kelvo/protocol';
import { drawIndex } from '../chance';
import {
  type Change,
  type CommandContext,
  type CommandFamily,
  type CommandHandler,
  fieldsOf,
  storeIn,
} from '../commands';
import { signsUp } from './song';

/** What differs between the six machine games. */
interface Machine {
  idleText: (lang?: string, threshold?: number) => string;
  /** The verb of a test play, and the time that a play takes before its result shows. */
  test: string;
  travel?: keyof GiftDrawTiming;
  /** Whether test plays stand in the history. */
  recordsTests: boolean;
}

const MACHINES: Readonly<Record<GiftDrawKind, Machine>> = {
  slotMachine: { idleText: slotMachineIdleText, test: 'spinTest', recordsTests: true },
  fishing: { idleText: fishingIdleText, test: 'castTest', travel: 'castMs', recordsTests: true },
  clawMachine: { idleText: clawMachineIdleText, test: 'grabTest', travel: 'grabMs', recordsTests: true },
  gacha: { idleText: gachaIdleText, test: 'turnTest', travel: 'turnMs', recordsTests: true },
  bingo: { idleText: bingoIdleText, test: 'shotTest', travel: 'cruiseMs', recordsTests: true },
  pinball: { idleText: pinballIdleText, test: 'launchTest', travel: 'launchMs', recordsTests: false },
};

/** Commands that store one field, by verb. A machine takes those whose field its record has. */
const SETTINGS: Readonly<Record<string, readonly string[] | Readonly<Record<string, string>>>> = {
  setEnabled: ['enabled'],
  setPrizes: ['prizes', 'missWeight'],
  setMissText: { text: 'missText' },
  setTestText: { text: 'testText' },
  setIdleTextEnabled: { enabled: 'idleTextEnabled' },
  setSkin: ['skin'],
  setShowBackground: ['showBackground'],
  setShowPanel: ['showPanel'],
  setShowBoard: ['showBoard'],
  setTiers: ['tiers'],
  setMisses: ['misses'],
  setHiddenFish: ['hiddenFish'],
  setHiddenPrize: ['hiddenPrize'],
};

/** The server also keeps who waits for a play. */
interface Play {
  nickname: string;
  giftName?: string;
  diamonds: number;
  isTest?: boolean;
  /** Times the usual chance to win, from the tier that the gift has bought. */
  multiplier?: number;
}
type ServerMachine = GiftDrawState & { waiting?: Play[] };

function machine(kind: GiftDrawKind): CommandFamily {
  const { idleText, test, recordsTests } = MACHINES[kind];
  const known = emptyRoomState('')[kind];
  const settings = Object.entries(SETTINGS).filter(([, names]) =>
    Object.values(names).every((name) => name in known),
  );
  const machineOf = (room: RoomState) => room[kind] as ServerMachine;
  const changed = (fields: object): Change => ({ patch: { [kind]: fields } as RoomStatePatch });

  /** Stores how plays are started; the prompt on the widget follows as long as nobody has worded it. */
  const trigger =
    (read: (command: Record<string, unknown>) => Partial<GiftDrawState>): CommandHandler =>
    (room, command, { lang }) => {
      const fields = read(command);
      const after = { ...machineOf(room), ...fields };
      const gifts = after.triggerGifts.map((gift) => gift.name).join(' / ');
      const prompt = after.triggerMode === 'gift' && gifts ? gifts : idleText(lang, after.thresholdDiamonds);
      return changed({ ...fields, ...(after.idleTextAuto && { idleText: prompt }) });
    };

  /** Starts a play, or puts it into the queue while another one shows. */
  const play = (room: RoomState, next: Play, context: CommandContext): Change => {
    const state = machineOf(room);
    if (state.current) {
      const waiting = [...(state.waiting ?? []), next];
      return changed({ waiting, queueLength: waiting.length });
    }
    const outcome =
      kind === 'bingo'
        ? ballOf(state as BingoState, context)
        : prizeOf(state as GiftDrawState & Prizes, next, context);
    if (!outcome) return changed({ exhausted: true, waiting: [], queueLength: 0 });
    const travelMs = travelOf(kind, state);
    const revealMs = (state as Partial<GiftDrawTiming>).revealMs ?? SLOT_MACHINE_REVEAL_MS;
    const { now } = context;
    return {
      ...changed({ current: { ...next, ...outcome, startedAt: now, revealAt: now + travelMs } }),
      later: [{ afterMs: travelMs + revealMs, step: { cmd: `${kind}.played` } }],
    };
  };

  return {
    commands: {
      ...Object.fromEntries(settings.map(([verb, names]) => [verb, storeIn(kind, names)])),
      setTriggerMode: trigger(({ mode }) => ({ triggerMode: mode === 'gift' ? 'gift' : 'diamonds' })),
      setThreshold: trigger(({ thresholdDiamonds }) => ({ thresholdDiamonds: Number(thresholdDiamonds) })),
      setTriggerGifts: trigger(({ gifts }) => ({ triggerGifts: Array.isArray(gifts) ? gifts : [] })),
      setIdleText: (_room, { text }) => changed({ idleText: text, idleTextAuto: false }),
      ...('revealMs' in known && { setTiming: (_room, command) => changed(fieldsOf(command)) }),
      clearHistory: () => changed({ history: [] }),
      [test]: (room, { nickname }, context) =>
        play(room, { nickname: String(nickname ?? ''), diamonds: 0, isTest: true }, context),
      ...(kind === 'bingo' && bingoCommands),
    },
    steps: {
      played(room, _command, context) {
        const state = machineOf(room);
        const { current } = state;
        if (!current) return undefined;
        const { startedAt, revealAt: _revealAt, isTest, ...entry } = current;
        const history = [...state.history, { ...entry, at: startedAt } as GiftDrawHistoryEntry];
        const ball =
          entry.ball === undefined ? {} : { drawn: [...(state as BingoState).drawn, Number(entry.ball)] };
        const done = { current: null, ...ball, ...((!isTest || recordsTests) && { history }) };
        const [next, ...waiting] = state.waiting ?? [];
        if (!next) return changed(done);
        const after = { ...room, [kind]: { ...state, ...done, waiting } };
        const started = play(after, next, context);
        return {
          ...started,
          patch: {
            [kind]: { ...done, waiting, queueLength: waiting.length, ...started.patch?.[kind] },
          } as RoomStatePatch,
        };
      },
    },
    onViewerEvent(room, event, context) {
      const state = machineOf(room);
      if (event.kind !== 'gift' || !state?.enabled) return undefined;
      const { row, count, viewer } = event;
      const price = row.diamonds / count;
      const { tiers = [] } = state as { tiers?: DrawTier[] };
      const tier = tierOf(state, tiers, row.giftId, price);
      if (tiers.length > 0 ? !tier : !signsUp(state, row.giftId, price)) return undefined;
      const { nickname } = viewer;
      const { giftName, diamonds } = row;
      return play(room, { nickname, giftName, diamonds, multiplier: tier?.multiplier }, context);
    },
  };
}

const bingoCommands: Record<string, CommandHandler> = {
  setMaxNumber(room, { minNumber, maxNumber }) {
    const { drawn = [], minNumber: oldMin = 1, maxNumber: oldMax = 75 } = room.bingo ?? {};
    const [min, max] = [Number(minNumber), Number(maxNumber)];
    if (!(min < max)) return { error: 'invalid_range' };
    if (drawn.length > 0 && (min > oldMin || max < oldMax)) return { error: 'bingo_round_running' };
    return { patch: { bingo: { minNumber: min, maxNumber: max, exhausted: false } } };
  },
  resetRound: (room) => ({
    patch: { bingo: { drawn: [], roundNo: (room.bingo?.roundNo ?? 0) + 1, exhausted: false, pending: 0 } },
  }),
};

function travelOf(kind: GiftDrawKind, state: GiftDrawState): number {
  const { travel } = MACHINES[kind];
  return (travel && (state as Partial<GiftDrawTiming>)[travel]) ?? SLOT_MACHINE_SPIN_MS;
}

/** The tier that a gift is chosen for, or else the best one that it pays for. */
function tierOf({ triggerMode }: GiftDrawState, tiers: readonly DrawTier[], giftId: string, price: number) {
  return triggerMode === 'gift'
    ? tiers.find((tier) => tier.giftIds.includes(giftId))
    : [...tiers].reverse().find((tier) => price >= tier.thresholdDiamonds);
}

function ballOf({ minNumber, maxNumber, drawn }: BingoState, { random }: CommandContext) {
  const left = Array.from({ length: maxNumber - minNumber + 1 }, (_, index) => minNumber + index).filter(
    (ball) => !drawn.includes(ball),
  );
  const ball = left[Math.floor(random() * left.length)];
  return ball === undefined ? undefined : { ball };
}

interface Prizes {
  prizes: GiftDrawPrize[];
  missWeight: number;
  hiddenPrize?: HiddenPrize;
  hiddenFish?: HiddenPrize;
}

function prizeOf(state: Prizes, { multiplier = 1 }: Play, { random }: CommandContext) {
  const hidden = state.hiddenPrize ?? state.hiddenFish;
  const prizes = hidden?.enabled ? [...state.prizes, { id: 'hidden', ...hidden }] : state.prizes;
  const weights = [...prizes.map((prize) => prize.weight * multiplier), state.missWeight];
  const prize = prizes[drawIndex(weights, random)];
  return prize ? { prizeId: prize.id, prizeLabel: prize.label } : {};
}

export const machines: Record<string, CommandFamily> = Object.fromEntries(
  GIFT_DRAW_KINDS.map((kind) => [kind, machine(kind)]),
);
