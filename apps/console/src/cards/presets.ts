import { useConsole } from '../store/console';
import { watchLiveRoom } from './cardInLiveRoom';
import { defaultPresetIO } from './cardStorage';
import { createCardStore } from './cardStore';

/** The streamer's cards. */
export const usePresets = createCardStore({ now: Date.now, openIO: defaultPresetIO });

watchLiveRoom(useConsole, () => usePresets.getState().setActiveSlotId(null));
