import type { Environment } from './environment';
import { recentEntries } from './recentEntries';

const MAX_SAMPLES = 120;
const SAMPLE_TTL_MS = 600_000;
const WARN_THRESHOLD_MS = 2000;
/** Less is the coarseness of the clocks. */
const LEAST_LEAP_MS = 20;
/** No computer sleeps for less. */
const LEAST_SLEEP_MS = 1000;
/** What comes sooner after a sleep may have been sent before it. */
const BACKLOG_MS = 2000;

interface ClockSample {
  /** How much later the console's clock was at arrival than the server's at sending. */
  d: number;
  at: number;
}

/**
 * Estimates the room server's clock from the times of its messages. The least difference is the nearest to the truth,
 * since every message took some time on its way.
 */
export class ServerClock {
  private samples: ClockSample[] = [];
  private skewMs = 0;
  private warned = false;
  /** Until the server has told its time, the computer's clock is the best guess, however often it is set. */
  private isEstimated = false;
  /** When `uptime` began, by the computer's clock: another time once that clock was set, or the computer slept. */
  private startedAt: number;
  /** When that changed by much, as `uptime`; null once messages have come since. */
  private leaptAt: number | null = null;

  constructor(private readonly environment: Environment) {
    this.startedAt = environment.now() - environment.uptime();
  }

  /** The server's time now; every deadline that the server sets is compared with it. */
  serverNow(): number {
    this.watchOwnClock();
    return this.environment.now() - this.skewMs;
  }

  recordServerSample(serverTs: number, receivedAt: number): void {
    if (!Number.isFinite(serverTs) || !Number.isFinite(receivedAt)) return;
    this.watchOwnClock();
    if (this.leaptAt !== null && this.environment.uptime() - this.leaptAt >= BACKLOG_MS) {
      this.leaptAt = null;
      this.samples = [];
    }
    this.isEstimated = true;
    this.samples.push({ d: receivedAt - serverTs, at: receivedAt });
    this.samples = recentEntries(this.samples, ({ at }) => at, receivedAt - SAMPLE_TTL_MS, MAX_SAMPLES);
    this.skewMs = this.samples.reduce((least, { d }) => Math.min(least, d), Number.POSITIVE_INFINITY);
    this.warnOfLargeSkew();
  }

  /** For a new socket. The old estimate holds until its first message, so that no countdown jumps. */
  resetServerClockSamples(): void {
    this.samples = [];
  }

  /**
   * The computer's clock drifts, and is set; what is known of the server's clock moves along. After a long leap only
   * the next messages can tell: when the computer slept, the samples are still right.
   */
  private watchOwnClock(): void {
    const uptime = this.environment.uptime();
    const startedAt = this.environment.now() - uptime;
    const leapMs = startedAt - this.startedAt;
    if (Math.abs(leapMs) < LEAST_LEAP_MS) return;
    this.startedAt = startedAt;
    if (!this.isEstimated) return;
    if (Math.abs(leapMs) < LEAST_SLEEP_MS) {
      this.skewMs += leapMs;
      this.samples = this.samples.map(({ d, at }) => ({ d: d + leapMs, at }));
    } else {
      this.leaptAt = uptime;
    }
  }

  private warnOfLargeSkew(): void {
    if (this.warned || Math.abs(this.skewMs) <= WARN_THRESHOLD_MS) return;
    this.warned = true;
    this.environment.warn(
      `[serverClock] 後端與本機時鐘相差約 ${Math.round(this.skewMs)}ms,倒數與動畫已自動校正。差距這麼大通常代表這台機器沒有在對時(VM 尤其容易漂)。`,
    );
  }
}
