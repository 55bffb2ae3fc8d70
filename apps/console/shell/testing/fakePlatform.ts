/*
 * Plays the desktop platform in memory, so that a test can run the host without Electron. The host
 * registers its listeners and its request handler on `platform`; the object returned around it
 * lets the test fire them and read what was recorded in `windows`, `hotkeys` and `opened`. Both
 * sides share the variables of one createFakePlatform call, so two platforms do not affect each
 * other. A request handler must be registered before a window is opened, because opening one sends
 * it a request first.
 */
import type { EventName } from '../../common/channels';
import type { DesktopPlatform, PageRequest, WindowOptions } from '../platform/platform';

/** A desktop without a screen: it remembers what the host did, and a test plays the person before it. */
export function createFakePlatform(userDataFolder: string, os: NodeJS.Platform = 'linux', isFirst = true) {
  const listeners = { beforeQuit: [], willQuit: [], allClosed: [], activate: [] } as Record<
    'beforeQuit' | 'willQuit' | 'allClosed' | 'activate',
    (() => void)[]
  >;
  const hotkeys = new Map<string, () => void>();
  const windows: {
    options: WindowOptions;
    sent: [EventName, ...unknown[]][];
    /** What was done to it from outside. */
    done: ('focus' | 'reload')[];
    crash(): void;
    close(): void;
  }[] = [];
  const opened: string[] = [];
  let answer: (request: PageRequest) => Promise<unknown> = () => Promise.reject(new Error('no handler yet'));
  let logPage = (_entry: string) => {};
  let startAgain = async (_accountToken: string | undefined) => {};
  let isReady = false;
  let quits = 0;

  const platform: DesktopPlatform = {
    facts: {
      version: '1.2.3',
      os,
      arch: 'x64',
      isPackaged: false,
      userDataFolder,
      downloadsFolder: userDataFolder,
      homeFolder: userDataFolder,
      executablePath: '/app/kelvo',
      resourcesFolder: '/app/resources',
    },
    encryption: {
      // Encryption becomes available only once whenReady has been called, so a host that encrypts
      // too early is noticed.
      isAvailable: () => isReady,
      encrypt: (value) => Buffer.from(value).toString('base64'),
      decrypt: (data) => Buffer.from(data, 'base64').toString(),
    },
    hotkeys: {
      // Map.set returns the map, so registering reports success each time, and a second
      // registration of a combination replaces the first.
      register: (combination, onPress) => Boolean(hotkeys.set(combination, onPress)),
      unregisterAll: () => hotkeys.clear(),
    },
    dialogs: {
      chooseSavePath: async () => null,
      ask: async ({ cancelButton }) => ({ button: cancelButton, checked: false }),
      showError() {},
    },
    gpu: { completeInfo: async () => ({}), featureStatus: () => ({}) },
    claimDataFolder: async () => isFirst,
    onSecondStart(listener) {
      startAgain = async (accountToken) => listener(accountToken);
    },
    // Rejects with 'no handler yet' when onRequest has not been called. The early request carries
    // page 0, a number that no window gets.
    async openWindow(options) {
      // A page may ask as soon as it loads.
      await answer({ channel: 'app:version', args: [], pageId: 0, frameUrl: options.url, isMainFrame: true });
      let isAlive = true;
      const closed: (() => void)[] = [];
      const crashed: (() => void)[] = [];
      const window = {
        options,
        sent: [] as [EventName, ...unknown[]][],
        done: [] as ('focus' | 'reload')[],
        crash() {
          for (const listener of crashed) listener();
        },
        close() {
          // Set before the listeners run, so that they already find the window gone. The window
          // stays in `windows`, which keeps the page numbers stable.
          isAlive = false;
          for (const listener of [...closed, ...listeners.allClosed]) listener();
        },
      };
      // push returns the new length: the first window gets page 1, the second page 2, and
      // `request` can name the newest one by windows.length.
      return {
        pageId: windows.push(window),
        isAlive: () => isAlive,
        send: (channel, values) => void window.sent.push([channel, ...values]),
        focus: () => void window.done.push('focus'),
        reload: () => void window.done.push('reload'),
        onCrashed: (listener) => void crashed.push(listener),
        onClosed: (listener) => void closed.push(listener),
      };
    },
    onRequest(handler) {
      answer = handler;
    },
    onPageLog(listener) {
      logPage = listener;
    },
    addApplicationMenuItem() {},
    openExternal: async (url) => void opened.push(url),
    openFile: async () => '',
    async whenReady() {
      isReady = true;
    },
    onBeforeQuit: (listener) => void listeners.beforeQuit.push(listener),
    onWillQuit: (listener) => void listeners.willQuit.push(listener),
    onAllWindowsClosed: (listener) => void listeners.allClosed.push(listener),
    onActivate: (listener) => void listeners.activate.push(listener),
    quit() {
      quits++;
      // The before-quit listeners run ahead of the will-quit ones; no window is closed.
      for (const listener of [...listeners.beforeQuit, ...listeners.willQuit]) listener();
    },
  };

  return {
    platform,
    windows,
    hotkeys,
    opened,
    // A function, because a plain number would be copied here and stay 0. The two wrappers below
    // likewise look up their variable at each call, and so reach a listener that was registered
    // later.
    quits: () => quits,
    logPage: (entry: string) => logPage(entry),
    startAgain: (accountToken?: string) => startAgain(accountToken),
    async activate() {
      for (const listener of listeners.activate) listener();
      // Gives work that the listeners started without awaiting it a turn of the event loop to go
      // on.
      await new Promise(setImmediate);
    },
    /** A request from a frame of the newest window's page; by default from the page itself. */
    request(channel: string, args: unknown[] = [], frame: Partial<PageRequest> = {}): Promise<unknown> {
      const frameUrl = windows.at(-1)?.options.url ?? null;
      // `frame` is spread last, so a test can pose as another page, address or subframe.
      return answer({ channel, args, pageId: windows.length, frameUrl, isMainFrame: true, ...frame });
    },
  };
}
