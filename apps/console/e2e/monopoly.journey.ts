import { expect, test } from './support/desk';
import { fillRoster, give } from './support/people';
import { endRound, openGame, takeHome } from './support/steps';

/** At each step one of them stands out. */
const STEPS =
  /^(Roll dice|Pay ransom|Start funding|Start acquisition|Start the wheel|Roll again|Next player|Done)$/;

test('a board is set up, played by its one button, and names who has bought the most', async ({ desk }) => {
  test.slow();
  const { page, room, button } = desk;
  fillRoster(desk, [
    { handle: 'mia', nickname: 'Mia' },
    { handle: 'ray', nickname: 'Ray' },
  ]);
  const setNumber = async (name: string, value: string) => {
    await page.getByRole('spinbutton', { name }).fill(value);
    await page.keyboard.press('Enter');
  };

  await openGame(desk, 'Monopoly');
  const segment = page.getByTitle('Straight to jail 45%');
  await segment.scrollIntoViewIfNeeded();
  const jail = await segment.boundingBox();
  await page.mouse.move(jail!.x, jail!.y + 5);
  await page.mouse.down();
  await page.mouse.move(jail!.x + 100, jail!.y + 5, { steps: 5 });
  await page.mouse.up();
  await expect(page.getByTitle(/^Free upgrade by one level 2\d%$/)).toBeVisible();
  await button('Add a penalty').click();
  const penalties = page.getByRole('table', { name: 'Penalty options' });
  await expect(penalties.getByRole('textbox')).toHaveCount(5);
  await page.keyboard.type('Sing the anthem');
  await page.keyboard.press('Enter');
  await button('Advanced settings').click();
  await setNumber('Per step (ms)', '40');
  await setNumber('Wheel duration (ms)', '800');
  await takeHome(desk);
  await button('Put on live').click();
  await expect.poll(() => room.state.monopoly?.penaltyItems?.at(-1)?.text).toBe('Sing the anthem');

  await button('Start').click();
  const game = () => room.state.monopoly!;
  const stage = () => {
    const { phase, turnIndex, funding, wheel, currentSide } = game();
    return JSON.stringify([
      phase,
      turnIndex,
      currentSide,
      funding?.started,
      funding?.propertyChoice,
      wheel?.resultIndex,
    ]);
  };
  await expect.poll(() => game().phase).toBe('awaitingRoll');
  const hasOwner = () => game().tiles.some(({ ownerSide }) => ownerSide);
  while (!hasOwner()) {
    const before = stage();
    if (game().funding?.started) {
      give(desk, 'Ann', '1020', 1);
    } else {
      // A press that comes at once after the last one does not count.
      await expect(async () => {
        await page.getByRole('button', { name: STEPS }).first().click();
        await expect.poll(stage, { timeout: 1000 }).not.toBe(before);
      }).toPass();
    }
  }

  await endRound(desk);
  await expect(page.getByText('Fun stats')).toBeVisible();
  await expect(page.getByText(/Priciest plot: (Mia|Ray) · Tile/)).toBeVisible();
  await expect(page.getByText('Property tycoon')).toBeVisible();
  await expect(page.getByText(/Biggest sponsor this game: Ann/)).toBeVisible();
});
