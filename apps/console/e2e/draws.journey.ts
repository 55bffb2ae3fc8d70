import { type Desk, expect, test } from './support/desk';

/** What the streamer uses of the window. */
function hands({ page }: Desk) {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  return {
    button,
    field: (name: string) => page.getByRole('textbox', { name, exact: true }),
    onAir: page.frameLocator('aside iframe').locator('body'),
    async pinAndGoHome() {
      await button('Save to Home').click();
      await expect(button('✓ Now on Home')).toBeVisible();
      await button('Back to Home').click();
    },
  };
}

test('a wheel is filled, put on the home page and turned; its result comes out with the overlay', async ({
  desk,
}) => {
  const { page, services } = desk;
  const { button, field, onAir, pinAndGoHome } = hands(desk);
  const wheel = () => services.rooms.room('demo').state.drawTools?.wheel;
  await button('Audience Interaction').click();
  await button('＋ Add').click();
  await page.getByRole('textbox', { name: 'Setting name' }).fill('Friday');
  await button('Create').click();
  await expect(page.getByRole('heading', { name: 'Sectors (0)' })).toBeVisible();
  for (const [place, prize] of ['Sing a song', 'Never comes'].entries()) {
    await button('+ Add Sector').click();
    const name = field('Sectors').nth(place);
    await expect(name).toBeFocused();
    await name.fill(prize);
  }
  await button('Decrease weight').last().click();
  await expect(page.getByText('100.0%')).toBeVisible();
  await pinAndGoHome();

  await button('Spin').click();
  await expect.poll(() => wheel()?.spinEndsAt ?? 0).toBeGreaterThan(Date.now());
  const results = page.getByRole('main').getByText('Sing a song');
  expect([await results.count(), wheel()?.lastResult]).toEqual([0, null]);
  await expect(results).toHaveCount(2);
  await expect(onAir).toContainText('Sing a song');
  expect(Date.now()).toBeGreaterThanOrEqual(wheel()?.spinEndsAt ?? Number.POSITIVE_INFINITY);
  await expect(button('Spin')).toBeEnabled();
});

test('a poll is written, put on the home page, and decided by the votes of viewers', async ({ desk }) => {
  const { page, services } = desk;
  const { button, field, onAir, pinAndGoHome } = hands(desk);
  const room = services.rooms.room('demo');
  await button('Audience Interaction').click();
  await page.getByRole('tab', { name: 'Poll' }).click();
  await field('Question').fill('What next?');
  await field('Option A').fill('A song');
  await field('Option B').fill('A dance');
  await button('+ Add Option').click();
  await expect(field('Option C')).toBeFocused();
  await page.keyboard.type('A story');
  await pinAndGoHome();

  await button('Start Poll').click();
  await expect(button('Pause')).toBeVisible();
  for (const [place, text] of ['b', 'C', 'b', 'hello', 'a'].entries()) {
    const viewer = { id: `v${place}`, handle: `v${place}`, nickname: `Viewer ${place}` };
    room.experience({ kind: 'comment', viewer, text });
  }
  const dance = page.getByRole('main').getByRole('listitem').filter({ hasText: 'A dance' });
  await expect(dance).toContainText('50% · 2');
  await expect(page.getByText('4 voted')).toBeVisible();
  await expect(onAir).toContainText('50 %');
  await button('Close Poll').click();
  await button('End round? Tap again').click();
  await dance.getByRole('button', { name: 'Set as Correct Answer' }).click();
  await expect.poll(() => room.state.poll).toMatchObject({ status: 'revealed', winnerId: 'b' });
  await button('Reset').click();
  await button('Reset? Votes and results go back to zero; the question and options stay').click();
  await expect(page.getByText('What next?').first()).toBeVisible();
  await expect.poll(() => room.state.poll).toMatchObject({ status: 'idle', options: [{ votes: 0 }, {}, {}] });
});
