import { isSameJson } from '@kelvo/protocol';
import { isDefaultConfigName } from '../locales/first';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { appendConfigCmds, isUntidy, lastLoadedGame } from './cardCommands';

/** Whether each command was accepted; null when there was no room for the batch. */
export type Answers = readonly boolean[] | null;

/** Takes what becomes of commands that were sent together. */
export interface RecordedBatch {
  /** No answer can come until the line is back: the card is stored with them meanwhile. */
  wait: () => void;
  end: (answers: Answers) => void;
}

/** Commands that were sent together. */
interface Batch {
  cmds: PresetCmds;
  /** Missing until all of them have come. */
  answers?: Answers;
  /** For the line. No save of the card waits for it. */
  isWaiting?: true;
}

/** What one card still waits for. */
interface WriteQueue {
  /** The game that the room shows after the batches answered so far. */
  gameId: string | null;
  name: string;
  /** The card as its editor had it when the queue began, with the newest `local`. */
  base: CardData;
  /** Still without a complete answer, or behind one that is; in the order in which they were sent. */
  batches: Batch[];
  /** The game that the room server refused last. */
  refusedGame: string | null;
  /** Accepted, and not yet seen in a room's configuration. */
  unconfirmed: PresetCmds;
  /** A save by the editor that came while batches were under way. */
  deferred: { data: CardData; hasOwnChange: boolean } | null;
  /** Who waits for that save. */
  waiting: ((isSaved: boolean) => void)[];
  /** Rooms that have begun with commands under way. They hear when one of those was refused. */
  begunEarly: (() => void)[];
}

interface Cards {
  now: () => number;
  /** Nothing while the card file can't be read. */
  slot: (id: number) => PresetSlot | undefined;
  /** True once the card is stored. */
  write: (slot: PresetSlot) => Promise<boolean>;
  /** The same for a card that only takes another form. */
  rewrite: (slot: PresetSlot) => Promise<boolean>;
  /** What waits for the line, or does so no more, is in no card yet: only the stored file has it. */
  storeAgain: () => void;
}

/**
 * Writes into the cards what the room server accepts of the streamer's edits: at once, in the order in which it was
 * sent, and nothing that was refused. What the editor saves meanwhile waits for the answers.
 */
export class CardRecording {
  private readonly queues = new Map<number, WriteQueue>();
  private readonly confirmations = new Map<number, () => void>();

  constructor(private readonly cards: Cards) {}

  /** To be called before the commands are sent. */
  begin(id: number, name: string, data: CardData, cmds: PresetCmds): RecordedBatch {
    const queue = this.joinQueue(id, name, data);
    const batch: Batch = { cmds };
    queue.batches.push(batch);
    const isCurrent = () => this.queues.get(id) === queue;
    return {
      wait: () => {
        batch.isWaiting = true;
        if (!isCurrent()) return;
        this.settle(id, queue, name);
        this.cards.storeAgain();
      },
      end: (answers) => {
        batch.answers = answers;
        if (!isCurrent()) return;
        this.settle(id, queue, name);
        if (batch.isWaiting) this.cards.storeAgain();
      },
    };
  }

  /**
   * The card as it will be once everything under way to it is accepted: whatever begins from the card begins with that.
   * `onRefusal` is called when something of it is refused after all.
   */
  expected(id: number, onRefusal?: () => void): PresetSlot | undefined {
    const slot = this.cards.slot(id);
    const queue = this.queues.get(id);
    if (!slot || !queue || queue.batches.length === 0) return slot;
    if (onRefusal) queue.begunEarly.push(onRefusal);
    const underWay = queue.batches.flatMap(({ cmds, answers }) =>
      cmds.filter((_, index) => answers === undefined || answers?.[index]),
    );
    return { ...slot, savedAt: slot.savedAt ?? this.cards.now(), ...contentWith(underWay, slot, queue) };
  }

  /** What the editor shows beside the room by now: the next answer brings it into the card. */
  follow(id: number, local: CardData['local']) {
    const queue = this.queues.get(id);
    if (queue) takeOwnValues(queue, queue.name, local);
  }

  /** Nothing is on its way to the card. */
  isSettled(id: number): boolean {
    return !this.queues.get(id)?.batches.length;
  }

  /** Cards whose answers may never come, as they will be with what is under way. */
  allUnsure(isClosing: boolean): PresetSlot[] {
    const unsure = [...this.queues].filter(([, { batches }]) =>
      batches.some(({ isWaiting }) => isClosing || isWaiting),
    );
    return unsure.flatMap(([id]) => this.expected(id) ?? []);
  }

