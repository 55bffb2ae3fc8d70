import type { PresetIO } from '../../cards/cardStorage';

/** A card file in memory, with a switch for each thing that can go wrong. */
export class MemoryCardFile implements PresetIO {
  readonly texts: Partial<Record<string, string>> = {};
  canRead = true;
  canWrite = true;
  /** Why a write fails. */
  reason = 'read-only';
  writes = 0;

  async read() {
    if (!this.canRead) throw new Error('store:read store unavailable');
    return this.texts.presets ?? null;
  }

  async write(key: string, text: string) {
    if (!this.canWrite) throw new Error(this.reason);
    this.writes += 1;
    this.texts[key] = text;
  }
}
