import { cardOf, gamePin, storeCards } from './support/cards';
import { type Desk, expect, type OpenConsole, test } from './support/desk';
import { fillRoster } from './support/people';
import { openTool } from './support/steps';

/** Longer than a page takes to fill an empty game. */
const CHANGE_BEHIND_MS = 1500;

/** What a command changes arrives after its answer. */
async function meet(desk: Desk): Promise<OpenConsole> {
  desk.services.rooms.faults.onSend = (message, write) => {
    const text = JSON.stringify(message);
    if (message.t === 'state.patch') setTimeout(() => write(text), CHANGE_BEHIND_MS);
    else write(text);
  };
  return desk.openColleague();
}

const cell = (slotId: string, name: string, text: string) => ({
  slotId,
  page: 'A',
  type: 'member',
  name,
  giftId: slotId === 'a' ? '1001' : '1004',
  text,
});

test('a prepared wall goes on air as it is, though a colleague has the home page open', async ({ desk }) => {
  const { room, button } = desk;
  fillRoster(desk, [
    { handle: 'mia', nickname: 'MIA' },
    { handle: 'ray', nickname: 'RAY' },
  ]);
  const slots = [cell('a', 'Ann', 'Sing'), cell('b', 'Bob', 'Dance')];
  const cards = [
    cardOf(1, 'Stage', 'solo_spotlight', {
      cmds: [{ cmd: 'solo.setQueue', members: [{ memberId: 'mia', name: 'MIA' }] }],
    }),
    cardOf(2, 'Wall', 'cheer_grid', { cmds: [{ cmd: 'grid.setSlots', slots }] }),
  ];
  const colleague = await meet(desk);
  for (const each of [desk, colleague]) {
    await storeCards(each, cards, [gamePin(1), gamePin(2)]);
    await each.page.reload();
  }
  await colleague.button('Stage').click();
  await expect(colleague.button('Start (5 min)')).toBeEnabled();

  await button('Wall').click();
  await expect(colleague.page.getByText('Bob')).toBeVisible();
  await button('Start (5 min)').click();
  await expect(colleague.button('Pause')).toBeVisible();
  expect(room.state.grid?.slots?.map(({ name, text, giftId }) => [name, text, giftId])).toEqual([
    ['Ann', 'Sing', '1001'],
    ['Bob', 'Dance', '1004'],
  ]);
});

test('two people edit the same prizes by turns, and both keep their work', async ({ desk }) => {
  const { room, button } = desk;
  const colleague = await meet(desk);
  const prizes = ({ page }: OpenConsole) => page.getByRole('textbox', { name: 'Prize text' });
  for (const each of [desk, colleague]) {
    await openTool(each, 'Arcade Games');
    await each.page.getByRole('radio', { name: 'Slot Machine' }).click();
  }
  await button('Add Prize').click();
  const stored = () => room.state.slotMachine?.prizes?.map(({ label, weight }) => `${label} ${weight}`);

  await prizes(colleague).first().fill('Hum');
  await colleague.page.getByRole('spinbutton', { name: 'Weight' }).first().fill('9');
  await expect(prizes(desk).first()).toHaveValue('Hum');
  await prizes(desk).last().fill('Hug');
  await expect.poll(stored).toContain('Hug 1');
  expect(stored()?.[0]).toBe('Hum 9');
  await expect(prizes(colleague).last()).toHaveValue('Hug');
});
