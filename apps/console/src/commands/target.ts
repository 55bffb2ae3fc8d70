import type { RoomState } from '@kelvo/protocol';
import type { ConsoleState } from '../store/consoleState';
import { sandboxInSight } from '../store/room/sandbox';
import { withEdits } from '../store/sending/edits';

/** The room that a configuration panel reads and changes: the live room, or the sandbox of the card being edited. */
export type ConfigTarget = { kind: 'live' } | { kind: 'sandbox'; id: string };

export const LIVE_TARGET: ConfigTarget = { kind: 'live' };

/** As `SendOptions` names the room: nothing stands for the live one. */
export const sandboxOf = (target: ConfigTarget): string | undefined =>
  target.kind === 'sandbox' ? target.id : undefined;

/** Stands for a sandbox that is asked for but has no id yet. */
export const PENDING_SANDBOX_ID = 'sandbox-pending';

type Rooms = Pick<ConsoleState, 'state' | 'sandbox'>;

/** Until a sandbox has sent its state, its panels show the live room. */
function shownSandbox({ sandbox }: Rooms, target: ConfigTarget) {
  const id = sandboxOf(target);
  const state = id !== undefined && sandbox.id === id && sandboxInSight(sandbox);
  return state ? { id, state } : undefined;
}

/** The target's room as its server has it. */
export function pickConfirmed(rooms: Rooms, target: ConfigTarget): RoomState {
  return shownSandbox(rooms, target)?.state ?? rooms.state;
}

/** The target's room with all edits under way applied: what panels show and build on. */
export function pickState(rooms: Rooms & Pick<ConsoleState, 'edits'>, target: ConfigTarget): RoomState {
  const sandbox = shownSandbox(rooms, target);
  return withEdits(sandbox?.state ?? rooms.state, rooms.edits, sandbox?.id);
}
