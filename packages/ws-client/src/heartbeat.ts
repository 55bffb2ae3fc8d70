import { type HeartbeatMessage, isFiniteNumber, isRecord } from '@kelvo/protocol';
import type { Cancel, Environment } from './environment';

/** Longest time between two looks at the clock. */
const HEARTBEAT_CHECK_MS = 5000;
/** The silence limit as a multiple of the interval that the server announced. */
const ADVERTISED_SILENCE_FACTOR = 2.25;
const MAX_ADVERTISED_HEARTBEAT_MS = 120_000;
/** For the way of an answer; a server answers with its own next heartbeat. */
const ANSWER_TRAVEL_MS = 5000;

export const CLIENT_HEARTBEAT_TIMEOUT_REASON = 'client heartbeat timeout';

export interface HeartbeatOptions {
  heartbeatIntervalMs: number;
  /** Least time without any frame after which a socket counts as dead. */
  silenceTimeoutMs: number;
  /** True when the heartbeat was sent. */
  send(data: HeartbeatMessage['data']): boolean;
  /** Nothing arrived on the current socket for too long. */
  onSilence(): void;
}

export interface HeartbeatCounters {
  /** Heartbeats sent on the current socket. */
  hbSeq: number;
  /** The highest of them that the server has acknowledged. */
  hbAcked: number;
  /** Both times, as `uptime`, begin with the opening of the socket. */
  lastInboundAt: number;
  lastHeartbeatSentAt: number;
}

/**
 * Keeps the current socket alive and notices when it is dead. The silence limit holds only against a server that is
 * known to send heartbeats, since an older one may rightly be silent.
 */
export class Heartbeat {
  private counters: HeartbeatCounters = { hbSeq: 0, hbAcked: 0, lastInboundAt: 0, lastHeartbeatSentAt: 0 };
  private serverSendsHeartbeats = false;
  private effectiveSilenceTimeoutMs: number;
  private serverIntervalMs: number;
  private stopTick: Cancel | null = null;
  /** When `uptime` began, by the computer's clock: another time once that clock was set, or the computer slept. */
  private startedAt = 0;
  private answerDueAt = Number.POSITIVE_INFINITY;

  constructor(
    private readonly environment: Environment,
    private readonly options: HeartbeatOptions,
  ) {
    this.effectiveSilenceTimeoutMs = options.silenceTimeoutMs;
    // Servers that announce none take as long as the client.
    this.serverIntervalMs = options.heartbeatIntervalMs;
  }

  /** For a socket that has just opened. */
  start(): void {
    this.stop();
    const now = this.environment.uptime();
    this.counters = { hbSeq: 0, hbAcked: 0, lastInboundAt: now, lastHeartbeatSentAt: now };
    this.startedAt = this.environment.now() - now;
    this.answerDueAt = Number.POSITIVE_INFINITY;
    const period = Math.min(HEARTBEAT_CHECK_MS, this.options.heartbeatIntervalMs);
    this.stopTick = this.environment.every(period, () => this.tick());
  }

  stop(): void {
    this.stopTick?.();
    this.stopTick = null;
  }

  getCounters(): HeartbeatCounters {
    return { ...this.counters };
  }

  send(extra: Omit<HeartbeatMessage['data'], 'seq'> = {}): boolean {
    const seq = this.counters.hbSeq + 1;
    if (!this.options.send({ ...extra, seq })) return false;
    this.counters.hbSeq = seq;
    this.counters.lastHeartbeatSentAt = this.environment.uptime();
    return true;
  }

  /** Any frame, whatever it holds. */
  noteInbound(): void {
    this.counters.lastInboundAt = this.environment.uptime();
    this.answerDueAt = Number.POSITIVE_INFINITY;
    if (this.stopTick) this.sendWhenOlderThan(this.options.heartbeatIntervalMs);
  }

  /** The server's own heartbeat. */
  answer(data: unknown): void {
    this.serverSendsHeartbeats = true;
    if (isRecord(data) && typeof data.ack === 'number' && data.ack > this.counters.hbAcked) {
      this.counters.hbAcked = data.ack;
    }
    this.sendWhenOlderThan(this.options.heartbeatIntervalMs / 2);
  }

  /** The interval that the server announces when it greets. */
  learnServerInterval(heartbeatMs: unknown): void {
    if (!isFiniteNumber(heartbeatMs) || heartbeatMs <= 0) return;
    const advertised = Math.min(heartbeatMs, MAX_ADVERTISED_HEARTBEAT_MS);
    const limit = Math.ceil(advertised * ADVERTISED_SILENCE_FACTOR);
    this.effectiveSilenceTimeoutMs = Math.max(this.options.silenceTimeoutMs, limit);
    this.serverIntervalMs = advertised;
    this.serverSendsHeartbeats = true;
  }

  private tick(): void {
    const now = this.environment.uptime();
    this.askAfterSleep(now);
    const isSilent = now - this.counters.lastInboundAt >= this.effectiveSilenceTimeoutMs;
    if (this.serverSendsHeartbeats && (isSilent || now >= this.answerDueAt)) this.options.onSilence();
    else this.sendWhenOlderThan(this.options.heartbeatIntervalMs);
  }

  /** The server may have given the line up meanwhile; after a clock was merely set, it answers. */
  private askAfterSleep(now: number): void {
    const startedAt = this.environment.now() - now;
    const leapMs = startedAt - this.startedAt;
    this.startedAt = startedAt;
    if (leapMs < this.effectiveSilenceTimeoutMs || this.counters.hbAcked === 0) return;
    if (this.send()) this.answerDueAt = now + this.serverIntervalMs + ANSWER_TRAVEL_MS;
  }

  private sendWhenOlderThan(ms: number): void {
    if (this.environment.uptime() - this.counters.lastHeartbeatSentAt >= ms) this.send();
  }
}
