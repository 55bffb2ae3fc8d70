import { type CmdAck, type CommandPayload, showsChange } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { SendOptions } from '../consoleState';
import type { ConsoleContext } from '../context';
import { notice } from '../toasts';
import { configurationTarget } from './configurationSaves';
import { ECHO_MS, editsAfter, isIgnored, withEdits } from './edits';
import { isUnanswered } from './outcome';

/** Sends an edit that got lost with the line once more. */
type Resend = (command: CommandPayload) => Promise<CmdAck>;

/** What becomes of an edit from its sending until the room shows it, or it is given up. */
export function createForeseeing({ environment, read, merge }: ConsoleContext, resend: Resend) {
  /** Adds the command to the edits until the room shows the change or refuses it. */
  async function foresee(
    id: string,
    command: CommandPayload,
    { sandbox, automatic, persistent, standsOverBreak }: SendOptions,
    ack: Promise<CmdAck>,
  ) {
    const roomNow = () => (sandbox === undefined ? read().state : read().sandbox.state);
    const room = roomNow();
    const isShown = room ? showsChange(room, command) : undefined;
    if (!room || isShown === undefined) return;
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
    if (mayWait && isUnanswered(answer)) return letWait(id);
    // After a short break of the line the room shows whether it has the change.
    const isOver = answer.ok ? changesNothing : answer.error !== 'connection_changed';
    if (isOver) return void forget();
    environment.after(ECHO_MS, () => {
      const unseen = forget();
      if (unseen && answer.ok && !automatic && isIgnored(unseen, roomNow()))
        notice(STR.feedback.cmdUncertain);
    });
  }

  function letWait(id: string) {
    merge({ edits: read().edits.map((edit) => (edit.id === id ? { ...edit, isWaiting: true } : edit)) });
  }

  function sendWaiting() {
    const { edits, widgetSettingsSettled } = read();
    const waiting = edits.filter(({ isWaiting }) => isWaiting);
    if (waiting.length === 0 || !widgetSettingsSettled) return;
    merge({ edits: edits.filter(({ isWaiting }) => !isWaiting) });
    for (const { command } of waiting) {
      const ack = resend(command);
      // The picker of the saved sets tells of its own.
      if (!configurationTarget(command)) void tellRefusal(ack);
    }
  }

  async function tellRefusal(ack: Promise<CmdAck>) {
    const answer = await ack;
    if (!answer.ok && !isUnanswered(answer)) notice(STR.feedback.actionFailed);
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
