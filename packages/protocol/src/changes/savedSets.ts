import type { RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import type { InteractionConfiguration } from '../tools/savedSets';
import { drawToolSets, pollSets, presentSets, type SetKeeper, withSets } from '../tools/setKeepers';
import type { Changes } from './change';

/** Whoever edits the chosen set before the room answers builds on what it holds. */
export const savedSetChanges = {
  'drawTool.switchSet': (room, { tool, index }) => chosen(drawToolSets(tool), room, index),
  'poll.switchSet': (room, { index }) => chosen(pollSets, room, index),
  'drawTool.renameSet': (room, { tool, ...named }) => renamed(drawToolSets(tool), room, named),
  'poll.renameSet': (room, named) => renamed(pollSets, room, named),
  'drawTool.addSet': (room, command) =>
    'configuration' in command ? broughtBack(drawToolSets(command.tool), room, command) : undefined,
  'poll.addSet': (room, command) =>
    'configuration' in command ? broughtBack(pollSets, room, command) : undefined,
} satisfies Changes;

type Foreseen = RoomStatePatch | undefined;

function chosen<Configuration extends InteractionConfiguration>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  index: number,
): Foreseen {
  if (!keeper.saved(room)) return undefined;
  const { savedSets, activeSet } = presentSets(keeper, room);
  if (index === activeSet) return keeper.changed(room, { activeSet });
  return savedSets[index] && withSets(keeper, room, { savedSets, activeSet: index });
}

function renamed<Configuration extends InteractionConfiguration>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  { index, name }: { index: number; name: string },
): Foreseen {
  const { savedSets = [] } = keeper.saved(room) ?? {};
  const set = savedSets[index];
  return set && keeper.changed(room, { savedSets: savedSets.with(index, { ...set, name }) });
}

/** Only the room knows what a new set holds, but a deleted one comes back as it was. */
function broughtBack<Configuration extends InteractionConfiguration>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  {
    configuration,
    insertAt,
    activate,
  }: { configuration: Configuration; insertAt: number; activate: boolean },
): Foreseen {
  if (!keeper.saved(room)) return undefined;
  const { savedSets, activeSet } = presentSets(keeper, room);
  // It is there already.
  if (savedSets[insertAt]?.name === configuration.name) return keeper.changed(room, {});
  const sets = savedSets.toSpliced(insertAt, 0, configuration);
  if (activate) return withSets(keeper, room, { savedSets: sets, activeSet: insertAt });
  return keeper.changed(room, { savedSets: sets, activeSet: activeSet + Number(activeSet >= insertAt) });
}
