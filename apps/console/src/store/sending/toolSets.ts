import {
  BLOCK_SLOTS,
  type CommandPayload,
  DRAW_TOOL_IDS,
  DRAW_TOOL_SETTERS,
  type DrawToolState,
  isOneOf,
  type PollState,
  type RoomState,
  TEXT_SLOTS,
} from '@kelvo/protocol';

/** The tools with saved sets: whose a command changes, and which one is in use. */

export const CONFIGURATION_TOOLS = [...DRAW_TOOL_IDS, 'poll'] as const;
export type ConfigurationTool = (typeof CONFIGURATION_TOOLS)[number];

/** Used for commands without a `tool` field: each of them sets something that only one tool has. */
const TOOL_OF_SETTER: ReadonlyMap<string, ConfigurationTool> = new Map(
  Object.values(DRAW_TOOL_SETTERS).map(({ verb, tool }) => [`drawTool.${verb}`, tool]),
);

const SLOT_GROUP_BY_KEY: ReadonlyMap<unknown, string> = new Map(
  // Where a text and a block share a key, the text's group counts.
  [...BLOCK_SLOTS, ...TEXT_SLOTS].map(({ key, group }) => [key, group]),
);

const toolOrNone = (value: unknown) => (isOneOf(CONFIGURATION_TOOLS, value) ? value : undefined);

/** The tool whose saved set a command changes. */
export function savedSetTool(payload: CommandPayload): ConfigurationTool | undefined {
  const { cmd } = payload;
  if (cmd === 'poll.configure') return 'poll';
  if (cmd === 'widget.setStyle' && payload.widget === 'poll') return 'poll';
  if (cmd === 'text.reset') return toolOrNone(payload.group);
  if (cmd === 'text.set' || cmd === 'block.setVisible') return toolOrNone(SLOT_GROUP_BY_KEY.get(payload.key));
  if (!cmd.startsWith('drawTool.set') && cmd !== 'drawTool.loadPreset') return undefined;
  return 'tool' in payload ? toolOrNone(payload.tool) : TOOL_OF_SETTER.get(cmd);
}

/** The tool's part of the room, which holds its sets. */
export function toolRecordOf(
  { poll, drawTools }: RoomState,
  tool: ConfigurationTool,
): PollState | DrawToolState | null | undefined {
  return tool === 'poll' ? poll : drawTools?.[tool];
}

/** Tells the set that a tool uses from its others. */
export interface ActiveSet {
  activeSet: number | undefined;
  setCount: number | undefined;
  name: string;
}

export function activeSetOf(state: RoomState, tool: ConfigurationTool): ActiveSet {
  const { activeSet, savedSets } = toolRecordOf(state, tool) ?? {};
  // A room makes the first set, without a name, of what the tool has.
  const name = savedSets?.[activeSet ?? 0]?.name ?? '';
  return { activeSet, setCount: savedSets?.length, name };
}

/** Whether it is another set, not the same in another place because one before it has gone. */
export function isOtherSet(set: ActiveSet, next: ActiveSet): boolean {
  return set.setCount === next.setCount ? set.activeSet !== next.activeSet : set.name !== next.name;
}
