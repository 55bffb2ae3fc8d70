/*
 * Plays an evening with two hosts on the free stage. The queue, the threshold and the looks are
 * set before takeHome; after that perform runs one round for each host in turn, with Next in
 * between. At the end the settings and the ranking are read from the room.
 */
import { expect, test } from './support/desk';
import { give } from './support/people';
import { endRound, openGame, takeHome } from './support/steps';

test('two hosts take the free stage one after another; one reaches the goal and is first of the evening', async ({
  desk,
}) => {
  const { page, room, button } = desk;

  await openGame(desk, 'Free Stage');
  const name = page.getByRole('textbox', { name: 'Enter name to join queue' });
  for (const guest of ['Mia', 'Ray']) {
    await name.fill(guest);
    await name.press('Enter');
  }
  await button('Remove 3').click();
  await page.getByRole('spinbutton', { name: 'Reach (diamonds) 2' }).fill('300');
  await page.getByRole('textbox', { name: 'Goal text' }).fill('Encore!');
  await page.getByTitle('Line fireworks').click();
  await takeHome(desk);
  await button('Put on live').click();

  // Plays one round for whoever is next. The threshold was set to 300, so 250 points fail and 350
  // pass. The gift comes only once Pause shows that the round is running.
  async function perform(points: number, verdict: string) {
    await button('Start (5 min)').click();
    await expect(button('Pause')).toBeVisible();
    give(desk, 'Ann', '1001', points);
    await endRound(desk);
    await expect(page.getByText(verdict)).toBeVisible();
  }
  await perform(250, 'Mia ❌ Failed');
  await button('Next').click();
  await perform(350, 'Ray ✅ Passed');
  expect(room.state.solo).toMatchObject({
    passThreshold: 300,
    goalText: 'Encore!',
    celebrateStyle: 'line_fireworks',
  });

  await expect(page.getByText('#1 ✅')).toBeVisible();
  // Mia was on stage first, but the list puts Ray before her: it goes by how they did, not by
  // when.
  expect(room.state.solo?.hallOfFame?.map((entry) => entry.name)).toEqual(['Ray', 'Mia']);
});