  /**
   * The room's whole configuration takes the place of single commands. Those that may not show in it yet are kept
   * after it; `hasAll` says that there are none. Without a room the card keeps them as they are. False while answers
   * are still to come.
   */
  confirm(id: number, room: Pick<CardData, 'gameId' | 'cmds'> | null, hasAll: boolean): boolean {
    const queue = this.queues.get(id);
    const slot = this.cards.slot(id);
    if (queue && queue.batches.length > 0) return false;
    if (!slot) return true;
    const isOfOtherGame = room && [slot, queue ?? slot].some(({ gameId }) => gameId !== room.gameId);
    if (isOfOtherGame) return true;
    const unconfirmed = queue?.unconfirmed ?? [];
    const unseen = hasAll ? [] : afterLastLoad(unconfirmed);
    if (queue) queue.unconfirmed = unseen;
    const hasNews = unseen.length < unconfirmed.length || isUntidy(slot.cmds);
    const cmds = room && hasNews && [...(room.cmds ?? []), ...unseen];
    if (cmds && !isSameJson(cmds, slot.cmds)) {
      void this.cards.rewrite({ ...slot, cmds, savedAt: this.cards.now() });
    }
    return true;
  }

  /** Begins to look for what `confirm` takes, in place of who looked before. `begin` gives what ends it. */
  confirmBy(id: number, begin: () => () => void) {
    this.confirmations.get(id)?.();
    this.confirmations.set(id, begin());
  }

  /** The editor's save of the whole card. */
  save(id: number, name: string, data: CardData): Promise<boolean> {
    const queue = this.queues.get(id);
    if (queue && isAwaited(queue)) return this.defer(queue, name, data);
    const slot = this.cards.slot(id);
    if (!slot) return Promise.resolve(false);
    if (queue) takeOwnValues(queue, name, data.local);
    return this.write(slot, name, { ...contentAfter(slot, queue, data), local: data.local });
  }

  /** Something else has written or emptied the card: answers to earlier batches no longer concern it. */
  drop(id: number) {
    const queue = this.queues.get(id);
    this.queues.delete(id);
    if (queue) answerWaiting(queue, false);
  }

  /** As `drop`, for a card that may come back: the function that it gives brings what was on its way to the card. */
  dropForNow(id: number): () => void {
    const queue = this.queues.get(id);
    this.drop(id);
    return () => {
      if (!queue) return;
      this.queues.set(id, queue);
      this.settle(id, queue, queue.name);
    };
  }

  dropAll() {
    for (const id of [...this.queues.keys()]) this.drop(id);
  }

  private joinQueue(id: number, name: string, data: CardData): WriteQueue {
    const queue = this.queues.get(id);
    // The editor still shows the former game until the room has changed over.
    if (queue && (queue.batches.length > 0 || lastLoadedGame(queue.unconfirmed) !== null)) {
      takeOwnValues(queue, name, data.local);
      return queue;
    }
    const unconfirmed = queue?.gameId === data.gameId ? queue.unconfirmed : [];
    const next = {
      gameId: data.gameId,
      name,
      base: data,
      batches: [],
      unconfirmed,
      refusedGame: null,
      deferred: null,
      waiting: [],
      begunEarly: [],
    };
    this.queues.set(id, next);
    return next;
  }

  private settle(id: number, queue: WriteQueue, nameAtBegin: string) {
    const { accepted, hasRefused, isLineLost } = takeAnswered(queue);
    const slot = this.cards.slot(id);
    if (!slot) return answerWaiting(queue, false);
    const begunEarly = hasRefused || queue.batches.length === 0 ? queue.begunEarly.splice(0) : [];
    // The room that this save was made from holds what was refused.
    if (hasRefused && begunEarly.length > 0) dropRoomOfDeferred(queue, slot);
    // A name that the card got elsewhere meanwhile stays.
    const name = slot.name === nameAtBegin ? queue.name : slot.name;
    if (accepted.length > 0) this.writeAccepted(queue, slot, name, accepted);
    // The next room begins with the game that the page shows: from now on none is behind.
    if (isLineLost) queue.unconfirmed = afterLastLoad(queue.unconfirmed);
    if (accepted.length === 0 && !isAwaited(queue)) void this.writeDeferred(queue, slot, name);
    if (hasRefused) for (const tell of begunEarly) tell();
  }

  private writeAccepted(queue: WriteQueue, slot: PresetSlot, name: string, accepted: PresetCmds) {
    const content = contentWith(accepted, slot, queue);
    queue.gameId = content.gameId;
    queue.unconfirmed = appendConfigCmds(queue.unconfirmed, accepted);
    queue.deferred = null;
    void this.write(slot, name, content).then((isSaved) => answerWaiting(queue, isSaved));
  }

