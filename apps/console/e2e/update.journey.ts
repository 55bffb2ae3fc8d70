/*
 * Plays an update from a local feed on a console that takes itself for an older version. The
 * journeys publish a build, let the console find it, and follow it through loading, waiting and
 * installing. The page shows how far it is, while a file in the data folder tells which version is
 * installed. A running round holds back the installing, and a live holds back the loading.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import manifest from '../package.json' with { type: 'json' };
import { type Desk, expect, test } from './support/desk';

const newVersion = manifest.version;

// Makes the desk write this version into the data folder and offer the same one in the feed, so
// nothing is found before `publish`.
test.use({ installedVersion: '4.2.15' });

/** What the streamer meets of an update; to be taken anew after a restart. */
const parts = ({ page, button }: Desk) => ({
  loading: page.getByText('Downloading update'),
  dialog: page.getByRole('dialog', { name: 'Console update' }),
  restart: button('Restart to finish updating'),
});

/**
 * From now on the feed has this build for the older console, and takes its time to hand it over: the progress is told
 * once a second, and looked at no more often.
 */
function publish({ services }: Desk) {
  // The notes are JSON in a string, with a list for each language.
  services.releaseFeed.release = { version: newVersion, releaseNotes: '{"en":["Faster start."]}' };
  services.releaseFeed.downloadMs = 4000;
}

const lookForUpdates = ({ page }: Desk) => page.evaluate(() => globalThis.desktop?.update.check());

/**
 * Read from disk, so it also answers when no console is open.
 */
const installedVersion = ({ userData }: Desk) => readFile(join(userData, 'played-version.txt'), 'utf8');

test('an update is loaded in the open, waits for the round, is installed on request and tells what is new', async ({
  desk,
}) => {
  publish(desk);
  await lookForUpdates(desk);
  const { room, button, notice } = desk;
  const { loading, dialog, restart } = parts(desk);
  // Matches 1% to 99%, so neither a start at 0% nor a finished 100% is enough.
  await expect(loading).toContainText(/[1-9]\d?%/);
  await expect(notice(`New version v${newVersion}`)).toContainText('installs automatically when you close');

  expect(room.carryOut({ cmd: 'pk.start', durationMs: 60_000 })).toEqual({ ok: true });
  await expect(restart).toBeDisabled();
  await button('View update').click();
  await expect(dialog).toContainText(`v4.2.15→v${newVersion}NEW`);
  await expect(dialog).toContainText('Faster start.');
  await expect(dialog).toContainText('A round is running.');
  await expect(dialog.getByRole('button', { name: 'Restart' })).toBeDisabled();
  expect(room.carryOut({ cmd: 'pk.reset' })).toEqual({ ok: true });

  // Listens before the press, as the page could close before a later listener is there.
  const gone = desk.page.waitForEvent('close');
  // The window may be gone before the press is answered.
  dialog
    .getByRole('button', { name: 'Restart' })
    .click()
    .catch(() => {});
  await gone;
  await expect.poll(() => installedVersion(desk)).toBe(newVersion);

  await desk.restart();
  const news = desk.page.getByRole('dialog', { name: `Updated to v${newVersion}` });
  // The news has to name the first version after 4.2.15, even if the new one is later still.
  await expect(news).toContainText('v4.2.16');
  await news.getByRole('button', { name: 'Got it' }).click();
  await desk.page.reload();
  // An empty page has no dialog either, so the check below means something only once the console
  // is drawn.
  await expect(button('Home')).toBeVisible();
  await expect(news).toHaveCount(0);
});

test('a download survives a connection that breaks, and a console that is killed', async ({ desk }) => {
  publish(desk);
  const { releaseFeed } = desk.services;
  releaseFeed.fault = 'cut';
  await lookForUpdates(desk);
  const { room, button, notice } = desk;
  const { loading } = parts(desk);
  await expect(notice('Failed to download update')).toBeVisible();
  releaseFeed.fault = undefined;
  await button('Try again').click();
  // At least 20% has to be loaded, so that the kill falls into the middle of the download.
  await expect(loading).toContainText(/[2-9]\d%/);

  await desk.kill();
  await desk.restart();
  expect(await installedVersion(desk)).toBe('4.2.15');
  // Taken anew, and without another look for updates: the console has to finish the download by
  // itself.
  await expect(parts(desk).restart).toBeEnabled();

  // Closing the console installs it, but not while a round runs.
  expect(room.carryOut({ cmd: 'pk.start', durationMs: 60_000 })).toEqual({ ok: true });
  // The console must have heard of the round before it is closed, or it would install. The wait
  // after the reset serves the same end the other way round.
  await expect(parts(desk).restart).toBeDisabled();
  await desk.restart();
  expect(await installedVersion(desk)).toBe('4.2.15');
  expect(room.carryOut({ cmd: 'pk.reset' })).toEqual({ ok: true });
  await expect(parts(desk).restart).toBeEnabled();
  await desk.restart();
  expect(await installedVersion(desk)).toBe(newVersion);
});

test('during a live an update neither shows nor loads', async ({ desk }) => {
  const { room, button, notice } = desk;
  const { loading, dialog } = parts(desk);
  room.apply({ patch: { connection: { source: 'connected', errorCode: null, roomId: '7300' } } });
  // The update is published once the page knows of the live; sooner, it might begin to load.
  await expect(button('Stop connection')).toBeVisible();
  publish(desk);
  await button('Settings').click();
  await button('Check for updates').click();
  // A check by hand still shows the update, and proves that the console knows of it before its
  // silence is tested.
  await expect(dialog).toContainText('Faster start.');
  await desk.page.keyboard.press('Escape');
  await expect(notice('New version')).toHaveCount(0);
  await expect(loading).toHaveCount(0);

  // The end of the live alone sets off the loading, with no further check.
  room.apply({ patch: { connection: { source: 'disconnected', errorCode: 'live_ended', roomId: null } } });
  await expect(loading).toBeVisible();
});
