import type { ClientSocket, Environment, KeyValueStorage, PageVisibility } from './environment';
import { SteadyTimers, TIMER_PROGRAM, type TimerThread } from './steadyTimers';

/** The globals of a browser page, each of which may be missing elsewhere. */
interface PageGlobals {
  setTimeout(run: () => void, ms: number): unknown;
  clearTimeout(timer: unknown): void;
  Worker?: new (address: string) => TimerThread;
  Blob: new (parts: string[], options: { type: string }) => object;
  URL: { createObjectURL(blob: object): string };
  WebSocket: new (address: string) => ClientSocket;
  localStorage?: KeyValueStorage;
  performance: { now(): number };
  crypto: { getRandomValues(bytes: Uint8Array): Uint8Array };
  navigator?: { onLine?: boolean };
  document?: {
    visibilityState?: string;
    addEventListener(type: string, run: () => void): void;
    removeEventListener(type: string, run: () => void): void;
  };
  PerformanceObserver?: {
    supportedEntryTypes?: readonly string[];
    new (
      report: (list: { getEntries(): { duration: number }[] }) => void,
    ): { observe(options: { type: string }): void; disconnect(): void };
  };
  fetch?(address: string, options: Record<string, unknown>): Promise<unknown>;
  AbortController?: new () => { signal: unknown; abort(): void };
  console: { warn(...parts: unknown[]): void };
}

const page = globalThis as unknown as PageGlobals;

const timers = new SteadyTimers((ms, run) => {
  const timer = page.setTimeout(run, ms);
  return () => page.clearTimeout(timer);
}, startTimerThread);

function startTimerThread(): TimerThread | null {
  if (!page.Worker) return null;
  try {
    // The console's page is a file, and a file may not start another one as its worker.
    const address = page.URL.createObjectURL(new page.Blob([TIMER_PROGRAM], { type: 'text/javascript' }));
    return new page.Worker(address);
  } catch {
    return null;
  }
}

/** The page that this code runs in. Globals are read when they are used, never kept. */
export const browserEnvironment: Environment = {
  now: () => Date.now(),
  uptime: () => Math.round(page.performance.now()),
  after: (ms, run) => timers.after(ms, run),
  every: (ms, run) => timers.every(ms, run),
  random: () => Math.random(),
  randomBytes: (count) => page.crypto.getRandomValues(new Uint8Array(count)),
  openSocket: (address) => new page.WebSocket(address),

  storage() {
    try {
      return page.localStorage ?? null;
    } catch {
      // A page may be forbidden to touch its storage.
      return null;
    }
  },

  get visibility(): PageVisibility | null {
    const { document } = page;
    if (!document) return null;
    return {
      state: () => document.visibilityState,
      onChange(run) {
        document.addEventListener('visibilitychange', run);
        return () => document.removeEventListener('visibilitychange', run);
      },
    };
  },

  online: () => page.navigator?.onLine,

  observeLongTasks(note) {
    const { PerformanceObserver } = page;
    if (!PerformanceObserver?.supportedEntryTypes?.includes('longtask')) return null;
    const observer = new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) note(duration);
    });
    observer.observe({ type: 'longtask' });
    return () => observer.disconnect();
  },

  requestHealth(address) {
    if (!page.fetch) return null;
    const controller = page.AbortController && new page.AbortController();
    const answered = page.fetch(address, {
      // The answer is not read, so the server need not allow this page to read it.
      mode: 'no-cors',
      credentials: 'omit',
      cache: 'no-store',
      signal: controller?.signal,
    });
    return { answered, abort: () => controller?.abort() };
  },

  warn: (text, error) => (error === undefined ? page.console.warn(text) : page.console.warn(text, error)),
};
