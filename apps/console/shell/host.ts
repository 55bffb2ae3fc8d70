import type { EventEmitter } from 'node:events';
import { join } from 'node:path';
import type { CollectorEvent } from '../common/records';
import { adoptAccountToken, takeAccountToken } from './accountToken';
import { answerRequests, type Handlers } from './channelRegistry';
import { type Collector, createCollectorRegistry, noCollector } from './collector/collectorRegistry';
import { createConsoleWindow, type SendToWindow } from './consoleWindow';
import { createDeviceId } from './deviceId';
import { readHardwareInfo } from './hardware';
import { registerHotkeys } from './hotkeys';
import { installLanguageArgs } from './installLanguageArgs';
import { legalHandlers } from './legalNotices';
import { installMacUninstallMenu } from './macUninstall';
import { devRendererUrl, pageAddress } from './pageAddress';
import type { ApplicationFacts, DesktopPlatform } from './platform/platform';
import { saveTextHandlers } from './saveTextFile';
import { SecretStorage, secretHandlers } from './secretStorage';
import { openSettingsStore, type SettingsStore, storeHandlers } from './settingsStore';
import { appendSupportLog, supportHandlers } from './supportLog';
import { type HostTools, nodeTools } from './tools';
import { noUpdater, type Updater } from './updater/updater';

export interface HostOptions {
  /** The folder of the running host script; the page and the bridge scripts lie beside it. */
  hostFolder: string;
  environment: NodeJS.ProcessEnv;
  createCollector?(emit: (event: CollectorEvent) => void, log: (entry: string) => void): Collector;
  createUpdater?(host: { facts: ApplicationFacts; send: SendToWindow; diagnosticsFile: string }): Updater;
  tools?: HostTools;
  /** What the settings begin with, by key; whatever is there already stays. */
  firstRecords?: Readonly<Record<string, unknown>>;
  /** Where the uncaught errors of this process are told. */
  process?: EventEmitter;
}

/**
 * Starts the host process. Every channel is answered before the window opens, so that the page never asks into
 * the void. False when the console is open already: then that one has come to the front, and this process ends.
 */
export async function startHost(platform: DesktopPlatform, options: HostOptions): Promise<boolean> {
  const { facts } = platform;
  const { hostFolder, environment, tools = nodeTools } = options;
  const givenToken = takeAccountToken(environment);
  if (!(await platform.claimDataFolder(givenToken))) {
    console.log('Kelvo is already open. Its window is in front now.');
    platform.quit();
    return false;
  }

  const inUserData = (name: string) => join(facts.userDataFolder, name);
  const files = {
    supportLog: inUserData('console-support.log'),
    updateDiagnostics: inUserData('update-diagnostics.json'),
  };
  const log = (entry: string) => appendSupportLog(files.supportLog, entry);

  const store = tryToOpenStore(inUserData('settings.json'), log);
  beginWith(store, options.firstRecords ?? {}, log);
  log(`launch version=${facts.version} platform=${facts.os}`);
  (options.process ?? process).on('uncaughtExceptionMonitor', (error: unknown) => log(describeError(error)));
  platform.onPageLog(log);

  const secrets = new SecretStorage(store, platform.encryption);
  const page = pageAddress(join(hostFolder, '..', 'renderer'), devRendererUrl(facts.isPackaged, environment));
  const pageArguments = installLanguageArgs(facts, tools.readText);
  const window = createConsoleWindow(
    platform,
    page,
    pageArguments,
    (pageId) => collectors.release(pageId),
    log,
  );
  const collectors = createCollectorRegistry(
    (emit) => options.createCollector?.(emit, log) ?? noCollector,
    (pageId, event) => {
      if (window.pageId() === pageId) window.send('collector:event', event);
    },
  );
  const updater =
    options.createUpdater?.({ facts, send: window.send, diagnosticsFile: files.updateDiagnostics }) ??
    noUpdater;
  const deviceId = createDeviceId(facts.os, tools, store);

  const handlers: Handlers = {
    ...supportHandlers(files),
    ...collectors.handlers,
    ...storeHandlers(store),
    ...secretHandlers(secrets),
    ...updater.handlers,
    ...legalHandlers(platform, hostFolder),
    ...saveTextHandlers(platform),
    'app:version': () => facts.version,
    'hardware:info': () => readHardwareInfo(platform),
    'device:id': deviceId,
  };
  platform.onRequest(answerRequests(handlers, page.isOwn));
  const showWindow = () => window.show().catch((error) => log(describeError(error)));
  platform.onSecondStart(async (accountToken) => {
    const isNews = adoptAccountToken(accountToken, secrets, log);
    await showWindow();
    // The page goes on with the account that it began with.
    if (isNews) window.reload();
  });
  platform.onBeforeQuit(() => updater.onBeforeQuit());
  platform.onWillQuit(() => {
    platform.hotkeys.unregisterAll();
    store?.close();
  });
  platform.onAllWindowsClosed(() => {
    if (facts.os !== 'darwin') platform.quit();
  });

  await platform.whenReady();
  // Not earlier: Windows encrypts only for an application that is ready.
  adoptAccountToken(givenToken, secrets, log);
  await window.open();
  installMacUninstallMenu(
    platform,
    { canUninstall: () => updater.canUninstall(), beforeQuit: () => updater.onUninstall() },
    tools.startDetached,
  );
  registerHotkeys(platform.hotkeys, window.send);
  updater.start();
  platform.onActivate(() => void showWindow());
  return true;
}

/** Without its settings the host runs on; the page learns of it where it matters. */
function tryToOpenStore(file: string, log: (entry: string) => void): SettingsStore | undefined {
  try {
    return openSettingsStore(file, log);
  } catch (error) {
    log(`settings cannot be opened: ${describeError(error)}`);
    return undefined;
  }
}

function beginWith(
  store: SettingsStore | undefined,
  records: Readonly<Record<string, unknown>>,
  log: (entry: string) => void,
): void {
  try {
    for (const [key, value] of Object.entries(records)) {
      if (store?.read(key).found === false) store.write(key, value);
    }
  } catch (error) {
    log(`the first settings were not stored: ${describeError(error)}`);
  }
}

function describeError(error: unknown): string {
  return error instanceof Error ? (error.stack ?? error.message) : String(error);
}
