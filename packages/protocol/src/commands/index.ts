import type { AudienceCommands } from './audience';
import type { GameCommands } from './games';
import type { HostCommands } from './hosts';
import type { MachineCommands } from './machines';
import type { PkCommands } from './pk';
import type { BasicCommands } from './room';
import type { ToolCommands } from './tools';

export type { SentBoardMember } from './audience';
export type { DivinationPerson, GiftCounterConfiguration, SavedSetVerbs } from './tools';

/** Every command of the room server, with its fields. */
export interface RoomCommands
  extends BasicCommands,
    PkCommands,
    GameCommands,
    MachineCommands,
    ToolCommands,
    AudienceCommands,
    HostCommands {}

export type CommandName = keyof RoomCommands;

/** A command as this console makes it. What was stored or received is a `CommandPayload`. */
export type RoomCommand<Name extends CommandName = CommandName> = {
  [Each in Name]: { cmd: Each } & Plain<RoomCommands[Each]>;
}[Name];

/** Records of any declaration become plain ones, so that a command can be read as a `CommandPayload` too. */
type Plain<Fields> = { [Field in keyof Fields]: Fields[Field] };
