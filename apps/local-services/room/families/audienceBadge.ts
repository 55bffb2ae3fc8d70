import {
  AUDIENCE_BADGE_METRICS,
  type AudienceBadgeMetric,
  type AudienceBadgeState,
  emptyAudienceBadge,
  isOneOf,
  type RoomState,
} from '@kelvo/protocol';
import { type CommandFamily, pickFields, storeIn } from '../commands';

/** How large the audience of the show has been. */
export const audienceBadge: CommandFamily<'audienceBadge'> = {
  commands: {
    configure: (_room, command) =>
      isOneOf<AudienceBadgeMetric>(AUDIENCE_BADGE_METRICS, command.metric)
        ? {
            patch: {
              audienceBadge: { looks: { [command.metric]: pickFields(command, ['style', 'background']) } },
            },
          }
        : { error: 'invalid_metric' },
    setGrouping: storeIn('audienceBadge', ['grouping', 'layout', 'shown']),
    setViewersMode(room, { mode }) {
      const viewersMode = mode === 'online' ? 'online' : 'total';
      return { patch: { audienceBadge: { viewersMode, ...viewersOf({ ...badgeOf(room), viewersMode }) } } };
    },
    reset: () => ({
      patch: {
        audienceBadge: {
          viewersTotal: 0,
          giftersTotal: 0,
          giftsTotal: 0,
          viewersCumulative: 0,
          viewersShown: 0,
        },
      },
    }),
  },
  onViewerEvent(room, event, { journal }) {
    const badge = badgeOf(room);
    const seen = `seen:${event.viewer.id}`;
    const gave = `gave:${event.viewer.id}`;
    const isNew = journal.countOf(seen) === 0;
    const isNewGiver = event.kind === 'gift' && journal.countOf(gave) === 0;
    if (!isNew && event.kind !== 'gift') return undefined;
    const count = badge.viewersTotal + (isNew ? 1 : 0);
    const after = { ...badge, viewersTotal: count, viewersCumulative: count, viewersOnline: count };
    return {
      patch: {
        audienceBadge: {
          ...(isNew && {
            viewersTotal: count,
            viewersCumulative: count,
            viewersOnline: count,
            ...viewersOf(after),
          }),
          ...(isNewGiver && { giftersTotal: badge.giftersTotal + 1 }),
          ...(event.kind === 'gift' && { giftsTotal: badge.giftsTotal + event.count }),
        },
      },
      counts: { [seen]: 1, ...(isNewGiver && { [gave]: 1 }) },
    };
  },
};

const badgeOf = (room: RoomState): AudienceBadgeState => room.audienceBadge ?? emptyAudienceBadge();

function viewersOf({ viewersMode, viewersOnline, viewersTotal }: AudienceBadgeState) {
  return { viewersShown: viewersMode === 'online' ? (viewersOnline ?? 0) : viewersTotal };
}
