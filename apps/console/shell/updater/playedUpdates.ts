import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { type ClientRequest, type IncomingMessage, type RequestOptions, request } from 'node:http';
import { join } from 'node:path';
import { type AppUpdater, NsisUpdater } from 'electron-updater';
import { ElectronHttpExecutor } from 'electron-updater/out/electronHttpExecutor.js';
import { deployment } from '../../common/deployment';
import type { HostOptions } from '../host';
import type { DesktopPlatform } from '../platform/platform';
import { createUpdater } from './createUpdater';
import { createElectronUpdateClient } from './electronUpdateClient';

/*
 * Updates without an installed application, for development and tests: the real update client reads the feed,
 * downloads and verifies. Only the installer is not run; a marker tells which version is "installed" since.
 */

export interface PlayedInstallation {
  version: string;
  folder: string;
  quit(): void;
  onQuit(listener: () => void): void;
}

const markerIn = (folder: string) => join(folder, 'played-version.txt');

/** The version that runs after what was "installed" so far. */
export function playedVersion(folder: string, firstVersion: string): string {
  const marker = markerIn(folder);
  return existsSync(marker) ? readFileSync(marker, 'utf8') : firstVersion;
}

/** The updater of a host that is not installed but behaves as if it were. */
export function playUpdates({
  facts,
  quit,
  onWillQuit,
}: Pick<DesktopPlatform, 'facts' | 'quit' | 'onWillQuit'>): HostOptions['createUpdater'] {
  const { version, userDataFolder: folder } = facts;
  const updater = createPlayedUpdater({ version, folder, quit, onQuit: onWillQuit });
  const client = createElectronUpdateClient(updater, deployment.releaseFeed);
  return (host) => createUpdater({ ...host, facts: { ...facts, isPackaged: true }, client });
}

export function createPlayedUpdater(installation: PlayedInstallation): NsisUpdater {
  return new PlayedUpdater(applicationOf(installation), installation.folder);
}

/** What the update client asks of Electron about the application. */
export function applicationOf({ version, folder, quit, onQuit }: PlayedInstallation) {
  const appUpdateConfigPath = join(folder, 'app-update.yml');
  mkdirSync(folder, { recursive: true });
  writeFileSync(appUpdateConfigPath, 'updaterCacheDirName: updates');
  return {
    version,
    name: 'Kelvo',
    isPackaged: true,
    appUpdateConfigPath,
    userDataPath: folder,
    baseCachePath: folder,
    whenReady: async () => {},
    relaunch() {},
    quit,
    onQuit: (listener: (exitCode: number) => void) => onQuit(() => listener(0)),
  };
}

/** The library leaves this empty when it runs outside Electron. */
export const reachFeed = (updater: AppUpdater) =>
  Object.assign(updater, { httpExecutor: new NodeHttpExecutor() });

class PlayedUpdater extends NsisUpdater {
  readonly #folder: string;

  constructor(application: ConstructorParameters<typeof NsisUpdater>[1], folder: string) {
    super(null, application);
    this.#folder = folder;
    this.disableDifferentialDownload = true;
    reachFeed(this);
  }

  protected override doInstall(): boolean {
    const version = this.updateInfoAndProvider?.info.version;
    if (version) writeFileSync(markerIn(this.#folder), version);
    return version !== undefined;
  }

  override quitAndInstall(isSilent?: boolean, isForceRunAfter?: boolean): void {
    if (this.install(isSilent, isForceRunAfter)) this.app.quit();
  }
}

class NodeHttpExecutor extends ElectronHttpExecutor {
  override createRequest(options: RequestOptions, onResponse: (response: IncomingMessage) => void) {
    return request(options, onResponse) as ClientRequest & ReturnType<ElectronHttpExecutor['createRequest']>;
  }

  protected override addRedirectHandlers(): void {}
}
