import { startHttpService } from '../../local-services/http';
import { startOverlayPages } from '../../local-services/overlay/server';
import { startRoomServer } from '../../local-services/room/server';
import { expect, test } from './support/desk';
import { openConnectionSettings } from './support/steps';

test('an injected script does not run, and reads neither files nor other programs', async ({ desk }) => {
  const { page, services } = desk;
  const other = await startHttpService(0, () => ({ body: 'private' }));
  const outcome = await page.evaluate(
    async ({ other, own }) => {
      const script = document.createElement('script');
      script.text = 'document.title = "injected"';
      document.body.append(script);
      const read = (address: string) =>
        fetch(address).then(
          () => 'read',
          () => 'refused',
        );
      return {
        title: document.title,
        file: await read('file:///etc/hosts'),
        other: await read(other),
        own: await read(own),
      };
    },
    { other: other.address, own: services.account.address },
  );
  await other.close();
  expect(outcome).toMatchObject({ file: 'refused', other: 'refused', own: 'read' });
  expect(outcome.title).not.toBe('injected');
  desk.refused.length = 0;
});

test('a room server and overlay pages of the streamer’s own are allowed once they are entered', async ({
  desk,
}) => {
  const { page, button, notice } = desk;
  const own = await startRoomServer();
  await openConnectionSettings(desk);
  await page.getByRole('textbox', { name: 'Server address' }).fill(own.address);
  await page.getByRole('textbox', { name: 'Room name' }).fill('my-room');
  await button('Save and connect').click();
  await expect(notice('Saved')).toBeVisible();
  const health = `${own.address.replace('ws', 'http')}/healthz/full`;
  await expect.poll(async () => (await fetch(health)).json()).toMatchObject({ rooms: 1 });

  const overlay = await startOverlayPages(0);
  await button('Widget Links').click();
  await page.getByRole('textbox', { name: 'Widget URL' }).fill(overlay.address);
  await page.keyboard.press('Escape');
  await expect(page.frameLocator(`iframe[src^="${overlay.address}"]`).locator('body')).not.toBeEmpty();
  // The page tries the address while it is typed.
  desk.refused.length = 0;
  await overlay.close();
  await own.close();
});
