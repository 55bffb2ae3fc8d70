import type { RoomCommand } from '@kelvo/protocol';

type Maybe = RoomCommand | false | '' | null | undefined;

/** The commands of a list whose entries may not apply: `style && { cmd: 'memberBoard.setStyle', style }`. */
export function roomCommands(list: readonly Maybe[]): RoomCommand[] {
  return list.flatMap((command) => command || []);
}
