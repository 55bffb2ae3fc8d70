import type { TimerItem } from '@kelvo/protocol';
import { announceTimerPreviewId } from '../../commands/stageEvents';
import { useAnnouncement } from '../common/announcement';

/** The stage shows one timer: the one that the streamer is busy with. */
export function useTimerOnStage(id: number | undefined) {
  useAnnouncement(announceTimerPreviewId, id ?? null);
}

/** While the show goes on: the one last touched, or else one that runs. */
export function liveTimerOnStage(timers: readonly TimerItem[], touched: number | null): number | undefined {
  const timer =
    timers.find(({ id }) => id === touched) ??
    timers.find(({ phase }) => phase === 'running') ??
    timers.find(({ phase }) => phase === 'paused');
  return timer?.id;
}
