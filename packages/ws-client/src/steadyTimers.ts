import type { Cancel } from './environment';

/** A worker, as far as its timers are used here. */
export interface TimerThread {
  postMessage(order: [id: number, ms?: number]): void;
  onmessage: ((event: { data: unknown }) => void) | null;
}

/** What runs in the worker: it gives each id back after its time, unless the id alone comes before. */
export const TIMER_PROGRAM = `
const timers = new Map();
onmessage = ({ data: [id, ms] }) => {
  clearTimeout(timers.get(id));
  timers.delete(id);
  if (ms === undefined) return;
  timers.set(id, setTimeout(() => {
    timers.delete(id);
    postMessage(id);
  }, ms));
};`;

/**
 * Browsers slow the timers of a hidden page, at last to one look a minute, but not those of its workers. Each timer
 * runs in both places, and the first to ring counts: where there is no worker, the page's own does.
 */
export class SteadyTimers {
  private readonly waiting = new Map<number, () => void>();
  private thread: TimerThread | null | undefined;
  private lastId = 0;

  constructor(
    private readonly pageTimer: (ms: number, run: () => void) => Cancel,
    private readonly startThread: () => TimerThread | null,
  ) {}

  after(ms: number, run: () => void): Cancel {
    if (this.thread === undefined) this.thread = this.connect();
    const { thread, waiting } = this;
    this.lastId += 1;
    const id = this.lastId;
    const cancel = () => {
      cancelOwn();
      if (waiting.delete(id)) thread?.postMessage([id]);
    };
    const ring = () => {
      cancel();
      run();
    };
    const cancelOwn = this.pageTimer(ms, ring);
    waiting.set(id, ring);
    thread?.postMessage([id, ms]);
    return cancel;
  }

  every(ms: number, run: () => void): Cancel {
    const next = () => {
      cancel = this.after(ms, next);
      run();
    };
    let cancel = this.after(ms, next);
    return () => cancel();
  }

  private connect(): TimerThread | null {
    const thread = this.startThread();
    if (thread) thread.onmessage = ({ data }) => this.waiting.get(Number(data))?.();
    return thread;
  }
}
