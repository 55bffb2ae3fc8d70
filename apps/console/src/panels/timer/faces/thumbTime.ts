import { isClock, type TimerItem } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import { onBeat } from '../../../components/blocks/round/beat';

/** Clocks show the computer's time, all others run by the room server's. */
const nowFor = (timer: TimerItem) => (isClock(timer) ? Date.now() : serverNow());

/** The timer's time. The picture is drawn again only when `readingAt` gives another text. */
export function useThumbNow(timer: TimerItem, readingAt: (now: number) => string): number {
  const ticks = isClock(timer) || timer.phase === 'running';
  const [, note] = useState('');
  useEffect(() => (ticks ? onBeat(() => note(readingAt(nowFor(timer)))) : undefined));
  return nowFor(timer);
}
