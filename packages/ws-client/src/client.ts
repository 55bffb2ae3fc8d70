import {
  CLIENT_SILENCE_TIMEOUT_MS,
  CLOSE_HEARTBEAT_TIMEOUT,
  CLOSE_UNAUTHORIZED,
  type ClientMessage,
  type CommandMessage,
  cutText,
  dispatchByKind,
  explainServerMessage,
  HEARTBEAT_INTERVAL_MS,
  isFiniteNumber,
  isRecord,
  isStatePatch,
  isStateSnapshot,
  isSys,
  type JsonRecord,
  peekEnvelope,
  peekRecordEnvelope,
  type ServerMessage,
} from '@kelvo/protocol';
import { CloseReports } from './closeReport';
import { DIRECT_OPEN_TIMEOUT_MS, DirectPath } from './directPath';
import { type Credentials, endpoint } from './endpoint';
import { type ClientSocket, SOCKET_OPEN } from './environment';
import { CLIENT_HEARTBEAT_TIMEOUT_REASON, Heartbeat } from './heartbeat';
import type { DropInfo, WsClientOptions, WsDiagnostics, WsStatus } from './options';
import { browserPage, type ClientPage } from './page';
import { CloseProbes } from './probe';
import { ThrottledWarnings } from './throttledWarnings';
import { SingleTimer } from './timer';

const DIRECT_SWITCH_REASON = 'direct path';
/** The browser waits minutes for the answer to an opening handshake that a short gap in the line has swallowed. */
const OPEN_TIMEOUT_MS = 10_000;
/** A socket that stays open this long counts as a success. */
const STABLE_RESET_MS = 5000;
const SNAPSHOT_REQUEST_THROTTLE_MS = 30_000;
const SEND_BUFFER_LIMIT = 4 * 1024 * 1024;
/** A socket keeps the order, so that no message comes later than this many others. */
const LATEST_BY = 1000;
const LAST_KIND_MAX = 32;
/** After so many direct sockets that died young, the direct path rests. */
const MAX_DIRECT_FLAPS = 2;

/** One socket and what is known of it. Each begins afresh. */
interface Session {
  socket: ClientSocket;
  connId: string;
  base: string;
  direct: boolean;
  /** As `uptime`; null until it opens. */
  openedAt: number | null;
  /** The client is closing it to change the path. */
  switching: boolean;
  /** Of the last state message accepted. */
  lastStateSeq: number;
  lastSnapshotRequestAt: number | null;
  lastInboundKind: string | undefined;
}

interface SocketEnd {
  code: number;
  reason: string;
  /** The close handshake completed. */
  clean: boolean;
}

/**
 * One lasting connection to the room server, for one room and role. It hides lost sockets, drops what is stale or
 * malformed, and hands every other message to its owner.
 */
export class WsClient {
  private readonly direct: DirectPath | null;
  private readonly heartbeat: Heartbeat;
  private readonly closeReports: CloseReports;
  private readonly probes: CloseProbes;
  private readonly warnings: ThrottledWarnings;
  private readonly reconnectTimer: SingleTimer;
  private readonly stableTimer: SingleTimer;
  private readonly openTimer: SingleTimer;

  /** Only its events are acted upon. */
  private session: Session | null = null;
  private status: WsStatus = 'closed';
  private auth: Credentials;
  /** Reconnections since the last socket that stayed up: the exponent of the delay. */
  private attempt = 0;
  private closedByUser = false;
  private stallMonitorHeld = false;
  private lastClose: WsDiagnostics['lastClose'] = null;
  private viaDirect = false;
  private directFlaps = 0;
  private snapshotRequestSeq = 0;

