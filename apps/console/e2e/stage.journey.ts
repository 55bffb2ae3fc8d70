import { type Browser, chromium, type Locator } from '@playwright/test';
import { cardOf, gamePin, storeCards } from './support/cards';
import { type Desk, expect, test as journey } from './support/desk';

/** `studio` opens links as the broadcasting software does: in a browser of its own. */
const test = journey.extend<{ studio: Browser }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern
  studio: async ({}, use) => {
    const browser = await chromium.launch();
    await use(browser);
    await browser.close();
  },
});

const board = '.battle';
const font = (body: Locator) => body.evaluate((element) => getComputedStyle(element).fontFamily);

async function copyStageLink({ page, button }: Desk): Promise<string> {
  await button('Copy Link').click();
  await expect(button('Copied')).toBeVisible();
  // The page may not read the clipboard, but everybody can paste.
  await button('Widget Links').click();
  const search = page.getByPlaceholder('Search widget name');
  await search.click();
  await page.keyboard.press('ControlOrMeta+V');
  const text = await search.inputValue();
  await page.keyboard.press('Escape');
  return text;
}

test('a link shows viewers what the console sets, until all links are reset', async ({ desk, studio }) => {
  const { page, button, preview } = desk;
  await button('Scoring Games').click();
  await expect(preview.locator(board)).toBeVisible();
  const link = await copyStageLink(desk);
  const source = await studio.newPage();
  await source.goto(link);
  await expect(source.locator(board)).toBeVisible();

  await button('Settings').click();
  await page.getByLabel('Overlay font').selectOption({ label: 'Chocolate Classical Sans' });
  await expect.poll(() => font(source.locator('body'))).toContain('Chocolate');
  await button('Scoring Games').click();
  await expect.poll(() => font(preview)).toContain('Chocolate');

  await button('Widget Links').click();
  // Without an address of the streamer's own, links lead to the shipped one.
  await page.getByRole('textbox', { name: 'Widget URL' }).fill('');
  await button('Reset all widget links').click();
  await button('Reset? All existing links stop working').click();
  await expect(page.getByText('Reset done.')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(source.locator(board)).toHaveCount(0);
  await expect(preview.locator(board)).toBeVisible();
  await source.goto('about:blank');
  const turnedAway = source.waitForEvent('websocket').then((line) => line.waitForEvent('close'));
  await source.goto(link);
  await turnedAway;
  await expect(source.locator(board)).toHaveCount(0);

  const fresh = await copyStageLink(desk);
  expect(fresh).not.toBe(link);
  await source.goto('about:blank');
  await source.goto(fresh);
  await expect(source.locator(board)).toBeVisible();
});

test('the preview goes from widget to widget with one page, whatever happens to the window', async ({
  desk,
}) => {
  const { page, button, preview } = desk;
  const column = page.locator('aside:has(iframe)');
  await button('Scoring Games').click();
  await expect(preview.locator(board)).toBeVisible();
  await preview.evaluate(() => Object.assign(window, { isSamePage: true }));
  for (const [tab, shown] of [
    ['Audience Interaction', '.wheel'],
    ['Data Reports', ''],
    ['Scoring Games', board],
  ]) {
    await button(tab ?? '').click();
    if (shown) await expect(preview.locator(shown)).toBeVisible();
    else await expect(column).toHaveCSS('width', '0px');
  }
  const size = page.viewportSize() ?? { width: 1280, height: 860 };
  await page.setViewportSize({ width: 900, height: 700 });
  await expect(column).toHaveCSS('width', '0px');
  await page.setViewportSize(size);
  await expect(preview.locator(board)).toBeVisible();

  await button('Audience Interaction').click();
  await expect(preview.locator('.wheel')).toBeVisible();
  await button('Rehearse animation').click();
  await expect(preview.locator('.rehearsal')).toBeVisible({ timeout: 500 });
  expect(await preview.evaluate(() => 'isSamePage' in window)).toBe(true);
});

test('a heartbeat of the room server is answered, and the answer is not', async ({ desk }) => {
  const { page, services, button, preview } = desk;
  let answered = 0;
  services.rooms.faults.onSend = (message, write) => {
    if (message.t === 'hb') answered += 1;
    write(JSON.stringify(message));
    const isBegun = message.t === 'state.snapshot';
    if (isBegun) write(JSON.stringify({ v: 1, room: message.room, t: 'hb', ts: Date.now() }));
  };
  await button('Scoring Games').click();
  await page.reload();
  await expect(preview.locator(board)).toBeVisible();
  await expect.poll(() => answered).toBeGreaterThan(0);
  await page.waitForTimeout(500);
  expect(answered).toBeLessThan(10);
});

test('previews that found no overlay service appear by themselves once it is there', async ({ desk }) => {
  const { page, services, room, button, preview } = desk;
  await storeCards(
    desk,
    [cardOf(1, 'Duel', 'pk_duel_giftbind')],
    [gamePin(1), { kind: 'interact', toolId: 'vipEntrance' }],
  );
  let refused = 0;
  let isAway = true;
  await page.route(`${services.overlayBase}/**`, (route) => {
    if (!isAway) return route.continue();
    refused += 1;
    return refused % 2 ? route.abort() : route.fulfill({ status: 502, body: 'Bad Gateway' });
  });
  await page.reload();
  await expect(button('Duel')).toBeVisible();
  // One for each preview.
  await expect.poll(() => refused).toBeGreaterThanOrEqual(2);
  // Nothing may be on its way when the service comes back.
  await page.waitForTimeout(1000);
  isAway = false;
  await expect(preview.locator(board)).toBeVisible();
  room.apply({ patch: { vipEntrance: { fans: [{ handle: 'noura', displayName: 'Noura', note: null }] } } });
  await expect(async () => {
    room.apply({ effects: [{ kind: 'vipEntrance.play', handle: 'noura' }] });
    await expect(page.getByText('This preview is silent.')).toBeVisible({ timeout: 1000 });
  }).toPass();
});
