import { isSameJson } from '@kelvo/protocol';
import { isDefaultConfigName } from '../locales/first';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { appendConfigCmds, isUntidy, lastLoadedGame } from './cardCommands';
import {
  type Answers,
  afterLastLoad,
  type Batch,
  contentAfter,
  contentWith,
  dropRoomOfDeferred,
  isAwaited,
  takeAnswered,
  takeOwnValues,
  tellSaved,
  type WriteQueue,
} from './writeQueue';

/** Takes what becomes of commands that were sent together. */
export interface RecordedBatch {
  /** No answer has come in time: the card is stored with them meanwhile. */
  onLate: () => void;
  onAnswers: (answers: Answers) => void;
}

interface Cards {
  now: () => number;
  /** Nothing while the card file can't be read. */
  slot: (id: number) => PresetSlot | undefined;
  /** True once the card is stored. */
  write: (slot: PresetSlot) => Promise<boolean>;
  /** The same for a card that only takes another form. */
  rewrite: (slot: PresetSlot) => Promise<boolean>;
  /** What waits for a late answer, or does so no more, is in no card yet: only the stored file has it. */
  storeAgain: () => void;
}

/**
 * Writes into the cards what the room server accepts of the streamer's edits: at once, in the order in which it was
 * sent, and nothing that was refused. What the editor saves meanwhile waits for the answers.
 */
export class CardRecording {
  private readonly queues = new Map<number, WriteQueue>();
  private readonly endTidying = new Map<number, () => void>();

  constructor(private readonly cards: Cards) {}

  /** To be called before the commands are sent. */
  begin(id: number, name: string, data: CardData, cmds: PresetCmds): RecordedBatch {
    const queue = this.joinQueue(id, name, data);
    const batch: Batch = { cmds };
    queue.batches.push(batch);
    const isCurrent = () => this.queues.get(id) === queue;
    return {
      onLate: () => {
        batch.isLate = true;
        if (!isCurrent()) return;
        this.writeAnswered(id, queue, name);
        this.cards.storeAgain();
      },
      onAnswers: (answers) => {
        batch.answers = answers;
        if (!isCurrent()) return;
        this.writeAnswered(id, queue, name);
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
    const queue = this.queues.get(id);
    if (!slot || !queue || queue.batches.length === 0) return slot;
    if (onRefusal) queue.onRefusal.push(onRefusal);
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
      batches.some(({ isLate }) => isClosing || isLate),
    );
    return unsure.flatMap(([id]) => this.expected(id) ?? []);
  }

  /**
   * The room's whole configuration takes the place of single commands. Those that may not show in it yet are kept
   * after it; `hasAll` says that there are none. Without a room the card keeps them as they are. False while answers
   * are still to come.
   */
  tidy(id: number, room: Pick<CardData, 'gameId' | 'cmds'> | null, hasAll: boolean): boolean {
    const queue = this.queues.get(id);
    const slot = this.cards.slot(id);
    if (queue && queue.batches.length > 0) return false;
    if (!slot) return true;
    const isOfOtherGame = room && [slot, queue ?? slot].some(({ gameId }) => gameId !== room.gameId);
    if (isOfOtherGame) return true;
    const unseen = queue?.unseen ?? [];
    const stillUnseen = hasAll ? [] : afterLastLoad(unseen);
    if (queue) queue.unseen = stillUnseen;
    const hasNews = stillUnseen.length < unseen.length || isUntidy(slot.cmds);
    const cmds = room && hasNews && [...(room.cmds ?? []), ...stillUnseen];
    if (cmds && !isSameJson(cmds, slot.cmds)) {
      void this.cards.rewrite({ ...slot, cmds, savedAt: this.cards.now() });
    }
    return true;
  }

  /** Begins to look for what `tidy` takes, in place of who looked before. `start` gives what ends it. */
  startTidying(id: number, start: () => () => void) {
    this.endTidying.get(id)?.();
    this.endTidying.set(id, start());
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
    if (queue) tellSaved(queue, false);
  }

  /** As `drop`, for a card that may come back: the function that it gives brings what was on its way to the card. */
  dropForNow(id: number): () => void {
    const queue = this.queues.get(id);
    this.drop(id);
    return () => {
      if (!queue) return;
      this.queues.set(id, queue);
      this.writeAnswered(id, queue, queue.name);
    };
  }

  dropAll() {
    for (const id of [...this.queues.keys()]) this.drop(id);
  }

  private joinQueue(id: number, name: string, data: CardData): WriteQueue {
    const queue = this.queues.get(id);
    // The editor still shows the former game until the room has changed over.
    if (queue && (queue.batches.length > 0 || lastLoadedGame(queue.unseen) !== null)) {
      takeOwnValues(queue, name, data.local);
      return queue;
    }
    const unseen = queue?.gameId === data.gameId ? queue.unseen : [];
    const next = {
      gameId: data.gameId,
      name,
      base: data,
      batches: [],
      unseen,
      refusedGame: null,
      deferred: null,
      onSaved: [],
      onRefusal: [],
    };
    this.queues.set(id, next);
    return next;
  }

  private writeAnswered(id: number, queue: WriteQueue, nameAtBegin: string) {
    const { accepted, hasRefused, hadNoRoom } = takeAnswered(queue);
    const slot = this.cards.slot(id);
    if (!slot) return tellSaved(queue, false);
    const refusalListeners = hasRefused || queue.batches.length === 0 ? queue.onRefusal.splice(0) : [];
    // The room that this save was made from holds what was refused.
    if (hasRefused && refusalListeners.length > 0) dropRoomOfDeferred(queue, slot);
    // A name that the card got elsewhere meanwhile stays.
    const name = slot.name === nameAtBegin ? queue.name : slot.name;
    if (accepted.length > 0) this.writeAccepted(queue, slot, name, accepted);
    // The next room begins with the game that the page shows: from now on none is behind.
    if (hadNoRoom) queue.unseen = afterLastLoad(queue.unseen);
    if (accepted.length === 0 && !isAwaited(queue)) void this.writeDeferred(queue, slot, name);
    if (hasRefused) for (const tell of refusalListeners) tell();
  }

  private writeAccepted(queue: WriteQueue, slot: PresetSlot, name: string, accepted: PresetCmds) {
    const content = contentWith(accepted, slot, queue);
    queue.gameId = content.gameId;
    queue.unseen = appendConfigCmds(queue.unseen, accepted);
    queue.deferred = null;
    void this.write(slot, name, content).then((isSaved) => tellSaved(queue, isSaved));
  }

  private defer(queue: WriteQueue, name: string, data: CardData): Promise<boolean> {
    const hasOwnChange =
      queue.deferred?.hasOwnChange || name !== queue.name || !isSameJson(data.local, queue.base.local);
    queue.deferred = { data, hasOwnChange };
    takeOwnValues(queue, name, data.local);
    return new Promise((answer) => queue.onSaved.push(answer));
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
    tellSaved(queue, isSaved);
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
