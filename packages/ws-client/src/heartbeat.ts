import { type HeartbeatMessage, isFiniteNumber, isRecord } from '@kelvo/protocol';
import type { Cancel, Environment } from './environment';

/** Longest time between two looks at the clock. */
const HEARTBEAT_CHECK_MS = 5000;
/** The silence limit as a multiple of the interval that the server announced. */
const ADVERTISED_SILENCE_FACTOR = 2.25;
const MAX_ADVERTISED_HEARTBEAT_MS = 120_000;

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
  /** Both times begin with the opening of the socket. */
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
  private stopTick: Cancel | null = null;

  constructor(
    private readonly environment: Environment,
    private readonly options: HeartbeatOptions,
  ) {
    this.effectiveSilenceTimeoutMs = options.silenceTimeoutMs;
  }

  /** For a socket that has just opened. */
  start(): void {
    this.stop();
    const now = this.environment.now();
    this.counters = { hbSeq: 0, hbAcked: 0, lastInboundAt: now, lastHeartbeatSentAt: now };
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
    this.counters.lastHeartbeatSentAt = this.environment.now();
    return true;
  }

  /** Any frame, whatever it holds. */
  noteInbound(receivedAt: number): void {
    this.counters.lastInboundAt = receivedAt;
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
    this.serverSendsHeartbeats = true;
  }

  private tick(): void {
    const silentMs = this.environment.now() - this.counters.lastInboundAt;
    if (this.serverSendsHeartbeats && silentMs >= this.effectiveSilenceTimeoutMs) this.options.onSilence();
    else this.sendWhenOlderThan(this.options.heartbeatIntervalMs);
  }

  private sendWhenOlderThan(ms: number): void {
    if (this.environment.now() - this.counters.lastHeartbeatSentAt >= ms) this.send();
  }
}
