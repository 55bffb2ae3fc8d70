import { isRetiredGame } from '@kelvo/protocol';
import type { AnswerListener } from '../commands/sendEdit';
import { isDefaultConfigName } from '../locales/first';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { lastLoadedGame, withEdits } from './cardCommands';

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

/** What is on its way to one card. */
interface CardEdits {
  /** The card's name before the latest edit. */
  name: string;
  /** What the card begins with if it is empty. */
  beginning: CardData;
  /** Still without a complete answer, or behind one that is; in the order in which they were sent. */
  underWay: Batch[];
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
  begin(id: number, name: string, beginning: CardData, cmds: PresetCmds): AnswerListener {
    const before = this.edits.get(id) ?? { underWay: [], saves: [], onRefusal: [] };
    const edits: CardEdits = Object.assign(before, { name, beginning });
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
      onAnswers: (answers) => {
        batch.answers = answers;
        edits.expected = undefined;
        if (!isCurrent()) return;
        this.writeAnswered(id, edits);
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
      const cmds = edits.underWay.flatMap(notRefused);
      const card = { ...changed(slot, edits.beginning, cmds), savedAt: slot.savedAt ?? this.cards.now() };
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

  /** The editor's save of the whole card. It waits for answers that are to come soon. */
  save(id: number, name: string, shown: CardData): Promise<boolean> {
    const slot = this.cards.slot(id);
    const edits = this.edits.get(id);
    const { local } = shown;
    if (edits && isAwaited(edits)) return new Promise((tell) => edits.saves.push({ name, local, tell }));
    return slot ? this.write({ ...changed(slot, shown), name, local }) : Promise.resolve(false);
  }

  /** The same for what the card holds beside its room, which waits for nothing. */
  keep(id: number, shown: CardData): Promise<boolean> {
    const slot = this.cards.slot(id);
    const { local } = shown;
    for (const save of this.edits.get(id)?.saves ?? []) save.local = local;
    if (!slot) return Promise.resolve(false);
    return this.write({ ...changed(slot, shown), local }, slot.savedAt ?? undefined);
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
  private writeAnswered(id: number, edits: CardEdits) {
    const slot = this.cards.slot(id);
    const firstOpen = edits.underWay.findIndex(({ answers }) => answers === undefined);
    const answered = edits.underWay.splice(0, firstOpen === -1 ? edits.underWay.length : firstOpen);
    const accepted = answered.flatMap(notRefused);
    const saves = accepted.length > 0 || !isAwaited(edits) ? edits.saves.splice(0) : [];
    if (slot && (accepted.length > 0 || saves.length > 0)) {
      const card = changed(slot, edits.beginning, accepted);
      const save = saves.at(-1);
      // A name that the card got elsewhere meanwhile stays.
      const name = (slot.name === edits.name && save?.name) || slot.name;
      const isStored = this.write({ ...card, name, local: save?.local ?? card.local });
      for (const { tell } of saves) void isStored.then(tell);
    }
    const hasRefused = answered.some(({ answers }) => answers?.includes(false));
    const refusalListeners = hasRefused || edits.underWay.length === 0 ? edits.onRefusal.splice(0) : [];
    if (hasRefused) for (const tell of refusalListeners) tell();
  }

  private write(slot: PresetSlot, savedAt = this.cards.now()): Promise<boolean> {
    return this.cards.write({ ...slot, nameAuto: isDefaultConfigName(slot.name), savedAt });
  }
}

/** An answer will come soon. */
const isAwaited = ({ underWay }: CardEdits) => underWay.some(({ isLate }) => !isLate);

const notRefused = ({ cmds, answers }: Batch) => cmds.filter((_, index) => answers?.[index] !== false);

/** The card with these commands. An empty one, or one whose game is gone, begins anew. */
function changed(slot: PresetSlot, beginning: CardData, cmds: PresetCmds = []): PresetSlot {
  const holdsGame = Boolean(slot.cmds?.length) && !isRetiredGame(slot.gameId);
  const before = holdsGame ? slot : beginning;
  return {
    ...slot,
    gameId: lastLoadedGame(cmds) ?? before.gameId,
    cmds: withEdits(before.cmds ?? [], cmds),
    local: slot.local ?? beginning.local,
  };
}
