import {
  type CmdAck,
  type CommandMessage,
  type CommandPayload,
  type RoomConnection,
  showsChange,
} from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { ConsoleActions, SendOptions } from '../consoleState';
import { type ConsoleContext, pushLog, roomKeyOf } from '../context';
import { SANDBOX_NOT_OPEN, sandboxIsOpen } from '../room/sandbox';
import { ERROR_TOAST_MS, toast, toastOnce } from '../toasts';
import { isSettingsRestoreCmd } from '../widgetSettings';
import { activeConfigurationScope, configurationTarget, trackConfigurationWrite } from './configurationSaves';
import { ECHO_MS, editsAfter, isIgnored, withEdits } from './edits';
import { isUnanswered } from './outcome';
import type { PendingGame } from './pendingGame';
import { withTemplateLang } from './templateLanguage';

export const DEFAULT_CMD_ACK_TIMEOUT_MS = 5000;
const AUTO_RECONNECT_DEDUPE_MS = 15_000;
const RECONNECT_NOTICE_MS = 8000;

// ---------------------------------------------------------------- notices

const notice = (message: string) => toastOnce(message, { tone: 'error', durationMs: ERROR_TOAST_MS });

export const toastNotConnected = () => notice(STR.feedback.notConnected);
export const toastClientUpdateRequired = () => notice(STR.update.serverRequiredNotice);

// ---------------------------------------------------------------- start commands after the live room ended

/** "pk.start", "luckyFans.start" and the like. */
export function isStartCmd(cmd: string): boolean {
  return /^[a-zA-Z]+\.start$/.test(cmd);
}

export interface StartCommandContext extends Pick<RoomConnection, 'source' | 'errorCode'> {
  cmd: string;
  connectHandle: string | null;
}

/** A start command also reconnects a live room that ended by itself. */
export function shouldAutoReconnectOnStart(input: StartCommandContext): boolean {
  return (
    isStartCmd(input.cmd) &&
    input.source === 'disconnected' &&
    (input.errorCode === 'live_ended' || input.errorCode === 'orphan_wait') &&
    Boolean(input.connectHandle?.trim())
  );
}

// ---------------------------------------------------------------- sending

function nextCommandId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return `c-${Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')}`;
}

interface Posted {
  id: string;
  ack: Promise<CmdAck>;
}

export function createSending(
  context: ConsoleContext,
  pendingGame: PendingGame,
): Pick<ConsoleActions, 'sendCmd' | 'sendCmdAwaitAck' | 'sendWaiting'> {
  const { environment, read, merge, link, ackWaiters } = context;
  const { setupTelemetry, widgetSettingsAutosave } = environment;
  let lastAutoReconnectAt = Number.NEGATIVE_INFINITY;

  function reconnectLiveRoomOnStart(cmd: string) {
    const { state, connectHandle, sendRoomConnect } = read();
    const { source, errorCode } = state.connection;
    if (!connectHandle || !shouldAutoReconnectOnStart({ cmd, source, errorCode, connectHandle })) return;
    if (environment.uptime() - lastAutoReconnectAt < AUTO_RECONNECT_DEDUPE_MS) return;
    lastAutoReconnectAt = environment.uptime();
    toast(STR.shell.autoReconnectToast(connectHandle), { durationMs: RECONNECT_NOTICE_MS });
    // Later, so that it follows the start command on the wire.
    environment.after(0, () => sendRoomConnect(connectHandle, { automatic: true }));
  }

  /** Lets the picker of saved sets show whether the command was saved. */
  function trackSaving(payload: CommandPayload, ack: Promise<CmdAck>) {
    const tool = configurationTarget(payload);
    const { room, wsUrl, state } = read();
    if (tool) trackConfigurationWrite(activeConfigurationScope(room, wsUrl, tool, state), payload, ack);
  }

  /** After a restore that failed, the room's settings are remembered again once it has accepted an edit. */
  async function confirmEdit(payload: CommandPayload, ack: Promise<CmdAck>) {
    if (!widgetSettingsAutosave.needsConfirmedEdit || !isSettingsRestoreCmd(payload)) return;
    const roomKey = roomKeyOf(read());
    // The connection is still the same one: commands of an earlier connection fail when that ends.
    if ((await ack).ok) widgetSettingsAutosave.onConfirmedEdit(read().state, roomKey);
  }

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
      const edit = read().edits.find((each) => each.id === id);
      // Others may have waited for it.
      if (edit)
        merge({
          edits: editsAfter(
            read().edits.filter((each) => each !== edit),
            roomNow(),
            sandbox,
          ),
        });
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
      const { ack } = post(command, { persistent: true }, DEFAULT_CMD_ACK_TIMEOUT_MS);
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

  /** Tells those who follow connection attempts and requested games of a command to the live room. */
  function noteLiveCommand(id: string, { cmd, game }: CommandPayload, isSent: boolean) {
    if (cmd === 'room.connect') {
      setupTelemetry.begin(id);
      if (!isSent) setupTelemetry.sendFailed();
    }
    if (cmd === 'game.load' && isSent) pendingGame.mark(String(game));
  }

  function post(payload: CommandPayload, options: SendOptions, timeoutMs: number): Posted {
    const { sandbox, automatic, persistent, standsOverBreak } = options;
    const id = nextCommandId();
    const { cmd } = payload;
    const isLive = sandbox === undefined;
    if (!isLive && !sandboxIsOpen(read().sandbox, sandbox)) {
      pushLog(context, 'cmd', `${cmd} [sandbox ✗ ${SANDBOX_NOT_OPEN}]`);
      const ack = Promise.resolve({ id, ok: false, error: SANDBOX_NOT_OPEN });
      return { id, ack };
    }
    // Before this command, because it builds on the waiting ones.
    if (isLive && !automatic) sendWaiting();
    const ack = ackWaiters.wait(id, timeoutMs);
    if (isLive) {
      reconnectLiveRoomOnStart(cmd);
      trackSaving(payload, ack);
      if (!automatic) void confirmEdit(payload, ack);
    }
    const message: CommandMessage = {
      t: 'cmd',
      v: 1,
      room: read().room,
      id,
      ts: environment.now(),
      ...(isLive ? {} : { sandbox }),
      data: withTemplateLang(payload),
    };
    const isSent = !isBehindWaiting(payload, options) && (link.client?.send(message) ?? false);
    if (isLive) noteLiveCommand(id, payload, isSent);
    const note = isSent ? '' : STR.connection.cmdNotConnectedSuffix;
    pushLog(context, 'cmd', `${cmd}${isLive ? '' : ' [sandbox]'}${note}`);
    if (isSent || persistent || standsOverBreak) void foresee(id, payload, options, ack);
    if (!isSent) ackWaiters.resolve({ id, ok: false, error: 'not_connected' });
    return { id, ack };
  }

  return {
    sendCmd: (payload, options) => post(payload, options, DEFAULT_CMD_ACK_TIMEOUT_MS).id,

    sendCmdAwaitAck: (payload, timeoutMs = DEFAULT_CMD_ACK_TIMEOUT_MS, options = {}) =>
      post(payload, options, timeoutMs).ack,

    sendWaiting,
  };
}
