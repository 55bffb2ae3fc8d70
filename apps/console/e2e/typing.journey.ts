/*
 * Types one text in three parts, before, during and after a break of the line, and looks for the
 * whole of it in the stored cards.
 */
import { expect, test } from './support/desk';
import { openGame } from './support/steps';

test('what is being typed for a card outlives a break of the line, and counts after a step back', async ({
  desk,
}) => {
  const { page } = desk;
  await openGame(desk, 'Free Stage');
  const goal = page.getByRole('textbox', { name: 'Goal text' });
  await goal.pressSequentially('Sing');
  await desk.services.close();
  await expect(goal).toBeFocused();
  // These keys go to whatever has the focus, so a field that lost it would miss them.
  await page.keyboard.type(' right');
  await desk.startServices();
  await expect(goal).toBeFocused({ timeout: 20_000 });
  await page.keyboard.type(' now');
  await page.goBack();
  const cards = () => page.evaluate(() => globalThis.desktop?.store.get('presets', ''));
  await expect.poll(cards).toContain('Sing right now');
});
