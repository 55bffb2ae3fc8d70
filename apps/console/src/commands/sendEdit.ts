import type { CmdAck, CommandPayload } from '@kelvo/protocol';
import type { Console } from '../store/consoleState';
import { SANDBOX_NOT_OPEN } from '../store/room/sandbox';
import { isUnanswered, type SentAck } from '../store/sending/outcome';
import type { SendableCommand } from '../store/sending/storedCommand';
import { type ConfigTarget, sandboxOf } from './target';
import type { UserInput } from './userInput';

/** Hears what becomes of commands that were sent together. */
export interface AnswerListener {
  /** They stand, though no answer has come in time: the card is stored with them meanwhile. */
  onLate?: () => void;
  /** Which of them the card keeps, in the same order: those that nobody has refused. */
  onAnswers: (kept: readonly boolean[]) => void;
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
      sendCmdAwaitAck(command, timeoutMs, { sandbox, persistent: isLive, automatic: isByPanel }),
    ),
  );
  const isLate = acks.some(({ later }) => later);
  if (isLate) listener?.onLate?.();
  const ends = Promise.all(acks.map(({ later, ...ack }) => later ?? ack));
  const isAnswered = ends.then((answers) => {
    const kept = answers.map((answer) => acceptedUnlessRefused(answer).ok);
    listener?.onAnswers(kept);
    if (kept.includes(true)) onEdit?.();
  });
  if (!isLate) await isAnswered;
  return listener ? acks.map((ack) => ackForStreamer(ack, isLive, listener)) : acks;
}

/** What the streamer is told: a command that the card keeps has not failed. */
function ackForStreamer(ack: SentAck, isLive: boolean, { onLate }: AnswerListener): SentAck {
  const first = isLive ? ack : acceptedUnlessRefused(ack);
  if (!ack.later) return first;
  return { ...first, later: ack.later.then(acceptedUnlessRefused), ...(onLate && { isInCard: true }) };
}

/** Without an answer the card keeps it, so that the next room that is made of it has it too. */
const acceptedUnlessRefused = (ack: CmdAck): CmdAck => (isUnanswered(ack) ? { id: ack.id, ok: true } : ack);
