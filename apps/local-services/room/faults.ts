import type { CmdAck, CommandPayload } from '@kelvo/protocol';
import type { Answer } from '../http';

type Message = Record<string, unknown>;
type Write = (text: string) => void;

/** What can go wrong on the way, switched on by tests. Everything goes well until a test says otherwise. */
export interface Faults {
  /** Refuses a command with an answer of its own, or lets it vanish without one. */
  onCommand: (command: CommandPayload) => Omit<CmdAck, 'id'> | 'ignore' | undefined;
  ackDelayMs: number;
  /** Sees every message on its way out and writes what is to arrive: nothing, twice, later, damaged. */
  onSend: (message: Message, write: Write) => void;
  /** Answers an HTTP read in place of the room, or leaves it without an answer. */
  onRead: (path: string) => Answer | 'ignore' | undefined;
  /** An older server keeps no gift ledger: consoles add the gifts up themselves. */
  hasNoLedger: boolean;
}

export function noFaults(): Faults {
  return {
    onCommand: () => undefined,
    ackDelayMs: 0,
    onSend: (message, write) => write(JSON.stringify(message)),
    onRead: () => undefined,
    hasNoLedger: false,
  };
}
