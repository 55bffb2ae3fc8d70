/** What the release feed says of a release. It comes from outside: every field may be missing or anything. */
export interface FeedRelease {
  version?: unknown;
  releaseNotes?: unknown;
  /** Versions below this one are no longer supported. */
  minimumSupportedVersion?: unknown;
}

/** What the updater needs of the part that reads the feed, downloads installers and runs them. */
export interface UpdateClient {
  /** From now on tells what happens. Called once, before the first check. */
  listen(listener: UpdateClientListener): void;
  /** Reads the feed; nothing comes back from a client that is switched off. */
  check(): Promise<{ isUpdateAvailable: boolean; release: FeedRelease } | undefined>;
  /** Downloads and verifies the update that the last check found; resolves when it is ready to install. */
  download(): Promise<void>;
  /** A virus scanner may take the downloaded installer away. */
  isInstallerGone(): boolean;
  /** Quits, installs the downloaded update without a dialog and starts the application again. */
  quitAndInstall(): void;
  /** Whether a downloaded update is installed when the application quits; true until told otherwise. */
  setInstallOnQuit(isWanted: boolean): void;
}

export interface UpdateClientListener {
  onChecking(): void;
  onNotAvailable(release: FeedRelease): void;
  onAvailable(release: FeedRelease): void;
  onProgress(percent: number): void;
  onDownloaded(release: FeedRelease, installerPath: unknown): void;
  /** An error that no request reports by failing, such as an installer that does not start. */
  onError(error: unknown): void;
  onLog(level: 'warn' | 'error', message: unknown): void;
}
