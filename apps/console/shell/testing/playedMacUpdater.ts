import { EventEmitter } from 'node:events';
import { createRequire } from 'node:module';
import { MacUpdater } from 'electron-updater';
import { onTestFinished, vi } from 'vitest';
import { applicationOf, type PlayedInstallation, reachFeed } from '../updater/playedUpdates';

/** The updater of macOS, as Electron gives it: it loads each update from the library, and has its own say on it. */
class PlayedSystemUpdater extends EventEmitter {
  /** Why it refuses what it is given; the read-only volume is noticed before anything is loaded. */
  refusal: string | undefined;
  #feed = { url: '', headers: {} };

  setFeedURL(feed: { url: string; headers: Record<string, string> }) {
    this.#feed = feed;
  }

  async checkForUpdates() {
    if (!this.refusal?.includes('volume')) {
      const answer = await fetch(this.#feed.url, this.#feed);
      const { url } = (await answer.json()) as { url: string };
      await (await fetch(url)).arrayBuffer();
    }
    this.#answer('update-downloaded');
  }

  quitAndInstall() {
    this.#answer('installed');
  }

  #answer(success: string) {
    if (this.refusal) this.emit('error', new Error(this.refusal));
    else this.emit(success);
  }
}

/** The update client of macOS over a system that is played. */
export function playMacUpdater(installation: PlayedInstallation) {
  const system = new PlayedSystemUpdater();
  const require = createRequire(import.meta.url);
  const exports = { autoUpdater: system };
  // The library asks macOS for the processor, with programs that others lack or have in another form.
  vi.stubEnv('PATH', '');
  onTestFinished(() => void vi.unstubAllEnvs());
  require.cache[require.resolve('electron')] = { exports } as NodeJS.Module;
  return { system, updater: reachFeed(new MacUpdater(undefined, applicationOf(installation))) };
}
