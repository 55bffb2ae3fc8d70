import {
  type AudienceBadgeMetric,
  isFiniteNumber,
  isOneOf,
  isRecord,
  ownValue,
  type RoomState,
  type WarmupTrack,
} from '@kelvo/protocol';
import type { ForceIdle, GiftDrawDraft, Showcase } from '../../commands/stageEvents';

/** What the console and the overlay page in the preview frame say to each other. */

// ---------------------------------------------------------------- to the page

/** How the page draws its widget; always the same in this build. */
interface PreviewDisplay {
  theme: string;
  pkTop: boolean;
}
export const PREVIEW_DISPLAY: PreviewDisplay = { theme: 'luxe', pkTop: true };

const message = <Fields extends object>(name: string, fields: Fields) => ({
  type: `kelvo.preview.${name}`,
  ...fields,
});
export type PreviewMessage = ReturnType<typeof message>;

export const widgetSwitchMessage = (widget: string, { theme, pkTop }: PreviewDisplay) =>
  message('setWidget', { widget, theme, pkTop });
export const rehearseMessage = (variant?: string | null) => message('rehearse', variant ? { variant } : {});
export const fountainDemoMessage = (mode: string) => message('fountainDemo', { mode });
export const giftDrawDraftMessage = ({ kind, draft }: GiftDrawDraft) =>
  message('giftDrawDraft', { kind, draft });
export const forceIdleMessage = ({ kind, idle }: ForceIdle) => message('forceIdle', { kind, idle });
export const showcaseMessage = ({ kind, on }: Showcase) => message('showcase', { kind, on });
export const audienceBadgeMetricMessage = (metric: AudienceBadgeMetric | null) =>
  message('audienceBadgeMetric', { metric });
export const warmupTrackMessage = (track: WarmupTrack | null) => message('warmupTrack', { track });
export const warmupHighlightMessage = (track: WarmupTrack) => message('warmupHighlight', { track });
export const timerPreviewIdMessage = (id: number | null) => message('timerId', { id });
export const stateOverrideMessage = (state: RoomState | null) => message('stateOverride', { state });

// ---------------------------------------------------------------- from the page

const WIDGET_SHOWN = 'kelvo.preview.widgetShown';
const STATE_OVERRIDE_SHOWN = 'kelvo.preview.stateOverrideShown';
const CONTENT_BOX = 'kelvo.preview.contentBox';

/** What the page says that it shows; only the widget is certain to be there. */
export interface WidgetShown {
  widget: string;
  theme?: unknown;
  pkTop?: unknown;
}

export function parseWidgetShownMessage(data: unknown): WidgetShown | undefined {
  if (!isRecord(data) || data.type !== WIDGET_SHOWN || typeof data.widget !== 'string') return undefined;
  return { widget: data.widget, theme: data.theme, pkTop: data.pkTop };
}

export function ackMatches(shown: WidgetShown | undefined, widget: string, { theme, pkTop }: PreviewDisplay) {
  return shown?.widget === widget && shown.theme === theme && shown.pkTop === pkTop;
}

export function isStateOverrideShownMessage(data: unknown): boolean {
  return isRecord(data) && data.type === STATE_OVERRIDE_SHOWN && data.ok === true;
}

/** How much of its height the page uses, in its own pixels. */
export interface PreviewContentBox {
  widget: string;
  h: number;
}

export function parsePreviewContentBox(data: unknown): PreviewContentBox | undefined {
  if (!isRecord(data) || data.type !== CONTENT_BOX) return undefined;
  const { widget, h } = data;
  if (typeof widget !== 'string' || widget === '' || !isFiniteNumber(h)) return undefined;
  // Only the entrance video has times at which there is nothing to see.
  return h > 0 || (h === 0 && widget === 'vipEntrance') ? { widget, h } : undefined;
}

// ---------------------------------------------------------------- trust

/** Nothing for an address without an origin of its own. */
export function previewMessageOrigin(previewSrc: string): string | undefined {
  const origin = URL.canParse(previewSrc) ? new URL(previewSrc).origin : 'null';
  return origin === '' || origin === 'null' ? undefined : origin;
}

/** Only the preview frame is listened to, and only while it shows a page of the overlay service. */
export function isTrustedPreviewMessage(
  event: Pick<MessageEvent, 'source' | 'origin'>,
  frame: Pick<HTMLIFrameElement, 'contentWindow'> | null | undefined,
  previewSrc: string,
): boolean {
  if (!frame?.contentWindow || event.source !== frame.contentWindow) return false;
  const origin = previewMessageOrigin(previewSrc);
  return origin === undefined || event.origin === origin;
}

/** Whether a loaded page can show the next address by itself: only the widget differs. */
export function canSwitchByMessage(loadedSrc: string, nextSrc: string): boolean {
  return switchComparableSrc(loadedSrc) === switchComparableSrc(nextSrc);
}

function switchComparableSrc(src: string): string {
  const url = new URL(src.replace(/(\/widget\/)[^/?#]*/, '$1*'));
  for (const name of Object.keys(PREVIEW_DISPLAY)) url.searchParams.delete(name);
  return url.href;
}

// ---------------------------------------------------------------- rehearsals

const REHEARSABLE = [
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'luckyFans',
  'monopoly',
  'warmup',
  'pk',
  'pkstage',
  'slotMachine',
  'fishing',
  'pinball',
  'clawMachine',
  'gacha',
  'blindBox',
  'bingo',
  'timer',
] as const;

export function isRehearsable(widget: string): boolean {
  return isOneOf(REHEARSABLE, widget);
}

/** A machine's own test play shows more than a demonstration in the preview could. Viewers see it too. */
const LIVE_TEST_CMDS = {
  slotMachine: 'slotMachine.spinTest',
  fishing: 'fishing.castTest',
  clawMachine: 'clawMachine.grabTest',
  gacha: 'gacha.turnTest',
  bingo: 'bingo.shotTest',
} as const;

export function liveRehearseCmd(widget: string, nickname: string) {
  const cmd = ownValue<(typeof LIVE_TEST_CMDS)[keyof typeof LIVE_TEST_CMDS]>(LIVE_TEST_CMDS, widget);
  return cmd && { cmd, nickname };
}