  /** Opens nothing yet. */
  constructor(
    private readonly options: WsClientOptions,
    private readonly page: ClientPage = browserPage,
  ) {
    const { environment, stallMonitor, startProbe } = page;
    const { url, room, token, exp, directPath, probe } = options;
    this.auth = { token, exp };
    this.direct =
      directPath === false
        ? null
        : new DirectPath(url, room, directPath?.storage ?? environment.storage(), () => environment.now());
    this.heartbeat = new Heartbeat(environment, {
      heartbeatIntervalMs: options.heartbeatIntervalMs ?? HEARTBEAT_INTERVAL_MS,
      silenceTimeoutMs: options.silenceTimeoutMs ?? CLIENT_SILENCE_TIMEOUT_MS,
      send: (data) => this.send({ t: 'hb', v: 1, room, ts: environment.now(), data }),
      onSilence: () => this.handleSilence(),
    });
    this.closeReports = new CloseReports(environment, stallMonitor);
    this.probes = new CloseProbes(probe ?? startProbe, (result) => this.heartbeat.send({ probe: result }));
    this.warnings = new ThrottledWarnings(environment);
    this.reconnectTimer = new SingleTimer(environment);
    this.stableTimer = new SingleTimer(environment);
    this.openTimer = new SingleTimer(environment);
  }

  connect(): void {
    this.closedByUser = false;
    if (!this.stallMonitorHeld) this.page.stallMonitor.acquire();
    this.stallMonitorHeld = true;
    this.open();
  }

  close(): void {
    this.closedByUser = true;
    this.probes.cancel();
    if (this.stallMonitorHeld) this.page.stallMonitor.release();
    this.stallMonitorHeld = false;
    this.reconnectTimer.stop();
    this.dropSession();
    this.setStatus('closed');
  }

  /** For the next address; the current socket is left alone. */
  setAuth(token: string | undefined, exp: number | undefined): void {
    this.auth = { token, exp };
  }

  /** Tries again at once, after the server refused the credentials and new ones were set. */
  reconnect(): void {
    if (this.session || this.closedByUser) return;
    this.attempt = 0;
    this.open();
  }

  /** False when no socket is open. Nothing is kept for later. */
  send(message: ClientMessage): boolean {
    if (this.session?.socket.readyState !== SOCKET_OPEN) return false;
    this.session.socket.send(JSON.stringify(message));
    return true;
  }

  /** One binary frame. Also false while too much waits to be sent. */
  sendRaw(data: ArrayBuffer | ArrayBufferView): boolean {
    const socket = this.session?.socket;
    if (socket?.readyState !== SOCKET_OPEN || socket.bufferedAmount > SEND_BUFFER_LIMIT) return false;
    socket.send(data);
    return true;
  }

  getStatus(): WsStatus {
    return this.status;
  }

  getDiagnostics(): WsDiagnostics {
    const { attempt, lastClose } = this;
    return this.viaDirect ? { attempt, lastClose, direct: true } : { attempt, lastClose };
  }

  // -------------------------------------------------------------- opening

  private open(): void {
    this.reconnectTimer.stop();
    this.dropSession();
    this.setStatus(this.attempt === 0 ? 'connecting' : 'reconnecting');
    // The owner may have closed the client when it heard of the status.
    if (this.closedByUser) return;

    const directBase = this.direct?.current() ?? null;
    this.viaDirect = directBase !== null;
    const session = this.createSession(directBase ?? this.options.url);
    if (session) {
      this.session = session;
      const limit = session.direct ? DIRECT_OPEN_TIMEOUT_MS : OPEN_TIMEOUT_MS;
      this.openTimer.start(limit, () => closeQuietly(session.socket));
    } else if (this.viaDirect) {
      // The penalty sends the next attempt to the canonical address.
      this.direct?.fail();
      this.open();
    } else {
      this.scheduleReconnect();
    }
  }

  /** Null when the address is none or the platform refuses the socket. */
  private createSession(base: string): Session | null {
    const connId = this.page.nextConnId();
    let socket: ClientSocket;
    try {
      socket = this.page.environment.openSocket(endpoint(base, this.options, this.auth, connId));
    } catch {
      return null;
    }
    const session: Session = {
      socket,
      connId,
      base,
      direct: this.viaDirect,
      openedAt: null,
      switching: false,
      lastStateSeq: -1,
      lastSnapshotRequestAt: null,
      lastInboundKind: undefined,
    };
    socket.onopen = () => this.handleOpen(session);
    socket.onmessage = ({ data }) => this.handleFrame(session, data);
    // The close event that follows does the rest.
    socket.onerror = () => closeQuietly(socket);
    socket.onclose = ({ code, reason, wasClean }) =>
      this.handleSocketClosed(session, { code, reason, clean: wasClean });
    return session;
  }

