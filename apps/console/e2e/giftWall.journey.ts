/*
 * A gift wall is filled from the roster, changed by hand and played. The first gift comes before
 * the start and must not count. The lead then passes from one host to the other across a restart,
 * so the winner depends on gifts from both sides of it.
 */
import { expect, test } from './support/desk';
import { fillRoster, give } from './support/people';
import { endRound, openGame, takeHome } from './support/steps';

test('a gift wall is set up from the roster, played across a restart of the console, and won', async ({
  desk,
}) => {
  const { room, button } = desk;
  // Not a constant, because the restart further down hands back another page.
  let { page } = desk;
  fillRoster(desk, [
    { handle: 'mia', nickname: 'MIA', signatureGiftId: '1001' },
    { handle: 'ray', nickname: 'RAY', signatureGiftId: '1004' },
    { handle: 'zoe', nickname: 'ZOE' },
  ]);

  await openGame(desk, 'Gift Wall');
  const texts = page.getByRole('textbox', { name: 'Custom text' });
  // The wall begins with four cells; the roster has three hosts.
  await expect(page.getByRole('combobox', { name: 'Host name 3' })).toHaveText(/ZOE/);
  // Counting from 0, this is the fourth cell, the one left over without a host.
  await page.getByTitle('Delete Slot').nth(3).click();
  await button('Select Sticker').click();
  await page.getByRole('dialog').getByText('Doughnut', { exact: true }).click();
  await texts.first().fill('Sing!');
  // Moves the first cell down by one with the keyboard, which puts Ray's before Mia's, as the
  // order checked below shows.
  await page.getByTitle(/^Drag/).first().press('ArrowDown');
  await page.getByTitle('Star orbit').click();
  await takeHome(desk);
  await button('Put on live').click();

  // After a gift outside a round the start asks first. The second press falls where the first one did.
  give(desk, 'Ann', '1001', 1);
  await expect(page.getByText('Outside the round, not scored')).toBeVisible();
  await button('Start (5 min)').click();
  await expect(page.getByRole('button', { name: /Click again to start$/ })).toBeVisible();
  // Unlike click, the bare mouse doesn't look for the button. The press counts only if the
  // question has appeared exactly where Start was.
  await page.mouse.down();
  await page.mouse.up();
  await expect(button('Pause')).toBeVisible();
  // A text of its own stands in for the name, so Mia's cell reads "Sing!".
  expect(room.state.grid?.slots?.map(({ name, text }) => text || name)).toEqual(['RAY', 'Sing!', 'ZOE']);
  give(desk, 'Ann', '1001', 30);
  await expect(page.getByText('Leading: MIA')).toBeVisible();
  await button('MIA — Round donors').click();
  await expect(page.getByRole('dialog').getByRole('listitem')).toContainText('Ann');
  await page.keyboard.press('Escape');

  page = await desk.restart();
  // Gift 1004 counts 5 in the home journey, where 30 of them make 150. Nine make 45 here and
  // overtake Mia's 30.
  give(desk, 'Ben', '1004', 9);
  await endRound(desk);
  await expect(page.getByRole('main').getByText('Winner: RAY')).toBeVisible();
});
