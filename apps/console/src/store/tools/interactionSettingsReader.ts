import {
  BLOCK_SLOTS,
  CARD_STYLE_IDS,
  DICE_STYLE_IDS,
  DRAW_TOOL_IDS,
  DRAW_TOOL_SET_MAX,
  type DrawToolConfiguration,
  type DrawToolId,
  FOUNTAIN_COLOR_MODES,
  FOUNTAIN_GIFT_IDS_MAX,
  FOUNTAIN_NUMERIC_RANGES,
  FOUNTAIN_POSITIONS,
  FOUNTAIN_SHAPES,
  type FountainState,
  GARAPON_STYLE_IDS,
  isRecord,
  OMIKUJI_STYLE_IDS,
  POLL_RESULT_DISPLAYS,
  POLL_SET_MAX,
  POLL_SORT_MODES,
  type PollConfiguration,
  textSlotsOf,
  WHEEL_RIM_STYLES,
  WIDGET_STYLE_OPTIONS,
} from '@kelvo/protocol';
import { parseJson, utf8Length } from '../../services/jsonText';
import {
  among,
  anyText,
  byId,
  filledText,
  flag,
  integerWithin,
  itself,
  listOf,
  numberWithin,
  orNull,
  recordOf,
  type Shape,
  textUpTo,
} from '../machine/jsonShapes';

/** The saved sets of one tool. */
export interface SetList<Configuration> {
  savedSets: Configuration[];
  /** Index of the set in use. */
  activeSet: number;
}

/** What the streamer has set up for the fountain and for the tools that keep saved sets. */
export interface InteractionSettingsBackup
  extends Partial<Record<DrawToolId, SetList<DrawToolConfiguration>>> {
  kind: typeof INTERACTION_BACKUP_KIND;
  /** Version 1 knows no draw tool but the wheel. */
  version: 1 | 2;
  fountain: FountainState;
  poll: SetList<PollConfiguration>;
  wheel: SetList<DrawToolConfiguration>;
}

export const INTERACTION_BACKUP_KIND = 'kelvo-interaction-settings';
export const INTERACTION_BACKUP_MAX_BYTES = 512_000;

const SET_NAME_MAX = 20;
const CUSTOM_TEXT_MAX = 200;
const SECTOR_WEIGHT_MAX = 1_000_000;
const VERSION_1_WHEEL_SETS = 8;

/** A backup that is right in every part, or null: nothing is repaired but the weights of version 1. */
export function parseInteractionSettingsTransfer(raw: string): InteractionSettingsBackup | null {
  if (utf8Length(raw) > INTERACTION_BACKUP_MAX_BYTES) return null;
  const backup = parseJson(raw);
  if (VERSION_2(backup)) return backup as InteractionSettingsBackup;
  return VERSION_1(backup) ? withCappedWeights(backup as InteractionSettingsBackup) : null;
}

// ---------------------------------------------------------------- what a backup must look like

const fountain = recordOf({
  gifts: flag,
  likes: flag,
  shapes: listOf(among(FOUNTAIN_SHAPES), { min: 1, uniqueBy: itself }),
  colorMode: among(FOUNTAIN_COLOR_MODES),
  color: (value) => typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value),
  position: among(FOUNTAIN_POSITIONS),
  giftIds: listOf((id) => typeof id === 'string' && id.trim() !== '' && id.length <= 32, {
    max: FOUNTAIN_GIFT_IDS_MAX,
    uniqueBy: itself,
  }),
  ...Object.fromEntries(
    Object.entries(FOUNTAIN_NUMERIC_RANGES).map(([field, { min, max }]) => [field, numberWithin(min, max)]),
  ),
});

/** The texts and blocks that a set of the tool may change. */
function appearanceOf(group: string): { customText: Shape; hiddenBlocks: Shape } {
  const texts = textSlotsOf(group).map((slot) => [slot.key, textUpTo(CUSTOM_TEXT_MAX)] as const);
  const blocks = BLOCK_SLOTS.filter((slot) => slot.group === group).map((slot) => slot.key);
  return {
    customText: recordOf({}, Object.fromEntries(texts)),
    hiddenBlocks: listOf(among(blocks), { uniqueBy: itself }),
  };
}

function setList(set: Shape, bounds: { min: number; max: number }): Shape {
  const fields = recordOf({ savedSets: listOf(set, bounds), activeSet: integerWithin(0) });
  return (value) =>
    fields(value) && isRecord(value) && Number(value.activeSet) < (value.savedSets as unknown[]).length;
}

const pollSet = recordOf(
  {
    name: textUpTo(SET_NAME_MAX),
    question: anyText,
    options: listOf(recordOf({ id: filledText, label: anyText }), { uniqueBy: byId }),
    durationSec: orNull(integerWithin(0)),
    multiVote: flag,
    sortByResult: flag,
    resultDisplay: among(POLL_RESULT_DISPLAYS),
  },
  { sortMode: among(POLL_SORT_MODES), style: among(WIDGET_STYLE_OPTIONS.poll), ...appearanceOf('poll') },
);

function sectors(maxWeight?: number, max?: number): Shape {
  const sector = recordOf(
    { id: filledText, label: anyText, weight: numberWithin(0, maxWeight) },
    // The room server may give a prize no colour of its own.
    { color: anyText },
  );
  return listOf(sector, { uniqueBy: byId, ...(max !== undefined && { max }) });
}

const wheelFields = {
  name: textUpTo(SET_NAME_MAX),
  title: anyText,
  titleCustom: flag,
  pointerAngleDeg: numberWithin(Number.NEGATIVE_INFINITY),
  rimStyle: among(WHEEL_RIM_STYLES),
};

function drawToolSet(tool: DrawToolId): Shape {
  return recordOf({
    ...wheelFields,
    sectors: sectors(SECTOR_WEIGHT_MAX, tool === 'dice' ? 0 : undefined),
    diceCount: integerWithin(1, 4),
    cardStyle: among(CARD_STYLE_IDS),
    diceStyle: among(DICE_STYLE_IDS),
    omikujiStyle: among(OMIKUJI_STYLE_IDS),
    garaponStyle: among(GARAPON_STYLE_IDS),
    ...appearanceOf(tool),
  });
}

function backupOf(version: 1 | 2, tools: Readonly<Record<string, Shape>>): Shape {
  return recordOf({
    kind: among([INTERACTION_BACKUP_KIND]),
    version: among([version]),
    fountain,
    poll: setList(pollSet, { min: 1, max: POLL_SET_MAX }),
    ...tools,
  });
}

const VERSION_1 = backupOf(1, {
  wheel: setList(recordOf({ ...wheelFields, sectors: sectors() }), {
    min: VERSION_1_WHEEL_SETS,
    max: VERSION_1_WHEEL_SETS,
  }),
});

const VERSION_2 = backupOf(
  2,
  Object.fromEntries(
    DRAW_TOOL_IDS.map((tool) => [tool, setList(drawToolSet(tool), { min: 1, max: DRAW_TOOL_SET_MAX })]),
  ),
);

function withCappedWeights(backup: InteractionSettingsBackup): InteractionSettingsBackup {
  for (const sector of backup.wheel.savedSets.flatMap((set) => set.sectors)) {
    sector.weight = Math.min(sector.weight, SECTOR_WEIGHT_MAX);
  }
  return backup;
}