  private handleOpen(session: Session): void {
    if (session !== this.session) return;
    this.page.serverClock.resetServerClockSamples();
    session.openedAt = this.page.environment.uptime();
    this.openTimer.stop();
    this.stableTimer.start(STABLE_RESET_MS, () => this.handleStable(session));
    this.heartbeat.start();
    this.setStatus('open');
    this.closeReports.deliver((prev) => this.heartbeat.send({ prev }));
    this.probes.flush();
  }

  private handleStable(session: Session): void {
    this.attempt = 0;
    if (!session.direct) return;
    this.directFlaps = 0;
    this.direct?.succeed();
  }

  // -------------------------------------------------------------- messages

  private handleFrame(session: Session, data: unknown): void {
    if (session !== this.session) {
      this.noteDrop({ reason: 'stale-socket', ...peekEnvelope(data) });
      return;
    }
    const receivedAt = this.page.environment.now();
    this.heartbeat.noteInbound();

    session.lastInboundKind = undefined;
    let value: unknown;
    try {
      // The server sends no binary frames; an empty text does not parse.
      value = JSON.parse(typeof data === 'string' ? data : '');
    } catch {
      this.noteDrop({ reason: 'parse-error' });
      return;
    }
    const { t } = peekRecordEnvelope(value);
    if (t !== undefined) session.lastInboundKind = cutText(t, LAST_KIND_MAX);

    if (isRecord(value) && t === 'hb' && value.room === this.options.room) {
      this.handleServerHeartbeat(value, receivedAt);
    } else if (this.accepts(session, value)) {
      this.handleMessage(session, value, receivedAt);
    }
  }

  private handleServerHeartbeat({ ts, data }: JsonRecord, receivedAt: number): void {
    if (isFiniteNumber(ts)) this.page.serverClock.recordServerSample(ts, receivedAt);
    this.heartbeat.answer(data);
  }

  /** Valid, and newer than the state already taken from this socket. */
  private accepts(session: Session, value: unknown): value is ServerMessage {
    const { room } = this.options;
    const verdict = explainServerMessage(value, room);
    if (!verdict.ok) {
      this.noteDrop({ reason: 'invalid-message', ...peekRecordEnvelope(value), detail: verdict.reason });
      // Without this patch the mirrored state stays behind.
      if (isRecord(value) && value.room === room && value.t === 'state.patch') this.requestSnapshot(session);
      return false;
    }
    const message = value as ServerMessage;
    if (!isStateSnapshot(message) && !isStatePatch(message)) return true;
    const { t, seq } = message;
    // A number far below the last one is not late: one of the two is wrong, and the server counts on from here.
    if (seq <= session.lastStateSeq && seq >= session.lastStateSeq - LATEST_BY) {
      this.noteDrop({ reason: 'stale-seq', t, seq, detail: `手上已是 seq ${session.lastStateSeq}` });
      return false;
    }
    session.lastStateSeq = seq;
    return true;
  }

  private handleMessage(session: Session, message: ServerMessage, receivedAt: number): void {
    if (isSys(message) && message.data.kind === 'hello') {
      this.heartbeat.learnServerInterval(message.data.heartbeatMs);
      this.choosePath(session, message.data.directWsUrl);
    }
    this.page.serverClock.recordServerSample(message.ts, receivedAt);
    this.guard('onMessage', () => this.options.onMessage?.(message, receivedAt));
    this.guard(message.t, () => dispatchByKind(message, receivedAt, this.options.handlers));
  }

  /** Follows the server's offer of a direct host, or its withdrawal. */
  private choosePath(session: Session, directWsUrl: unknown): void {
    if (!this.direct) return;
    const directIsUsable = this.direct.learn(directWsUrl);
    if (directIsUsable === session.direct || session.switching) return;
    session.switching = true;
    session.switching = closeQuietly(session.socket, 1000, DIRECT_SWITCH_REASON);
  }

  /** The server begins every socket with a whole state, so only a patch that was dropped calls for another. */
  private requestSnapshot(session: Session): void {
    const { environment } = this.page;
    const last = session.lastSnapshotRequestAt;
    if (last !== null && environment.uptime() - last < SNAPSHOT_REQUEST_THROTTLE_MS) return;
    this.snapshotRequestSeq += 1;
    const request: CommandMessage = {
      t: 'cmd',
      v: 1,
      room: this.options.room,
      id: `snapshot-request-${this.snapshotRequestSeq}`,
      ts: environment.now(),
      data: { cmd: 'snapshot.request' },
    };
    if (this.send(request)) session.lastSnapshotRequestAt = environment.uptime();
  }

