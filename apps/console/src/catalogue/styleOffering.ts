/**
 * Which looks the pickers offer in this build. The protocol's catalogues hold every look that the room server
 * accepts, so that stored cards and rooms still draw; here the retired ones and those without art are left out.
 */

import {
  BOARD_COLOR_STYLE_IDS,
  GRID_STAGE_SKIN_RINGS,
  GRID_TOP1_STYLE_OPTIONS,
  type GridTop1Style,
  isOneOf,
  LAGGING_SCENE_ASSET_READY,
  LAGGING_SCENE_IDS,
  type LaggingSceneId,
  PK_BAR_MOTIONS,
  PK_DIVIDER_REGISTRY,
  PK_DIVIDER_STYLE_IDS,
  type PkBarMotion,
  type PkDividerStyle,
  SEASONAL_STYLE_IDS,
  WHEEL_RIM_STYLES,
  type WheelRimStyle,
  WIDGET_STYLE_OPTIONS,
  type WidgetStyleId,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { deployment } from '../../common/deployment';

type PkBarStyle = WidgetStyleId<'pk'>;

/** Whether the streamer's own frames can be uploaded for profile borders; only the staging build has it. */
export const CUSTOM_FRAME_UPLOAD_ENABLED = deployment.flavor === 'stg';
export const PK_CLIMAX_SETTINGS_SHOWN = false;

// ---------------------------------------------------------------- art styles of the widgets

export const RETIRED_PK_PICKER_STYLES: readonly PkBarStyle[] = [
  'cyber_mecha',
  'crystal_glacier',
  'lozenge_spotlight',
  'offset_acrylic',
  'fever_prism',
  'copper_studio',
  'ribbon_confetti',
  'copper_air',
];
export const RETIRED_TOP_LIKERS_PICKER_STYLES: readonly WidgetStyleId<'topLikers'>[] = [
  'heart_bloom',
  'plush_toy',
  'lantern_night',
];
export const RETIRED_LUCKY_FANS_PICKER_STYLES: readonly WidgetStyleId<'luckyFans'>[] = [
  'spotlight_stage',
  'trophy_podium',
  'lantern_hall',
  'casino_felt',
  'gift_box',
];
export const RETIRED_SONG_PICKER_STYLES: readonly WidgetStyleId<'song'>[] = [
  'prism_disc',
  'ticket_stub',
  'ticket_stub_orange',
];
export const RETIRED_POLL_PICKER_STYLES: readonly WidgetStyleId<'poll'>[] = [
  'soft_card_stack',
  'retro_arcade',
  'velvet_award',
  'forest_moss',
];

export const RETIRED_RIM_STYLES: readonly WheelRimStyle[] = ['jelly'];

/** A wheel that still has a retired rim keeps it in sight. */
export function listedRimStyles(current: WheelRimStyle): WheelRimStyle[] {
  return WHEEL_RIM_STYLES.filter((style) => style === current || !RETIRED_RIM_STYLES.includes(style));
}

type GridStageSkin = keyof typeof GRID_STAGE_SKIN_RINGS;
/** The stage skins; a grid that still has one is shown as "stage_stickers" with that skin's ring. */
export const RETIRED_GRID_PICKER_STYLES = Object.keys(GRID_STAGE_SKIN_RINGS) as readonly GridStageSkin[];
export const RETIRED_GRID_STYLE_IDS: readonly WidgetStyleId<'grid'>[] = [
  'frost_crystal',
  'arcade_cabinet',
  'washi_lacquer',
  ...RETIRED_GRID_PICKER_STYLES,
];

/** Offered only where they are released. */
export const KIV_ART_STYLE_IDS = [...BOARD_COLOR_STYLE_IDS, 'slate_card'] as const;
type KivArtStyle = (typeof KIV_ART_STYLE_IDS)[number];
export const RETIRED_KIV_COLOR_STYLE_IDS: readonly KivArtStyle[] = [
  'amber_glow',
  'pearl_ribbon',
  'wine_red',
  'coral_orange',
];
export const RELEASED_BOARD_COLOR_STYLES: readonly KivArtStyle[] = [
  'glacier_blue',
  'jade_green',
  'midnight_violet',
  'ink_gold',
];
export const RELEASED_COLOR_WIDGETS = ['roundRank', 'topLikers', 'memberBoard'] as const;

export function isKivArtStyleListed(id: string): boolean {
  return !isOneOf<string>(KIV_ART_STYLE_IDS, id);
}

function isKivArtStyleReleased(id: string, widget: string | null | undefined): boolean {
  if (widget === 'warmup') return id === 'slate_card';
  return isOneOf(RELEASED_COLOR_WIDGETS, widget) && isOneOf<string>(RELEASED_BOARD_COLOR_STYLES, id);
}

export function isArtStyleOffered(id: string, widget?: string | null): boolean {
  if (widget === 'song' && isOneOf<string>(RETIRED_SONG_PICKER_STYLES, id)) return false;
  if (isOneOf<string>(RETIRED_KIV_COLOR_STYLE_IDS, id) || isOneOf<string>(RETIRED_GRID_STYLE_IDS, id))
    return false;
  return isKivArtStyleListed(id) || isKivArtStyleReleased(id, widget);
}

export function isPollStyleListed(id: string): boolean {
  return !isOneOf<string>(RETIRED_POLL_PICKER_STYLES, id);
}

export function isRetiredGridStageStyle(style: unknown): style is GridStageSkin {
  return isOneOf(RETIRED_GRID_PICKER_STYLES, style);
}

/** Retired by the widget's own picker only: badges for new looks still count them. */
const RETIRED_BY_WIDGET: { readonly [Widget in WidgetStyleKey]?: readonly string[] } = {
  pk: RETIRED_PK_PICKER_STYLES,
  topLikers: RETIRED_TOP_LIKERS_PICKER_STYLES,
  luckyFans: RETIRED_LUCKY_FANS_PICKER_STYLES,
};

/** What the style picker of a widget offers; `allowed` narrows it, as `pkPickerStyles` does for "pk". */
export function widgetPickerStyles<Widget extends WidgetStyleKey>(
  widget: Widget,
  allowed?: readonly string[],
): WidgetStyleId<Widget>[] {
  const styles: readonly WidgetStyleId<Widget>[] = WIDGET_STYLE_OPTIONS[widget];
  return styles.filter(
    (id) =>
      (allowed === undefined || allowed.includes(id)) &&
      !RETIRED_BY_WIDGET[widget]?.includes(id) &&
      isArtStyleOffered(id, widget) &&
      isPollStyleListed(id),
  );
}

// ---------------------------------------------------------------- the PK score bar

/** Light looks built on the composition for many seats. */
export const PK_LIGHT_MULTI_STYLES: readonly PkBarStyle[] = ['copper_soft', 'copper_air'];
export const PK_GLOWING_DUEL_STYLES: readonly PkBarStyle[] = ['glowing_vs'];
export const PK_STAGE_GLOW_STYLES: readonly PkBarStyle[] = [
  'lozenge_spotlight',
  'offset_acrylic',
  'fever_prism',
  'ribbon_confetti',
];

/** The bar styles for a battle of so many sides. */
export function pkPickerStyles(sideCount: number): PkBarStyle[] {
  const isCurrent = (style: PkBarStyle) => !RETIRED_PK_PICKER_STYLES.includes(style);
  const forMany: readonly PkBarStyle[] =
    sideCount >= 3 ? ['copper_multi', ...PK_LIGHT_MULTI_STYLES.filter(isCurrent)] : [];
  return [
    'classic',
    ...forMany,
    ...PK_STAGE_GLOW_STYLES.filter(isCurrent),
    ...(sideCount === 2 ? PK_GLOWING_DUEL_STYLES : []),
    ...SEASONAL_STYLE_IDS,
  ];
}

export const RETIRED_PK_BAR_MOTIONS: readonly PkBarMotion[] = [
  'burst_round',
  'burst_slice',
  'aura_glow',
  'aura_rail',
];

export function pkPickerMotions(): PkBarMotion[] {
  return PK_BAR_MOTIONS.filter((motion) => !RETIRED_PK_BAR_MOTIONS.includes(motion));
}

// ---------------------------------------------------------------- pickers that keep listing the current value

/** The only first-place styles while effects art is off. */
export const LEGACY_TOP1_STYLES: readonly GridTop1Style[] = [
  'classic',
  'neon_outline_pulse',
  'particle_burst',
  'gem_inlay',
];
export const RETIRED_TOP1_PICKER_STYLES: readonly GridTop1Style[] = [
  'gem_inlay',
  'sticker_ring_4',
  'animated_highlight',
];

export function visibleTop1Styles(current: unknown, effectsArt = true): GridTop1Style[] {
  const isOffered = (style: GridTop1Style) =>
    !RETIRED_TOP1_PICKER_STYLES.includes(style) && (effectsArt || LEGACY_TOP1_STYLES.includes(style));
  return GRID_TOP1_STYLE_OPTIONS.filter((style) => style === current || isOffered(style));
}

export function visibleDividerStyles(current: unknown): PkDividerStyle[] {
  return PK_DIVIDER_STYLE_IDS.filter((style) => PK_DIVIDER_REGISTRY[style].assetReady || style === current);
}

export function visibleLaggingScenes(current: unknown): LaggingSceneId[] {
  return LAGGING_SCENE_IDS.filter((scene) => LAGGING_SCENE_ASSET_READY[scene] || scene === current);
}
