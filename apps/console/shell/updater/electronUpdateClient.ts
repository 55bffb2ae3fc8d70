import { type EventEmitter, once } from 'node:events';
import { existsSync } from 'node:fs';
import { type AppUpdater, CancellationToken, type UpdateDownloadedEvent } from 'electron-updater';
import type { UpdateClient } from './updateClient';

/** A download that brings nothing for so long will not end by itself. */
const STALL_LIMIT_MS = 60_000;

interface ClientOptions {
  /** The system's own updater, on macOS: it takes over each download, and may refuse it. */
  systemUpdater?: EventEmitter | undefined;
  stallLimitMs?: number;
}

/** The update client over electron-updater, which checks the digest and signature of what it downloads. */
export function createElectronUpdateClient(
  updater: AppUpdater,
  feed: string,
  { systemUpdater, stallLimitMs = STALL_LIMIT_MS }: ClientOptions = {},
): UpdateClient {
  updater.setFeedURL({ provider: 'generic', url: feed });
  updater.autoDownload = false;
  updater.autoInstallOnAppQuit = true;
  updater.disableWebInstaller = true;

  let downloaded: UpdateDownloadedEvent | undefined;
  updater.on('update-downloaded', (release) => {
    downloaded = release;
  });

  // It tells a failed request twice: as an event, then by rejecting.
  const rejections = new WeakSet<object>();
  const request = <Result>(answer: Promise<Result>) =>
    answer.catch((error) => {
      rejections.add(Object(error));
      throw error;
    });

  async function download() {
    const cancellation = new CancellationToken();
    const stalled = setTimeout(() => cancellation.cancel(), stallLimitMs);
    const keepGoing = () => void stalled.refresh();
    updater.on('download-progress', keepGoing);
    try {
      await updater.downloadUpdate(cancellation);
    } catch (error) {
      throw cancellation.cancelled ? new Error('ETIMEDOUT: the download brought nothing more') : error;
    } finally {
      clearTimeout(stalled);
      updater.off('download-progress', keepGoing);
    }
  }

  /** What the system refuses is no update. */
  async function downloadForSystem(system: EventEmitter) {
    const end = new AbortController();
    const takeover = request(once(system, 'update-downloaded', { signal: end.signal }));
    // Nobody waits for it when the download itself has failed.
    takeover.catch(() => {});
    try {
      await download();
      await takeover;
    } finally {
      end.abort();
    }
  }

  return {
    listen(listener) {
      updater.logger = {
        info() {},
        debug() {},
        warn: (message) => listener.onLog('warn', message),
        error: (message) => listener.onLog('error', message),
      };
      updater.on('checking-for-update', () => listener.onChecking());
      updater.on('update-not-available', (release) => listener.onNotAvailable(release));
      updater.on('update-available', (release) => listener.onAvailable(release));
      updater.on('download-progress', ({ percent }) => listener.onProgress(percent));
      (systemUpdater ?? (updater as EventEmitter)).on('update-downloaded', () => {
        if (downloaded) listener.onDownloaded(downloaded, downloaded.downloadedFile);
      });
      updater.on('error', (error) =>
        setImmediate(() => {
          if (!rejections.has(error)) listener.onError(error);
        }),
      );
    },
    async check() {
      const result = await request(updater.checkForUpdates());
      return result ? { isUpdateAvailable: result.isUpdateAvailable, release: result.updateInfo } : undefined;
    },
    download: () => request(systemUpdater ? downloadForSystem(systemUpdater) : download()),
    isInstallerGone: () =>
      !systemUpdater && downloaded !== undefined && !existsSync(downloaded.downloadedFile),
    quitAndInstall: () => updater.quitAndInstall(true, true),
    setInstallOnQuit(isWanted) {
      updater.autoInstallOnAppQuit = isWanted;
    },
  };
}
