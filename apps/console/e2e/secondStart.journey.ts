import { once } from 'node:events';
import { ACCOUNT_TOKEN, expect, test } from './support/desk';
import { startHost } from './support/window';

test('a second start ends, and the open console goes on with the account that it brought', async ({
  desk,
  workshop: { folder },
}) => {
  const { page, userData } = desk;
  const account = page.getByRole('textbox', { name: 'TikTok username' });
  const startAgain = async (accountToken: string) => {
    const [code] = await once(startHost({ folder, userData, accountToken }), 'exit');
    expect(code).toBe(0);
  };
  await expect(account).toBeEnabled();
  await page.evaluate(() => {
    document.title = 'the same page';
  });
  await startAgain(ACCOUNT_TOKEN);
  await expect(page).toHaveTitle('the same page');
  await startAgain('of another account');
  await expect(page).not.toHaveTitle('the same page');
  await expect(account).toBeDisabled();
  await startAgain(ACCOUNT_TOKEN);
  await expect(account).toBeEnabled();
});
