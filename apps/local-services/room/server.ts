import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import {
  CLOSE_HEARTBEAT_TIMEOUT,
  CLOSE_UNAUTHORIZED,
  type CommandMessage,
  type CommandPayload,
  HEARTBEAT_INTERVAL_MS,
  isLanguageCode,
  isRecord,
  type LanguageCode,
} from '@kelvo/protocol';
import { type WebSocket, WebSocketServer } from 'ws';
import { type Faults, noFaults } from './faults';
import { Room } from './liveRoom';

const SILENCE_LIMIT_MS = 2.25 * HEARTBEAT_INTERVAL_MS;

export interface RoomServerOptions {
  port?: number;
  /** Decides whether a socket or an HTTP read may enter a room; everyone may when it is missing. */
  authorize?: (credentials: { room: string; token: string | null; exp: string | null }) => boolean;
  /** What the "hello" message carries beside the heartbeat. */
  hello?: Record<string, unknown>;
  now?: () => number;
}

export interface RoomServer {
  /** The WebSocket address without a query. */
  address: string;
  /** Set by tests: refuse, delay, drop, reorder. */
  faults: Faults;
  /** The live room of that name; it begins to exist with its first visitor or call. */
  room(name: string, lang?: LanguageCode): Room;
  /** Closes every socket of the room, as a server does that goes down or refuses credentials. */
  dropSockets(room: string, code?: number): void;
  close(): Promise<void>;
}

/** Rooms behind a WebSocket, as the console expects them. Bound to loopback. */
export async function startRoomServer(options: RoomServerOptions = {}): Promise<RoomServer> {
  const now = options.now ?? Date.now;
  const faults = noFaults();
  const rooms = new Map<string, Room>();
  const sockets = new Map<WebSocket, string>();

  function room(name: string, lang: LanguageCode = 'zh-TW'): Room {
    const known = rooms.get(name);
    if (known) return known;
    const created = new Room({ key: name, lang, now });
    created.apply({ patch: { settingsRestorable: true } });
    rooms.set(name, created);
    return created;
  }

  const http = createServer((request, response) => answerHttp(request, response));
  const wss = new WebSocketServer({ server: http });
  wss.on('connection', (socket, request) => {
    const query = new URL(request.url ?? '/', 'http://localhost').searchParams;
    const name = query.get('room') ?? '';
    const isWelcome =
      options.authorize?.({ room: name, token: query.get('token'), exp: query.get('exp') }) ?? true;
    if (!name || !isWelcome) {
      socket.close(CLOSE_UNAUTHORIZED, 'unauthorized');
      return;
    }
    const lang = query.get('lang');
    sockets.set(socket, name);
    socket.on('close', () => sockets.delete(socket));
    new Visit(socket, name, room(name, isLanguageCode(lang) ? lang : undefined), {
      faults,
      now,
      hello: options.hello,
    });
  });
  const clock = setInterval(() => {
    for (const each of rooms.values()) each.advance();
  }, 50);

  await new Promise<void>((resolve) => http.listen(options.port ?? 0, '127.0.0.1', resolve));
  return {
    address: `ws://127.0.0.1:${(http.address() as AddressInfo).port}`,
    faults,
    room,
    dropSockets(name, code) {
      for (const [socket, its] of sockets) {
        if (its !== name) continue;
        if (code === undefined) socket.terminate();
        else socket.close(code);
      }
    },
    close() {
      clearInterval(clock);
      for (const socket of sockets.keys()) socket.terminate();
      wss.close();
      return new Promise((resolve) => http.close(() => resolve()));
    },
  };
}

/** The health address of the room server; its other reads are added beside it. */
function answerHttp(request: IncomingMessage, response: ServerResponse) {
  const isHealth = request.url?.startsWith('/healthz');
  response.writeHead(isHealth ? 200 : 404, { 'access-control-allow-origin': '*' }).end(isHealth ? 'ok' : '');
}

interface VisitContext {
  faults: Faults;
  now: () => number;
  hello: Record<string, unknown> | undefined;
}

/** One socket in one room: what it hears of the room, and what it sends. */
class Visit {
  private seq = 0;
  private readonly sandboxes = new Map<string, { room: Room; leave: () => void }>();
  private lastHeard: number;
  private readonly heartbeat: NodeJS.Timeout;

