import { truncateSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from './support/desk';

test('a damaged settings file costs nothing, and the console says what happened', async ({ desk }) => {
  const { button } = desk;
  const notice = () => desk.page.getByRole('status').filter({ hasText: 'Your settings file was damaged.' });
  const stored = (key: string) => desk.page.evaluate((name) => globalThis.desktop?.store.get(name), key);
  const expectCard = async () => {
    await button('Scoring Games').click();
    await expect(desk.page.getByRole('article').filter({ hasText: 'Gift Wall' })).toBeVisible();
  };
  await button('Scoring Games').click();
  await button('Gift Wall').click();
  await expect.poll(() => stored('presets')).toContain('cheer_grid');

  await desk.restart(() => truncateSync(join(desk.userData, 'settings.json'), 100));
  await expectCard();
  await expect(notice()).toContainText('Everything is back');
  await button('Got it').click();
  await expect.poll(() => stored('settings.repair')).toBeNull();

  await desk.restart();
  await expectCard();
  await expect(notice()).toHaveCount(0);
});
