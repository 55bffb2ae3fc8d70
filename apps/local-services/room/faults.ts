import type { CmdAck, CommandPayload } from '@kelvo/protocol';

type Message = Record<string, unknown>;
type Write = (text: string) => void;

/** What can go wrong on the way, switched on by tests. Everything goes well until a test says otherwise. */
export interface Faults {
  /** Refuses a command with an answer of its own, or lets it vanish without one. */
  onCommand: (command: CommandPayload) => Omit<CmdAck, 'id'> | 'ignore' | undefined;
  ackDelayMs: number;
  /** Sees every message on its way out and writes what is to arrive: nothing, twice, later, damaged. */
  onSend: (message: Message, write: Write) => void;
}

export function noFaults(): Faults {
  return {
    onCommand: () => undefined,
    ackDelayMs: 0,
    onSend: (message, write) => write(JSON.stringify(message)),
  };
}
