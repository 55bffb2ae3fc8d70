import {
  type RoomCommand,
  type RoomState,
  WARMUP_TRACKS,
  type WarmupGiftUnit,
  type WarmupTrack,
  type WarmupTrackState,
  warmupPageShape,
  warmupVisibleTracks,
} from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { type RoomReader, roomReader } from '../../commands/editing/roomReader';
import { liveRoom, useLiveState } from '../../commands/targetContext';
import { STR } from '../../locales';

const texts = STR.warmupPanel;

/** What each goal counts. */
export const TRACK_HINTS: Readonly<Record<WarmupTrack, string>> = {
  comment: texts.trackCommentHint,
  like: texts.trackLikeHint,
  gift: texts.trackGiftHint,
  follow: texts.trackFollowHint,
};

const GIFT_UNIT_NAMES: Readonly<Record<WarmupGiftUnit, string>> = {
  senders: texts.giftUnitSuffixSenders,
  pieces: texts.giftUnitSuffixPieces,
  diamonds: texts.giftUnitSuffixDiamonds,
};

/** What stands after a number of the goal. */
export function unitOf(track: WarmupTrack, giftUnit: WarmupGiftUnit): string {
  return {
    comment: texts.targetUnitComment,
    like: texts.targetUnitLike,
    gift: GIFT_UNIT_NAMES[giftUnit] ?? texts.giftUnitSuffixPieces,
    follow: texts.targetUnitFollow,
  }[track];
}

/** A goal with what a room server may leave out. */
function completeTrack(track: WarmupTrackState | undefined) {
  const target = track?.target ?? null;
  const phase = track?.phase ?? 'idle';
  return {
    /** Gifts and follows come into the room only once they have been configured. */
    exists: track !== undefined,
    count: track?.count ?? 0,
    phase,
    /** How a round counts can't be changed while it goes on. */
    isLocked: phase === 'running' || phase === 'paused',
    endsAt: track?.endsAt ?? null,
    target: target !== null && target > 0 ? target : null,
    isReached: track?.reached ?? false,
    isHeld: track?.holdUntilReset ?? false,
    keepsCounting: track?.continueCounting ?? true,
    autoResetSec: track?.autoResetSec ?? 0,
    giftId: track?.giftId ?? null,
    giftName: track?.giftName ?? null,
    icon: track?.icon ?? null,
  };
}

type Track = ReturnType<typeof completeTrack>;

const readerOf = (track: WarmupTrack) =>
  roomReader(({ warmup }: RoomState) => warmup?.[track], completeTrack);

const TRACKS: Readonly<Record<WarmupTrack, RoomReader<Track>>> = {
  comment: readerOf('comment'),
  like: readerOf('like'),
  gift: readerOf('gift'),
  follow: readerOf('follow'),
};

export function useTrack<Field extends keyof Track>(track: WarmupTrack, field: Field): Track[Field] {
  return useLiveState((room) => TRACKS[track](room)[field]);
}

/** The goals that "Start all" starts: those that viewers see, and that do not run yet. */
export function startableTracks(room: RoomState): WarmupTrack[] {
  const visible = warmupVisibleTracks(room.warmup, room.hiddenBlocks);
  return WARMUP_TRACKS.filter((track) => visible.includes(track) && !TRACKS[track](room).isLocked);
}

export type TrackChange = Omit<RoomCommand<'warmup.configure'>, 'cmd' | 'track'>;

export function configure(track: WarmupTrack, change: TrackChange): Promise<boolean> {
  return sendCmdChecked({ cmd: 'warmup.configure', track, ...lookOfNewTrack(track), ...change });
}

/** A goal that comes into the room looks like those that are there. */
function lookOfNewTrack(track: WarmupTrack): TrackChange {
  const { warmup } = liveRoom();
  if (warmup?.[track] || warmupPageShape(warmup) === 'panel') return {};
  const skin = WARMUP_TRACKS.map((other) => warmup?.[other]?.skin).find(Boolean);
  return { shape: 'circle', ...(skin && { skin }) };
}
