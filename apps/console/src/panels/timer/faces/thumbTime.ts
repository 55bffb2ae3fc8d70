import type { TimerItem } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';

const BEAT_MS = 250;

const listeners = new Set<() => void>();
let beat: ReturnType<typeof setInterval> | undefined;

/** One beat for all pictures: what changes of them is drawn in one go. */
function onBeat(listener: () => void): () => void {
  listeners.add(listener);
  beat ??= setInterval(() => {
    for (const each of listeners) each();
  }, BEAT_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(beat);
    beat = undefined;
  };
}

/** Clocks show the computer's time, all others run by the room server's. */
const nowFor = ({ type }: TimerItem) => (type === 'clock' ? Date.now() : serverNow());

/** The timer's time. The picture is drawn again only when `readingAt` gives another text. */
export function useThumbNow(timer: TimerItem, readingAt: (now: number) => string): number {
  const ticks = timer.type === 'clock' || timer.phase === 'running';
  const [, note] = useState('');
  useEffect(() => (ticks ? onBeat(() => note(readingAt(nowFor(timer)))) : undefined));
  return nowFor(timer);
}
