/*
 * The frame around the pages is tried here: the account field with its dialog, the bar below, the
 * settings, and how much room the bars leave. Most connection tests go through lookUp, which stops
 * at the open dialog, and then choose there how to go on. The rest bring about a state from
 * outside, by closing the services, patching the room, emptying the storage or resizing the
 * window, and watch how the page answers.
 */
import { cardOf, storeCards } from './support/cards';
import { type Desk, expect, test } from './support/desk';
import { give } from './support/people';

/**
 * Locators search only when they are used, so the dialog can be named here before it is open. They
 * stay bound to their page, though, so this has to be called again after a restart.
 */
const parts = ({ page }: Desk) => ({
  account: page.getByRole('textbox', { name: 'TikTok username' }),
  dialog: page.getByRole('dialog', { name: 'Confirm Connection' }),
  bar: page.getByRole('contentinfo'),
});

/** Types an account and asks for it; the answer is in the dialog. */
async function lookUp(desk: Desk, handle: string) {
  const { account, dialog } = parts(desk);
  await account.fill(handle);
  await account.press('Enter');
  // Waits for the handle and not for a verdict, so it also serves a look-up that is still running.
  await expect(dialog).toContainText(`@${handle}`);
}

test('an account is looked up, connected, followed live and stopped; the console remembers it', async ({
  desk,
}) => {
  const { page, button } = desk;
  const { account, dialog, bar } = parts(desk);
  await expect(button('Connect')).toBeDisabled();
  await lookUp(desk, 'mermaid');
  await expect(dialog).toContainText('Connect to this live room?');
  await dialog.getByRole('button', { name: 'Connect' }).click();

  // The figure stands beside the label, not in it, so the parent of the label is what gets read.
  const diamonds = page.getByText('Diamonds this stream').locator('..');
  await expect(diamonds).toContainText('0');
  give(desk, 'Ann', '5655', 3);
  await expect(diamonds).toContainText('3');
  await expect(button('Connect')).toHaveCount(0);

  await bar.getByRole('button', { name: 'Stop connection' }).click();
  // Stopping takes two presses: the first turns the button into this question, and the second
  // carries it out.
  await bar.getByRole('button', { name: 'Stop the connection?' }).click();
  await expect(page.getByText('Data reception stopped.')).toBeVisible();
  await expect(diamonds).toHaveCount(0);
  await expect(button('Connect')).toBeEnabled();

  // Emptied first, so that the name found in the field afterwards can only have come from the list
  // of recent accounts.
  await account.fill('');
  await page.getByTitle('Recent').click();
  await page.getByRole('button', { name: '@mermaid' }).click();
  await expect(account).toHaveValue('mermaid');
  await desk.restart();
  // The locators made at the start belong to the page before the restart, so they are built anew.
  await expect(parts(desk).account).toHaveValue('mermaid');
});

test('without its server the console says so, and it recovers by itself', async ({ desk }) => {
  const { page, button } = desk;
  const { account, bar } = parts(desk);
  // Seen enabled first; otherwise the disabled field further down could just be a page that is
  // still starting.
  await expect(account).toBeEnabled();
  // In a narrow window the long message needs more lines, which makes the bar grow beyond the 68
  // pixels it has in a wider one.
  await page.setViewportSize({ width: 540, height: 700 });
  await button('Scoring Games').click();
  await desk.services.close();
  await expect(bar).toContainText("Can't reach the service right now; retrying automatically.");
  await expect(button('Getting connected...')).toBeDisabled();
  await expect(account).toBeDisabled();
  // However much it has to say, it covers nothing.
  await expect.poll(async () => (await bar.boundingBox())?.height).toBeGreaterThan(68);
  const pageBar = page.locator('main section', { hasText: 'Back to Home' });
  // The distance from the lower edge of the page's own bar to the upper edge of the bar below.
  // With one at 500, 48 high, and the other at 548 it is 0; less would be an overlap, more a hole.
  // While either has no box the result is null, and the poll goes on.
  const gap = async () => {
    const [above, below] = [await pageBar.boundingBox(), await bar.boundingBox()];
    return above && below && Math.round(below.y - above.y - above.height);
  };
  await expect.poll(gap).toBe(0);

  await desk.startServices();
  // Nothing is pressed or reloaded here. The longer wait leaves time for the console's own next
  // attempt.
  await expect(account).toBeEnabled({ timeout: 20_000 });
  await expect(bar).not.toContainText("Can't reach the service");
});

test('an unknown account can be connected all the same, and the bar says why that failed', async ({
  desk,
}) => {
  const { dialog, bar } = parts(desk);
  await lookUp(desk, 'missing');
  await expect(dialog).toContainText("Account not found — it may be misspelled, or it doesn't exist");
  // A failed look-up only changes the wording of the button. The reason shown in the bar comes
  // after the attempt to connect, not from the dialog.
  await dialog.getByRole('button', { name: 'Connect Anyway' }).click();
  await expect(bar).toContainText('TikTok account not found — check the spelling and connect again');
});

test('an account that is not live yet is waited for', async ({ desk }) => {
  const { page, room, button } = desk;
  const { dialog, bar } = parts(desk);
  await lookUp(desk, 'offline');
  await dialog.getByRole('button', { name: 'Connect' }).click();
  await expect(button('Waiting for stream to start')).toBeDisabled();
  await expect(bar).toContainText('live mode opens automatically once connected');

  // The patch plays the moment the stream begins. Without "as const" the source would widen to
  // string and lose its literal type.
  const connection = { source: 'connected', errorCode: null, roomId: '7300', nickname: 'Off' } as const;
  room.apply({ patch: { connection } });
  await expect(
    page.getByText("Attached to @offline's live room — press Start to begin scoring"),
  ).toBeVisible();
  await expect(page.getByText('Diamonds this stream')).toBeVisible();
});

