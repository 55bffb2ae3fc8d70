import {
  AUDIENCE_BADGE_COMBINED_PARAM,
  type AudienceBadgeMetric,
  type RankRange,
  WARMUP_TRACK_PARAM,
  type WarmupTrack,
} from '@kelvo/protocol';
import { outputWidgetRoute, type WidgetId } from '../../catalogue/widgetCatalogue';

/** The addresses that the broadcasting software and the stage preview open. */

export interface OverlayLinkOptions {
  overlayBase: string;
  widget: WidgetId;
  room: string;
  wsUrl: string;
  /** A credential of the overlay's own; it ends at `exp`, in milliseconds since the epoch. */
  token?: string | undefined;
  exp?: number | undefined;
  /** For the stage preview; never for a link that is handed out. */
  preview?: boolean;
  lang?: string;
  perf: string;
  /** The permanent key, and the account service with which the page renews its credentials. */
  key?: string | undefined;
  apiBase?: string | undefined;
}

/** Nothing while the overlay's address is not a whole web address, as when it is being typed. */
export function buildWidgetLink(options: OverlayLinkOptions): string | undefined {
  const { overlayBase, widget, room, wsUrl, token, exp, preview, lang, perf, key, apiBase } = options;
  if (!isWebAddress(overlayBase)) return undefined;
  const query = new URLSearchParams({
    room,
    ...(preview && { preview: '1' }),
    ...(lang && lang !== 'zh-TW' && { lang }),
    perf,
  });
  // Credentials stand behind the "#", which is never sent to the server of the page.
  const access = new URLSearchParams({
    ws: wsUrl,
    ...(token && { token }),
    ...(exp !== undefined && { exp: String(exp) }),
    ...(key && apiBase && { key, api: apiBase }),
  });
  return `${new URL(overlayBase).origin}/widget/${outputWidgetRoute(widget)}?${query}#${access}`;
}

export function isWebAddress(text: string): boolean {
  return URL.canParse(text) && /^https?:$/.test(new URL(text).protocol);
}

function withQuery(link: string, values: Readonly<Record<string, string | number>>): string {
  const url = new URL(link);
  for (const [name, value] of Object.entries(values)) url.searchParams.set(name, String(value));
  return url.href;
}

/** Links to one item of a widget. */
export const timerLink = (link: string, id: number) => withQuery(link, { id });
export const warmupTrackLink = (link: string, track: WarmupTrack) =>
  withQuery(link, { [WARMUP_TRACK_PARAM]: track });
export const audienceBadgeLink = (link: string, metric: AudienceBadgeMetric) => withQuery(link, { metric });
export const audienceBadgeCombinedLink = (link: string) =>
  withQuery(link, { metric: AUDIENCE_BADGE_COMBINED_PARAM });
export const profileBorderSlotLink = (link: string, slot: string) => withQuery(link, { slot });
export const rankRangeLink = (link: string, { from, to }: RankRange) =>
  withQuery(link, { rankFrom: from, rankTo: to });

/** The entrance video without its sound: the console stands beside the streamer's microphone. */
export const mutedEntrancePreviewSrc = (src: string) =>
  URL.canParse(src) ? withQuery(src, { mute: '1' }) : src;
