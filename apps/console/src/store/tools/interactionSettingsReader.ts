/*
 * Decides whether a text is a valid backup of the interaction settings and gives back its content,
 * or null. The rules are schema nodes, put together once when the module loads from smaller ones
 * for the fountain, the sets and their fields, so a constant must stand above those that use it. A
 * text within the size limit is held against version 2, then version 1, whose weights are lowered
 * to today's limit. The table of draw tool fields also tells the exporter what to write.
 */
import {
  BLOCK_SLOTS,
  CARD_STYLE_IDS,
  DICE_STYLE_IDS,
  DRAW_TOOL_IDS,
  DRAW_TOOL_SET_MAX,
  type DrawToolId,
  type DrawToolSettings,
  FOUNTAIN_COLOR_MODES,
  FOUNTAIN_GIFT_IDS_MAX,
  FOUNTAIN_NUMERIC_RANGES,
  FOUNTAIN_POSITIONS,
  FOUNTAIN_SHAPES,
  GARAPON_STYLE_IDS,
  type InteractionSettingsBackup,
  OMIKUJI_STYLE_IDS,
  POLL_RESULT_DISPLAYS,
  POLL_SET_MAX,
  POLL_SORT_MODES,
  type PollSettings,
  textSlotsOf,
  WHEEL_RIM_STYLES,
  WIDGET_STYLE_OPTIONS,
} from '@kelvo/protocol';
import { parseJson, utf8Length } from '../../services/jsonText';
import {
  byId,
  choice,
  filledText,
  flag,
  integerWithin,
  itself,
  list,
  matches,
  numberWithin,
  orNull,
  passing,
  type SchemaNode,
  shape,
  textUpTo,
} from '../../services/schema';

export const INTERACTION_BACKUP_KIND = 'kelvo-interaction-settings';
export const INTERACTION_BACKUP_MAX_BYTES = 512_000;

const SET_NAME_MAX = 20;
const CUSTOM_TEXT_MAX = 200;
const SECTOR_WEIGHT_MAX = 1_000_000;
const VERSION_1_WHEEL_SETS = 8;

/** A backup that is right in every part, or null: nothing is repaired but the weights of version 1. */
export function parseInteractionSettingsTransfer(raw: string): InteractionSettingsBackup | null {
  // Measured before parsing, so that no work is spent on a text that is too large.
  if (utf8Length(raw) > INTERACTION_BACKUP_MAX_BYTES) return null;
  const backup = parseJson(raw);
  if (matches(backup, VERSION_2)) return backup as InteractionSettingsBackup;
  return matches(backup, VERSION_1) ? withCappedWeights(backup as InteractionSettingsBackup) : null;
}

// ---------------------------------------------------------------- what a backup must look like

const fountain = shape({
  gifts: flag,
  likes: flag,
  shapes: list(choice(...FOUNTAIN_SHAPES), { min: 1, uniqueBy: itself }),
  colorMode: choice(...FOUNTAIN_COLOR_MODES),
  color: passing((value) => typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value)),
  position: choice(...FOUNTAIN_POSITIONS),
  giftIds: list(
    passing((id) => typeof id === 'string' && id.trim() !== '' && id.length <= 32),
    {
      max: FOUNTAIN_GIFT_IDS_MAX,
      uniqueBy: itself,
    },
  ),
  ...Object.fromEntries(
    Object.entries(FOUNTAIN_NUMERIC_RANGES).map(([field, { min, max }]) => [field, numberWithin(min, max)]),
  ),
});

/** The texts and blocks that a set of the tool may change. */
function appearanceOf(group: string): { customText: SchemaNode; hiddenBlocks: SchemaNode } {
  // Each text may be missing, but a key of another group is refused: a set of the omikuji tool
  // can't hold "poll.header".
  const texts = textSlotsOf(group).map((slot) => [slot.key, textUpTo(CUSTOM_TEXT_MAX)] as const);
  const blocks = BLOCK_SLOTS.filter((slot) => slot.group === group).map((slot) => slot.key);
  return {
    customText: shape({}, Object.fromEntries(texts)),
    hiddenBlocks: list(choice(...blocks), { uniqueBy: itself }),
  };
}

function setList(set: SchemaNode, bounds: { min: number; max: number }): SchemaNode {
  // The upper limit of activeSet depends on the length of the list beside it, which a rule for one
  // field can't see. It is therefore compared afterwards: with one set, 0 passes and 1 does not.
  const fields = shape({ savedSets: list(set, bounds), activeSet: integerWithin(0) });
  return passing((value) => {
    if (!matches(value, fields)) return false;
    const { activeSet, savedSets } = value as { activeSet: number; savedSets: unknown[] };
    return activeSet < savedSets.length;
  });
}

function sectors(maxWeight?: number, max?: number): SchemaNode {
  const sector = shape(
    { id: filledText, label: 'string', weight: numberWithin(0, maxWeight) },
    // The room server may give a prize no colour of its own.
    { color: 'string' },
  );
  // Compared with undefined because 0 is a real limit here: it is how dice are held to an empty
  // list.
  return list(sector, { uniqueBy: byId, ...(max !== undefined && { max }) });
}

