import { gamePin, storeCards } from './cards';
import type { Desk } from './desk';
import { fillRoster } from './people';

/** `bindings`: which side each gift counts for. */
const cardOf = (id: number, name: string, game: string, durationSec: number, bindings: object) => ({
  id,
  name,
  savedAt: 1,
  gameId: game,
  cmds: [
    { cmd: 'game.load', game },
    { cmd: 'attribution.giftReplace', bindings },
  ],
  local: { durationMinutes: 1, durationSec, widgets: {} },
});

/** Two hosts are on stage and two cards on the home page, as they were prepared before the evening. */
export async function prepareEvening(desk: Desk) {
  fillRoster(desk, [
    { handle: 'luna', nickname: 'Luna' },
    { handle: 'ray', nickname: 'Ray' },
  ]);
  desk.room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'A', handle: 'luna' });
  desk.room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'B', handle: 'ray' });
  const cards = [
    cardOf(1, 'First duel', 'pk_duel_giftbind', 60, { 1001: 'A', 1004: 'B' }),
    cardOf(2, 'Three of us', 'pk_duel_3', 90, { 1001: 'A', 1004: 'B', 1006: 'C' }),
  ];
  await storeCards(desk, cards, [gamePin(1), gamePin(2)]);
  await desk.page.reload();
}
