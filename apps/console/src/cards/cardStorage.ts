import { desktop } from '../services/desktop';
import { machineRecord } from '../services/machineRecord';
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

export const defaultPresetIO = (): PresetIO => hostPresetIO(desktop?.store);

export function hostPresetIO(host: Parameters<typeof machineRecord>[1]): PresetIO {
  const record = (key: CardFileKey) => machineRecord(key, host, `moonrail.${key}`);
  return { read: record('presets').read, write: (key, text) => record(key).write(text) };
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
