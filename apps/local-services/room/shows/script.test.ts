import { expect, test } from 'vitest';
import { testRoom } from '../testRoom';
import { setStage } from './script';

test('the demo room is as new, so that a console gives it all that it remembers; a first duel has its gifts', () => {
  const { room } = testRoom();
  setStage(room);
  expect(room.state).toMatchObject({ settingsRestorable: true, giftBindings: null });
  room.carryOut({ cmd: 'game.load', game: 'pk_duel_giftbind' });
  expect(room.state).toMatchObject({ giftBindings: { 1001: 'A', 1004: 'B' }, giftBindingsParked: null });
});
