import type { Locator } from '@playwright/test';
import { expect, test } from './support/desk';
import { give } from './support/people';
import { openGame, takeHome } from './support/steps';

const CID = 'Cid who always arrives late but stays until the very end';

test('after a restart too viewers win the right to a song with the chosen gift; songs are played in order', async ({
  desk,
}) => {
  const { button } = desk;
  let { page } = desk;

  /** Right after a button has taken another's place, a press does not count. */
  const pressUntil = (name: string, next: Locator) =>
    expect(async () => {
      if (!(await next.isVisible())) await button(name).click({ timeout: 1000 });
      await expect(next).toBeVisible({ timeout: 2000 });
    }).toPass();

  await openGame(desk, 'Song Requests');
  await page.getByRole('radio', { name: /Specific gifts/ }).click();
  await button('Pick gifts ▾').click();
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Rose', { exact: true }).click();
  await dialog.getByRole('button', { name: 'Confirm' }).last().click();
  await page.getByRole('textbox', { name: 'Slots' }).fill('1');
  await page.getByTitle('Vinyl Deck').click();
  await takeHome(desk);
  await button('Put on live').click();
  await expect(page.getByText('Send Rose to sign up / 1 winner(s) (Top N)')).toBeVisible();

  page = await desk.restart();
  await button('Start Signup').click();
  await expect(page.getByRole('timer').last()).toHaveText(/^0[23]:/);
  give(desk, 'Ann', '1001', 2);
  give(desk, 'Ben', '1004', 500);
  give(desk, CID, '1001', 5);
  await expect(page.getByRole('listitem').first()).toContainText(CID);
  const winner = page.getByRole('group', { name: CID });
  await pressUntil('Close Signup Now', button('Announce Top N'));
  await pressUntil('Announce Top N', winner);
  await winner.getByRole('textbox', { name: 'Song title' }).fill('Waltz');
  await winner.getByRole('button').click();
  await expect(winner.getByRole('button')).toHaveText('Added ✓');

  await page.getByRole('textbox', { name: 'Add manually: song title' }).fill('Tango');
  await button('Add Song').click();
  await expect(page.getByText('2. Tango')).toBeVisible();
  await button('↑').nth(1).click();
  await expect(page.getByText('1. Tango')).toBeVisible();
  await button('Next ▶').click();
  await expect(page.getByText(`1. Waltz (requested by ${CID})`)).toBeVisible();
  await expect(desk.preview.getByText('Waltz')).toBeVisible();
});
