/** Everything that the client needs of the world around it, so that it runs the same under a test's clock. */

export type Cancel = () => void;

/** The little that is used of a WebSocket. */
export interface ClientSocket {
  readonly readyState: number;
  /** Bytes that wait to be sent. */
  readonly bufferedAmount: number;
  onopen: (() => void) | null;
  onmessage: ((event: { data: unknown }) => void) | null;
  onerror: (() => void) | null;
  onclose: ((event: { code: number; reason: string; wasClean: boolean }) => void) | null;
  send(data: string | ArrayBuffer | ArrayBufferView): void;
  close(code?: number, reason?: string): void;
}

/** `readyState` of a socket that sends. */
export const SOCKET_OPEN = 1;

export interface KeyValueStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** Whether the page is seen. */
export interface PageVisibility {
  /** As the platform names it: "visible", "hidden". */
  state(): string | undefined;
  onChange(run: () => void): Cancel;
}

export interface HealthRequest {
  /** Any answer counts, whatever its status. */
  answered: Promise<unknown>;
  abort(): void;
}

export interface Environment {
  /** Milliseconds since the epoch, for instants that are shown, stored or sent. */
  now(): number;
  /** Whole milliseconds by a clock that nobody sets, for spans. It may stand still while the computer sleeps. */
  uptime(): number;
  after(ms: number, run: () => void): Cancel;
  every(ms: number, run: () => void): Cancel;
  /** At least 0, below 1. */
  random(): number;
  /** From a cryptographic source; may throw where there is none. */
  randomBytes(count: number): Uint8Array;
  openSocket(address: string): ClientSocket;
  storage(): KeyValueStorage | null;
  /** Null where there is no page. */
  visibility: PageVisibility | null;
  /** Whether the system reports a network, where it does. */
  online(): boolean | undefined;
  /** Reports how long each long task of the UI thread took; null where the platform cannot. */
  observeLongTasks(note: (ms: number) => void): Cancel | null;
  /** Null where there is no way to ask. */
  requestHealth(address: string): HealthRequest | null;
  warn(text: string, error?: unknown): void;
}
