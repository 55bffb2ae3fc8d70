/*
 * Runs the updater with its electron-updater client against a local release feed, while platform,
 * installer and the macOS updater are played. Each test sets up one folder and feed, and launches
 * on them as often as it needs. A second launch therefore finds the installed version and the
 * diagnostics that the first one left, as after a restart. Tests act through the updater's
 * handlers and look at the events sent to the page, the noted kinds, the number of quits and the
 * installed version.
 */
import fs from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { startReleaseFeed } from '../../../local-services/releaseFeed/server';
import type { UpdateDiagnostics, UpdateSnapshot } from '../../common/records';
import { createFakePlatform } from '../testing/fakePlatform';
import { playMacUpdater } from '../testing/playedMacUpdater';
import { temporaryFolder } from '../testing/temporaryFolder';
import { createUpdater } from './createUpdater';
import { createElectronUpdateClient } from './electronUpdateClient';
import { createPlayedUpdater, playedVersion } from './playedUpdates';

const context = { pageId: 1 };
const release = { version: '1.1.0', releaseNotes: '{"en":["New"]}', minimumSupportedVersion: '1.0.5' };

/** A machine with version 1.0.0, and a feed that offers the next one. */
async function setUp() {
  const feed = await startReleaseFeed(0, release);
  onTestFinished(feed.close);
  const folder = temporaryFolder();
  return {
    feed,
    // Without an os the launch goes without the system updater, and the client then relies on the
    // downloaded file alone.
    launch: (os?: 'darwin') => launch(folder, feed.address, os),
    removeInstaller: () => fs.rmSync(join(folder, 'updates', 'pending', 'Kelvo-Setup-1.1.0.exe')),
    installed: () => playedVersion(folder, '1.0.0'),
  };
}

function launch(folder: string, feedAddress: string, os?: 'darwin') {
  const { platform, quits } = createFakePlatform(folder, os);
  // Read anew at each launch, so that a console started after an installation runs as 1.1.0.
  const version = playedVersion(folder, '1.0.0');
  const installation = { version, folder, quit: platform.quit, onQuit: platform.onWillQuit };
  const mac = os && playMacUpdater(installation);
  const events: unknown[][] = [];
  const updater = createUpdater({
    facts: { ...platform.facts, isPackaged: true, version },
    // Keeps only what goes out on the event channel; told() and snapshot() read from this list.
    send: (channel, ...values) => void (channel === 'update:event' && events.push(values)),
    diagnosticsFile: join(folder, 'update-diagnostics.json'),
    client: createElectronUpdateClient(mac?.updater ?? createPlayedUpdater(installation), feedAddress, {
      systemUpdater: mac?.system,
      stallLimitMs: 300,
    }),
    // Does nothing, so no repeated check can add entries in the middle of a test.
    repeat() {},
  });
  platform.onBeforeQuit(updater.onBeforeQuit.bind(updater));
  updater.start();

  // The second argument plays whether the console is held at the time of the request, as during a
  // round.
  const ask = async (name: keyof typeof updater.handlers, isHeld = false) =>
    updater.handlers[name](context, isHeld);
  const kinds = async () =>
    ((await ask('update:diagnostics')) as UpdateDiagnostics).entries.map(({ kind }) => kind);
  return {
    system: mac?.system,
    ask,
    kinds,
    quit: platform.quit,
    quits,
    /** What the page was told: kind, value and the phase it is in since. */
    told: () =>
      events.map(([type, value, , , snapshot]) => [type, value, (snapshot as UpdateSnapshot)?.phase]),
    snapshot: () => events.at(-1)?.[4],
    // The check at the start runs on its own after start() has returned, so its end is awaited
    // through the diagnostics.
    hasChecked: () =>
      vi.waitFor(async () => expect(await kinds()).toContainEqual(expect.stringMatching(/available|error/))),
  };
}

test('an update waits until the application quits, and is installed at the next start', async () => {
  const { launch, installed } = await setUp();
  const first = launch();
  await first.hasChecked();
  // Required, because the running 1.0.0 lies below the minimumSupportedVersion 1.0.5.
  expect(first.snapshot()).toMatchObject({ version: '1.1.0', notes: release.releaseNotes, required: true });
  await first.ask('update:download');
  // The download checks the feed again first, hence the second "available", which leaves the phase
  // at "downloading".
  expect(first.told()).toEqual([
    ['available', '1.1.0', 'available'],
    ['progress', 0, 'downloading'],
    ['available', '1.1.0', 'downloading'],
    ['progress', 0, 'downloading'],
    ['progress', 100, 'downloading'],
    ['downloaded', '1.1.0', 'downloaded'],
  ]);
  expect(installed()).toBe('1.0.0');
  first.quit();
  expect(installed()).toBe('1.1.0');

  const second = launch();
  // The first eight kinds come from the first launch, read back from the shared file. Only the
  // last two belong to this start.
  expect(await second.kinds()).toEqual([
    'check',
    'available',
    'check',
    'available',
    'download-start',
    'downloaded',
    'install-armed',
    'quit-with-update',
    'install-applied',
    'check',
  ]);
  expect(await second.ask('update:diagnostics')).toMatchObject({
    pendingInstall: null,
    notAppliedTarget: null,
  });
  expect(await second.ask('update:check')).toBe('1.1.0');
  expect(second.told()).toEqual([]);
});

