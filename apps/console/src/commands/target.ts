import type { RoomState } from '@kelvo/protocol';
import type { ConsoleState } from '../store/consoleState';

/** The room that a configuration panel reads and changes: the live room, or the sandbox of the card being edited. */
export type ConfigTarget = { kind: 'live' } | { kind: 'sandbox'; id: string };

export const LIVE_TARGET: ConfigTarget = { kind: 'live' };

/** Stands for a sandbox that is asked for but has no id yet. */
export const PENDING_SANDBOX_ID = 'sandbox-pending';

/** Until a sandbox has sent its state, its panels show the live room. */
export function pickState(
  { state, sandbox }: Pick<ConsoleState, 'state' | 'sandbox'>,
  target: ConfigTarget,
): RoomState {
  return (target.kind === 'sandbox' && sandbox.id === target.id && sandbox.state) || state;
}
