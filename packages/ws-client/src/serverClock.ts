import type { Environment } from './environment';
import { recentEntries } from './recentEntries';

const MAX_SAMPLES = 120;
const SAMPLE_TTL_MS = 600_000;
const WARN_THRESHOLD_MS = 2000;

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

  constructor(private readonly environment: Environment) {}

  /** The server's time now; every deadline that the server sets is compared with it. */
  serverNow(): number {
    return this.environment.now() - this.skewMs;
  }

  recordServerSample(serverTs: number, receivedAt: number): void {
    if (!Number.isFinite(serverTs) || !Number.isFinite(receivedAt)) return;
    this.samples.push({ d: receivedAt - serverTs, at: receivedAt });
    this.samples = recentEntries(this.samples, ({ at }) => at, receivedAt - SAMPLE_TTL_MS, MAX_SAMPLES);
    this.skewMs = Math.min(...this.samples.map(({ d }) => d));
    this.warnOfLargeSkew();
  }

  /** For a new socket. The old estimate holds until its first message, so that no countdown jumps. */
  resetServerClockSamples(): void {
    this.samples = [];
  }

  private warnOfLargeSkew(): void {
    if (this.warned || Math.abs(this.skewMs) <= WARN_THRESHOLD_MS) return;
    this.warned = true;
    this.environment.warn(
      `[serverClock] 後端與本機時鐘相差約 ${Math.round(this.skewMs)}ms,倒數與動畫已自動校正。差距這麼大通常代表這台機器沒有在對時(VM 尤其容易漂)。`,
    );
  }
}
