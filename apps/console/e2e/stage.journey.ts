import { type Browser, chromium, type Page } from '@playwright/test';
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

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const preview = (page: Page) => page.frameLocator('aside iframe');
const board = '.battle';
const font = (body: ReturnType<Page['locator']>) =>
  body.evaluate((element) => getComputedStyle(element).fontFamily);

/** The page may not read the clipboard, but everybody can paste. */
async function copiedText({ page }: Desk): Promise<string> {
  await button(page, 'Widget Links').click();
  const search = page.getByPlaceholder('Search widget name');
  await search.click();
  await page.keyboard.press('ControlOrMeta+V');
  const text = await search.inputValue();
  await page.keyboard.press('Escape');
  return text;
}

async function copyStageLink(desk: Desk): Promise<string> {
  await button(desk.page, 'Copy Link').click();
  await expect(button(desk.page, 'Copied')).toBeVisible();
  return copiedText(desk);
}

test('a link shows viewers what the console sets, until all links are reset', async ({ desk, studio }) => {
  const { page } = desk;
  await button(page, 'Scoring Games').click();
  await expect(preview(page).locator(board)).toBeVisible();
  const link = await copyStageLink(desk);
  const source = await studio.newPage();
  await source.goto(link);
  await expect(source.locator(board)).toBeVisible();

  await button(page, 'Settings').click();
  await page.getByLabel('Overlay font').selectOption({ label: 'Chocolate Classical Sans' });
  await expect.poll(() => font(source.locator('body'))).toContain('Chocolate');
  await button(page, 'Scoring Games').click();
  expect(await font(preview(page).locator('body'))).toContain('Chocolate');

  await button(page, 'Widget Links').click();
  await button(page, 'Reset all widget links').click();
  await button(page, 'Reset? All existing links stop working').click();
  await expect(page.getByText('Reset done.')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(source.locator(board)).toHaveCount(0);
  await expect(preview(page).locator(board)).toBeVisible();
  await source.goto('about:blank');
  await source.goto(link);
  await source.waitForTimeout(500);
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
  const { page } = desk;
  const column = page.locator('aside:has(iframe)');
  await button(page, 'Scoring Games').click();
  await expect(preview(page).locator(board)).toBeVisible();
  await preview(page)
    .locator('body')
    .evaluate(() => Object.assign(window, { isSamePage: true }));
  for (const [tab, shown] of [
    ['Audience Interaction', '.wheel'],
    ['Data Reports', ''],
    ['Scoring Games', board],
  ]) {
    await button(page, tab ?? '').click();
    if (shown) await expect(preview(page).locator(shown)).toBeVisible();
    else await expect(column).toHaveCSS('width', '0px');
  }
  const size = page.viewportSize() ?? { width: 1280, height: 860 };
  await page.setViewportSize({ width: 900, height: 700 });
  await expect(column).toHaveCSS('width', '0px');
  await page.setViewportSize(size);
  await expect(preview(page).locator(board)).toBeVisible();

  await button(page, 'Audience Interaction').click();
  await expect(preview(page).locator('.wheel')).toBeVisible();
  await button(page, 'Rehearse animation').click();
  await expect(preview(page).locator('.rehearsal')).toBeVisible({ timeout: 500 });
  expect(
    await preview(page)
      .locator('body')
      .evaluate(() => 'isSamePage' in window),
  ).toBe(true);
});

test('a heartbeat of the room server is answered, and the answer is not', async ({ desk }) => {
  const { page, services } = desk;
  let answered = 0;
  services.rooms.faults.onSend = (message, write) => {
    if (message.t === 'hb') answered += 1;
    write(JSON.stringify(message));
    const isBegun = message.t === 'state.snapshot';
    if (isBegun) write(JSON.stringify({ v: 1, room: message.room, t: 'hb', ts: Date.now() }));
  };
  await button(page, 'Scoring Games').click();
  await page.reload();
  await expect(preview(page).locator(board)).toBeVisible();
  await expect.poll(() => answered).toBeGreaterThan(0);
  await page.waitForTimeout(500);
  expect(answered).toBeLessThan(10);
});
