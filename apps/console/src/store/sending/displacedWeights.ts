import { type DrawToolSector, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import type { ConsoleState } from '../consoleState';
import type { ConsoleContext } from '../context';
import { notice } from '../toasts';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { type Edit, hasArrived } from './edits';
import { isOfPrizes, type PrizeList, prizesOf } from './prizeLists';
import { storedCommand } from './storedCommand';

/**
 * The room server takes texts and weights of prizes by place. Where a colleague has added or removed a prize while they were
 * under way, or where an addition before them was refused, weights end up at the neighbours: each text gets back its own.
 * `before`: the console before the room's latest message.
 */
export function putWeightsRight({ read }: ConsoleContext, before: Pick<ConsoleState, 'state' | 'edits'>) {
  const room = read().state;
  const own = before.edits.filter(isUnderWay);
  const arrived = own.find(({ command }) => hasArrived(command, before.state, room));
  if (!arrived || !isDisplaced(arrived, before.state)) return;
  const { tool } = arrived.command;
  const prizes = prizesOf(room, tool);
  const { weighed, wanted } = changesTo(
    tool,
    own.filter(({ command }) => command.tool === tool),
  );
  const there = prizesOf(before.state, tool);
  const renamed = wanted.map((prize) => ({
    ...prize,
    weight: there.find(({ id }) => id === prize.id)?.weight ?? prize.weight,
  }));
  const known = [...weighed, ...there, ...renamed];
  const weights = prizes.map((prize) => (known.find(({ label }) => label === prize.label) ?? prize).weight);
  if (weights.some((weight, place) => weight !== prizes[place]!.weight)) {
    read().sendCmd(storedCommand({ cmd: 'drawTool.setWeights', tool, weights }), { automatic: true });
  }
  // A new name may have been refused.
  const isThere = ({ id, label }: DrawToolSector) =>
    prizes.some((prize) => prize.id === id || prize.label === label);
  if (!weighed.every(isThere)) notice(STR.feedback.overtaken);
}

/** The list as it was to become, and whose weights were to change. */
function changesTo(tool: unknown, edits: readonly Edit[]) {
  const latest = edits.at(-1)!;
  const seen = prizesOf(edits[0]!.shownThen, tool);
  const wanted = prizesOf(roomAfter(latest.shownThen, latest.command), tool);
  const weighed = wanted.filter(({ id, weight }) =>
    seen.some((prize) => prize.id === id && prize.weight !== weight),
  );
  return { weighed, wanted };
}

/** What was to change nothing can't be seen to arrive. */
const isUnderWay = ({ sandbox, isWaiting, shownThen, command }: Edit) =>
  sandbox === undefined && !isWaiting && isOfPrizes(command) && !showsChange(shownThen, command);

/** It was made for other places of the same list than those that the room had when it arrived. */
function isDisplaced({ madeOn, shownThen, command }: Edit, room: RoomState): boolean {
  if (isOtherSet(configurationTarget(command), madeOn, room)) return false;
  const idsOf = (prizes: PrizeList) => prizes.flatMap(({ id }) => id || []);
  const [seen, there] = [prizesOf(shownThen, command.tool), prizesOf(room, command.tool)];
  return seen.length !== there.length || idsOf(seen).some((id, place) => id !== there[place]?.id);
}
