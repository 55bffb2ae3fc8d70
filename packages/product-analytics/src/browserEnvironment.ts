/*
 * Implements the analytics client's view of its surroundings with the browser's own clock, timers,
 * random source and fetch, so that the client itself touches no global.
 */
import type { AnalyticsEnvironment } from './environment';

/** The globals of a browser page that are used here. */
interface PageGlobals {
  setTimeout(run: () => void, ms: number): unknown;
  clearTimeout(timer: unknown): void;
  crypto: { getRandomValues(bytes: Uint8Array): Uint8Array };
  navigator?: { userAgent?: string };
  location?: { origin?: string };
  fetch(address: string, options: Record<string, unknown>): Promise<{ ok: boolean }>;
  AbortController: new () => { signal: unknown; abort(): void };
}

/**
 * Only the type is asserted here. No property is read while the module loads, so importing it
 * outside a browser doesn't throw.
 */
const page = globalThis as unknown as PageGlobals;

/** The page that this code runs in. Globals are read when they are used, never kept. */
export const browserEnvironment: AnalyticsEnvironment = {
  now: () => Date.now(),
  after(ms, run) {
    const timer = page.setTimeout(run, ms);
    return () => page.clearTimeout(timer);
  },
  randomBytes: (count) => page.crypto.getRandomValues(new Uint8Array(count)),
  userAgent: () => page.navigator?.userAgent,
  pageOrigin: () => page.location?.origin,
  post(address, json, outlivesPage) {
    const controller = new page.AbortController();
    const answered = page.fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: json,
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
      keepalive: outlivesPage,
      signal: controller.signal,
    });
    // A status such as 500 resolves to false, while a network failure or an abort rejects; the
    // client's capture turns both into false.
    return { accepted: answered.then(({ ok }) => ok), cancel: () => controller.abort() };
  },
};