  constructor(
    private readonly socket: WebSocket,
    private readonly name: string,
    private readonly live: Room,
    private readonly context: VisitContext,
  ) {
    this.lastHeard = context.now();
    const leave = live.watch({
      onPatch: (patch) => this.sendState('state.patch', { patch }),
      onEffect: (effect) => this.send('effect', effect),
    });
    this.heartbeat = setInterval(() => this.beat(), HEARTBEAT_INTERVAL_MS);
    socket.on('close', () => {
      clearInterval(this.heartbeat);
      leave();
      for (const sandbox of this.sandboxes.values()) sandbox.leave();
    });
    socket.on('message', (data, isBinary) => {
      this.lastHeard = context.now();
      if (!isBinary) this.hear(String(data));
    });
    this.send('sys', { kind: 'hello', heartbeatMs: HEARTBEAT_INTERVAL_MS, ...context.hello });
    this.sendSnapshot();
  }

  private hear(text: string) {
    const message: unknown = parseJson(text);
    if (!isRecord(message) || message.room !== this.name) return;
    if (message.t === 'hb' && isRecord(message.data))
      this.write({ t: 'hb', data: { ack: message.data.seq } });
    if (message.t === 'cmd' && isRecord(message.data)) this.carryOut(message as unknown as CommandMessage);
  }

  private carryOut(message: CommandMessage) {
    const { data: command, id } = message;
    if (command.cmd === 'snapshot.request') return this.sendSnapshot();
    const fault = this.context.faults.onCommand(command);
    if (fault === 'ignore') return;
    const answer = fault ?? this.answer(command, message.sandbox);
    const acknowledge = () => this.send('ack', { id, ...answer });
    const { ackDelayMs } = this.context.faults;
    if (ackDelayMs > 0) setTimeout(acknowledge, ackDelayMs);
    else acknowledge();
  }

  private answer(command: CommandPayload, sandboxId: string | undefined) {
    if (command.cmd === 'sandbox.open') return this.openSandbox(command);
    if (command.cmd === 'sandbox.close') return this.closeSandbox(String(command.sandbox));
    if (sandboxId === undefined) return this.live.carryOut(command);
    const sandbox = this.sandboxes.get(sandboxId);
    return sandbox ? sandbox.room.carryOut(command) : { ok: false, error: 'sandbox_not_open' };
  }

  /** A private copy of the room, in which a card is edited. */
  private openSandbox(command: CommandPayload) {
    const id = String(command.sandbox);
    const copy = new Room({ key: this.name, now: this.context.now, state: structuredClone(this.live.state) });
    const commands = Array.isArray(command.cmds) ? (command.cmds as CommandPayload[]) : [];
    const seeds = [{ cmd: 'game.load', game: command.game }, ...commands];
    const rejected = seeds.filter((seed) => !copy.carryOut(seed).ok).map((seed) => seed.cmd);
    this.closeSandbox(id);
    this.sandboxes.set(id, {
      room: copy,
      leave: copy.watch({
        onPatch: (patch) => this.send('sys', { kind: 'sandbox.patch', sandbox: id, patch }),
        onEffect() {},
      }),
    });
    this.send('sys', { kind: 'sandbox.snapshot', sandbox: id, state: copy.state, rejected });
    return { ok: true };
  }

  private closeSandbox(id: string) {
    this.sandboxes.get(id)?.leave();
    this.sandboxes.delete(id);
    return { ok: true };
  }

  private beat() {
    if (this.context.now() - this.lastHeard > SILENCE_LIMIT_MS) {
      this.socket.close(CLOSE_HEARTBEAT_TIMEOUT, 'silent');
      return;
    }
    this.write({ t: 'hb', ts: this.context.now() });
  }

  private sendSnapshot() {
    this.sendState('state.snapshot', { state: this.live.state });
  }

  private sendState(kind: string, data: object) {
    this.write({ t: kind, ts: this.context.now(), seq: this.seq++, data });
  }

  private send(kind: string, data: object) {
    this.write({ t: kind, ts: this.context.now(), data });
  }

  private write(message: Record<string, unknown>) {
    this.context.faults.onSend({ v: 1, room: this.name, ...message }, (text) => {
      if (this.socket.readyState === this.socket.OPEN) this.socket.send(text);
    });
  }
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
