/*
 * A duel is built from a roster, a guest is added to it by hand, and a round is started. In the
 * middle of the round the console is restarted, and the round is then ended from the new page. The
 * result must still name the leader from before.
 */
import { expect, test } from './support/desk';
import { fillRoster, give } from './support/people';
import { openGame, takeHome } from './support/steps';

test('a gauntlet takes over the roster, and its round is won after the console was started anew', async ({
  desk,
}) => {
  // Triples the time allowed, since this journey holds a long setup and a restart.
  test.slow();
  const { button } = desk;
  fillRoster(desk, [
    { handle: 'mia', nickname: 'Mia', signatureGiftId: '1001' },
    { handle: 'ray', nickname: 'Ray', signatureGiftId: '1004' },
    { handle: 'zoe', nickname: 'Zoe', signatureGiftId: '1006' },
  ]);
  // Takes the page from the desk at every call, so it finds the group in the new page after the
  // restart too.
  const fighter = (name: string) => desk.page.getByRole('group', { name, exact: true });

  await openGame(desk, 'PK Duel');
  await desk.page.getByRole('button', { name: /Rotating stage/ }).click();
  await desk.page.getByRole('textbox', { name: 'Enter name to join queue' }).fill('Guest');
  await button('Add').click();
  await fighter('Guest').getByRole('button', { name: 'Sticker' }).click();
  await desk.page.getByRole('dialog').getByText('Doughnut', { exact: true }).click();
  await fighter('Mia').getByRole('button', { name: 'Move down' }).click();
  await desk.page.getByRole('combobox', { name: 'Players on stage' }).selectOption('2p');
  await desk.page.getByRole('button', { name: /^○ Last place leaves/ }).click();
  await takeHome(desk);

  await button('Put on live').click();
  await button('Start (3 min)').click();
  // Three minutes were set, so a timer that begins with 02: shows that the round is really running
  // before gifts are sent.
  await expect(desk.page.getByRole('timer').last()).toHaveText(/^02:/);
  // Gifts find their host by the signature gift in the roster: 1001 is Mia's, 1004 is Ray's.
  give(desk, 'Ann', '1001', 30);
  give(desk, 'Ben', '1004', 2);
  await expect(fighter('Mia').first()).toContainText('Leading');

  await desk.restart();
  await button('End this round').click();
  await button('Settle this round now by the current scores?').click();
  await expect(desk.page.getByRole('main').getByText('Last Round: Challenger Wins')).toBeVisible();
  await expect(fighter('Mia').first()).toContainText('1 Wins');
  await expect(fighter('Mia').first()).toContainText('Defender');
});
