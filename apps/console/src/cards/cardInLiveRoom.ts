import type { StoreApi } from 'zustand';
import type { Console } from '../store/consoleState';
import { roomKeyOf } from '../store/context';
import { forgetLiveSlotOf } from './liveSlots';

export type ConsoleStore = StoreApi<Console>;

/** Calls back when the card on air is on air no more: in another room, or in one that its server begins anew. */
export function watchLiveRoom(store: ConsoleStore, onOtherRoom: () => void): () => void {
  return store.subscribe((next, previous) => {
    const beginsAnew = next.state.settingsRestorable === true && previous.state.settingsRestorable !== true;
    if (beginsAnew) forgetLiveSlotOf(roomKeyOf(next));
    if (beginsAnew || roomKeyOf(next) !== roomKeyOf(previous)) onOtherRoom();
  });
}
