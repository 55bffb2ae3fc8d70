import { type CmdAck, type CommandPayload, showsChange } from '@kelvo/protocol';
import { useConsole } from '../store/console';
import type { Console } from '../store/consoleState';
import { SANDBOX_NOT_OPEN } from '../store/room/sandbox';
import { isUnanswered, outcomeOf, type SentAck } from '../store/sending/outcome';
import type { SendableCommand } from '../store/sending/storedCommand';
import { type ConfigTarget, sandboxOf } from './target';
import type { UserInput } from './userInput';

/** Hears what becomes of commands that were sent together. */
interface AnswerListener {
  /** They stand, and no answer comes until the line is back: the card is stored with them meanwhile. */
  onLineLost?: () => void;
  /** Which of them the card keeps, in the same order: those that nobody has refused. */
  onAnswers: (kept: boolean[]) => void;
}

/** Learns what the streamer changes by hand, before it is sent, and what a panel puts right by itself. */
export type CommandObserver = (
  commands: readonly CommandPayload[],
  isByPanel?: boolean,
) => AnswerListener | undefined;

/**
 * Takes what the streamer changes by hand while the room that it was made for is not open, and promises whether the card
 * has it. Gives nothing for what the room can take.
 */
export type CommandKeeper = (commands: readonly CommandPayload[]) => Promise<boolean> | undefined;

export interface EditWatch {
  userInput?: UserInput | undefined;
  onUserCommand?: CommandObserver | undefined;
  keepWithoutRoom?: CommandKeeper | undefined;
  /** Called after a change by hand of which the room server accepted anything. */
  onEdit?: (() => void) | undefined;
}

interface EditOptions extends EditWatch {
  isByPanel?: boolean;
  timeoutMs?: number | undefined;
}

type EditingConsole = Pick<Console, 'sendCmdAwaitAck' | 'changeClosedSandbox'>;

/** Sends what the streamer has changed, so that the card that it was changed for gets it too. */
export function sendEdit(
  console: EditingConsole,
  target: ConfigTarget,
  commands: readonly SendableCommand[],
  options: EditOptions,
): Promise<SentAck[]> {
  const keeping = options.isByPanel ? undefined : options.keepWithoutRoom?.(commands);
  if (!keeping) return sendToRoom(console, target, commands, options);
  if (target.kind === 'sandbox') console.changeClosedSandbox(target.id, commands);
  return keeping.then((isKept) =>
    commands.map(() => ({ id: 'kept', ok: isKept, ...(!isKept && { error: SANDBOX_NOT_OPEN }) })),
  );
}

async function sendToRoom(
  { sendCmdAwaitAck }: EditingConsole,
  target: ConfigTarget,
  commands: readonly SendableCommand[],
  { onUserCommand, onEdit, isByPanel, timeoutMs }: EditOptions,
): Promise<SentAck[]> {
  const sandbox = sandboxOf(target);
  const isLive = sandbox === undefined;
  const listener = onUserCommand?.(commands, isByPanel);
  const acks = await Promise.all(
    commands.map((command) =>
      sendCmdAwaitAck(command, timeoutMs, { sandbox, standsOverBreak: isLive, automatic: isByPanel }),
    ),
  );
  const isLineLost = acks.some(({ later }) => later);
  if (isLineLost) listener?.onLineLost?.();
  const isKept = Promise.all(acks.map((ack, index) => isKeptByCard(ack, commands[index]!, isLive)));
  const isAnswered = isKept.then((kept) => {
    listener?.onAnswers(kept);
    if (kept.includes(true)) onEdit?.();
  });
  if (!isLineLost) await isAnswered;
  return listener ? acks.map((ack) => ackForStreamer(ack, isLive, listener)) : acks;
}

/** Whether the card keeps a command: its room has it, or the next one will. */
async function isKeptByCard(
  { later, ...ack }: SentAck,
  command: SendableCommand,
  isLive: boolean,
): Promise<boolean> {
  // Even if it met another game when the line was back.
  if (later) return acceptedUnlessRefused(await later).ok;
  if (!isLive) return acceptedUnlessRefused(ack).ok;
  // Without an answer the live room itself tells; some commands can't be seen there.
  const isSeen = () => showsChange(useConsole.getState().state, command) !== false;
  return ack.ok || (outcomeOf(ack) === 'unknown' && isSeen());
}

/** What the streamer is told: a command that the card keeps has not failed. */
function ackForStreamer(ack: SentAck, isLive: boolean, { onLineLost }: AnswerListener): SentAck {
  if (!isLive) return acceptedUnlessRefused(ack);
  if (!ack.later) return ack;
  return { ...ack, later: ack.later.then(acceptedUnlessRefused), ...(onLineLost && { isInCard: true }) };
}

const acceptedUnlessRefused = (ack: CmdAck): CmdAck => (isUnanswered(ack) ? { id: ack.id, ok: true } : ack);
