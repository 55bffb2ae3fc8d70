import type { EventEmitter } from 'node:events';
import { join } from 'node:path';
import type { CollectorEvent } from '../common/records';
import { ACCOUNT_TOKEN_KEY } from '../common/secretKeys';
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
import { SecretStorage, SecretStorageError, secretHandlers } from './secretStorage';
import { openSettingsStore, SECRET_PREFIX, type SettingsStore, storeHandlers } from './settingsStore';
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
 * the void.
 */
export async function startHost(platform: DesktopPlatform, options: HostOptions): Promise<void> {
  const { facts } = platform;
  const { hostFolder, environment, tools = nodeTools } = options;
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
  const window = createConsoleWindow(platform, page, pageArguments, (pageId) => collectors.release(pageId));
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
  platform.onBeforeQuit(() => updater.onBeforeQuit());
  platform.onWillQuit(() => platform.hotkeys.unregisterAll());
  platform.onAllWindowsClosed(() => {
    if (facts.os !== 'darwin') platform.quit();
  });

  await platform.whenReady();
  // Not earlier: Windows encrypts only for an application that is ready.
  adoptAccountToken(environment, secrets, log);
  await window.open();
  installMacUninstallMenu(
    platform,
    { canUninstall: () => updater.canUninstall(), beforeQuit: () => updater.onUninstall() },
    tools.startDetached,
  );
  registerHotkeys(platform.hotkeys, window.send);
  updater.start();
  platform.onActivate(() => void window.open().catch((error) => log(describeError(error))));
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

/** Keeps an account token that was given at the start. */
function adoptAccountToken(
  environment: NodeJS.ProcessEnv,
  secrets: SecretStorage,
  log: (entry: string) => void,
): void {
  const token = environment.KELVO_ACCOUNT_TOKEN;
  if (!token) return;
  // The programs that the host starts inherit its environment, and none of them needs the token.
  delete environment.KELVO_ACCOUNT_TOKEN;
  try {
    secrets.set(SECRET_PREFIX + ACCOUNT_TOKEN_KEY, token);
  } catch (error) {
    const reason = error instanceof SecretStorageError ? error.code : 'unknown';
    log(`the account token given at the start was not stored (${reason})`);
  }
}

function describeError(error: unknown): string {
  return error instanceof Error ? (error.stack ?? error.message) : String(error);
}
