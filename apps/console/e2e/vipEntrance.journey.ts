/*
 * Plays the entrance alerts and the couple reading through the console's window, and checks both
 * what the page shows and what the room's state holds. Input goes in through the page, while a
 * fan's doings come from `room.experience`. The room's state is polled, since it follows a click
 * only after a while. Both upload tests feed the file input with a clip that the page itself
 * records, and they steer the upload by rerouting requests: one to the account service, the other
 * to an address that the console must refuse.
 */
import type { Page } from '@playwright/test';
import { type Desk, expect, test } from './support/desk';
import { openTool, takeHome } from './support/steps';

/** The console sends files only to the one storage that it knows; here the account service takes them. */
async function playStorage({ page, services }: Desk) {
  // Status 307 makes the browser repeat the request with its method and body, so the file itself
  // arrives at the account service. A path `/a/b` becomes `/media/a/b` there; a query is dropped.
  // The header lets the page follow across origins.
  await page.route('https://media.kelvo.example/**', (route) =>
    route.fulfill({
      status: 307,
      headers: {
        'access-control-allow-origin': '*',
        location: `${services.account.address}/media${new URL(route.request().url()).pathname}`,
      },
    }),
  );
}

/** A second of a turning colour, as the browser records it: without a length in its header. */
async function recordVideo(page: Page): Promise<Buffer> {
  const bytes = await page.evaluate(async () => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 64, height: 64 });
    const brush = canvas.getContext('2d');
    const recorder = new MediaRecorder(canvas.captureStream(20), { mimeType: 'video/webm' });
    // `start` gets no interval, so the data is handed over when the recording stops. Both
    // listeners are set before the start, and the stop event comes after the last data.
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => parts.push(data);
    const ended = new Promise((resolve) => {
      recorder.onstop = resolve;
    });
    recorder.start();
    // Twenty frames of 50 ms make the one second that the page is later expected to show. The hue
    // moves by 18 degrees a frame, from 0 to 342, so that each frame differs from the one before.
    for (let frame = 0; frame < 20; frame++) {
      if (brush) brush.fillStyle = `hsl(${frame * 18} 90% 50%)`;
      brush?.fillRect(0, 0, 64, 64);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    recorder.stop();
    await ended;
    // What `evaluate` returns is serialised on its way out of the page, so the bytes travel as
    // plain numbers and become a buffer again outside.
    return Array.from(new Uint8Array(await new Blob(parts).arrayBuffer()));
  });
  return Buffer.from(bytes);
}

test('a fan gets a video, and is greeted with it at once, and once only', async ({ desk }) => {
  const { page, services, room, button, preview } = desk;
  services.account.videos.preparationPolls = 1;
  await playStorage(desk);
  await openTool(desk, 'Entrance alerts');
  await button('+ Add fan').click();
  await page.getByRole('textbox', { name: 'TikTok account' }).fill('@Noura');
  await page.getByRole('textbox', { name: 'Display name' }).fill('Queen Noura');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Fan list 1/20' })).toBeVisible();

  const file = page.locator('input[type="file"]');
  const buffer = Buffer.from('These are words.');
  // The refusal comes first, and the same input must then still take a proper video.
  await file.setInputFiles({ name: 'song.mp3', mimeType: 'audio/mpeg', buffer });
  await expect(page.getByRole('alert')).toHaveText("This file isn't a video we can use. Pick another video.");
  await file.setInputFiles({
    name: 'hello.webm',
    mimeType: 'video/webm',
    buffer: await recordVideo(page),
  });
  // The length has to be found without the header's help. The size may be anything that rounds to
  // less than one megabyte.
  await expect(page.getByText(/^Transition video · 0\.\d MB · 1 s$/)).toBeVisible();
  await page.getByRole('radio', { name: 'Play automatically' }).click();
  // The room must know the mode before the fan joins, or the join would be met under the old one.
  await expect.poll(() => room.state.vipEntrance?.mode).toBe('auto');

  const noura = { id: 'n', handle: 'Noura', nickname: 'نورة' };
  room.experience({ kind: 'join', viewer: noura });
  // One second instead of the configured patience: this is the "at once" of the test's name.
  await expect(preview).toContainText('▶ Queen Noura', { timeout: 1000 });
  await expect(page.getByText('Queen Noura has entered')).toBeVisible();
  await expect(button('Entered this live (1)')).toBeVisible();
  // The mark has to go before the comment is sent, otherwise a second greeting could not be told
  // from the first.
  await expect(preview).not.toContainText('▶');
  room.experience({ kind: 'comment', viewer: noura, text: 'Hi!' });
  await expect.poll(() => room.state.vipEntrance?.entries).toHaveLength(1);
  await expect(preview).not.toContainText('▶');

  // The fan's video stays in the library, from which it is removed in turn.
  await button('Remove video').click();
  // Waiting for this heading keeps the second press of "Remove video" from coming before the video
  // has moved to the library.
  const unused = page.getByRole('heading', { name: 'Unused videos' });
  await expect(unused).toBeVisible();
  await button('Remove video').click();
  await expect(unused).toHaveCount(0);
});

test('a storage that this console may not send to is not taken for a broken line', async ({ desk }) => {
  const { page, button } = desk;
  await page.route('**/entrance-videos/upload-start', async (route) => {
    // The account service really answers, and only the address in its ticket is exchanged; the
    // rest stays as the console expects it.
    const ticket = await (await route.fetch()).json();
    await route.fulfill({ json: { ...ticket, url: 'https://elsewhere.example/uploads' } });
  });
  await openTool(desk, 'Entrance alerts');
  await button('+ Add fan').click();
  await page.getByRole('textbox', { name: 'TikTok account' }).fill('@Noura');
  await page.keyboard.press('Enter');
  const file = { name: 'hello.webm', mimeType: 'video/webm', buffer: await recordVideo(page) };
  await page.locator('input[type="file"]').setInputFiles(file);
  await expect(page.getByRole('alert')).toContainText("can't send files to your account's video storage");
  // Emptied in place, so that whoever else holds this array sees it empty too.
  desk.refused.length = 0;
});

test('a couple is read on the home page', async ({ desk }) => {
  const { page, room, button, preview } = desk;
  await openTool(desk, 'Love Match');
  await takeHome(desk);

  // Names match by substring unless `exact` is set, and "Host" would also find longer names that
  // contain it.
  const viewer = page.getByRole('region', { name: 'Viewer', exact: true });
  const host = page.getByRole('region', { name: 'Host', exact: true });
  await expect(button('Start reading')).toBeDisabled();
  await viewer.getByRole('textbox', { name: 'Name' }).fill('Ann');
  await viewer.getByRole('textbox', { name: 'Month' }).fill('2');
  // 29 February is the rarest date, and no year is given that could confirm it.
  await viewer.getByRole('textbox', { name: 'Day' }).fill('29');
  await host.getByRole('textbox', { name: 'TikTok handle' }).fill('@Luna');
  await host.getByRole('combobox', { name: 'Host · Zodiac sign' }).selectOption('Leo');
  // A fixed score makes the outcome predictable: 88 is then looked for in the page and in the
  // preview.
  await page.getByRole('textbox', { name: 'Score for this reading' }).fill('88');
  await button('Start reading').click();
  await expect(page.getByText(/^Current: Ann ♥ .+ 88%$/)).toBeVisible();
  await expect(preview).toContainText('88');
  await button('Clear result').click();
  // Null and not undefined: the divination state itself has to remain, with only its current
  // result gone.
  await expect.poll(() => room.state.divination?.current).toBeNull();
});
