import type { PresetsFile } from '../../../cards/card';
import { defaultPresetIO, type PresetIO } from '../../../cards/cardStorage';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { readPresetTransfer } from '../../../cards/transfer/transferFile';

/** The card file of this machine, as a backup reads and replaces it. */

/** Fails with "presets_unreadable". */
export async function readableCardFile(): Promise<PresetsFile> {
  await usePresets.getState().init();
  const { file, loaded, loadError } = usePresets.getState();
  if (!loaded || loadError) throw new Error('presets_unreadable');
  return file;
}

/** Replaces the stored cards; what was there stays as "presets.bak". */
async function restorePresetTransfer(
  raw: string,
  isLocked: () => boolean,
  io: PresetIO,
  beforeCommit: () => void,
): Promise<PresetsFile> {
  const refuseDuringRound = () => {
    if (isLocked()) throw new Error('round_running');
  };
  refuseDuringRound();
  const file = readPresetTransfer(raw);
  const stored = await io.read();
  if (stored !== null) await io.write('presets.bak', stored);
  // A round may have begun meanwhile.
  refuseDuringRound();
  beforeCommit();
  await io.write('presets', JSON.stringify(file));
  return file;
}

/** Replaces the cards, and forgets which of the old ones was chosen or on air. */
export async function restorePresets(raw: string, isLocked: () => boolean): Promise<PresetsFile> {
  const { invalidateCardCommands, setSelectedSlotId } = usePresets.getState();
  const file = await restorePresetTransfer(raw, isLocked, defaultPresetIO(), invalidateCardCommands);
  setSelectedSlotId(null);
  usePresets.setState({ file, loaded: true, selectedSlotId: null });
  useOnAir.getState().removeAll();
  return file;
}

/** Remembers the cards as they are; the function that it gives brings them back in place of `restored`. */
export async function rememberPresets(): Promise<(restored: PresetsFile) => Promise<void>> {
  const io = defaultPresetIO();
  const store = usePresets.getState();
  const { slotId } = useOnAir.getState();
  const text = await io.read();
  return async (restored) => {
    // Whoever has changed the new cards since wants to keep them.
    const isUntouched = () => usePresets.getState().file === restored;
    if (!isUntouched() || (await io.read()) !== JSON.stringify(restored) || !isUntouched()) return;
    await io.write('presets', text ?? JSON.stringify(store.file));
    if (!isUntouched()) return;
    usePresets.setState(store, true);
    useOnAir.setState({ slotId });
    usePresets.getState().invalidateCardCommands();
  };
}