test('a console that is closed during a round comes back as it was, with the update at hand', async () => {
  const { launch, installed } = await setUp();
  const first = launch();
  await first.ask('update:download');
  await first.ask('update:holdOnQuit', true);
  first.quit();
  expect(installed()).toBe('1.0.0');

  const second = launch();
  // The held quit installed nothing, yet this start must not count that as a failed installation.
  expect(await second.ask('update:diagnostics')).toMatchObject({ notAppliedTarget: null });
  await second.ask('update:download');
  second.quit();
  expect(installed()).toBe('1.1.0');
});

test('the streamer’s press quits and installs at once', async () => {
  const { launch, installed } = await setUp();
  const { ask, kinds, quits } = launch();
  // Nothing is downloaded yet, so the press ends as a problem of stage "install" and the console
  // stays open.
  await ask('update:install');
  await vi.waitFor(async () =>
    expect(await ask('update:takeProblems')).toMatchObject([{ stage: 'install' }]),
  );
  expect(quits()).toBe(0);

  await ask('update:download');
  await ask('update:install');
  expect([quits(), installed()]).toEqual([1, '1.1.0']);
  expect((await kinds()).at(-1)).toBe('quit-and-install');
});

test('an installer that a virus scanner has taken away is loaded again before the console closes for it', async () => {
  const { launch, installed, removeInstaller } = await setUp();
  const { ask, told, quits } = launch();
  await ask('update:download');
  removeInstaller();
  await ask('update:install');
  // The first press finds the file gone and only downloads it again; it takes a second press to
  // quit.
  expect([quits(), installed(), told().at(-1)]).toEqual([0, '1.0.0', ['downloaded', '1.1.0', 'downloaded']]);
  await ask('update:install');
  expect([quits(), installed()]).toEqual([1, '1.1.0']);
});

test.each([
  ['Cannot update while running on a read-only volume. Please move the application.', 'readOnly'],
  ['Code signature did not pass validation', 'other'],
])('an update that macOS refuses has failed, as has a restart: %s', async (refusal, kind) => {
  const { launch } = await setUp();
  const { system, ask, told } = launch('darwin');
  system!.refusal = refusal;
  await ask('update:download');
  expect(told().at(-1)).toEqual(['error', kind, 'error']);
  // On macOS the client reports a download only once the system has taken it over, so a refused
  // one must not show up as downloaded, not even briefly.
  expect(told()).not.toContainEqual(['downloaded', expect.anything(), expect.anything()]);

  system!.refusal = undefined;
  await ask('update:download');
  expect(told().at(-1)).toEqual(['downloaded', '1.1.0', 'downloaded']);
  system!.refusal = refusal;
  await ask('update:install');
  // The refusal of a restart arrives after the request was answered, so it is waited for.
  await vi.waitFor(() => expect(told().at(-1)).toEqual(['error', kind, 'error']));
});

// Each row gives the fault, the kind of error the page is told, and a part of the message that is
// noted. The stall ends after the 300 ms set in launch(), with the client's own ETIMEDOUT error.
test.each([
  ['another installer than the announced one', 'wrongDigest', 'other', 'sha512'],
  ['a connection that breaks', 'cut', 'other', 'aborted'],
  ['a download that stands still', 'stall', 'network', 'nothing more'],
  ['a full disk', 'fullDisk', 'other', 'ENOSPC'],
] as const)('%s ends the download; the next try succeeds', async (_name, fault, kind, message) => {
  const { feed, launch, installed } = await setUp();
  // The full disk is played in this process; the other faults are played by the feed.
  if (fault === 'fullDisk') fillDisk();
  else feed.fault = fault;
  const first = launch();
  await first.ask('update:download');
  expect(first.told().at(-1)).toEqual(['error', kind, 'error']);
  expect(await first.ask('update:takeProblems')).toMatchObject([
    { stage: 'download', message: expect.stringContaining(message), latest: '1.1.0' },
  ]);
  expect(installed()).toBe('1.0.0');

  // Gives back the real createWriteStream, without which the second try would find no room either.
  vi.restoreAllMocks();
  feed.fault = undefined;
  await first.ask('update:download');
  expect(first.told().at(-1)).toEqual(['downloaded', '1.1.0', 'downloaded']);
  first.quit();
  expect(installed()).toBe('1.1.0');
});

/** Whatever is downloaded from now on finds no room. */
function fillDisk() {
  // Taken before the spy is set, as the replacement would otherwise call itself.
  const { createWriteStream } = fs;
  // write and writev both take their callback as the last argument, so one function can fail for
  // either.
  const fail = (...args: unknown[]) =>
    (args.at(-1) as (error: Error) => void)(new Error('ENOSPC: no space left on device, write'));
  vi.spyOn(fs, 'createWriteStream').mockImplementation((path) =>
    createWriteStream(path, { fs: { ...fs, write: fail, writev: fail } as unknown as typeof fs }),
  );
}

test('without a connection only what the streamer asked for tells the page so', async () => {
  const { feed, launch } = await setUp();
  feed.fault = 'outage';
  const { ask, told, hasChecked } = launch();
  await hasChecked();
  // The failed check at the start is noted as a problem, but the page hears nothing of it.
  expect(told()).toEqual([]);
  expect(await ask('update:takeProblems')).toMatchObject([{ stage: 'check', message: 'read ECONNRESET' }]);
  expect(await ask('update:check')).toBeNull();
  // The check that was asked for answers null and sends one error, which brings no phase with it.
  expect(told()).toEqual([['error', 'network', undefined]]);
});
