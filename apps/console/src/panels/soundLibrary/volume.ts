import { clamp, isFiniteNumber } from '@kelvo/protocol';
import { create } from 'zustand';
import { pageStorage } from '../../services/pageStorage';
import { storedText } from '../../services/storedRecord';

/** How loud the sound library plays on this machine, from 0 to 1. */

const SOUND_LIBRARY_VOLUME_KEY = 'kelvo.soundLibraryVolume';
const SOUND_LIBRARY_DEFAULT_VOLUME = 0.8;

export function clampSoundLibraryVolume(value: unknown): number {
  return isFiniteNumber(value) ? clamp(value, 0, 1) : SOUND_LIBRARY_DEFAULT_VOLUME;
}

const stored = storedText(SOUND_LIBRARY_VOLUME_KEY, pageStorage());

export const useSoundLibraryVolume = create<number>(() =>
  clampSoundLibraryVolume(Number.parseFloat(stored.read() ?? '')),
);
