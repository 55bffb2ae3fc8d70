/**
 * Follows the commands that the room server saves into the active set of a draw tool or the poll, until their acks
 * are in, so that the streamer sees what is being saved and what failed.
 */

import {
  BLOCK_SLOTS,
  type CmdAck,
  type CommandPayload,
  DRAW_TOOL_IDS,
  DRAW_TOOL_SETTERS,
  isOneOf,
  isSameJson,
  type RoomState,
  roomAfter,
  TEXT_SLOTS,
} from '@kelvo/protocol';
import type { Edit } from './edits';
import { madeAgain } from './madeAgain';
import { isOfPrizes, prizesOf } from './prizeLists';

const CONFIGURATION_TOOLS = [...DRAW_TOOL_IDS, 'poll'] as const;
export type ConfigurationTool = (typeof CONFIGURATION_TOOLS)[number];

export interface ConfigurationSaveState {
  /** Commands that still wait for their ack. */
  pending: number;
  /** Parts whose latest write failed, in the order of the failures. */
  failed: readonly CommandPayload[];
  /** Of the latest failure; absent while nothing is failed. */
  error?: string;
}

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

/** Names one set of one tool in one room; another set, or another number of sets, is another scope. */
export function configurationScope(
  room: string,
  wsUrl: string,
  tool: ConfigurationTool,
  activeSet = 0,
  setCount = 0,
): string {
  return JSON.stringify([room, wsUrl, tool, activeSet, setCount]);
}

/** The scope of the set that is active in this room now. */
export function activeConfigurationScope(
  room: string,
  wsUrl: string,
  tool: ConfigurationTool,
  state: RoomState,
): string {
  const { activeSet, setCount } = setInUse(state, tool);
  return configurationScope(room, wsUrl, tool, activeSet, setCount);
}

/** Tells the set that a tool uses from its others. */
export interface SetInUse {
  activeSet: number | undefined;
  setCount: number | undefined;
  name: string;
}

export function setInUse(state: RoomState, tool: ConfigurationTool): SetInUse {
  const record = tool === 'poll' ? state.poll : state.drawTools?.[tool];
  const { activeSet, savedSets } = record ?? {};
  // A room makes the first set, without a name, of what the tool has.
  const name = savedSets?.[activeSet ?? 0]?.name ?? '';
  return { activeSet, setCount: savedSets?.length, name };
}

/** The poll's fields are saved one by one, so each can fail and be sent again alone. */
function partsOf(payload: CommandPayload): CommandPayload[] {
  if (payload.cmd !== 'poll.configure') return [payload];
  return fieldsOf(payload).map((field) => ({ cmd: payload.cmd, [field]: payload[field] }));
}

const fieldsOf = (payload: CommandPayload) => Object.keys(payload).filter((field) => field !== 'cmd');

/** Of two writes with the same identity, the later one decides. */
function identityOf(part: CommandPayload): string {
  const suffix = part.key ?? (part.cmd === 'poll.configure' ? fieldsOf(part).join(',') : '');
  return `${part.cmd}:${suffix}`;
}

interface ScopeEntry {
  snapshot: ConfigurationSaveState;
  pending: Set<Promise<CmdAck>>;
  /** The latest write of each part. */
  latest: Map<string, Promise<CmdAck>>;
}

const NOTHING_TRACKED: ConfigurationSaveState = { pending: 0, failed: [] };

/** The room that each part was made for. */
const roomsOfParts = new WeakMap<CommandPayload, RoomState>();

const writes = new Map<string, ScopeEntry>();
const listeners = new Set<() => void>();
let invalidationEpoch = 0;

function notify() {
  for (const listener of [...listeners]) listener();
}

/** A failed part as it would be made now: what others have changed since stays. */
export function failedPartAgain(part: CommandPayload, now: RoomState): CommandPayload {
  const madeOn = roomsOfParts.get(part);
  return madeOn ? madeAgain(part, madeOn, now) : part;
}

/** Starts to follow a command that was sent. The pending ack always completes. */
export function trackConfigurationWrite(
  scope: string,
  payload: CommandPayload,
  pendingAck: Promise<CmdAck>,
  madeOn?: RoomState,
) {
  const entry = writes.get(scope) ?? { snapshot: NOTHING_TRACKED, pending: new Set(), latest: new Map() };
  writes.set(scope, entry);
  const parts = partsOf(payload);
  for (const part of parts) {
    entry.latest.set(identityOf(part), pendingAck);
    if (madeOn) roomsOfParts.set(part, madeOn);
  }
  entry.pending.add(pendingAck);
  entry.snapshot = { ...entry.snapshot, pending: entry.pending.size };
  notify();
  void pendingAck.then((ack) => {
    entry.pending.delete(pendingAck);
    // A later write of the same part decides about that part.
    const decided = parts.filter((part) => entry.latest.get(identityOf(part)) === pendingAck);
    entry.snapshot = { pending: entry.pending.size, ...failuresAfter(entry.snapshot, decided, ack) };
    notify();
  });
}

