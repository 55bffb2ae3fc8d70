/*
 * Turns widgets and the room state into rows for the links dialog. linkRowsOf does the splitting:
 * timers, separate warmup tracks and the figures of the audience badge get a row each, other
 * widgets one plain row. The list and the current row are both built on it, so they agree on
 * labels, sizes and keys.
 */
import { AUDIENCE_BADGE_METRICS, type RoomState } from '@kelvo/protocol';
import { categoryOf, isWidgetListed, type LinkCategory } from '../../../catalogue/overlayLinkCategories';
import {
  AUDIO_ONLY_WIDGETS,
  WIDGET_IDS,
  WIDGET_META,
  type WidgetId,
} from '../../../catalogue/widgetCatalogue';
import { STR } from '../../../locales';
import { leftToRight } from '../../kit/direction';
import { type StageItem, separateWarmupTracks, stageSizeOf, timerName, warmupTrackLabel } from '../stageItem';

/** What the links dialog offers: a link for each widget, or one for each of its items. */

export interface LinkRow {
  /**
   * The widget alone, or with the id of its item as in timer:3, so that several rows of one widget
   * stay apart.
   */
  key: string;
  widget: WidgetId;
  label: string;
  /** The size of the source, in words; nothing for a row that only says why there is no link. */
  size: string | undefined;
  /**
   * Present when the link asks for one item; currentLinkRow takes it as the sign to offer no row.
   */
  item?: StageItem;
}

export function linkRowsOf(widget: WidgetId, room: RoomState): LinkRow[] {
  // The id is compared with undefined and not tested for truth, so an item with the id 0 would
  // still get its own key.
  const row = (label: string, item?: StageItem, id?: string | number): LinkRow => ({
    key: id === undefined ? widget : `${widget}:${id}`,
    widget,
    label,
    size: sizeTag(widget, room, item),
    ...(item && { item }),
  });

  if (widget === 'timer') {
    const timers = room.timer?.items ?? [];
    const { linkRow, noTimersForLink } = STR.timer;
    // The size has to follow the spread, or the one worked out by row would remain and the message
    // would get a copy button.
    if (timers.length === 0) return [{ ...row(noTimersForLink), size: undefined }];
    return timers.map((timer) => row(linkRow(timerName(timer)), { kind: 'timer', timer, timers }, timer.id));
  }
  if (widget === 'warmup') {
    // Without separate tracks the code falls through to the plain row at the end.
    const tracks = separateWarmupTracks(room);
    if (tracks.length > 0) {
      return tracks.map((track) =>
        row(STR.warmupExtras.linkRow(warmupTrackLabel(track)), { kind: 'track', track, tracks }, track),
      );
    }
  }
  if (widget === 'audienceBadge') {
    const { linkRow, groupings, metrics } = STR.audienceBadge;
    // A missing badge state counts as separate, so only an explicit combined grouping gives the
    // single row.
    return room.audienceBadge?.grouping === 'combined'
      ? [row(linkRow(groupings.combined), { kind: 'allMetrics' }, 'all')]
      : AUDIENCE_BADGE_METRICS.map((metric) =>
          row(linkRow(metrics[metric]), { kind: 'metric', metric }, metric),
        );
  }
  return [row(WIDGET_META[widget].label)];
}

function sizeTag(widget: WidgetId, room: RoomState, item: StageItem | undefined): string {
  return AUDIO_ONLY_WIDGETS.includes(widget)
    ? STR.soundLibrary.noPicture
    : STR.overlayLinks.suggestedSizeLabel(leftToRight(stageSizeOf(widget, room, item)));
}

/** The link of what is on the stage; nothing for a widget with several links. */
export function currentLinkRow(stageWidget: WidgetId | undefined, room: RoomState): LinkRow | undefined {
  // The timer is named here because an empty list of timers gives a row without an item, which the
  // check on item below would let through as a link.
  if (!stageWidget || stageWidget === 'timer' || !isWidgetListed(stageWidget, stageWidget)) return undefined;
  const row = linkRowsOf(stageWidget, room)[0];
  return row?.item ? undefined : row;
}

export interface LinkFilter {
  category: 'all' | LinkCategory;
  search: string;
  stageWidget: WidgetId | undefined;
}

export function listedLinkRows({ category, search, stageWidget }: LinkFilter, room: RoomState): LinkRow[] {
  // An empty search is part of any name and so filters nothing.
  const wanted = search.toLowerCase();
  // Widgets are filtered by id and label before their rows are built, so the name of a single
  // timer is not searched. The order is that of WIDGET_IDS.
  return WIDGET_IDS.filter(
    (id) =>
      isWidgetListed(id, stageWidget ?? null) &&
      (category === 'all' || categoryOf(id) === category) &&
      [id, WIDGET_META[id].label].some((name) => name.toLowerCase().includes(wanted)),
  ).flatMap((id) => linkRowsOf(id, room));
}
