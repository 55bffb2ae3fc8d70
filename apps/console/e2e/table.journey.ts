/*
 * Works the gallery's table of sectors with real mouse and key events, and reads the order of rows
 * from their name fields. Positions are measured once and used again, so the page must not scroll
 * between the measuring and the last drag.
 */
import { expect, test } from './support/gallery';

test('rows are dragged by their handle, and the name that is being typed keeps the focus', async ({
  gallery,
}) => {
  const page = await gallery();
  const table = page.getByRole('table', { name: 'Sectors' });
  const name = (row: number) => table.getByRole('textbox').nth(row);
  const handle = table.getByRole('button', { name: 'Drag to reorder' }).first();
  // The mouse goes to fixed points of the window and scrolls nothing into view, so the rows below
  // need room.
  await handle.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const box = (await handle.boundingBox())!;
  // Counts in rows of 36 pixels from the first handle: 2.2 rows lie 79.2 pixels further down, past
  // the middle of the third row's place.
  const at = (rows: number) => [box.x + 10, box.y + 14 + rows * 36] as const;

  await page.mouse.move(...at(0));
  await page.mouse.down();
  await page.mouse.move(...at(2.2), { steps: 4 });
  await expect(name(2)).toHaveValue(/^Shout-out/);
  // Pressed while the button is still down, so the release after it must not drop the row.
  await page.keyboard.press('Escape');
  await page.mouse.up();
  await expect(name(0)).toHaveValue(/^Shout-out/);

  await page.mouse.move(...at(0));
  await page.mouse.down();
  await page.mouse.move(...at(1.2), { steps: 4 });
  await page.mouse.up();
  await expect(name(1)).toHaveValue(/^Shout-out/);

  await page.getByRole('button', { name: '+ Add Sector' }).click();
  await page.keyboard.type('Duet');
  await page.keyboard.press('ArrowUp');
  await expect(name(5)).toHaveValue('Duet');
  // The arrow moves the focus to the row above, while the new row stays where it is.
  await expect(name(4)).toBeFocused();
  await table.getByRole('button', { name: 'Remove sector' }).first().click();
  await expect(table.locator('tbody tr').first()).toBeFocused();
});

test('row after row is removed in one place, and a double click removes only one', async ({ gallery }) => {
  const page = await gallery();
  const table = page.getByRole('table', { name: 'Sectors' });
  const names = () =>
    table
      .getByRole('textbox')
      .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
  const remove = table.getByRole('button', { name: 'Remove sector' }).first();
  await remove.hover();
  const before = await names();
  // As a browser counts them.
  for (const clickCount of [1, 2, 3, 1]) {
    await page.mouse.down({ clickCount });
    await page.mouse.up({ clickCount });
    await page.waitForTimeout(330);
  }
  // Four presses, 330 ms apart, take four rows, although the browser counts some of them as double
  // or triple clicks. The two quick presses below take one more, hence five.
  expect(await names()).toEqual(before.slice(4));
  await remove.dblclick();
  expect(await names()).toEqual(before.slice(5));
});
