import { useConsole } from '../store/console';
import { defaultPresetIO } from './cardStorage';
import { createCardStore } from './cardStore';
import { watchLiveRoom } from './liveRoom';

/** The streamer's cards. */
export const usePresets = createCardStore({ now: Date.now, openIO: defaultPresetIO });

watchLiveRoom(useConsole, () => usePresets.getState().setActiveSlotId(null));