/** Whether it is another set, not the same in another place because one before it has gone. */
export function isOtherSet(set: SetInUse, next: SetInUse): boolean {
  return set.setCount === next.setCount ? set.activeSet !== next.activeSet : set.name !== next.name;
}

/** Drops what was tracked for a tool whose sets changed. */
export function reconcileConfigurationSaves(
  room: string,
  wsUrl: string,
  previous: RoomState,
  next: RoomState,
) {
  const areSame = CONFIGURATION_TOOLS.every(
    (tool) =>
      activeConfigurationScope(room, wsUrl, tool, previous) ===
      activeConfigurationScope(room, wsUrl, tool, next),
  );
  if (areSame) return;
  invalidationEpoch += 1;
  keepSavesOfActiveSets(room, wsUrl, next);
}

/** Drops what was tracked in this room for sets that are no longer active. */
export function keepSavesOfActiveSets(room: string, wsUrl: string, state: RoomState) {
  const active = CONFIGURATION_TOOLS.map((tool) => activeConfigurationScope(room, wsUrl, tool, state));
  const start = `${JSON.stringify([room, wsUrl]).slice(0, -1)},`;
  for (const scope of [...writes.keys()]) {
    if (scope.startsWith(start) && !active.includes(scope)) writes.delete(scope);
  }
  notify();
}

/** The edits without those for a set that another one has replaced. A chosen set is in use for all that follows. */
export function editsOfActiveSets(edits: readonly Edit[], state: RoomState): readonly Edit[] {
  let room = state;
  const standing = edits.filter(({ sandbox, command, shownThen }) => {
    if (sandbox !== undefined) return true;
    const tool = savedSetTool(command);
    if (tool && isOtherSet(setInUse(shownThen, tool), setInUse(room, tool))) return false;
    room = roomAfter(room, command);
    return true;
  });
  return standing.length < edits.length ? standing : edits;
}

/** An action on the sets that relied on the connection gives up; what has failed still waits for another try. */
export function interruptSetActions() {
  invalidationEpoch += 1;
}

export function subscribeConfigurationSaves(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function configurationSaveState(scope: string): ConfigurationSaveState {
  return writes.get(scope)?.snapshot ?? NOTHING_TRACKED;
}

/**
 * Waits until nothing of the scope is pending; true when nothing failed. Scopes that were dropped meanwhile also
 * give true: compare `configurationSaveEpoch` before and after.
 */
export async function settleConfigurationWrites(scope: string): Promise<boolean> {
  const waiting = () => [...(writes.get(scope)?.pending ?? [])];
  while (waiting().length > 0) await Promise.all(waiting());
  return configurationSaveState(scope).failed.length === 0;
}

export function resetConfigurationSaves() {
  invalidationEpoch += 1;
  writes.clear();
  notify();
}

/** Rises whenever anything tracked was dropped, and with every connection. */
export function configurationSaveEpoch(): number {
  return invalidationEpoch;
}

/** A later write of a list was made without what has failed of it, and need not touch the same entry. */
function replaces(later: CommandPayload, part: CommandPayload): boolean {
  if (identityOf(later) !== identityOf(part)) return false;
  const room = roomsOfParts.get(later);
  if (!room) return true;
  const after = roomAfter(room, later);
  // Who changes nothing has put back what there was before.
  if (isSameJson(after, room)) return true;
  const withPart = roomAfter(room, failedPartAgain(part, room));
  // Who could not add a prize has heard of that at once.
  const prizesIn = (each: RoomState) => (isOfPrizes(part) ? prizesOf(each, part.tool).length : 0);
  if (prizesIn(withPart) > prizesIn(room)) return true;
  return isSameJson(roomAfter(withPart, madeAgain(later, room, withPart)), after);
}

function failuresAfter(
  { failed, error }: ConfigurationSaveState,
  decided: readonly CommandPayload[],
  ack: CmdAck,
): Pick<ConfigurationSaveState, 'failed' | 'error'> {
  const others = failed.filter((part) => !decided.some((later) => replaces(later, part)));
  if (!ack.ok && decided.length > 0) {
    return { failed: [...others, ...decided], error: ack.error || 'internal error' };
  }
  return others.length > 0 && error !== undefined ? { failed: others, error } : { failed: others };
}
