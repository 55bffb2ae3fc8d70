import {
  type DesignSize,
  FULL_STAGE_PORTRAIT_SIZE,
  formatWidgetSize,
  isOneOf,
  widgetSuggestedSize,
} from '@kelvo/protocol';
import { STR } from '../locales/first';

/** The overlay widgets: what each is called, and how large its source in the broadcasting software should be. */

/** In the order that every list of widgets follows. */
export const WIDGET_IDS = [
  'pk',
  'song',
  'teams',
  'poll',
  'warmup',
  'hostFrame',
  'luckyFans',
  'slotMachine',
  'divination',
  'blindBox',
  'giftCounter',
  'timer',
  'fountain',
  'audienceBadge',
  'fansBubble',
  'vipEntrance',
  'textBanner',
  'soundLibrary',
  'fishing',
  'pinball',
  'clawMachine',
  'gacha',
  'bingo',
  'mergeRank',
  'mergeRankTeam',
  'profileBorder',
  'gauntlet',
  'grid',
  'solo',
  'roundRank',
  'topLikers',
  'memberBoard',
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'monopoly',
  'pkfx',
  'showFx',
  'pkstage',
] as const;
export type WidgetId = (typeof WIDGET_IDS)[number];

export function isWidgetId(id: unknown): id is WidgetId {
  return isOneOf(WIDGET_IDS, id);
}

/** A part of a widget's canvas, in its pixels. */
export interface PreviewFocus {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface WidgetMeta {
  label: string;
  /** Width and height of the source, such as "560×360"; settings can change it (`suggestedSizeFor`). */
  suggestedSize: string;
  /** The stage preview shows only this part, larger. */
  previewFocus?: PreviewFocus;
}

const labels: Readonly<Record<WidgetId, string>> = {
  ...STR.widgetMeta.labels,
  soundLibrary: STR.soundLibrary.label,
  pinball: STR.pinball.label,
  showFx: STR.interactTools.labels.showFx,
  pkstage: STR.widgetMeta.labels.pk,
};

const PREVIEW_FOCUS: { readonly [Id in WidgetId]?: PreviewFocus } = {
  hostFrame: { x: 17, y: 72, w: 190, h: 130 },
};

/** They lie over the whole stage; all others have a canvas of their own. */
const LAYERS = ['fansBubble', 'vipEntrance', 'soundLibrary', 'pkfx', 'showFx', 'pkstage'] as const;

function suggestedSizeOf(id: WidgetId): DesignSize {
  return isOneOf(LAYERS, id) ? FULL_STAGE_PORTRAIT_SIZE : widgetSuggestedSize(id);
}

function metaOf(id: WidgetId): WidgetMeta {
  const previewFocus = PREVIEW_FOCUS[id];
  return {
    label: labels[id],
    suggestedSize: formatWidgetSize(suggestedSizeOf(id)),
    ...(previewFocus && { previewFocus }),
  };
}

export const WIDGET_META = Object.fromEntries(WIDGET_IDS.map((id) => [id, metaOf(id)])) as Readonly<
  Record<WidgetId, WidgetMeta>
>;

/** Shown with `STR.soundLibrary.noPicture` in place of a size. */
export const AUDIO_ONLY_WIDGETS: readonly WidgetId[] = ['soundLibrary'];

/** The page of the overlay service that a widget's link opens: for the PK bar, the whole PK stage. */
export function outputWidgetRoute(widget: WidgetId): WidgetId {
  return widget === 'pk' ? 'pkstage' : widget;
}
