import type { EnvelopePeek, ServerMessage, ServerMessageHandlers } from '@kelvo/protocol';
import type { KeyValueStorage } from './environment';
import type { StartProbe } from './probe';

/**
 * "connecting": the first socket is being opened. "reconnecting": a later one is, or the client waits to try again.
 * "closed": nothing happens until the owner acts.
 */
export type WsStatus = 'closed' | 'connecting' | 'reconnecting' | 'open';

export type DropReason = 'stale-socket' | 'parse-error' | 'invalid-message' | 'stale-seq';

/** A message that reached no handler; `t` and `seq` as far as they could be read. */
export interface DropInfo extends EnvelopePeek {
  reason: DropReason;
  detail?: string;
}

export interface WsDiagnostics {
  /** Reconnections since the last socket that stayed up. */
  attempt: number;
  lastClose: { code: number; reason: string; at: number } | null;
  /** Set while the current or last attempt used the direct path. */
  direct?: true;
}

export interface WsClientOptions {
  /** Base address of the room server, "ws:" or "wss:". */
  url: string;
  room: string;
  role: 'console' | 'overlay';
  token?: string;
  /** When the token expires, milliseconds since the epoch. */
  exp?: number;
  lang?: string;
  clientVersion?: string;
  clientPlatform?: string;
  clientArch?: string;
  /** Of an overlay client. */
  widget?: string;
  /** Of an overlay client that only shows a preview. */
  preview?: boolean;
  /** False keeps to `url`. The page's own storage remembers the path unless another is given. */
  directPath?: false | { storage?: KeyValueStorage };
  minDelayMs?: number;
  maxDelayMs?: number;
  heartbeatIntervalMs?: number;
  silenceTimeoutMs?: number;
  /** False never asks the health address after a loss. */
  probe?: false | StartProbe;
  onStatus?(status: WsStatus): void;
  /** Every valid message, before the handlers. */
  onMessage?(message: ServerMessage, receivedAt: number): void;
  /** A socket was lost; not called for `close` nor for a change of path. */
  onClose?(code: number, reason: string): void;
  /** The client moved to or from the direct path by itself. */
  onPathSwitch?(): void;
  onDrop?(info: DropInfo): void;
  handlers?: ServerMessageHandlers;
}
