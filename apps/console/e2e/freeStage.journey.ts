import { expect, test } from './support/desk';

const viewer = (name: string) => ({ id: name, handle: name.toLowerCase(), nickname: name });

test('two hosts take the free stage one after another; one reaches the goal and is first of the evening', async ({
  desk,
}) => {
  const { page, services } = desk;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const room = services.rooms.room('demo');
  const give = (name: string, count: number) =>
    room.experience({ kind: 'gift', viewer: viewer(name), giftId: '1001', count });

  await button('Scoring Games').click();
  await button('Free Stage').click();
  const name = page.getByRole('textbox', { name: 'Enter name to join queue' });
  for (const guest of ['Mia', 'Ray']) {
    await name.fill(guest);
    await name.press('Enter');
  }
  await button('Remove 3').click();
  await page.getByRole('spinbutton', { name: 'Reach (diamonds) 2' }).fill('300');
  await page.getByRole('textbox', { name: 'Goal text' }).fill('Encore!');
  await page.getByTitle('Line fireworks').click();
  await button('Save to Home').click();
  await button('Back to Home').click();
  await button('Put on live').click();

  async function perform(points: number, verdict: string) {
    await button('Start (5 min)').click();
    await expect(button('Pause')).toBeVisible();
    give('Ann', points);
    await button('End this round').click();
    await button('End round? Tap again').click();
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
  expect(room.state.solo?.hallOfFame?.map((entry) => entry.name)).toEqual(['Ray', 'Mia']);
});
