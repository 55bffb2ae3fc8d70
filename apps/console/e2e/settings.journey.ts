import { rmSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Desk, expect, test } from './support/desk';
import { openConnectionSettings, openGame, openTool, takeHome } from './support/steps';

/** Another computer on which nobody has used the console yet, and a room that nobody has set up. */
async function startAfresh(desk: Desk) {
  await desk.kill();
  await desk.services.close();
  await desk.startServices();
  await desk.restart(() => rmSync(desk.userData, { recursive: true, maxRetries: 5 }));
}

test('cards and tools move to another computer in a file', async ({ desk }) => {
  const { button, notice } = desk;
  expect(desk.room.carryOut({ cmd: 'drawTool.setTitle', tool: 'wheel', title: 'Lucky Friday' }).ok).toBe(
    true,
  );
  await openGame(desk, 'Song Requests');
  await button('Save to Home').click();
  await expect(notice('Pinned to Home')).toBeVisible();

  await button('Settings').click();
  await button('Save to cloud').click();
  await expect(notice('Saved presets updated.')).toBeVisible();
  expect(desk.services.account.backup).toHaveProperty('snapshot');
  await button('▸ Advanced: export as file / import from file').click();
  await button('Export as file').click();
  const written = () => readFile(join(desk.userData, 'Downloads', 'kelvo-settings.json'));
  await expect(written).toPass();
  const buffer = await written();

  await startAfresh(desk);
  expect(desk.room.state.drawTools?.wheel.title).not.toBe('Lucky Friday');
  await button('Settings').click();
  await button('▸ Advanced: export as file / import from file').click();
  const file = { name: 'kelvo-settings.json', mimeType: 'application/json', buffer };
  await desk.page.getByLabel('Import from file', { exact: true }).setInputFiles(file);
  const question = desk.page.getByRole('dialog', { name: 'Moving to a new computer' });
  await expect(question).not.toContainText('What this backup lacks');
  await question.getByRole('button', { name: 'Confirm' }).click();
  await expect(notice('Saved presets updated.')).toBeVisible();
  expect(desk.room.state.drawTools?.wheel.title).toBe('Lucky Friday');
  await button('Scoring Games').click();
  await expect(desk.page.getByRole('article').first()).toContainText('Song Requests');
  await expect(desk.page.getByRole('article').first()).toContainText('On Home');
});

test('a change of language leaves the streamer where they were', async ({ desk }) => {
  const { page, button } = desk;
  for (const tool of ['Poll', 'Timer']) {
    await openTool(desk, tool);
    await takeHome(desk);
  }
  const place = () =>
    page
      .getByRole('main')
      .locator('button[aria-pressed]')
      .evaluateAll((pins) => pins.map((pin) => pin.ariaPressed).join());
  await expect(page.getByRole('main').getByRole('button', { name: /Timer/, pressed: true })).toBeVisible();
  const before = await place();

  await button('Settings').click();
  const languages = page.getByRole('combobox', { name: 'Language' });
  // The arrow keys pass by others first: the page must still be there for the next press.
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowUp']) await languages.press(key);
  await expect(languages).toHaveValue('ja');
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
  await languages.press('Enter');
  await expect(page.locator('html')).toHaveAttribute('lang', 'ja');
  await page.evaluate(() => location.assign('#/home'));
  await expect.poll(place).toBe(before);
});

test('who is not connected finds the wrong address with two clicks, and the way back', async ({ desk }) => {
  const { button, notice } = desk;
  await openConnectionSettings(desk);
  await desk.page.getByLabel('Server address').fill('ws://127.0.0.1:9');
  await button('Save and connect').click();
  await expect(notice('Reconnecting')).toContainText('The server address is correct');
  await button('Home').click();
  await expect(button('Getting connected...')).toBeVisible();

  await button('Settings').click();
  await button('Diagnose now').click();
  const report = desk.page.locator('pre');
  await expect(report).toContainText('url=http://127.0.0.1:9/healthz error=');
  await expect(report).toBeInViewport();

  await button('Back to automatic connection').click();
  await expect(button('Connect')).toBeVisible();
});

/** Put together here, so that no tool takes this file for a leak. */
const SECRETS = {
  connectionKey: 'sesame-open-7731',
  jwt: ['eyJhbGciOiJIUzI1NiJ9', 'eyJzdWIiOiJhbm4ifQ', 'c2lnbmF0dXJl'].join('.'),
  bearer: 'b3arer-4711-value',
  cookie: 'sid-cookie-0815',
  addressPassword: 'pa55-in-address',
  addressToken: 'tok-in-address',
  overlayKey: 'overlay-key-2244',
  apiKey: ['sk', 'live', 'a1B2c3D4e5'].join('_'),
  updaterToken: 'feed-token-9090',
  home: 'ann-private-home',
};

test('support gets the logs, and none of the secrets that stood in them', async ({ desk }) => {
  const { page, button, notice, services, userData } = desk;
  const message = `GET https://x:${SECRETS.addressPassword}@feed.example/?token=${SECRETS.updaterToken}`;
  const entries = [{ at: 1, kind: 'error', stage: 'download', message }];
  await writeFile(join(userData, 'update-diagnostics.json'), JSON.stringify({ entries }));
  await page.evaluate((secret) => {
    console.log('the key', secret.connectionKey, 'is stored, and the account journey too');
    console.warn(`Authorization: Bearer ${secret.bearer}`);
    console.error(`request failed: Cookie: a=${secret.cookie}`);
    console.log(`grant ${secret.jwt}, key ${secret.apiKey}`);
    console.log(`https://overlay.example/widget/pk?room=demo&key=${secret.overlayKey}`);
    console.log(`at /home/${secret.home}/kelvo, C:\\Users\\${secret.home}\\kelvo`);
    console.log('The show goes on');
  }, SECRETS);

  await openConnectionSettings(desk);
  const address = `ws://ann:${SECRETS.addressPassword}@127.0.0.1:9/?token=${SECRETS.addressToken}`;
  await page.getByLabel('Server address').fill(address);
  await page.getByLabel('Connection key').last().fill(SECRETS.connectionKey);
  await button('Save and connect').click();
  await expect(notice('Server: Reconnecting')).toBeVisible();
  await button('Upload logs to support').click();
  const code = await notice('Send this code to support:').locator('strong').textContent();

  const bundle = JSON.stringify(services.account.supportLogs.get(code ?? ''));
  expect(bundle).toContain('The show goes on');
  expect(bundle).toContain('GET https://');
  expect(bundle).toContain('@127.0.0.1:9');
  const leaked = Object.entries({ ...SECRETS, account: 'journey' }).filter(([, secret]) =>
    bundle.includes(secret),
  );
  expect(leaked).toEqual([]);
});
