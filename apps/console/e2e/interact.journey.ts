/*
 * Walks through every tab and every tool within it, collecting the headings and any errors of the
 * page on the way. Afterwards one tool, the dice, is taken to the home page and rolled there,
 * until the room holds a result.
 */
import { expect, test } from './support/desk';
import { takeHome } from './support/steps';

test('every tool for the audience opens, and one is put on the home page and played there', async ({
  desk,
}) => {
  const { page, room, button } = desk;
  const failures: string[] = [];
  page.on('pageerror', (error) => failures.push(error.message));
  const tool = (name: string) => page.getByRole('radio', { name, exact: true });
  const title = page.getByRole('main').getByRole('heading', { level: 2 }).first();
  const titles = new Set<string>();
  const noteTitle = async () => titles.add(await title.innerText());

  await button('Audience Interaction').click();
  const tabs = page.getByRole('tablist').first().getByRole('tab');
  // Waited for here, because all() takes the tabs present at that moment and doesn't wait for
  // more.
  await expect(tabs).toHaveCount(15);
  for (const tab of await tabs.all()) {
    await tab.click();
    await noteTitle();
    // The group bears the name of its tab. A tab without a group gives an empty list, and its own
    // heading is all that is noted.
    const group = page.getByRole('radiogroup', { name: await tab.innerText(), exact: true });
    for (const member of await group.getByRole('radio').all()) {
      await member.click();
      await noteTitle();
    }
  }
  // The set keeps a heading once, even if a tab and its first tool share it. Comparing both values
  // together shows the errors also when the number is wrong.
  expect([titles.size, failures]).toEqual([23, []]);

  await page.getByRole('tab', { name: 'Prize Draws' }).click();
  await tool('Dice').click();
  await expect(page).toHaveURL(/#\/interact\/dice$/);
  await takeHome(desk);
  await button('Roll').click();
  await expect.poll(() => room.state.drawTools?.dice?.lastResult).toBeTruthy();
});
