import '../shell/page/bindings';
import { expect, test } from './support/desk';

test('without its services the console keeps the settings of a card on this computer', async ({ desk }) => {
  await desk.services.close();
  await desk.restart();
  const { page, button } = desk;
  await button('Scoring Games').click();
  const votes = page.getByRole('switch', { name: 'Enable interaction votes' });
  await votes.click();
  const cards = () => page.evaluate(() => globalThis.desktop?.store.get('presets', ''));
  await expect.poll(cards).toContain('{"cmd":"votes.configure","enabled":true');
  // Longer than a change is shown that nobody has taken.
  await page.waitForTimeout(2000);
  await expect(votes).toBeChecked();
  await expect(page.getByText('settings are kept on this computer for now')).toBeVisible();
});
