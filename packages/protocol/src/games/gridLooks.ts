/** How the first-place cell of the donor grid may look. */
export const GRID_TOP1_STYLE_OPTIONS = [
  'classic',
  'neon_outline_pulse',
  'particle_burst',
  'gem_inlay',
  'sticker_ring_1',
  'sticker_ring_2',
  'sticker_ring_3',
  'sticker_ring_4',
  'sticker_ring_5',
  'sticker_ring_6',
  'sticker_ring_7',
  'animated_highlight',
] as const;
export type GridTop1Style = (typeof GRID_TOP1_STYLE_OPTIONS)[number];

/** The first-place ring that each retired stage skin of the grid drew. */
export const GRID_STAGE_SKIN_RINGS = {
  stage_aurora: 'sticker_ring_1',
  stage_orbit: 'sticker_ring_2',
  stage_geometry: 'sticker_ring_3',
  stage_plasma: 'sticker_ring_5',
  stage_sunburst: 'sticker_ring_6',
  stage_ripples: 'sticker_ring_7',
} as const satisfies Record<string, GridTop1Style>;

/** Where the countdown sits; the "black" ones put it on a dark plate. */
export const GRID_COUNTDOWN_ALIGN_OPTIONS = [
  'center',
  'left',
  'right',
  'center_black',
  'left_black',
  'right_black',
] as const;
export type GridCountdownAlign = (typeof GRID_COUNTDOWN_ALIGN_OPTIONS)[number];
export const GRID_COUNTDOWN_ALIGN_DEFAULT: GridCountdownAlign = 'center_black';

/** The colour of the first-place cell's glow and frame. */
export const GRID_FX_COLOR_OPTIONS = [
  'gold',
  'blue',
  'gray',
  'teal',
  'pink',
  'purple',
  'red',
  'silver',
] as const;
export type GridFxColor = (typeof GRID_FX_COLOR_OPTIONS)[number];
export const GRID_FX_COLOR_DEFAULT: GridFxColor = 'gold';

export const GRID_FX_COLOR_HEX: Readonly<Record<GridFxColor, string>> = {
  gold: '#FFD166',
  blue: '#5C7CFF',
  gray: '#A3A3A3',
  teal: '#2EC4B6',
  pink: '#FF9EB5',
  purple: '#B264F0',
  red: '#FF4D4D',
  silver: '#E4E7EC',
};
