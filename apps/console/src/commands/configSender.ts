import {
  type CmdAck,
  type CommandPayload,
  isSandboxConfigCmd,
  type RoomCommand,
  type RoomState,
  showsChange,
} from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { AutomaticSend, Console } from '../store/consoleState';
import { SANDBOX_NOT_OPEN, sandboxInSight } from '../store/room/sandbox';
import { isUnanswered, outcomeOf, type SentAck } from '../store/sending/outcome';
import { TOAST_DURATION_MS } from '../store/toasts';
import { type CheckedSendOptions, reportAcks, sendCmdsChecked } from './checkedSend';
import { sendToSandbox } from './sandboxSend';
import { type ConfigTarget, LIVE_TARGET, pickState } from './target';
import type { UserInput } from './userInput';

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

/** Hears what becomes of commands that were sent together. */
export interface CommandFollower {
  /** No answer can come until the line is back. */
  wait?: () => void;
  /** Which of them the card keeps, in the same order: those that nobody has refused. */
  end: (kept: boolean[]) => void;
}

/** Learns what the streamer changes by hand, before it is sent, and what a panel puts right by itself. */
export type CommandObserver = (
  commands: readonly CommandPayload[],
  isByPanel?: boolean,
) => CommandFollower | undefined;

/**
 * Takes what the streamer changes by hand while the room that it was made for is not open, and promises whether the card
 * has it. Gives nothing for what the room can take, and for what can't wait.
 */
export type CommandKeeper = (commands: readonly CommandPayload[]) => Promise<boolean> | undefined;

export interface EditWatch {
  userInput?: UserInput | undefined;
  onUserCommand?: CommandObserver | undefined;
  keepForRoom?: CommandKeeper | undefined;
  /** Called after a change by hand of which the room server accepted anything. */
  onEdit?: (() => void) | undefined;
}

interface SendingByHand extends EditWatch {
  isByPanel?: boolean;
  timeoutMs?: number | undefined;
}

/** Sends what the streamer has changed, so that the card that it was changed for gets it too. */
export async function sendByHand(
  { sendCmdAwaitAck, changeClosedSandbox }: Pick<Console, 'sendCmdAwaitAck' | 'changeClosedSandbox'>,
  target: ConfigTarget,
  commands: readonly RoomCommand[],
  { onUserCommand, keepForRoom, onEdit, isByPanel, timeoutMs }: SendingByHand,
): Promise<SentAck[]> {
  const keeping = isByPanel ? undefined : keepForRoom?.(commands);
  if (keeping) {
    if (target.kind === 'sandbox') changeClosedSandbox(target.id, commands);
    const isKept = await keeping;
    return commands.map(() => ({ id: 'kept', ok: isKept, ...(!isKept && { error: SANDBOX_NOT_OPEN }) }));
  }
  const sandbox = target.kind === 'sandbox' ? target.id : undefined;
  const isLive = sandbox === undefined;
  const follower = onUserCommand?.(commands, isByPanel);
  const acks = await Promise.all(
    commands.map((command) =>
      sendCmdAwaitAck(command, timeoutMs, { sandbox, standsOverBreak: isLive, automatic: isByPanel }),
    ),
  );
  const isWaiting = acks.some(({ later }) => later);
  if (isWaiting) follower?.wait?.();
  const isKept = Promise.all(acks.map((ack, index) => isKeptByCard(ack, commands[index]!, isLive)));
  const end = isKept.then((kept) => {
    follower?.end(kept);
    if (kept.includes(true)) onEdit?.();
  });
  if (!isWaiting) await end;
  return follower ? acks.map((ack) => toldOfCard(ack, isLive)) : acks;
}

/** Whether the card keeps a command: its room has it, or the next one will. */
async function isKeptByCard(
  { later, ...ack }: SentAck,
  command: RoomCommand,
  isLive: boolean,
): Promise<boolean> {
  // Even if it met another game when the line was back.
  if (later) return unlessRefused(await later).ok;
  if (!isLive) return unlessRefused(ack).ok;
  // Without an answer the live room itself tells; some commands can't be seen there.
  const isSeen = () => showsChange(useConsole.getState().state, command) !== false;
  return ack.ok || (outcomeOf(ack) === 'unknown' && isSeen());
}

/** What the streamer is told: a command that the card keeps has not failed. */
function toldOfCard(ack: SentAck, isLive: boolean): SentAck {
  if (!isLive) return unlessRefused(ack);
  return ack.later ? { ...ack, later: ack.later.then(unlessRefused) } : ack;
}

const unlessRefused = (ack: CmdAck): CmdAck => (isUnanswered(ack) ? { id: ack.id, ok: true } : ack);

export function createConfigSender(
  target: ConfigTarget,
  watch: EditWatch = {},
  isCaptured = false,
  isByPanel = false,
): ConfigSender {
  const { userInput, onUserCommand, onEdit } = watch;
  const sandbox = target.kind === 'sandbox' ? target.id : undefined;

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

  const isWatched = (commands: readonly RoomCommand[]) =>
    Boolean(onUserCommand || onEdit) &&
    commands.length > 0 &&
    isUserAction() &&
    commands.every(isSandboxConfigCmd);

  const postWatched = (commands: readonly RoomCommand[], timeoutMs?: number) =>
    sendByHand(useConsole.getState(), target, commands, { ...watch, isByPanel, timeoutMs });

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
      return ack!.later ?? ack!;
    },
    getState,
    captureUserAction: () => createConfigSender(target, watch, isUserAction(), isByPanel),
    asUserAction: () => createConfigSender(target, watch, true, true),
  };
}
