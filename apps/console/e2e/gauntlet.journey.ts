import { expect, test } from './support/desk';

const viewer = (name: string) => ({ id: name, handle: name.toLowerCase(), nickname: name });

test('a gauntlet takes over the roster, and its round is won after the console was started anew', async ({
  desk,
}) => {
  test.slow();
  const room = desk.services.rooms.room('demo');
  for (const [handle, nickname, signatureGiftId] of [
    ['mia', 'Mia', '1001'],
    ['ray', 'Ray', '1004'],
    ['zoe', 'Zoe', '1006'],
  ]) {
    room.carryOut({ cmd: 'hostLibrary.upsert', handle, nickname, signatureGiftId });
  }
  const button = (name: string) => desk.page.getByRole('button', { name, exact: true });
  const fighter = (name: string) => desk.page.getByRole('group', { name, exact: true });

  await button('Scoring Games').click();
  await button('PK Duel').click();
  await desk.page.getByRole('button', { name: /Rotating stage/ }).click();
  await desk.page.getByRole('textbox', { name: 'Enter name to join queue' }).fill('Guest');
  await button('Add').click();
  await fighter('Guest').getByRole('button', { name: 'Sticker' }).click();
  await desk.page.getByRole('dialog').getByText('甜甜圈', { exact: true }).click();
  await fighter('Mia').getByRole('button', { name: 'Move down' }).click();
  await desk.page.getByRole('combobox', { name: 'Players on stage' }).selectOption('2p');
  await desk.page.getByRole('button', { name: /^○ Last place leaves/ }).click();
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  await button('Back to Home').click();

  await button('Put on live').click();
  await button('Start (3 min)').click();
  await expect(desk.page.getByRole('timer').last()).toHaveText(/^02:/);
  room.experience({ kind: 'gift', viewer: viewer('Ann'), giftId: '1001', count: 30 });
  room.experience({ kind: 'gift', viewer: viewer('Ben'), giftId: '1004', count: 2 });
  await expect(fighter('Mia').first()).toContainText('Leading');

  await desk.restart();
  await button('End this round').click();
  await button('Settle this round now by the current scores?').click();
  await expect(desk.page.getByText('Last Round: Challenger Wins')).toBeVisible();
  await expect(fighter('Mia').first()).toContainText('1 Wins');
  await expect(fighter('Mia').first()).toContainText('Defender');
});
