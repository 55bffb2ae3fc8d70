import { desktop } from '../services/desktop';
import { pageStorage } from '../services/pageStorage';
import type { PresetsFile } from './card';
import { emptyPresetsFile, parsePresetsFile } from './cardFile';

/** "presets.bak" holds the file that was there before an unreadable or an imported one took its place. */
type CardFileKey = 'presets' | 'presets.bak';

/** Where the card file lies. Both functions fail when the store can't do it. */
export interface PresetIO {
  /** The stored text; null when there is none. */
  read: () => Promise<string | null>;
  write: (key: CardFileKey, text: string) => Promise<void>;
}

/** The host's settings store, or the page's own storage in a plain browser. */
export function defaultPresetIO(): PresetIO {
  return desktop ? hostPresetIO(desktop.store) : pagePresetIO(pageStorage());
}

export function hostPresetIO(store: Pick<NonNullable<typeof desktop>['store'], 'read' | 'set'>): PresetIO {
  return {
    async read() {
      // Strict: an unreadable store must not look like an empty one.
      const record = await store.read('presets');
      if (!record.found || record.value === null) return null;
      return typeof record.value === 'string' ? record.value : JSON.stringify(record.value);
    },
    write: async (key, text) => store.set(key, text),
  };
}

function pagePresetIO(storage: ReturnType<typeof pageStorage>): PresetIO {
  const present = () => {
    if (!storage) throw new Error('this page has no storage');
    return storage;
  };
  return {
    read: async () => present().getItem('moonrail.presets'),
    write: async (key, text) => present().setItem(`moonrail.${key}`, text),
  };
}

export function savePresets(io: PresetIO, file: PresetsFile): Promise<void> {
  return io.write('presets', JSON.stringify(file));
}

/** A missing file begins empty; one that can't be read is kept aside. A repaired one is stored with the next change. */
export async function loadPresets(io: PresetIO): Promise<{ file: PresetsFile; corrupted: boolean }> {
  const text = await io.read();
  const stored = text === null ? null : parsePresetsFile(text);
  if (stored) return { file: stored, corrupted: false };
  const file = emptyPresetsFile();
  if (text !== null) await io.write('presets.bak', text);
  await savePresets(io, file);
  return { file, corrupted: text !== null };
}
