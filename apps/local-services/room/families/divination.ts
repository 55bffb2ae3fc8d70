import { isIntegerWithin, isRecord, type RoomState } from '@kelvo/protocol';
import { accountOf, handleIn } from '../accounts';
import { always, type CommandContext, type CommandFamily, storeIn } from '../commands';

const LOWEST_SCORE = 40;
const HIGHEST_SCORE = 99;

/** How well a viewer and a host go together. */
export const divination: CommandFamily<'divination'> = {
  commands: {
    draw(room, { score, viewer, host }, context) {
      if (score !== undefined && !isIntegerWithin(score, LOWEST_SCORE, HIGHEST_SCORE)) {
        return { error: 'divination_score_out_of_range' };
      }
      const reading = {
        viewer: personOf(viewer),
        host: personOf(host),
        score: score ?? anyScore(room, context),
      };
      return { patch: { divination: { current: reading } } };
    },
    /** The same two people and the same score, read anew. */
    again: (room) => ({ patch: { divination: { current: room.divination?.current } } }),
    clear: always({ divination: { current: null } }),
    configure: storeIn('divination', ['minScore', 'nameMode']),
  },
};

function personOf(person: unknown): { name: string } {
  const { nameMode, name, handle } = isRecord(person) ? person : {};
  if (nameMode === 'custom') return { name: String(name ?? '') };
  const known = handleIn(handle);
  return { name: (known && accountOf(known).nickname) ?? String(handle ?? '') };
}

function anyScore(room: RoomState, { random }: CommandContext): number {
  const lowest = room.divination?.minScore ?? LOWEST_SCORE;
  return lowest + Math.floor(random() * (HIGHEST_SCORE - lowest + 1));
}
