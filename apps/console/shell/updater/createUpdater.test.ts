/*
 * Runs the real updater over a played client, with the registry tool, the clock and the repeat
 * timer replaced. setUp gives a test both ends: `tell` and `checkAgain` act as the client and the
 * timer, `ask` acts as the page, and `sent`, `registry` and `diagnostics` show the outcome. The
 * diagnostics go through a real file in a temporary folder. `tell` has a listener to give only
 * after updater.start().
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import type { UpdateDiagnostics } from '../../common/records';
import { createFakePlatform } from '../testing/fakePlatform';
import { temporaryFolder } from '../testing/temporaryFolder';
import { createUpdater } from './createUpdater';
import type { UpdateClient, UpdateClientListener } from './updateClient';

const context = { pageId: 1 };
const INSTALLER = 'C:\\Users\\Ann\\updates\\Kelvo Setup 1.3.0.exe';

/** The updater over a client that a test plays. */
function setUp({
  isPackaged = true,
  os = 'win32',
  pendingInstall,
}: {
  isPackaged?: boolean;
  os?: NodeJS.Platform;
  pendingInstall?: string;
} = {}) {
  const folder = temporaryFolder();
  const diagnosticsFile = join(folder, 'update-diagnostics.json');
  // Must be written before createUpdater, whose constructor loads the file.
  if (pendingInstall) writeFileSync(diagnosticsFile, JSON.stringify({ pendingInstall }));
  const offer = { isUpdateAvailable: true, release: { version: '1.3.0' } };
  let listener: UpdateClientListener | undefined;
  const client = {
    listen: (given: UpdateClientListener) => {
      listener = given;
    },
    check: vi.fn<UpdateClient['check']>(async () => offer),
    download: vi.fn<UpdateClient['download']>(async () => {}),
    isInstallerGone: () => false,
    quitAndInstall: vi.fn<UpdateClient['quitAndInstall']>(),
    setInstallOnQuit: vi.fn<UpdateClient['setInstallOnQuit']>(),
  };
  const registry: string[][] = [];
  const sent: unknown[][] = [];
  let checkAgain = () => {};
  const updater = createUpdater({
    facts: {
      ...createFakePlatform(folder, os).platform.facts,
      isPackaged,
      homeFolder: 'C:\\Users\\Ann',
    },
    send: (channel, ...values) => void sent.push([channel, ...values]),
    diagnosticsFile,
    client,
    runRegistryTool: (args) => void registry.push(args),
    now: () => 1000,
    // 1,800,000 ms is the 30 minutes between checks. The action is kept instead of timed, so a
    // test decides when the next check comes.
    repeat(action, intervalMs) {
      expect(intervalMs).toBe(1_800_000);
      checkAgain = action;
    },
  });
  return {
    updater,
    client,
    registry,
    offer,
    checkAgain: () => checkAgain(),
    tell: () => listener!,
    ask: async (name: keyof typeof updater.handlers, isHeld = false) =>
      updater.handlers[name](context, isHeld),
    sent: (channel: string) => sent.filter(([name]) => name === channel),
    async diagnostics() {
      return (await updater.handlers['update:diagnostics'](context)) as UpdateDiagnostics;
    },
  };
}

const RUN_ONCE = 'HKCU\\Software\\Microsoft\\Windows\\CurrentVersion\\RunOnce';
const DISARM = ['delete', RUN_ONCE, '/v', 'KelvoConsoleUpdateRepair', '/f'];
const ARM = [
  'add',
  RUN_ONCE,
  '/v',
  'KelvoConsoleUpdateRepair',
  '/t',
  'REG_SZ',
  '/d',
  `"${INSTALLER}" /S`,
  '/f',
];

