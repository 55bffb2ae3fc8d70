import { isRecord, type KindPayload, mergePatch, type RoomState } from '@kelvo/protocol';
import { type Edit, withEdits } from '../sending/edits';
import { readableRoom, type ToldRoom } from './readableRoom';

/** A private copy of the room, kept by the room server, in which a card is edited without touching what is on air. */
export interface SandboxState {
  id: string | null;
  game: string | null;
  /** By its server's own word; null until the first snapshot. */
  state: ToldRoom | null;
  /** Seen in its place before the first snapshot and after the last one. No card is made from it. */
  shown?: RoomState | null;
  /** "unavailable": this room server offers none. */
  status: 'closed' | 'opening' | 'open' | 'unavailable';
  /** What the room server did not take over of the card, as it came. */
  rejected?: unknown;
}

/** The ack error of a command for a sandbox that is not open. */
export const SANDBOX_NOT_OPEN = 'sandbox_not_open';

const CLOSED: SandboxState = { id: null, game: null, state: null, status: 'closed' };

export function closedSandbox(): SandboxState {
  return CLOSED;
}

export function sandboxIsOpen(sandbox: SandboxState, id: string): boolean {
  return sandbox.status === 'open' && sandbox.id === id;
}

export const sandboxIsInUse = ({ status }: Pick<SandboxState, 'status'>) =>
  status === 'opening' || status === 'open';

/** What can be seen of it, be it by its server's word or not. */
export const sandboxInSight = ({ shown, state }: SandboxState): RoomState | null => shown ?? state;

/** Whether an ack says that the room server does not know the command. */
export function isUnknownCmdError(error: unknown): boolean {
  return typeof error === 'string' && error.startsWith('unknown cmd');
}

interface EditedSandbox {
  sandbox: SandboxState;
  edits: readonly Edit[];
}

/**
 * After its socket is gone, a sandbox is no more; what it held can still be read, and has taken in what was on its way to it:
 * applied once more, that would hide what the streamer changes after it.
 */
export function sandboxWithoutSocket({ sandbox, edits }: EditedSandbox): EditedSandbox {
  const { id } = sandbox;
  if (id === null || !sandboxIsInUse(sandbox)) return { sandbox, edits };
  const seen = sandboxInSight(sandbox);
  return {
    sandbox: { ...sandbox, status: 'closed', shown: seen && withEdits(seen, edits, id) },
    edits: edits.filter((edit) => edit.sandbox !== id),
  };
}

// ---------------------------------------------------------------- held configurations

interface HeldConfiguration {
  state: ToldRoom | null;
  users: number;
}

const held = new Map<string, HeldConfiguration>();

interface SandboxHold {
  /** The sandbox's latest room state. */
  state: () => ToldRoom | null;
  /** Counts once. */
  release: () => void;
}

/** Keeps a sandbox's configuration current for a card's save, even after the store has left that sandbox. */
export function retainSandboxConfig(id: string, initial: ToldRoom | null): SandboxHold {
  const entry = held.get(id) ?? { state: initial, users: 0 };
  held.set(id, entry);
  entry.users += 1;
  let isHeld = true;
  return {
    state: () => entry.state,
    release() {
      if (!isHeld) return;
      isHeld = false;
      entry.users -= 1;
      if (entry.users === 0) held.delete(id);
    },
  };
}

const patched = (state: RoomState, patch: object) => readableRoom(mergePatch(state, patch), patch);

export function receiveSandboxConfig(id: string, state: ToldRoom) {
  const entry = held.get(id);
  if (entry) entry.state = state;
}

export function patchSandboxConfig(id: string, patch: object) {
  const entry = held.get(id);
  if (entry?.state) entry.state = patched(entry.state, patch);
}

// ---------------------------------------------------------------- messages

/** What the console's sandbox is after a message about some sandbox. The held configurations follow too. */
export function sandboxAfter(sandbox: SandboxState, message: KindPayload): SandboxState {
  const id = String(message.sandbox);
  const isCurrent = id === sandbox.id && sandboxIsInUse(sandbox);
  if (message.kind === 'sandbox.snapshot' && isRecord(message.state)) {
    const state = readableRoom(message.state as unknown as RoomState);
    receiveSandboxConfig(id, state);
    if (!isCurrent) return sandbox;
    const { rejected: _, shown: _seenBefore, ...rest } = sandbox;
    return { ...rest, state, ...(message.rejected ? { rejected: message.rejected } : {}) };
  }
  if (message.kind === 'sandbox.patch' && isRecord(message.patch)) {
    patchSandboxConfig(id, message.patch);
    if (isCurrent && sandbox.state) return { ...sandbox, state: patched(sandbox.state, message.patch) };
  }
  return sandbox;
}
