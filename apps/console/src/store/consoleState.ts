/** The record of the console store: its fields, its actions and how it begins. */

import {
  type ClientUpdateNotice,
  type CmdAck,
  type CommandPayload,
  emptyPinball,
  emptyRoomState,
  type RoomState,
} from '@kelvo/protocol';
import type { WsDiagnostics, WsStatus } from '@kelvo/ws-client';
import type { StoreApi } from 'zustand';
import { getLanguage } from '../locales/first';
import { defaultOverlayBase, defaultWsUrl } from '../services/credentials';
import type { ConsoleEnvironment } from './collaborators';
import { type CollectorRoute, type CollectorRouteState, emptyRouteState } from './connection/collectorBridge';
import {
  type HwCheckResult,
  loadHwCheck,
  loadWarmupDurations,
  type StoredHwCheck,
  type WarmupDurations,
} from './machine/localRecords';
import { initialOverlayPerf, initialTheme, type OverlayPerf, type Theme } from './machine/preferences';
import { type GiftRecords, NO_DIAMONDS } from './room/giftRows';
import { readableRoom, type ToldRoom } from './room/readableRoom';
import { ROUND_DEFAULT_SEC } from './room/round';
import { closedSandbox, type SandboxState } from './room/sandbox';
import type { Edit } from './sending/edits';
import type { SentAck } from './sending/outcome';
import type { AutomaticSend, SendOptions } from './sending/sendOptions';
import type { SendableCommand } from './sending/storedCommand';
import { emptySongDraft, type SongDraft } from './tools/songDraft';

/** "notice": written for the streamer, about the connection. */
export type LogKind = 'cmd' | 'ack' | 'patch' | 'effect' | 'sys' | 'notice';

/** A line of the store's own log; the settings show its last notice while there is no connection. */
export interface ConsoleLogEntry {
  id: number;
  /** As `uptime`. */
  ts: number;
  kind: LogKind;
  text: string;
}

export interface WarmupDraft {
  /** Per track; absent for a round without limit. */
  durationMs: WarmupDurations;
}

/** What the streamer has pinned to the home page: a card, or an interact tool. */
export type PinnedRef = { kind: 'game'; slotId: number } | { kind: 'interact'; toolId: string };

/** Times are on the console's own clock, unless a comment says otherwise. */
export interface ConsoleState extends GiftRecords {
  /** The remembered widget settings are in the room, or it needs none. */
  widgetSettingsSettled: boolean;
  room: string;
  wsUrl: string;
  overlayBase: string;
  status: WsStatus;
  /** As `uptime`; null while connected. */
  disconnectedSince: number | null;
  /** Who collects the live messages, as the room server last said. */
  collectorStatus: string;
  collectorGaps: number;
  collectorRoute: CollectorRouteState;
  wsDiagnostics: WsDiagnostics | null;
  clientUpdate: ClientUpdateNotice | null;
  /** The room as the room server has it. */
  state: ToldRoom;
  /** What has been sent and the room does not show yet, oldest first; `commands/target.ts` puts both together. */
  edits: readonly Edit[];
  /** False until the room server's first word: `state` is a blank room, and must not be taken for the card on air. */
  isRoomKnown: boolean;
  /** Newest first. */
  log: readonly ConsoleLogEntry[];
  /** "auto": the account service granted the present connection. */
  authMode: 'auto' | 'fallback';
  /** The length that the start buttons use. */
  roundDurationSec: number;
  /** The card whose length was last taken over. */
  roundDurationSource: { slotId: number; sec: number } | null;
  warmupDraft: WarmupDraft;
  songDraft: SongDraft;
  /** The overlay widget in the stage preview. */
  stageWidget: string | null;
  stageNote: string | null;
  stageRehearse: boolean;
  stageOfficialMatchBarPct: number | null;
  /** Shown by the stage preview in place of `state`. */
  stagePreviewOverride: RoomState | null;
  /** Asked for and not yet shown by the room. */
  pendingGame: string | null;
  /** A round was started here, and the room does not show it yet. */
  isRoundStarting: boolean;
  /** The game that the room plays, and whether it was this console that put it there. */
  gameChoice: { game: string; isOwn: boolean };
  liveMode: boolean;
  /** The TikTok account that the streamer connected. */
  connectHandle: string | null;
  interactTool: string | null;
  homeFocusToolId: string | null;
  homeFocus: PinnedRef | null;
  /** The page has chosen the focus, not the streamer, who may also choose none: the game on air. */
  homeFocusAuto: boolean;
  /** Rises with every snapshot and patch, so that one can wait for a newer room. */
  roomMsgSeq: number;
  theme: Theme;
  overlayPerf: OverlayPerf;
  hwCheck: StoredHwCheck | null;
  sandbox: SandboxState;
}

