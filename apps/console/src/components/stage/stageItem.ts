import {
  AUDIENCE_BADGE_METRICS,
  type AudienceBadgeMetric,
  type ProfileBorderSlot,
  type RankRange,
  type RoomState,
  type TimerItem,
  type WarmupTrack,
  warmupLinkTracks,
} from '@kelvo/protocol';
import { suggestedSizeFor, warmupTrackSourceSize } from '../../catalogue/suggestedSizes';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import { STR } from '../../locales/first';
import {
  audienceBadgeCombinedLink,
  audienceBadgeLink,
  mutedEntrancePreviewSrc,
  profileBorderSlotLink,
  rankRangeLink,
  timerLink,
  warmupTrackLink,
} from '../../services/overlay/links';
import { shownProfileBorderSlot } from '../../store/tools/profileBorderPreview';

/** Some widgets have several links, one for each of their items. The stage shows one item at a time. */
export type StageItem =
  | { kind: 'timer'; timer: TimerItem | undefined; timers: readonly TimerItem[] }
  | { kind: 'track'; track: WarmupTrack; tracks: readonly WarmupTrack[] }
  | { kind: 'metric'; metric: AudienceBadgeMetric }
  | { kind: 'allMetrics' }
  | { kind: 'border'; slot: string | undefined; slots: readonly ProfileBorderSlot[] }
  | { kind: 'board'; index: 0 | 1; range: RankRange };

/** What the streamer has chosen, on the stage or in a panel. It can be gone from the room by now. */
interface ItemChoice {
  track: WarmupTrack | null;
  metric: AudienceBadgeMetric | null;
  timerId: number | null;
  slot: string | null;
  board: { index: 0 | 1; range: RankRange } | undefined;
}

export function stageItemOf(widget: WidgetId, room: RoomState, choice: ItemChoice): StageItem | undefined {
  if (choice.board) return { kind: 'board', ...choice.board };
  if (widget === 'timer') {
    const timers = room.timer?.items ?? [];
    return { kind: 'timer', timers, timer: timers.find(({ id }) => id === choice.timerId) ?? timers[0] };
  }
  if (widget === 'warmup') {
    const tracks = separateWarmupTracks(room);
    const track = tracks.find((each) => each === choice.track) ?? tracks[0];
    return track && { kind: 'track', track, tracks };
  }
  if (widget === 'audienceBadge') {
    if (room.audienceBadge?.grouping === 'combined') return { kind: 'allMetrics' };
    return { kind: 'metric', metric: choice.metric ?? AUDIENCE_BADGE_METRICS[0] };
  }
  if (widget === 'profileBorder') {
    const slots = room.profileBorder?.slots ?? [];
    const ids = slots.map(({ id }) => id);
    return { kind: 'border', slots, slot: shownProfileBorderSlot(ids, choice.slot) };
  }
  return undefined;
}

/** The goals that have a link each; none while all are on one board. */
export function separateWarmupTracks({ warmup, hiddenBlocks }: RoomState): WarmupTrack[] {
  return warmupLinkTracks(warmup, hiddenBlocks).filter((track) => track !== null);
}

/** The link to hand out; nothing where there is no item to show. */
export function copyTarget(link: string | undefined, item: StageItem | undefined): string | undefined {
  if (!link || !item) return link;
  switch (item.kind) {
    case 'timer':
      return item.timer && timerLink(link, item.timer.id);
    case 'track':
      return warmupTrackLink(link, item.track);
    case 'metric':
      return audienceBadgeLink(link, item.metric);
    case 'allMetrics':
      return audienceBadgeCombinedLink(link);
    case 'border':
      return item.slot === undefined ? link : profileBorderSlotLink(link, item.slot);
    case 'board':
      return rankRangeLink(link, item.range);
  }
}

/** The frame's address. A goal, a metric or a timer is told to the page instead: that takes no loading. */
export function previewTarget(
  src: string | undefined,
  widget: WidgetId,
  item: StageItem | undefined,
  isMuted: boolean,
): string | undefined {
  if (!src) return undefined;
  if (item?.kind === 'board' || item?.kind === 'border') return copyTarget(src, item);
  return isMuted && widget === 'vipEntrance' ? mutedEntrancePreviewSrc(src) : src;
}

export function stageSizeOf(widget: WidgetId, room: RoomState, item: StageItem | undefined): string {
  if (item?.kind === 'track') {
    return warmupTrackSourceSize(room.warmup?.[item.track]?.shape, room.warmup?.layout);
  }
  if (item?.kind !== 'board') return suggestedSizeFor(widget, room);
  const { from, to } = item.range;
  const board = {
    ...(widget === 'topLikers' ? room.topLikers : room.roundRank),
    rangeFrom: from,
    rangeTo: to,
  };
  return suggestedSizeFor(widget, { ...room, [widget]: board });
}

const NAME_LENGTH = 10;

/** `who` is empty for a border without an account. */
export function borderTabLabel(index: number, who: string): string {
  if (!who) return STR.profileBorder.slotLabel(index + 1);
  const letters = [...who];
  const name = letters.slice(0, NAME_LENGTH).join('');
  return `${index + 1}. ${name}${letters.length > NAME_LENGTH ? '…' : ''}`;
}

export function borderOwner({ nickname, handle }: ProfileBorderSlot): string {
  return nickname || (handle ? `@${handle}` : '');
}

export function timerName({ id, name }: Pick<TimerItem, 'id' | 'name'>): string {
  return name || STR.timer.defaultName(id);
}

export function warmupTrackLabel(track: WarmupTrack): string {
  const { trackComment, trackLike, trackGift, trackFollow } = STR.warmupPanel;
  return { comment: trackComment, like: trackLike, gift: trackGift, follow: trackFollow }[track];
}
