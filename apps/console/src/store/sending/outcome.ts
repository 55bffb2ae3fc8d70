import { type CmdAck, isOneOf, ownValue } from '@kelvo/protocol';
import { SANDBOX_NOT_OPEN } from '../room/sandbox';

/** The first news of a command. */
export interface SentAck extends CmdAck {
  /** The edit stands while nobody knows whether the room has it, and is sent again if it got lost: how it ends. */
  later?: Promise<CmdAck>;
  /** Until then a card on this computer has it. */
  isInCard?: true;
}

/** "unsent": the room never heard of the command. "unknown": the room may have carried it out all the same. */
type CommandOutcome = 'done' | 'refused' | 'unsent' | 'unknown';

/** Errors that the console reports itself because no answer came. All others come from the room server. */
const WITHOUT_ANSWER: Readonly<Record<string, CommandOutcome>> = {
  ack_timeout: 'unknown',
  connection_changed: 'unknown',
  not_connected: 'unsent',
  [SANDBOX_NOT_OPEN]: 'unsent',
};

type Answer = Pick<CmdAck, 'ok' | 'error'>;

/** What became of a command. */
export function outcomeOf({ ok, error = '' }: Answer): CommandOutcome {
  return ok ? 'done' : (ownValue(WITHOUT_ANSWER, error) ?? 'refused');
}

/** The room server has neither accepted nor refused the command, so it may be sent again. */
export function isUnanswered(answer: Answer): boolean {
  return isOneOf(['unsent', 'unknown'], outcomeOf(answer));
}