interface SavedSetting {
  rule: SchemaNode;
  /** The first version of which every backup has it; "optional" for a setting that is newer than both. */
  since: 1 | 2 | 'optional';
}

/** Each setting of a draw tool, in the order in which a backup has them. */
export const DRAW_TOOL_FIELDS: Readonly<Record<keyof DrawToolSettings, SavedSetting>> = {
  title: { rule: 'string', since: 1 },
  titleCustom: { rule: flag, since: 1 },
  sectors: { rule: sectors(SECTOR_WEIGHT_MAX), since: 1 },
  pointerAngleDeg: { rule: numberWithin(Number.NEGATIVE_INFINITY), since: 1 },
  rimStyle: { rule: choice(...WHEEL_RIM_STYLES), since: 1 },
  diceCount: { rule: integerWithin(1, 4), since: 2 },
  cardStyle: { rule: choice(...CARD_STYLE_IDS), since: 2 },
  diceStyle: { rule: choice(...DICE_STYLE_IDS), since: 2 },
  omikujiStyle: { rule: choice(...OMIKUJI_STYLE_IDS), since: 2 },
  garaponStyle: { rule: choice(...GARAPON_STYLE_IDS), since: 2 },
};

const POLL_FIELDS: Readonly<Record<keyof PollSettings, SavedSetting>> = {
  question: { rule: 'string', since: 1 },
  durationSec: { rule: orNull(integerWithin(0)), since: 1 },
  multiVote: { rule: flag, since: 1 },
  sortMode: { rule: choice(...POLL_SORT_MODES), since: 'optional' },
  sortByResult: { rule: flag, since: 1 },
  resultDisplay: { rule: choice(...POLL_RESULT_DISPLAYS), since: 1 },
};

/**
 * Picks the rules whose "since" is among the versions given. For the draw tools, 1 alone gives the
 * five fields from title to rimStyle, and 1 with 2 gives all ten.
 */
function rulesSince(fields: Readonly<Record<string, SavedSetting>>, ...versions: SavedSetting['since'][]) {
  const chosen = Object.entries(fields).filter(([, { since }]) => versions.includes(since));
  return Object.fromEntries(chosen.map(([field, { rule }]) => [field, rule]));
}

const name = textUpTo(SET_NAME_MAX);

/**
 * Both versions share this rule, so a poll field made newly required here would also turn away
 * backups of version 1. Style, texts and hidden blocks may be missing.
 */
const pollSet = shape(
  {
    name,
    options: list(shape({ id: filledText, label: 'string' }), { uniqueBy: byId }),
    ...rulesSince(POLL_FIELDS, 1, 2),
  },
  {
    ...rulesSince(POLL_FIELDS, 'optional'),
    style: choice(...WIDGET_STYLE_OPTIONS.poll),
    ...appearanceOf('poll'),
  },
);

function drawToolSet(tool: DrawToolId): SchemaNode {
  // The dice entry must follow the general rules to replace their sectors. A setting added to the
  // table later has to be "optional", or version 2 backups written before it would be refused.
  return shape(
    {
      name,
      ...rulesSince(DRAW_TOOL_FIELDS, 1, 2),
      ...(tool === 'dice' && { sectors: sectors(SECTOR_WEIGHT_MAX, 0) }),
      ...appearanceOf(tool),
    },
    rulesSince(DRAW_TOOL_FIELDS, 'optional'),
  );
}

function backupOf(version: 1 | 2, tools: Readonly<Record<string, SchemaNode>>): SchemaNode {
  return shape({
    kind: choice(INTERACTION_BACKUP_KIND),
    version: choice(version),
    fountain,
    poll: setList(pollSet, { min: 1, max: POLL_SET_MAX }),
    ...tools,
  });
}

/**
 * The sectors given last replace the capped rule from the table, so a weight of 5,000,000 gets
 * through to be lowered afterwards. Equal bounds demand exactly eight sets.
 */
const VERSION_1 = backupOf(1, {
  wheel: setList(shape({ name, ...rulesSince(DRAW_TOOL_FIELDS, 1), sectors: sectors() }), {
    min: VERSION_1_WHEEL_SETS,
    max: VERSION_1_WHEEL_SETS,
  }),
});

/**
 * Every draw tool is required, so a new id in DRAW_TOOL_IDS would make the version 2 backups that
 * lack it unreadable.
 */
const VERSION_2 = backupOf(
  2,
  Object.fromEntries(
    DRAW_TOOL_IDS.map((tool) => [tool, setList(drawToolSet(tool), { min: 1, max: DRAW_TOOL_SET_MAX })]),
  ),
);

function withCappedWeights(backup: InteractionSettingsBackup): InteractionSettingsBackup {
  // The sectors are changed in place, which reaches no one else because the backup was parsed just
  // before. A weight of 5,000,000 becomes 1,000,000, and one of 3 stays 3.
  for (const sector of backup.wheel.savedSets.flatMap((set) => set.sectors)) {
    sector.weight = Math.min(sector.weight, SECTOR_WEIGHT_MAX);
  }
  return backup;
}
