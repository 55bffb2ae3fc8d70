import { type ChildProcess, spawn } from 'node:child_process';
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../../../../scripts/lib/browser.mjs';
import '../../shell/page/bindings';

/** The console in its real window, opened by a host process of its own. */
export interface ConsoleWindow {
  page: Page;
  /** "SIGKILL" leaves it no time to put anything in order. */
  close(signal?: 'SIGTERM' | 'SIGKILL'): Promise<void>;
}

export interface WindowSettings {
  /** The folder that holds the built console. */
  folder: string;
  userData: string;
  /** Empty for a console without an account. */
  accountToken: string;
  /** More for the host process. */
  environment?: NodeJS.ProcessEnv;
}

const PATIENCE_MS = 30_000;
const NAVIGATION_MS = 5000;

/** Starts the console on a data folder, as a process of its own. */
export function startHost({ folder, userData, accountToken, environment }: WindowSettings): ChildProcess {
  return spawn(process.execPath, [join(folder, 'host', 'chromium.js')], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: {
      ...process.env,
      KELVO_BROWSER: findBrowser(),
      KELVO_USER_DATA: userData,
      KELVO_HEADLESS: '1',
      KELVO_DEBUGGING_PORT: '0',
      KELVO_ACCOUNT_TOKEN: accountToken,
      XDG_DOWNLOAD_DIR: join(userData, 'Downloads'),
      ...environment,
    },
  });
}

export async function openWindow(
  settings: WindowSettings,
  prepare: (page: Page) => Promise<void> = async () => {},
): Promise<ConsoleWindow> {
  // Chromium chooses the port by itself, so that nobody else can take it, and writes it here.
  const portFile = join(settings.userData, 'window', 'DevToolsActivePort');
  await rm(portFile, { force: true });
  const host = startHost(settings);
  const endWithUs = () => host.kill('SIGKILL');
  process.once('exit', endWithUs);
  host.once('exit', () => process.off('exit', endWithUs));
  try {
    const { browser, page } = await attach(host, portFile);
    const browserProcess = await processOf(browser);
    await prepare(page);
    return {
      page,
      async close(signal) {
        if (signal === 'SIGKILL') await end(host, signal);
        await browser.close();
        await end(host);
        await untilEnded(browserProcess);
      },
    };
  } catch (error) {
    await end(host);
    throw error;
  }
}

/** Who attaches in the middle of a navigation may never hear of its end: then only another try finds the console. */
async function attach(host: ChildProcess, portFile: string): Promise<{ browser: Browser; page: Page }> {
  const deadline = Date.now() + PATIENCE_MS;
  for (;;) {
    let browser: Browser | undefined;
    try {
      const [port] = (await readFile(portFile, 'utf8')).split('\n');
      browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
      return { browser, page: await pageOf(browser) };
    } catch (error) {
      await browser?.close();
      if (hasEnded(host) || Date.now() > deadline) throw error;
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }
}

/** The browser answers before it has a window, and the window is there before the console is in it. */
async function pageOf(browser: Browser): Promise<Page> {
  const [context] = browser.contexts();
  if (!context) throw new Error('The browser keeps no pages.');
  const page = context.pages()[0] ?? (await context.waitForEvent('page', { timeout: NAVIGATION_MS }));
  await page.waitForURL(/index\.html/, { timeout: NAVIGATION_MS });
  return page;
}

async function processOf(browser: Browser): Promise<number> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return processInfo.find(({ type }) => type === 'browser')?.id ?? 0;
}

/** A killed host takes its browser along, but the browser writes into its profile for a moment longer. */
async function untilEnded(pid: number) {
  const deadline = Date.now() + 5000;
  while (isRunning(pid) && Date.now() < deadline) await new Promise((resolve) => setTimeout(resolve, 20));
}

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

const hasEnded = ({ exitCode, signalCode }: ChildProcess) => exitCode !== null || signalCode !== null;

async function end(host: ChildProcess, signal: NodeJS.Signals = 'SIGTERM') {
  if (hasEnded(host)) return;
  const exit = new Promise((resolve) => host.once('exit', resolve));
  host.kill(signal);
  await exit;
}

/** A console on a new computer measures it after twelve seconds, which would disturb everything else. */
export async function keepUnmeasured(page: Page) {
  await page.evaluate(async () => {
    const hardware = await globalThis.desktop?.hardware.info();
    const { platform, cpuModel, cpuCount, totalMemBytes } = hardware ?? {};
    const machineKey = [platform, cpuModel, cpuCount, totalMemBytes].map((part) => part ?? '?').join('|');
    localStorage.setItem('kelvo.hwCheck', JSON.stringify({ level: 'unknown', checkedAt: 0, machineKey }));
  });
}