export interface ConnectGrant {
  token?: string;
  expiresAt?: number;
  /** Only the credentials change: what the console knows of the room stays. */
  hot?: boolean;
}

export interface ConsoleActions {
  setCollectorRoute(route: CollectorRoute, cancel?: AbortSignal): Promise<void>;
  setStageWidget(
    widget: string | null,
    note?: string | null,
    options?: { rehearse?: boolean; officialMatchBarPct?: number | null },
  ): void;
  setStagePreviewOverride(state: RoomState | null): void;
  setLiveMode(on: boolean): void;
  setConnectHandle(handle: string | null): void;
  /** Completes with the answer. */
  sendRoomConnect(handle: string, options?: Pick<SendOptions, 'automatic'>): Promise<void>;
  setInteractTool(toolId: string | null): void;
  setHomeFocusToolId(toolId: string | null): void;
  setHomeFocus(pin: PinnedRef | null, options?: { auto?: boolean }): void;
  setTheme(theme: Theme): void;
  setOverlayPerf(level: OverlayPerf): void;
  /** The next connection uses it. */
  setWsUrl(address: string): void;
  setOverlayBase(base: string): void;
  setRoundDurationSec(sec: number, fromSlotId?: number): void;
  setHwCheck(result: HwCheckResult | null): void;
  setWarmupDraft(change: Partial<WarmupDraft>): void;
  setSongDraft(change: Partial<SongDraft>): void;
  connect(room: string, grant?: ConnectGrant): Promise<void>;
  connectAuto(options?: Pick<ConnectGrant, 'hot'>): Promise<void>;
  connectManual(room: string): Promise<void>;
  closeConnection(): void;
  /** Gives the command's id at once, sent or not. */
  sendCmd(command: SendableCommand, options: AutomaticSend): string;
  /** Never fails: whatever happens, there is an answer. */
  sendCmdAwaitAck(command: SendableCommand, timeoutMs?: number, options?: SendOptions): Promise<SentAck>;
  /** Sends the persistent commands that got lost with the line, in their order, once the room is settled. */
  sendWaiting(): void;
  /** `shown` stands for its state until its first snapshot. */
  openSandbox(game: string, cmds: readonly CommandPayload[], shown?: RoomState | null): Promise<CmdAck>;
  /** Without a line: as the commands make it, as far as that can be foreseen. */
  showSandbox(game: string, cmds: readonly CommandPayload[]): void;
  closeSandbox(): void;
  /** The card has taken the commands without its room: what can still be seen of that room follows. */
  changeClosedSandbox(id: string, commands: readonly CommandPayload[]): void;
}

export type Console = ConsoleState & ConsoleActions;
export type ConsoleStore = StoreApi<Console>;

/** A room before its server has said anything, with the texts that a default can have in the console's language. */
export function initialRoomState(room: string): ToldRoom {
  return readableRoom({ ...emptyRoomState(room), pinball: emptyPinball(getLanguage()) });
}

/** The fields that belong to one room, as they are before its first message. */
export function freshRoomFields(room: string) {
  return {
    room,
    state: initialRoomState(room),
    edits: [],
    isRoomKnown: false,
    log: [],
    recentGifts: [],
    recentVotes: [],
    giftDiamonds: NO_DIAMONDS,
    roundStartTs: null,
    sandbox: closedSandbox(),
    clientUpdate: null,
  } satisfies Partial<ConsoleState>;
}

export function initialConsoleState({ uptime, storage }: ConsoleEnvironment): ConsoleState {
  return {
    ...freshRoomFields('demo'),
    widgetSettingsSettled: false,
    wsUrl: defaultWsUrl(),
    overlayBase: defaultOverlayBase(),
    status: 'closed',
    disconnectedSince: uptime(),
    collectorStatus: 'cloud',
    collectorGaps: 0,
    collectorRoute: emptyRouteState(),
    wsDiagnostics: null,
    authMode: 'fallback',
    roundDurationSec: ROUND_DEFAULT_SEC,
    roundDurationSource: null,
    warmupDraft: { durationMs: loadWarmupDurations(storage) },
    songDraft: emptySongDraft(),
    stageWidget: null,
    stageNote: null,
    stageRehearse: true,
    stageOfficialMatchBarPct: null,
    stagePreviewOverride: null,
    pendingGame: null,
    isRoundStarting: false,
    gameChoice: { game: '', isOwn: false },
    liveMode: false,
    connectHandle: null,
    interactTool: null,
    homeFocusToolId: null,
    homeFocus: null,
    homeFocusAuto: true,
    roomMsgSeq: 0,
    theme: initialTheme(storage),
    overlayPerf: initialOverlayPerf(storage),
    hwCheck: loadHwCheck(storage),
  };
}
