import {
  DRAW_TOOL_IDS,
  type DrawToolConfiguration,
  type FountainState,
  isRecord,
  mergePatch,
  type PollConfiguration,
  type RoomState,
  type RoomStatePatch,
  type SetList,
} from '@kelvo/protocol';
import type { CommandFamily } from '../commands';
import { type SetKeeper, textsOfSet } from '../savedSets';
import { isSpinning, keeperOf } from './drawTool';
import { isRunning, pollSets } from './poll';

/** Puts back what a console has saved of the interaction tools, all in one patch. */
export const interactionSettings: CommandFamily<'interactionSettings'> = {
  commands: {
    restore(room, { backup }, { now }) {
      if (!isRecord(backup)) return { error: 'invalid_backup' };
      const tools = DRAW_TOOL_IDS.filter((tool) => isRecord(backup[tool]));
      if (isRunning(room)) return { error: 'poll_running' };
      const spinning = tools.find((tool) => isSpinning(room, tool, now));
      if (spinning) return { error: spinning === 'wheel' ? 'wheel_spinning' : 'draw_tool_spinning' };

      let patch: RoomStatePatch = { fountain: backup.fountain as FountainState };
      const restore = (more: RoomStatePatch) => {
        patch = mergePatch(patch, more);
      };
      restore(restored(pollSets, room, backup.poll as SetList<PollConfiguration>));
      for (const tool of tools) {
        const after = mergePatch(room, patch);
        restore(restored(keeperOf(tool), after, backup[tool] as SetList<DrawToolConfiguration>));
      }
      return { patch };
    },
  },
};

function restored<Configuration extends { name: string }>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  { savedSets, activeSet }: SetList<Configuration>,
): RoomStatePatch {
  const shown = savedSets[activeSet];
  const { patch } = keeper.changed(room, { savedSets, activeSet }, shown);
  return { ...patch, ...(shown && textsOfSet(room, keeper.group, shown)) };
}
