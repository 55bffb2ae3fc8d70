import { truncateSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from './support/desk';
import { openGame } from './support/steps';

test('a damaged settings file costs nothing, and the console says what happened', async ({ desk }) => {
  const { button } = desk;
  const damage = () => desk.notice('Your settings file was damaged.');
  const stored = (key: string) => desk.page.evaluate((name) => globalThis.desktop?.store.get(name), key);
  const expectCard = async () => {
    await button('Scoring Games').click();
    await expect(desk.page.getByRole('article').filter({ hasText: 'Gift Wall' })).toBeVisible();
  };
  await openGame(desk, 'Gift Wall');
  await expect.poll(() => stored('presets')).toContain('cheer_grid');

  await desk.restart(() => truncateSync(join(desk.userData, 'settings.json'), 100));
  await expectCard();
  await expect(damage()).toContainText('Everything is back');
  await button('Got it').click();
  await expect.poll(() => stored('settings.repair')).toBeNull();

  await desk.restart();
  await expectCard();
  await expect(damage()).toHaveCount(0);
});
