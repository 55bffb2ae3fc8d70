import {
  type BingoState,
  bingoIdleText,
  clawMachineIdleText,
  type DrawTier,
  fishingIdleText,
  type GiftDrawHistoryEntry,
  type GiftDrawKind,
  type GiftDrawPrize,
  type GiftDrawState,
  type GiftDrawTiming,
  gachaIdleText,
  HIDDEN_PRIZE_ID,
  type HiddenPrize,
  pinballIdleText,
  pinballSlotCount,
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
  type Families,
  type Handler,
  rowsOf,
  storeAllIn,
  storeIn,
} from '../commands';
import { signsUp } from './song';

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

/** How each game words its prompt, and how long a play takes before its result shows. */
interface Machine {
  idleText: (lang?: string, threshold?: number) => string;
  travel?: keyof GiftDrawTiming;
  /** Test plays don't stand in the history. */
  forgetsTests?: true;
}

const MACHINES: Readonly<Record<GiftDrawKind, Machine>> = {
  slotMachine: { idleText: slotMachineIdleText },
  fishing: { idleText: fishingIdleText, travel: 'castMs' },
  clawMachine: { idleText: clawMachineIdleText, travel: 'grabMs' },
  gacha: { idleText: gachaIdleText, travel: 'turnMs' },
  bingo: { idleText: bingoIdleText, travel: 'cruiseMs' },
  pinball: { idleText: pinballIdleText, travel: 'launchMs', forgetsTests: true },
};

const machineOf = (room: RoomState, kind: GiftDrawKind) => room[kind] as ServerMachine;
const changed = (kind: GiftDrawKind, fields: object): Change => ({
  patch: { [kind]: fields } as RoomStatePatch,
});

type AnyMachine = CommandFamily<GiftDrawKind>;

/** The commands that all machine games have. */
function common(kind: GiftDrawKind) {
  return {
    setEnabled: storeIn(kind, ['enabled']),
    setSkin: storeIn(kind, ['skin']),
    setTriggerMode: trigger(kind, ({ mode }) => ({ triggerMode: mode === 'gift' ? 'gift' : 'diamonds' })),
    setThreshold: trigger(kind, ({ thresholdDiamonds }) => ({
      thresholdDiamonds: Number(thresholdDiamonds),
    })),
    setTriggerGifts: trigger(kind, ({ gifts }) => ({ triggerGifts: Array.isArray(gifts) ? gifts : [] })),
    setIdleText: (_room, { text }) => changed(kind, { idleText: text, idleTextAuto: false }),
    setIdleTextEnabled: storeIn(kind, { enabled: 'idleTextEnabled' }),
    clearHistory: () => changed(kind, { history: [] }),
  } satisfies Partial<AnyMachine['commands']>;
}

/** How plays come and go, the same for all. */
function life(kind: GiftDrawKind): Omit<AnyMachine, 'commands'> {
  return {
    steps: {
      played(room) {
        const state = machineOf(room, kind);
        const { current } = state;
        if (!current) return undefined;
        const { startedAt, revealAt: _revealAt, isTest, ...entry } = current;
        const history = [...state.history, { ...entry, at: startedAt } as GiftDrawHistoryEntry];
        const isWon = entry.ball !== undefined || entry.prizeId !== undefined;
        const isKept = isWon && !(isTest && MACHINES[kind].forgetsTests);
        const ball = entry.ball === undefined ? {} : withBall(state as BingoState, Number(entry.ball));
        return {
          ...changed(kind, { current: null, ...ball, ...(isKept && { history }) }),
          // In a message of its own: within one, the next play would take over what this one has won.
          later: [{ afterMs: 0, step: { cmd: `${kind}.playNext` } }],
        };
      },
      playNext(room, _command, context) {
        const [next, ...waiting] = machineOf(room, kind).waiting ?? [];
        if (!next) return undefined;
        const started = play(room, kind, next, context);
        return { ...started, ...changed(kind, { ...queue(kind, waiting), ...started.patch?.[kind] }) };
      },
    },
    onViewerEvent(room, event, context) {
      const state = machineOf(room, kind);
      if (event.kind !== 'gift' || !state?.enabled) return undefined;
      const { row, count, viewer } = event;
      const { giftId, giftName, diamonds } = row;
      if (!signsUp(withTierThreshold(state), giftId, diamonds)) return undefined;
      const multiplier = tierOf(state, giftId, diamonds)?.multiplier;
      const next: Play = { nickname: viewer.nickname, giftName, diamonds, multiplier };
      // However large, a gift is one play; of chosen gifts each is one.
      if (state.triggerMode !== 'gift') return play(room, kind, next, context);
      const each = { ...next, diamonds: diamonds / count };
      const started = play(room, kind, each, context);
      const before = (started.patch?.[kind] as ServerMachine | undefined)?.waiting ?? state.waiting ?? [];
      const waiting = [...before, ...Array<Play>(count - 1).fill(each)];
      return { ...started, ...changed(kind, { ...started.patch?.[kind], ...queue(kind, waiting) }) };
    },
  };
}

