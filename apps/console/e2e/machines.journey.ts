import { type Desk, expect, test } from './support/desk';
import { give } from './support/people';
import { openTool } from './support/steps';

/** Each machine gets a prize of its own, and the look beside it. */
const MACHINES = [
  { tool: 'Slot Machine', prize: 'Sing twice', skin: 'Cyber Neon' },
  { tool: 'Fishing', prize: 'Catch of the day', skin: 'Koi Garden' },
  { tool: 'Pinball', prize: 'Jackpot', skin: 'Corner Shop' },
  { tool: 'Claw Machine', prize: 'Teddy', skin: 'Boutique Showcase' },
  { tool: 'Gacha Machine', prize: 'Rocket ride', skin: 'Space Rocket' },
] as const;

/** What the streamer uses of the interact page. */
function parts({ page }: Desk) {
  return {
    tab: (name: string) => page.getByRole('tab', { name }),
    tool: (name: string) => page.getByRole('radio', { name }),
    field: (name: string | RegExp) => page.getByRole('textbox', { name }).first(),
    weight: page.getByRole('spinbutton', { name: 'Weight' }),
    enable: () => page.getByRole('switch', { name: /^Enable/ }).click(),
  };
}

test('each machine is set up, turned by the gift of a viewer, and remembers who has won', async ({
  desk,
}) => {
  test.slow();
  const { room, button, preview } = desk;
  const { tab, tool, field, weight, enable } = parts(desk);
  await openTool(desk, 'Arcade Games');
  for (const machine of MACHINES) {
    await tool(machine.tool).click();
    await expect(desk.page.getByRole('heading', { name: `Control — ${machine.tool}` })).toBeVisible();
    await field(/^Prize (text|hole 1)$/).fill(machine.prize);
    // The preview has it before it is saved, and viewers after.
    await expect(preview).toContainText(machine.prize);
    await weight.first().fill('1000000');
    await desk.page.getByTitle(machine.skin).click();
    await enable();
    await button('Save to Home').click();
  }
  await tab('Bingo Balls').click();
  await desk.page.getByTitle('Space Meteor').click();
  await button('1–90 UK').click();
  await enable();
  await button('Save to Home').click();
  await expect
    .poll(() => room.state.bingo)
    .toMatchObject({ maxNumber: 90, skin: 'space_meteor', enabled: true });

  give(desk, 'Ann', '1001', 100);
  await button('Back to Home').click();
  for (const { tool: name, prize, skin } of MACHINES) {
    await button(name).click();
    await expect(desk.page.getByText(`${skin} ·`)).toBeVisible();
    await expect(desk.page.getByRole('row', { name: 'Ann' })).toContainText(prize, { timeout: 30_000 });
  }
  await button('Bingo Balls').click();
  await expect(desk.page.getByText('Round 1 · 1 drawn · 0 queued')).toBeVisible();
});
