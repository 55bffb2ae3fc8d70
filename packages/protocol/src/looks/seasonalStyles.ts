/** The seasonal looks, which several widgets offer beside their own styles. */
export const SEASONAL_STYLE_IDS = [
  'xmas_ribbon',
  'lny_lacquer',
  'dawn_pearl',
  'gala_balloons',
  'amethyst_orb',
  'starlight_velvet',
] as const;
