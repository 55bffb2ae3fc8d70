import { type Desk, expect, test } from './support/desk';

/** What stands on the scoring page; to be taken anew after a restart. */
async function openCards({ page, button }: Desk) {
  await button('Scoring Games').click();
  return {
    card: (name: string) => page.getByRole('article').filter({ has: button(name) }),
    gauntlet: page.getByRole('button', { name: 'Rotating stage' }),
    defender: page.getByRole('textbox', { name: 'Defender title' }),
    countdown: page.getByRole('checkbox', { name: 'Show countdown' }),
  };
}

/** The card file on this machine, as the host hands it out. */
const storedCards = ({ page }: Desk) =>
  page.evaluate(async () => {
    const record = await globalThis.desktop?.store.read('presets');
    return record?.found ? String(record.value) : '';
  });

test('a card set up beside the show is there after a restart, and gone once deleted', async ({ desk }) => {
  const { button } = desk;
  const { card, gauntlet, defender, countdown } = await openCards(desk);
  await button('Game 2').click();
  await button('Gift Wall').click();
  await expect(card('Game 2')).toContainText('Gift Wall');
  await button('PK Duel').click();
  await gauntlet.click();
  await defender.fill('King');
  await defender.press('Enter');
  await countdown.click();
  await expect(countdown).not.toBeChecked();
  await expect.poll(() => storedCards(desk)).toContain('"showCountdown":false');
  const { activeGame, gauntlet: liveGauntlet, grid } = desk.room.state;
  expect([activeGame, liveGauntlet, grid]).toEqual(['pk_duel_giftbind', null, null]);

  await desk.restart();
  const after = await openCards(desk);
  await expect(after.card('Game 2')).toContainText('Gauntlet PK');
  await expect(after.defender).toHaveValue('King');
  await expect(after.countdown).not.toBeChecked();
  await after.card('Game 2').getByRole('button', { name: 'Delete config' }).click();
  await expect(after.defender).toHaveValue('');
  await expect(after.countdown).toBeChecked();
});

test('a card goes to the home page; deleted by mistake, it comes back to its place there', async ({
  desk,
}) => {
  const { button, notice } = desk;
  const { card } = await openCards(desk);
  await button('Song Requests').click();
  await button('Save to Home').click();
  await expect(notice('Pinned to Home')).toBeVisible();
  await expect(button('✓ Now on Home')).toBeVisible();
  await expect(card('Game 1')).toContainText('On Home');

  await card('Game 1').getByRole('button', { name: 'Delete config' }).click();
  await expect(card('Game 1')).toContainText('+ New config');
  await notice('Removed').getByRole('button', { name: 'Undo' }).click();
  await expect(notice('Restored')).toBeVisible();
  await expect(card('Game 1')).toContainText('Song Requests');
  await expect(card('Game 1')).toContainText('On Home');
  await expect(button('Save')).toBeEnabled();
});

test('a duel of five becomes a gauntlet of five and a duel again; two cards are mistaken for rubbish', async ({
  desk,
}) => {
  const { page, button, notice } = desk;
  const { card, gauntlet } = await openCards(desk);
  await page.getByRole('radio', { name: '5p' }).click();
  await expect(card('Game 1')).toContainText('PK Duel (5-player) · Stickers');
  await gauntlet.click();
  await expect(card('Game 1')).toContainText('Gauntlet PK');
  await expect.poll(() => storedCards(desk)).toContain('"playerCount":5');
  await page.getByRole('button', { name: 'One and done' }).click();
  await expect(card('Game 1')).toContainText('PK Duel (5-player)');

  const name = page.getByRole('textbox', { name: 'e.g. Friday night PK' });
  await page.getByText('Config name').locator('..').getByRole('button').click();
  await name.fill('Battle royale');
  await name.press('Enter');
  await button('Game 2').click();
  await button('Free Stage').click();
  await expect(card('Game 2')).toContainText('Free Stage');

  // Only the last one can come back, so nothing offers the first.
  await card('Game 2').getByRole('button', { name: 'Delete config' }).click();
  await card('Battle royale').getByRole('button', { name: 'Delete config' }).click();
  await expect(card('Game 1')).toContainText('+ New config');
  await expect(notice('Removed')).toHaveCount(1);
  await notice('Removed').getByRole('button', { name: 'Undo', disabled: false }).click();
  await expect(card('Battle royale')).toContainText('PK Duel (5-player)');
  await expect(card('Game 2')).toContainText('+ New config');
});
