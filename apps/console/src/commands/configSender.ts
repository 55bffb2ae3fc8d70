import { type CmdAck, type CommandPayload, isSandboxConfigCmd, type RoomState } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { SendOptions } from '../store/consoleState';
import { TOAST_DURATION_MS } from '../store/toasts';
import { type CheckedSendOptions, reportAcks, sendCmdsChecked } from './checkedSend';
import { sendToSandbox } from './sandboxSend';
import { type ConfigTarget, pickState } from './target';
import type { UserInput } from './userInput';

type FeedbackOptions = Pick<CheckedSendOptions, 'okMessage'>;

/** How a panel changes its target. Every function may be taken out and passed on alone. */
export interface ConfigSender {
  /** For what the room's echo shows anyway: sends and does not wait. Gives the command's id, if it has one. */
  sendCmd: (payload: CommandPayload, options?: Pick<SendOptions, 'automatic'>) => string;
  /** Tells the streamer when it failed; true when it worked. */
  sendChecked: (payload: CommandPayload, options?: FeedbackOptions) => Promise<boolean>;
  sendManyChecked: (payloads: readonly CommandPayload[], options?: FeedbackOptions) => Promise<boolean>;
  /** Says nothing to the streamer. */
  sendAwaitAck: (payload: CommandPayload, timeoutMs?: number) => Promise<CmdAck>;
  /** The target's room at this moment. */
  getState: () => RoomState;
  /** For sends that follow later from the input being handled now, such as those of a dialog. */
  captureUserAction: () => ConfigSender;
}

/**
 * Learns what the streamer changes by hand, before it is sent. The function that it gives back learns which of the
 * commands the room server accepted, in the same order.
 */
export type CommandObserver = (
  commands: readonly CommandPayload[],
) => ((accepted: boolean[]) => void) | undefined;

export interface EditWatch {
  userInput?: UserInput | undefined;
  onUserCommand?: CommandObserver | undefined;
  /** Called after a change by hand of which the room server accepted anything. */
  onEdit?: (() => void) | undefined;
}

export function createConfigSender(
  target: ConfigTarget,
  watch: EditWatch = {},
  isCaptured = false,
): ConfigSender {
  const { userInput, onUserCommand, onEdit } = watch;
  const sandbox = target.kind === 'sandbox' ? target.id : undefined;

  const post = (payload: CommandPayload, timeoutMs?: number) =>
    useConsole.getState().sendCmdAwaitAck(payload, timeoutMs, { sandbox });

  const isUserAction = () => isCaptured || Boolean(userInput?.isGoingOn);

  const isWatched = (payloads: readonly CommandPayload[]) =>
    Boolean(onUserCommand || onEdit) &&
    payloads.length > 0 &&
    isUserAction() &&
    payloads.every(isSandboxConfigCmd);

  async function postWatched(payloads: readonly CommandPayload[], timeoutMs?: number): Promise<CmdAck[]> {
    const complete = onUserCommand?.(payloads);
    const acks = await Promise.all(payloads.map((payload) => post(payload, timeoutMs)));
    const accepted = acks.map(({ ok }) => ok);
    complete?.(accepted);
    if (accepted.includes(true)) onEdit?.();
    return acks;
  }

  async function sendManyChecked(payloads: readonly CommandPayload[], { okMessage }: FeedbackOptions = {}) {
    return isWatched(payloads)
      ? reportAcks(await postWatched(payloads), okMessage, TOAST_DURATION_MS)
      : sendCmdsChecked(payloads, { okMessage, sandbox });
  }

  return {
    sendCmd(payload, options) {
      if (isWatched([payload])) {
        void postWatched([payload]);
        return 'tracked-config';
      }
      return sandbox === undefined
        ? useConsole.getState().sendCmd(payload, options)
        : sendToSandbox(payload, sandbox, options);
    },
    sendChecked: (payload, options) => sendManyChecked([payload], options),
    sendManyChecked,
    async sendAwaitAck(payload, timeoutMs) {
      if (!isWatched([payload])) return post(payload, timeoutMs);
      const [ack] = await postWatched([payload], timeoutMs);
      return ack!;
    },
    getState: () => pickState(useConsole.getState(), target),
    captureUserAction: () => createConfigSender(target, watch, isUserAction()),
  };
}
