/** The audience badge: how many viewers, gifters and gifts the live show has had. */

export const AUDIENCE_BADGE_METRICS = ['viewersTotal', 'giftersTotal', 'giftsTotal'] as const;
export type AudienceBadgeMetric = (typeof AUDIENCE_BADGE_METRICS)[number];

export const AUDIENCE_BADGE_STYLES = ['pill', 'card', 'stamp'] as const;
export type AudienceBadgeStyle = (typeof AUDIENCE_BADGE_STYLES)[number];
export const AUDIENCE_BADGE_DEFAULT_STYLE: AudienceBadgeStyle = 'pill';

/** "separate" makes one badge and overlay link for each metric, "combined" one badge for all. */
export const AUDIENCE_BADGE_GROUPINGS = ['separate', 'combined'] as const;
export type AudienceBadgeGrouping = (typeof AUDIENCE_BADGE_GROUPINGS)[number];
export const AUDIENCE_BADGE_DEFAULT_GROUPING: AudienceBadgeGrouping = 'separate';

/** How a combined badge stacks its metrics. */
export const AUDIENCE_BADGE_LAYOUTS = ['row', 'column'] as const;
export type AudienceBadgeLayout = (typeof AUDIENCE_BADGE_LAYOUTS)[number];
export const AUDIENCE_BADGE_DEFAULT_LAYOUT: AudienceBadgeLayout = 'row';

/** Everyone who entered this live show, or those watching now. */
export const AUDIENCE_BADGE_VIEWERS_MODES = ['total', 'online'] as const;
export type AudienceBadgeViewersMode = (typeof AUDIENCE_BADGE_VIEWERS_MODES)[number];
export const AUDIENCE_BADGE_DEFAULT_VIEWERS_MODE: AudienceBadgeViewersMode = 'total';

/** The metric that an overlay link of the combined badge names. */
export const AUDIENCE_BADGE_COMBINED_PARAM = 'all';

export interface AudienceBadgeLook {
  style: AudienceBadgeStyle;
  background: boolean;
}

export interface AudienceBadgeState extends Record<AudienceBadgeMetric, number> {
  looks: Record<AudienceBadgeMetric, AudienceBadgeLook>;
  grouping: AudienceBadgeGrouping;
  layout: AudienceBadgeLayout;
  /** Which metrics the combined badge shows. */
  shown: Record<AudienceBadgeMetric, boolean>;
  viewersMode: AudienceBadgeViewersMode;
  viewersOnline: number | null;
  viewersCumulative: number | null;
  /** The viewers number as the room server computed it; missing until it has. */
  viewersShown?: number;
}

export function emptyAudienceBadge(): AudienceBadgeState {
  const look = (): AudienceBadgeLook => ({ style: AUDIENCE_BADGE_DEFAULT_STYLE, background: true });
  return {
    viewersTotal: 0,
    giftersTotal: 0,
    giftsTotal: 0,
    looks: { viewersTotal: look(), giftersTotal: look(), giftsTotal: look() },
    grouping: AUDIENCE_BADGE_DEFAULT_GROUPING,
    layout: AUDIENCE_BADGE_DEFAULT_LAYOUT,
    shown: { viewersTotal: true, giftersTotal: true, giftsTotal: true },
    viewersMode: AUDIENCE_BADGE_DEFAULT_VIEWERS_MODE,
    viewersOnline: null,
    viewersCumulative: null,
  };
}

type MaybeBadge =
  { readonly viewersShown?: number | null; readonly viewersTotal?: number | null } | null | undefined;

export function audienceBadgeViewersShown(node: MaybeBadge): number {
  return typeof node?.viewersShown === 'number' ? node.viewersShown : (node?.viewersTotal ?? 0);
}

/** The metrics of a combined badge that are not switched off; all of them when none would remain. */
export function audienceBadgeShownMetrics(
  node: { readonly shown?: Partial<AudienceBadgeState['shown']> | null } | null | undefined,
): AudienceBadgeMetric[] {
  const shown = AUDIENCE_BADGE_METRICS.filter((metric) => node?.shown?.[metric] !== false);
  return shown.length > 0 ? shown : [...AUDIENCE_BADGE_METRICS];
}
