/**
 * Follows the commands that the room server saves into the active set of a draw tool or the poll, until their acks
 * are in, so that the streamer sees what is being saved and what failed.
 */

import type { CmdAck, CommandPayload, RoomState } from '@kelvo/protocol';
import { activeSetOf, CONFIGURATION_TOOLS, type ConfigurationTool } from './toolSets';

export interface ConfigurationSaveState {
  /** Commands that still wait for their ack. */
  pending: number;
  /** Parts whose latest write failed, in the order of the failures. */
  failed: readonly CommandPayload[];
  /** Of the latest failure; absent while nothing is failed. */
  error?: string;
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
  const { activeSet, setCount } = activeSetOf(state, tool);
  return configurationScope(room, wsUrl, tool, activeSet, setCount);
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

const writes = new Map<string, ScopeEntry>();
const listeners = new Set<() => void>();
let invalidationEpoch = 0;

function notify() {
  for (const listener of [...listeners]) listener();
}

/** Starts to follow a command that was sent. The pending ack always completes. */
export function trackConfigurationWrite(scope: string, payload: CommandPayload, pendingAck: Promise<CmdAck>) {
  const entry = writes.get(scope) ?? { snapshot: NOTHING_TRACKED, pending: new Set(), latest: new Map() };
  writes.set(scope, entry);
  const parts = partsOf(payload);
  for (const part of parts) entry.latest.set(identityOf(part), pendingAck);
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

/** Drops what was tracked for a tool whose sets changed. */
export function reconcileConfigurationSaves(
  room: string,
  wsUrl: string,
  previous: RoomState,
  next: RoomState,
) {
  const changed = CONFIGURATION_TOOLS.filter(
    (tool) =>
      activeConfigurationScope(room, wsUrl, tool, previous) !==
      activeConfigurationScope(room, wsUrl, tool, next),
  );
  if (changed.length === 0) return;
  invalidationEpoch += 1;
  const starts = changed.map((tool) => JSON.stringify([room, wsUrl, tool]).slice(0, -1));
  for (const scope of [...writes.keys()]) {
    if (starts.some((start) => scope.startsWith(`${start},`))) writes.delete(scope);
  }
  notify();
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

/** Rises whenever anything tracked was dropped: with every change of the sets, and with every connection. */
export function configurationSaveEpoch(): number {
  return invalidationEpoch;
}

function failuresAfter(
  { failed, error }: ConfigurationSaveState,
  decided: readonly CommandPayload[],
  ack: CmdAck,
): Pick<ConfigurationSaveState, 'failed' | 'error'> {
  const identities = decided.map(identityOf);
  const others = failed.filter((part) => !identities.includes(identityOf(part)));
  if (!ack.ok && decided.length > 0) {
    return { failed: [...others, ...decided], error: ack.error || 'internal error' };
  }
  return others.length > 0 && error !== undefined ? { failed: others, error } : { failed: others };
}
