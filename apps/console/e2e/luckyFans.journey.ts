import { expect, test } from './support/desk';

test('viewers enter a lucky-fan round by giving; the winner is told when the overlay reveals it', async ({
  desk,
}) => {
  const { page, services } = desk;
  const room = services.rooms.room('demo');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const main = page.getByRole('main');
  const give = (nickname: string, count: number) =>
    room.experience({
      kind: 'gift',
      viewer: { id: nickname, handle: nickname, nickname },
      giftId: '1006',
      count,
    });

  await button('Audience Interaction').click();
  await page.getByRole('tab', { name: 'Lucky Fans' }).click();
  await page.getByRole('switch', { name: 'Gift to enter' }).click();
  const threshold = page.getByLabel('Per-gift threshold (coins)');
  await threshold.fill('10');
  await threshold.press('Enter');
  await page.getByRole('radio', { name: '5 s', exact: true }).click();
  await expect
    .poll(() => room.state.luckyFans)
    .toMatchObject({ giftEntry: true, thresholdDiamonds: 10, revealDelayMs: 5000 });
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  await button('Back to Home').click();

  await button('Start round').click();
  await expect(button('Pause')).toBeVisible();
  give('Ann', 2);
  await expect(main.getByText('1 entrants · 4 tickets total')).toBeVisible();
  await button('Close entries').click();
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
