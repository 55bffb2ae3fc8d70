import type { RoomState } from '@kelvo/protocol';
import { SingleTimer } from '@kelvo/ws-client';
import type { Clock } from '../../store/collaborators';
import type { CardData } from '../card';
import { buildPresetCmds, configSigOf } from '../commandList';

/**
 * The room that recorded commands went to. Its server sends an answer at once and the change in its own time, so that
 * either may come first, and the change of an earlier command between the two.
 */
export interface EditedRoom {
  /** Its configuration when the commands were sent. */
  before: string | null;
  /** Null while nobody knows it. */
  state: () => RoomState | null;
  /** Nothing more will be heard of it. */
  isGone: () => boolean;
  /** Viewers see it. */
  isOnAir: () => boolean;
  release: () => void;
}

/** `confirmCardCommands` of the card store, for one card. */
export type Confirm = (room: Pick<CardData, 'gameId' | 'cmds'> | null, hasAll: boolean) => boolean;

const LOOK_EVERY_MS = 2000;
/** Commands that changed nothing are never seen in the room. */
const MAX_LOOKS = 10;

/** Looks at the room until it has changed since the commands were sent, and stays as it is. The result ends it. */
export function confirmWhenSettled(room: EditedRoom, clock: Clock, confirm: Confirm): () => void {
  const timer = new SingleTimer(clock);
  const configNow = () => {
    const state = room.state();
    return state && configSigOf(state);
  };
  let looks = 0;
  let lastSeen = configNow();

  const look = () => {
    const state = room.state();
    const config = configNow();
    const isGone = room.isGone();
    const hasAll = !isGone && config !== null && config === lastSeen && config !== room.before;
    if (state) confirm({ gameId: state.activeGame, cmds: buildPresetCmds(state) }, hasAll);
    looks += 1;
    const isOver = hasAll || isGone || looks >= MAX_LOOKS;
    if (isOver && confirm(null, true)) {
      end();
      return;
    }
    lastSeen = config;
    timer.start(LOOK_EVERY_MS, look);
  };
  const end = () => {
    timer.stop();
    room.release();
  };
  timer.start(LOOK_EVERY_MS, look);
  return end;
}
