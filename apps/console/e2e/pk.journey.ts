import { bindGifts, cardOf, gamePin, storeCards } from './support/cards';
import { type Desk, expect, test } from './support/desk';
import { fillRoster, give, viewer } from './support/people';
import { endRound, openGame, takeHome } from './support/steps';

/** A side of the battle on the home page. */
const side = ({ page }: Desk, name: string) => page.getByRole('group', { name, exact: true });

test('a duel is set up from nothing, started, corrected, boosted and settled, and its record stands', async ({
  desk,
}) => {
  // An evening's preparations take longer than other journeys.
  test.slow();
  const { page, button } = desk;
  const dialog = page.getByRole('dialog');

  await openGame(desk, 'PK Duel');

  async function addHost(handle: string, gift: string) {
    await button('+ Add Host').click();
    await dialog.getByRole('textbox', { name: 'TikTok Account' }).fill(handle);
    await dialog.getByRole('button', { name: 'Signature gift' }).click();
    await dialog.getByText(gift, { exact: true }).click();
    await dialog.getByRole('button', { name: 'Save' }).click();
    await dialog.getByRole('button', { name: 'Add Host' }).click();
    await expect(dialog).toHaveCount(0);
  }
  await addHost('mia.after.dark', 'Rose');
  await addHost('dj_nebula', 'Lollipop');
  await page.getByTitle('Glowing VS').click();
  await page.getByRole('radio', { name: 'Wins', exact: true }).click();
  await page.getByRole('tab', { name: 'Power-ups' }).click();
  await page.getByRole('switch', { name: 'Score boost' }).click();
  await takeHome(desk);

  await button('Put on live').click();
  await button('Start (5 min)').click();
  await expect(page.getByRole('timer').last()).toHaveText(/^0[45]:/);
  give(desk, 'Ann', '1001', 3);
  await expect(side(desk, 'Mia After Dark')).toContainText('3');

  await button('Adjust scores').click();
  await dialog.getByRole('radio', { name: /Dj Nebula/ }).click();
  await dialog.getByRole('textbox', { name: 'Points' }).fill('50');
  await dialog.getByRole('button', { name: 'Add points' }).click();
  await expect(side(desk, 'Dj Nebula')).toContainText('Leading');

  await button('Use power-up').click();
  await expect(page.getByText(/s left$/)).toBeVisible();
  give(desk, 'Ann', '1001', 30);
  await expect(side(desk, 'Mia After Dark')).toContainText('Leading');

  await endRound(desk);
  await expect(page.getByRole('main').getByText('Winner: Mia After Dark')).toBeVisible();
  await button("This show's records").click();
  const record = page.getByRole('row').filter({ hasText: 'Mia After Dark' });
  await expect(record.getByRole('spinbutton').first()).toHaveValue('1');
});

test('viewers who give nothing join the teams by a comment, and their likes win the round', async ({
  desk,
}) => {
  const { page, room, button } = desk;
  fillRoster(desk, [
    { handle: 'mia', signatureGiftId: '1001' },
    { handle: 'ray', signatureGiftId: '1004' },
  ]);

  await openGame(desk, 'PK Duel');
  await page.getByRole('radio', { name: 'Comment to join' }).click();
  await page.getByRole('textbox', { name: 'Join keywords for Ray' }).fill('blue');
  await page.getByRole('switch', { name: 'Enable interaction votes' }).click();
  await takeHome(desk);
  await button('Put on live').click();
  await button('Start (5 min)').click();
  await expect(button('Pause')).toBeVisible();

  const say = (name: string, text: string) =>
    room.experience({ kind: 'comment', viewer: viewer(name), text });
  const like = (name: string, count: number) =>
    room.experience({ kind: 'like', viewer: viewer(name), count });
  say('Ann', '1');
  say('Ben', 'blue');
  like('Ann', 50);
  like('Ben', 100);
  // Nobody knows whom she is for.
  like('Cid', 500);
  await expect(side(desk, 'Mia')).toContainText('5');
  await expect(side(desk, 'Ray')).toContainText('10');

  await endRound(desk);
  await expect(page.getByRole('main').getByText('Winner: Ray')).toBeVisible();
});

test('two teams of the audience play by gifts, from a card that was kept', async ({ desk }) => {
  const { button } = desk;
  const card = cardOf(1, 'Red or blue', 'audience_teams', {
    cmds: [bindGifts({ 1001: 'A', 1004: 'B' }), { cmd: 'teams.setAssignMode', mode: 'giftBind' }],
    durationSec: 60,
  });
  await storeCards(desk, [card], [gamePin(1)]);
  await desk.page.reload();

  await button('Red or blue').click();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  give(desk, 'Ann', '1001', 2);
  give(desk, 'Ben', '1004', 2);
  await expect(side(desk, '— Empty —').last()).toContainText('Leading');
  await endRound(desk);
  await expect(desk.page.getByRole('main').getByText('Winner: Team B')).toBeVisible();
});