  private noteDrop(info: DropInfo): void {
    const { reason, t = '?', seq = '?', detail } = info;
    const what = `[ws-client] 丟棄訊息(${reason}) room=${this.options.room} t=${t} seq=${seq}`;
    this.warnings.warn(reason, `${what}${detail ? ` — ${detail}` : ''} (同一原因 10s 內只印一次)`);
    this.guard('onDrop', () => this.options.onDrop?.(info));
  }

  /** A faulty callback of the owner must not stop the stream. */
  private guard(name: string, callback: () => void): void {
    try {
      callback();
    } catch (error) {
      this.warnings.warn(`failed ${name}`, `[ws-client] ${name} failed`, error);
    }
  }

  // -------------------------------------------------------------- closing

  private handleSilence(): void {
    const { session } = this;
    if (!session) return;
    const end = { code: CLOSE_HEARTBEAT_TIMEOUT, reason: CLIENT_HEARTBEAT_TIMEOUT_REASON, clean: false };
    closeQuietly(session.socket, end.code, end.reason);
    // A dead connection may take minutes to report its own close.
    this.handleSocketClosed(session, end);
  }

  private handleSocketClosed(session: Session, end: SocketEnd): void {
    if (session !== this.session) return;
    this.session = null;
    this.stopSocketTimers();

    if (session.switching) {
      this.open();
      this.guard('onPathSwitch', () => this.options.onPathSwitch?.());
    } else if (session.direct && session.openedAt === null) {
      this.direct?.fail();
      this.closeReports.countFailedAttempt();
      this.open();
    } else {
      this.handleLoss(session, end);
    }
  }

  private handleLoss(session: Session, end: SocketEnd): void {
    const { code, reason } = end;
    const { environment } = this.page;
    const at = environment.uptime();
    this.lastClose = { code, reason, at: environment.now() };
    if (session.openedAt === null) {
      this.closeReports.countFailedAttempt();
    } else {
      if (session.direct && at - session.openedAt < STABLE_RESET_MS) this.countDirectFlap();
      this.closeReports.keep({
        ...end,
        at,
        conn: session.connId,
        heartbeat: this.heartbeat.getCounters(),
        buffered: session.socket.bufferedAmount,
        lastKind: session.lastInboundKind,
      });
      this.probes.begin(code, session.connId, session.base);
    }

    if (code !== CLOSE_UNAUTHORIZED) this.scheduleReconnect();
    this.options.onClose?.(code, reason);
    // Unless the owner has already tried again with new credentials.
    if (code === CLOSE_UNAUTHORIZED && !this.session && !this.reconnectTimer.pending)
      this.setStatus('closed');
  }

  private countDirectFlap(): void {
    this.directFlaps += 1;
    if (this.directFlaps < MAX_DIRECT_FLAPS) return;
    this.directFlaps = 0;
    this.direct?.fail();
  }

  private scheduleReconnect(): void {
    const { minDelayMs = 500, maxDelayMs = 10_000 } = this.options;
    const base = Math.min(maxDelayMs, minDelayMs * 2 ** this.attempt);
    this.attempt += 1;
    this.reconnectTimer.start(base * (0.5 + this.page.environment.random()), () => this.open());
    this.setStatus('reconnecting');
  }

  /** Lets go of the current socket; its later events change nothing. */
  private dropSession(): void {
    const { session } = this;
    this.session = null;
    this.stopSocketTimers();
    if (session) closeQuietly(session.socket);
  }

  private stopSocketTimers(): void {
    this.heartbeat.stop();
    this.stableTimer.stop();
    this.openTimer.stop();
  }

  private setStatus(status: WsStatus): void {
    if (status === this.status) return;
    this.status = status;
    this.options.onStatus?.(status);
  }
}

/** False when the platform refuses the close. */
function closeQuietly(socket: ClientSocket, code?: number, reason?: string): boolean {
  try {
    socket.close(code, reason);
    return true;
  } catch {
    return false;
  }
}
