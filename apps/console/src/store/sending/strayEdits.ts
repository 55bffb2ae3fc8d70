import { type CommandPayload, pollSettingsOf, type RoomState, textMapOf } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { ConsoleState } from '../consoleState';
import type { ConsoleContext } from '../context';
import { hasOtherLineup } from '../room/lineup';
import { notice } from '../toasts';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { type Edit, hasArrived } from './edits';
import { storedCommand } from './storedCommand';

/**
 * A command names no saved set: it changes the one in use. An edit under way that meets another set, which a colleague has
 * just chosen, is taken back there, and so is one of a wall that meets another card's. `before`: the console before the
 * room's latest message.
 */
export function takeBackStrayEdits(
  { read, merge, link }: ConsoleContext,
  before: Pick<ConsoleState, 'state' | 'edits'>,
) {
  const strays = before.edits.filter(
    (edit) =>
      edit.sandbox === undefined &&
      (isOtherSet(configurationTarget(edit.command), edit.madeOn, before.state) ||
        isOfOtherWall(edit, before.state)),
  );
  if (!strays.some(({ command }) => hasArrivedInSet(command, before.state, read().state))) return;
  // The others arrive before what is sent now, so it takes them back too.
  merge({ edits: read().edits.filter(({ id }) => !strays.some((stray) => stray.id === id)) });
  link.recentEdits.takeBack(strays.map(({ id }) => id));
  for (const { command } of strays) link.recentEdits.giveUp(command);
  const commands = strays.flatMap(({ command }) => settingsIn(before.state, command));
  for (const command of commands) read().sendCmd(storedCommand(command), { automatic: true });
  if (commands.length > 0) notice(STR.feedback.overtaken);
}

const isOfOtherWall = ({ command, shownThen }: Edit, room: RoomState) =>
  command.cmd === 'grid.setSlots' && hasOtherLineup(room, shownThen);

/** The latest message has brought exactly this, and not one more set. */
const hasArrivedInSet = (command: CommandPayload, before: RoomState, now: RoomState) =>
  hasArrived(command, before, now) && !isOtherSet(configurationTarget(command), before, now);

/** What gives all that the command sets the values of this room; nothing where one command can't. */
function settingsIn(room: RoomState, command: CommandPayload): CommandPayload[] {
  const tool = configurationTarget(command);
  const draw = tool && tool !== 'poll' ? room.drawTools?.[tool] : undefined;
  const settings: Readonly<Record<string, unknown>> = {
    ...(draw ?? pollSettingsOf(room.poll)),
    title: draw?.titleCustom ? draw.title : null,
    labels: draw?.sectors.map(({ label }) => label),
    weights: draw?.sectors.map(({ weight }) => weight),
    sectorIds: undefined,
    slots: room.grid?.slots,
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
