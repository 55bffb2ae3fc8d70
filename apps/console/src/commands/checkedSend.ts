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

/** How long after a refusal the room may still tell what has come before the command. */
const CHANGE_BEHIND_MS = 1000;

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
  if (sandbox || !failed || hasAckText(failed.error, failed.code)) return reportAcks(acks, okMessage);
  void tellUnlessOvertaken(failed, round);
  return false;
}

/** What stands until the line is back has not. */
const hasFailed = ({ ok, later }: SentAck) => !ok && !later;

/**
 * When the round went on before the command arrived, because its time was up or another console was quicker, the page shows
 * that: a bare code would add nothing. What the room tells of it may come behind the refusal.
 */
async function tellUnlessOvertaken({ error = '', code }: SentAck, roundBefore: ReturnType<typeof roundNow>) {
  const isOvertaken = () => !isSameJson(roundNow(), roundBefore);
  const isInWords = /\s/.test(error);
  if (!isInWords && !isOvertaken()) await new Promise((resolve) => setTimeout(resolve, CHANGE_BEHIND_MS));
  if (!isOvertaken()) toastAckFailure(error, code);
}

function roundNow() {
  const console = useConsole.getState();
  const { monopoly, poll } = console.state;
  const { phase, turnIndex, funding, wheel } = monopoly ?? {};
  const boardStep = [phase, turnIndex, funding?.started, funding?.propertyChoice, wheel?.resultIndex];
  return { ...selectLiveRoundLock(console), boardStep, pollStatus: poll?.status };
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
