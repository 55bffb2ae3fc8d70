import { isRetiredGame } from '@kelvo/protocol';
import { isDefaultConfigName } from '../locales/first';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { appendConfigCmds, lastLoadedGame, withEdits } from './cardCommands';

/** Takes what becomes of commands that were sent together. */
export interface RecordedBatch {
  /** No answer has come in time: the card is stored with them meanwhile. */
  onLate: () => void;
  /**
   * Whether each of them was accepted. `confirmed`: the card as a whole with all of them, which takes the place of single
   * commands as soon as nothing else is under way.
   */
  onAnswers: (answers: readonly boolean[], confirmed?: CardData) => void;
}

/** Commands that were sent together. */
interface Batch {
  cmds: PresetCmds;
  /** Missing until all of them have come. */
  answers?: readonly boolean[];
  /** No answer has come in time, and none may come before the line is back. */
  isLate?: true;
}

/** A save by the card's editor that came while answers were awaited. */
interface WaitingSave extends Pick<PresetSlot, 'name' | 'local'> {
  tell: (isStored: boolean) => void;
}

/** What is changed in one card. */
interface CardEdits {
  /** The card's name before the latest edit. */
  name: string;
  /** As its editor had it before the latest edit or save. */
  shown: CardData;
  /** Still without a complete answer, or behind one that is; in the order in which they were sent. */
  underWay: Batch[];
  /** Since the card has its game. The editor's room may not show them yet. */
  accepted: PresetCmds;
  /** The next answers bring them into the card. */
  saves: WaitingSave[];
  /** Of rooms that have begun with commands under way: they hear when one of those was refused. */
  onRefusal: (() => void)[];
  /** The card with what is under way, worked out once. */
  expected?: { from: PresetSlot; card: PresetSlot } | undefined;
}

interface Cards {
  now: () => number;
  /** Nothing while the card file can't be read. */
  slot: (id: number) => PresetSlot | undefined;
  /** True once the card is stored. */
  write: (slot: PresetSlot) => Promise<boolean>;
  /** What waits for a late answer, or does so no more, is in no card yet: only the stored file has it. */
  storeAgain: () => void;
}

/**
 * Writes into the cards what the room server accepts of the streamer's edits: at once, in the order in which it was
 * sent, and nothing that was refused.
 */
export class CardRecording {
  private readonly edits = new Map<number, CardEdits>();

  constructor(private readonly cards: Cards) {}

  /** To be called before the commands are sent. */
  begin(id: number, name: string, shown: CardData, cmds: PresetCmds): RecordedBatch {
    const before = this.edits.get(id) ?? { underWay: [], accepted: [], saves: [], onRefusal: [] };
    const edits: CardEdits = Object.assign(before, { name, shown });
    this.edits.set(id, edits);
    const batch: Batch = { cmds };
    edits.underWay.push(batch);
    edits.expected = undefined;
    const isCurrent = () => this.edits.get(id) === edits;
    return {
      onLate: () => {
        batch.isLate = true;
        if (!isCurrent()) return;
        this.writeAnswered(id, edits);
        this.cards.storeAgain();
      },
      onAnswers: (answers, confirmed) => {
        batch.answers = answers;
        edits.expected = undefined;
        if (!isCurrent()) return;
        this.writeAnswered(id, edits, confirmed);
        if (batch.isLate) this.cards.storeAgain();
      },
    };
  }

  /**
   * The card as it will be once everything under way to it is accepted: whatever begins from the card begins with that.
   * `onRefusal` is called when something of it is refused after all.
   */
  expected(id: number, onRefusal?: () => void): PresetSlot | undefined {
    const slot = this.cards.slot(id);
    const edits = this.edits.get(id);
    if (!slot || !edits || edits.underWay.length === 0) return slot;
    if (onRefusal) edits.onRefusal.push(onRefusal);
    if (edits.expected?.from !== slot) {
      const cmds = edits.underWay.flatMap((batch) =>
        batch.cmds.filter((_, index) => batch.answers?.[index] !== false),
      );
      const card = { ...changed(slot, edits, cmds), savedAt: slot.savedAt ?? this.cards.now() };
      edits.expected = { from: slot, card };
    }
    return edits.expected.card;
  }

  /** Nothing is on its way to the card. */
  isSettled(id: number): boolean {
    return !this.edits.get(id)?.underWay.length;
  }

  /** Cards whose answers may never come, as they will be with what is under way. */
  allUnsure(isClosing: boolean): PresetSlot[] {
    const unsure = [...this.edits].filter(([, { underWay }]) =>
      underWay.some(({ isLate }) => isClosing || isLate),
    );
    return unsure.flatMap(([id]) => this.expected(id) ?? []);
  }

  /** The editor's save of the whole card, each setting said once. It waits for answers that are to come soon. */
  save(id: number, name: string, shown: CardData): Promise<boolean> {
    const card = this.asShown(id, shown);
    const edits = this.edits.get(id);
    const { local } = shown;
    if (edits && isAwaited(edits)) return new Promise((tell) => edits.saves.push({ name, local, tell }));
    return card ? this.write({ ...card, name, local }) : Promise.resolve(false);
  }

