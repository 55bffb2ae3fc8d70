import { gamePin, storeCards } from './support/cards';
import { type Desk, expect, test } from './support/desk';

const viewer = (name: string) => ({ id: name, handle: name.toLowerCase(), nickname: name });

/** What the streamer sees of the battle on the home page. */
function workbench({ page }: Desk) {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  return {
    button,
    side: (name: string) => page.getByRole('group', { name, exact: true }),
    /** The first press asks, the second one acts. */
    async confirm(name: string, question: string) {
      await button(name).click();
      await button(question).click();
    },
  };
}

test('a duel is set up from nothing, started, corrected, boosted and settled, and its record stands', async ({
  desk,
}) => {
  // An evening's preparations take longer than other journeys.
  test.slow();
  const { page, services } = desk;
  const { button, side, confirm } = workbench(desk);
  const room = services.rooms.room('demo');
  const dialog = page.getByRole('dialog');

  await button('Scoring Games').click();
  await button('PK Duel').click();

  async function addHost(handle: string, gift: string) {
    await button('+ Add Host').click();
    await dialog.getByRole('textbox', { name: 'TikTok Account' }).fill(handle);
    await dialog.getByRole('button', { name: 'Signature gift' }).click();
    await dialog.getByText(gift, { exact: true }).click();
    await dialog.getByRole('button', { name: 'Save' }).click();
    await dialog.getByRole('button', { name: 'Add Host' }).click();
    await expect(dialog).toHaveCount(0);
  }
  await addHost('mia.after.dark', '玫瑰');
  await addHost('dj_nebula', '棒棒糖');
  await page.getByRole('combobox', { name: 'Team A Host' }).selectOption({ label: 'Mia After Dark' });
  await page.getByRole('combobox', { name: 'Team B Host' }).selectOption({ label: 'Dj Nebula' });
  await page.getByTitle('Glowing VS').click();
  await page.getByRole('radio', { name: 'Wins', exact: true }).click();
  await page.getByRole('tab', { name: 'Power-ups' }).click();
  await page.getByRole('switch', { name: 'Score boost' }).click();
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  await button('Back to Home').click();

  await button('Put on live').click();
  await button('Start (5 min)').click();
  await expect(page.getByRole('timer').last()).toHaveText(/^0[45]:/);
  const roses = (count: number) =>
    room.experience({ kind: 'gift', viewer: viewer('Ann'), giftId: '1001', count });
  roses(3);
  await expect(side('Mia After Dark')).toContainText('3');

  await button('Adjust scores').click();
  await dialog.getByRole('radio', { name: /Dj Nebula/ }).click();
  await dialog.getByRole('textbox', { name: 'Points' }).fill('50');
  await dialog.getByRole('button', { name: 'Add points' }).click();
  await expect(side('Dj Nebula')).toContainText('Leading');

  await button('Use power-up').click();
  await expect(page.getByText(/s left$/)).toBeVisible();
  roses(30);
  await expect(side('Mia After Dark')).toContainText('Leading');

  await confirm('End this round', 'End round? Tap again');
  await expect(page.getByText('Winner: Mia After Dark')).toBeVisible();
  await button("This show's records").click();
  const record = page.getByRole('row').filter({ hasText: 'Mia After Dark' });
  await expect(record.getByRole('spinbutton').first()).toHaveValue('1');
});

test('viewers who give nothing join the teams by a comment, and their likes win the round', async ({
  desk,
}) => {
  const { page, services } = desk;
  const { button, side, confirm } = workbench(desk);
  const room = services.rooms.room('demo');
  for (const [handle, signatureGiftId] of [
    ['mia', '1001'],
    ['ray', '1004'],
  ]) {
    room.carryOut({ cmd: 'hostLibrary.upsert', handle, signatureGiftId });
  }

  await button('Scoring Games').click();
  await button('PK Duel').click();
  await page.getByRole('combobox', { name: 'Team A Host' }).selectOption('mia');
  await page.getByRole('combobox', { name: 'Team B Host' }).selectOption('ray');
  await page.getByRole('radio', { name: 'Comment to join' }).click();
  await page.getByRole('textbox', { name: 'Join keywords for Ray' }).fill('blue');
  await page.getByRole('switch', { name: 'Enable interaction votes' }).click();
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  await button('Back to Home').click();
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
  await expect(side('Mia')).toContainText('5');
  await expect(side('Ray')).toContainText('10');

  await confirm('End this round', 'End round? Tap again');
  await expect(page.getByText('Winner: Ray')).toBeVisible();
});

test('two teams of the audience play by gifts, from a card that was kept', async ({ desk }) => {
  const { button, side, confirm } = workbench(desk);
  const room = desk.services.rooms.room('demo');
  const game = 'audience_teams';
  const cmds = [
    { cmd: 'game.load', game },
    { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
    { cmd: 'teams.setAssignMode', mode: 'giftBind' },
  ];
  const local = { durationMinutes: 1, durationSec: 60, widgets: {} };
  await storeCards(
    desk,
    [{ id: 1, name: 'Red or blue', savedAt: 1, gameId: game, cmds, local }],
    [gamePin(1)],
  );
  await desk.page.reload();

  await button('Red or blue').click();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  room.experience({ kind: 'gift', viewer: viewer('Ann'), giftId: '1001', count: 2 });
  room.experience({ kind: 'gift', viewer: viewer('Ben'), giftId: '1004', count: 2 });
  await expect(side('— Empty —').last()).toContainText('Leading');
  await confirm('End this round', 'End round? Tap again');
  await expect(desk.page.getByText('Winner: Team B')).toBeVisible();
});
