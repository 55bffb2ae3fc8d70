import type { HostCandidate, RoomCommand } from '@kelvo/protocol';
import { seeded } from '../chance';
import type { Room } from '../liveRoom';
import { nextEvent } from './audience';
import streamer from './streamer.json' with { type: 'json' };

/** A live show that plays itself, so that a first look at the console finds something going on. */

const SETTING: readonly RoomCommand[] = [
  { cmd: 'room.connect', uniqueId: streamer.handle },
  { cmd: 'hostLibrary.upsert', ...streamer, signatureGiftId: '1001' },
  { cmd: 'hostLibrary.upsert', handle: 'ray_on_air', nickname: '阿瑞', signatureGiftId: '1004' },
  { cmd: 'hostLibrary.upsert', handle: 'mina.sings', nickname: 'Mina', signatureGiftId: '1006' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: streamer.handle },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'ray_on_air' },
  { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
];

/** Guests of the live who have got gifts but are not in the roster. */
const GUESTS: HostCandidate[] = [
  { userId: '9001', handle: 'dj.koko', nickname: 'DJ コーコー' },
  { userId: '9002', handle: 'sam_the_drummer' },
];

/** Before the viewers come. */
export function setStage(room: Room) {
  for (const command of SETTING) room.carryOut(command);
  // Nothing of this was the streamer's choice: remembered settings may still come back.
  room.apply({ patch: { settingsRestorable: true, hostLibrary: { candidates: GUESTS } } });
}

/** Viewers come until they are stopped. While the room has no link to a live, they are away. */
export function letViewersCome(room: Room, chance = seeded(20)): () => void {
  let timer: NodeJS.Timeout;
  const next = () => {
    if (room.state.connection.source === 'connected') room.experience(nextEvent(chance));
    timer = setTimeout(next, 150 + chance() * 1200);
  };
  next();
  return () => clearTimeout(timer);
}
