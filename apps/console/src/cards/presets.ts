import { onLeaving } from '../services/leaving';
import { useConsole } from '../store/console';
import { defaultPresetIO } from './cardStorage';
import { createCardStore } from './cardStore';
import { useOnAir } from './onAir';

/** The streamer's cards. */
export const usePresets = createCardStore({ now: Date.now, openIO: defaultPresetIO, onAir: useOnAir });

useOnAir.getState().watch(useConsole);
onLeaving(usePresets.getState().close);
