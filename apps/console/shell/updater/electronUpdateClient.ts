import type { AppUpdater } from 'electron-updater';
import type { UpdateClient } from './updateClient';

/** The update client over electron-updater, which checks the digest and signature of what it downloads. */
export function createElectronUpdateClient(updater: AppUpdater, feed: string): UpdateClient {
  updater.setFeedURL({ provider: 'generic', url: feed });
  updater.autoDownload = false;
  updater.autoInstallOnAppQuit = true;
  updater.disableWebInstaller = true;

  // It tells a failed request twice: as an event, then by rejecting.
  const rejections = new WeakSet<object>();
  const request = <Result>(answer: Promise<Result>) =>
    answer.catch((error) => {
      rejections.add(Object(error));
      throw error;
    });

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
      updater.on('update-downloaded', (release) => listener.onDownloaded(release, release.downloadedFile));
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
    async download() {
      await request(updater.downloadUpdate());
    },
    quitAndInstall: () => updater.quitAndInstall(true, true),
    setInstallOnQuit(isWanted) {
      updater.autoInstallOnAppQuit = isWanted;
    },
  };
}
