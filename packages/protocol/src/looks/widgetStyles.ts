/*
 * Holds the styles that each widget may wear and decides whether a stored pair of widget and style
 * is among them. The option table is the single source: its satisfies clause demands a list for
 * each widget key, the style types are read from it, and isWidgetStyleAllowed searches it at run
 * time. A style added to a list is therefore accepted and typed at once, while a new widget needs
 * both a key and a list.
 */
import { isOneOf, ownValue } from '../room/values';
import { SEASONAL_STYLE_IDS } from './seasonalStyles';

/** The overlay widgets that are drawn in one of several art styles. */
export const WIDGET_STYLE_KEYS = [
  'poll',
  'grid',
  'song',
  'topLikers',
  'roundRank',
  'teams',
  'warmup',
  'luckyFans',
  'pk',
  'gauntlet',
] as const;
export type WidgetStyleKey = (typeof WIDGET_STYLE_KEYS)[number];

/**
 * Each list in the option table must contain this name, because emptyWidgetStyles gives it to
 * every widget.
 */
export const DEFAULT_WIDGET_STYLE = 'classic';

/**
 * Only teams takes this list as a whole. The song list spells out the same four names and grid
 * three of them, so a change here does not reach those two.
 */
export const SHARED_WIDGET_STYLE_IDS = ['classic', 'violet_galaxy', 'neon_esports', 'cute_pop'] as const;

/** The colours that the two rank boards share. */
export const BOARD_COLOR_STYLE_IDS = [
  'pearl_ribbon',
  'amber_glow',
  'glacier_blue',
  'jade_green',
  'midnight_violet',
  'wine_red',
  'ink_gold',
  'coral_orange',
] as const;

/**
 * Every style that the room server accepts and the overlay draws. Retired styles stay, so that stored values
 * still draw; what the pickers offer is a subset.
 */
export const WIDGET_STYLE_OPTIONS = {
  warmup: [
    'classic',
    'slate_card',
    'arena_standby',
    'night_market',
    'royal_velvet',
    'measure_flask',
    'punch_card',
    'constellation',
  ],
  luckyFans: [
    'classic',
    'arcade_marquee',
    'coin_pop',
    'spotlight_stage',
    'trophy_podium',
    'lantern_hall',
    'gate_seal',
    'dream_candy',
    'gift_box',
    'retro_ticket',
    'casino_felt',
    'neon_terminal',
  ],
  poll: [
    'classic',
    'broadcast_ticker',
    'arena_hud',
    'soft_card_stack',
    'retro_arcade',
    'velvet_award',
    'forest_moss',
    'slant_cyan',
    'slant_blue',
    'slant_purple',
    'slant_pink',
    'slant_orange',
    'slant_gold',
  ],
  roundRank: [
    'classic',
    'gilded_ledger',
    'arena_rank',
    'temple_plaque',
    'crystal_tier',
    'treasure_vault',
    ...BOARD_COLOR_STYLE_IDS,
    ...SEASONAL_STYLE_IDS,
  ],
  topLikers: [
    'classic',
    'heart_bloom',
    'neon_pulse',
    'plush_toy',
    'lantern_night',
    ...BOARD_COLOR_STYLE_IDS,
    ...SEASONAL_STYLE_IDS,
  ],
  grid: [
    'classic',
    'violet_galaxy',
    'neon_esports',
    'obsidian_gold',
    'frost_crystal',
    'arcade_cabinet',
    'washi_lacquer',
    'holo_chrome',
    'stage_stickers',
    'stage_aurora',
    'stage_orbit',
    'stage_geometry',
    'stage_plasma',
    'stage_sunburst',
    'stage_ripples',
    'frost_glass',
    'jelly_candy',
    'mini_stage',
  ],
  song: [
    'classic',
    'violet_galaxy',
    'neon_esports',
    'cute_pop',
    'vinyl_deck',
    'soundwave_mixer',
    'prism_disc',
    'ticket_stub',
    'ticket_stub_blue',
    'ticket_stub_purple',
    'ticket_stub_pink',
    'ticket_stub_orange',
    'ticket_stub_gold',
  ],
  teams: SHARED_WIDGET_STYLE_IDS,
  gauntlet: ['classic', 'copper_multi', 'copper_soft', 'glowing_vs', ...SEASONAL_STYLE_IDS],
  pk: [
    'classic',
    'cyber_mecha',
    'crystal_glacier',
    'copper_studio',
    'copper_multi',
    'copper_soft',
    'copper_air',
    'glowing_vs',
    'lozenge_spotlight',
    'offset_acrylic',
    'fever_prism',
    'ribbon_confetti',
    ...SEASONAL_STYLE_IDS,
  ],
} as const satisfies Record<WidgetStyleKey, readonly string[]>;

/**
 * Without an argument this is the union of the styles of all widgets; WidgetStyleId<'teams'> is
 * just the four shared names.
 */
export type WidgetStyleId<K extends WidgetStyleKey = WidgetStyleKey> =
  (typeof WIDGET_STYLE_OPTIONS)[K][number];

/**
 * Each widget's field takes only that widget's own styles: 'cute_pop' fits teams but not pk.
 */
export type WidgetStyles = { [K in WidgetStyleKey]: WidgetStyleId<K> };

/** Whether a stored "widget.setStyle" may be replayed; `widget` may come from a file. */
export function isWidgetStyleAllowed(widget: string, style: unknown): boolean {
  // For an unknown widget such as 'raffle' the empty list stands in, so the answer is false
  // instead of an error. The lookup has to stay with the table's own keys, because `widget` is
  // free text and 'toString' would otherwise reach an inherited function.
  return isOneOf(ownValue<readonly string[]>(WIDGET_STYLE_OPTIONS, widget) ?? [], style);
}

export function emptyWidgetStyles(): WidgetStyles {
  // Object.fromEntries loses the exact keys, so the compiler cannot check this cast. It holds as
  // long as the entries come from WIDGET_STYLE_KEYS, which name each field of the type.
  return Object.fromEntries(WIDGET_STYLE_KEYS.map((key) => [key, DEFAULT_WIDGET_STYLE])) as WidgetStyles;
}
