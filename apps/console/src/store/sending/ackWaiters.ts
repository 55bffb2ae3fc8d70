import type { CmdAck } from '@kelvo/protocol';
import type { Clock } from '../collaborators';

interface Waiter {
  complete: (ack: CmdAck) => void;
  stopTimer: () => void;
}

/** Brings the room server's acks to those who wait for them. Every waiter gets exactly one answer. */
export class CmdAckWaiters {
  private readonly pending = new Map<string, Waiter>();

  constructor(private readonly clock: Pick<Clock, 'after'>) {}

  /** Nobody waits for an answer. */
  get isIdle(): boolean {
    return this.pending.size === 0;
  }

  /** Never fails: without an ack in time the answer is "ack_timeout". */
  wait(id: string, timeoutMs: number): Promise<CmdAck> {
    return new Promise((complete) => {
      const expire = () => this.resolve({ id, ok: false, error: 'ack_timeout' });
      this.pending.set(id, { complete, stopTimer: this.clock.after(timeoutMs, expire) });
    });
  }

  /** False when nobody waits for this ack (any more). */
  resolve(ack: CmdAck): boolean {
    const waiter = this.pending.get(ack.id);
    if (!waiter) return false;
    this.pending.delete(ack.id);
    waiter.stopTimer();
    waiter.complete(ack);
    return true;
  }

  /** For a connection that ended: no ack can come any more. */
  failAll(error: string) {
    for (const id of [...this.pending.keys()]) this.resolve({ id, ok: false, error });
  }
}
