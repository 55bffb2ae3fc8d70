import type { ClientSocket } from '@kelvo/ws-client';

type ServerEvent = 'message' | 'close';

/**
 * A socket whose two ends lie in one test, so that a whole show runs on the test's clock. What one end sends reaches
 * the other in order, after the work under way; on a dead line nothing arrives, not even the end.
 */
export class TestWire {
  isDead = false;

  readonly client: ClientSocket = {
    readyState: 0,
    bufferedAmount: 0,
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    send: (data) => this.carry(() => this.tellServer('message', data, typeof data !== 'string')),
    close: (code = 1005, reason = '') => {
      this.endClient(code, reason);
      this.carry(() => this.endServer());
    },
  };

  private readonly listeners: { type: ServerEvent; listener: (...values: unknown[]) => void }[] = [];

  /** The server's end, as far as a Node server uses it. */
  readonly server = {
    OPEN: 1,
    readyState: 1,
    on: (type: ServerEvent, listener: (...values: never[]) => void) => {
      this.listeners.push({ type, listener: listener as (...values: unknown[]) => void });
    },
    send: (data: string) => this.carry(() => this.client.onmessage?.({ data })),
    close: (code = 1005, reason = '') => {
      this.endServer();
      this.carry(() => this.endClient(code, reason));
    },
  };

  open() {
    this.setClientState(1);
    this.client.onopen?.();
  }

  private carry(arrive: () => void) {
    queueMicrotask(() => {
      if (!this.isDead) arrive();
    });
  }

  private tellServer(type: ServerEvent, ...values: unknown[]) {
    for (const entry of this.listeners) if (entry.type === type) entry.listener(...values);
  }

  private endClient(code: number, reason: string) {
    if (this.client.readyState === 3) return;
    this.setClientState(3);
    queueMicrotask(() => this.client.onclose?.({ code, reason, wasClean: code !== 1006 }));
  }

  private endServer() {
    if (this.server.readyState === 3) return;
    this.server.readyState = 3;
    this.tellServer('close');
  }

  private setClientState(readyState: number) {
    Object.assign(this.client, { readyState });
  }
}