test('a look-up that is never answered does not keep the streamer waiting for ever', async ({ desk }) => {
  const { page } = desk;
  // The clock has to be in place before the page loads, so that the timers of the reloaded page
  // run on it and can be moved forward below.
  await page.clock.install();
  await page.reload();
  const { dialog } = parts(desk);
  await expect(parts(desk).account).toBeEnabled();
  await lookUp(desk, 'slow');
  await expect(dialog).toContainText('Looking up account…');
  await expect(dialog.getByRole('button', { name: 'Connect' })).toBeDisabled();
  // Jumps over the waiting time at once. The look-up still has no answer, so it is the console's
  // own limit that frees the button.
  await page.clock.fastForward(15_000);
  await expect(dialog.getByRole('button', { name: 'Connect Anyway' })).toBeEnabled();
});

test('a first start asks for the language; the settings change it, and the colours, for good', async ({
  desk,
}) => {
  const { page } = desk;
  // The page reads its storage when it loads, so emptying it takes effect as a first start only
  // with the reload that follows.
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  // With force, Playwright leaves out its checks that the input can be seen and isn't covered by
  // something else.
  await page.getByRole('radio', { name: '繁體中文' }).check({ force: true });
  await page.getByRole('button', { name: '確定' }).click();

  await page.getByRole('button', { name: '設定' }).click();
  await page.getByLabel('介面配色').selectOption({ label: '控制室（深色）' });
  // The last choice made under Chinese labels. From here on the page is in English, and so are the
  // names by which things are found.
  await page.getByLabel('語言').selectOption({ label: 'English' });
  await expect(page.getByRole('heading', { name: 'Color theme' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  // A single step back must lead home, so neither of the two changes may have left an entry of its
  // own in the history.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
});

test('in a small window the bars leave the room to the page', async ({ desk }) => {
  const { page, room, button } = desk;
  // Connects through the room, without the dialog, because only the strip that comes with a
  // connection matters here.
  room.carryOut({ cmd: 'room.connect', uniqueId: 'mermaid' });
  await page.setViewportSize({ width: 1000, height: 700 });
  await button('Scoring Games').click();
  const strip = page.locator('section', { hasText: 'Diamonds this' }).first();
  const bars = {
    navigation: page.getByRole('banner'),
    strip,
    page: page.locator('main section', { hasText: 'Back to Home' }),
    account: page.getByRole('contentinfo'),
  };
  // Measures the four bars together. One that isn't there yet has no height and fails the
  // comparison, so the poll waits for the layout to settle. The expected heights add up to 215 of
  // the window's 700 pixels.
  const heights = async () => {
    const entries = Object.entries(bars).map(async ([name, bar]) => [
      name,
      (await bar.boundingBox())?.height,
    ]);
    return Object.fromEntries(await Promise.all(entries));
  };
  await expect.poll(heights).toEqual({ navigation: 51, strip: 48, page: 48, account: 68 });
});

test('a page opens at its top, however far down the one before was read', async ({
  desk: { page, button },
}) => {
  const scrolled = () => page.evaluate(() => scrollY);
  await page.setViewportSize({ width: 1000, height: 700 });
  await button('Scoring Games').click();
  // The preview stays beside the page: nothing has to move for its buttons.
  await button('Copy Link').focus();
  expect(await scrolled()).toBe(0);
  // The wheel acts on what lies under the pointer, so the pointer has to be over the page first.
  await page.mouse.move(700, 400);
  await expect
    .poll(async () => {
      // Turning the wheel doesn't wait for the scrolling, so each try turns it again. At 500 a
      // turn, it takes at least three to get past 1000.
      await page.mouse.wheel(0, 500);
      return scrolled();
    })
    .toBeGreaterThan(1000);
  await button('Audience Interaction').click();
  await expect(page.getByRole('tab', { name: 'Poll' })).toBeInViewport();
  expect(await scrolled()).toBe(0);
  // The bar below is always in sight: nothing has to move for it.
  await page.getByPlaceholder('TikTok username').pressSequentially('luna');
  expect(await scrolled()).toBe(0);
});

test('a name that is cut is told in full under the pointer', async ({ desk }) => {
  const { page, button } = desk;
  const name = 'The long Friday night of eight hosts, with penalties for everybody';
  await storeCards(desk, [cardOf(1, name, 'pk_duel_8')], []);
  // The cards were stored from outside, and the reload lets the page start with them.
  await page.reload();
  await page.setViewportSize({ width: 1000, height: 700 });
  await button('Scoring Games').click();
  await button(name).click();
  const shown = page.getByText('Config name').locator('..').locator('bdi');
  await expect(shown).toHaveText(name);
  // The title is there only while the pointer is. It must be missing before the hover, or the
  // check after it would prove nothing.
  await expect(shown).not.toHaveAttribute('title');
  await shown.hover();
  await expect(shown).toHaveAttribute('title', name);
  // Any other place would do as well: what counts is that the pointer leaves the name.
  await page.getByRole('banner').hover();
  await expect(shown).not.toHaveAttribute('title');
});
