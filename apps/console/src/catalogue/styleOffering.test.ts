import type { WidgetStyleKey } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { isArtStyleOffered, pkPickerStyles, visibleTop1Styles, widgetPickerStyles } from './styleOffering';

const SEASONAL = 'xmas_ribbon lny_lacquer dawn_pearl gala_balloons amethyst_orb starlight_velvet';
const COLOURS = 'glacier_blue jade_green midnight_violet ink_gold';

test.each<[WidgetStyleKey, string]>([
  [
    'warmup',
    'classic slate_card arena_standby night_market royal_velvet measure_flask punch_card constellation',
  ],
  ['luckyFans', 'classic arcade_marquee coin_pop gate_seal dream_candy retro_ticket neon_terminal'],
  [
    'poll',
    'classic broadcast_ticker arena_hud slant_cyan slant_blue slant_purple slant_pink slant_orange slant_gold',
  ],
  [
    'roundRank',
    `classic gilded_ledger arena_rank temple_plaque crystal_tier treasure_vault ${COLOURS} ${SEASONAL}`,
  ],
  ['topLikers', `classic neon_pulse ${COLOURS} ${SEASONAL}`],
  [
    'grid',
    'classic violet_galaxy neon_esports obsidian_gold holo_chrome stage_stickers frost_glass jelly_candy mini_stage',
  ],
  [
    'song',
    'classic violet_galaxy neon_esports cute_pop vinyl_deck soundwave_mixer ticket_stub_blue ticket_stub_purple ticket_stub_pink ticket_stub_gold',
  ],
  ['teams', 'classic violet_galaxy neon_esports cute_pop'],
  ['gauntlet', `classic copper_multi copper_soft glowing_vs ${SEASONAL}`],
])('the picker of %s offers its current looks', (widget, styles) => {
  expect(widgetPickerStyles(widget).join(' ')).toBe(styles);
});

test.each([
  [1, `classic ${SEASONAL}`],
  [2, `classic glowing_vs ${SEASONAL}`],
  [3, `classic copper_multi copper_soft ${SEASONAL}`],
  [8, `classic copper_multi copper_soft ${SEASONAL}`],
])('a battle of %d sides has the bar styles that can draw it', (sides, styles) => {
  expect(pkPickerStyles(sides).join(' ')).toBe(styles);
  expect(widgetPickerStyles('pk', pkPickerStyles(sides)).join(' ')).toBe(styles);
});

test('a colour is offered only where it was released', () => {
  expect(isArtStyleOffered('glacier_blue', 'memberBoard')).toBe(true);
  for (const widget of ['warmup', undefined]) expect(isArtStyleOffered('glacier_blue', widget)).toBe(false);
  expect(isArtStyleOffered('slate_card', 'poll')).toBe(false);
  expect(isArtStyleOffered('prism_disc', 'grid')).toBe(true);
});

test('the first-place picker keeps a retired style while it is the current one', () => {
  const offered = 'classic neon_outline_pulse particle_burst';
  const rings = 'sticker_ring_1 sticker_ring_2 sticker_ring_3 sticker_ring_5 sticker_ring_6 sticker_ring_7';
  expect(visibleTop1Styles('classic').join(' ')).toBe(`${offered} ${rings}`);
  expect(visibleTop1Styles('gem_inlay').join(' ')).toBe(`${offered} gem_inlay ${rings}`);
  expect(visibleTop1Styles('classic', false).join(' ')).toBe(offered);
});
