import type { HostCandidate } from '@kelvo/protocol';
import { accountOf } from '../accounts';
import { seeded } from '../chance';
import type { Room } from '../liveRoom';
import { nextEvent } from './audience';
import roster from './roster.json' with { type: 'json' };

/** A live show that plays itself, so that a first look at the console finds something going on. */

/** Guests of the live who have got gifts but are not in the roster. */
const GUESTS = ['dj.koko', 'sam_the_drummer'].map((handle): HostCandidate => {
  const { tiktokUserId, nickname, avatarUrl } = accountOf(handle);
  return { userId: tiktokUserId ?? handle, handle, nickname, avatarUrl };
});

/**
 * Before the viewers come. The room is as new: its hosts and all that is set up come with the console, which keeps them from
 * one start to the next. Only the first duel finds its gifts.
 */
export function setStage(room: Room): Room {
  const [streamer] = roster.entries;
  room.carryOut({ cmd: 'room.connect', uniqueId: streamer?.handle });
  room.apply({
    patch: { giftBindingsParked: { 1001: 'A', 1004: 'B' }, hostLibrary: { candidates: GUESTS } },
  });
  return room;
}

/** Viewers come until they are stopped. While the room has no link to a live, they are away. */
export function letViewersCome(room: Room, chance = seeded(20)): () => void {
  let timer: NodeJS.Timeout;
  const next = () => {
    if (room.state.connection.source === 'connected') room.experience(nextEvent(room.state, chance));
    timer = setTimeout(next, 150 + chance() * 800);
  };
  next();
  return () => clearTimeout(timer);
}
