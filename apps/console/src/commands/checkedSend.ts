import { CLIENT_UPDATE_REQUIRED_CODE, type CmdAck, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import { toastClientUpdateRequired } from '../store/sending/sending';
import { toast, toastOnce } from '../store/toasts';
import { describeAckError } from './ackErrors';

/** Long enough to read why something failed. */
export const ERROR_TOAST_MS = 5000;

export interface CheckedSendOptions {
  /** Shown once the room server has accepted everything. */
  okMessage?: string | undefined;
  /** The sandbox that the commands are for; the live room when absent. */
  sandbox?: string | undefined;
}

/** Sends a command and tells the streamer when it failed. */
export function sendCmdChecked(command: RoomCommand, options?: CheckedSendOptions): Promise<boolean> {
  return sendCmdsChecked([command], options);
}

/** Sends all commands at once, in order; at most one notice tells how they went. */
export async function sendCmdsChecked(
  commands: readonly RoomCommand[],
  { okMessage, sandbox }: CheckedSendOptions = {},
): Promise<boolean> {
  const { sendCmdAwaitAck } = useConsole.getState();
  const acks = await Promise.all(commands.map((command) => sendCmdAwaitAck(command, undefined, { sandbox })));
  return reportAcks(acks, okMessage);
}

/** Tells the streamer of the first failure, or of the success; true when nothing failed. */
export function reportAcks(acks: readonly CmdAck[], okMessage?: string, failureMs?: number): boolean {
  const failed = acks.find(({ ok }) => !ok);
  if (failed) toastAckFailure(failed.error, failed.code, failureMs);
  else if (okMessage && acks.length > 0) toast(okMessage, { tone: 'success' });
  return !failed;
}

export function toastAckFailure(error?: string, code?: string, durationMs = ERROR_TOAST_MS) {
  if (code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  else toastOnce(describeAckError(error, code), { tone: 'error', durationMs });
}
