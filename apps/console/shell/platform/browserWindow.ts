import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Frame, type Page } from 'playwright-core';
import { installLangFromArgv } from '../../common/installLanguage';
import type { BridgeFacts } from '../../common/records';
import '../page/bindings';
import type { DesktopWindow, PageRequest, WindowOptions } from './platform';

export interface BrowserOptions {
  userDataFolder: string;
  browserPath: string;
  /** The built page script that installs the bridge. */
  pageScript: string;
  headless?: boolean;
  /** Lets a journey attach to the window (0: any free port); never set for a person's run. */
  debuggingPort?: number | undefined;
}

/** What the window tells its host. */
interface WindowHost {
  answer(request: PageRequest): Promise<unknown>;
  pressHotkey(combination: string): void;
  logPage(entry: string): void;
  /** After everyone else who waits for the end of the window. */
  onClosed(): void;
}

export interface BrowserWindow extends DesktopWindow {
  /** The browser that shows the page at present. */
  browser(): BrowserContext;
}

const PAGE_ID = 1;

/** A browser with one page and without controls: the console's window. */
export async function openBrowserWindow(
  options: BrowserOptions,
  window: WindowOptions,
  host: WindowHost,
): Promise<BrowserWindow> {
  const closed = new Set<() => void>();
  const crashed = new Set<() => void>();
  let state: 'open' | 'crashed' | 'reopening' | 'closed' = 'open';

  const close = () => {
    if (state === 'closed' || state === 'reopening') return;
    state = 'closed';
    for (const listener of closed) listener();
    host.onClosed();
  };

  async function openPage(): Promise<Page> {
    const context = await launch(options, window);
    // What is not granted here is refused, on request and on query.
    await context.grantPermissions(
      window.isPermissionAllowed('clipboard-sanitized-write') ? ['clipboard-write'] : [],
    );
    const page = context.pages()[0] ?? (await context.newPage());
    await installBridge(page, options.pageScript, window, host);
    guardNavigation(page, window);
    context.on('page', (popup) => void popup.close().catch(() => {}));
    page.on('console', (message) => {
      if (message.type() !== 'debug') host.logPage(message.text());
    });
    page.on('pageerror', (error) => host.logPage(`Uncaught ${error.stack ?? error.message}`));
    page.on('crash', () => {
      state = 'crashed';
      host.logPage('renderer gone reason=crashed code=0');
      for (const listener of crashed) listener();
    });
    page.on('close', close);
    context.on('close', close);
    await page.goto(window.url, { waitUntil: 'commit' });
    return page;
  }

  /** A browser that is steered from outside does not load a crashed page again: a new one takes its place. */
  async function reopen() {
    state = 'reopening';
    await page
      .context()
      .close()
      .catch(() => {});
    try {
      page = await openPage();
      state = 'open';
    } catch (error) {
      host.logPage(String(error));
      state = 'crashed';
      close();
    }
  }

  let page = await openPage();
  return {
    pageId: PAGE_ID,
    browser: () => page.context(),
    isAlive: () => state !== 'closed',
    send(channel, values) {
      if (state !== 'open') return;
      const deliver = ([name, list]: [typeof channel, unknown[]]) => globalThis.kelvoDeliver?.(name, list);
      void page.evaluate(deliver, [channel, values] as [typeof channel, unknown[]]).catch(() => {});
    },
    focus: () => void bringToFront(page).catch(() => {}),
    reload: () => void (state === 'crashed' ? reopen() : page.reload().catch(() => {})),
    onCrashed: (listener) => void crashed.add(listener),
    onClosed: (listener) => void closed.add(listener),
  };
}

/** What the page finds as `desktop`, and what the host needs to know of each frame that asks. */
async function installBridge(page: Page, pageScript: string, window: WindowOptions, host: WindowHost) {
  const context = page.context();
  const facts: BridgeFacts = {
    platform: process.platform,
    arch: process.arch,
    installLanguage: installLangFromArgv(window.pageArguments),
  };
  await context.exposeBinding('kelvoHostRequest', ({ frame }, channel: string, args: unknown[]) =>
    host.answer({
      channel,
      args,
      pageId: PAGE_ID,
      frameUrl: frameAddress(frame),
      isMainFrame: frame === page.mainFrame(),
    }),
  );
  await context.exposeBinding('kelvoHostOpen', ({ frame }, url: string) => {
    if (frame === page.mainFrame()) window.onNewWindowRequest(String(url));
  });
  await context.exposeBinding('kelvoHostHotkey', ({ frame }, combination: string) => {
    if (frame === page.mainFrame()) host.pressHotkey(combination);
  });
  await context.addInitScript({
    content: `globalThis.kelvoBridgeFacts=${JSON.stringify(facts)};${readFileSync(pageScript, 'utf8')}`,
  });
}

async function launch(options: BrowserOptions, window: WindowOptions): Promise<BrowserContext> {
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
  try {
    return await chromium.launchPersistentContext(join(options.userDataFolder, 'window'), {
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
  } catch (error) {
    const hint = 'Is it a Chromium, Chrome or Edge, and is there a screen?';
    throw new Error(`${options.browserPath} does not start. ${hint}`, { cause: error });
  }
}

/** Chromium tells of a navigation when it has happened: a page that left the console is brought back at once. */
function guardNavigation(page: Page, window: WindowOptions) {
  page.on('framenavigated', (frame) => {
    if (frame !== page.mainFrame() || window.isAllowedNavigation(frame.url())) return;
    if (frame.url() !== 'about:blank') void page.goto(window.url).catch(() => {});
  });
}

async function bringToFront(page: Page) {
  await page.bringToFront();
  const session = await page.context().newCDPSession(page);
  const { windowId, bounds } = await session.send('Browser.getWindowForTarget');
  if (bounds.windowState === 'minimized') {
    await session.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } });
  }
  await session.detach();
}

function frameAddress(frame: Frame): string | null {
  return frame.isDetached() ? null : frame.url();
}
