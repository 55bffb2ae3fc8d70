import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';

/** Tells whether the name is stored. */
export function renameSelected(id: number, name: string): Promise<boolean> {
  return usePresets.getState().renameSlot(id, name.trim() || STR.scoringPage.defaultConfigName);
}
