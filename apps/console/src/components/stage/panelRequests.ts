/*
 * Connects the events that panels send out with the preview. Some are turned into a message and
 * posted as they are, others go to a method of the switch, and a request to rehearse goes to the
 * caller's function. useAnnounced works the other way: it keeps the last detail of one event as
 * state for a component to draw.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import {
  AUDIENCE_BADGE_METRIC_EVENT,
  FORCE_IDLE_EVENT,
  FOUNTAIN_DEMO_EVENT,
  GIFT_DRAW_DRAFT_EVENT,
  onStageEvent,
  REHEARSE_REQUEST_EVENT,
  SHOWCASE_EVENT,
  type StageEvents,
  TIMER_PREVIEW_ID_EVENT,
  WARMUP_HIGHLIGHT_EVENT,
} from '../../commands/stageEvents';
import { fountainDemoMessage, giftDrawDraftMessage, warmupHighlightMessage } from './previewMessages';
import type { PreviewSwitch } from './previewSwitch';

/** Carries out what the panels ask of the preview, whether it is in sight or not. */
export function usePanelRequests(preview: PreviewSwitch, rehearse: (variant: string | null) => void) {
  // Calls the rehearse of the latest render, so a new function from the caller does not renew the
  // eight subscriptions.
  const onRehearse = useEffectEvent(rehearse);
  useEffect(() => {
    const ends = [
      onStageEvent(REHEARSE_REQUEST_EVENT, (variant) => onRehearse(variant)),
      onStageEvent(GIFT_DRAW_DRAFT_EVENT, (draft) => preview.post(giftDrawDraftMessage(draft))),
      onStageEvent(FOUNTAIN_DEMO_EVENT, (mode) => preview.post(fountainDemoMessage(mode))),
      onStageEvent(WARMUP_HIGHLIGHT_EVENT, (track) => preview.post(warmupHighlightMessage(track))),
      onStageEvent(FORCE_IDLE_EVENT, (hold) => preview.postForceIdle(hold)),
      onStageEvent(SHOWCASE_EVENT, (showcase) => preview.postShowcase(showcase)),
      onStageEvent(AUDIENCE_BADGE_METRIC_EVENT, (metric) => preview.postAudienceBadgeMetric(metric)),
      onStageEvent(TIMER_PREVIEW_ID_EVENT, (id) => preview.postTimerPreviewId(id)),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [preview]);
}

/** What the panels, or the preview's own tabs, have said last. */
export function useAnnounced<Name extends keyof StageEvents>(name: Name): StageEvents[Name] | null {
  const [detail, setDetail] = useState<StageEvents[Name] | null>(null);
  // The inner arrow keeps React from running a detail that is itself a function as an updater.
  // Events sent before the mount are missed, hence the null at first.
  useEffect(() => onStageEvent(name, (next) => setDetail(() => next)), [name]);
  return detail;
}
