import { type DrawToolSector, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { configurationTarget, isOtherSet } from '../configurationSaves';
import type { Edit } from '../edits';
import { isOfPrizes, prizesOf } from '../prizeLists';
import type { Lateness } from './lateness';

/**
 * The room server takes texts and weights of prizes by place. Where a colleague has added or removed a prize while they were
 * under way, or where an addition before them was refused, weights end up at the neighbours: each text gets back its own.
 */
export const PRIZE_WEIGHTS: Lateness = {
  isLate: isDisplaced,
  correct({ command: { tool } }, underWay, there, now) {
    const own = underWay.filter((edit) => isChangeOfPrizes(edit) && edit.command.tool === tool);
    const { weighed, wanted } = changesTo(tool, own);
    const [before, prizes] = [prizesOf(there, tool), prizesOf(now, tool)];
    const renamed = wanted.map((prize) => ({
      ...prize,
      weight: before.find(({ id }) => id === prize.id)?.weight ?? prize.weight,
    }));
    const known = [...weighed, ...before, ...renamed];
    const weights = prizes.map((prize) => (known.find(({ label }) => label === prize.label) ?? prize).weight);
    const isRight = weights.every((weight, place) => weight === prizes[place]!.weight);
    // A new name may have been refused.
    const isThere = ({ id, label }: DrawToolSector) =>
      prizes.some((prize) => prize.id === id || prize.label === label);
    return {
      commands: isRight ? [] : [{ cmd: 'drawTool.setWeights', tool, weights }],
      isLoss: !weighed.every(isThere),
    };
  },
};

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
const isChangeOfPrizes = ({ shownThen, command }: Edit) =>
  isOfPrizes(command) && !showsChange(shownThen, command);

/** It was made for other places of the same list than those that the room had when it arrived. */
function isDisplaced(edit: Edit, room: RoomState): boolean {
  const { madeOn, shownThen, command, automatic } = edit;
  if (!isChangeOfPrizes(edit) || isOtherSet(configurationTarget(command), madeOn, room)) return false;
  const [seen, there] = [prizesOf(shownThen, command.tool), prizesOf(room, command.tool)];
  // An id that has become free is given again: weights that the console has put right are for their texts alone.
  const isForTexts = automatic && command.weights !== undefined;
  const isElsewhere = ({ id, label }: DrawToolSector, place: number) =>
    Boolean(id) && (id !== there[place]?.id || (isForTexts && label !== there[place]?.label));
  return seen.length !== there.length || seen.some(isElsewhere);
}
