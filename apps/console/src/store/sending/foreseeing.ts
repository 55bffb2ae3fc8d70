import { type CmdAck, type CommandPayload, isSandboxConfigCmd, showsChange } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { SendOptions } from '../consoleState';
import type { ConsoleContext } from '../context';
import { notice } from '../toasts';
import { isSettingsRestoreCmd } from '../widgetSettings';
import { configurationTarget } from './configurationSaves';
import { ECHO_MS, type Edit, editsAfter, isIgnored, withEdits } from './edits';
import { isUnanswered, type SentAck } from './outcome';

/** Sends an edit that got lost with the line once more. */
type Resend = (command: CommandPayload) => Promise<SentAck>;

/** What becomes of an edit from its sending until the room shows it, or it is given up. */
export function createForeseeing({ environment, read, merge }: ConsoleContext, resend: Resend) {
  /** Each takes how one of the waiting edits has ended. */
  const ends = new Map<string, (answer: CmdAck) => void>();

  /** Adds the command to the edits until the room shows the change or refuses it. */
  async function foresee(
    id: string,
    command: CommandPayload,
    { sandbox, automatic, persistent, standsOverBreak }: SendOptions,
    ack: Promise<CmdAck>,
  ): Promise<SentAck> {
    const roomNow = () => (sandbox === undefined ? read().state : read().sandbox.state);
    const room = roomNow();
    const isShown = room ? showsChange(room, command) : undefined;
    if (!room || isShown === undefined) return ack;
    const { edits } = read();
    const changesNothing = showsChange(withEdits(room, edits, sandbox), command);
    merge({ edits: [...edits, { id, sandbox, command, madeOn: room, wasMissing: !isShown }] });
    const forget = () => {
      const standing = read().edits;
      const edit = standing.find((each) => each.id === id);
      const others = standing.filter((each) => each !== edit);
      // They may have waited for it.
      if (edit) merge({ edits: editsAfter(others, roomNow(), sandbox) });
      return edit;
    };
    const answer = await ack;
    const mayWait = persistent || (standsOverBreak && !read().widgetSettingsSettled);
    if (mayWait && isUnanswered(answer)) return { ...answer, later: letWait(id) };
    // After a short break of the line the room shows whether it has the change.
    const isOver = answer.ok ? changesNothing : answer.error !== 'connection_changed';
    if (isOver) forget();
    else
      environment.after(ECHO_MS, () => {
        const unseen = forget();
        if (unseen && answer.ok && !automatic && isIgnored(unseen, roomNow()))
          notice(STR.feedback.cmdUncertain);
      });
    return answer;
  }

  function letWait(id: string): Promise<CmdAck> {
    merge({ edits: read().edits.map((edit) => (edit.id === id ? { ...edit, isWaiting: true } : edit)) });
    return new Promise((end) => ends.set(id, end));
  }

  function sendWaiting() {
    const { edits, widgetSettingsSettled } = read();
    if (ends.size === 0 || !widgetSettingsSettled) return;
    const waiting = edits.filter(({ isWaiting }) => isWaiting);
    merge({ edits: edits.filter(({ isWaiting }) => !isWaiting) });
    const open = [...ends];
    ends.clear();
    const sentAgain = new Set<string | undefined>();
    for (const [id, end] of open) {
      const edit = waiting.find((each) => each.id === id);
      const [family] = edit?.command.cmd.split('.') ?? [];
      if (!edit || !hasItsRoom(edit)) end({ id, ok: false, error: 'not_connected' });
      // Only its answer was lost. Behind another one the room may show an older edit.
      else if (isInRoom(edit) && !sentAgain.has(family)) end({ id, ok: true });
      else {
        sentAgain.add(family);
        void sendAgain(edit, end);
      }
    }
  }

  /** What belongs to a saved set is sent in any case: its picker counts the answers. */
  const isInRoom = ({ command }: Edit) =>
    !configurationTarget(command) && showsChange(read().state, command) === true;

  async function sendAgain(edit: Edit, end: (answer: CmdAck) => void) {
    const { later, ...answer } = await resend(edit.command);
    const last = (await later) ?? answer;
    // The first time it may have been accepted.
    if (last.ok || isInRoom(edit)) return end({ id: last.id, ok: true });
    // The picker of the saved sets tells of its own.
    if (!isUnanswered(last) && !configurationTarget(edit.command)) notice(STR.feedback.actionFailed);
    end(last);
  }

  /** What configures a game is for that game alone. */
  function hasItsRoom({ command, madeOn }: Edit): boolean {
    const isForGame = isSandboxConfigCmd(command) && !isSettingsRestoreCmd(command);
    return !isForGame || madeOn.activeGame === read().state.activeGame;
  }

  /** Before a room that is back is settled, an edit has to queue up: sent at once, it would give way to those before it. */
  function isBehindWaiting(
    command: CommandPayload,
    { sandbox, persistent, standsOverBreak }: SendOptions,
  ): boolean {
    const { state, edits, widgetSettingsSettled } = read();
    const canWait = sandbox === undefined && (persistent || standsOverBreak) && !widgetSettingsSettled;
    return (
      Boolean(canWait) &&
      edits.some(({ isWaiting }) => isWaiting) &&
      showsChange(state, command) !== undefined
    );
  }

  return { foresee, sendWaiting, isBehindWaiting };
}
