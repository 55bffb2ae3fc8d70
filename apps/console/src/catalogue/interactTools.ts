import { DRAW_TOOL_IDS, isOneOf } from '@kelvo/protocol';
import { STR } from '../locales/first';

/** The tools for the audience: which there are, in which order, and which of them share a tab. */

/** Every tool that the console knows. Each is shown by the overlay widget of the same id. */
export const INTERACT_TOOL_IDS = [
  ...DRAW_TOOL_IDS,
  'poll',
  'luckyFans',
  'slotMachine',
  'fishing',
  'pinball',
  'clawMachine',
  'gacha',
  'bingo',
  'divination',
  'blindBox',
  'giftCounter',
  'timer',
  'fountain',
  'audienceBadge',
  'fansBubble',
  'vipEntrance',
  'textBanner',
  'soundLibrary',
  'profileBorder',
  'warmup',
  'topLikers',
  'roundRank',
  'memberBoard',
  'mergeRank',
  'showFx',
] as const;
export type InteractToolId = (typeof INTERACT_TOOL_IDS)[number];

/** Not offered in this build: nothing on the pages leads to them, and their panels stay empty. */
const SWITCHED_OFF = [
  'giftCounter',
  'fountain',
  'fansBubble',
  'textBanner',
  'soundLibrary',
  'mergeRank',
  'showFx',
] as const satisfies readonly InteractToolId[];
export type OfferedToolId = Exclude<InteractToolId, (typeof SWITCHED_OFF)[number]>;

/** Whether the tool "showFx" is offered, which older home pages may still have pinned. */
export const SHOW_EFFECTS_ENABLED = !isOneOf(SWITCHED_OFF, 'showFx');

export interface InteractToolEntry {
  id: OfferedToolId;
  label: string;
}

const labels: Readonly<Record<OfferedToolId, string>> = {
  ...STR.interactTools.labels,
  pinball: STR.pinball.label,
};

/** What the console offers, in the order of the interact page. */
export const TOOLS: readonly InteractToolEntry[] = INTERACT_TOOL_IDS.filter(isOffered).map((id) => ({
  id,
  label: labels[id],
}));

function isOffered(tool: InteractToolId): tool is OfferedToolId {
  return !isOneOf(SWITCHED_OFF, tool);
}

export function isOfferedTool(tool: unknown): tool is OfferedToolId {
  return TOOLS.some(({ id }) => id === tool);
}

// ---------------------------------------------------------------- tabs

export interface InteractToolGroup {
  id: 'drawTools' | 'machineGames';
  members: readonly InteractToolId[];
}

/** Tools that share a tab. */
export const TOOL_GROUPS: readonly InteractToolGroup[] = [
  { id: 'drawTools', members: DRAW_TOOL_IDS },
  { id: 'machineGames', members: ['slotMachine', 'fishing', 'pinball', 'clawMachine', 'gacha'] },
];

/** What is offered of the groups; a tool that is left alone has a tab of its own. */
export function listedGroups(tools: readonly { id: string }[]): readonly InteractToolGroup[] {
  return TOOL_GROUPS.map(({ id, members }) => ({
    id,
    members: members.filter((member) => tools.some((tool) => tool.id === member)),
  })).filter(({ members }) => members.length > 1);
}

export const LISTED_GROUPS = listedGroups(TOOLS);

export interface InteractTab {
  id: InteractToolGroup['id'] | OfferedToolId;
  label: string;
}

/** The tabs of the interact page; a group stands where its first tool would. */
export const INTERACT_TABS: readonly InteractTab[] = TOOLS.flatMap((tool): InteractTab[] => {
  const group = toolGroupOf(tool.id);
  if (!group) return [tool];
  return group.members[0] === tool.id ? [{ id: group.id, label: STR.interactTools.labels[group.id] }] : [];
});

export function toolGroupOf(tool: string): InteractToolGroup | undefined {
  return LISTED_GROUPS.find(({ members }) => isOneOf<string>(members, tool));
}

/** The tool that a tab opens. */
export function tabDefaultTool(tab: string): string {
  return LISTED_GROUPS.find(({ id }) => id === tab)?.members[0] ?? tab;
}

export function interactTabOf(tool: string): string {
  return toolGroupOf(tool)?.id ?? tool;
}

// ---------------------------------------------------------------- questions about one tool

/** The overlay widget that the stage preview shows for a tool. */
export function toolStageWidget(tool: string | null | undefined): InteractToolId | undefined {
  return isOneOf(INTERACT_TOOL_IDS, tool) ? tool : undefined;
}

export function toolLabel(tool: string): string {
  return TOOLS.find(({ id }) => id === tool)?.label ?? tool;
}

/** Their settings take effect at once: there is nothing to run from the home page. */
const DISPLAY_ONLY_TOOLS: readonly string[] = [
  'profileBorder',
  'mergeRank',
  'textBanner',
] satisfies InteractToolId[];

export function canPinToHome(tool: string): boolean {
  return !DISPLAY_ONLY_TOOLS.includes(tool);
}
