import { type ClientOptions, WebSocket } from 'ws';
import type {
  CollectorAck,
  CollectorAssignment,
  CollectorEvent,
  CollectorFailureStage,
} from '../../common/records';
import { validAssignment } from './assignment';
import type { Collector } from './collectorRegistry';
import { type CollectorDiagnostic, type FailureReason, FailureReports } from './failureReports';
import { FlowControl } from './flowControl';
import { pushHostOf, pushStreamOptions, webcastUrl } from './pushStream';
import { liveRoomOf, readLiveRoom } from './tiktokRoom';
import { type HttpClient, lookUpRoom, openSession } from './tiktokSite';

const REQUEST_TIMEOUT_MS = 10_000;
const HEARTBEAT_INTERVAL_MS = 10_000;
const QUEUE_CHECK_INTERVAL_MS = 100;
const ROOM_CHECK_INTERVAL_MS = 30_000;
/** Below the interval, so that no check falls out. */
const ROOM_CHECK_TIMEOUT_MS = 10_000;
const MAX_UPSTREAM_FRAMES = 100;
const MAX_UPSTREAM_LENGTH = 8192;

export interface NativeCollectorOptions {
  /** Whether this build may collect. */
  allowed: boolean;
  diagnostic?: (diagnostic: CollectorDiagnostic) => void;
  fetch?: HttpClient;
  socket?: (url: string, options: ClientOptions) => WebSocket;
}

/** What the first phase of a collection finds out for the second. */
interface CollectorBootstrap {
  lease: string;
  roomId: string;
  cookie: string;
  /** TikTok's push stream is served from several places. */
  host: string;
}

/**
 * Collects one TikTok LIVE room on the room server's order, as long as the order is renewed. It moves frames between
 * TikTok and the room server without understanding them.
 */
export class NativeCollector implements Collector {
  private assignment: CollectorAssignment | null = null;
  private socket: WebSocket | null = null;
  private bootstrap: CollectorBootstrap | null = null;
  private expiryTimer: NodeJS.Timeout | undefined;
  private heartbeatTimer: NodeJS.Timeout | undefined;
  private roomCheckTimer: NodeJS.Timeout | undefined;
  private queueTimer: NodeJS.Timeout | undefined;
  private roomCheck: AbortController | null = null;
  /** Raised by every stop: what began before it has no effect any more. */
  private generation = 0;
  private readonly flow = new FlowControl();
  private readonly reports: FailureReports;
  private readonly http: HttpClient;

  constructor(
    private readonly emit: (event: CollectorEvent) => void,
    private readonly options: NativeCollectorOptions,
  ) {
    this.reports = new FailureReports(options.diagnostic);
    this.http = options.fetch ?? fetch;
  }

  /**
   * Follows an order. One that is refused changes nothing; the current one again, with a later end, only prolongs it.
   * Whatever goes wrong afterwards is told as an event.
   */
  async start(value: CollectorAssignment): Promise<void> {
    if (!this.options.allowed || !validAssignment(value)) throw new Error('collector_disabled_or_invalid');
    const { epoch, lease, expiresAt, phase } = value;
    if (epoch !== this.assignment?.epoch || lease !== this.assignment.lease) this.stop();
    const isRenewal = phase === this.assignment?.phase;
    const { generation } = this;
    this.assignment = value;
    clearTimeout(this.expiryTimer);
    this.expiryTimer = setTimeout(() => this.fail(generation, 'lease'), expiresAt - Date.now());
    if (isRenewal) return;
    if (phase === 'bootstrap') await this.prepare(value);
    else this.collect(value);
  }

  /** One forwarded frame has arrived, and the room server may have something to say to TikTok. */
  acknowledge(reply: CollectorAck): void {
    const { assignment, generation } = this;
    if (!assignment || reply.epoch !== assignment.epoch) return;
    this.flow.release();
    const problem = this.followReply(reply);
    if (problem) this.fail(generation, 'forwarding', problem);
  }

  stop(): void {
    this.generation += 1;
    clearTimeout(this.expiryTimer);
    clearInterval(this.queueTimer);
    this.queueTimer = undefined;
    this.closeStream();
    this.assignment = null;
    this.bootstrap = null;
    this.flow.clear();
  }

  /** Gives the reason when the reply ends the collection. */
  private followReply({ ok, upstream = [] }: CollectorAck): FailureReason | undefined {
    if (!Array.isArray(upstream) || upstream.length > MAX_UPSTREAM_FRAMES) return 'upstream_ack_invalid';
    if (!ok) return 'ack_rejected';
    for (const frame of upstream) {
      if (!isUpstreamFrame(frame)) return 'upstream_ack_invalid';
      this.sendToTikTok(frame);
    }
    return undefined;
  }

  /** First phase: an anonymous session, and the room in which the account is live. */
  private async prepare(assignment: CollectorAssignment): Promise<void> {
    const { generation } = this;
    const { uniqueId, lease } = assignment;
    let stage: CollectorFailureStage = 'session';
    try {
      const cookie = await openSession(this.http, AbortSignal.timeout(REQUEST_TIMEOUT_MS));
      if (generation !== this.generation) return;
      stage = 'room_lookup';
      const signal = AbortSignal.timeout(REQUEST_TIMEOUT_MS);
      const bootstrap = await lookUpRoom(this.http, uniqueId, cookie, signal);
      if (generation !== this.generation) return;
      const room = readLiveRoom(bootstrap, uniqueId);
      if (!room) throw new Error('the account is not live');
      this.bootstrap = { lease, roomId: room.roomId, cookie, host: pushHostOf(room.region) };
      this.emit({ kind: 'ready', ...idOf(assignment), bootstrap });
    } catch {
      this.fail(generation, stage);
    }
  }

