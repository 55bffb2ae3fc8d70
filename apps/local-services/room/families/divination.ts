import { type DivinationReading, isIntegerWithin, isRecord, type RoomState } from '@kelvo/protocol';
import { accountOf, handleIn } from '../accounts';
import { always, type CommandContext, type CommandFamily, storeIn } from '../commands';

/** The server also keeps when the answer was given: each one is revealed anew. */
export type Reading = DivinationReading & { readAt?: number };

const LOWEST_SCORE = 40;
const HIGHEST_SCORE = 99;

/** How well a viewer and a host go together. */
export const divination: CommandFamily<'divination'> = {
  commands: {
    draw(room, { score, viewer, host }, context) {
      if (score !== undefined && !isIntegerWithin(score, LOWEST_SCORE, HIGHEST_SCORE)) {
        return { error: 'divination_score_out_of_range' };
      }
      const reading: Reading = {
        viewer: personOf(viewer),
        host: personOf(host),
        score: score ?? anyScore(room, context),
        readAt: context.now,
      };
      return { patch: { divination: { current: reading } } };
    },
    /** The same two people and the same score, read anew. */
    again({ divination }, _command, { now }) {
      if (!divination?.current) return undefined;
      const current: Reading = { ...divination.current, readAt: now };
      return { patch: { divination: { current } } };
    },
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
