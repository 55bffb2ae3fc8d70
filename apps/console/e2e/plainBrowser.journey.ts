import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { serveFolder } from '../../../scripts/lib/staticServer.mjs';
import { startLocalServices } from '../../local-services/index';
import { ACCOUNT_TOKEN, expect, test } from './support/desk';

test('a plain browser gets the account from the printed address, and does without the host', async ({
  page,
  browser,
  workshop: { ports, folder },
}) => {
  const services = await startLocalServices({ ports, accountToken: ACCOUNT_TOKEN });
  const printed: string[] = [];
  const announce = (address: string) => printed.push(address);
  const served = await serveFolder(join(folder, 'renderer'), {
    port: 0,
    accountToken: ACCOUNT_TOKEN,
    announce,
  });
  const button = (name: string) => page.getByRole('button', { name });
  const account = page.getByRole('textbox', { name: 'TikTok username' });

  await page.addInitScript(() => localStorage.setItem('kelvo.lang', 'en'));
  await page.goto(printed[0] ?? '');
  await expect(account).toBeEnabled();
  // The token came once; the browser keeps it.
  await page.reload();
  await expect(account).toBeEnabled();
  const late = await browser.newPage();
  await late.addInitScript(() => localStorage.setItem('kelvo.lang', 'en'));
  await late.goto(printed[0] ?? '');
  await expect(late.getByText('Open the newest address that the terminal shows.').first()).toBeVisible();
  await late.close();

  await button('Settings').click();
  await button('Advanced: export as file').click();
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Export as file', exact: true }).click(),
  ]);
  expect(download.suggestedFilename()).toBe('kelvo-settings.json');
  expect(JSON.parse(readFileSync(await download.path(), 'utf8'))).toHaveProperty('presets');

  await button('Upload logs').click();
  await expect
    .poll(() => [...services.account.supportLogs.values()])
    .toEqual([
      expect.objectContaining({
        consoleLog: '',
        updateDiagnostics: '',
        deviceCode: expect.stringMatching(/^web-[0-9a-f]{8}$/),
      }),
    ]);
  served.close();
  await services.close();
});
