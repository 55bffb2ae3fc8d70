import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../../../../scripts/lib/browser.mjs';
import { freePort } from '../../../../scripts/lib/ports.mjs';

/** The console in its real window, opened by a host process of its own. */
export interface ConsoleWindow {
  page: Page;
  close(): Promise<void>;
}

export interface WindowSettings {
  /** The folder that holds the built console. */
  folder: string;
  userData: string;
  /** Empty for a console without an account. */
  accountToken: string;
}

export async function openWindow({ folder, userData, accountToken }: WindowSettings): Promise<ConsoleWindow> {
  const port = await freePort(0);
  const host = spawn(process.execPath, [join(folder, 'host', 'chromium.js')], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: {
      ...process.env,
      KELVO_BROWSER: findBrowser(),
      KELVO_USER_DATA: userData,
      KELVO_HEADLESS: '1',
      KELVO_DEBUGGING_PORT: String(port),
      KELVO_ACCOUNT_TOKEN: accountToken,
    },
  });
  const browser = await attach(port, host);
  return {
    page: await pageOf(browser),
    async close() {
      await browser.close();
      await ended(host);
    },
  };
}

async function attach(port: number, host: ChildProcess): Promise<Browser> {
  const deadline = Date.now() + 20_000;
  for (;;) {
    try {
      return await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
    } catch (error) {
      if (host.exitCode !== null || Date.now() > deadline) throw error;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }
}

async function pageOf(browser: Browser): Promise<Page> {
  const page = browser.contexts()[0]?.pages()[0];
  if (!page) throw new Error('The console opened no window.');
  await page.waitForURL(/index\.html/);
  return page;
}

async function ended(host: ChildProcess) {
  if (host.exitCode !== null) return;
  const exit = new Promise((resolve) => host.once('exit', resolve));
  host.kill('SIGTERM');
  await exit;
}
