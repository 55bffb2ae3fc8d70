import {
  baseGameOf,
  type CommandPayload,
  isSameJson,
  isWidgetStyleAllowed,
  type RoomState,
} from '@kelvo/protocol';
import type { PresetCmds } from '../card';
import { isRoomCustomizationCmd } from '../cardCommands';

/** What of a card the live room gets. */

const isGameLoad = ({ cmd }: CommandPayload) => cmd === 'game.load';

/**
 * What a card holds for one game, from the first command on that is another one than in `known`: each sets its value, whatever
 * came before. The game is loaded once, and first; others that the card has had in between are left out: viewers would see
 * them flash by.
 */
export function ofGame(game: string, cmds: PresetCmds, known: PresetCmds = []): PresetCmds {
  const firstNews = cmds.findIndex((command, index) => !isSameJson(command, known[index]));
  let isOurs = true;
  const ours = cmds.filter((command, index) => {
    if (isGameLoad(command)) isOurs = baseGameOf(String(command.game)) === game;
    return isOurs && firstNews !== -1 && index >= firstNews;
  });
  const load = ours.findLast(isGameLoad);
  return load ? [load, ...ours.filter((command) => !isGameLoad(command))] : ours;
}

/** Whether the room is to take over a command of a card as things stand. */
export function belongsIntoRoom(command: CommandPayload, { monopoly }: RoomState): boolean {
  if (isRoomCustomizationCmd(command)) return false;
  if (command.cmd === 'widget.setStyle') return isWidgetStyleAllowed(String(command.widget), command.style);
  // A game on the board keeps its players.
  return command.cmd !== 'monopoly.setSeats' || (monopoly?.phase ?? 'idle') === 'idle';
}
