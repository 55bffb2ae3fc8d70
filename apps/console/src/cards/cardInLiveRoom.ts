import type { RoomState } from '@kelvo/protocol';
import type { StoreApi } from 'zustand';
import type { Console } from '../store/consoleState';
import { roomKeyOf } from '../store/context';
import { forgetLiveSlotOf } from './liveSlots';

export type ConsoleStore = StoreApi<Console>;

/** Rooms that no server has told the console of. */
const blankRooms = new WeakSet<RoomState>();

/**
 * Whether the live room is the one that its server keeps. Until the first word of a new connection the console shows
 * a blank one; taking that for the card on air would replace the streamer's settings by factory ones.
 */
export function isServersRoom(state: RoomState): boolean {
  return !blankRooms.has(state);
}

/** Calls back when the card on air is on air no more: in another room, or in one that its server begins anew. */
export function watchLiveRoom(store: ConsoleStore, onOtherRoom: () => void): () => void {
  const { state: first, roomMsgSeq } = store.getState();
  if (roomMsgSeq === 0) blankRooms.add(first);
  return store.subscribe((next, previous) => {
    if (next.state !== previous.state && beginsConnection(next, previous)) blankRooms.add(next.state);
    const beginsAnew = next.state.settingsRestorable === true && previous.state.settingsRestorable !== true;
    if (beginsAnew) forgetLiveSlotOf(roomKeyOf(next));
    if (beginsAnew || roomKeyOf(next) !== roomKeyOf(previous)) onOtherRoom();
  });
}

/** Without a message of the room the log is emptied only where a new connection forgets the room before it. */
function beginsConnection(next: Console, previous: Console): boolean {
  return next.roomMsgSeq === previous.roomMsgSeq && next.log !== previous.log && next.log.length === 0;
}
