/*
 * Checks the feed for new versions, downloads one on request and decides at each quit whether it
 * may be installed. The page's requests come in through `handlers` and the client's reports
 * through #listener; from both, the tracker makes events for the page, and #note writes entries to
 * the diagnostics file. start() must come first, since it judges the last run's install and
 * attaches the listener. A few shared flags settle the conflicts between a download, a requested
 * install, a running round and an uninstall.
 */
import type {
  UpdateCheckRecord,
  UpdateDiagEntry,
  UpdateErrorKind,
  UpdateEvent,
  UpdateEventType,
  UpdateStage,
} from '../../common/records';
import { isBelowMinimum } from '../../common/versions';
import type { SendToWindow } from '../consoleWindow';
import type { ApplicationFacts } from '../platform/platform';
import { loadUpdateDiag, saveUpdateDiag } from './diagnosticsFile';
import {
  appendUpdateDiagEntry,
  evaluatePendingInstall,
  isVersionString,
  type UpdateDiagRecord,
} from './diagnosticsRecord';
import type { FeedRelease, UpdateClient, UpdateClientListener } from './updateClient';
import { classifyUpdateError, sanitizeUpdateMessage } from './updateMessages';
import { UpdateProblemDeduper } from './updateProblemDeduper';
import { runRegistryTool, type UpdateRepairOptions, UpdateRepairSentinel } from './updateRepairSentinel';
import { noUpdater, type Updater } from './updater';
import { UpdateSnapshotTracker } from './updateSnapshotTracker';

const UPDATE_CHECK_INTERVAL_MS = 30 * 60 * 1000;

export interface UpdaterOptions {
  facts: ApplicationFacts;
  send: SendToWindow;
  diagnosticsFile: string;
  client: UpdateClient;
  runRegistryTool?: UpdateRepairOptions['run'];
  now?(): number;
  repeat?(action: () => void, intervalMs: number): void;
}

/**
 * Keeps the installed application current. Downloads only when the page asks, and installs only when the streamer
 * presses the button, or when the application quits and no round runs.
 */
export function createUpdater(options: UpdaterOptions): Updater {
  return options.facts.isPackaged ? new SelfUpdater(options) : noUpdater;
}

class SelfUpdater implements Updater {
  readonly #options: Required<UpdaterOptions>;
  readonly #tracker = new UpdateSnapshotTracker();
  readonly #problems = new UpdateProblemDeduper();
  readonly #repair: UpdateRepairSentinel;
  readonly #launchAt: number;
  /**
   * Replaced as a whole, not changed in place; #note and #judgeLastInstall save it to the file
   * right after.
   */
  #diagnostics: UpdateDiagRecord;
  #notAppliedTarget: string | null = null;

  /** What an error of the client is charged to. */
  #stage: UpdateStage = 'updater';
  #isRequired = false;
  /** The newest version that the feed reported in this run. */
  #feedLatest: string | null = null;
  #installerPath: unknown;
  /**
   * Stays null when the reported version is not a version string; an install is then noted under
   * the version already pending in the diagnostics, if there is one.
   */
  #downloadedVersion: string | null = null;

  /**
   * Lets one download run at a time, and so keeps #onRoundEnd from being overwritten by a second
   * waiter.
   */
  #isDownloadRequested = false;
  /**
   * Not reset when a download fails or ends: canUninstall stays false for the rest of the run.
   */
  #hasDownloadStarted = false;
  #isInstallRequested = false;
  /** A round runs: whoever closes the console now wants it back at once. */
  #isHeldOnQuit = false;
  #onRoundEnd = () => {};
  #isUninstalling = false;

