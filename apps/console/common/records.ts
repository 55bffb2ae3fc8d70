import type { LanguageCode } from '@kelvo/protocol';

/** Records that cross the bridge between host and page. Plain data only: they travel as copies. */

export type StoreReadResult = { found: false } | { found: true; value: unknown };

/** Part of the message of a failed write to the settings. */
export const NOT_STORED = 'store:set failed';
/** The same when the disk has no room left. */
export const DISK_FULL = 'store:set disk full';

/** The host leaves here what became of damaged settings; the page clears it once the streamer knows. */
export const SETTINGS_REPAIR_KEY = 'settings.repair';

export interface SettingsRepair {
  /** Everything is there again; otherwise the settings begin anew. */
  restored: boolean;
}

const SECRET_STORAGE_CODES = [
  'ok',
  'store_unavailable',
  'encryption_unavailable',
  'read_failed',
  'write_failed',
] as const;
export type SecretStorageCode = (typeof SECRET_STORAGE_CODES)[number];

export interface SecretStorageHealth {
  code: SecretStorageCode;
  /** The last secret read still lies in the clear, as an older version stored it. */
  legacyPlaintext: boolean;
}

export interface HardwareInfo {
  platform: string;
  osRelease: string | null;
  cpuModel: string | null;
  cpuCount: number | null;
  totalMemBytes: number | null;
  gpuModel: string | null;
  gpuAccelerated: boolean | null;
}

export const PK_HOTKEY_ACTIONS = ['pk.start', 'pk.pause', 'pk.resume'] as const;
export type PkHotkeyAction = (typeof PK_HOTKEY_ACTIONS)[number];

export type SaveTextResult = 'saved' | 'cancelled' | 'failed';

export interface SupportLogs {
  consoleLog: string;
  updateDiagnostics: string;
}

const COLLECTOR_FAILURE_STAGES = ['session', 'room_lookup', 'socket', 'forwarding', 'lease'] as const;
export type CollectorFailureStage = (typeof COLLECTOR_FAILURE_STAGES)[number];

/** The room server's order to collect one TikTok LIVE room, valid until its lease ends. */
export interface CollectorAssignment {
  version: 1;
  kind: 'collector.assignment';
  epoch: number;
  lease: string;
  uniqueId: string;
  roomId: string;
  expiresAt: number;
  phase: 'bootstrap' | 'collect';
  enterFrame?: string;
  heartbeatFrame?: string;
  supportsRoomChanged?: boolean;
}

/** The room server's answer to one forwarded frame, with frames it wants sent to TikTok. */
export interface CollectorAck {
  version: 1;
  kind: 'collector.ack';
  epoch: number;
  ok: boolean;
  upstream?: string[];
}

export type CollectorEvent = { epoch: number; lease: string } & (
  | { kind: 'ready'; bootstrap: string }
  | { kind: 'connected' }
  | { kind: 'heartbeat' }
  | { kind: 'frame'; bytes: Uint8Array }
  | { kind: 'gap'; dropped: 1 }
  | { kind: 'roomChanged'; bootstrap: string }
  | { kind: 'failed'; failureStage: CollectorFailureStage }
);

export type UpdatePhase = 'available' | 'downloading' | 'downloaded' | 'error';
/** `readOnly`: the application lies where nothing can be changed, such as on its disk image. */
export type UpdateErrorKind = 'network' | 'readOnly' | 'other';

/** The updater's state as the page sees it. `revision` rises with every publication. */
export interface UpdateSnapshot {
  version: string;
  notes?: string | undefined;
  required: boolean;
  revision: number;
  phase: UpdatePhase;
  percent: number;
  errorKind: UpdateErrorKind;
}

export type UpdateEventType = 'available' | 'progress' | 'downloaded' | 'error';

/** One publication of the updater; its fields are also the values of the event channel, in this order. */
export interface UpdateEvent {
  type: UpdateEventType;
  payload: unknown;
  notes?: string | undefined;
  required?: boolean | undefined;
  snapshot?: UpdateSnapshot | undefined;
}

export const UPDATE_STAGES = ['check', 'download', 'install', 'updater', 'install-not-applied'] as const;
export type UpdateStage = (typeof UPDATE_STAGES)[number];

export interface UpdateProblem {
  stage: UpdateStage;
  message: string;
  pending: string | null;
  latest: string | null;
}

export const UPDATE_DIAG_KINDS = [
  'check',
  'not-available',
  'available',
  'download-start',
  'downloaded',
  'install-armed',
  'quit-and-install',
  'quit-with-update',
  'error',
  'log-warn',
  'install-not-applied',
  'install-applied',
] as const;
export type UpdateDiagKind = (typeof UPDATE_DIAG_KINDS)[number];

export interface UpdateDiagEntry {
  at: number;
  kind: UpdateDiagKind;
  version?: string;
  stage?: UpdateStage;
  message?: string;
}

export const UPDATE_CHECK_RESULTS = ['none', 'available', 'error'] as const;

export interface UpdateCheckRecord {
  at: number;
  result: (typeof UPDATE_CHECK_RESULTS)[number];
  version?: string;
}

export interface UpdateDiagnostics {
  currentVersion: string;
  platform: string;
  arch: string;
  launchAt: number;
  pendingInstall: string | null;
  notAppliedTarget: string | null;
  lastCheck: UpdateCheckRecord | null;
  entries: UpdateDiagEntry[];
}

/** What the bridge knows without asking the host, so that the page can read it while it loads. */
export interface BridgeFacts {
  platform: string;
  arch: string;
  installLanguage: LanguageCode | null;
}
