import { oneOf } from '../room/values';

/** The looks of the solo goal and of its celebration. */

export const SOLO_SKIN_IDS = [
  'charcoal',
  'charcoal_ribbon',
  'classic',
  'classic_ribbon',
  'rose',
  'rose_ribbon',
  'black_gold',
  'black_gold_ribbon',
  'stage_glow',
  'stage_glow_blue',
  'stage_glow_purple',
  'stage_glow_pink',
  'stage_glow_orange',
  'stage_glow_gold',
] as const;
export type SoloSkinId = (typeof SOLO_SKIN_IDS)[number];
/** Also the skin of a record that carries none. */
export const DEFAULT_SOLO_SKIN: SoloSkinId = 'classic';

export const SOLO_CELEBRATE_STYLES = [
  'original',
  'glass_bubbles',
  'line_fireworks',
  'crayon_confetti',
  'geo_burst',
] as const;
export type SoloCelebrateStyle = (typeof SOLO_CELEBRATE_STYLES)[number];
export const DEFAULT_SOLO_CELEBRATE_STYLE: SoloCelebrateStyle = 'original';

export function soloCelebrateStyleOf(value: unknown): SoloCelebrateStyle {
  return oneOf(SOLO_CELEBRATE_STYLES, value, DEFAULT_SOLO_CELEBRATE_STYLE);
}
