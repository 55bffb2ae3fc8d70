import { deployment } from '../../../common/deployment';
import type { STR } from '../../locales';

type Names = typeof STR.soundLibrary;

interface BuiltInSound {
  id: keyof Names['sounds'];
  category: keyof Names['categories'];
}

/** The sounds that come with the library. */
export const BUILTIN_SOUNDS: readonly BuiltInSound[] = [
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
];

export function canUseSoundLibraryUpload(_dev: boolean, flavor: string): boolean {
  return flavor === 'stg';
}

/** Whether streamers can add sounds of their own. */
export const SOUND_LIBRARY_UPLOAD_ENABLED = canUseSoundLibraryUpload(false, deployment.flavor);
