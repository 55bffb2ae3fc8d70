import { bindGifts, cardOf, gamePin, storeCards } from './cards';
import type { Desk } from './desk';
import { fillRoster } from './people';

/** Two hosts are on stage and two cards on the home page, as they were prepared before the evening. */
export async function prepareEvening(desk: Desk) {
  fillRoster(desk, [
    { handle: 'luna', nickname: 'Luna' },
    { handle: 'ray', nickname: 'Ray' },
  ]);
  desk.room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'A', handle: 'luna' });
  desk.room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'B', handle: 'ray' });
  const cards = [
    cardOf(1, 'First duel', 'pk_duel_giftbind', {
      cmds: [bindGifts({ 1001: 'A', 1004: 'B' })],
      durationSec: 60,
    }),
    cardOf(2, 'Three of us', 'pk_duel_3', {
      cmds: [bindGifts({ 1001: 'A', 1004: 'B', 1006: 'C' })],
      durationSec: 90,
    }),
  ];
  await storeCards(desk, cards, [gamePin(1), gamePin(2)]);
  await desk.page.reload();
}
