import {
  type CmdAck,
  type CommandPayload,
  isSameJson,
  isSandboxConfigCmd,
  type RoomState,
  roomAfter,
  showsChange,
} from '@kelvo/protocol';
import type { ConsoleContext } from '../context';
import { roundPhaseOf } from '../room/round';
import { isSettingsRestoreCmd } from '../widgetSettings';
import type { Edit } from './edits';
import { madeAgain } from './madeAgain';
import type { SentAck } from './outcome';
import type { SendOptions } from './sendOptions';
import { activeSetOf, isOtherSet, savedSetTool } from './toolSets';

/** Sends an edit that got lost with the line once more. */
type Resend = (command: CommandPayload) => Promise<SentAck>;

type End = (answer: CmdAck) => void;

/** Edits of the live room that got lost with the line, or were made without one: they stand, and are sent in their order. */
export function createWaitingEdits({ read, merge }: ConsoleContext, resend: Resend) {
  /** Each takes how one of the edits has ended. */
  const ends = new Map<string, End>();

  /** Whether an edit that finds no line now is sent over the next one. What can't be seen in a room may be no edit at all. */
  function mayWait(command: CommandPayload, { sandbox, persistent }: SendOptions): boolean {
    const canBeSeen = () => isSandboxConfigCmd(command) || showsChange(read().state, command) !== undefined;
    return sandbox === undefined && persistent === true && canBeSeen();
  }

  function letWait(edit: Edit): Promise<CmdAck> {
    const { edits } = read();
    const waiting: Edit = { ...edit, isWaiting: true };
    const isKnown = edits.some(({ id }) => id === edit.id);
    merge({
      edits: isKnown ? edits.map((each) => (each.id === edit.id ? waiting : each)) : [...edits, waiting],
    });
    return new Promise((end) => ends.set(edit.id, end));
  }

  function sendWaiting() {
    const { edits, state, widgetSettingsSettled } = read();
    if (ends.size === 0 || !widgetSettingsSettled) return;
    merge({ edits: edits.filter(({ isWaiting }) => !isWaiting) });
    const open = new Map(ends);
    ends.clear();
    const waiting = edits.filter((edit) => edit.isWaiting && hasItsRoom(edit));
    let next: RoomState = state;
    for (const [index, edit] of waiting.entries()) {
      if (!hasItsSet(edit, next)) continue;
      const { id } = edit;
      const command = madeAgain(edit.command, edit.shownThen, next);
      const end = open.get(id);
      open.delete(id);
      const later = waiting.slice(index + 1).map((each) => each.command);
      // A new entry of a list would come once more: made again, it is not the same.
      const hasArrived = [edit.command, command].some((each) => isNeedless(each, state, next, later));
      if (hasArrived) end?.({ id, ok: true });
      else {
        next = roomAfter(next, command);
        void sendAgain(command, end);
      }
    }
    for (const [id, end] of open) end({ id, ok: false, error: 'not_connected' });
  }

  async function sendAgain(command: CommandPayload, end: End | undefined) {
    const { later, ...answer } = await resend(command);
    end?.((await later) ?? answer);
  }

  /** What configures a game is for that game alone, and another game would end a round that has begun meanwhile. */
  function hasItsRoom({ command, madeOn }: Edit): boolean {
    const { state } = read();
    if (command.cmd === 'game.load' && roundPhaseOf(state) === 'running') return false;
    const isForGame = isSandboxConfigCmd(command) && !isSettingsRestoreCmd(command);
    return !isForGame || madeOn.activeGame === state.activeGame;
  }

  /** Before a room is settled nobody knows what an edit is made from: sent at once, it would replace what is not in sight. */
  function mustWait(command: CommandPayload, options: SendOptions): boolean {
    return !read().widgetSettingsSettled && mayWait(command, options);
  }

  return { mayWait, letWait, sendWaiting, mustWait };
}

/** What was changed in a saved set gets into no other one. A chosen set is in use for all that follows. */
function hasItsSet({ command, shownThen }: Edit, room: RoomState): boolean {
  const tool = savedSetTool(command);
  return !tool || !isOtherSet(activeSetOf(shownThen, tool), activeSetOf(room, tool));
}

/**
 * Whether a room has the edit, so that only the answer was lost, or has what was set in its place later. `next`: the same
 * room after the edits before this one that are sent again.
 */
function isNeedless(
  command: CommandPayload,
  room: RoomState,
  next: RoomState,
  later: readonly CommandPayload[],
): boolean {
  const isShown = showsChange(room, command);
  if (isShown !== false) return isShown === true && showsChange(next, command) === true;
  // What follows is for the set that it chooses.
  if (command.cmd.endsWith('.switchSet')) return false;
  const arrived = later.filter((each) => showsChange(room, each));
  const [without, withIt] = [room, roomAfter(room, command)].map((start) => arrived.reduce(roomAfter, start));
  return isSameJson(without, withIt);
}
