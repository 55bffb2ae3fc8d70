/*
 * Carries out the platform contract in plain Node, with a browser window that Playwright steers.
 * What the page sends arrives through the callbacks given in `openWindow` and goes on to the
 * request handler, the hotkeys and the listeners that were registered here. That state lives in
 * the closure of `createChromiumPlatform`, so one call makes one independent host. The data folder
 * is claimed under its real path, and a second start passes its account token on, sealed with the
 * key in that folder. Quitting runs its listeners in two groups, before and after the browser
 * closes, and then ends the process.
 */
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, realpathSync } from 'node:fs';
import { homedir } from 'node:os';
import { dirname, join, parse } from 'node:path';
import type { BrowserContext } from 'playwright-core';
import { claim } from '../../../../scripts/lib/claim.mjs';
import { type BrowserOptions, type BrowserWindow, openBrowserWindow } from './browserWindow';
import { createFileEncryption } from './fileEncryption';
import type {
  ApplicationFacts,
  DesktopPlatform,
  DesktopWindow,
  PageRequest,
  WindowOptions,
} from './platform';

/**
 * The host in plain Node, with a Chromium, Chrome or Edge that is already on the machine as its window. For Linux,
 * development and tests.
 */
interface ChromiumOptions extends BrowserOptions {
  version: string;
}

/** What a second start tells the console that is open. */
interface SecondStart {
  /**
   * Sealed with the key file of the shared data folder, so both starts must use the same folder.
   * Left out when there is no token or no key can be loaded.
   */
  sealedToken?: string | undefined;
}

