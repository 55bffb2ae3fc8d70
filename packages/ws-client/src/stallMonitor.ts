import type { PrevCloseReport } from '@kelvo/protocol';
import type { Cancel, Environment } from './environment';
import { recentEntries } from './recentEntries';

const STALL_RETENTION_MS = 300_000;
const STALL_TICK_MS = 1000;
const STALL_WINDOW_BEFORE_CLOSE_MS = 120_000;
const MAX_ENTRIES = 512;

/** What lately kept the page from its work. */
export class StallWindow {
  /** `at`: when the stall ended. */
  private gaps: { at: number; ms: number }[] = [];
  private visibilityChanges: number[] = [];

  constructor(private readonly retentionMs = STALL_RETENTION_MS) {}

  noteGap(at: number, ms: number): void {
    if (!Number.isFinite(ms) || ms <= 0) return;
    this.gaps.push({ at, ms: Math.round(ms) });
    this.prune(at);
  }

  noteVisibilityChange(at: number): void {
    this.visibilityChanges.push(at);
    this.prune(at);
  }

  summarize(from: number, to: number): { maxGapMs: number; visibilityChanges: number } {
    const within = (at: number) => at >= from && at <= to;
    return {
      maxGapMs: Math.max(0, ...this.gaps.filter(({ at }) => within(at)).map(({ ms }) => ms)),
      visibilityChanges: this.visibilityChanges.filter(within).length,
    };
  }

  private prune(now: number): void {
    const oldest = now - this.retentionMs;
    this.gaps = recentEntries(this.gaps, ({ at }) => at, oldest, MAX_ENTRIES);
    this.visibilityChanges = recentEntries(this.visibilityChanges, (at) => at, oldest, MAX_ENTRIES);
  }
}

export type StallContext = Pick<PrevCloseReport, 'visibilityNow' | 'maxGapMs' | 'visibilityChanges'>;

/** Watches the UI thread while at least one client is connected. */
export class StallMonitor {
  private readonly window = new StallWindow();
  private users = 0;
  private lastTick = 0;
  private watches: Cancel[] = [];

  constructor(private readonly environment: Environment) {}

  acquire(): void {
    if (!this.environment.visibility) return;
    this.users += 1;
    if (this.users === 1) this.watch(this.environment.visibility);
  }

  release(): void {
    if (this.users === 0) return;
    this.users -= 1;
    if (this.users > 0) return;
    for (const stop of this.watches) stop();
    this.watches = [];
  }

  /** How the page fared from some time before a close until now; empty where the page's visibility is unknown. */
  stallContextNow(closedAt: number, now: number): StallContext {
    const visibilityNow = this.environment.visibility?.state();
    if (visibilityNow === undefined) return {};
    return { visibilityNow, ...this.window.summarize(closedAt - STALL_WINDOW_BEFORE_CLOSE_MS, now) };
  }

  private watch(visibility: NonNullable<Environment['visibility']>): void {
    const { environment, window } = this;
    this.lastTick = environment.uptime();
    const starts: (() => Cancel | null)[] = [
      () => environment.every(STALL_TICK_MS, () => this.tick()),
      () => visibility.onChange(() => window.noteVisibilityChange(environment.uptime())),
      () => environment.observeLongTasks((ms) => window.noteGap(environment.uptime(), ms)),
    ];
    for (const start of starts) {
      try {
        const stop = start();
        if (stop) this.watches.push(stop);
      } catch {
        // A platform without one of them still has the others.
      }
    }
  }

  /** A tick that comes late tells how long the thread was blocked. */
  private tick(): void {
    const now = this.environment.uptime();
    this.window.noteGap(now, now - this.lastTick - STALL_TICK_MS);
    this.lastTick = now;
  }
}
