/** What all overlay pages of a room share: the font of their texts and their sound. */

export const OVERLAY_FONT_IDS = [
  'iansui',
  'noto_sans_tc',
  'taipei_sans_tc_beta',
  'jf_open_huninn',
  'chocolate_classical_sans',
] as const;
export type OverlayFontId = (typeof OVERLAY_FONT_IDS)[number];
export const DEFAULT_OVERLAY_FONT: OverlayFontId = 'iansui';

export interface SoundState {
  enabled: boolean;
  /** From 0 to 1. */
  volume: number;
}

export const DEFAULT_SOUND_ENABLED = true;
export const DEFAULT_SOUND_VOLUME = 0.8;

export function defaultSoundState(): SoundState {
  return { enabled: DEFAULT_SOUND_ENABLED, volume: DEFAULT_SOUND_VOLUME };
}
