import type { HandlersOf } from '../channelRegistry';

/** What the host needs of the part that keeps the application current. */
export interface Updater {
  handlers: HandlersOf<
    | 'update:download'
    | 'update:install'
    | 'update:holdOnQuit'
    | 'update:check'
    | 'update:getState'
    | 'update:diagnostics'
    | 'update:takeProblems'
  >;
  /** The window is open: looks for updates now and from then on regularly. */
  start(): void;
  /** The application begins to quit; its windows are still open. */
  onBeforeQuit(): void;
  /** False once an update download has started in this run. */
  canUninstall(): boolean;
  /** The application is being removed: nothing may be installed or repaired when it quits. */
  onUninstall(): void;
}

/** A run from the development tree has nothing to update. */
export const noUpdater: Updater = {
  handlers: {
    'update:download'() {},
    'update:install'() {},
    'update:holdOnQuit'() {},
    'update:check': () => null,
    'update:getState': () => null,
    'update:diagnostics': () => null,
    'update:takeProblems': () => [],
  },
  start() {},
  onBeforeQuit() {},
  canUninstall: () => true,
  onUninstall() {},
};
