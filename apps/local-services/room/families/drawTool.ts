import {
  CARD_MAX_PRIZES,
  type CommandPayload,
  DRAW_TOOL_IDS,
  DRAW_TOOL_SET_MAX,
  DRAW_TOOL_SETTERS,
  type DrawToolConfiguration,
  type DrawToolId,
  type DrawToolSettings,
  type DrawToolState,
  drawToolSets,
  emptyDrawTools,
  isOneOf,
  pickDrawToolSettings,
  presentSets,
  type RoomState,
  WHEEL_MAX_SECTORS,
} from '@kelvo/protocol';
import { drawIndex } from '../chance';
import { type Change, type CommandContext, type CommandFamily, type Handler, textsOf } from '../commands';
import { defaultTitle } from '../defaultTitles';
import { newConfiguration, sectorAt } from '../drawToolPresets';
import { addSet, deleteSet, type LimitedSets, renameSet, switchSet } from '../savedSets';

/** The animation on the overlay; the result is written when it is over. */
const SPIN_MS = 5_000;

const MAX_PRIZES: Readonly<Partial<Record<DrawToolId, number>>> = {
  wheel: WHEEL_MAX_SECTORS,
  cards: CARD_MAX_PRIZES,
};

type ToolHandler<Command> = (
  room: RoomState,
  tool: DrawToolId,
  command: Command,
  context: CommandContext,
) => ReturnType<Handler<Command>>;

/** The wheel, the dice, the cards, the fortune sticks and the prize drum. */
export const drawTool: CommandFamily<'drawTool'> = {
  commands: {
    spin: whileStill((_room, tool, _command, { now }) => ({
      ...changed(tool, { spinEndsAt: now + SPIN_MS }),
      later: [{ afterMs: SPIN_MS, step: { cmd: 'drawTool.stopped', tool } }],
    })),
    clearHistory: ofTool((_room, tool) => changed(tool, { history: [] })),
    setLabels: whileStill((room, tool, command) => {
      const labels = textsOf(command.labels);
      const before = toolOf(room, tool).sectors;
      const kept = Array.isArray(command.sectorIds)
        ? before.filter((sector) => textsOf(command.sectorIds).includes(sector.id))
        : before;
      const max = MAX_PRIZES[tool] ?? Number.POSITIVE_INFINITY;
      if (labels.length > max && labels.length > before.length) return { error: 'wheel_sector_limit' };
      const nextNumber = Math.max(0, ...before.map((sector) => Number(sector.id.slice(1)) || 0));
      const sectors = labels.map((label, index) => {
        const known = kept[index];
        return known ? { ...known, label } : sectorAt(nextNumber + index - kept.length, label);
      });
      return configured(room, tool, { sectors });
    }, 'wheel_spinning'),
    setWeights: whileStill((room, tool, { weights }) => {
      const sectors = toolOf(room, tool).sectors.map((sector, index) => ({
        ...sector,
        weight: Array.isArray(weights) ? Number(weights[index] ?? sector.weight) : sector.weight,
      }));
      return configured(room, tool, { sectors });
    }, 'wheel_spinning'),
    setTitle: whileStill((room, tool, { title }, { lang }) =>
      configured(
        room,
        tool,
        typeof title === 'string' ? { title, titleCustom: true } : defaultTitle(tool, lang),
      ),
    ),
    ...setters(),
    loadPreset: whileStill((room, tool, { preset }, { lang }) =>
      configured(room, tool, pickDrawToolSettings(newConfiguration(tool, '', preset, lang))),
    ),

    switchSet: whileStill((room, tool, { index }) => switchSet(keeperOf(tool), room, index)),
    addSet: whileStill((room, tool, command, { lang }) =>
      addSet(keeperOf(tool), room, command, (name) => newConfiguration(tool, name, command.preset, lang)),
    ),
    renameSet: whileStill((room, tool, command) => renameSet(keeperOf(tool), room, command)),
    deleteSet: whileStill((room, tool, { index }) => deleteSet(keeperOf(tool), room, index)),
  },
  steps: {
    stopped: ofTool((room, tool, _command, { now, random }) => {
      const { sectors, diceCount, history } = toolOf(room, tool);
      const dice = Array.from({ length: diceCount }, () => 1 + Math.floor(random() * 6));
      // A prize without weight never comes, also where none has any.
      const possible = sectors.filter(({ weight }) => weight > 0);
      const weights = possible.map(({ weight }) => weight);
      const drawn = possible[drawIndex(weights, random)]?.label ?? '';
      const result = { label: tool === 'dice' ? dice.join(' + ') : drawn, at: now };
      return changed(tool, { lastResult: result, history: [...history, result] });
    }),
  },
};

export function isSpinning(room: RoomState, tool: DrawToolId, now: number): boolean {
  return (room.drawTools?.[tool].spinEndsAt ?? 0) > now;
}

/** The sets of one draw tool, also for those who restore them. */
export const keeperOf = (tool: DrawToolId): LimitedSets<DrawToolConfiguration> => ({
  ...drawToolSets(tool),
  max: DRAW_TOOL_SET_MAX,
  errors: {
    full: 'draw_tool_sets_full',
    min: 'draw_tool_sets_min',
    index: 'invalid_draw_tool_set_index',
    configuration: 'invalid_draw_tool_configuration',
  },
});

const toolOf = (room: RoomState, tool: DrawToolId) => (room.drawTools ?? emptyDrawTools())[tool];
const changed = (tool: DrawToolId, fields: Partial<DrawToolState>): Change => ({
  patch: { drawTools: { [tool]: fields } },
});

/** A change of the settings also goes into the set in use. */
function configured(room: RoomState, tool: DrawToolId, fields: Partial<DrawToolSettings>): Change {
  const after = {
    ...room,
    drawTools: { ...(room.drawTools ?? emptyDrawTools()), [tool]: { ...toolOf(room, tool), ...fields } },
  };
  return changed(tool, { ...fields, ...presentSets(keeperOf(tool), after) });
}

function ofTool<Command extends object>(handle: ToolHandler<Command>, always?: DrawToolId): Handler<Command> {
  return (room, command, context) => {
    const tool = always ?? ('tool' in command && command.tool);
    return isOneOf(DRAW_TOOL_IDS, tool)
      ? handle(room, tool, command, context)
      : { error: 'invalid_draw_tool' };
  };
}

/** Nothing about a tool changes while it draws. */
function whileStill<Command extends object>(
  handle: ToolHandler<Command>,
  wheelError = 'draw_tool_spinning',
  always?: DrawToolId,
): Handler<Command> {
  return ofTool((room, tool, command, context) => {
    if (!isSpinning(room, tool, context.now)) return handle(room, tool, command, context);
    return { error: tool === 'wheel' ? wheelError : 'draw_tool_spinning' };
  }, always);
}

type SetterVerb = (typeof DRAW_TOOL_SETTERS)[keyof typeof DRAW_TOOL_SETTERS]['verb'];

/** The commands that set one field each. */
function setters(): Pick<CommandFamily<'drawTool'>['commands'], SetterVerb> {
  const handlers = Object.entries(DRAW_TOOL_SETTERS).map(([field, { verb, tool: owner, namesTool }]) => [
    verb,
    whileStill<CommandPayload>(
      (room, tool, command) => configured(room, tool, { [field]: command[field] }),
      'draw_tool_spinning',
      namesTool ? undefined : owner,
    ),
  ]);
  return Object.fromEntries(handlers);
}
