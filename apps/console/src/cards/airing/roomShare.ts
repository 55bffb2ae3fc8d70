import {
  baseGameOf,
  type CommandPayload,
  gauntletLineup,
  isSameJson,
  isWidgetStyleAllowed,
  type RoomState,
  type SoloQueueMember,
} from '@kelvo/protocol';
import type { PresetCmds } from '../card';
import { isRoomCustomizationCmd } from '../cardCommands';
import { withRosterNames } from '../hostNames';
import { isLineup } from '../seenCard';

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

/** Who has been added, moved or called up since the show has begun, stays so when its card comes back. */
function isGoingOn(command: CommandPayload, { solo, gauntlet }: RoomState): boolean {
  if (!isLineup(command)) return false;
  if (command.cmd === 'gauntlet.setQueue') return gauntletLineup(gauntlet).length > 0;
  return Boolean(solo?.current || solo?.queue?.length || solo?.hallOfFame?.length);
}

/** Hosts go on air by the names that they have by now. */
export const withPresentHosts = (command: CommandPayload, room: RoomState): CommandPayload =>
  withoutPerformer(withRosterNames(command, room.hostLibrary?.entries ?? []), room);

/** Who is on stage does not wait for it. */
function withoutPerformer(command: CommandPayload, { solo }: RoomState): CommandPayload {
  const performer = solo?.current?.memberId;
  if (command.cmd !== 'solo.setQueue' || !performer) return command;
  const members = command.members as SoloQueueMember[];
  return { ...command, members: members.filter(({ memberId }) => memberId !== performer) };
}

/** Whether the room is to take over a command of a card as things stand. `isOwnShow`: the card has begun its show. */
export function belongsIntoRoom(command: CommandPayload, room: RoomState, isOwnShow: boolean): boolean {
  if (isRoomCustomizationCmd(command)) return false;
  if (isOwnShow && isGoingOn(command, room)) return false;
  if (command.cmd === 'widget.setStyle') return isWidgetStyleAllowed(String(command.widget), command.style);
  // A game on the board keeps its players.
  return command.cmd !== 'monopoly.setSeats' || (room.monopoly?.phase ?? 'idle') === 'idle';
}
