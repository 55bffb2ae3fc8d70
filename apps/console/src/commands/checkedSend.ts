import {
  CLIENT_UPDATE_REQUIRED_CODE,
  type CommandName,
  isOneOf,
  isSameJson,
  type RoomCommand,
} from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { SentAck } from '../store/sending/outcome';
import { toastClientUpdateRequired } from '../store/sending/sending';
import { dismissToast, ERROR_TOAST_MS, type ToastOptions, toast, toastOnce } from '../store/toasts';
import { isSettingsRestoreCmd } from '../store/widgetSettings';
import { describeAckError, hasAckText } from './ackErrors';
import { selectLiveRoundLock } from './liveRound';
import { configurationStrings } from './texts';

/** In the tone of a success, unless it has another one. */
type SuccessNotice = string | (Pick<ToastOptions, 'tone'> & { text: string });

export interface CheckedSendOptions {
  /** Shown once the room server has accepted everything, and no longer than that holds. */
  okMessage?: SuccessNotice | undefined;
  /** The sandbox that the commands are for; the live room when absent. */
  sandbox?: string | undefined;
}

/** They set what the streamer has typed for one of many, and mean the same when the line is back. */
const OF_ONE_ENTRY = ['vipEntrance.update', 'pk.setRecord'] as const satisfies readonly CommandName[];

/** Sends a command and tells the streamer when it failed, unless the page shows why. */
export function sendCmdChecked(command: RoomCommand, options?: CheckedSendOptions): Promise<boolean> {
  return sendCmdsChecked([command], options);
}

/**
 * Sends all commands at once, in order; at most one notice tells how they went. A setting of the live room that gets lost
 * with the line stands, and is sent again once the line is back; it counts as done.
 */
export async function sendCmdsChecked(
  commands: readonly RoomCommand[],
  { okMessage, sandbox }: CheckedSendOptions = {},
): Promise<boolean> {
  const { sendCmdAwaitAck } = useConsole.getState();
  const round = roundNow();
  const acks = await Promise.all(
    commands.map((command) =>
      sendCmdAwaitAck(command, undefined, {
        sandbox,
        standsOverBreak: !sandbox && (isSettingsRestoreCmd(command) || isOneOf(OF_ONE_ENTRY, command.cmd)),
      }),
    ),
  );
  const failed = acks.find(hasFailed);
  return !(!sandbox && failed && isOvertaken(failed, round)) && reportAcks(acks, okMessage);
}

/** What stands until the line is back has not. */
const hasFailed = ({ ok, later }: SentAck) => !ok && !later;

/**
 * The round went on before the command arrived: its time was up, or another console was quicker. The page shows that; a
 * bare code would add nothing.
 */
function isOvertaken({ error, code }: SentAck, roundBefore: ReturnType<typeof roundNow>): boolean {
  return !hasAckText(error, code) && !isSameJson(roundNow(), roundBefore);
}

function roundNow() {
  const console = useConsole.getState();
  const { phase, turnIndex, funding, wheel } = console.state.monopoly ?? {};
  const boardStep = [phase, turnIndex, funding?.started, funding?.propertyChoice, wheel?.resultIndex];
  return { ...selectLiveRoundLock(console), boardStep };
}

/** Tells the streamer of the first failure, or of the success; true when nothing failed. */
export function reportAcks(acks: readonly SentAck[], okMessage?: SuccessNotice, failureMs?: number): boolean {
  const failed = acks.find(hasFailed);
  const waiting = acks.flatMap(({ later }) => later ?? []);
  if (failed) toastAckFailure(failed.error, failed.code, failureMs);
  else if (waiting.length > 0) tellDisconnected(acks);
  else if (okMessage && acks.length > 0) tellSuccess(okMessage, acks);
  if (waiting.length > 0) void Promise.all(waiting).then((ends) => reportAcks(ends, undefined, failureMs));
  return !failed;
}

function tellSuccess(notice: SuccessNotice, acks: readonly SentAck[]) {
  const { text, tone } = typeof notice === 'string' ? { text: notice, tone: 'success' as const } : notice;
  const id = toast(text, { tone });
  for (const { overtaken } of acks) void overtaken?.then(() => dismissToast(id));
}

/** What a card has is kept on this computer, as its editor says. */
function tellDisconnected(acks: readonly SentAck[]) {
  const { status } = useConsole.getState();
  const isUnsaved = acks.some(({ later, isInCard }) => later && !isInCard);
  if (status !== 'open' && isUnsaved)
    toastOnce(configurationStrings().disconnected, { durationMs: ERROR_TOAST_MS });
}

export function toastAckFailure(error?: string, code?: string, durationMs = ERROR_TOAST_MS) {
  if (code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  else toastOnce(describeAckError(error, code), { tone: 'error', durationMs });
}
