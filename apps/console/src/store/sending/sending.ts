import {
  type CmdAck,
  type CommandMessage,
  type CommandName,
  type CommandPayload,
  isOneOf,
  type RoomConnection,
} from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { ConsoleActions, ConsoleState } from '../consoleState';
import { type ConsoleContext, pushLog, roomKeyOf } from '../context';
import { SANDBOX_NOT_OPEN, sandboxIsOpen, sandboxWithoutSocket } from '../room/sandbox';
import { notice, toast } from '../toasts';
import { isSettingsRestoreCmd } from '../widgetSettings';
import { activeConfigurationScope, trackConfigurationWrite } from './configurationSaves';
import { withEdits } from './edits';
import { createForeseeing } from './foreseeing';
import { outcomeOf, type SentAck } from './outcome';
import type { PendingGame } from './pendingGame';
import type { SendOptions } from './sendOptions';
import { withTemplateLang } from './templateLanguage';
import { savedSetTool } from './toolSets';
import { createWaitingEdits } from './waitingEdits';

export const DEFAULT_CMD_ACK_TIMEOUT_MS = 5000;
const AUTO_RECONNECT_DEDUPE_MS = 15_000;
const RECONNECT_NOTICE_MS = 8000;
/** How long after its answer the room may tell what a command has changed. */
export const CHANGE_BEHIND_MS = 1000;

/** Of the games. */
const ROUND_STARTS = [
  'pk.start',
  'gauntlet.start',
  'grid.start',
  'solo.start',
  'song.round.open',
] as const satisfies readonly CommandName[];

// ---------------------------------------------------------------- notices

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
  ack: Promise<SentAck>;
}

export function createSending(
  context: ConsoleContext,
  pendingGame: PendingGame,
): Pick<ConsoleActions, 'sendCmd' | 'sendCmdAwaitAck' | 'sendWaiting'> {
  const { environment, read, merge, link, ackWaiters } = context;
  const { setupTelemetry, widgetSettingsAutosave } = environment;
  const { sendWaiting, mustWait, ...waitingEdits } = createWaitingEdits(
    context,
    (command) => post(command, { persistent: true }, DEFAULT_CMD_ACK_TIMEOUT_MS).ack,
  );
  const foresee = createForeseeing(context, waitingEdits);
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

  /** Lets the picker of saved sets show whether the command was saved. What waits for the line is still being saved. */
  function trackSaving(
    payload: CommandPayload,
    before: ConsoleState,
    news: Promise<SentAck>,
    final: Promise<CmdAck>,
  ) {
    const tool = savedSetTool(payload);
    if (!tool) return;
    const shown = withEdits(before.state, before.edits);
    const scope = activeConfigurationScope(before.room, before.wsUrl, tool, shown);
    const end = news.then(async ({ later }) => (await later) ?? final);
    trackConfigurationWrite(scope, payload, end);
  }

  /** After a restore that failed, the room's settings are remembered again once it has accepted an edit. */
  async function confirmEdit(payload: CommandPayload, ack: Promise<CmdAck>) {
    if (!widgetSettingsAutosave.needsConfirmedEdit || !isSettingsRestoreCmd(payload)) return;
    const roomKey = roomKeyOf(read());
    // The connection is still the same one: commands of an earlier connection fail when that ends.
    if ((await ack).ok) widgetSettingsAutosave.onConfirmedEdit(read().state, roomKey);
  }

  /** From now on no card may take the room, though that does not show the round yet. */
  async function noteRoundStart(answer: Promise<CmdAck>) {
    merge({ isRoundStarting: true });
    if ((await answer).ok)
      await new Promise<void>((resolve) => void environment.after(CHANGE_BEHIND_MS, resolve));
    merge({ isRoundStarting: false });
  }

  /** Tells those who follow connection attempts and requested games of a command to the live room. */
  function noteLiveCommand(id: string, { cmd, game }: CommandPayload, isSent: boolean) {
    if (cmd === 'room.connect') {
      setupTelemetry.begin(id);
      if (!isSent) setupTelemetry.sendFailed();
    }
    if (cmd === 'game.load' && isSent) pendingGame.mark(String(game));
  }

  /** A room server may end a sandbox by itself. Then it is closed here too, and the card gets another one. */
  async function closeIfEnded(sandbox: string, { automatic }: SendOptions, pending: Promise<CmdAck>) {
    const answer = await pending;
    const mayHaveEnded = outcomeOf(answer) === 'refused' && !automatic;
    const hasEnded =
      answer.error === SANDBOX_NOT_OPEN || (mayHaveEnded && (await refusesAll(sandbox, answer)));
    if (hasEnded && sandboxIsOpen(read().sandbox, sandbox)) merge(sandboxWithoutSocket(read()));
  }

  /** Room servers have different words for a sandbox that is no more, but use them also where nothing is to be changed. */
  async function refusesAll(sandbox: string, { error }: CmdAck): Promise<boolean> {
    const options = { sandbox, automatic: true };
    const nothing = await post({ cmd: 'pk.setEffectsEnabled' }, options, DEFAULT_CMD_ACK_TIMEOUT_MS).ack;
    return !nothing.ok && nothing.error === error;
  }

  const messageOf = (id: string, payload: CommandPayload, sandbox: string | undefined): CommandMessage => ({
    t: 'cmd',
    v: 1,
    room: read().room,
    id,
    ts: environment.now(),
    ...(sandbox !== undefined && { sandbox }),
    data: withTemplateLang(payload),
  });

  function post(payload: CommandPayload, options: SendOptions, timeoutMs: number): Posted {
    const { sandbox, automatic, persistent } = options;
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
    const { inTime, final } = ackWaiters.wait(id, timeoutMs);
    const answer = { inTime: options.takesLateAnswer ? final : inTime, final };
    if (!isLive) void closeIfEnded(sandbox, options, final);
    if (isLive) {
      reconnectLiveRoomOnStart(cmd);
      if (isOneOf(ROUND_STARTS, cmd)) void noteRoundStart(inTime);
      if (!automatic) void confirmEdit(payload, final);
    }
    const message = messageOf(id, payload, sandbox);
    const isSent = !mustWait(payload, options) && (link.client?.send(message) ?? false);
    if (isLive) noteLiveCommand(id, payload, isSent);
    const note = isSent ? '' : STR.connection.cmdNotConnectedSuffix;
    pushLog(context, 'cmd', `${cmd}${isLive ? '' : ' [sandbox]'}${note}`);
    const before = read();
    const news = isSent || persistent ? foresee(id, payload, options, answer) : answer.inTime;
    if (isLive) trackSaving(payload, before, news, final);
    if (!isSent) ackWaiters.resolve({ id, ok: false, error: 'not_connected' });
    return { id, ack: news };
  }

  return {
    sendCmd: (payload, options) => post(payload, options, DEFAULT_CMD_ACK_TIMEOUT_MS).id,

    sendCmdAwaitAck: (payload, timeoutMs = DEFAULT_CMD_ACK_TIMEOUT_MS, options = {}) =>
      post(payload, options, timeoutMs).ack,

    sendWaiting,
  };
}