/** Stores how plays are started; the prompt on the widget follows as long as nobody has worded it. */
function trigger<Command>(
  kind: GiftDrawKind,
  read: (command: Command) => Partial<GiftDrawState & { tiers: DrawTier[] }>,
): Handler<Command> {
  return (room, command, { lang }) => {
    const fields = read(command);
    const after = withTierThreshold({ ...machineOf(room, kind), ...fields });
    const gifts = after.triggerGifts.map((gift) => gift.name).join(' / ');
    const { idleText } = MACHINES[kind];
    const prompt = after.triggerMode === 'gift' && gifts ? gifts : idleText(lang, after.thresholdDiamonds);
    return changed(kind, { ...fields, ...(after.idleTextAuto && { idleText: prompt }) });
  };
}

function testPlay(kind: GiftDrawKind): Handler<{ readonly nickname: unknown }> {
  return (room, { nickname }, context) =>
    play(room, kind, { nickname: String(nickname ?? ''), diamonds: 0, isTest: true }, context);
}

/** Starts a play, or puts it into the queue while another one shows. */
function play(room: RoomState, kind: GiftDrawKind, next: Play, context: CommandContext): Change {
  const state = machineOf(room, kind);
  if (state.current) return changed(kind, queue(kind, [...(state.waiting ?? []), next]));
  const outcome =
    kind === 'bingo'
      ? ballOf(state as BingoState, context)
      : prizeOf(prizesOnBoard(kind, state as GiftDrawState & Prizes), next, context);
  if (!outcome) return changed(kind, { exhausted: true, ...queue(kind, []) });
  const travelMs = travelOf(kind, state);
  const revealMs = (state as Partial<GiftDrawTiming>).revealMs ?? SLOT_MACHINE_REVEAL_MS;
  const { now } = context;
  return {
    ...changed(kind, { current: { ...next, ...outcome, startedAt: now, revealAt: now + travelMs } }),
    later: [{ afterMs: travelMs + revealMs, step: { cmd: `${kind}.played` } }],
  };
}

function travelOf(kind: GiftDrawKind, state: GiftDrawState): number {
  const { travel } = MACHINES[kind];
  return (travel && (state as Partial<GiftDrawTiming>)[travel]) ?? SLOT_MACHINE_SPIN_MS;
}

/** Who waits; bingo also shows how many balls that are. */
function queue(kind: GiftDrawKind, waiting: readonly Play[]) {
  return { waiting, queueLength: waiting.length, ...(kind === 'bingo' && { pending: waiting.length }) };
}

const tiersOf = (state: GiftDrawState) => (state as { tiers?: DrawTier[] }).tiers ?? [];

/** With tiers, the first one's threshold counts. */
export function withTierThreshold(state: GiftDrawState): GiftDrawState {
  const [first] = tiersOf(state);
  return first ? { ...state, thresholdDiamonds: first.thresholdDiamonds } : state;
}

/** The tier that a gift is chosen for, or else the best one that it pays for. */
function tierOf(state: GiftDrawState, giftId: string, diamonds: number): DrawTier | undefined {
  const tiers = tiersOf(state);
  return state.triggerMode === 'gift'
    ? (tiers.find((tier) => tier.giftIds.includes(giftId)) ?? tiers[0])
    : tiers.findLast((tier) => diamonds >= tier.thresholdDiamonds);
}