  /** The same for what the card holds beside its room, which waits for nothing. */
  keep(id: number, shown: CardData): Promise<boolean> {
    const card = this.asShown(id, shown);
    const { local } = shown;
    for (const save of this.edits.get(id)?.saves ?? []) save.local = local;
    return card ? this.write({ ...card, local }, card.savedAt ?? undefined) : Promise.resolve(false);
  }

  private asShown(id: number, shown: CardData): PresetSlot | undefined {
    const slot = this.cards.slot(id);
    const edits = this.edits.get(id);
    if (edits) Object.assign(edits, { shown, expected: undefined });
    return slot && changed(slot, edits ?? { shown, accepted: [] });
  }

  /** Something else has written or emptied the card: answers to earlier batches no longer concern it. */
  drop(id: number) {
    for (const { tell } of this.edits.get(id)?.saves.splice(0) ?? []) tell(false);
    this.edits.delete(id);
  }

  /** As `drop`, for a card that may come back: the function that it gives brings what was on its way to the card. */
  dropForNow(id: number): () => void {
    const edits = this.edits.get(id);
    this.drop(id);
    return () => {
      if (!edits) return;
      this.edits.set(id, edits);
      this.writeAnswered(id, edits);
    };
  }

  dropAll() {
    for (const id of [...this.edits.keys()]) this.drop(id);
  }

  /** Up to the first batch that still waits. */
  private writeAnswered(id: number, edits: CardEdits, confirmed?: CardData) {
    const slot = this.cards.slot(id);
    const firstOpen = edits.underWay.findIndex(({ answers }) => answers === undefined);
    const answered = edits.underWay.splice(0, firstOpen === -1 ? edits.underWay.length : firstOpen);
    const accepted = answered.flatMap(({ cmds, answers }) => cmds.filter((_, index) => answers?.[index]));
    const hasRefused = answered.some(({ answers }) => answers?.includes(false));
    edits.accepted = ofLastGame([...edits.accepted, ...accepted]);
    const saves = accepted.length > 0 || !isAwaited(edits) ? edits.saves.splice(0) : [];
    if (slot && (accepted.length > 0 || saves.length > 0)) {
      const card = withAccepted(slot, edits, accepted, saves.at(-1));
      const isWhole = confirmed && edits.underWay.length === 0;
      const isStored = this.write(isWhole ? { ...card, cmds: confirmed.cmds } : card);
      for (const { tell } of saves) void isStored.then(tell);
    }
    const refusalListeners = hasRefused || edits.underWay.length === 0 ? edits.onRefusal.splice(0) : [];
    if (hasRefused) for (const tell of refusalListeners) tell();
  }

  private write(slot: PresetSlot, savedAt = this.cards.now()): Promise<boolean> {
    return this.cards.write({ ...slot, nameAuto: isDefaultConfigName(slot.name), savedAt });
  }
}

/** An answer will come soon. */
const isAwaited = ({ underWay }: CardEdits) => underWay.some(({ isLate }) => !isLate);

const holdsGame = ({ gameId, cmds }: PresetSlot) => Boolean(cmds?.length) && !isRetiredGame(gameId);

/** The card with these commands as they were sent, and with the save that has waited for them. */
function withAccepted(
  slot: PresetSlot,
  { name, shown }: CardEdits,
  accepted: PresetCmds,
  save: WaitingSave | undefined,
): PresetSlot {
  const { gameId, cmds, local } = holdsGame(slot) ? slot : shown;
  return {
    ...slot,
    // A name that the card got elsewhere meanwhile stays.
    name: (slot.name === name && save?.name) || slot.name,
    gameId: lastLoadedGame(accepted) ?? gameId,
    cmds: appendConfigCmds(cmds ?? [], accepted),
    local: save?.local ?? slot.local ?? local,
  };
}

/**
 * The same with each setting said once. It begins from what the card's editor shows, for a game comes with settings that only
 * its room knows. As long as that shows another game, the card knows better.
 */
function changed(
  slot: PresetSlot,
  { shown, accepted }: Pick<CardEdits, 'shown' | 'accepted'>,
  cmds: PresetCmds = [],
): PresetSlot {
  const isInSight = !holdsGame(slot) || shown.gameId === slot.gameId;
  const before = isInSight ? [...(shown.cmds ?? []), ...accepted] : (slot.cmds ?? []);
  return {
    ...slot,
    gameId: lastLoadedGame(cmds) ?? (isInSight ? shown : slot).gameId,
    cmds: withEdits(before, cmds),
    local: slot.local ?? shown.local,
  };
}

/** What belongs to the game that was loaded last. */
function ofLastGame(cmds: PresetCmds): PresetCmds {
  const game = lastLoadedGame(cmds);
  return cmds.slice(
    cmds.findLastIndex((command) => command.cmd === 'game.load' && command.game !== game) + 1,
  );
}
