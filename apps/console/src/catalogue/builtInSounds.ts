import { clamp, isFiniteNumber } from '@kelvo/protocol';

/** The sounds that come with the sound library, and how loud it plays. */

export const BUILTIN_SOUNDS = [
  { id: 'applause-concert', category: 'cheer' },
  { id: 'applause-hall', category: 'cheer' },
  { id: 'drumroll', category: 'drumroll' },
  { id: 'drumroll-long', category: 'drumroll' },
  { id: 'buzzer', category: 'fail' },
  { id: 'fail-trumpet', category: 'fail' },
  { id: 'fail-retro', category: 'fail' },
  { id: 'laugh-giggle', category: 'laugh' },
  { id: 'laugh-evil', category: 'laugh' },
  { id: 'ding', category: 'win' },
  { id: 'win-success', category: 'win' },
  { id: 'win-fanfare', category: 'win' },
  { id: 'win-chiptune', category: 'win' },
  { id: 'whoosh-air', category: 'whoosh' },
  { id: 'whoosh-swish', category: 'whoosh' },
  { id: 'whoosh-sweep', category: 'whoosh' },
  { id: 'airhorn', category: 'airhorn' },
  { id: 'airhorn-triple', category: 'airhorn' },
  { id: 'horn-bike', category: 'airhorn' },
] as const;
export type BuiltInSoundId = (typeof BUILTIN_SOUNDS)[number]['id'];
export type BuiltInSoundCategory = (typeof BUILTIN_SOUNDS)[number]['category'];

export const SOUND_LIBRARY_DEFAULT_VOLUME = 0.8;

/** A stored or chosen volume, from 0 to 1; the default for what is no number. */
export function clampSoundLibraryVolume(value: unknown): number {
  return isFiniteNumber(value) ? clamp(value, 0, 1) : SOUND_LIBRARY_DEFAULT_VOLUME;
}
