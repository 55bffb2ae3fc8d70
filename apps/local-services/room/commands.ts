import type { CommandPayload, KindPayload, LanguageCode, RoomState, RoomStatePatch } from '@kelvo/protocol';

/**
 * The frame of the local room server's commands. A handler is a pure function: it gets the room as it is and says
 * what changes. The same handlers serve live rooms, sandboxes and tests.
 */
export interface CommandContext {
  /** The server's clock, milliseconds since the epoch. */
  now: number;
  random: () => number;
  /** The language in which default texts are written. */
  lang: LanguageCode;
}

export interface Change {
  /** Merged into the room by the rules that the console follows too. */
  patch?: RoomStatePatch;
  effects?: KindPayload[];
  /** Steps that this command arranges for later: a round's end, an answer from TikTok. */
  later?: { afterMs: number; step: CommandPayload }[];
}

export interface Refusal {
  error: string;
  code?: string;
}

export type CommandHandler = (
  room: RoomState,
  command: CommandPayload,
  context: CommandContext,
) => Change | Refusal | undefined;

/** What a viewer does in the live room. */
export type ViewerEvent =
  | { kind: 'gift'; viewer: Viewer; giftId: string; count: number }
  | { kind: 'comment'; viewer: Viewer; text: string }
  | { kind: 'like'; viewer: Viewer; count: number }
  | { kind: 'follow' | 'join'; viewer: Viewer };

export interface Viewer {
  id: string;
  handle: string;
  nickname: string;
  avatarUrl?: string | null;
}

export interface CommandFamily {
  /** Commands of consoles, by their verb: "pk.start" is `start` in the family `pk`. */
  commands: Record<string, CommandHandler>;
  /** Steps that commands arranged for later, by name; no console can send them. */
  steps?: Record<string, CommandHandler>;
  /** How the family's widgets answer what viewers do. */
  onViewerEvent?: (room: RoomState, event: ViewerEvent, context: CommandContext) => Change | undefined;
}

export function isRefusal(outcome: Change | Refusal | undefined): outcome is Refusal {
  return outcome !== undefined && 'error' in outcome;
}

/** The fields of a command that the room takes over under the same name; absent ones stay as they are. */
export function pickFields(command: CommandPayload, names: readonly string[]): Record<string, unknown> {
  return Object.fromEntries(
    names.filter((name) => command[name] !== undefined).map((name) => [name, command[name]]),
  );
}

/**
 * A handler for the commonest kind of command: the named fields go, as they are, into one record of the room.
 * `names` may rename: `{ mode: 'triggerMode' }` stores the command's `mode` as `triggerMode`.
 */
export function storeIn(
  root: keyof RoomState,
  names: readonly string[] | Readonly<Record<string, string>>,
): CommandHandler {
  const pairs = Array.isArray(names) ? names.map((name) => [name, name]) : Object.entries(names);
  return (_room, command) => ({
    patch: {
      [root]: Object.fromEntries(
        pairs.filter(([from]) => command[from] !== undefined).map(([from, to]) => [to, command[from]]),
      ),
    } as RoomStatePatch,
  });
}
