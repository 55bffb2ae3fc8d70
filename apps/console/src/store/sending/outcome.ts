import { type CmdAck, isOneOf, ownValue } from '@kelvo/protocol';
import { SANDBOX_NOT_OPEN } from '../room/sandbox';

/** "unsent": the room never heard of the command. "unknown": the room may have carried it out all the same. */
export type CommandOutcome = 'done' | 'refused' | 'unsent' | 'unknown';

/** The errors that the console names itself, for want of an answer. All others are the room server's word. */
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

/** Nobody has judged the command: it may go out again. */
export function isUnanswered(answer: Answer): boolean {
  return isOneOf(['unsent', 'unknown'], outcomeOf(answer));
}
