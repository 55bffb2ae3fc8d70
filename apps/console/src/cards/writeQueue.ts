import { isSameJson } from '@kelvo/protocol';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { appendConfigCmds, lastLoadedGame } from './cardCommands';

/** Whether each command was accepted; null when there was no room for the batch. */
export type Answers = readonly boolean[] | null;

/** Commands that were sent together. */
export interface Batch {
  cmds: PresetCmds;
  /** Missing until all of them have come. */
  answers?: Answers;
  /** No answer has come in time, and none may come before the line is back. No save of the card waits for them. */
  isLate?: true;
}

/** What one card still waits for. */
export interface WriteQueue {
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
  unseen: PresetCmds;
  /** A save by the editor that came while batches were under way. */
  deferred: { data: CardData; hasOwnChange: boolean } | null;
  /** Hear whether that save is stored. */
  onSaved: ((isSaved: boolean) => void)[];
  /** Of rooms that have begun with commands under way: they hear when one of those was refused. */
  onRefusal: (() => void)[];
}

/** What the card holds beside its room, as the editor has it by now. */
export function takeOwnValues(queue: WriteQueue, name: string, local: CardData['local']) {
  queue.name = name;
  queue.base = { ...queue.base, local };
}

/** An answer will come soon. */
export const isAwaited = ({ batches }: WriteQueue) => batches.some(({ isLate }) => !isLate);

export function tellSaved(queue: WriteQueue, isSaved: boolean) {
  for (const answer of queue.onSaved.splice(0)) answer(isSaved);
}

/** The card with these commands, which the room has accepted last. */
export function contentWith(accepted: PresetCmds, slot: PresetSlot, queue: WriteQueue): CardData {
  const { base, gameId } = queue;
  const isFilled = slot.gameId === gameId && Boolean(slot.cmds?.length);
  return {
    gameId: lastLoadedGame(accepted) ?? gameId,
    cmds: appendConfigCmds((isFilled ? slot : base).cmds ?? [], accepted),
    local: base.local,
  };
}

export function dropRoomOfDeferred({ deferred }: WriteQueue, { gameId, cmds }: PresetSlot) {
  if (deferred?.data.gameId === gameId) deferred.data = { ...deferred.data, cmds };
}

/** Takes the answered batches off the queue, up to the first that still waits, and gives their accepted commands. */
export function takeAnswered(queue: WriteQueue) {
  const firstOpen = queue.batches.findIndex((batch) => batch.answers === undefined);
  const answered = queue.batches.splice(0, firstOpen === -1 ? queue.batches.length : firstOpen);
  const answeredWith = (isAccepted: boolean) =>
    answered.flatMap(({ cmds, answers }) => cmds.filter((_, index) => answers?.[index] === isAccepted));
  const refused = answeredWith(false);
  queue.refusedGame = lastLoadedGame(refused) ?? queue.refusedGame;
  return {
    accepted: answeredWith(true),
    hasRefused: refused.length > 0,
    hadNoRoom: answered.some(({ answers }) => answers === null),
  };
}

/** The card's game and commands after a save by the editor while nothing is under way. */
export function contentAfter(
  slot: PresetSlot,
  queue: Pick<WriteQueue, 'gameId' | 'unseen'> | undefined,
  data: CardData,
): Pick<CardData, 'gameId' | 'cmds'> {
  const { gameId, cmds } = data;
  if (!queue) return { gameId, cmds };
  if (queue.gameId !== gameId) {
    // The room has accepted another game and does not show it yet: the card knows better than the editor.
    const isBehind = lastLoadedGame(queue.unseen) !== null;
    return isBehind ? { gameId: slot.gameId, cmds: slot.cmds } : { gameId, cmds };
  }
  // Without its room, the editor gives the stored list back, which has them.
  return isSameJson(cmds, slot.cmds)
    ? { gameId, cmds }
    : { gameId, cmds: [...(cmds ?? []), ...afterLastLoad(queue.unseen)] };
}

/** A room that shows a game has everything that was sent before it, and the game need not be loaded once more. */
export function afterLastLoad(cmds: PresetCmds): PresetCmds {
  return cmds.slice(cmds.findLastIndex(({ cmd }) => cmd === 'game.load') + 1);
}
