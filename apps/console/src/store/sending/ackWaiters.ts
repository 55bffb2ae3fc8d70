import type { CmdAck } from '@kelvo/protocol';
import type { Clock } from '../collaborators';

/** So long after the time-out a line that stands still has been closed. */
const LATEST_ANSWER_MS = 60_000;

interface Waiter {
  complete: (ack: CmdAck) => void;
  stopTimer: () => void;
  isLate: boolean;
}

export interface Answer {
  /** "ack_timeout" when none has come in time. */
  inTime: Promise<CmdAck>;
  /** The same, or the one that comes later: the line may only have stood still for a while. */
  final: Promise<CmdAck>;
}

/** Brings the room server's acks to those who wait for them. Every waiter gets exactly one answer. */
export class CmdAckWaiters {
  private readonly pending = new Map<string, Waiter>();

  constructor(private readonly clock: Pick<Clock, 'after'>) {}

  /** Nobody waits for an answer that is to come soon. */
  get isIdle(): boolean {
    return [...this.pending.values()].every(({ isLate }) => isLate);
  }

  /** Never fails. */
  wait(id: string, timeoutMs: number): Answer {
    const final = new Promise<CmdAck>((complete) => {
      const stopTimer = this.clock.after(timeoutMs + LATEST_ANSWER_MS, () => this.resolve(timeoutOf(id)));
      this.pending.set(id, { complete, stopTimer, isLate: false });
    });
    const inTime = new Promise<CmdAck>((resolve) => {
      const stopTimer = this.clock.after(timeoutMs, () => {
        const waiter = this.pending.get(id);
        if (waiter) waiter.isLate = true;
        resolve(timeoutOf(id));
      });
      void final.then((ack) => {
        stopTimer();
        resolve(ack);
      });
    });
    return { inTime, final };
  }

  /** An answer of the room server. */
  answer(ack: CmdAck) {
    if (!this.pending.has(ack.id)) return;
    for (const [id, { isLate }] of this.pending) {
      if (id === ack.id) break;
      // The line moves again, and this one has got lost.
      if (isLate) this.resolve(timeoutOf(id));
    }
    this.resolve(ack);
  }

  resolve(ack: CmdAck) {
    const waiter = this.pending.get(ack.id);
    if (!waiter) return;
    this.pending.delete(ack.id);
    waiter.stopTimer();
    waiter.complete(ack);
  }

  /** For a connection that ended: no ack can come any more. */
  failAll(error: string) {
    for (const id of [...this.pending.keys()]) this.resolve({ id, ok: false, error });
  }
}

const timeoutOf = (id: string): CmdAck => ({ id, ok: false, error: 'ack_timeout' });
