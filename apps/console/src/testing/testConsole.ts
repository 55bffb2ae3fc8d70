import {
  type CmdAck,
  type CommandMessage,
  emptyRoomState,
  type KindPayload,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import { browserPage, type WsClientOptions, type WsStatus } from '@kelvo/ws-client';
import { vi } from 'vitest';
import type { ConsoleEnvironment, RoomClient } from '../store/collaborators';
import { createCollectorBridge } from '../store/connection/collectorBridge';
import { createConsoleStore } from '../store/console';

const nothing = () => {};

/** Those who live on the room's news, remembering and reporting nothing. */
export const quietCollaborators = {
  createCollectorBridge,
  machine: { version: async () => '1.0.0' },
  storage: undefined,
  hostRosterAutosave: { onSnapshot: nothing, onPatch: nothing },
  widgetSettingsAutosave: {
    onSnapshot: (state, { ready }) => ready(state),
    onPatch: nothing,
    needsConfirmedEdit: false,
    onConfirmedEdit: nothing,
  },
  setupTelemetry: {
    begin: nothing,
    observe: nothing,
    commandAck: nothing,
    sendFailed: nothing,
    transportClosed: nothing,
    cancel: nothing,
    overlayRendered: nothing,
  },
  showVipEntrancePrompt: nothing,
} satisfies Partial<ConsoleEnvironment>;

/** Stands in for the socket client: the test plays the room server by hand. */
export class PlayedClient implements RoomClient {
  status: WsStatus = 'closed';
  readonly sent: CommandMessage[] = [];

  constructor(readonly options: WsClientOptions) {}

  connect() {
    this.report('connecting');
  }

  close() {
    this.report('closed');
  }

  report(status: WsStatus) {
    this.status = status;
    this.options.onStatus?.(status);
  }

  /** The socket ends; the client would try again, except after 1008. */
  lose(code = 1006) {
    if (code !== 1008) this.report('reconnecting');
    this.options.onClose?.(code, '');
    if (code === 1008) this.report('closed');
  }

  send: RoomClient['send'] = (message) => {
    if (this.status !== 'open') return false;
    if (message.t === 'cmd') this.sent.push(message);
    return true;
  };

  setAuth(token: string | undefined, exp: number | undefined) {
    Object.assign(this.options, { token, exp });
  }

  sendRaw = () => false;
  getDiagnostics = () => ({ attempt: 0, lastClose: null });

  snapshot(fields: Partial<RoomState> = {}) {
    const { room } = this.options;
    const state = { ...emptyRoomState(room), ...fields };
    this.options.handlers?.onSnapshot?.({ t: 'state.snapshot', room, ts: 0, seq: 0, data: { state } }, 0);
  }

  patch(patch: RoomStatePatch, consoleGiftLedger?: RoomState['consoleGiftLedger']) {
    const data = { patch, ...(consoleGiftLedger && { consoleGiftLedger }) };
    const { room } = this.options;
    this.options.handlers?.onPatch?.({ t: 'state.patch', room, ts: 0, seq: 0, data }, 0);
  }

  effect(data: KindPayload) {
    this.options.handlers?.onEffect?.({ t: 'effect', room: this.options.room, ts: 0, data }, 0);
  }

  sys(data: KindPayload) {
    this.options.handlers?.onSys?.({ t: 'sys', room: this.options.room, ts: 0, data }, 0);
  }

  /** Answers the last command of that name. */
  ack(cmd: string, answer: Partial<CmdAck> = {}) {
    const id = this.sent.findLast(({ data }) => data.cmd === cmd)?.id ?? 'no such command';
    const data = { id, ok: answer.error === undefined, ...answer };
    this.options.handlers?.onAck?.({ t: 'ack', room: this.options.room, ts: 0, data }, 0);
  }
}

/** A fresh console that knows no secret. Times are those of the test's clock. */
export function playedConsole(overrides: Partial<ConsoleEnvironment> = {}) {
  const clients: PlayedClient[] = [];
  const { now, uptime, after } = browserPage.environment;
  const credentials = {
    getStoredAccountToken: vi.fn(async (): Promise<string | undefined> => undefined),
    getBackendSecret: vi.fn(async (): Promise<string | undefined> => undefined),
    requestWsGrant: vi.fn<ConsoleEnvironment['credentials']['requestWsGrant']>(async () => ({
      error: 'network_error',
    })),
  };
  const store = createConsoleStore({
    ...quietCollaborators,
    now,
    uptime,
    after,
    createClient(options) {
      const client = new PlayedClient(options);
      clients.push(client);
      return client;
    },
    credentials,
    ...overrides,
  });
  return {
    store,
    credentials,
    clients,
    /** The present client. */
    client: () => clients.at(-1)!,
    /** Connected to a fresh room. */
    async open(room = 'r1', state?: Partial<RoomState>) {
      await store.getState().connect(room, { token: 't', expiresAt: 1 });
      const client = clients.at(-1)!;
      client.report('open');
      client.snapshot(state);
      return client;
    },
  };
}
