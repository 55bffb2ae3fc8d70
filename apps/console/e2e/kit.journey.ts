/*
 * The building blocks of the console are tried one by one in a gallery page, which each test opens
 * anew, some with a theme or a direction in the address. Most tests are about details of pointer,
 * keyboard and focus that the journeys through the console would pass over. The last one reads a
 * list of recorded changes, to see what a card reports and how often.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/gallery';

/**
 * Reads the style of the outline as the browser has worked it out for the focused element: "none"
 * without a ring, "solid" with one.
 */
const focusRing = (page: Page) =>
  page.evaluate(() => document.activeElement && getComputedStyle(document.activeElement).outlineStyle);

test('a dialog keeps the focus, closes where it should, and shows the ring only to the keyboard', async ({
  gallery,
}) => {
  const page = await gallery();
  const opener = page.getByRole('button', { name: 'Edit member' });
  const dialog = page.getByRole('dialog', { name: 'Edit member' });

  await opener.click();
  // One step back leads to Remove and one step on from there to Close, so the focus goes round
  // inside the dialog and never reaches the page behind.
  await page.keyboard.press('Shift+Tab');
  await expect(dialog.getByRole('button', { name: 'Remove' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(dialog.getByRole('button', { name: 'Close' })).toBeFocused();

  // Marking text and letting go beside the dialog is no click beside it.
  await dialog.getByRole('textbox').hover();
  await page.mouse.down();
  // The steps send moves in between, as a hand would, instead of one jump.
  await page.mouse.move(5, 5, { steps: 3 });
  await page.mouse.up();
  await expect(dialog).toBeVisible();
  // Pressed and let go at the same place beside the dialog, this is a real click there and does
  // close it.
  await page.mouse.click(5, 5);
  await expect(dialog).toBeHidden();
  await expect(opener).toBeFocused();
  // The focus is back on the opener, but the pointer closed the dialog, so no ring is drawn.
  // Opened and closed by keys, further down, it has one.
  expect(await focusRing(page)).toBe('none');

  await opener.press('Enter');
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
  expect(await focusRing(page)).toBe('solid');
  await page.getByRole('combobox', { name: 'Round' }).first().click();
  expect(await focusRing(page)).toBe('none');

  // A double click on an opener at the window's edge opens it for good, and closing it doesn't move the page.
  await opener.evaluate((button) => scrollBy(0, button.getBoundingClientRect().top - 4));
  // The opener now stands 4 pixels below the upper edge, and 9 pixels in from its corner both
  // clicks hit that place. The second may not count as a click beside the dialog that the first
  // has opened.
  const before = (await opener.boundingBox())!;
  await page.mouse.dblclick(before.x + 9, before.y + 9);
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
  // The same box as before means that the page hasn't scrolled when the focus came back.
  expect(await opener.boundingBox()).toEqual(before);
});

test('a held key arms a dangerous button and goes no further', async ({ gallery }) => {
  const page = await gallery();
  await page.getByRole('button', { name: 'End round' }).focus();
  // Without a release in between, Playwright sends every press after the first as a repeat, like a
  // key held down. The first arms the button; the repeats must not confirm.
  for (let press = 0; press < 5; press++) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await expect(page.getByRole('button', { name: 'End round? Tap again' })).toBeVisible();
});

test('the link in a help box can be reached with the pointer and with the keyboard', async ({ gallery }) => {
  const page = await gallery();
  const mark = page.getByRole('button', { name: 'Viewers who send this gift' }).last();
  const link = page.getByRole('link', { name: 'Full guide ↗' });
  // The pointer has to cross from the mark to the link without the box closing under way.
  await mark.hover();
  await link.hover();
  // Gives a delayed closing the time to happen; without the pause the link could still be visible
  // just before it goes.
  await page.waitForTimeout(300);
  await expect(link).toBeVisible();
  await page.mouse.move(1, 1);
  await expect(link).toBeHidden();

  // Opened by the key, the box must come next in the order of Tab.
  await mark.press('Enter');
  await page.keyboard.press('Tab');
  await expect(link).toBeFocused();
});

test('a long help box near the lower edge stays inside the window', async ({ gallery }) => {
  const page = await gallery();
  const mark = page.getByRole('button', { name: 'Viewers who send this gift' }).last();
  // Room for a short one.
  await mark.evaluate((button) => scrollBy(0, button.getBoundingClientRect().bottom - innerHeight + 130));
  // The scrolling has left 130 pixels below the mark. With its lower edge at 900 in a window of
  // 700, the page moves by 330 and the edge comes to 570. A long box doesn't fit there and has to
  // open upwards.
  await mark.hover();
  const link = page.getByRole('link', { name: 'Full guide ↗' });
  // A ratio of 1 asks for the whole link, not just a part of it.
  await expect(link).toBeInViewport({ ratio: 1 });
  // Beside the mark, not on it.
  await expect.poll(async () => (await link.boundingBox())!.y).toBeLessThan((await mark.boundingBox())!.y);
});

test('scrolling over a number leaves it alone; a slider reports also when let go beside it', async ({
  gallery,
}) => {
  const page = await gallery();
  const target = page.getByRole('spinbutton', { name: 'Target' });
  // The click gives the field the focus, since browsers may change a focused number when the wheel
  // turns over it. The field has to let go of the focus instead.
  await target.click();
  await page.mouse.wheel(0, 100);
  await expect(target).not.toBeFocused();
  await expect(target).toHaveValue('500');

  const volume = page.locator('section', { hasText: 'Stored volume' }).getByLabel('Volume').first();
  // Away from the window's edges: what happens beyond them never reaches the page.
  await volume.evaluate((slider) => slider.scrollIntoView({ block: 'center' }));
  const box = (await volume.boundingBox())!;
  // Taken hold of at 70% of its width, then drawn to the left end and 200 pixels below. The 0 is
  // stored only if the slider notices a release that happens away from it.
  await page.mouse.move(box.x + box.width * 0.7, box.y + box.height / 2);
  await page.mouse.down();
  await page.mouse.move(box.x, box.y + 200, { steps: 3 });
  await page.mouse.up();
  await expect(page.getByText('Stored volume: 0')).toBeVisible();
});

test('a duration is typed with the mouse as with the keyboard', async ({ gallery }) => {
  const page = await gallery();
  const field = (unit: string) => page.getByRole('spinbutton', { name: unit, exact: true }).first();
  // A click has to make the field ready for a new value, so that what is typed replaces the old
  // digits instead of joining them.
  await field('min').click();
  await page.keyboard.type('0');
  await field('sec').click();
  await page.keyboard.type('30');
  await expect(field('sec')).toHaveValue('30');
});

for (const direction of ['ltr', 'rtl']) {
  test(`tabs scroll into view, clear of the arrows (${direction})`, async ({ gallery }) => {
    const page = await gallery(`?dir=${direction}`);
    const strip = page.getByRole('tablist').last();
    // Onward is where the text runs: right in ltr, left in rtl. The same steps then serve both
    // directions.
    const [onward, back] = direction === 'ltr' ? ['right', 'left'] : ['left', 'right'];
    const arrow = (side?: string) => page.getByRole('button', { name: `Scroll tabs ${side}` });
    // At the beginning there is nothing to go back to; at the end, below, the onward arrow goes in
    // the same way.
    await expect(arrow(back)).toBeHidden();
    await arrow(onward).click();
    await expect(arrow(back)).toBeVisible();
    await strip.getByRole('tab').last().click();
    await expect(arrow(onward)).toBeHidden();

    await page.setViewportSize({ width: 480, height: 700 });
    await strip.getByRole('tab').nth(3).click();
    // The smaller of the two distances between the chosen tab and the ends of the strip. With a
    // strip from 0 to 480 and a tab from 60 to 140 it is 60, which is enough. Without a chosen tab
    // it is 0, so the poll goes on.
    const margins = () =>
      strip.evaluate((element) => {
        const outer = element.getBoundingClientRect();
        const tab = element.querySelector('[aria-selected="true"]')?.getBoundingClientRect();
        return tab ? Math.min(tab.left - outer.left, outer.right - tab.right) : 0;
      });
    await expect.poll(margins).toBeGreaterThanOrEqual(40);
  });
}

test('the pictures of looks are drawn in both formats', async ({ gallery }) => {
  const page = await gallery();
  // Runs inside the page, so the paths are handed over as an argument and resolved from the
  // gallery's address. A picture that can't be decoded rejects, which fails the test before any
  // size is compared.
  const sizes = await page.evaluate(
    async (paths) => {
      const pictures = paths.map(async (path) => createImageBitmap(await (await fetch(path)).blob()));
      return (await Promise.all(pictures)).map(({ width, height }) => [width, height]);
    },
    ['styles/soloCelebrate/original.png', 'styles/pkMvp/sticker.webp'],
  );
  expect(sizes).toEqual([
    [384, 192],
    [192, 192],
  ]);
});

test('the gallery draws every piece in both themes and both directions', async ({ gallery }) => {
  for (const theme of ['light', 'dark']) {
    for (const dir of ['ltr', 'rtl']) {
      const page = await gallery(`?theme=${theme}&dir=${dir}`);
      // A list for each page, so that a complaint belongs to one theme and one direction.
      const complaints: string[] = [];
      page.on('pageerror', (error) => complaints.push(error.message));
      await expect(page.getByRole('heading').nth(5)).toBeVisible();
      // The picture is kept for people to look at and isn't compared with anything.
      await page.screenshot({ path: `test-results/pictures/kit-${theme}-${dir}.png`, fullPage: true });
      expect(complaints).toEqual([]);
    }
  }
});

test('a card records what the streamer changes through a drop-down or a dialog, and nothing else', async ({
  gallery,
}) => {
  const page = await gallery();
  const players = page.getByRole('spinbutton', { name: 'Players on stage' });
  const tieRule = page.getByRole('combobox', { name: 'On a tie' });
  await tieRule.selectOption('Defender wins');
  // One option up from the chosen one, which the record below shows as allow_draw.
  await tieRule.press('ArrowUp');
  await page.getByRole('button', { name: 'More rules' }).click();
  await players.fill('4');
  await players.press('Enter');
  // No Enter this time: closing the dialog must be enough for the 5 to be recorded.
  await players.fill('5');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  // The text is compared as a whole, so an entry too many fails as well. The 4 appears once,
  // although it was confirmed with Enter and the field was used again afterwards, and opening the
  // dialog has left no entry.
  await expect(page.getByRole('status', { name: 'Recorded' })).toHaveText(
    '{"tieRule":"defender_wins_ties"} {"tieRule":"allow_draw"} {"playerCount":4} {"playerCount":5}',
  );
});
