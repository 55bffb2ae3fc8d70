import {
  type CommandName,
  type CommandPayload,
  isRecord,
  type KindPayload,
  type LanguageCode,
  mergePatch,
  type RoomCommands,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import type { GiftRecord, Journal, VoteRecord } from './journal';
import type { ViewerEvent } from './viewers';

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
  /** What the live show has had so far. Handlers read it; the room writes it from what they say. */
  journal: Journal;
}

export interface Change {
  /** Merged into the room by the rules that the console follows too. */
  patch?: RoomStatePatch;
  effects?: KindPayload[];
  /** Steps that this command arranges for later: a round's end, an answer from TikTok. */
  later?: Later[];
  /** Gifts of the journal that have changed. */
  gifts?: GiftRecord[];
  votes?: VoteRecord[];
  /** Added to what the journal counts: a viewer votes once, likes add up. */
  counts?: Readonly<Record<string, number>>;
}

export interface Later {
  afterMs: number;
  step: CommandPayload;
}

export interface Refusal {
  error: string;
  code?: string;
}

export type Handler<Command> = (
  room: RoomState,
  command: Command,
  context: CommandContext,
) => Change | Refusal | undefined;

/** The fields of a command as a console sends them: their names are certain, their values are not. */
export type Unverified<Fields> = { readonly [Field in FieldOf<Fields>]: unknown };
type FieldOf<Fields> = Fields extends unknown ? keyof Fields : never;

export type CommandHandler<Name extends CommandName> = Handler<
  Unverified<RoomCommands[Name]> & { cmd: string }
>;

/** A viewer event as the families hear it: a gift comes with its entry in the journal. */
export type RoomEvent = Exclude<ViewerEvent, { kind: 'gift' }> | ({ kind: 'gift' } & GiftRecord);

/** "pk" of "pk.start". */
export type FamilyName = CommandName extends `${infer Family}.${string}` ? Family : never;

export interface CommandFamily<Family extends FamilyName> {
  /** Commands of consoles, by their verb: "pk.start" is `start` in the family `pk`. */
  commands: {
    [Name in CommandName as Name extends `${Family}.${infer Verb}` ? Verb : never]: CommandHandler<Name>;
  };
  /** Steps that commands arranged for later, by name; no console can send them. */
  steps?: Record<string, Handler<CommandPayload>>;
  /** How the family's widgets answer what viewers do. */
  onViewerEvent?: (room: RoomState, event: RoomEvent, context: CommandContext) => Change | undefined;
}

export type Families<Names extends FamilyName> = { readonly [Name in Names]: CommandFamily<Name> };

export function isRefusal(outcome: Change | Refusal | undefined): outcome is Refusal {
  return outcome !== undefined && 'error' in outcome;
}

// ---------------------------------------------------------------- reading a command

/** The fields of a command that the room takes over under the same name; absent ones stay as they are. */
export function pickFields<Fields extends object>(
  command: Fields,
  names: readonly (keyof Fields & string)[],
): Record<string, unknown> {
  return Object.fromEntries(
    names.filter((name) => command[name] !== undefined).map((name) => [name, command[name]]),
  );
}

/** Every field of the command but its name and language. */
export function fieldsOf({ cmd: _cmd, lang: _lang, ...fields }: CommandPayload): Record<string, unknown> {
  return fields;
}

/** The records of a list that a console sent. Their fields are taken as they are. */
export function rowsOf<Row>(value: unknown): Row[] {
  return Array.isArray(value) ? (value.filter(isRecord) as Row[]) : [];
}

export function textsOf(value: unknown): string[] {
  return Array.isArray(value) ? value.filter((entry) => typeof entry === 'string') : [];
}

/** A short id that no other call gives. */
export function newId({ random }: Pick<CommandContext, 'random'>, prefix = ''): string {
  return prefix + random().toString(36).slice(2, 12).padEnd(10, '0');
}

// ---------------------------------------------------------------- common handlers

/**
 * A handler for the commonest kind of command: the named fields go, as they are, into one record of the room.
 * `names` may rename: `{ mode: 'triggerMode' }` stores the command's `mode` as `triggerMode`.
 */
export function storeIn<Field extends string>(
  root: keyof RoomState,
  names: readonly Field[] | Readonly<Record<Field, string>>,
): Handler<Readonly<Record<Field, unknown>>> {
  const pairs = Array.isArray(names) ? names.map((name) => [name, name]) : Object.entries(names);
  return (_room, command: Readonly<Record<string, unknown>>) => ({
    patch: {
      [root]: Object.fromEntries(
        pairs.filter(([from]) => command[from] !== undefined).map(([from, to]) => [to, command[from]]),
      ),
    } as RoomStatePatch,
  });
}

/** A handler that stores every field of its command in one record of the room. */
export function storeAllIn(root: keyof RoomState): Handler<CommandPayload> {
  return (_room, command) => ({ patch: { [root]: fieldsOf(command) } as RoomStatePatch });
}

/** How to change the record of a game, which begins to exist with its first change. */
export function changerOf<Root extends 'grid' | 'solo' | 'gauntlet' | 'monopoly'>(
  root: Root,
  fresh: (lang: unknown) => NonNullable<RoomState[Root]>,
) {
  return (room: RoomState, fields: Partial<NonNullable<RoomState[Root]>>): Change => ({
    patch: { [root]: room[root] ? fields : mergePatch(fresh(room.overlayLocale), fields, root) },
  });
}

/** A handler that always makes the same change. */
export function always(patch: RoomStatePatch): Handler<unknown> {
  return () => ({ patch });
}
