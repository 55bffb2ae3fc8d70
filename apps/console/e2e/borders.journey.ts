import type { Page } from '@playwright/test';
import { type Desk, expect, test } from './support/desk';
import { openTool } from './support/steps';

async function addFrame(desk: Desk) {
  await openTool(desk, 'Avatar Frame');
  await desk.button('+ Add Avatar Frame').click();
  await expect(desk.page.getByRole('heading', { name: 'Slot 1' })).toBeVisible();
}

test('a host of the roster gets a frame with a name, and the stage shows both', async ({ desk }) => {
  const { page, room, button, preview } = desk;
  const entries = [{ id: 'luna', handle: 'luna', nickname: 'Luna' }];
  room.apply({ patch: { hostLibrary: { entries } } });
  await addFrame(desk);
  await page.getByRole('combobox').selectOption('Luna');
  await page.getByRole('textbox', { name: 'Nameplate text' }).fill('Queen of the night');
  await button('Crowned Angel Wings').click();
  await button('Rising Phoenix').click();
  await expect(button('Rising Phoenix')).toBeVisible();
  await expect(preview).toContainText('Queen of the night');
  await expect(preview.locator('img[src*="phoenix_fire"]')).toBeVisible();
  await expect
    .poll(() => room.state.profileBorder?.slots)
    .toMatchObject([
      { handle: 'luna', status: 'ok', styleId: 'phoenix_fire', labelText: 'Queen of the night' },
    ]);
});

/** A ring around a clear hole, of which a file of the streamer's own might consist. */
async function paintRing(page: Page): Promise<Buffer> {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 400 });
    const brush = canvas.getContext('2d');
    if (brush) {
      brush.lineWidth = 60;
      brush.strokeStyle = 'crimson';
      brush.arc(200, 200, 130, 0, 2 * Math.PI);
      brush.stroke();
    }
    return canvas.toDataURL();
  });
  return Buffer.from(address.split(',')[1] ?? '', 'base64');
}

test("a frame of the streamer's own is uploaded, worn, and taken off when it is deleted", async ({
  desk,
}) => {
  const { page, services, button, preview } = desk;
  // The storage has an address of its own, which the account service plays here.
  await page.route('https://media.kelvo.example/**', async (route) => {
    const { pathname } = new URL(route.request().url());
    const stored = await fetch(`${services.account.address}/media${pathname}`);
    await route.fulfill({ contentType: 'image/webp', body: Buffer.from(await stored.arrayBuffer()) });
  });
  await addFrame(desk);
  await button('Upload a frame').click();
  const dialog = page.getByRole('dialog', { name: 'Upload an avatar frame' });
  const file = dialog.locator('input[type="file"]');
  await file.setInputFiles({ name: 'ring.gif', mimeType: 'image/gif', buffer: Buffer.from('GIF') });
  await expect(dialog.getByRole('alert')).toHaveText('Only PNG, JPG and WebP images are supported');
  await file.setInputFiles({ name: 'ring.png', mimeType: 'image/png', buffer: await paintRing(page) });
  await expect(dialog.getByRole('slider', { name: 'Hole size' })).toHaveAttribute('aria-valuetext', '0.247');
  await dialog.getByRole('button', { name: 'Upload and apply' }).click();
  await expect(page.getByText('Uploaded and applied')).toBeVisible();
  await expect(preview.locator('img[src*="media.kelvo.example"]')).toBeVisible();

  await dialog.getByRole('button', { name: 'Delete' }).click();
  await dialog.getByRole('button', { name: 'Delete?' }).click();
  await expect(dialog.getByRole('heading', { name: 'My uploaded frames' })).toBeHidden();
  await expect(preview.locator('img[src*="crown_wings"]')).toBeVisible();
});
