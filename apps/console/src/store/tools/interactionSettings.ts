/*
 * Builds the text of a version 2 backup from the parts of a room that it covers. The poll and each
 * draw tool become a list of sets, taken from the saved ones or, without any, from what the tool
 * shows now. Missing values are filled in on the way, and the set in use gets the texts on screen.
 * The finished text then goes through the parser that reads backups, so an export that could not
 * be read back throws instead.
 */
import {
  DEFAULT_WIDGET_STYLE,
  DRAW_TOOL_IDS,
  type DrawToolConfiguration,
  type DrawToolId,
  type DrawToolSettings,
  emptyDrawTools,
  emptyFountain,
  type PollConfiguration,
  pollSettingsOf,
  type RoomState,
  type SetList,
  textMapOf,
} from '@kelvo/protocol';
import {
  DRAW_TOOL_FIELDS,
  INTERACTION_BACKUP_KIND,
  parseInteractionSettingsTransfer,
} from './interactionSettingsReader';

export {
  INTERACTION_BACKUP_KIND,
  INTERACTION_BACKUP_MAX_BYTES,
  parseInteractionSettingsTransfer,
} from './interactionSettingsReader';

/** The parts of the room that a backup is made of. */
export const INTERACTION_ROOTS = ['fountain', 'poll', 'drawTools', 'customText', 'widgetStyles'] as const;
export type InteractionRoots = Pick<RoomState, (typeof INTERACTION_ROOTS)[number]>;

/**
 * The room's fountain settings and saved sets as the text of a backup. It fails with "incompatible_backup" when the
 * room holds something that a backup can't.
 */
export function exportInteractionSettingsTransfer(room: InteractionRoots): string {
  const backup = {
    kind: INTERACTION_BACKUP_KIND,
    version: 2,
    fountain: room.fountain ?? emptyFountain(),
    poll: pollSetsOf(room),
    ...Object.fromEntries(DRAW_TOOL_IDS.map((tool) => [tool, drawToolSetsOf(room, tool)])),
  };
  // The text is checked rather than the object, because JSON drops fields that are undefined and
  // because the size limit applies to the text.
  const text = JSON.stringify(backup);
  if (!parseInteractionSettingsTransfer(text)) throw new Error('incompatible_backup');
  return text;
}

function pollSetsOf(room: InteractionRoots): SetList<PollConfiguration> {
  const { poll } = room;
  const activeSet = poll?.activeSet ?? 0;
  // An empty list counts as no list, since a backup needs at least one set.
  const sets: readonly PollConfiguration[] = poll?.savedSets?.length ? poll.savedSets : [livePollOf(room)];
  return {
    savedSets: sets.map((set, index) => ({
      ...set,
      style: set.style ?? room.widgetStyles?.poll ?? DEFAULT_WIDGET_STYLE,
      ...appearanceOf(room, 'poll', set, index === activeSet),
    })),
    activeSet,
  };
}

function livePollOf({ poll }: InteractionRoots): PollConfiguration {
  const { question, ...settings } = pollSettingsOf(poll);
  // A backup's option has an id and a label and nothing else, so the votes must be left out or the
  // parser would refuse it.
  const options = (poll?.options ?? []).map(({ id, label }) => ({ id, label }));
  return { name: '', question, options, ...settings };
}

function drawToolSetsOf(room: InteractionRoots, tool: DrawToolId): SetList<DrawToolConfiguration> {
  const defaults = emptyDrawTools()[tool];
  const live = room.drawTools?.[tool] ?? defaults;
  const activeSet = live.activeSet ?? 0;
  // The live tool has more fields than a set; settingsOf keeps only those that a backup knows. The
  // empty list for dice has to come after it to replace the tool's own sectors.
  const sets: readonly StoredSet[] = live.savedSets?.length ? live.savedSets : [{ ...live, name: '' }];
  return {
    savedSets: sets.map((set, index) => ({
      name: set.name,
      ...settingsOf(set, defaults),
      ...(tool === 'dice' && { sectors: [] }),
      ...appearanceOf(room, tool, set, index === activeSet),
    })),
    activeSet,
  };
}

/** What version 1 had already is never missing in a room. */
function settingsOf(set: DrawToolSettings, defaults: DrawToolSettings): DrawToolSettings {
  const fields = Object.keys(DRAW_TOOL_FIELDS) as (keyof DrawToolSettings)[];
  // A set stored without diceCount gets the default, while one without a title stays without it
  // and makes the export fail.
  const kept = (field: keyof DrawToolSettings) =>
    DRAW_TOOL_FIELDS[field].since === 1 ? set[field] : (set[field] ?? defaults[field]);
  return Object.fromEntries(fields.map((field) => [field, kept(field)])) as unknown as DrawToolSettings;
}

type Appearance = Pick<DrawToolConfiguration, 'customText' | 'hiddenBlocks'>;
type StoredSet = DrawToolSettings & Partial<Appearance> & { name: string };

/** The texts of the set in use are those on screen, whatever was stored with it. */
function appearanceOf(
  room: InteractionRoots,
  group: string,
  set: Partial<Appearance>,
  isActive: boolean,
): Appearance {
  // The dot keeps out groups whose names merely begin alike. For "poll", "poll.header" is taken
  // and "warmup.title" is not.
  const shown = Object.entries(textMapOf(room.customText)).filter(([key]) => key.startsWith(`${group}.`));
  return {
    customText: isActive ? Object.fromEntries(shown) : (set.customText ?? {}),
    hiddenBlocks: set.hiddenBlocks ?? [],
  };
}
