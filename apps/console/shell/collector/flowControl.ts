import { COLLECTOR_RAW_MAX_BYTES } from '../../common/collectorLimits';

const WINDOW_MS = 1000;
const MAX_WINDOW_BYTES = 2_097_152;
const MAX_PENDING_FRAMES = 32;
const MAX_PENDING_MS = 2000;

/**
 * Bounds what is on its way from TikTok to the room server. It measures with a clock that never jumps: one that is set
 * back would hold a full window open.
 */
export class FlowControl {
  /** When the frames arrived that still wait for their acknowledgement, the oldest first. */
  private readonly pending: number[] = [];
  /** When the current window began, and what has arrived in it. */
  private window = performance.now();
  private wireBytes = 0;

  /** Counts a message that has arrived; false when it must be dropped. */
  admit(bytes: number): boolean {
    const now = performance.now();
    if (now - this.window >= WINDOW_MS) {
      this.window = now;
      this.wireBytes = 0;
    }
    this.wireBytes += bytes;
    const isWithinLimits =
      bytes <= COLLECTOR_RAW_MAX_BYTES &&
      this.wireBytes <= MAX_WINDOW_BYTES &&
      this.pending.length < MAX_PENDING_FRAMES;
    if (isWithinLimits) this.pending.push(now);
    return isWithinLimits;
  }

  /** One frame has arrived at the room server. */
  release(): void {
    this.pending.shift();
  }

  /** The room server no longer keeps up. */
  isStuck(): boolean {
    const [oldest] = this.pending;
    return oldest !== undefined && performance.now() - oldest >= MAX_PENDING_MS;
  }

  clear(): void {
    this.pending.length = 0;
  }
}