test('Windows is asked to repeat an install that a shutdown cuts off, until the next start', async () => {
  const { updater, tell, registry, ask, diagnostics } = setUp();
  updater.start();
  updater.onBeforeQuit();
  // Nothing was downloaded, so the quit had no installer path to arm with, and only the start left
  // a command.
  expect(registry).toEqual([DISARM]);

  tell().onDownloaded({ version: '1.3.0' }, INSTALLER);
  updater.onBeforeQuit();
  await ask('update:install');
  updater.onBeforeQuit();
  // One ARM for the quit after the download, one for the install request and one for the quit that
  // follows it. The last quit adds no `quit-with-update` entry, since the requested install has
  // already been noted.
  expect(registry).toEqual([DISARM, ARM, ARM, ARM]);
  const { entries, pendingInstall } = await diagnostics();
  expect(pendingInstall).toBe('1.3.0');
  expect(entries.map(({ kind }) => kind)).toEqual([
    'downloaded',
    'install-armed',
    'quit-with-update',
    'quit-and-install',
  ]);
});

test('closed during a round, the console installs nothing, and the next start misses nothing', async () => {
  const { updater, client, tell, registry, ask, diagnostics } = setUp();
  updater.start();
  tell().onDownloaded({ version: '1.3.0' }, INSTALLER);
  await ask('update:holdOnQuit', true);
  updater.onBeforeQuit();
  expect(client.setInstallOnQuit).toHaveBeenLastCalledWith(false);
  // With '1.3.0' here instead of null, the next start would take the put-off install for a failed
  // one.
  expect([registry, (await diagnostics()).pendingInstall]).toEqual([[DISARM], null]);

  await ask('update:holdOnQuit', false);
  updater.onBeforeQuit();
  // The quit is judged afresh at each call: with the hold gone, the same download is installed
  // after all.
  expect(client.setInstallOnQuit).toHaveBeenLastCalledWith(true);
  expect([registry, (await diagnostics()).pendingInstall]).toEqual([[DISARM, ARM], '1.3.0']);
});

test('macOS installs what is downloaded whenever the console is closed: during a round nothing is', async () => {
  const { updater, client, tell, ask, diagnostics } = setUp({ os: 'darwin' });
  updater.start();
  await ask('update:holdOnQuit', true);
  const download = ask('update:download');
  // The first call is the check made by start(), the second belongs to the download.
  await vi.waitFor(() => expect(client.check).toHaveBeenCalledTimes(2));
  // Lets the download go on from the answered check to its wait for the end of the round; without
  // this turn the next line would prove little.
  await new Promise(setImmediate);
  expect(client.download).not.toHaveBeenCalled();
  expect(updater.canUninstall()).toBe(true);
  await ask('update:holdOnQuit', false);
  await download;
  expect(client.download).toHaveBeenCalledOnce();

  tell().onDownloaded({ version: '1.3.0' }, '/update.zip');
  await ask('update:holdOnQuit', true);
  updater.onBeforeQuit();
  // The hold does not count here: macOS installs what it has been given at the next close, so the
  // install is recorded as pending in spite of the round.
  expect((await diagnostics()).pendingInstall).toBe('1.3.0');
});

test('an uninstall stops a download that has not begun, and nothing is installed or repaired', async () => {
  const { updater, client, offer, tell, registry, ask } = setUp();
  updater.start();
  tell().onDownloaded({ version: '1.3.0' }, INSTALLER);
  let answer = (_: typeof offer) => {};
  // Holds back the feed's answer, so that the uninstall begins while the download still waits for
  // it.
  client.check.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const download = ask('update:download');
  // The download that the client reported above does not count; only one begun through
  // `update:download` rules out an uninstall.
  expect(updater.canUninstall()).toBe(true);
  updater.onUninstall();
  answer(offer);
  await download;
  await ask('update:download');
  // Returns at once during an uninstall, before it could switch installing on quit back on.
  updater.onBeforeQuit();
  expect(client.download).not.toHaveBeenCalled();
  expect(client.setInstallOnQuit).toHaveBeenLastCalledWith(false);
  expect(registry).toEqual([DISARM]);
});

