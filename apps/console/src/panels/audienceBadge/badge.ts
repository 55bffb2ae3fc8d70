import {
  AUDIENCE_BADGE_GROUPINGS,
  AUDIENCE_BADGE_LAYOUTS,
  AUDIENCE_BADGE_VIEWERS_MODES,
  type AudienceBadgeState,
  audienceBadgeShownMetrics,
  emptyAudienceBadge,
  isOneOf,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';

const EMPTY = emptyAudienceBadge();

/** The room's badge, complete; what this console doesn't know counts as the default. */
export const badgeOf = roomReader(
  ({ audienceBadge }) => audienceBadge,
  (stored): AudienceBadgeState => {
    const badge = { ...EMPTY, ...stored };
    const { grouping, layout, viewersMode, looks } = badge;
    return {
      ...badge,
      grouping: isOneOf(AUDIENCE_BADGE_GROUPINGS, grouping) ? grouping : EMPTY.grouping,
      layout: isOneOf(AUDIENCE_BADGE_LAYOUTS, layout) ? layout : EMPTY.layout,
      viewersMode: isOneOf(AUDIENCE_BADGE_VIEWERS_MODES, viewersMode) ? viewersMode : EMPTY.viewersMode,
      looks: {
        viewersTotal: { ...EMPTY.looks.viewersTotal, ...looks?.viewersTotal },
        giftersTotal: { ...EMPTY.looks.giftersTotal, ...looks?.giftersTotal },
        giftsTotal: { ...EMPTY.looks.giftsTotal, ...looks?.giftsTotal },
      },
    };
  },
);

export const shownMetricsOf = roomReader(badgeOf, audienceBadgeShownMetrics);
