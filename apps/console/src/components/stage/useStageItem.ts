/*
 * Reads the current preview choices through hooks and combines them with the room's state into
 * what the stage shows of a widget, how large it is, and whether some VIP fan has a video. The
 * hooks run during render, and the selector closes over their results. That selector builds a new
 * object on each run, so the result passes through a cache that compares JSON text and hands back
 * the earlier object while the text is equal.
 */
import { useRef } from 'react';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import {
  AUDIENCE_BADGE_METRIC_EVENT,
  TIMER_PREVIEW_ID_EVENT,
  WARMUP_TRACK_EVENT,
} from '../../commands/stageEvents';
import { useConsole } from '../../store/console';
import type { ConsoleState } from '../../store/consoleState';
import { vipFansOf } from '../../store/tools/entranceVideos';
import { useProfileBorderPreview } from '../../store/tools/profileBorderPreview';
import { useSelectedRankBoard } from '../../store/tools/rankBoardPreview';
import { useAnnounced } from './panelRequests';
import { stageItemOf, stageSizeOf } from './stageItem';

/** What of a widget is on the stage, and how large it is there with the present settings. */
export function useStageItem(widget: WidgetId) {
  const room = useConsole((console) => console.room);
  const choice = {
    board: useSelectedRankBoard(room, widget),
    track: useAnnounced(WARMUP_TRACK_EVENT),
    metric: useAnnounced(AUDIENCE_BADGE_METRIC_EVENT),
    timerId: useAnnounced(TIMER_PREVIEW_ID_EVENT),
    slot: useProfileBorderPreview(({ selectedSlotId }) => selectedSlotId),
  };
  return useRoomContent(({ state, stagePreviewOverride }) => {
    const item = stageItemOf(widget, state, choice);
    return {
      item,
      size: stageSizeOf(widget, stagePreviewOverride ?? state, item),
      hasEntranceVideo: vipFansOf(state).some(({ video }) => video),
    };
  });
}

/** Something small that is put together from the room: drawn again only when it reads differently. */
export function useRoomContent<Content>(select: (console: ConsoleState) => Content): Content {
  const last = useRef<{ content: Content; text: string }>(undefined);
  return useConsole((console) => {
    const content = select(console);
    const text = JSON.stringify(content);
    // Keeping the old object preserves its identity, which the store's hook compares; a fresh
    // object would count as a change. Differences that JSON drops, such as functions, do not cause
    // a redraw.
    if (last.current?.text !== text) last.current = { content, text };
    return last.current.content;
  });
}
