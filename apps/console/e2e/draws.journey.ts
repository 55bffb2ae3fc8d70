/*
 * Two audience tools are played from setting up to the result, a wheel and a poll. Each test fills
 * its tool in through the page, hands over to takeHome, and then works the controls that start and
 * end a run. What is seen on the page and in the preview is held against the room's state.
 */
import { type Desk, expect, test } from './support/desk';
import { viewer } from './support/people';
import { openTool, takeHome } from './support/steps';

const field = ({ page }: Desk, name: string) => page.getByRole('textbox', { name, exact: true });

test('a wheel is filled, put on the home page and turned; its result comes out with the overlay', async ({
  desk,
}) => {
  const { page, room, button, preview } = desk;
  // A function, so that each poll reads the room's state as it is at that moment.
  const wheel = () => room.state.drawTools?.wheel;
  await button('Audience Interaction').click();
  await button('＋ Add').click();
  await page.getByRole('textbox', { name: 'Setting name' }).fill('Friday');
  await button('Create').click();
  await expect(page.getByRole('heading', { name: 'Sectors (0)' })).toBeVisible();
  // The places 0 and 1 pick the field that the click before has just added, which must have the
  // focus by itself.
  for (const [place, prize] of ['Sing a song', 'Never comes'].entries()) {
    await button('+ Add Sector').click();
    const name = field(desk, 'Sectors').nth(place);
    await expect(name).toBeFocused();
    await name.fill(prize);
  }
  // Lowering the second weight leaves the first sector with 100.0%, so the draw can end only one
  // way and the prize can be named below.
  await button('Decrease weight').nth(1).click();
  await expect(page.getByText('100.0%')).toBeVisible();

  const clearTitle = button('Clear title');
  const place = async () => (await clearTitle.boundingBox())?.x;
  // Measured before the click, because Reset appears with it; the same x afterwards shows that the
  // newcomer has pushed nothing aside.
  const before = await place();
  await clearTitle.click();
  await expect(button('Reset')).toBeVisible();
  // Nothing else comes under the pointer.
  expect(await place()).toBe(before);
  await takeHome(desk);

  await button('Spin').click();
  // A missing end counts as 0, so this waits until the room has set one that is still to come.
  await expect.poll(() => wheel()?.spinEndsAt ?? 0).toBeGreaterThan(Date.now());
  const results = page.getByRole('main').getByText('Sing a song');
  // count() looks once and doesn't wait: while the wheel turns, neither the page nor the state may
  // give the result away.
  expect([await results.count(), wheel()?.lastResult]).toEqual([0, null]);
  await expect(results).toHaveCount(2);
  await expect(preview).toContainText('Sing a song');
  // Infinity stands in for a missing end, so that its absence fails the check instead of passing
  // it.
  expect(Date.now()).toBeGreaterThanOrEqual(wheel()?.spinEndsAt ?? Number.POSITIVE_INFINITY);
  await expect(button('Spin')).toBeEnabled();
});

test('a poll is written, put on the home page, and decided by the votes of viewers', async ({ desk }) => {
  const { page, room, button, preview } = desk;
  await openTool(desk, 'Poll');
  await field(desk, 'Question').fill('What next?');
  await field(desk, 'Option A').fill('A song');
  await field(desk, 'Option B').fill('A dance');
  await button('+ Add Option').click();
  await expect(field(desk, 'Option C')).toBeFocused();
  await page.keyboard.type('A story');
  await takeHome(desk);

  await button('Start Poll').click();
  await expect(button('Pause')).toBeVisible();
  // Five different viewers write. "hello" is no vote and "C" counts like "c", which leaves four
  // votes: two for b, one each for a and c. Two of four are the 50% expected below.
  for (const [place, text] of ['b', 'C', 'b', 'hello', 'a'].entries()) {
    room.experience({ kind: 'comment', viewer: viewer(`Viewer ${place}`), text });
  }
  const dance = page.getByRole('main').getByRole('listitem').filter({ hasText: 'A dance' });
  await expect(dance).toContainText('50% · 2');
  await expect(page.getByText('4 voted')).toBeVisible();
  await expect(preview).toContainText('50 %');
  await button('Close Poll').click();
  await button('End round? Tap again').click();
  await dance.getByRole('button', { name: 'Set as Correct Answer' }).click();
  await expect.poll(() => room.state.poll).toMatchObject({ status: 'revealed', winnerId: 'b' });
  await button('Reset').click();
  await button('Reset? Votes and results go back to zero; the question and options stay').click();
  await expect(page.getByText('What next?').first()).toBeVisible();
  // Arrays have to agree in length, so the two empty objects prove that all three options are
  // still there; only the first one's votes are compared.
  await expect.poll(() => room.state.poll).toMatchObject({ status: 'idle', options: [{ votes: 0 }, {}, {}] });
});
