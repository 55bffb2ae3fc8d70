import { type VipEntranceEffect, vipEntrancePlayableVideo } from '@kelvo/protocol';
import { create } from 'zustand';
import { STR } from '../../locales/first';
import { toast } from '../toasts';
import { PAGE_DEPENDENCIES, syncEntranceVideos, useEntranceVideos, vipFansOf } from './entranceVideos';

/** Tells the streamer that a VIP fan came in, and plays the fan's entrance video. */

const VIP_ENTRANCE_PROMPT_MS = 20_000;

/** By handle, why a fan's video did not play when it last should have; for the log of who came in. */
export const useMissedEntrances = create<Readonly<Record<string, string | undefined>>>(() => ({}));

const noteMissed = (handle: string, reason?: string) => useMissedEntrances.setState({ [handle]: reason });

export function vipEntranceName({
  handle,
  displayName,
  nickname,
}: {
  handle: string;
  displayName?: string | null | undefined;
  nickname?: string | null | undefined;
}): string {
  return displayName || nickname || `@${handle}`;
}

/** Plays a fan's video in the overlay, with a fresh address where the room's one runs out. */
export async function playVipEntranceVideo(
  handle: string,
  dependencies = PAGE_DEPENDENCIES,
): Promise<'played' | 'no_video' | 'failed'> {
  const { state, sendCmdAwaitAck } = dependencies.console();
  const video = vipFansOf(state).find((fan) => fan.handle === handle)?.video;
  if (!video) return 'no_video';
  if (!vipEntrancePlayableVideo(video, dependencies.now())) {
    const synced = await syncEntranceVideos(dependencies);
    if ('error' in synced) return 'failed';
    const listed = useEntranceVideos.getState().videos.find(({ id }) => id === video.id);
    if (!vipEntrancePlayableVideo(listed, dependencies.now())) return 'no_video';
  }
  const { ok } = await sendCmdAwaitAck({ cmd: 'vipEntrance.play', handle });
  return ok ? 'played' : 'failed';
}

/** Plays it and tells the streamer when it did not play. */
export async function playVipEntranceFromConsole(handle: string, dependencies = PAGE_DEPENDENCIES) {
  const result = await playVipEntranceVideo(handle, dependencies);
  const { playNoVideo, playFailed } = STR.vipEntrance;
  noteMissed(handle, { played: undefined, no_video: playNoVideo, failed: playFailed }[result]);
  if (result === 'no_video') toast(playNoVideo);
  if (result === 'failed') toast(playFailed, { tone: 'error' });
}

/** The notice that a fan from the list has come in. */
export function showVipEntrancePrompt(effect: VipEntranceEffect, dependencies = PAGE_DEPENDENCIES) {
  const { handle, note, avatarUrl, hasVideo } = effect;
  const { state } = dependencies.console();
  const fan = vipFansOf(state).find((listed) => listed.handle === handle);
  const canPlay = Boolean(fan?.video) || hasVideo === true;
  const isAuto = state.vipEntrance?.mode === 'auto';
  const playsByItself = hasVideo === true && isAuto;
  const { entered, promptPlay, promptNoVideo, promptAutoPlaying, playExpired } = STR.vipEntrance;
  noteMissed(handle, isAuto && canPlay && !playsByItself ? playExpired : undefined);
  const status = canPlay ? playsByItself && promptAutoPlaying : promptNoVideo;
  toast(entered(vipEntranceName(effect)), {
    tone: 'success',
    durationMs: VIP_ENTRANCE_PROMPT_MS,
    avatarUrl,
    detail: [`@${handle}`, note, status].filter(Boolean).join(' · '),
    ...(canPlay && {
      action: { label: promptPlay, onClick: () => void playVipEntranceFromConsole(handle, dependencies) },
    }),
  });
}