  private defer(queue: WriteQueue, name: string, data: CardData): Promise<boolean> {
    const hasOwnChange =
      queue.deferred?.hasOwnChange || name !== queue.name || !isSameJson(data.local, queue.base.local);
    queue.deferred = { data, hasOwnChange };
    takeOwnValues(queue, name, data.local);
    return new Promise((answer) => queue.waiting.push(answer));
  }

  /** Nothing was accepted; what the editor saved meanwhile holds all the same, except for a game that was refused. */
  private async writeDeferred(queue: WriteQueue, slot: PresetSlot, name: string) {
    const { deferred } = queue;
    queue.deferred = null;
    if (!deferred) return;
    const { data, hasOwnChange } = deferred;
    let isSaved = true;
    if (data.gameId !== queue.refusedGame) isSaved = await this.save(slot.id, name, data);
    else if (hasOwnChange) {
      const { gameId, cmds } = slot.cmds?.length ? slot : queue.base;
      isSaved = await this.write(slot, name, { gameId, cmds, local: data.local });
    }
    answerWaiting(queue, isSaved);
  }

  private write(slot: PresetSlot, name: string, data: CardData): Promise<boolean> {
    return this.cards.write({
      ...slot,
      name,
      nameAuto: isDefaultConfigName(name),
      savedAt: this.cards.now(),
      ...data,
    });
  }
}

/** What the card holds beside its room, as the editor has it by now. */
function takeOwnValues(queue: WriteQueue, name: string, local: CardData['local']) {
  queue.name = name;
  queue.base = { ...queue.base, local };
}

/** An answer will come soon. */
const isAwaited = ({ batches }: WriteQueue) => batches.some(({ isWaiting }) => !isWaiting);

function answerWaiting(queue: WriteQueue, isSaved: boolean) {
  for (const answer of queue.waiting.splice(0)) answer(isSaved);
}

/** The card with these commands, which the room has accepted last. */
function contentWith(accepted: PresetCmds, slot: PresetSlot, queue: WriteQueue): CardData {
  const { base, deferred, gameId } = queue;
  const newest = [deferred && contentAfter(slot, queue, deferred.data), slot].find(
    (card) => card?.cmds?.length && card.gameId === gameId,
  );
  return {
    gameId: lastLoadedGame(accepted) ?? gameId,
    cmds: appendConfigCmds((newest ?? base).cmds ?? [], accepted),
    local: base.local,
  };
}

function dropRoomOfDeferred({ deferred }: WriteQueue, { gameId, cmds }: PresetSlot) {
  if (deferred?.data.gameId === gameId) deferred.data = { ...deferred.data, cmds };
}

/** Takes the answered batches off the queue, up to the first that still waits, and gives their accepted commands. */
function takeAnswered(queue: WriteQueue) {
  const firstOpen = queue.batches.findIndex((batch) => batch.answers === undefined);
  const answered = queue.batches.splice(0, firstOpen === -1 ? queue.batches.length : firstOpen);
  const answeredWith = (isAccepted: boolean) =>
    answered.flatMap(({ cmds, answers }) => cmds.filter((_, index) => answers?.[index] === isAccepted));
  const refused = answeredWith(false);
  queue.refusedGame = lastLoadedGame(refused) ?? queue.refusedGame;
  return {
    accepted: answeredWith(true),
    hasRefused: refused.length > 0,
    isLineLost: answered.some(({ answers }) => answers === null),
  };
}

/** The card's game and commands after a save by the editor while nothing is under way. */
function contentAfter(
  slot: PresetSlot,
  queue: Pick<WriteQueue, 'gameId' | 'unconfirmed'> | undefined,
  data: CardData,
): Pick<CardData, 'gameId' | 'cmds'> {
  const { gameId, cmds } = data;
  if (!queue) return { gameId, cmds };
  if (queue.gameId !== gameId) {
    // The room has accepted another game and does not show it yet: the card knows better than the editor.
    const isBehind = lastLoadedGame(queue.unconfirmed) !== null;
    return isBehind ? { gameId: slot.gameId, cmds: slot.cmds } : { gameId, cmds };
  }
  // Without its room, the editor gives the stored list back, which has them.
  return isSameJson(cmds, slot.cmds)
    ? { gameId, cmds }
    : { gameId, cmds: [...(cmds ?? []), ...afterLastLoad(queue.unconfirmed)] };
}

/** A room that shows a game has everything that was sent before it, and the game need not be loaded once more. */
function afterLastLoad(cmds: PresetCmds): PresetCmds {
  return cmds.slice(cmds.findLastIndex(({ cmd }) => cmd === 'game.load') + 1);
}
