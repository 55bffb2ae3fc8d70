import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { dirname, join, parse } from 'node:path';
import { type BrowserContext, chromium, type Frame, type Page } from 'playwright-core';
import { installLangFromArgv } from '../../common/installLanguage';
import type { BridgeFacts } from '../../common/records';
import '../page/bindings';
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
export interface ChromiumOptions {
  version: string;
  userDataFolder: string;
  browserPath: string;
  /** The built page script that installs the bridge. */
  pageScript: string;
  headless?: boolean;
  /** Lets a journey attach to the window (0: any free port); never set for a person's run. */
  debuggingPort?: number | undefined;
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
  const beforeQuit = new Set<() => void>();
  const willQuit = new Set<() => void>();
  const allClosed = new Set<() => void>();
  const pageLogs = new Set<(entry: string) => void>();
  const hotkeys = new Map<string, () => void>();
  let handleRequest = async (_request: PageRequest): Promise<unknown> => undefined;
  let context: BrowserContext | undefined;
  let isQuitting = false;

  async function openWindow(window: WindowOptions): Promise<DesktopWindow> {
    const opened = await launch(options, window);
    context = opened;
    // What is not granted here is refused, on request and on query.
    await opened.grantPermissions(
      window.isPermissionAllowed('clipboard-sanitized-write') ? ['clipboard-write'] : [],
    );
    const page = opened.pages()[0] ?? (await opened.newPage());
    const bridgeFacts: BridgeFacts = {
      platform: facts.os,
      arch: facts.arch,
      installLanguage: installLangFromArgv(window.pageArguments),
    };
    await opened.exposeBinding('kelvoHostRequest', ({ frame }, channel: string, args: unknown[]) =>
      handleRequest({
        channel,
        args,
        pageId: 1,
        frameUrl: frameAddress(frame),
        isMainFrame: frame === page.mainFrame(),
      }),
    );
    await opened.exposeBinding('kelvoHostOpen', ({ frame }, url: string) => {
      if (frame === page.mainFrame()) window.onNewWindowRequest(String(url));
    });
    await opened.exposeBinding('kelvoHostHotkey', ({ frame }, combination: string) => {
      if (frame === page.mainFrame()) hotkeys.get(combination)?.();
    });
    const script = readFileSync(options.pageScript, 'utf8');
    await opened.addInitScript({
      content: `globalThis.kelvoBridgeFacts=${JSON.stringify(bridgeFacts)};${script}`,
    });

    guardNavigation(page, window);
    opened.on('page', (popup) => void popup.close().catch(() => {}));
    const logPage = (entry: string) => {
      for (const listener of pageLogs) listener(entry);
    };
    page.on('console', (message) => {
      if (message.type() !== 'debug') logPage(message.text());
    });
    page.on('pageerror', (error) => logPage(`Uncaught ${error.stack ?? error.message}`));
    page.on('crash', () => logPage('renderer gone reason=crashed code=0'));

    const closed = new Set<() => void>();
    let isAlive = true;
    const close = () => {
      if (!isAlive) return;
      isAlive = false;
      for (const listener of closed) listener();
      if (isQuitting) return;
      for (const listener of allClosed) listener();
    };
    page.on('close', close);
    opened.on('close', close);
    await page.goto(window.url, { waitUntil: 'commit' });
    return {
      pageId: 1,
      isAlive: () => isAlive,
      send(channel, values) {
        if (!isAlive) return;
        const deliver = ([name, list]: [typeof channel, unknown[]]) => globalThis.kelvoDeliver?.(name, list);
        void page.evaluate(deliver, [channel, values] as [typeof channel, unknown[]]).catch(() => {});
      },
      onClosed: (listener) => void closed.add(listener),
    };
  }

  async function quit() {
    if (isQuitting) return;
    isQuitting = true;
    for (const listener of beforeQuit) listener();
    await context?.close().catch(() => {});
    for (const listener of willQuit) listener();
    process.exit(0);
  }

  return {
    facts,
    encryption: createFileEncryption(join(options.userDataFolder, 'secret.key')),
    hotkeys: {
      register(combination, onPress) {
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
      ask: async ({ cancelButton }) => ({ button: cancelButton, checked: false }),
      showError: (title, text) => console.error(`${title}: ${text}`),
    },
    gpu: {
      async completeInfo() {
        const info = await systemInfo(context);
        return info && { ...info.gpu, gpuDevice: info.gpu.devices, machineModelName: info.modelName };
      },
      featureStatus: async () => (await systemInfo(context))?.gpu.featureStatus,
    },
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

function launch(options: ChromiumOptions, window: WindowOptions): Promise<BrowserContext> {
  const size = { width: window.width, height: window.height };
  const args = [
    '--app=data:text/html,',
    `--window-size=${size.width},${size.height}`,
    // The console's page is a file and loads its scripts as modules, which Chromium otherwise refuses for files.
    '--allow-file-access-from-files',
    '--deny-permission-prompts',
    '--disable-quic',
  ];
  const isRoot = process.getuid?.() === 0;
  // Root has no sandbox, and Chromium would say so above the page.
  if (isRoot) args.push('--test-type');
  if (options.debuggingPort !== undefined) args.push(`--remote-debugging-port=${options.debuggingPort}`);
  return chromium.launchPersistentContext(join(options.userDataFolder, 'window'), {
    executablePath: options.browserPath,
    headless: options.headless ?? false,
    viewport: options.headless ? size : null,
    chromiumSandbox: !isRoot,
    ignoreDefaultArgs: ['--enable-automation'],
    // The host decides itself what happens when its terminal is interrupted.
    handleSIGINT: false,
    handleSIGTERM: false,
    handleSIGHUP: false,
    args,
  });
}

/** Chromium tells of a navigation when it has happened: a page that left the console is brought back at once. */
function guardNavigation(page: Page, window: WindowOptions) {
  page.on('framenavigated', (frame) => {
    if (frame !== page.mainFrame() || window.isAllowedNavigation(frame.url())) return;
    if (frame.url() !== 'about:blank') void page.goto(window.url).catch(() => {});
  });
}

function frameAddress(frame: Frame): string | null {
  return frame.isDetached() ? null : frame.url();
}

function freePath(path: string): string {
  const { dir, name, ext } = parse(path);
  for (let n = 1; ; n++) {
    const candidate = n === 1 ? path : join(dir, `${name} (${n})${ext}`);
    if (!existsSync(candidate)) return candidate;
  }
}

function openWithSystem(target: string) {
  const opener = process.platform === 'darwin' ? 'open' : 'xdg-open';
  const child = spawn(opener, [target], { detached: true, stdio: 'ignore' });
  child.on('error', () => console.log(`Open this yourself: ${target}`));
  child.unref();
}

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