  /** Second phase: the push stream. */
  private collect(assignment: CollectorAssignment): void {
    const { generation, bootstrap } = this;
    const { socket: openSocket = (url, options) => new WebSocket(url, options) } = this.options;
    const fail = () => this.fail(generation, 'socket');
    try {
      if (bootstrap?.lease !== assignment.lease || bootstrap.roomId !== assignment.roomId) {
        throw new Error('no session for this room');
      }
      // An earlier stream of the same order may still be open.
      this.closeStream();
      const socket = openSocket(
        webcastUrl(bootstrap.roomId, bootstrap.host),
        pushStreamOptions(bootstrap.cookie),
      );
      this.socket = socket;
      socket.on('open', () => this.enter(assignment, bootstrap.cookie));
      socket.on('message', (message, isBinary) => {
        if (isBinary) this.forward(assignment, message as Buffer);
      });
      socket.on('error', fail);
      socket.on('close', fail);
    } catch {
      fail();
    }
  }

  private enter(assignment: CollectorAssignment, cookie: string): void {
    const { enterFrame = '', heartbeatFrame = '' } = assignment;
    this.sendToTikTok(enterFrame);
    this.emit({ kind: 'connected', ...idOf(assignment) });
    this.heartbeatTimer = setInterval(() => {
      if (this.sendToTikTok(heartbeatFrame)) this.emit({ kind: 'heartbeat', ...idOf(assignment) });
    }, HEARTBEAT_INTERVAL_MS);
    this.roomCheckTimer = setInterval(() => this.checkRoom(assignment, cookie), ROOM_CHECK_INTERVAL_MS);
  }

  private forward(assignment: CollectorAssignment, message: Buffer): void {
    const { generation } = this;
    if (!this.flow.admit(message.byteLength)) {
      this.emit({ kind: 'gap', ...idOf(assignment), dropped: 1 });
      return;
    }
    this.queueTimer ??= setInterval(() => {
      if (this.flow.isStuck()) this.fail(generation, 'forwarding', 'queue_timeout');
    }, QUEUE_CHECK_INTERVAL_MS);
    // A copy: the message is a view of the socket's much larger buffer, which would travel with it.
    this.emit({ kind: 'frame', ...idOf(assignment), bytes: new Uint8Array(message) });
  }

  /** Sends one of the room server's frames. False while the push stream is not open. */
  private sendToTikTok(frame: string): boolean {
    const { socket, generation } = this;
    if (socket?.readyState !== WebSocket.OPEN) return false;
    socket.send(Buffer.from(frame, 'base64'), (error) => {
      if (error) this.fail(generation, 'socket');
    });
    return true;
  }

  /** Looks whether the account went live in another room. A check that fails says nothing; the stream goes on. */
  private async checkRoom(assignment: CollectorAssignment, cookie: string): Promise<void> {
    const { uniqueId, roomId } = assignment;
    if (this.roomCheck || this.assignment?.supportsRoomChanged !== true) return;
    const check = new AbortController();
    this.roomCheck = check;
    const timeout = setTimeout(() => check.abort(), ROOM_CHECK_TIMEOUT_MS);
    try {
      const bootstrap = await lookUpRoom(this.http, uniqueId, cookie, check.signal);
      if (check.signal.aborted || this.assignment?.supportsRoomChanged !== true) return;
      const liveRoom = liveRoomOf(bootstrap, uniqueId);
      if (liveRoom && liveRoom !== roomId) this.emit({ kind: 'roomChanged', ...idOf(assignment), bootstrap });
    } catch {
      // The next check may succeed.
    } finally {
      clearTimeout(timeout);
      if (this.roomCheck === check) this.roomCheck = null;
    }
  }

  private fail(generation: number, failureStage: CollectorFailureStage, reason?: FailureReason): void {
    const { assignment } = this;
    if (generation !== this.generation || !assignment) return;
    this.reports.report(failureStage, reason);
    this.stop();
    this.emit({ kind: 'failed', ...idOf(assignment), failureStage });
  }

  private closeStream(): void {
    clearInterval(this.heartbeatTimer);
    clearInterval(this.roomCheckTimer);
    this.roomCheck?.abort();
    this.roomCheck = null;
    const { socket } = this;
    this.socket = null;
    socket?.removeAllListeners();
    // A socket that is cut off while it opens reports an error.
    socket?.on('error', () => {});
    socket?.terminate();
  }
}

/** What tells the room server to which order an event belongs. */
function idOf({ epoch, lease }: CollectorAssignment) {
  return { epoch, lease };
}

function isUpstreamFrame(value: unknown): value is string {
  return (
    typeof value === 'string' && value.length <= MAX_UPSTREAM_LENGTH && /^[A-Za-z0-9+/]*={0,2}$/.test(value)
  );
}
