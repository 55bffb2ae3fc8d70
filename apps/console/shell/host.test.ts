import { EventEmitter } from 'node:events';
import fs, { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { RequestName } from '../common/channels';
import { type CollectorEvent, NOT_STORED } from '../common/records';
import { ACCOUNT_TOKEN_KEY } from '../common/secretKeys';
import type { Collector } from './collector/collectorRegistry';
import { type HostOptions, startHost } from './host';
import { createFakePlatform } from './testing/fakePlatform';
import { temporaryFolder } from './testing/temporaryFolder';
import { noUpdater } from './updater/updater';

async function start({
  os,
  userData = temporaryFolder(),
  ...options
}: Partial<HostOptions> & { os?: NodeJS.Platform; userData?: string } = {}) {
  const fake = createFakePlatform(userData, os);
  const errors = new EventEmitter();
  await startHost(fake.platform, { hostFolder: '/app/host', environment: {}, process: errors, ...options });
  return { ...fake, errors };
}

const failure = (message: string) => ({ failure: message });

/** What a refused request gets, for every channel there is. */
const REFUSED: Record<RequestName, { args?: unknown[]; mainFrameOnly?: true; gets: unknown }> = {
  'support:collect': { gets: failure('untrusted sender') },
  'collector:start': { args: [{}], mainFrameOnly: true, gets: failure('collector_forbidden') },
  'collector:stop': { mainFrameOnly: true, gets: failure('collector_forbidden') },
  'collector:ack': { args: [{}], mainFrameOnly: true, gets: failure('collector_forbidden') },
  'store:get': { args: ['presets', 'fallback'], gets: 'fallback' },
  'store:read': { args: ['presets'], gets: failure('store:read untrusted sender') },
  'store:set': { args: ['presets', 'overwritten'], gets: undefined },
  'secret:get': { args: [ACCOUNT_TOKEN_KEY], gets: null },
  'secret:set': { args: [ACCOUNT_TOKEN_KEY, 'overwritten'], gets: undefined },
  'secret:health': { gets: { code: 'store_unavailable', legacyPlaintext: false } },
  'device:id': { gets: null },
  'file:saveText': { args: ['a.txt', ''], mainFrameOnly: true, gets: 'failed' },
  'legal:openThirdPartyNotices': { gets: 'untrusted sender' },
  'hardware:info': { gets: null },
  'app:version': { gets: '1.2.3' },
  'update:download': { gets: undefined },
  'update:install': { gets: undefined },
  'update:holdOnQuit': { args: [true], gets: undefined },
  'update:check': { gets: null },
  'update:getState': { gets: null },
  'update:diagnostics': { gets: null },
  'update:takeProblems': { gets: [] },
};

test('every channel refuses foreign frames, and some refuse embedded frames of the console’s own', async () => {
  const called = vi.fn();
  const spy = () => called() as never;
  const updater = {
    ...noUpdater,
    handlers: Object.fromEntries(
      Object.keys(noUpdater.handlers).map((name) => [name, spy]),
    ) as unknown as typeof noUpdater.handlers,
  };
  const collector: Collector = { start: spy, acknowledge: spy, stop: spy };
  const { request } = await start({ createUpdater: () => updater, createCollector: () => collector });
  await request('store:set', ['presets', 'kept']);
  await request('secret:set', [ACCOUNT_TOKEN_KEY, 'kept']);

  const ask = (channel: string, args: unknown[] | undefined, frame: object) =>
    request(channel, args, frame).catch((error: Error) => failure(error.message));
  for (const [channel, { args, mainFrameOnly, gets }] of Object.entries(REFUSED)) {
    for (const frameUrl of ['https://overlay.kelvo.example/', 'about:srcdoc', null]) {
      expect(await ask(channel, args, { frameUrl }), `${channel} from ${frameUrl}`).toEqual(gets);
    }
    if (!mainFrameOnly) continue;
    expect(await ask(channel, args, { isMainFrame: false }), `${channel} embedded`).toEqual(gets);
  }
  expect(called).not.toHaveBeenCalled();
  expect(await request('store:get', ['presets'], { isMainFrame: false })).toBe('kept');
  expect(await request('secret:get', [ACCOUNT_TOKEN_KEY])).toBe('kept');
});

test('the window shows only the console, may only write to the clipboard and opens no other window', async () => {
  const { windows, opened } = await start();
  const { options } = windows[0]!;
  expect(options.isAllowedNavigation(options.url)).toBe(true);
  expect(options.isAllowedNavigation('https://kelvo.example/')).toBe(false);
  const permissions = [
    'clipboard-sanitized-write',
    'clipboard-read',
    'media',
    'notifications',
    'geolocation',
  ];
  expect(permissions.filter(options.isPermissionAllowed)).toEqual(['clipboard-sanitized-write']);
  for (const url of ['https://kelvo.example/help', 'https://elsewhere.example/', 'file:///etc/passwd']) {
    options.onNewWindowRequest(url);
  }
  expect(opened).toEqual(['https://kelvo.example/help']);
});

test('closing the window quits, except on macOS, where a new window starts afresh', async () => {
  const linux = await start();
  linux.windows[0]!.close();
  expect([linux.quits(), linux.hotkeys.size]).toEqual([1, 0]);

  const stop = vi.fn();
  const emitters: ((event: CollectorEvent) => void)[] = [];
  const mac = await start({
    os: 'darwin',
    createCollector(emit) {
      emitters.push(emit);
      return { start: async () => {}, acknowledge() {}, stop };
    },
  });
  const connected = { kind: 'connected', epoch: 1, lease: 'a' } as const;
  await mac.request('collector:start', [{}]);
  emitters[0]!(connected);
  mac.windows[0]!.close();
  expect(stop).toHaveBeenCalledOnce();
  mac.hotkeys.get('CommandOrControl+Alt+S')!();
  await mac.activate();
  await mac.activate();
  emitters[0]!(connected);
  mac.hotkeys.get('CommandOrControl+Alt+P')!();
  expect(mac.quits()).toBe(0);
  expect(mac.windows.map(({ sent }) => sent)).toEqual([
    [['collector:event', connected]],
    [['hotkey', 'pk.pause']],
  ]);
});

test('a second start brings the window to the front, and the page begins anew with another account', async () => {
  const { request, startAgain, windows } = await start({ environment: { KELVO_ACCOUNT_TOKEN: 'first' } });
  const accountToken = () => request('secret:get', [ACCOUNT_TOKEN_KEY]);
  await startAgain();
  await startAgain('first');
  expect([windows[0]?.done, await accountToken()]).toEqual([['focus', 'focus'], 'first']);
  await startAgain('second');
  expect([windows[0]?.done.slice(2), await accountToken()]).toEqual([['focus', 'reload'], 'second']);

  // The process that was started second touches nothing.
  const folder = temporaryFolder();
  const second = createFakePlatform(folder, 'win32', false);
  expect(await startHost(second.platform, { hostFolder: '/app/host', environment: {} })).toBe(false);
  expect([second.quits(), second.windows, readdirSync(folder)]).toEqual([1, [], []]);
});

test('a page that crashes is loaded again, once in a while', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { windows } = await start();
  const [window] = windows;
  const reloads = () => window?.done.length;
  window?.crash();
  vi.advanceTimersByTime(0);
  expect(reloads()).toBe(1);
  window?.crash();
  vi.advanceTimersByTime(59_000);
  expect(reloads()).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(reloads()).toBe(2);
  window?.crash();
  window?.close();
  vi.advanceTimersByTime(60_000);
  expect(reloads()).toBe(2);
});