export function createChromiumPlatform(options: ChromiumOptions): DesktopPlatform {
  const facts: ApplicationFacts = {
    version: options.version,
    os: process.platform,
    arch: process.arch,
    isPackaged: false,
    userDataFolder: options.userDataFolder,
    downloadsFolder: process.env.XDG_DOWNLOAD_DIR || join(homedir(), 'Downloads'),
    homeFolder: homedir(),
    executablePath: process.execPath,
    resourcesFolder: options.userDataFolder,
  };
  // Sets run their listeners in the order of registration, and the same function added twice runs
  // once.
  const beforeQuit = new Set<() => void>();
  const willQuit = new Set<() => void>();
  const allClosed = new Set<() => void>();
  const pageLogs = new Set<(entry: string) => void>();
  const secondStart = new Set<(accountToken: string | undefined) => void>();
  const hotkeys = new Map<string, () => void>();
  const encryption = createFileEncryption(join(options.userDataFolder, 'secret.key'));
  // Until `onRequest` sets a handler, requests are answered with undefined.
  let handleRequest = async (_request: PageRequest): Promise<unknown> => undefined;
  // Undefined until the first window has opened; `quit` and the GPU questions allow for that.
  let window: BrowserWindow | undefined;
  let isQuitting = false;

  async function openWindow(wishes: WindowOptions): Promise<DesktopWindow> {
    window = await openBrowserWindow(options, wishes, {
      // Looks the handler up at each request, so one that is registered after the window opened
      // still takes effect.
      answer: (request) => handleRequest(request),
      pressHotkey: (combination) => hotkeys.get(combination)?.(),
      logPage(entry) {
        for (const listener of pageLogs) listener(entry);
      },
      onClosed() {
        // Closing the browser in `quit` also ends up here; without this check the listeners would
        // take it for a window closed by the user.
        if (isQuitting) return;
        for (const listener of allClosed) listener();
      },
    });
    return window;
  }

  /** Others on this machine can ask too: without this user's key nobody hears or gives a token. */
  async function claimDataFolder(accountToken: string | undefined): Promise<boolean> {
    // Must come first: `realpathSync` below throws for a folder that does not exist.
    mkdirSync(options.userDataFolder, { recursive: true });
    const answer = ({ sealedToken }: SecondStart) => {
      if (isQuitting) return undefined;
      // A token sealed with another key makes `decrypt` throw, so no listener hears of that start.
      // Without a token the listeners still run, with undefined.
      const token = sealedToken && encryption.decrypt(sealedToken);
      for (const listener of secondStart) listener(token);
      return { isOpen: true };
    };
    const message = () => ({
      sealedToken: accountToken && encryption.isAvailable() ? encryption.encrypt(accountToken) : undefined,
    });
    // The real path gives a folder and a symbolic link to it the same name, so both starts meet at
    // one claim.
    if (await claim(`console ${realpathSync(options.userDataFolder)}`, answer, message)) return false;
    // Makes the key before anyone else can ask.
    encryption.isAvailable();
    return true;
  }

  async function quit() {
    if (isQuitting) return;
    // Set before the first await, so a listener that calls `quit` again returns at once. From here
    // on, second starts get no answer either.
    isQuitting = true;
    for (const listener of beforeQuit) listener();
    // A browser that fails to close must not keep the remaining listeners and the exit from
    // running.
    await window
      ?.browser()
      .close()
      .catch(() => {});
    for (const listener of willQuit) listener();
    process.exit(0);
  }

  return {
    facts,
    encryption,
    hotkeys: {
      register(combination, onPress) {
        // The first owner keeps a combination. The string must equal what the page script builds:
        // Ctrl+Alt+K arrives as `CommandOrControl+Alt+K`.
        if (hotkeys.has(combination)) return false;
        hotkeys.set(combination, onPress);
        return true;
      },
      unregisterAll: () => hotkeys.clear(),
    },
    dialogs: {
      // There is no system dialog to show here: the file goes where the dialog would have proposed it.
      async chooseSavePath({ defaultPath }) {
        mkdirSync(dirname(defaultPath), { recursive: true });
        return freePath(defaultPath);
      },
      // Nobody is asked: every question counts as cancelled, with the checkbox left empty.
      ask: async ({ cancelButton }) => ({ button: cancelButton, checked: false }),
      showError: (title, text) => console.error(`${title}: ${text}`),
    },
    gpu: {
      async completeInfo() {
        const info = await systemInfo(window?.browser());
        // Adds the device list a second time as `gpuDevice` and puts the machine's model name
        // beside it. Without any information the result stays undefined.
        return info && { ...info.gpu, gpuDevice: info.gpu.devices, machineModelName: info.modelName };
      },
      featureStatus: async () => (await systemInfo(window?.browser()))?.gpu.featureStatus,
    },
    claimDataFolder,
    onSecondStart: (listener) => void secondStart.add(listener),
    openWindow,
    onRequest(handler) {
      handleRequest = handler;
    },
    onPageLog: (listener) => void pageLogs.add(listener),
    addApplicationMenuItem() {},
    openExternal: async (url) => openWithSystem(url),
    openFile: async (path) => {
      if (!existsSync(path)) return `${path} does not exist`;
      openWithSystem(path);
      return '';
    },
    whenReady: async () => {},
    onBeforeQuit: (listener) => void beforeQuit.add(listener),
    onWillQuit: (listener) => void willQuit.add(listener),
    onAllWindowsClosed: (listener) => void allClosed.add(listener),
    onActivate() {},
    quit: () => void quit(),
  };
}

/**
 * Tries the path itself first, then counts from 2: if `log.txt` and `log (2).txt` exist, the
 * result is `log (3).txt`. Nothing is created here, so the name is only free at the moment of the
 * check.
 */
function freePath(path: string): string {
  const { dir, name, ext } = parse(path);
  for (let n = 1; ; n++) {
    const candidate = n === 1 ? path : join(dir, `${name} (${n})${ext}`);
    if (!existsSync(candidate)) return candidate;
  }
}

function openWithSystem(target: string) {
  const opener = process.platform === 'darwin' ? 'open' : 'xdg-open';
  // Detached and unreferenced, so the opened program does not keep the host running and can
  // outlive it.
  const child = spawn(opener, [target], { detached: true, stdio: 'ignore' });
  // A missing opener is reported as an event, and without a listener that event would end the
  // whole process.
  child.on('error', () => console.log(`Open this yourself: ${target}`));
  child.unref();
}

/**
 * A missing window, a missing browser object and a failed command all give undefined, so callers
 * need no error handling of their own.
 */
async function systemInfo(context: BrowserContext | undefined) {
  try {
    const session = await context?.browser()?.newBrowserCDPSession();
    const info = await session?.send('SystemInfo.getInfo');
    await session?.detach();
    return info;
  } catch {
    return undefined;
  }
}
