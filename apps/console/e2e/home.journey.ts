import { expect, test } from './support/desk';
import { prepareEvening } from './support/evening';

test('an evening: a card goes on air, its round is played over a broken line, the next card follows', async ({
  desk,
}) => {
  const { page, services } = desk;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const toast = (text: string) => page.getByRole('status').filter({ hasText: text }).last();
  const room = services.rooms.room('demo');
  const give = (giftId: string, count: number) =>
    room.experience({ kind: 'gift', viewer: { id: 'v1', handle: 'ann', nickname: 'Ann' }, giftId, count });
  await prepareEvening(desk);

  await button('First duel').click();
  await expect(toast('Applied')).toBeVisible();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  give('1001', 70);
  const side = (name: string) => page.getByRole('main').getByRole('group', { name });
  await expect(side('Luna')).toContainText('70');

  services.rooms.dropSockets('demo');
  give('1004', 30);
  await expect(side('Ray')).toContainText('150', { timeout: 20_000 });
  // During a round the other card is only looked at.
  await button('Three of us').click();
  await expect(page.getByText('You can start this card after “PK Duel” ends.')).toBeVisible();
  await button('Back to PK Duel controls →').click();

  await button('End this round').click();
  await button('End round? Tap again').click();
  await expect(button('Start again')).toBeVisible({ timeout: 20_000 });

  await button('Three of us').click();
  services.rooms.dropSockets('demo');
  await expect(toast('Applied')).toBeVisible({ timeout: 20_000 });
  expect(room.state.activeGame).toBe('pk_duel_3');
  expect(room.state.giftBindings).toEqual({ 1001: 'A', 1004: 'B', 1006: 'C' });
  await expect(button('Start (1 min 30 sec)')).toBeEnabled();

  // From now on viewers see every change of that card.
  await button('Edit settings').click();
  await page.getByRole('radio', { name: 'Wins', exact: true }).click();
  await expect.poll(() => room.state.pk.recordDisplay).toBe('wins');
});
