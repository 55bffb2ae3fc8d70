import { type CommandPayload, ownValue, pollSettingsOf, type RoomState, textMapOf } from '@kelvo/protocol';
import { gameSettingsCmds } from '../../gameSettings';
import { hasOtherLineup, LINEUP_LISTS } from '../../room/lineup';
import { configurationTarget, isOtherSet } from '../configurationSaves';
import type { Edit } from '../edits';
import type { Lateness } from './lateness';

/**
 * A command names no saved set: it changes the one in use. An edit that meets another set, which a colleague has just chosen,
 * is taken back there, and so is one of a wall or a queue that meets another card's.
 */
export const OTHER_PLACE: Lateness = {
  isLate: isStray,
  correct(_, underWay, there) {
    const replaced = underWay.filter((edit) => isStray(edit, there));
    const commands = replaced.flatMap(({ command }) => settingsIn(there, command));
    return { commands, replaced, isLoss: commands.length > 0 };
  },
};

const setsLineup = ({ cmd }: CommandPayload) => ownValue(LINEUP_LISTS, cmd) !== undefined;

function isStray(edit: Edit, there: RoomState): boolean {
  return isOfOtherCard(edit, there) || isOtherSet(configurationTarget(edit.command), edit.madeOn, there);
}

function isOfOtherCard(
  { command, madeOn, shownThen, automatic, ofNewCard }: Edit,
  there: RoomState,
): boolean {
  // What the console of a new card adds to it by itself meets the edit that a colleague has to take back.
  if (automatic || ofNewCard || !setsLineup(command)) return false;
  return [madeOn, shownThen].every((room) => hasOtherLineup(there, room));
}

/** What gives all that the command sets the values of this room; nothing where one command can't. */
function settingsIn(room: RoomState, command: CommandPayload): readonly CommandPayload[] {
  if (setsLineup(command)) return gameSettingsCmds(room).filter(({ cmd }) => cmd === command.cmd);
  const tool = configurationTarget(command);
  const draw = tool && tool !== 'poll' ? room.drawTools?.[tool] : undefined;
  const settings: Readonly<Record<string, unknown>> = {
    ...(draw ?? pollSettingsOf(room.poll)),
    title: draw?.titleCustom ? draw.title : null,
    labels: draw?.sectors.map(({ label }) => label),
    weights: draw?.sectors.map(({ weight }) => weight),
    sectorIds: undefined,
    options: room.poll?.options?.map(({ id, label }) => ({ id, label })),
    style: room.widgetStyles?.poll,
    value: textMapOf(room.customText)[String(command.key)] ?? null,
  };
  const fields = Object.keys(command).filter((field) => field in settings);
  if (fields.length === 0) return [];
  const again = { ...command, ...Object.fromEntries(fields.map((field) => [field, settings[field]])) };
  // A prize that comes back has lost its weight.
  const hasNewPrizes = command.cmd === 'drawTool.setLabels';
  return hasNewPrizes ? [again, { cmd: 'drawTool.setWeights', tool, weights: settings.weights }] : [again];
}
