import {
  type CmdAck,
  type CommandPayload,
  isSandboxConfigCmd,
  type RoomCommand,
  type RoomState,
} from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { SendOptions } from '../store/consoleState';
import { SANDBOX_NOT_OPEN, sandboxIsOpen } from '../store/room/sandbox';
import { TOAST_DURATION_MS } from '../store/toasts';
import { type CheckedSendOptions, reportAcks, sendCmdsChecked } from './checkedSend';
import { sendToSandbox } from './sandboxSend';
import { type ConfigTarget, pickState } from './target';
import type { UserInput } from './userInput';

type FeedbackOptions = Pick<CheckedSendOptions, 'okMessage'>;

/** How a panel changes its target. Every function may be taken out and passed on alone. */
export interface ConfigSender {
  /** For what the room's echo shows anyway: sends and does not wait. Gives the command's id, if it has one. */
  sendCmd: (command: RoomCommand, options?: Pick<SendOptions, 'automatic'>) => string;
  /** Tells the streamer when it failed; true when it worked. */
  sendChecked: (command: RoomCommand, options?: FeedbackOptions) => Promise<boolean>;
  sendManyChecked: (commands: readonly RoomCommand[], options?: FeedbackOptions) => Promise<boolean>;
  /** Says nothing to the streamer. */
  sendAwaitAck: (command: RoomCommand, timeoutMs?: number) => Promise<CmdAck>;
  /** The target's room at this moment. */
  getState: () => RoomState;
  /** For sends that follow later from the input being handled now, such as those of a dialog. */
  captureUserAction: () => ConfigSender;
  /** For what a panel puts right by itself: a card keeps it as if it were changed by hand. */
  asUserAction: () => ConfigSender;
}

/**
 * Learns what the streamer changes by hand, before it is sent, and what a panel puts right by itself. The function that
 * it gives back learns which of the commands the room server accepted, in the same order.
 */
export type CommandObserver = (
  commands: readonly CommandPayload[],
  isByPanel?: boolean,
) => ((accepted: boolean[]) => void) | undefined;

/**
 * Takes what the streamer changes by hand while its room is not open, and promises whether it came into the room. Gives
 * nothing for what can't wait.
 */
export type CommandKeeper = (commands: readonly CommandPayload[]) => Promise<boolean> | undefined;

export interface EditWatch {
  userInput?: UserInput | undefined;
  onUserCommand?: CommandObserver | undefined;
  keepForRoom?: CommandKeeper | undefined;
  /** Called after a change by hand of which the room server accepted anything. */
  onEdit?: (() => void) | undefined;
}

export function createConfigSender(
  target: ConfigTarget,
  watch: EditWatch = {},
  isCaptured = false,
  isByPanel = false,
): ConfigSender {
  const { userInput, onUserCommand, keepForRoom, onEdit } = watch;
  const sandbox = target.kind === 'sandbox' ? target.id : undefined;

  const post = (command: RoomCommand, timeoutMs?: number) =>
    useConsole.getState().sendCmdAwaitAck(command, timeoutMs, { sandbox });

  const isUserAction = () => isCaptured || Boolean(userInput?.isGoingOn);

  const isWatched = (commands: readonly RoomCommand[]) =>
    Boolean(onUserCommand || onEdit) &&
    commands.length > 0 &&
    isUserAction() &&
    commands.every(isSandboxConfigCmd);

  async function postWatched(commands: readonly RoomCommand[], timeoutMs?: number): Promise<CmdAck[]> {
    const isOpen = sandbox === undefined || sandboxIsOpen(useConsole.getState().sandbox, sandbox);
    const kept = isOpen ? undefined : await keepForRoom?.(commands);
    if (kept !== undefined) {
      return commands.map(() => ({ id: 'kept', ok: kept, ...(!kept && { error: SANDBOX_NOT_OPEN }) }));
    }
    const complete = onUserCommand?.(commands, isByPanel);
    const acks = await Promise.all(commands.map((command) => post(command, timeoutMs)));
    const accepted = acks.map(({ ok }) => ok);
    complete?.(accepted);
    if (accepted.includes(true)) onEdit?.();
    return acks;
  }

  async function sendManyChecked(commands: readonly RoomCommand[], { okMessage }: FeedbackOptions = {}) {
    return isWatched(commands)
      ? reportAcks(await postWatched(commands), okMessage, TOAST_DURATION_MS)
      : sendCmdsChecked(commands, { okMessage, sandbox });
  }

  return {
    sendCmd(command, options) {
      if (isWatched([command])) {
        void postWatched([command]).then((acks) => reportAcks(acks, undefined, TOAST_DURATION_MS));
        return 'tracked-config';
      }
      return sandbox === undefined
        ? useConsole.getState().sendCmd(command, options)
        : sendToSandbox(command, sandbox, options);
    },
    sendChecked: (command, options) => sendManyChecked([command], options),
    sendManyChecked,
    async sendAwaitAck(command, timeoutMs) {
      if (!isWatched([command])) return post(command, timeoutMs);
      const [ack] = await postWatched([command], timeoutMs);
      return ack!;
    },
    getState: () => pickState(useConsole.getState(), target),
    captureUserAction: () => createConfigSender(target, watch, isUserAction()),
    asUserAction: () => createConfigSender(target, watch, true, true),
  };
}