test('a second request waits for nothing; a download rules out an uninstall for the rest of the run', async () => {
  const { updater, client, ask, sent } = setUp();
  let finish = () => {};
  client.download.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  const download = ask('update:download');
  await vi.waitFor(() => expect(client.download).toHaveBeenCalled());
  const before = sent('update:event').length;
  await ask('update:download');
  expect(sent('update:event')).toHaveLength(before);
  finish();
  await download;
  // The first download has ended and cleared the request flag, so this one reaches the client
  // again. The flag behind canUninstall is not cleared.
  await ask('update:download');
  expect(client.download).toHaveBeenCalledTimes(2);
  expect(updater.canUninstall()).toBe(false);
});

test('an update that the feed has withdrawn ends the download without a problem to report', async () => {
  const { client, ask, sent, diagnostics } = setUp();
  client.check.mockResolvedValueOnce({ isUpdateAvailable: false, release: { version: '1.2.3' } });
  await ask('update:download');
  expect(sent('update:event').at(-1)).toEqual([
    'update:event',
    'error',
    'other',
    undefined,
    undefined,
    undefined,
  ]);
  expect((await diagnostics()).entries).toEqual([
    { at: 1000, kind: 'error', stage: 'download', message: 'feed no longer offers a newer version' },
  ]);
  // A withdrawn update is noted in the diagnostics but does not pass through #recordError, which
  // queues the problems.
  expect(await ask('update:takeProblems')).toEqual([]);
});

test('an error is charged to what was going on, and queued once in a run', async () => {
  const { updater, client, tell, checkAgain, ask, sent, diagnostics } = setUp();
  updater.start();
  const failure = new Error('EPERM: C:\\Users\\Ann\\updates');
  // No check has been announced to the listener yet, so this error is charged to `updater`; its
  // empty message becomes 'unknown error'.
  tell().onError('');
  tell().onChecking();
  tell().onError(failure);
  client.check.mockRejectedValueOnce(failure);
  checkAgain();
  // Three signals but two problems: the rejected check repeats the stage and message of the error
  // before it.
  await vi.waitFor(() => expect(sent('update:problem')).toHaveLength(3));
  expect(await ask('update:takeProblems')).toEqual([
    { stage: 'updater', message: 'unknown error', pending: null, latest: null },
    { stage: 'check', message: 'EPERM: ~\\updates', pending: null, latest: null },
  ]);
  // Taking the problems does not make the updater forget them: the same error is not queued again.
  tell().onError(failure);
  expect(await ask('update:takeProblems')).toEqual([]);
  expect((await diagnostics()).lastCheck).toEqual({ at: 1000, result: 'error' });

  tell().onLog('warn', 'C:\\Users\\Ann is full');
  tell().onLog('error', 'gone');
  // Both levels are stored as `log-warn`; only the error also names the stage.
  expect((await diagnostics()).entries.slice(-2)).toEqual([
    { at: 1000, kind: 'log-warn', message: '~ is full' },
    { at: 1000, kind: 'log-warn', stage: 'check', message: 'gone' },
  ]);
});

test('a start on the old version reports the install that did not happen', async () => {
  const { updater, ask, sent, diagnostics } = setUp({ pendingInstall: '1.3.0' });
  updater.start();
  expect(await ask('update:takeProblems')).toEqual([
    {
      stage: 'install-not-applied',
      message: 'running 1.2.3 but 1.3.0 was downloaded and armed to install',
      pending: '1.3.0',
      latest: null,
    },
  ]);
  expect(await diagnostics()).toMatchObject({
    pendingInstall: '1.3.0',
    notAppliedTarget: '1.3.0',
    launchAt: 1000,
  });
  // The failed install is queued during start without a signal; the page finds it when it takes
  // the problems.
  expect(sent('update:problem')).toEqual([]);
});

test('a run from the development tree asks no feed', async () => {
  const { updater, client, registry, ask } = setUp({ isPackaged: false });
  updater.start();
  updater.onBeforeQuit();
  expect([await ask('update:check'), await ask('update:diagnostics'), await ask('update:getState')]).toEqual([
    null,
    null,
    null,
  ]);
  // An unpackaged run gets noUpdater, so even start() makes neither a check nor a registry
  // command.
  expect([client.check.mock.calls, registry]).toEqual([[], []]);
});
