/*
 * Sets up a timer through the page, then checks the room's record of it while gifts and presses
 * change it. The room is the measure here: the page may lag behind it after the line has dropped.
 */
import { remainingMs, type TimerItem } from '@kelvo/protocol';
import { expect, test } from './support/desk';
import { give } from './support/people';
import { openTool, takeHome } from './support/steps';

test('a marathon is set up, run from the home page and extended by gifts, also over a broken line', async ({
  desk,
}) => {
  const { page, services, room, button } = desk;
  const marathon = () => room.state.timer?.items[0] as TimerItem;
  // Reckoned anew at each call, as a running timer's rest depends on the present time.
  const secondsLeft = () => Math.round(remainingMs(marathon(), Date.now()) / 1000);

  await openTool(desk, 'Timer');
  await page.getByRole('radio', { name: 'Marathon' }).click();
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Until midnight');
  await page.getByRole('switch', { name: 'Add/remove time for gifts' }).click();
  await button('+ Add gift').click();
  await page.getByRole('dialog').getByRole('button', { name: /Rose/ }).first().click();
  const seconds = page.getByRole('table').getByRole('spinbutton');
  await seconds.fill('60');
  await seconds.press('Enter');
  await expect.poll(marathon).toMatchObject({
    name: 'Until midnight',
    config: { giftOn: true, giftRules: [{ seconds: 60, direction: 1 }] },
  });
  await takeHome(desk);

  await button('Start').click();
  await expect(button('Pause')).toBeVisible();
  // The gift was picked by its name, so its id is read back from the rule; another id would add no
  // time.
  const rules = (marathon().config as { giftRules: { giftId: string }[] }).giftRules;
  // Comes before the gift, so that the page has to learn of it after reconnecting.
  services.rooms.dropSockets('demo');
  give(desk, 'Ann', rules[0]?.giftId ?? '', 5);
  // The line is back with what happened meanwhile.
  await expect(page.getByRole('main').getByText('Ann')).toBeVisible({ timeout: 20_000 });
  await button('+30s').click();
  // Five gifts of 60 seconds bring 300 and the button 30, so the timer must have started with more
  // than 570, which the journey leaves to the tool's default.
  await expect.poll(secondsLeft).toBeGreaterThan(900);
  // Right after "Start" a press counts as its second half.
  await expect(async () => {
    // A short limit lets a swallowed press fail soon and be tried again.
    await button('Pause').click({ timeout: 1000 });
    await expect(button('Resume')).toBeVisible({ timeout: 1000 });
  }).toPass();
  expect(marathon().phase).toBe('paused');
});
