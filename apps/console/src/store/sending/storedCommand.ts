import type { CommandPayload, RoomCommand } from '@kelvo/protocol';

declare const stored: unique symbol;

/** A command from outside: out of a card, a file, or a list of failed writes. Nobody has checked its fields. */
type StoredCommand = { cmd: string & { readonly [stored]: true } };

/** What the store takes. */
export type SendableCommand = RoomCommand | StoredCommand;

/** Only for those who send again what was stored. Everyone else writes a `RoomCommand`, which the compiler checks. */
export function storedCommand(command: CommandPayload): StoredCommand {
  return command as StoredCommand;
}