test('the host runs on without settings that it cannot read', async () => {
  const userData = temporaryFolder();
  mkdirSync(join(userData, 'settings.json'));
  const { request } = await start({ userData, environment: { KELVO_ACCOUNT_TOKEN: 'abc' } });
  expect(await request('store:get', ['presets', 'fallback'])).toBe('fallback');
  await expect(request('store:read', ['presets'])).rejects.toThrow('store:read store unavailable');
  await request('store:set', ['presets', 1]);
  await expect(request('secret:set', [ACCOUNT_TOKEN_KEY, 'x'])).rejects.toThrow(
    'SECRET_STORAGE_STORE_UNAVAILABLE',
  );
  expect(await request('device:id')).toEqual(expect.any(String));
});

/** A virus scanner takes the file as it does on Windows: until it lets go, nobody can replace it. */
function holdFile(file: string) {
  const { renameSync } = fs;
  const { platform } = process;
  const letGo = () => {
    Object.assign(fs, { renameSync });
    Object.defineProperty(process, 'platform', { value: platform });
    syncBuiltinESMExports();
  };
  fs.renameSync = (from, to) => {
    if (to === file) throw Object.assign(new Error('EBUSY: rename'), { code: 'EBUSY' });
    renameSync(from, to);
  };
  Object.defineProperty(process, 'platform', { value: 'win32' });
  syncBuiltinESMExports();
  onTestFinished(letGo);
  return letGo;
}

test('what a virus scanner keeps from the settings gets there when it lets go, or when the console closes', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const userData = temporaryFolder();
  const file = join(userData, 'settings.json');
  const { request, platform } = await start({ userData });
  const stored = () => JSON.parse(readFileSync(file, 'utf8')).presets;

  await request('store:set', ['presets', 'old']);
  let letGo = holdFile(file);
  const change = request('store:set', ['presets', 'new']);
  await vi.advanceTimersByTimeAsync(4000);
  expect([stored(), await request('store:get', ['presets'])]).toEqual(['old', 'new']);
  letGo();
  await vi.advanceTimersByTimeAsync(100);
  await change;
  expect(stored()).toBe('new');

  letGo = holdFile(file);
  const refusal = expect(request('store:set', ['presets', 'newest'])).rejects.toThrow(NOT_STORED);
  await vi.advanceTimersByTimeAsync(10_000);
  await refusal;
  letGo();
  platform.quit();
  expect(stored()).toBe('newest');
});

test('settings that are given at the start replace none that are there', async () => {
  const userData = temporaryFolder();
  const { request } = await start({ userData, firstRecords: { account: 'demo' } });
  expect(await request('store:get', ['account', ''])).toBe('demo');
  await request('store:set', ['account', 'own']);
  const again = await start({ userData, firstRecords: { account: 'demo', other: 1 } });
  const stored = ['account', 'other'].map((key) => again.request('store:get', [key, '']));
  expect(await Promise.all(stored)).toEqual(['own', 1]);
});

test('a given account token goes into the secret store and nowhere else', async () => {
  const userData = temporaryFolder();
  const environment = { KELVO_ACCOUNT_TOKEN: 'given-at-start' };
  const { request, logPage, errors } = await start({ userData, environment });
  expect(await request('secret:get', [ACCOUNT_TOKEN_KEY])).toBe('given-at-start');
  expect(environment).toEqual({});

  logPage('a warning of the page');
  errors.emit('uncaughtExceptionMonitor', new Error('broken'));
  const { consoleLog } = (await request('support:collect')) as { consoleLog: string };
  expect(consoleLog).toMatch(
    /^\S+ launch version=1\.2\.3 platform=linux\n\S+ a warning of the page\n\S+ Error: broken\n +at /,
  );
  for (const file of ['settings.json', 'console-support.log']) {
    expect(readFileSync(join(userData, file), 'utf8')).not.toContain('given-at-start');
  }
});