  constructor(options: UpdaterOptions) {
    // The options come last, so what a test passes replaces the defaults for the registry, the
    // clock and the timer.
    this.#options = {
      runRegistryTool,
      now: Date.now,
      repeat: (action, intervalMs) => void setInterval(action, intervalMs),
      ...options,
    };
    const { facts, diagnosticsFile } = options;
    this.#repair = new UpdateRepairSentinel({ platform: facts.os, run: this.#options.runRegistryTool });
    this.#launchAt = this.#options.now();
    this.#diagnostics = loadUpdateDiag(diagnosticsFile);
  }

  readonly handlers: Updater['handlers'] = {
    'update:download': () => this.#download(),
    'update:install': () => this.#install(),
    'update:holdOnQuit': (_context, isHeld) => {
      this.#isHeldOnQuit = isHeld;
      if (!isHeld) this.#onRoundEnd();
    },
    'update:check': () => this.#checkOnRequest(),
    'update:getState': () => this.#tracker.getState() ?? null,
    'update:diagnostics': () => {
      const { facts } = this.#options;
      const { pendingInstall, lastCheck, entries } = this.#diagnostics;
      return {
        currentVersion: facts.version,
        platform: facts.os,
        arch: facts.arch,
        launchAt: this.#launchAt,
        pendingInstall,
        notAppliedTarget: this.#notAppliedTarget,
        lastCheck,
        entries,
      };
    },
    'update:takeProblems': () => this.#problems.take(),
  };

  start(): void {
    const { client, repeat } = this.#options;
    // A start means that any earlier install is over.
    this.#repair.disarm();
    // Comes before the listener is attached, because a download reported first would overwrite the
    // pending version that is to be judged.
    this.#judgeLastInstall();
    client.listen(this.#listener);
    // Nobody awaits this check, so a failure is caught and recorded here; otherwise it would be an
    // unhandled rejection.
    const check = () => void client.check().catch((error) => this.#recordError('check', error));
    check();
    repeat(check, UPDATE_CHECK_INTERVAL_MS);
  }

  onBeforeQuit(): void {
    // Without this return, the lines below would switch on again what onUninstall has switched
    // off.
    if (this.#isUninstalling) return;
    // Put off only if a round runs, no install was requested and the system is not macOS. With
    // 1.3.0 downloaded on Windows, a round gives true: no install on quit, no repair, and
    // pendingInstall becomes null. Without the round it is false, and pendingInstall becomes
    // `1.3.0`.
    const isPutOff = this.#isHeldOnQuit && !this.#isInstallRequested && !this.#installsAnyway;
    this.#options.client.setInstallOnQuit(!isPutOff);
    if (!isPutOff) this.#repair.arm(this.#installerPath);
    const version = this.#downloadedVersion;
    if (version !== null && !this.#isInstallRequested) {
      // The next start must not take what was put off for an install that failed.
      this.#note({ kind: 'quit-with-update', version }, { pendingInstall: isPutOff ? null : version });
    }
  }

  canUninstall(): boolean {
    return !this.#hasDownloadStarted;
  }

  onUninstall(): void {
    this.#isUninstalling = true;
    this.#options.client.setInstallOnQuit(false);
  }

  readonly #listener: UpdateClientListener = {
    onChecking: () => {
      this.#stage = 'check';
      this.#note({ kind: 'check' });
    },
    onNotAvailable: (release) => this.#noteAnswer('not-available', 'none', release),
    onAvailable: (release) => {
      this.#noteAnswer('available', 'available', release);
      // Must be set before #sendEvent, which passes it on to the tracker.
      this.#isRequired = isBelowMinimum(this.#options.facts.version, release);
      this.#sendEvent('available', release.version, notesOf(release));
    },
    onProgress: (percent) => this.#sendEvent('progress', Math.round(percent)),
    onDownloaded: (release, installerPath) => {
      this.#installerPath = installerPath;
      this.#downloadedVersion = isVersionString(release.version) ? release.version : null;
      this.#stage = 'install';
      this.#note({ kind: 'downloaded', ...versionField(release.version) });
      // Reads #downloadedVersion, so it has to follow the assignment above.
      this.#armPendingInstall('install-armed');
      this.#sendEvent('downloaded', release.version, notesOf(release));
    },
    // Once an install has been requested, an error counts as its failure, whatever #stage says,
    // and the page can offer another try.
    onError: (error) => {
      if (this.#isInstallRequested) this.#failInstall(error);
      else this.#sendEvent('error', this.#recordError(this.#stage, error));
    },
    onLog: (level, message) =>
      this.#note({
        kind: 'log-warn',
        ...(level === 'error' && { stage: this.#stage }),
        message: this.#clean(message),
      }),
  };

  /** macOS takes over what has been downloaded, and installs it whenever the console is closed next. */
  get #installsAnyway(): boolean {
    return this.#options.facts.os === 'darwin';
  }

  #untilRoundEnds(): Promise<void> {
    if (!this.#isHeldOnQuit) return Promise.resolve();
    return new Promise((resolve) => {
      this.#onRoundEnd = resolve;
    });
  }

  /**
   * Asks the feed again before loading, as the offer that the page shows may have been withdrawn
   * since. The page hears at once that the download starts, and a second time with version and
   * notes when the feed has answered.
   */
  async #download(): Promise<void> {
    if (this.#isDownloadRequested || this.#isUninstalling) return;
    this.#isDownloadRequested = true;
    const { client, facts } = this.#options;
    // Names the stage for a rejection caught below. The field #stage serves errors that arrive
    // through the listener, and this method leaves it alone until the download begins.
    let stage: UpdateStage = 'check';
    try {
      this.#publish(this.#tracker.startDownload());
      const answer = await client.check();
      if (!answer?.isUpdateAvailable) {
        this.#note({ kind: 'error', stage: 'download', message: 'feed no longer offers a newer version' });
        this.#publish(this.#tracker.failDownload());
        return;
      }
      if (this.#installsAnyway) await this.#untilRoundEnds();
      // The uninstall may have started meanwhile.
      if (this.#isUninstalling) return;
      const { release } = answer;
      const version = typeof release.version === 'string' ? release.version : undefined;
      const isRequired = isBelowMinimum(facts.version, release);
      this.#publish(this.#tracker.startDownload(version, notesOf(release), isRequired));
      // Set before the client starts loading, so that canUninstall already says no. Nothing is
      // awaited between the look at #isUninstalling and this line, so no uninstall can begin in
      // between.
      this.#hasDownloadStarted = true;
      this.#stage = 'download';
      stage = 'download';
      this.#note({ kind: 'download-start' });
      await client.download();
    } catch (error) {
      this.#publish(this.#tracker.failDownload(this.#recordError(stage, error)));
    } finally {
      // Also reached by the early returns, so that a later request can try again.
      this.#isDownloadRequested = false;
    }
  }

  async #install(): Promise<void> {
    // An installer that has vanished is downloaded anew; installing it then takes another request.
    if (this.#options.client.isInstallerGone()) return this.#download();
    this.#repair.arm(this.#installerPath);
    this.#stage = 'install';
    this.#armPendingInstall('quit-and-install');
    // Must be true before quitAndInstall, since onBeforeQuit and onError look at it to recognise a
    // requested install.
    this.#isInstallRequested = true;
    try {
      this.#options.client.quitAndInstall();
    } catch (error) {
      this.#failInstall(error);
    }
  }

  /** The streamer waits for the restart, and needs another try. */
  #failInstall(error: unknown) {
    // From here on a quit is again subject to the round, and an error is again charged to #stage.
    this.#isInstallRequested = false;
    this.#publish(this.#tracker.failInstall(this.#recordError('install', error)));
  }

  /** The version that the feed offers, newer or not. A failure is only told to the page. */
  async #checkOnRequest(): Promise<string | null> {
    try {
      const version = (await this.#options.client.check())?.release.version;
      return typeof version === 'string' ? version : null;
    } catch (error) {
      this.#sendEvent('error', classifyUpdateError(this.#clean(error)));
      return null;
    }
  }

  /** Notes whether the version that was to be installed is the one that runs now. */
  #judgeLastInstall() {
    const { facts, now, diagnosticsFile } = this.#options;
    // With 1.3.0 pending and 1.2.3 running, 1.3.0 comes back as not applied. The record is kept
    // and saved whatever the verdict.
    const { record, notAppliedTarget } = evaluatePendingInstall(this.#diagnostics, facts.version, now());
    this.#diagnostics = record;
    this.#notAppliedTarget = notAppliedTarget;
    saveUpdateDiag(diagnosticsFile, record);
    if (notAppliedTarget === null) return;
    this.#problems.offer({
      stage: 'install-not-applied',
      message: `running ${facts.version} but ${notAppliedTarget} was downloaded and armed to install`,
      pending: notAppliedTarget,
      latest: null,
    });
  }

  #armPendingInstall(kind: 'install-armed' | 'quit-and-install') {
    // After a start with 1.3.0 pending and no download yet, an install request is noted under
    // 1.3.0. With neither version known, the empty change leaves pendingInstall as it was.
    const version = this.#downloadedVersion ?? this.#diagnostics.pendingInstall;
    this.#note({ kind, ...versionField(version) }, version === null ? {} : { pendingInstall: version });
  }

  #noteAnswer(kind: UpdateDiagEntry['kind'], result: UpdateCheckRecord['result'], release: FeedRelease) {
    const version = versionField(release.version);
    if (version.version) this.#feedLatest = version.version;
    this.#note({ kind, ...version }, { lastCheck: { at: this.#options.now(), result, ...version } });
  }

  /**
   * Notes the cleaned error, queues it as a problem and signals the page; the class it returns is
   * for callers that also publish an event. Only a failure in the `check` stage changes lastCheck,
   * so a broken download leaves the feed's last answer in place.
   */
  #recordError(stage: UpdateStage, error: unknown): UpdateErrorKind {
    const message = this.#clean(error) || 'unknown error';
    const lastCheck = { at: this.#options.now(), result: 'error' } as const;
    this.#note({ kind: 'error', stage, message }, stage === 'check' ? { lastCheck } : {});
    const { pendingInstall: pending } = this.#diagnostics;
    this.#problems.offer({ stage, message, pending, latest: this.#feedLatest });
    this.#options.send('update:problem');
    return classifyUpdateError(message);
  }

  #note(entry: Omit<UpdateDiagEntry, 'at'>, change: Partial<Omit<UpdateDiagRecord, 'entries'>> = {}) {
    const { now, diagnosticsFile, send } = this.#options;
    // The change is spread last and so wins over what the appended record carries. Its type leaves
    // out the entries, so that they grow only through appendUpdateDiagEntry.
    this.#diagnostics = { ...appendUpdateDiagEntry(this.#diagnostics, { at: now(), ...entry }), ...change };
    saveUpdateDiag(diagnosticsFile, this.#diagnostics);
    send('update:diagnostics-changed');
  }

  #clean(message: unknown): string {
    return sanitizeUpdateMessage(message, this.#options.facts.homeFolder);
  }

  #sendEvent(type: UpdateEventType, payload: unknown, notes?: string) {
    this.#publish(this.#tracker.record(type, payload, notes, this.#isRequired));
  }

  #publish({ type, payload, notes, required, snapshot }: UpdateEvent) {
    this.#options.send('update:event', type, payload, notes, required, snapshot);
  }
}

function notesOf({ releaseNotes }: FeedRelease): string | undefined {
  // Notes that are not a single string, such as a list by version, are left out.
  return typeof releaseNotes === 'string' ? releaseNotes : undefined;
}

function versionField(version: unknown): { version?: string } {
  // Gives an object to spread, so that an invalid version leaves the key out instead of setting it
  // to undefined.
  return isVersionString(version) ? { version } : {};
}
