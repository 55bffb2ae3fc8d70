import type { CommandPayload, RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import {
  DEFAULT_WHEEL_TITLE,
  DRAW_TOOL_SETTERS,
  type DrawToolId,
  type DrawToolSector,
  type DrawToolState,
} from '../tools/drawTools';
import { type Changes, storedIn } from './change';

/** The room gives it an id. */
const NEW_PRIZE = { weight: 1 };

export const toolChanges = {
  'drawTool.setLabels': ({ drawTools }, { tool, labels, sectorIds }) => {
    const before = drawTools?.[tool]?.sectors ?? [];
    const kept = sectorIds ? before.filter(({ id }) => sectorIds.includes(id)) : before;
    const sectors = labels.map((label, index) => ({ ...NEW_PRIZE, ...kept[index], label }));
    return ofTool(tool, { sectors: sectors as DrawToolSector[] });
  },
  'drawTool.setWeights': ({ drawTools }, { tool, weights }) =>
    ofTool(tool, {
      sectors: (drawTools?.[tool]?.sectors ?? []).map((sector, index) => ({
        ...sector,
        weight: weights[index] ?? sector.weight,
      })),
    }),
  'drawTool.setTitle': (_room, { tool, title }) =>
    ofTool(tool, { title: title ?? DEFAULT_WHEEL_TITLE[tool], titleCustom: title !== null }),
  ...drawToolSetterChanges(),

  'poll.configure'({ poll }, { cmd: _cmd, options, ...settings }) {
    if (!poll) return undefined;
    const choices = options?.map((option) => ({
      ...option,
      votes: poll.options?.find(({ id }) => id === option.id)?.votes ?? 0,
    }));
    return { poll: { ...settings, ...(choices && { options: choices }) } };
  },

  'luckyFans.setWinnerCount': storedIn('luckyFans'),
  'luckyFans.setReverse': storedIn('luckyFans'),
  'luckyFans.setEntries': storedIn('luckyFans'),
  'luckyFans.configure': storedIn('luckyFans'),

  // How a timer stands is the room's; it is kept for as long as the timer is of the same type.
  'timer.setItems': ({ timer }, { items }) =>
    ({
      timer: {
        items: items.map((item) => ({
          ...STOPPED,
          ...timer?.items.find(({ id, type }) => id === item.id && type === item.type),
          ...item,
        })),
      },
    }) as RoomStatePatch,

  'warmup.configure': ({ warmup }, { cmd: _cmd, track, targetCount, giftUnit, ...fields }) => {
    if (!warmup) return undefined;
    return {
      warmup: {
        [track]: { ...fields, ...(targetCount !== undefined && { target: targetCount }) },
        ...(giftUnit && { giftUnit }),
      },
    };
  },
  'warmup.setGrouping': storedIn('warmup'),
  'warmup.setLayout': storedIn('warmup'),
  'warmup.setReachFx': storedIn('warmup'),
  'warmup.setOpacity': storedIn('warmup'),
  'warmup.setScale': storedIn('warmup'),

  'divination.configure': storedIn('divination'),
  'blindBox.configure': ({ blindBox }, { cmd: _cmd, boxes, ...look }) => {
    const count = look.boxCount ?? blindBox?.boxCount ?? 0;
    const chosen = boxes ?? blindBox?.boxes ?? [];
    const empty = { giftId: null, giftName: null };
    const all = Array.from({ length: count }, (_, index) => ({ ...empty, ...chosen[index] }));
    return { blindBox: { ...look, boxes: all } } as RoomStatePatch;
  },
  'fountain.configure': storedIn('fountain'),
} satisfies Changes;

const STOPPED = { phase: 'idle', endsAt: null, pausedRemainingMs: null, startedAt: null, elapsedMs: 0 };

function ofTool(tool: DrawToolId, fields: Partial<DrawToolState>): RoomStatePatch {
  return { drawTools: { [tool]: fields } } as RoomStatePatch;
}

/** The one field that the command sets, in the tool that has it. */
function drawToolSetterChanges() {
  return Object.fromEntries(
    Object.values(DRAW_TOOL_SETTERS).map(({ verb, tool: owner }) => [
      `drawTool.${verb}`,
      (_room: RoomState, { cmd: _cmd, tool = owner, ...fields }: CommandPayload) =>
        ofTool(tool as DrawToolId, fields),
    ]),
  );
}