function withBall({ drawn, minNumber, maxNumber }: BingoState, ball: number) {
  return { drawn: [...drawn, ball], exhausted: drawn.length + 1 > maxNumber - minNumber };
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

/** A pinball board keeps the prizes that it has no hole for, for another board. */
function prizesOnBoard(kind: GiftDrawKind, state: GiftDrawState & Prizes): Prizes {
  return kind === 'pinball'
    ? { ...state, prizes: state.prizes.slice(0, pinballSlotCount(state.skin)) }
    : state;
}

function prizeOf(state: Prizes, { multiplier = 1 }: Play, { random }: CommandContext) {
  const hidden = state.hiddenPrize ?? state.hiddenFish;
  const prizes = hidden?.enabled ? [...state.prizes, { id: HIDDEN_PRIZE_ID, ...hidden }] : state.prizes;
  const weights = prizes.map(({ weight }) => Math.max(0, weight));
  const wins = weights.reduce((sum, weight) => sum + weight, 0);
  const chance = wins > 0 ? (wins / (wins + Math.max(0, state.missWeight))) * multiplier : 0;
  const prize = random() < chance ? prizes[drawIndex(weights, random)] : undefined;
  return prize ? { prizeId: prize.id, prizeLabel: prize.label } : {};
}

const prizes = (kind: GiftDrawKind) => ({ setPrizes: storeIn(kind, ['prizes', 'missWeight']) });
const timedScene = (kind: GiftDrawKind) => ({
  setShowBackground: storeIn(kind, ['showBackground']),
  setTiming: storeAllIn(kind),
});
const species = (kind: GiftDrawKind) => ({
  ...prizes(kind),
  ...timedScene(kind),
  setTiers: trigger(kind, ({ tiers }: { readonly tiers: unknown }) => ({ tiers: rowsOf<DrawTier>(tiers) })),
});

export const machines: Families<GiftDrawKind> = {
  slotMachine: {
    ...life('slotMachine'),
    commands: {
      ...common('slotMachine'),
      ...prizes('slotMachine'),
      setMissText: storeIn('slotMachine', { text: 'missText' }),
      spinTest: testPlay('slotMachine'),
    },
  },
  fishing: {
    ...life('fishing'),
    commands: {
      ...common('fishing'),
      ...species('fishing'),
      setMisses: storeIn('fishing', ['misses']),
      setHiddenFish: storeIn('fishing', ['hiddenFish']),
      castTest: testPlay('fishing'),
    },
  },
  clawMachine: {
    ...life('clawMachine'),
    commands: {
      ...common('clawMachine'),
      ...species('clawMachine'),
      setMisses: storeIn('clawMachine', ['misses']),
      setHiddenPrize: storeIn('clawMachine', ['hiddenPrize']),
      setShowPanel: storeIn('clawMachine', ['showPanel']),
      grabTest: testPlay('clawMachine'),
    },
  },
  gacha: {
    ...life('gacha'),
    commands: {
      ...common('gacha'),
      ...species('gacha'),
      setHiddenPrize: storeIn('gacha', ['hiddenPrize']),
      setShowPanel: storeIn('gacha', ['showPanel']),
      turnTest: testPlay('gacha'),
    },
  },
  bingo: {
    ...life('bingo'),
    commands: {
      ...common('bingo'),
      ...timedScene('bingo'),
      setShowBoard: storeIn('bingo', ['showBoard']),
      setMaxNumber(room, { minNumber, maxNumber }) {
        const { drawn = [], minNumber: oldMin = 1, maxNumber: oldMax = 75 } = room.bingo ?? {};
        const [min, max] = [Number(minNumber), Number(maxNumber)];
        if (!(min <= max)) return { error: 'invalid_range' };
        if (drawn.length > 0 && (min > oldMin || max < oldMax)) return { error: 'bingo_round_running' };
        return changed('bingo', { minNumber: min, maxNumber: max, exhausted: false });
      },
      resetRound: ({ bingo }) =>
        changed('bingo', { drawn: [], roundNo: (bingo?.roundNo ?? 0) + 1, exhausted: false }),
      shotTest: testPlay('bingo'),
    },
  },
  pinball: {
    ...life('pinball'),
    commands: {
      ...common('pinball'),
      ...prizes('pinball'),
      ...timedScene('pinball'),
      setMissText: storeIn('pinball', { text: 'missText' }),
      setTestText: storeIn('pinball', { text: 'testText' }),
      launchTest: testPlay('pinball'),
    },
  },
};
