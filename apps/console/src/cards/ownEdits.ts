import { type CommandPayload, type RoomState, roomAfter } from '@kelvo/protocol';
import { LIVE_TARGET, pickState } from '../commands/target';
import type { ConsoleState } from '../store/consoleState';
import { madeAgain } from '../store/sending/madeAgain';
import type { PresetCmds, PresetSlot } from './card';

/**
 * Edits of the live room as the card on air gets them. They carry whole lists, which others change too, or have replaced with
 * those of a card of their own: the card keeps its lists, and gets what was changed in them.
 */
export function ownEdits(cmds: PresetCmds, console: ConsoleState, card: PresetSlot | undefined): PresetCmds {
  if (!card?.cmds || !cmds.some(listsIn)) return cmds;
  const live = pickState(console, LIVE_TARGET);
  let shown: RoomState = { ...live, activeGame: card.gameId ?? live.activeGame };
  let own = card.cmds.reduce(roomAfter, shown);
  return cmds.map((command) => {
    const ownCommand = { ...command, ...listsIn(madeAgain(command, shown, own)) };
    shown = roomAfter(shown, command);
    own = roomAfter(own, ownCommand);
    return ownCommand;
  });
}

/** Nothing for a command without any. */
function listsIn(command: CommandPayload): Partial<CommandPayload> | undefined {
  const lists = Object.entries(command).filter(([, value]) => Array.isArray(value));
  return lists.length > 0 ? Object.fromEntries(lists) : undefined;
}
