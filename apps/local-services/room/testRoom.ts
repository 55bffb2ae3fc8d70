import { seeded } from './chance';
import { Room, type RoomOptions } from './liveRoom';
import type { Viewer } from './viewers';

/** For tests: a room whose clock stands until it is moved. */
export function testRoom(options: Partial<RoomOptions> = {}) {
  const clock = { now: 1_700_000_000_000 };
  const room = new Room({ key: 'demo', now: () => clock.now, random: seeded(1), ...options });
  return {
    room,
    clock,
    pass(ms: number) {
      clock.now += ms;
      room.advance();
    },
    give: (giftId: string, count = 1, viewer = ann) =>
      room.experience({ kind: 'gift', viewer, giftId, count }),
  };
}

export const ann: Viewer = { id: '1', handle: 'ann', nickname: 'Ann' };
export const bob: Viewer = { id: '2', handle: 'bob', nickname: 'Bob' };
