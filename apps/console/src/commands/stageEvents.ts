import type { AudienceBadgeMetric, GiftDrawKind, GiftDrawPrize, WarmupTrack } from '@kelvo/protocol';

/**
 * How a panel reaches the stage preview, and how both agree on what is on show. Every listener hears every event, at
 * once, also the side that raised it.
 */

export const REHEARSE_REQUEST_EVENT = 'kelvo.console.rehearse-request';
export const FORCE_IDLE_EVENT = 'kelvo.console.force-idle';
export const AUDIENCE_BADGE_METRIC_EVENT = 'kelvo.console.audience-badge-metric';
export const WARMUP_TRACK_EVENT = 'kelvo.console.warmup-track';
export const WARMUP_HIGHLIGHT_EVENT = 'kelvo.console.warmup-highlight';
export const TIMER_PREVIEW_ID_EVENT = 'kelvo.console.timer-preview-id';
export const SHOWCASE_EVENT = 'kelvo.console.showcase';
export const GIFT_DRAW_DRAFT_EVENT = 'kelvo.console.gift-draw-draft';
export const FOUNTAIN_DEMO_EVENT = 'kelvo.console.fountain-demo';

/** Holds the widget of a kind in its idle look, or releases it. */
export interface ForceIdle {
  kind: string;
  idle: boolean;
}

export interface Showcase {
  kind: string;
  on: boolean;
}

/** The prizes of a machine game as they are being edited; without a draft, the saved ones. */
export interface GiftDrawDraft {
  kind: GiftDrawKind;
  draft: { prizes: GiftDrawPrize[]; missWeight: number } | null;
}

export interface StageEvents {
  /** Which demonstration to play; null is the widget's own. */
  [REHEARSE_REQUEST_EVENT]: string | null;
  [FORCE_IDLE_EVENT]: ForceIdle;
  [AUDIENCE_BADGE_METRIC_EVENT]: AudienceBadgeMetric | null;
  [WARMUP_TRACK_EVENT]: WarmupTrack | null;
  [WARMUP_HIGHLIGHT_EVENT]: WarmupTrack;
  [TIMER_PREVIEW_ID_EVENT]: number | null;
  [SHOWCASE_EVENT]: Showcase;
  [GIFT_DRAW_DRAFT_EVENT]: GiftDrawDraft;
  [FOUNTAIN_DEMO_EVENT]: string;
}

function emitStageEvent<Name extends keyof StageEvents>(name: Name, detail: StageEvents[Name]) {
  window.dispatchEvent(new CustomEvent(name, { detail }));
}

/** Returns what ends the listening. */
export function onStageEvent<Name extends keyof StageEvents>(
  name: Name,
  listener: (detail: StageEvents[Name]) => void,
): () => void {
  const hear = (event: Event) => listener((event as CustomEvent<StageEvents[Name]>).detail);
  window.addEventListener(name, hear);
  return () => window.removeEventListener(name, hear);
}

/** Plays an effect in the preview; viewers never see it. */
export const requestRehearse = (variant?: string) => emitStageEvent(REHEARSE_REQUEST_EVENT, variant || null);
export const requestFountainDemo = (mode: string) => emitStageEvent(FOUNTAIN_DEMO_EVENT, mode);
export const announceGiftDrawDraft = (draft: GiftDrawDraft) => emitStageEvent(GIFT_DRAW_DRAFT_EVENT, draft);
export const announceForceIdle = (hold: ForceIdle) => emitStageEvent(FORCE_IDLE_EVENT, hold);
export const announceAudienceBadgeMetric = (metric: AudienceBadgeMetric | null) =>
  emitStageEvent(AUDIENCE_BADGE_METRIC_EVENT, metric);
export const announceWarmupTrack = (track: WarmupTrack | null) => emitStageEvent(WARMUP_TRACK_EVENT, track);
export const announceWarmupHighlight = (track: WarmupTrack) => emitStageEvent(WARMUP_HIGHLIGHT_EVENT, track);
export const announceTimerPreviewId = (id: number | null) => emitStageEvent(TIMER_PREVIEW_ID_EVENT, id);
