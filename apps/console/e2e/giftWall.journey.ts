import { expect, test } from './support/desk';

const viewer = (name: string) => ({ id: name, handle: name.toLowerCase(), nickname: name });

test('a gift wall is set up from the roster, played across a restart of the console, and won', async ({
  desk,
}) => {
  let { page } = desk;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const room = desk.services.rooms.room('demo');
  for (const [handle, signatureGiftId] of [
    ['mia', '1001'],
    ['ray', '1004'],
    ['zoe', null],
  ]) {
    room.carryOut({ cmd: 'hostLibrary.upsert', handle, nickname: handle?.toUpperCase(), signatureGiftId });
  }

  await button('Scoring Games').click();
  await button('Gift Wall').click();
  const texts = page.getByRole('textbox', { name: 'Custom text' });
  // The wall begins with four cells; the roster has three hosts.
  await expect(page.getByRole('combobox', { name: 'Host name 3' })).toHaveText(/ZOE/);
  await button('Delete Slot').last().click();
  await button('Select Sticker').click();
  await page.getByRole('dialog').getByText('甜甜圈', { exact: true }).click();
  await texts.first().fill('Sing!');
  await page.getByTitle(/^Drag/).first().press('ArrowDown');
  await page.getByTitle('Star orbit').click();
  await button('Save to Home').click();
  await button('Back to Home').click();
  await button('Put on live').click();

  await button('Start (5 min)').click();
  await expect(button('Pause')).toBeVisible();
  expect(room.state.grid?.slots?.map(({ name, text }) => text || name)).toEqual(['RAY', 'Sing!', 'ZOE']);
  room.experience({ kind: 'gift', viewer: viewer('Ann'), giftId: '1001', count: 30 });
  await expect(page.getByText('Leading: MIA')).toBeVisible();
  await button('MIA — Round donors').click();
  await expect(page.getByRole('dialog').getByRole('listitem')).toContainText('Ann');
  await page.keyboard.press('Escape');

  page = await desk.restart();
  room.experience({ kind: 'gift', viewer: viewer('Ben'), giftId: '1004', count: 9 });
  await button('End this round').click();
  await button('End round? Tap again').click();
  await expect(page.getByText('Winner: RAY')).toBeVisible();
});
