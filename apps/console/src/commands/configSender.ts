import { type CmdAck, isSandboxConfigCmd, type RoomCommand, type RoomState } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import { sandboxInSight } from '../store/room/sandbox';
import type { AutomaticSend } from '../store/sending/sendOptions';
import { TOAST_DURATION_MS } from '../store/toasts';
import { type CheckedSendOptions, reportAcks, reportLive, sendCmdsChecked } from './checkedSend';
import { sendToSandbox } from './sandboxSend';
import { type EditWatch, sendEdit } from './sendEdit';
import { type ConfigTarget, LIVE_TARGET, pickState, sandboxOf } from './target';

type FeedbackOptions = Pick<CheckedSendOptions, 'okMessage'>;

/** How a panel changes its target. Every function may be taken out and passed on alone. */
export interface ConfigSender {
  /** For what the console does by itself: sends and does not wait. Gives the command's id, if it has one. */
  sendCmd: (command: RoomCommand, options: Pick<AutomaticSend, 'automatic'>) => string;
  /** Tells the streamer when it failed; true when it worked. */
  sendChecked: (command: RoomCommand, options?: FeedbackOptions) => Promise<boolean>;
  sendManyChecked: (commands: readonly RoomCommand[], options?: FeedbackOptions) => Promise<boolean>;
  /** Says nothing to the streamer. For a setting that got lost with the line, the answer comes once that is back. */
  sendAwaitAck: (command: RoomCommand, timeoutMs?: number) => Promise<CmdAck>;
  /** The target's room at this moment; of a sandbox that is gone, the last that was seen. */
  getState: () => RoomState;
  /** For sends that follow later from the input being handled now, such as those of a dialog. */
  captureUserAction: () => ConfigSender;
  /** For what a panel puts right by itself: a card keeps it as if it were changed by hand. */
  asUserAction: () => ConfigSender;
}

export function createConfigSender(
  target: ConfigTarget,
  watch: EditWatch = {},
  isCaptured = false,
  isByPanel = false,
): ConfigSender {
  const { userInput, onUserCommand, onEdit } = watch;
  const sandbox = sandboxOf(target);

  /** A late edit is made on what the panel has shown, not on the room of another card. */
  let lastSeen: RoomState | null = null;
  function getState(): RoomState {
    const console = useConsole.getState();
    const isInSight =
      sandbox === undefined || (console.sandbox.id === sandbox && sandboxInSight(console.sandbox));
    if (isInSight) lastSeen = pickState(console, target);
    return lastSeen ?? pickState(console, LIVE_TARGET);
  }
  getState();

  const post = (command: RoomCommand, timeoutMs?: number) =>
    useConsole.getState().sendCmdAwaitAck(command, timeoutMs, { sandbox });

  const isUserAction = () => isCaptured || Boolean(userInput?.isGoingOn);

  const isEdit = (commands: readonly RoomCommand[]) =>
    Boolean(onUserCommand || onEdit) &&
    commands.length > 0 &&
    isUserAction() &&
    commands.every(isSandboxConfigCmd);

  const postEdit = (commands: readonly RoomCommand[], timeoutMs?: number) =>
    sendEdit(useConsole.getState(), target, commands, { ...watch, isByPanel, timeoutMs });

  async function sendManyChecked(commands: readonly RoomCommand[], { okMessage }: FeedbackOptions = {}) {
    if (!isEdit(commands)) return sendCmdsChecked(commands, { okMessage, sandbox });
    const before = useConsole.getState();
    const acks = await postEdit(commands);
    return sandbox === undefined
      ? reportLive(commands, acks, before, okMessage, TOAST_DURATION_MS)
      : reportAcks(acks, okMessage, TOAST_DURATION_MS);
  }

  return {
    sendCmd(command, options) {
      if (isEdit([command])) {
        void postEdit([command]).then((acks) => reportAcks(acks, undefined, TOAST_DURATION_MS));
        return 'tracked-config';
      }
      return sandbox === undefined
        ? useConsole.getState().sendCmd(command, options)
        : sendToSandbox(command, sandbox, options);
    },
    sendChecked: (command, options) => sendManyChecked([command], options),
    sendManyChecked,
    async sendAwaitAck(command, timeoutMs) {
      if (!isEdit([command])) return post(command, timeoutMs);
      const [ack] = await postEdit([command], timeoutMs);
      return ack!.later ?? ack!;
    },
    getState,
    captureUserAction: () => createConfigSender(target, watch, isUserAction(), isByPanel),
    asUserAction: () => createConfigSender(target, watch, true, true),
  };
}
