import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Faults } from '../../local-services/room/faults';
import { cardOf, storeCards } from './support/cards';
import { type Desk, expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { give } from './support/people';

const DELAY_MS = 800;

/** All that the room says arrives late. */
const late: Faults['onSend'] = (message, write) => {
  const text = JSON.stringify(message);
  setTimeout(() => write(text), DELAY_MS);
};

test.beforeEach(({ desk }) => {
  desk.services.rooms.faults.onSend = late;
});

/** Two cards, each with an empty wall of four cells. */
async function openWalls(desk: Desk) {
  await storeCards(desk, [cardOf(1, 'First', 'cheer_grid'), cardOf(2, 'Second', 'cheer_grid')], []);
  await desk.page.reload();
  await desk.button('Scoring Games').click();
  await desk.button('First').click();
  await expectWall(desk, ['', '', '', '']);
}

const wallText = ({ page }: Desk, cell: number) =>
  page.getByRole('textbox', { name: 'Custom text' }).nth(cell);

async function expectWall(desk: Desk, wall: readonly string[]) {
  for (const [cell, text] of wall.entries()) await expect(wallText(desk, cell)).toHaveValue(text);
}

test('each card keeps its own wall, however quickly the streamer turns to the other or leaves', async ({
  desk,
}) => {
  const { button } = desk;
  await openWalls(desk);
  await wallText(desk, 0).fill('Sing');
  await button('Second').click();
  await expectWall(desk, ['', '', '', '']);
  await wallText(desk, 1).fill('Dance');
  await button('First').click();
  await expectWall(desk, ['Sing', '', '', '']);
  await wallText(desk, 2).fill('Joke');
  await button('Home').click();
  await button('Scoring Games').click();
  await expectWall(desk, ['Sing', '', 'Joke', '']);
  await wallText(desk, 3).fill('Story');
  await button('Second').click();
  await expectWall(desk, ['', 'Dance', '', '']);
});

test('what is pressed on a card stays while the streamer comes and goes, and goes on air with it', async ({
  desk,
}) => {
  const { page, room, button } = desk;
  const wins = page.getByRole('radio', { name: 'Wins', exact: true });
  const card = (name: string) => page.getByRole('article').getByRole('button', { name, exact: true });
  const expectPressed = async (...names: string[]) => {
    for (const name of names) await expect(button(name)).toHaveAttribute('aria-pressed', 'true');
  };
  await prepareEvening(desk);
  await button('Scoring Games').click();
  await card('First duel').click();
  await button('3 min').click();
  await button('Glowing VS').click();
  await card('Three of us').click();
  await card('First duel').click();
  await expectPressed('3 min', 'Glowing VS');
  await wins.click();
  await button('Home').click();
  await button('Scoring Games').click();
  await expectPressed('3 min', 'Glowing VS');
  await expect(wins).toBeChecked();

  await button('Soft ribbon').click();
  await button('Home').click();
  await button('First duel').click();
  await expect(button('Start (3 min)')).toBeEnabled();
  const { pk, widgetStyles } = room.state;
  expect([widgetStyles?.pk, pk.recordDisplay, pk.scoreDisplay?.barMotion]).toEqual([
    'glowing_vs',
    'wins',
    'flow_ribbon',
  ]);
});

test('what was just typed arrives although the window reloads or closes', async ({ desk }) => {
  const { page, room, button } = desk;
  const typeAndReload = async (game: string, field: string, text: string) => {
    await button('Audience Interaction').click();
    await page.getByRole('tab', { name: 'Arcade Games' }).click();
    await page.getByRole('radio', { name: game }).click();
    await page.getByRole('textbox', { name: field, exact: true }).first().fill(text);
    await page.reload();
  };
  // A new room would first get the settings that the console remembers, and what is typed would wait for that.
  room.apply({ patch: { settingsRestorable: false } });
  await typeAndReload('Slot Machine', 'Prize text', 'Hop');
  await expect.poll(() => room.state.slotMachine?.prizes?.[0]?.label).toBe('Hop');
  await typeAndReload('Fishing', 'Name', 'Worm');
  await expect.poll(() => room.state.fishing?.tiers?.[0]?.name).toBe('Worm');

  await openWalls(desk);
  await wallText(desk, 0).fill('Sing');
  await page.reload();
  await button('Scoring Games').click();
  await expectWall(desk, ['Sing', '', '', '']);
  await wallText(desk, 1).fill('Dance');
  await page.close({ runBeforeUnload: true });
  const settings = () => readFile(join(desk.userData, 'settings.json'), 'utf8');
  await expect.poll(settings).toContain('Dance');
});

test('a short break of the line leaves the streamer with the text, the focus and the place on the page', async ({
  desk,
}) => {
  const { page, services } = desk;
  await page.setViewportSize({ width: 1000, height: 500 });
  await openWalls(desk);
  const field = wallText(desk, 3);
  await field.click();
  await page.keyboard.type('Half');
  const place = await field.boundingBox();

  services.rooms.dropSockets('demo');
  const offline = page.getByText('settings are kept on this computer for now');
  await expect(offline).toBeVisible();
  await page.keyboard.type(' a ');
  await expect(offline).toBeHidden();
  await page.keyboard.type('cat');
  await expect(field).toBeFocused();
  await expect(field).toHaveValue('Half a cat');
  expect(await field.boundingBox()).toEqual(place);
  await page.keyboard.press('Enter');
  await expectWall(desk, ['', '', '', 'Half a cat']);
});

test('a number for the running show is typed on through a break of the line, while the buttons wait', async ({
  desk,
}) => {
  const { page, room, services, button } = desk;
  await prepareEvening(desk);
  await button('First duel').click();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  await page.getByText("This show's records").click();
  const wins = page.getByRole('spinbutton', { name: 'Wins' }).first();
  await wins.selectText();
  await page.keyboard.type('1');
  services.rooms.dropSockets('demo');
  await expect(page.getByText('retrying automatically')).toBeVisible();
  await page.keyboard.type('25');
  await expect(wins).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(button('Pause')).toBeDisabled();
  await expect(button('Pause')).toBeEnabled();
  await expect(wins).toHaveValue('125');
  await expect.poll(() => room.state.pk.records?.[0]?.wins).toBe(125);
});

test('what is pressed on the card on air while the line is broken reaches viewers, and home claims nothing else', async ({
  desk,
}) => {
  const { page, room, services, button } = desk;
  await prepareEvening(desk);
  await button('First duel').click();
  await expect(button('Start (1 min)')).toBeEnabled();
  await button('Scoring Games').click();
  await page.getByRole('article').getByRole('button', { name: 'First duel', exact: true }).click();
  await expect(page.getByText('This card is on the viewer screen right now')).toBeVisible();
  services.rooms.dropSockets('demo');
  await expect(page.getByText('settings are kept on this computer for now')).toBeVisible();
  await button('Glowing VS').click();
  await button('Home').click();
  await expect.poll(() => room.state.widgetStyles?.pk).toBe('glowing_vs');
  await expect(page.getByText('saved changes that are not on the live screen')).toBeHidden();
  await button('Scoring Games').click();
  await expect(button('Glowing VS')).toHaveAttribute('aria-pressed', 'true');
});

test('news that was long on its way does not set the overlay back behind the console', async ({ desk }) => {
  const { page, services, button, preview } = desk;
  await prepareEvening(desk);
  await button('First duel').click();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  services.rooms.faults.onSend = (message, write) =>
    write(JSON.stringify({ ...message, ts: Number(message.ts) - 5000 }));
  give(desk, 'Ann', '1001', 70);
  await expect(preview).toContainText('70');
  const timeLeft = page.getByRole('timer').last();
  await expect.poll(async () => (await preview.innerText()).includes(await timeLeft.innerText())).toBe(true);
});
