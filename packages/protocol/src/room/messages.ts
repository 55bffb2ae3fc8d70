/**
 * What travels on the socket between console and room server: the envelope of every text message, its kinds,
 * close codes, capabilities, and the paths that a state patch treats in its own way.
 */

import type { ConsoleGiftLedger } from '../gifts/giftLedger';
import { PK_POWERUP_KINDS } from '../pk/pkPowerups';
import type { RoomState } from './roomState';

export const HEARTBEAT_INTERVAL_MS = 20_000;
export const CLIENT_SILENCE_TIMEOUT_MS = 45_000;

/** The credentials were refused or have expired. */
export const CLOSE_UNAUTHORIZED = 1008;
/** One side heard nothing from the other within its silence limit. */
export const CLOSE_HEARTBEAT_TIMEOUT = 4408;

/** Query parameter that names one socket, so that its reports can be matched to the server's own log. */
export const CONN_ID_PARAM = 'conn';
export const HEARTBEAT_CAP = 'hb';
/** "mbLite": member board rows in a patch may come without the fields that did not change. */
export const CLIENT_CAPS = ['mbLite', HEARTBEAT_CAP] as const;

/** `code` of an ack that refuses a command because this console is too old. */
export const CLIENT_UPDATE_REQUIRED_CODE = 'client_update_required';

/** The server sends these values complete: a key that is missing from the new value was deleted. */
export const REPLACE_ON_PATCH_PATHS: readonly string[] = [
  'attributionReassign.lastError',
  'giftScoreWeights',
  'giftBindings',
  'pk.result.giftBindings',
  'giftBindingsParked',
  'pk.benchScores',
  'pk.benchGifts',
  'pk.benchDonors',
  'gauntlet.revive.roundScores',
  'interactionVotes.join.keywords',
  // Older room servers send a map here.
  'interactionVotes.comment.keywords',
  ...PK_POWERUP_KINDS.map((kind) => `pk.powerups.config.items.${kind}.targets`),
];

/** Lists whose elements are completed from the previous element with the same `id`. */
export const MERGE_BY_ID_ARRAY_PATHS: readonly string[] = ['memberBoard.members'];

// ---------------------------------------------------------------- room server to console

interface ServerEnvelope<Kind extends string, Data> {
  t: Kind;
  v?: number;
  room: string;
  /** The server's clock, milliseconds since the epoch. */
  ts: number;
  data: Data;
}

interface SequencedEnvelope<Kind extends string, Data> extends ServerEnvelope<Kind, Data> {
  /** Rises on one socket; never compared across sockets. */
  seq: number;
}

/** Any part of a record, at any depth. Lists are always whole. */
export type DeepPartial<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { [Field in keyof T]?: DeepPartial<T[Field]> }
    : T;

export type RoomStatePatch = DeepPartial<RoomState>;

export type StateSnapshotMessage = SequencedEnvelope<'state.snapshot', { state: RoomState }>;

export type StatePatchMessage = SequencedEnvelope<
  'state.patch',
  { patch: RoomStatePatch; consoleGiftLedger?: ConsoleGiftLedger }
>;

/** Only `kind` is certain; every other field comes from outside and is read with care. */
export type KindPayload = { kind: string; [field: string]: unknown };

export type EffectMessage = ServerEnvelope<'effect', KindPayload>;
export type SysMessage = ServerEnvelope<'sys', KindPayload>;

/** The answer to one command. */
export interface CmdAck {
  /** The command's id. */
  id: string;
  ok: boolean;
  /** Why the command was refused. */
  error?: string;
  code?: string;
}

export type AckMessage = ServerEnvelope<'ack', CmdAck>;

export type ServerMessage =
  StateSnapshotMessage | StatePatchMessage | EffectMessage | AckMessage | SysMessage;

/** The "gift" effect. */
export type GiftEffect = {
  kind: 'gift';
  giftName: string;
  diamonds: number;
  /** The sender's nickname. */
  from: string;
  recordId?: string | null;
  senderId?: string | null;
  attributedTo?: string | null;
  attributedHostKey?: string | null;
  attributedMemberId?: string | null;
  arenaScoreUnassigned?: true | null;
  outsideRound?: true | null;
};

/** The "vipEntrance" effect. */
export type VipEntranceEffect = {
  kind: 'vipEntrance';
  handle: string;
  displayName: string;
  nickname: string;
  avatarUrl: string | null;
  note: string;
  hasVideo: boolean;
};

export const CLIENT_UPDATE_LEVELS = ['required', 'recommended'] as const;

/** How strongly the server asks for a newer console. */
export interface ClientUpdateNotice {
  level: (typeof CLIENT_UPDATE_LEVELS)[number];
  minimumVersion?: string;
  recommendedVersion?: string;
}

// ---------------------------------------------------------------- console to room server

/** A command's name (family and verb joined by a dot) and its own fields. */
export type CommandPayload = { cmd: string; [field: string]: unknown };

export interface CommandMessage {
  t: 'cmd';
  v: 1;
  room: string;
  /** The ack names the command by it. */
  id: string;
  /** The console's clock, milliseconds since the epoch. */
  ts: number;
  /** Only in a command addressed to an open sandbox. */
  sandbox?: string;
  data: CommandPayload;
}

/** How the previous opened socket ended. Times are whole milliseconds. */
export interface PrevCloseReport {
  code: number;
  reason: string;
  /** The close handshake completed. */
  clean: boolean;
  /** From the last frame received (from the opening, when none came) to the close. */
  silentMs: number;
  visibility?: string;
  conn?: string;
  hbSent?: number;
  hbAcked?: number;
  hbSentAgoMs?: number;
  /** Bytes still queued for sending. */
  buffered?: number;
  lastKind?: string;
  online?: boolean;
  /** From the close to this report. */
  agoMs: number;
  /** Sockets that closed without having opened between that close and this report. */
  attempts: number;
  visibilityNow?: string;
  /** The longest stall of the UI thread around the close. */
  maxGapMs?: number;
  visibilityChanges?: number;
}

export type ProbeResult = 'ok' | 'timeout' | 'fail';

/** Whether the room server answered a plain HTTP request right after a socket was lost. */
export interface CloseProbe {
  /** Connection id of the lost socket. */
  conn: string;
  result: ProbeResult;
  ms: number;
}

export interface HeartbeatMessage {
  t: 'hb';
  v: 1;
  room: string;
  ts: number;
  /** `seq` counts the heartbeats of one socket, from 1. */
  data: { prev?: PrevCloseReport; probe?: CloseProbe; seq: number };
}

export interface CollectorControl {
  t: 'collector';
  room: string;
  data: { version: 1; kind: string; [field: string]: unknown };
}

export type ClientMessage = CommandMessage | HeartbeatMessage | CollectorControl;
