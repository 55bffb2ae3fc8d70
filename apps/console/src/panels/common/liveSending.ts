import { SingleTimer, steadyClock } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import type { Clock } from '../../store/collaborators';

const LIVE_SEND_MS = 80;

/**
 * Lets the overlay follow a setting that the streamer is still moving: the first change goes out at once, then at most
 * one every 80 ms, and the last one always.
 */
class LiveSending {
  private due: (() => void) | undefined;
  private lastAt = Number.NEGATIVE_INFINITY;
  private readonly timer: SingleTimer;

  constructor(private readonly clock: Clock) {
    this.timer = new SingleTimer(clock);
  }

  /** Whether something is still to be sent. */
  get isWaiting(): boolean {
    return this.due !== undefined;
  }

  /** Sends now or when the 80 ms are over; replaces what is still waiting. */
  offer(send: () => void) {
    this.due = send;
    const wait = this.lastAt + LIVE_SEND_MS - this.clock.now();
    if (wait > 0) this.timer.start(wait, () => this.flush());
    else this.flush();
  }

  /** Sends what is waiting at once. */
  flush() {
    this.timer.stop();
    const { due } = this;
    if (!due) return;
    this.due = undefined;
    this.lastAt = this.clock.now();
    due();
  }
}

export function useLiveSending(): LiveSending {
  const [sending] = useState(() => new LiveSending(steadyClock));
  useEffect(() => () => sending.flush(), [sending]);
  return sending;
}
