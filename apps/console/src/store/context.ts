import { Generation } from '@kelvo/ws-client';
import type { ConsoleEnvironment, RoomClient } from './collaborators';
import type { CollectorBridge } from './connection/collectorBridge';
import type { Console, ConsoleLogEntry, ConsoleState, LogKind } from './consoleState';
import type { RoundIdentity } from './room/round';
import type { CmdAckWaiters } from './sending/ackWaiters';

const LOG_MAX = 80;

/** The one live connection, and what is known of the live room behind it. */
export interface RoomLink {
  connectGeneration: Generation;
  clientGeneration: Generation;
  client: RoomClient | null;
  /** Has newer credentials, and waits to take over. */
  successor: RoomClient | null;
  /** The address that the client was made for. */
  target: string | null;
  bridge: CollectorBridge | null;
  /** The last TikTok LIVE room seen. */
  liveRoomId: string | null;
  /** The round that was under way when the credentials were swapped, until the first snapshot after it. */
  roundBeforeSwap: RoundIdentity | null;
}

/** What the parts of one console store share. */
export interface ConsoleContext {
  environment: ConsoleEnvironment;
  /** The record as it is at this moment. */
  read: () => Console;
  /** Fields not named keep their value. */
  merge: (change: Partial<ConsoleState>) => void;
  /** As `merge`, but components may be drawn a moment later; for messages of the room, which come in bursts. */
  mergeNews: (change: Partial<ConsoleState>) => void;
  link: RoomLink;
  ackWaiters: CmdAckWaiters;
  /** Numbers log lines and gifts. */
  nextId: () => number;
}

export function emptyRoomLink(): RoomLink {
  return {
    connectGeneration: new Generation(),
    clientGeneration: new Generation(),
    client: null,
    successor: null,
    target: null,
    bridge: null,
    liveRoomId: null,
    roundBeforeSwap: null,
  };
}

/** The log with one more line, for a merge that changes other fields too. */
export function withLogLine(
  { environment, nextId }: ConsoleContext,
  log: readonly ConsoleLogEntry[],
  kind: LogKind,
  text: string,
): readonly ConsoleLogEntry[] {
  return [{ id: nextId(), ts: environment.uptime(), kind, text }, ...log.slice(0, LOG_MAX - 1)];
}

export function pushLog(context: ConsoleContext, kind: LogKind, text: string) {
  context.merge({ log: withLogLine(context, context.read().log, kind, text) });
}

/** Records of one room are kept under it. */
export function roomKeyOf({ wsUrl, room }: Pick<ConsoleState, 'wsUrl' | 'room'>): string {
  return JSON.stringify([wsUrl, room]);
}

/** What the console has found out by itself since the connection broke. */
export function troubleOf({
  log,
  disconnectedSince,
}: Pick<ConsoleState, 'log' | 'disconnectedSince'>): string | undefined {
  return log.find(({ kind, ts }) => kind === 'notice' && ts >= (disconnectedSince ?? 0))?.text;
}
