import { expect, test } from './support/desk';
import { give } from './support/people';
import { openTool, takeHome } from './support/steps';

test('viewers enter a lucky-fan round by giving; the winner is told when the overlay reveals it', async ({
  desk,
}) => {
  const { page, room, button } = desk;
  const main = page.getByRole('main');

  await openTool(desk, 'Lucky Fans');
  await page.getByRole('switch', { name: 'Gift to enter' }).click();
  const threshold = page.getByLabel('Per-gift threshold (coins)');
  await threshold.fill('10');
  await threshold.press('Enter');
  await page.getByRole('radio', { name: '5 s', exact: true }).click();
  await expect
    .poll(() => room.state.luckyFans)
    .toMatchObject({ giftEntry: true, thresholdDiamonds: 10, revealDelayMs: 5000 });
  await takeHome(desk);

  await button('Start round').click();
  await expect(button('Pause')).toBeVisible();
  give(desk, 'Ann', '1006', 2);
  await expect(main.getByText('1 entrants · 4 tickets total')).toBeVisible();
  const place = await button('Draw').boundingBox();
  await button('Close entries').click();
  await expect(button('Draw')).toBeEnabled();
  expect(await button('Draw').boundingBox()).toEqual(place);
  await button('Draw').click();
  await expect(main.getByText(/^Rolling · result in \d+s$/)).toBeVisible();
  await expect(main.getByText('No draws yet')).toBeVisible();
  // The winner stands in the room from the first moment on.
  expect(room.state.luckyFans?.lastWinners).toEqual(['Ann']);
  await button('Void').waitFor();
  expect(Date.now()).toBeGreaterThanOrEqual((room.state.luckyFans?.lastDrawnAt ?? Infinity) + 5000);

  await button('Void').click();
  await button('Void this draw?').click();
  await expect(main.getByText('Voided')).toBeVisible();
  await expect(button('Draw')).toBeEnabled();
});
