import type { BlindBoxSlot } from '../audience/blindBox';
import { findCatalogGift } from '../gifts/gifts';
import type { CommandPayload, RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import {
  DRAW_TOOL_SETTERS,
  type DrawToolId,
  type DrawToolSector,
  type DrawToolState,
} from '../tools/drawTools';
import { type Changes, storedIn, withEntry } from './change';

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
    // The title that the tool came with is the room's, in its own language.
    ofTool(tool, title === null ? { titleCustom: false } : { title, titleCustom: true }),
  ...drawToolSetterChanges(),

  'poll.configure'({ poll }, { cmd: _cmd, options, ...settings }) {
    const choices = options?.map((option) => ({
      ...option,
      votes: poll?.options?.find(({ id }) => id === option.id)?.votes ?? 0,
    }));
    return { poll: { ...settings, ...(choices && { options: choices }) } };
  },
  'poll.reveal': storedIn('poll'),
  'poll.reset': ({ poll }) => {
    if (!poll) return undefined;
    const options = (poll.options ?? []).map((option) => ({ ...option, votes: 0 }));
    return { poll: { status: 'idle', winnerId: null, endsAt: null, pausedRemainingMs: null, options } };
  },

  'luckyFans.setWinnerCount': storedIn('luckyFans'),
  'luckyFans.setReverse': storedIn('luckyFans'),
  // Typed names belong to no viewer of the boards.
  'luckyFans.setEntries': (room, command) =>
    storedIn('luckyFans')(room, { ...command, entryKeys: command.entries.map(() => null) }),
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

  'timer.reset': ({ timer }, { id }) =>
    ({ timer: { items: withEntry(timer?.items, (item) => item.id === id, STOPPED) } }) as RoomStatePatch,

  'warmup.configure': ({ warmup, giftCatalog }, { cmd: _cmd, track, targetCount, giftUnit, ...sent }) => {
    if (!warmup) return undefined;
    const known = warmup[track];
    const { giftName: _name, ...fields } = sent;
    const isOtherGift = fields.giftId !== undefined && fields.giftId !== known?.giftId;
    const gift = findCatalogGift(giftCatalog?.items, fields.giftId);
    return {
      warmup: {
        [track]: {
          ...(!known && IDLE_GOAL),
          ...fields,
          ...(isOtherGift && { giftName: gift?.name ?? null, icon: gift?.icon ?? null }),
          ...(targetCount !== undefined && { target: targetCount }),
        },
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
  'blindBox.configure': ({ blindBox, giftCatalog }, { cmd: _cmd, boxes, ...look }) => {
    const before = blindBox?.boxes ?? [];
    const all = Array.from({ length: look.boxCount ?? blindBox?.boxCount ?? 0 }, (_, index): BlindBoxSlot => {
      const known = before[index];
      const { giftId = null, giftName = null } = (boxes ?? before)[index] ?? {};
      if (known && known.giftId === giftId) return known;
      const gift = findCatalogGift(giftCatalog?.items, giftId);
      return { giftId, giftName: gift?.name ?? giftName, giftIcon: gift?.icon ?? null };
    });
    return { blindBox: { ...look, boxes: all } };
  },
  'fountain.configure': storedIn('fountain'),
} satisfies Changes;

const IDLE_GOAL = { count: 0, phase: 'idle', endsAt: null, target: null } as const;
const STOPPED = {
  phase: 'idle',
  endsAt: null,
  pausedRemainingMs: null,
  startedAt: null,
  elapsedMs: 0,
} as const;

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
