import { useSoundLibraryVolume } from './volume';

/** Switched off in this build: it knows the volume that was stored, but shows nothing and sends nothing. */
export function SoundLibraryControl() {
  useSoundLibraryVolume();
  return null;
}
