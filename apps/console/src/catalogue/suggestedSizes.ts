import {
  audienceBadgeDesignSize,
  audienceBadgeShownMetrics,
  type DesignSize,
  formatWidgetSize,
  giftCounterDesignSize,
  memberBoardDesignSize,
  type RoomState,
  rankRangeColumns,
  roundRankDesignSize,
  songDesignSize,
  topLikersDesignSize,
  type WarmupShape,
  warmupDesignSize,
  warmupFramesEachTrack,
  warmupPageShape,
  warmupVisibleTracks,
} from '@kelvo/protocol';
import { WIDGET_META, type WidgetId } from './widgetCatalogue';

/** How large a widget's source should be with the room's present settings. */

/** Widgets whose canvas follows their settings. */
const SIZE_BY_SETTINGS: { readonly [Id in WidgetId]?: (room: RoomState) => DesignSize } = {
  song: ({ widgetStyles }) => songDesignSize(widgetStyles?.song),
  audienceBadge: ({ audienceBadge }) =>
    audienceBadgeDesignSize(
      audienceBadge?.grouping,
      audienceBadge?.layout,
      audienceBadgeShownMetrics(audienceBadge).length,
    ),
  giftCounter: ({ giftCounter }) => giftCounterDesignSize(giftCounter),
  warmup: ({ warmup, hiddenBlocks, widgetStyles }) =>
    warmupSourceSize(
      warmupDesignSize(
        warmup?.layout,
        warmupVisibleTracks(warmup, hiddenBlocks).length,
        warmupPageShape(warmup),
        warmupFramesEachTrack(widgetStyles?.warmup),
      ),
    ),
  memberBoard: ({ memberBoard }) => memberBoardDesignSize(memberBoard?.layout, { style: memberBoard?.style }),
  roundRank: ({ roundRank }) => roundRankDesignSize(rankRangeColumns(roundRank)),
  topLikers: ({ topLikers }) => topLikersDesignSize(rankRangeColumns(topLikers)),
};

/** Such as "560×360". */
export function suggestedSizeFor(widget: WidgetId, room: RoomState): string {
  const size = SIZE_BY_SETTINGS[widget]?.(room);
  return size ? formatWidgetSize(size) : WIDGET_META[widget].suggestedSize;
}

/** The warmup board is small; at twice its size its texts stay sharp. */
function warmupSourceSize([width, height]: DesignSize): DesignSize {
  return [width * 2, height * 2];
}

/** The source of a single warmup track that has its own link. */
export function warmupTrackSourceSize(
  shape: WarmupShape | undefined,
  layout: string | null | undefined,
): string {
  return formatWidgetSize(warmupSourceSize(warmupDesignSize(layout, 1, shape)));
}
