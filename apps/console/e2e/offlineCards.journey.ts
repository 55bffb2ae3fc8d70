import '../shell/page/bindings';
import { expect, test } from './support/desk';
import { fillRoster } from './support/people';
import { takeHome } from './support/steps';

test('without its services the console keeps the settings of a card on this computer', async ({ desk }) => {
  await desk.services.close();
  await desk.restart();
  const { page, button } = desk;
  await button('Scoring Games').click();
  const votes = page.getByRole('switch', { name: 'Enable interaction votes' });
  await votes.click();
  const cards = () => page.evaluate(() => globalThis.desktop?.store.get('presets', ''));
  await expect.poll(cards).toContain('{"cmd":"votes.configure","enabled":true');
  // Longer than a change is shown that nobody has taken.
  await page.waitForTimeout(2000);
  await expect(votes).toBeChecked();
  await expect(page.getByText('settings are kept on this computer for now')).toBeVisible();
});

test('a card prepared without a line goes on air as its page showed it, after another one of its game', async ({
  desk,
}) => {
  const { page, room, button } = desk;
  fillRoster(desk, [
    { handle: 'luna', nickname: 'Luna' },
    { handle: 'ray', nickname: 'Ray' },
  ]);
  room.carryOut({ cmd: 'game.load', game: 'monopoly_board' });
  room.carryOut({ cmd: 'monopoly.config', basePriceDiamonds: 900 });
  room.carryOut({ cmd: 'game.load', game: 'pk_duel_giftbind' });
  await button('Scoring Games').click();
  await expect(page.getByRole('combobox', { name: 'Team B Host' })).toHaveValue('ray');
  await desk.services.close();
  await expect(page.getByText('settings are kept on this computer for now')).toBeVisible();
  await button('Monopoly').click();
  await expect(page.getByRole('spinbutton', { name: 'Base land price (coins)' })).toHaveValue('500');
  await button('Plain white').click();
  await takeHome(desk);

  const { rooms } = await desk.startServices();
  rooms.put('demo', room);
  await expect(page.getByText('retrying automatically')).toBeHidden();
  await button('Monopoly').click();
  await expect.poll(() => room.state.monopoly?.diceStyle).toBe('ivory_classic');
  await expect.poll(() => room.state.monopoly?.basePriceDiamonds).toBe(500);
  await expect(button('Start')).toBeEnabled();
});
