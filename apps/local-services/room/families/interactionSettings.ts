/*
 * Turns a saved backup of the interaction tools into one patch. All checks come before the patch
 * is built, so a refused backup changes nothing. The poll goes first, then each draw tool the
 * backup holds, and each adds its sets to the same patch.
 */
import {
  DRAW_TOOL_IDS,
  type DrawToolConfiguration,
  type DrawToolId,
  type FountainState,
  type InteractionConfiguration,
  isRecord,
  type LanguageCode,
  mergePatch,
  type RoomStatePatch,
  type SetKeeper,
  type SetList,
  withSets,
} from '@kelvo/protocol';
import type { CommandFamily } from '../commands';
import { defaultTitle } from '../defaultTitles';
import { isSpinning, keeperOf } from './drawTool';
import { isRunning, pollSets } from './poll';

/** Puts back what a console has saved of the interaction tools, all in one patch. */
export const interactionSettings: CommandFamily<'interactionSettings'> = {
  commands: {
    restore(room, { backup }, { now, lang }) {
      if (!isRecord(backup)) return { error: 'invalid_backup' };
      // A tool that is not in the backup keeps its present sets and may go on spinning.
      const tools = DRAW_TOOL_IDS.filter((tool) => isRecord(backup[tool]));
      if (isRunning(room)) return { error: 'poll_running' };
      const spinning = tools.find((tool) => isSpinning(room, tool, now));
      if (spinning) return { error: spinning === 'wheel' ? 'wheel_spinning' : 'draw_tool_spinning' };

      let patch: RoomStatePatch = { fountain: backup.fountain as FountainState };
      const restore = <Kept extends InteractionConfiguration>(keeper: SetKeeper<Kept>, sets: unknown) => {
        // Each keeper sees the room with the patch so far, so it builds on what the tools before
        // it have put back; the room itself stays untouched.
        patch = mergePatch(patch, withSets(keeper, mergePatch(room, patch), sets as SetList<Kept>));
      };
      restore(pollSets, backup.poll);
      for (const tool of tools) {
        const sets = backup[tool] as SetList<DrawToolConfiguration>;
        restore(keeperOf(tool), withTitlesIn(lang, tool, sets));
      }
      return { patch };
    },
  },
};

/** Only titles that the streamer gave come along from another room. */
function withTitlesIn(lang: LanguageCode, tool: DrawToolId, sets: SetList<DrawToolConfiguration>) {
  // Other titles are made anew in the language of this command.
  const savedSets = sets.savedSets.map((set) =>
    set.titleCustom ? set : { ...set, ...defaultTitle(tool, lang) },
  );
  return { ...sets, savedSets };
}
