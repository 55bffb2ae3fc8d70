import {
  BOARD_COLOR_STYLE_IDS,
  isWidgetStyleAllowed,
  type WidgetStyleId,
  type WidgetStyleKey,
} from '@kelvo/protocol';

/** The looks that share one picture among all widgets. The picture of every other look shows the widget itself. */
const SHARED_THUMBS: { readonly [Widget in WidgetStyleKey]?: readonly WidgetStyleId<Widget>[] } = {
  warmup: ['slate_card', 'measure_flask', 'punch_card', 'constellation'],
  poll: ['slant_cyan', 'slant_blue', 'slant_purple', 'slant_pink', 'slant_orange', 'slant_gold'],
  roundRank: BOARD_COLOR_STYLE_IDS,
  song: [
    'ticket_stub',
    'ticket_stub_blue',
    'ticket_stub_purple',
    'ticket_stub_pink',
    'ticket_stub_orange',
    'ticket_stub_gold',
  ],
  pk: ['lozenge_spotlight', 'offset_acrylic', 'fever_prism'],
};

/** The id of the picture that shows a look. */
export function thumbFor(widget: WidgetStyleKey, id: WidgetStyleId): string {
  const shared: readonly string[] = SHARED_THUMBS[widget] ?? [];
  return isWidgetStyleAllowed(widget, id) && !shared.includes(id) ? `${widget}_${id}` : id;
}
