import { CLIENT_UPDATE_REQUIRED_CODE, type CommandName, isOneOf, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { SentAck } from '../store/sending/outcome';
import { toastClientUpdateRequired } from '../store/sending/sending';
import { dismissToast, ERROR_TOAST_MS, type ToastOptions, toast, toastOnce } from '../store/toasts';
import { isSettingsRestoreCmd } from '../store/widgetSettings';
import { describeAckError } from './ackErrors';
import { configurationStrings } from './texts';

/** In the tone of a success, unless it has another one. */
type SuccessNotice = string | (Pick<ToastOptions, 'tone'> & { text: string });

export interface CheckedSendOptions {
  /** Shown once the room server has accepted everything. */
  okMessage?: SuccessNotice | undefined;
  /** The sandbox that the commands are for; the live room when absent. */
  sandbox?: string | undefined;
}

/** They belong to the room's present lists, and mean the same when the line is back. */
const OF_LISTS = [
  'hostLibrary.reorder',
  'pk.setRecord',
  'vipEntrance.update',
  'drawTool.switchSet',
  'poll.switchSet',
] as const satisfies readonly CommandName[];

/** Sends a command and tells the streamer when it failed. */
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
  const acks = await Promise.all(
    commands.map((command) =>
      sendCmdAwaitAck(command, undefined, {
        sandbox,
        persistent: !sandbox && (isSettingsRestoreCmd(command) || isOneOf(OF_LISTS, command.cmd)),
      }),
    ),
  );
  return reportAcks(acks, okMessage);
}

/** What stands until a later answer has not. */
const hasFailed = ({ ok, later }: SentAck) => !ok && !later;

/** Tells the streamer of the first failure, or of the success; true when nothing failed. */
export function reportAcks(acks: readonly SentAck[], okMessage?: SuccessNotice, failureMs?: number): boolean {
  const failed = acks.find(hasFailed);
  if (failed) toastAckFailure(failed.error, failed.code, failureMs);
  else if (okMessage && acks.length > 0 && acks.every(({ ok }) => ok)) tellSuccess(okMessage);
  if (acks.some(({ later }) => later)) void followWaiting(acks, failureMs);
  return !failed;
}

/** What is said of edits that still wait is true until they have ended. */
async function followWaiting(acks: readonly SentAck[], failureMs?: number) {
  const notice = acks.some(hasFailed) ? undefined : tellWaiting(acks);
  const ends = await Promise.all(acks.flatMap(({ later }) => later ?? []));
  if (notice !== undefined) dismissToast(notice);
  reportAcks(ends, undefined, failureMs);
}

function tellSuccess(notice: SuccessNotice) {
  const { text, tone } = typeof notice === 'string' ? { text: notice, tone: 'success' as const } : notice;
  toast(text, { tone });
}

function tellWaiting(acks: readonly SentAck[]): number | undefined {
  const waiting = acks.filter(({ later }) => later);
  if (waiting.some(({ error }) => error === 'ack_timeout')) return toastAckFailure('ack_timeout');
  // What a card has is kept on this computer, as its editor says. With a line, all else goes out in a moment.
  const isUnsaved = useConsole.getState().status !== 'open' && waiting.some(({ isInCard }) => !isInCard);
  if (!isUnsaved) return undefined;
  return toastOnce(configurationStrings().disconnected, { durationMs: ERROR_TOAST_MS });
}

export function toastAckFailure(error?: string, code?: string, durationMs = ERROR_TOAST_MS): number {
  if (code === CLIENT_UPDATE_REQUIRED_CODE) return toastClientUpdateRequired();
  return toastOnce(describeAckError(error, code), { tone: 'error', durationMs });
}
