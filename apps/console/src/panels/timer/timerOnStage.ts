import type { TimerItem } from '@kelvo/protocol';
import { useEffect } from 'react';
import { announceTimerPreviewId } from '../../commands/stageEvents';

/** The stage shows one timer: the one that the streamer is busy with. */
export function useTimerOnStage(id: number | undefined) {
  useEffect(() => announceTimerPreviewId(id ?? null), [id]);
  useEffect(() => () => announceTimerPreviewId(null), []);
}

/** While the show goes on: the one last touched, or else one that runs. */
export function liveTimerOnStage(timers: readonly TimerItem[], touched: number | null): number | undefined {
  const timer =
    timers.find(({ id }) => id === touched) ??
    timers.find(({ phase }) => phase === 'running') ??
    timers.find(({ phase }) => phase === 'paused');
  return timer?.id;
}
