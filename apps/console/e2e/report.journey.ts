import { playedEvening } from '../../local-services/room/shows/evening';
import { type Desk, expect, test } from './support/desk';
import { viewer } from './support/people';
import { openGame } from './support/steps';

/** The console comes into a room behind which lies a whole evening. */
function playEvening({ services }: Desk) {
  const evening = playedEvening({ lang: 'en' });
  services.rooms.put('demo', evening);
  return evening;
}

test('after the evening the report tells what the room has counted', async ({ desk }) => {
  const { page } = desk;
  const { gifts } = playEvening(desk).journal;
  await desk.button('Data Reports').click();
  const figures = page.getByRole('article');
  const diamonds = gifts.reduce((sum, { row }) => sum + row.diamonds, 0);
  const pieces = gifts.reduce((sum, { count }) => sum + count, 0);
  const donors = new Set(gifts.map(({ viewer }) => viewer.id)).size;
  await expect(figures).toContainText(`${diamonds.toLocaleString('en')} diamonds`);
  await expect(figures).toContainText(`${pieces.toLocaleString('en')} gifts`);
  await expect(figures).toContainText(`${donors.toLocaleString('en')} donors`);

  desk.services.rooms.faults.onRead = () => ({ status: 503 });
  await expect(page.getByRole('alert')).toContainText('Updates are paused');
  await expect(figures).toContainText(diamonds.toLocaleString('en'));
  desk.services.rooms.faults.onRead = () => undefined;
  await desk.button('Try again').click();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a gift is moved to the right host while others come in, and its points go along', async ({ desk }) => {
  const { page, button } = desk;
  await openGame(desk, 'Song Requests');
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  const room = playEvening(desk);
  await button('Home').click();
  await button('Live Data').click();
  const ranking = page.getByRole('tabpanel').getByRole('row');

  const give = (nickname: string, count: number) =>
    room.experience({ kind: 'gift', viewer: viewer(nickname), giftId: '1001', count, to: 'A' });
  room.carryOut({ cmd: 'pk.start', durationMs: 600_000 });
  give('Penelope', 700);
  await expect(ranking.nth(1)).toContainText('Luna 🌙700');

  const row = page.getByText('Penelope', { exact: true }).locator('..');
  await row.getByRole('button', { name: 'Reassign' }).click();
  for (let fan = 1; fan <= 30; fan++) give(`Fan ${fan}`, 1);
  await expect(ranking.nth(1)).toContainText('Luna 🌙730');
  await expect(row).toBeInViewport();
  await row.getByRole('button', { name: 'Only this gift' }).click();
  await expect(ranking.nth(1)).toContainText('阿瑞700');
  await expect(ranking.nth(2)).toContainText('Luna 🌙30');
  await expect(row).toContainText('Currently counts for');
  await expect(row).toContainText('originally Luna 🌙');
});
