/** What the client needs of the page around it, so that it runs the same under a test's clock. */
export interface AnalyticsEnvironment {
  /** Milliseconds since the epoch. */
  now(): number;
  /** Runs something once, later. The result stops it. */
  after(ms: number, run: () => void): () => void;
  /** From a cryptographic source. */
  randomBytes(count: number): Uint8Array;
  /** May fail; none where there is no browser. */
  userAgent(): string | undefined;
  /** Scheme, host and port of the page. */
  pageOrigin(): string | undefined;
  /**
   * Posts a JSON text without cookies or referrer. One that outlives the page can't be cancelled: the browser carries
   * on with it. The answer is whether the status was one of success; it fails when there was none.
   */
  post(address: string, json: string, outlivesPage: boolean): { accepted: Promise<boolean>; cancel(): void };
}
