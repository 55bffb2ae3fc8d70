/*
 * Plays the world around the client in memory, so that a test decides when things happen. `after`
 * and `every` put timers into one set, and three methods move the clock over them: `advance` runs
 * them in due order, `block` makes one late pass, `leap` runs none. Sockets and health requests
 * are recorded when they are asked for, and the test then settles them by hand.
 */
import type { ServerMessage } from '@kelvo/protocol';
import type { Cancel, ClientSocket, Environment, KeyValueStorage } from './environment';

/** For tests: a socket whose other end is the test. Closing it reports nothing until the test says `end`. */
export class FakeSocket implements ClientSocket {
  readyState = 0;
  bufferedAmount = 0;
  onopen: ClientSocket['onopen'] = null;
  onmessage: ClientSocket['onmessage'] = null;
  onerror: ClientSocket['onerror'] = null;
  onclose: ClientSocket['onclose'] = null;
  readonly sent: unknown[] = [];
  /** Arguments of each `close`. */
  readonly closes: [code?: number, reason?: string][] = [];

  constructor(readonly address: string) {}

  send(data: unknown): void {
    // Text is kept parsed, so that tests compare objects; text that is not JSON throws here.
    // Binary data stays as it came.
    this.sent.push(typeof data === 'string' ? JSON.parse(data) : data);
  }

  close(code?: number, reason?: string): void {
    this.readyState = 2;
    // A bare `close()` is recorded as [], which keeps it apart from a call with a code.
    this.closes.push(code === undefined ? [] : [code, reason]);
  }

  open(): this {
    this.readyState = 1;
    this.onopen?.();
    return this;
  }

  receive(message: unknown): void {
    this.onmessage?.({ data: JSON.stringify(message) });
  }

  end(code = 1006, reason = '', wasClean = false): void {
    this.readyState = 3;
    this.onclose?.({ code, reason, wasClean });
  }
}

interface FakeTimer {
  at: number;
  every: number | null;
  run(): void;
}

/** For tests: a page whose clock, network and visibility the test moves. */
export class FakePage implements Environment {
  time = 1_000_000_000_000;
  randomValue = 0.5;
  isOnline: boolean | undefined = true;
  visibilityState = 'visible';
  /** Addresses for which no socket can be made. */
  refuses = (_address: string): boolean => false;
  readonly sockets: FakeSocket[] = [];
  readonly stored = new Map<string, string>();
  readonly warnings: string[] = [];
  readonly healthRequests: { address: string; answer(): void; fail(): void; aborted: boolean }[] = [];
  /**
   * Sum of all leaps. `uptime` subtracts it, so a leap moves `now` alone.
   */
  private leaptMs = 0;
  private readonly timers = new Set<FakeTimer>();
  private readonly visibilityListeners = new Set<() => void>();
  private readonly longTaskListeners = new Set<(ms: number) => void>();

  /** The newest socket. */
  get socket(): FakeSocket {
    const socket = this.sockets.at(-1);
    if (!socket) throw new Error('no socket was opened');
    return socket;
  }

  /** Timers, listeners and observers that somebody still holds. */
  get held(): number {
    return this.timers.size + this.visibilityListeners.size + this.longTaskListeners.size;
  }

  advance(ms: number): void {
    const end = this.time + ms;
    for (;;) {
      // Looked up anew each turn, because a callback may add or cancel timers. With a tick every
      // 5000 ms, `advance(20_000)` runs it four times, the last exactly at the end.
      const next = [...this.timers].filter(({ at }) => at <= end).sort((a, b) => a.at - b.at)[0];
      if (!next) break;
      // Set before the callback runs, so that it reads its own due time and not the end of the
      // span.
      this.time = next.at;
      if (next.every === null) this.timers.delete(next);
      else next.at += next.every;
      next.run();
    }
    this.time = end;
  }

  /** The UI thread does nothing for a while; one late tick of each timer follows. */
  block(ms: number): void {
    this.time += ms;
    for (const timer of [...this.timers]) {
      if (timer.at > this.time) continue;
      // Counted from the late moment, so missed ticks are not made up: a 1000 ms tick blocked for
      // 7000 ms runs once and is next due 1000 ms later.
      if (timer.every !== null) timer.at = this.time + timer.every;
      else this.timers.delete(timer);
      timer.run();
    }
  }

  /** The clock is set, or the computer sleeps: no other time passes. */
  leap(ms: number): void {
    this.time += ms;
    this.leaptMs += ms;
    // Keeps the time left: a timer due in 3 s is still due in 3 s after a leap of an hour.
    for (const timer of this.timers) timer.at += ms;
  }

  /** Lets promises run on that were settled. */
  async settle(): Promise<void> {
    for (let turn = 0; turn < 10; turn++) await Promise.resolve();
  }

  setVisibility(state: string): void {
    this.visibilityState = state;
    for (const run of this.visibilityListeners) run();
  }

  now = () => this.time;
  uptime = () => this.time - this.leaptMs;
  after = (ms: number, run: () => void) => this.hold(this.timers, { at: this.time + ms, every: null, run });
  every = (ms: number, run: () => void) => this.hold(this.timers, { at: this.time + ms, every: ms, run });
  random = () => this.randomValue;
  /**
   * Predictable: five bytes are 10 to 14, which makes the page id "0a0b0c0d0e".
   */
  randomBytes = (count: number) => Uint8Array.from({ length: count }, (_, index) => index + 10);

  openSocket(address: string): FakeSocket {
    if (this.refuses(address)) throw new Error('refused');
    const socket = new FakeSocket(address);
    this.sockets.push(socket);
    return socket;
  }

  storage = (): KeyValueStorage => ({
    getItem: (key) => this.stored.get(key) ?? null,
    setItem: (key, value) => this.stored.set(key, value),
    removeItem: (key) => this.stored.delete(key),
  });

  visibility = {
    state: () => this.visibilityState,
    onChange: (run: () => void) => this.hold(this.visibilityListeners, run),
  };

  online = () => this.isOnline;
  observeLongTasks = (note: (ms: number) => void) => this.hold(this.longTaskListeners, note);

  requestHealth(address: string) {
    const request = { address, answer: () => {}, fail: () => {}, aborted: false };
    // The promise runs this function at once, so both placeholders are replaced before the request
    // is recorded.
    const answered = new Promise<void>((resolve, reject) => {
      request.answer = resolve;
      request.fail = () => reject(new Error('unreachable'));
    });
    this.healthRequests.push(request);
    return {
      answered,
      abort() {
        request.aborted = true;
        request.fail();
      },
    };
  }

  warn = (text: string) => this.warnings.push(text);

  private hold<T>(held: Set<T>, item: T): Cancel {
    // A set holds a function once even if it is registered twice; timers are fresh objects and
    // stay distinct.
    held.add(item);
    return () => held.delete(item);
  }
}

/** A message of the room "room-1"; `seq` only where the kind has one. */
export function serverMessage(t: ServerMessage['t'], data: unknown, seq?: number): unknown {
  // An undefined `seq` disappears when `receive` turns the message into JSON.
  return { t, room: 'room-1', ts: 1_000_000_000_000, seq, data };
}
