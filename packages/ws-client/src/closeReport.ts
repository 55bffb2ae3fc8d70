import type { PrevCloseReport } from '@kelvo/protocol';
import type { Environment } from './environment';
import type { HeartbeatCounters } from './heartbeat';
import type { StallMonitor } from './stallMonitor';

/** A socket that had opened, as it was when it ended. */
export interface EndedSocket {
  /** As `uptime`. */
  at: number;
  code: number;
  reason: string;
  clean: boolean;
  conn: string;
  heartbeat: HeartbeatCounters;
  buffered: number;
  lastKind: string | undefined;
}

type CloseRecord = Omit<PrevCloseReport, 'agoMs' | 'attempts'>;

/** Keeps how the last opened socket ended until the next one can tell the server. */
export class CloseReports {
  private waiting: { at: number; record: CloseRecord } | null = null;
  private failedAttempts = 0;

  constructor(
    private readonly environment: Environment,
    private readonly stallMonitor: StallMonitor,
  ) {}

  keep(ended: EndedSocket): void {
    this.waiting = { at: ended.at, record: this.describe(ended) };
    this.failedAttempts = 0;
  }

  /** A socket closed without having opened. */
  countFailedAttempt(): void {
    this.failedAttempts += 1;
  }

  /** `send` answers whether the report went out; otherwise it waits for the next opening. */
  deliver(send: (report: PrevCloseReport) => boolean): void {
    if (!this.waiting) return;
    const { at, record } = this.waiting;
    const now = this.environment.uptime();
    const report: PrevCloseReport = {
      ...record,
      agoMs: Math.max(0, now - at),
      attempts: this.failedAttempts,
      ...this.stallMonitor.stallContextNow(at, now),
    };
    if (!send(report)) return;
    this.waiting = null;
    this.failedAttempts = 0;
  }

  /** What is undefined here is left out of the message. */
  private describe({
    at,
    code,
    reason,
    clean,
    conn,
    heartbeat,
    buffered,
    lastKind,
  }: EndedSocket): CloseRecord {
    const { hbSeq, hbAcked, lastInboundAt, lastHeartbeatSentAt } = heartbeat;
    const sentAny = hbSeq > 0;
    return {
      code,
      reason,
      clean,
      silentMs: Math.max(0, at - lastInboundAt),
      visibility: this.environment.visibility?.state(),
      conn,
      hbSent: sentAny ? hbSeq : undefined,
      hbAcked: sentAny ? hbAcked : undefined,
      hbSentAgoMs: sentAny ? Math.max(0, at - lastHeartbeatSentAt) : undefined,
      buffered,
      lastKind,
      online: this.environment.online(),
    };
  }
}
